import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';

import { openHome, openMyPage } from '@/data/destinations';
import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { formatNumberToMoney } from '@/data/util/format';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { PurchaseResult } from '@/types/payment';
import type { ScreenProps } from '@/types/routes';
import { ground, hairline, page } from '@/ui/look';
import { MainButton, LoadingComponent, NavBar } from '@/ui/UiKit';

import { CardResult } from './CardResult';
import { chargePoints } from './kinds';
import { ResultCard } from './ResultCard';
import { usePurchaseResult } from './usePurchaseResult';

interface Params {
  dataInfoNumberCard: PurchaseResult;
  /** 1 a gift card, 3 charge points. */
  valueRedirect: Id;
  /** A package of service tickets, in place of either. */
  comboTicket: boolean;
  /** The purchase began in the home's tab, and ends there. */
  goToTabTop: boolean;
  /** Set by the list of purchases on the way back. */
  backHistoryList: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CompletePaymentScreen: Params;
  }
}

const { GiftCardScreen: giftEvents, ServiceTicket: ticketEvents } = AnalyticsName;

/** What was bought, and what can be done with it. */
export function CompletePaymentScreen({ route, navigation }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const {
    dataInfoNumberCard,
    valueRedirect,
    comboTicket: isPackage,
    goToTabTop,
    backHistoryList,
  } = route.params ?? {};
  const isPoints = sameId(valueRedirect, chargePoints.valueRedirect);
  const { result, canSend, isLoading, load, send, reload } = usePurchaseResult(dataInfoNumberCard);

  useEffect(() => {
    if (!backHistoryList) return;
    NavigationHelper.setParams(navigation, { backHistoryList: false });
    void reload();
  }, [backHistoryList, navigation, reload]);

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('BuyGiftCardChargePoint.title_popup_confirmation_success')}
        eventName={isPackage ? ticketEvents.backTicketsToTop : giftEvents.backGiftToTop}
        customBackAction={goToTabTop ? openHome : openMyPage}
      />
      <ScrollView contentContainerStyle={styles.content}>
        {isPackage ? (
          <ResultCard
            heading={t('BuyGiftCardChargePoint.title_screen_buy_combo_ticket')}
            facts={[
              {
                label: `${t('BuyGiftCardChargePoint.txtComboTicket')} :`,
                value: result.ticket_name ?? '',
              },
              {
                label: `${t('BuyGiftCardChargePoint.totalMoney')} :`,
                value: `${formatNumberToMoney(result.amount)} 円`,
              },
            ]}
          />
        ) : (
          <CardResult result={result} load={load} isPoints={isPoints} />
        )}
      </ScrollView>
      {isPackage && (
        <View style={styles.foot}>
          <MainButton
            label={t('BuyGiftCardChargePoint.btn_redirectHome')}
            eventName={ticketEvents.afterTicketsToTop}
            onPress={openHome}
          />
        </View>
      )}
      {!isPackage && !isPoints && (
        <View style={styles.foot}>
          <MainButton
            label={t('BuyGiftCardChargePoint.btn_share')}
            disable={!canSend}
            eventName={giftEvents.afterGiftSend}
            onPress={send}
          />
        </View>
      )}
      {isLoading && <LoadingComponent paddingHeader />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { gap: 20, paddingVertical: 20 },
  foot: { padding: 16, borderTopWidth: 1, borderTopColor: hairline, backgroundColor: page },
});
