import { useState } from 'react';
import { View } from 'react-native';

import { checkBuyItem, listTicketService } from '@/data/api/payments';
import { queryText } from '@/data/api/query';
import { failureOf } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { addServiceTicket } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector, useStyles, useTheme } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { withOverlay } from '@/data/util/overlay';
import { showError } from '@/data/util/popups';
import { certainListOf, responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ServiceTicketPackage } from '@/types/payment';
import type { ScreenProps } from '@/types/routes';
import { font, page, radius } from '@/ui/look';
import { MainButton, ImageView, EmptyState, LoadState, NavBar, Text, Touchable } from '@/ui/UiKit';

import { PACKAGE_TYPE } from './kinds';

interface Params {
  /** The purchase began in the home's tab, and ends there. */
  disableNavbar: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ComboTicketComponent: Params;
  }
}

const { ServiceTicket: events } = AnalyticsName;

/** The packages on sale: read once, and the same until the customer signs out. */
function usePackages() {
  const dispatch = useAppDispatch();
  const known = useAppSelector(({ stack }) => stack.serviceTicketData);
  const { status, reload } = useRead(known ? undefined : 'packages', async () => {
    const packages = await certainListOf(listTicketService());
    if (packages) dispatch(addServiceTicket(packages));
    return packages;
  });
  if (!known) return { packages: [], status, reload };
  return {
    packages: known,
    status: known.length ? ('ready' as const) : ('empty' as const),
    reload,
  };
}

const packageQuery = (one: ServiceTicketPackage) =>
  `&${queryText([
    ['product_id', one.product_id],
    ['start_date', one.applicable_start_date ?? ''],
    ['end_date', one.applicable_end_date ?? ''],
  ])}`;

/** A choice among the packages of service tickets that are on sale. */
export function ComboTicketComponent({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const theme = useTheme();
  const { packages, status, reload } = usePackages();
  const [chosen, setChosen] = useState<ServiceTicketPackage>();
  const { send } = useSendingLock();
  const isChosen = (one: ServiceTicketPackage) => sameId(one.product_id, chosen?.product_id);

  const toPaymentMethod = async (dataTicket: ServiceTicketPackage) => {
    try {
      const question = () => checkBuyItem(PACKAGE_TYPE, '', packageQuery(dataTicket));
      const answer = await unlessLeft(withOverlay(question));
      if (!answer) return;
      if (!responseSuccess(answer)) throw answer;
    } catch (failure) {
      const { kind, reason, text } = failureOf(failure);
      if (kind === 'cancelled') return;
      showError(t('NoticeError'), kind === 'refused' ? reason || t('PackageChoice.limit') : text);
      return;
    }
    NavigationHelper.navigate('BuyGiftCardScreen', {
      dataTicket: { ...dataTicket, comboTicket: true },
      goToTabTop: route.params?.disableNavbar,
    });
  };
  return (
    <View style={styles.screen}>
      <NavBar
        title={t('comboTicketScreen.title_screen_combo_ticket')}
        eventName={events.topPurchaseBack}
      />
      <LoadState
        status={status}
        onRetry={reload}
        empty={
          <EmptyState
            image={Images.IMAGE_NO_TICKET_V2}
            title={t('comboTicketScreen.no_product_choose')}
          />
        }
      >
        <View style={styles.content}>
          <Text style={styles.lead}>{t('comboTicketScreen.text_choose_ticket')}</Text>
          <View style={styles.packages}>
            {packages.map((one, place) => (
              <Touchable
                key={one.product_id}
                accessibilityLabel={one.receipt_name}
                accessibilityState={{ selected: isChosen(one) }}
                eventName={place === 0 ? events.selectItem1 : events.selectItem2}
                onPress={() => setChosen(isChosen(one) ? undefined : one)}
                style={[styles.tile, isChosen(one) && styles.chosen]}
              >
                <ImageView
                  source={{ uri: theme === 'dark' ? one.image_dark : one.image }}
                  resizeMode="contain"
                  style={styles.picture}
                />
              </Touchable>
            ))}
          </View>
          <MainButton
            label={t('comboTicketScreen.txtBtn')}
            disable={!chosen}
            eventName={events.selectItem}
            onPress={() => chosen && send(() => toPaymentMethod(chosen))}
          />
        </View>
      </LoadState>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { flex: 1, gap: 12, padding: 16 },
  lead: { fontSize: font.body, fontWeight: 'bold' },
  packages: { flex: 1, gap: 12 },
  // Many of them share the room, and none lies below the window.
  tile: {
    flexShrink: 1,
    aspectRatio: 5 / 2,
    alignSelf: 'center',
    width: '100%',
    overflow: 'hidden',
    borderWidth: 3,
    borderRadius: radius.card,
    borderColor: 'transparent',
  },
  chosen: { borderColor: Colors.persimmon },
  picture: { flex: 1 },
});
