import { Keyboard, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { useKeyboard } from '@/data/util/useKeyboard';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { font, ground, quietText } from '@/ui/look';
import { MainButton, LoadingComponent, NavBar, Text } from '@/ui/UiKit';

import { PaymentMethods } from '../handOver/PaymentMethods';
import { isPaying } from '../handOver/payOnce';
import type { TreatmentPaymentParams } from './params';
import { PaymentsDetail } from './PaymentsDetail';
import { useTreatmentPayment } from './useTreatmentPayment';

/** Pays a treatment with points and coupons, and the rest by PayPay or card. */
export function ReservationsPaymentComponent({ route }: ScreenProps<TreatmentPaymentParams>) {
  const styles = useStyles(sheet);
  const [isTyping] = useKeyboard();
  const payment = useTreatmentPayment(route.params ?? {});
  const { points, stored, rest, warning, methods, setMethod, changeCard, submit } = payment;
  const isPaidOff = rest <= 0;
  return (
    <View style={styles.screen}>
      <NavBar
        title={t('ReservationsPayment.nameScreenReservationPayment')}
        // Not out of the middle of a payment.
        customBackAction={() => isPaying() || NavigationHelper.goBack()}
      />
      <KeyboardScroll
        scrollEnabled={!isTyping}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <PaymentsDetail payment={payment} />
        {!isPaidOff && (
          <PaymentMethods
            heading={`${t('ReservationsPayment.bullets')}${t('BuyGiftCardChargePoint.title_method_payment')}`}
            methods={methods}
            onChoose={(id) => {
              Keyboard.dismiss();
              setMethod(id);
            }}
            onReadAgain={stored.hasFailed ? stored.reload : undefined}
            links={[{ label: t('BuyGiftCardChargePoint.txtUpdateInforGMO'), onPress: changeCard }]}
          />
        )}
        <Text style={[styles.inset, styles.notice]}>{t('ReservationsPayment.cashlessPoints')}</Text>
        <View style={styles.inset} onPointerDown={payment.onTouch}>
          <MainButton
            label={t(
              isPaidOff
                ? 'ReservationsPayment.title_button_buy_points'
                : 'ReservationsPayment.title_button_buy_money',
            )}
            disable={!!warning}
            onPress={() => {
              Keyboard.dismiss();
              submit();
            }}
          />
        </View>
      </KeyboardScroll>
      {(points.status === 'loading' || stored.isLoading) && <LoadingComponent paddingHeader />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { gap: 20, paddingTop: 16, paddingBottom: 32 },
  inset: { marginHorizontal: 16 },
  notice: { fontSize: font.note, lineHeight: font.note * 1.6, color: quietText },
});
