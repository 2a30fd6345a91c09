import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { View } from 'react-native';

import { getState } from '@/data/access';
import { openReservation } from '@/data/booking/treatmentChange';
import { checkShopZELVIK } from '@/data/shops/shops';
import { useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { formatNumberToMoney } from '@/data/util/format';
import { changeOf } from '@/features/reservation/change/change.rules';
import { isOfferBound, type Reservation } from '@/features/reservation/detail/reservation.rules';
import { Section } from '@/features/reservation/detail/sections';
import type { LoadedReservation } from '@/features/reservation/detail/useReservation';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { MENU_UI_VERSION } from '@/resources/constants/booking';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ReservationEntry } from '@/types/reservation';
import { accentText, font, hairline, radius, TARGET } from '@/ui/look';
import { MainButton, ImageView, Text, Touchable } from '@/ui/UiKit';

import { ModalChangePackage } from './ModalChangePackage';
import { menuNames, totalAmount } from './shopMenu.rules';

const EVENTS = AnalyticsName.MenuShop;

/** A shop beside the partner's that distributes the minutes itself. */
const FIXED_MINUTES = '27113';

interface Props {
  loaded: LoadedReservation;
  reservation: Reservation;
  /** The menu screens lead back here instead of into the booking. */
  isFresh: boolean;
}

/** What each person has booked, with the ways to another menu. */
export function MenuShopComplete({ loaded, reservation, isFresh }: Props) {
  const styles = useStyles(sheet);
  const { hasBegun, callbackCompleteBooking } = loaded;
  const { reservations, first, shop, minutes } = reservation;
  const [changed, setChanged] = useState<ReservationEntry>();
  useFocusEffect(useCallback(() => () => setChanged(undefined), [setChanged]));

  const canDistribute = !checkShopZELVIK(shop.shop_id) && String(shop.shop_id) !== FIXED_MINUTES;

  const openMinutes = (person: ReservationEntry) => {
    const customer_id = getCustomerID(getState().auth);
    logEvent(EVENTS.r_menu_detail, customer_id ? { customer_id } : undefined);
    setChanged(person);
  };

  const openMenus = (index: number) => {
    const { reservation_id: id = '' } = first;
    const params = {
      paramConfim: null,
      dataModify: { ...changeOf(reservation), indexTP: index, reservationsID: { id } },
      ...(isFresh && { customBackAction: () => openReservation(id) }),
    };
    const { menu_ui_version } = selectHighload(getState());
    if (menu_ui_version === MENU_UI_VERSION.CHOOSE_MENU) {
      NavigationHelper.push('ChooseMenuScreen', params);
    } else {
      NavigationHelper.navigate('MenuShop', params);
    }
  };

  return (
    <Section of="section_1">
      <View style={styles.facts}>
        <Text style={styles.fact}>
          {`${t('completeBooking.title_menu_treatment_time')}  ${minutes}${t('ChoosePerson.minutes')}`}
        </Text>
        <Text style={styles.fact}>
          {`${t('completeBooking.total')} ${formatNumberToMoney(totalAmount(reservations))}円`}
        </Text>
      </View>

      {reservations.map((person, index) => {
        const { menu_image: uri, image_width, image_height } = person;
        const names = menuNames(person);
        const aspectRatio = (Number(image_width) || 680) / (Number(image_height) || 216);
        return (
          <View key={String(person.reservation_id)} style={styles.card}>
            {reservations.length > 1 && (
              <Text style={styles.person}>{t('completeBooking.person', { value: index + 1 })}</Text>
            )}
            {!!uri && <ImageView source={{ uri }} style={[styles.image, { aspectRatio }]} />}
            {!!names && <Text style={styles.names}>{names}</Text>}
            {canDistribute && (
              <Touchable
                accessibilityRole="link"
                disable={hasBegun}
                onPress={() => openMinutes(person)}
                style={styles.link}
              >
                <Text style={styles.linkText}>{t('completeBooking.changeMinutes')}</Text>
              </Touchable>
            )}
            <MainButton
              label={t('completeBooking.changeMenu')}
              disable={hasBegun || isOfferBound(reservation)}
              eventName={EVENTS.menu_change}
              onPress={() => openMenus(index)}
            />
          </View>
        );
      })}

      {!!changed && (
        <ModalChangePackage
          loaded={loaded}
          reservation={reservation}
          person={changed}
          onSaved={() => callbackCompleteBooking()}
          onClose={() => setChanged(undefined)}
        />
      )}
    </Section>
  );
}

const sheet = createDynamicStyle({
  facts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 4 },
  fact: { fontSize: font.body, fontWeight: 'bold' },
  card: {
    marginTop: 16,
    padding: 12,
    gap: 8,
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: hairline,
  },
  person: { fontSize: font.body, fontWeight: 'bold' },
  image: { width: '100%', borderRadius: radius.field },
  names: { fontSize: font.body, lineHeight: textSize(22), fontWeight: 'bold' },
  link: { minHeight: TARGET, alignSelf: 'flex-start', justifyContent: 'center' },
  linkText: { fontSize: font.small, color: accentText, textDecorationLine: 'underline' },
});
