import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { font, hairline, page, quietText } from '@/ui/look';
import { MainButton, LoadingComponent, NavBar, Text } from '@/ui/UiKit';

import { PaymentMethods } from '../handOver/PaymentMethods';
import { isPaying } from '../handOver/payOnce';
import { GiftCardNotes } from './GiftCardNotes';
import { isGiftCard, type PurchaseParams } from './purchase';
import { usePurchase } from './usePurchase';

declare module '@/navigation/routeParams' {
  interface RouteParams {
    BuyGiftCardScreen: PurchaseParams;
  }
}

const { GiftCardScreen, ServiceTicket } = AnalyticsName;

/** How to pay for a gift card, charge points or a package of service tickets. */
export function BuyGiftCardScreen({ route }: ScreenProps<PurchaseParams>) {
  const styles = useStyles(sheet);
  const params = route.params ?? {};
  const isPackage = !!params.dataTicket?.comboTicket;
  const purchase = usePurchase(params);

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('BuyGiftCardChargePoint.title_screen_methodPayment')}
        eventName={isPackage ? ServiceTicket.paymentBack : GiftCardScreen.giftPaymentBack}
        // Not out of the middle of a payment.
        customBackAction={() => isPaying() || NavigationHelper.goBack()}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <PaymentMethods
          heading={t('BuyGiftCardChargePoint.title_method_payment')}
          methods={purchase.methods}
          onChoose={purchase.choose}
          onReadAgain={purchase.hasFailed ? purchase.reload : undefined}
          links={[
            {
              label: t('BuyGiftCardChargePoint.txtUpdateInforGMO'),
              onPress: purchase.changeCard,
            },
            {
              label: t('BuyGiftCardChargePoint.txtRedirectGMO'),
              onPress: purchase.payOnCardPage,
            },
          ]}
        />
        {isPackage && !!params.dataTicket?.cautions && (
          <Text style={styles.note}>{params.dataTicket.cautions}</Text>
        )}
        {!isPackage && isGiftCard(params) && <GiftCardNotes style={styles.notes} />}
      </ScrollView>
      <View style={styles.foot}>
        <View style={styles.sum}>
          <Text style={styles.sumLabel}>{t('ReservationsPayment.totalMoney')}</Text>
          <Text style={styles.amount}>
            {formatNumberToMoney(isPackage ? params.dataTicket?.sales_price : params.valueMoney)} 円
          </Text>
        </View>
        <MainButton
          label={t('BuyGiftCardChargePoint.title_button_buy')}
          eventName={isPackage ? ServiceTicket.itemPayment : GiftCardScreen.giftPayment}
          onPress={purchase.submit}
        />
      </View>
      {purchase.isLoading && <LoadingComponent paddingHeader />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { gap: 20, paddingVertical: 20 },
  note: { paddingHorizontal: 16, fontSize: font.small, lineHeight: 22 },
  notes: { marginHorizontal: 16 },
  sum: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
  sumLabel: { fontSize: font.small, color: quietText },
  amount: { fontSize: font.title, fontWeight: 'bold', fontVariant: ['tabular-nums'] },
  foot: { gap: 8, padding: 16, borderTopWidth: 1, borderTopColor: hairline },
});
