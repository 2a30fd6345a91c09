import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';

import { dispatch } from '@/data/access';
import { openReceipt } from '@/data/booking/receipts';
import { openHome, openReservations } from '@/data/destinations';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { checkShowPopupReview, getOrderReview } from '@/data/session/popupContent';
import { getReservationIncomingAction, reloadTPFavorite } from '@/data/store/actions/stack';
import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { formatPoint } from '@/data/util/format';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { askAboutVisit } from '@/features/history/reviews/askAboutVisit';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id, Numeric } from '@/types/base';
import type { PaymentOrderResult } from '@/types/payment';
import type { ScreenProps } from '@/types/routes';
import { card, font, ground, hairline } from '@/ui/look';
import { MainButton, SecondaryButton, NavBar, Text } from '@/ui/UiKit';

import { AmountRow } from './AmountRow';
import { tell } from './tellEnd';

interface CompletePaymentParams {
  dataPaymentReservation: PaymentOrderResult;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CompleteReservationsPayment: CompletePaymentParams;
  }
}

const yen = (amount: Numeric | undefined) =>
  t('ReservationsPayment.currencyUnit', { value: formatPoint(amount) });
const pt = (...points: (Numeric | undefined)[]) =>
  t('ReservationsPayment.txtUnit', {
    value: formatPoint(points.reduce<number>((sum, one) => sum + (Number(one) || 0), 0)),
  });

const methodNames: Partial<Record<Id, string>> = {
  0: 'PayPay',
  1: t('ReservationsPayment.creditCard'),
  2: t('ReservationsPayment.points'),
  3: 'PayPay',
  4: t('ReservationsPayment.creditCard'),
};

/** The visit to ask about on the way out, if the server wants that after this order. */
async function visitToAskAbout(orderId: Id | undefined) {
  const [isWanted, order] = await Promise.all([checkShowPopupReview(orderId), getOrderReview()]);
  return isTrue(isWanted) && order?.OrderDetails?.[0] ? order : null;
}

/** A treatment has been paid. */
export function CompleteReservationsPayment({ route }: ScreenProps<CompletePaymentParams>) {
  const styles = useStyles(sheet);
  const paid = route.params?.dataPaymentReservation;
  const orderId = paid?.order_id;
  const visit = useRead(paid && String(orderId), () => visitToAskAbout(orderId));

  const receipt = useSendingLock();

  useEffect(() => {
    if (!paid) return;
    tell({
      isNoticeSuccess: true,
      title: t('ReservationsPayment.nameScreenCompleteReservationsPayment'),
      message: t('ReservationsPayment.messagePaymentSuccess'),
    });
  }, [paid]);

  const leave = (open: () => void) => {
    dispatch(getReservationIncomingAction());
    // One question is enough for now, and without it none is asked at once.
    RuntimeFlags.breakControlPopup = !visit.data;
    open();
    if (!visit.data) return;
    dispatch(reloadTPFavorite());
    askAboutVisit(visit.data, { titleRedirect: t('PopupReview.redirectDetailReview') });
  };
  const backHistoryBooking = () => leave(openReservations);
  const btnRedirectTop = () => leave(openHome);

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('ReservationsPayment.nameScreenCompleteReservationsPayment')}
        hideBackButton
        customBackAction={btnRedirectTop}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('ReservationsPayment.totalMoney')}
          </Text>
          <AmountRow label={t('ReservationsPayment.totalPaymentBefore')}>
            {yen(paid?.total_amount_of_price)}
          </AmountRow>
          <AmountRow label={t('ReservationsPayment.bonusLimitPointApplication')}>
            {pt(paid?.used_bonus_point, paid?.used_limited_time_bonus_point)}
          </AmountRow>
          <AmountRow label={t('ReservationsPayment.chargePointApplication')}>
            {pt(paid?.used_charge_point)}
          </AmountRow>
          <View style={styles.rule} />
          <AmountRow look="main" label={t('ReservationsPayment.totalMoneyFinal')}>
            {yen(paid?.amount_of_cashless_payment)}
          </AmountRow>
          <AmountRow label={t('ReservationsPayment.paymentMethod')}>
            {methodNames[paid?.payment_method ?? ''] ?? ''}
          </AmountRow>
        </View>
        <View style={styles.buttons}>
          <MainButton
            label={t('ReservationsPayment.txtBtnRedirectHistoryBookingScreen')}
            onPress={backHistoryBooking}
          />
          <SecondaryButton
            label={t('ReservationsPayment.titleTopScreen2')}
            onPress={btnRedirectTop}
          />
          {Number(paid?.is_receipt) === 1 && (
            <SecondaryButton
              icon="download"
              label={t('ReservationsPayment.dowloadPDF')}
              loading={receipt.isSending}
              onPress={() => receipt.send(() => openReceipt(orderId ?? ''))}
            />
          )}
        </View>
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { gap: 24, paddingVertical: 16 },
  card: { ...card, padding: 16, gap: 8 },
  heading: { fontSize: font.heading, fontWeight: 'bold' },
  rule: { height: 1, marginVertical: 4, backgroundColor: hairline },
  buttons: { gap: 12, marginHorizontal: 16 },
});
