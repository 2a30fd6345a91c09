import { useState } from 'react';
import { View } from 'react-native';

import { getTotalArray, totalValue } from '@/data/booking/coupons';
import { useStyles } from '@/data/store/hooks';
import { formatPoint } from '@/data/util/format';
import { Coupons } from '@/features/confirm/coupons/Coupons';
import { AnalyticsName } from '@/resources/analyticsName';
import { COUPON } from '@/resources/constants/payments';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { TextWarning } from '@/ui/dialogs/TextWarning';
import { card, hairline } from '@/ui/look';
import { SecondaryButton, Retry } from '@/ui/UiKit';

import { AmountRow } from './AmountRow';
import { PointField } from './PointField';
import type { TreatmentPayment } from './useTreatmentPayment';

const yen = (amount: number) =>
  t('ReservationsPayment.currencyUnit', { value: formatPoint(amount) });
const off = (amount: number) => t('ReservationsPayment.currency', { value: formatPoint(amount) });
const pt = (points: number) => t('ReservationsPayment.txtUnit', { value: formatPoint(points) });

/** What the treatment costs, and what points and coupons take off it. */
export function PaymentsDetail({ payment }: { payment: TreatmentPayment }) {
  const styles = useStyles(sheet);
  const { price, points, balance, warning, coupons, granted } = payment;
  const { singleCoupon, overallCoupon } = coupons.chosen;
  const all = [...singleCoupon, ...(overallCoupon ? [overallCoupon] : [])];
  const hasNoList = coupons.read.status === 'error';
  const [isPicking, setPicking] = useState(false);
  const pick = () => setPicking(true);
  const givesPoints = all.some(({ unit }) => Number(unit) !== COUPON.money);
  return (
    <View style={styles.card}>
      <AmountRow look="main" label={t('ReservationsPayment.totalMoney')}>
        {yen(price)}
      </AmountRow>
      <View style={styles.rule} />

      {points.status === 'error' ? (
        <Retry onPress={points.reload} />
      ) : (
        <>
          <AmountRow label={t('ReservationsPayment.availableChargePoints')}>
            {points.data && pt(balance.charge)}
          </AmountRow>
          <AmountRow label={t('ReservationsPayment.availableBonusPoints')}>
            {points.data && pt(balance.bonus)}
          </AmountRow>
          <AmountRow label={t('ReservationsPayment.limitTimePoints')}>
            {points.data && pt(balance.limited)}
          </AmountRow>
          <View style={styles.fields}>
            <PointField payment={payment} formKey="charge" />
            <PointField payment={payment} formKey="bonus" />
          </View>
          {!!warning && <TextWarning title={warning} />}
        </>
      )}

      {hasNoList && <Retry onPress={coupons.read.reload} />}
      {!hasNoList && all.length === 0 && !coupons.wereBooked && (
        <SecondaryButton
          icon="ticket"
          label={t('ReservationsPayment.useCoupon')}
          loading={coupons.read.status === 'loading'}
          onPress={pick}
          eventName={AnalyticsName.ShopDetailAction.TopScreen.scoCoupon}
        />
      )}
      <Deductions payment={payment} />
      {(givesPoints || granted > 0) && (
        <AmountRow label={t('ReservationsPayment.couponGrantPoints')}>{pt(granted)}</AmountRow>
      )}
      {all.length > 0 && (
        <SecondaryButton
          icon="ticket"
          label={t('ReservationsPayment.changeTheCouponToUse')}
          onPress={pick}
        />
      )}
      {isPicking && <CouponPicker coupons={coupons} onClose={() => setPicking(false)} />}
    </View>
  );
}

function Deductions({ payment: { price, spent, coupons, rest } }: { payment: TreatmentPayment }) {
  const styles = useStyles(sheet);
  const single = getTotalArray(coupons.chosen.singleCoupon, COUPON.money);
  const overall = totalValue(coupons.chosen.overallCoupon, COUPON.money);
  const points = spent.charge + spent.bonus;
  const rows = [
    [t('ReservationsPayment.singleApplicationCoupon'), single],
    [t('ReservationsPayment.overallApplicableCoupon'), overall],
  ] as const;
  return (
    <>
      <View style={styles.rule} />
      {/* It has its room from the start: a tap that leaves the field hits what it was meant for. */}
      <View aria-hidden={points <= 0} style={points <= 0 && styles.unseen}>
        <AmountRow label={t('ReservationsPayment.totalThePoints')}>{off(points)}</AmountRow>
      </View>
      {rows.map(
        ([label, amount]) =>
          amount > 0 && (
            <AmountRow key={label} label={label}>
              {off(amount)}
            </AmountRow>
          ),
      )}
      <AmountRow
        look={rest === price ? 'main' : 'changed'}
        label={t('ReservationsPayment.totalAmount')}
      >
        {yen(rest)}
      </AmountRow>
    </>
  );
}

interface PickerProps extends Pick<TreatmentPayment, 'coupons'> {
  onClose: () => void;
}

const CouponPicker = ({ coupons, onClose }: PickerProps) => (
  <Coupons
    visible
    listCoupon={coupons.list}
    coupon={coupons.chosen}
    onCoupons={coupons.choose}
    onClose={onClose}
    onRefresh={coupons.read.reload}
    refreshing={coupons.read.isRefreshing}
    mstShopId={coupons.shopId}
    productId={coupons.products}
  />
);

const sheet = createDynamicStyle({
  card: { ...card, padding: 16, gap: 8 },
  rule: { height: 1, marginVertical: 4, backgroundColor: hairline },
  unseen: { opacity: 0 },
  // Each field keeps a line for a message of its own.
  fields: { marginTop: 12, marginBottom: -12 },
});
