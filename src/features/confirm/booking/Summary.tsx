import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, card, hairline, quietText } from '@/ui/look';
import { Retry } from '@/ui/LoadState';
import { Text } from '@/ui/UiKit';

import { effectiveMinutes } from './body.rules';
import { priceText, therapistRow } from './price.rules';
import type { ConfirmedBooking } from './useConfirmBooking';

interface Row {
  label: string;
  value: string | number | undefined;
  /** What one looks for first. */
  isMain?: boolean;
  /** Its place is kept while it is read. */
  isAwaited?: boolean;
  /** Given when the value could not be read. */
  onRetry?: () => unknown;
}

function couponNames({ coupons }: ConfirmedBooking): string {
  const chosen = [
    ...coupons.singleCoupon,
    ...(coupons.overallCoupon ? [coupons.overallCoupon] : []),
  ];
  return chosen.map(({ name }) => name).join('\n') || '適用なし';
}

function rowsOf(booking: ConfirmedBooking): Row[] {
  const { entry, nominations, couponList, canAddCoupons, price, coupons, shopRead, isSettled } =
    booking;
  const { shop, date, time, persons, params } = entry;
  const hasCoupons = couponList.singleCoupon.length + couponList.overallCoupon.length > 0;
  const menu = params.menuShopInfo;
  const mayHaveCoupons = !isSettled && !!booking.customerId;
  // Some shops hide their prices: without knowing that, none is shown.
  const isKnown = shopRead.status === 'ready';
  const shownPrice = isKnown ? priceText(price.data, coupons, shop.setting_price_display) : '';
  const failed = [shopRead, price].find(({ status }) => status === 'error');
  return [
    { label: t('ConfirmBooking.shop_name'), value: shop.shop_name },
    { label: t('ConfirmBooking.number_of_reservations'), value: persons },
    {
      label: t('ConfirmBooking.reservation_time'),
      value: `${date.replaceAll('-', '/')} ${time}`,
      isMain: true,
    },
    { label: t('ConfirmBooking.therapist'), value: therapistRow(entry, nominations) },
    {
      label: t('ConfirmBooking.treatment_time'),
      value: `${effectiveMinutes(entry)}${t('ChoosePerson.minutes')}`,
    },
    ...(menu?.value ? [{ label: 'メニュー', value: menu.value }] : []),
    ...((hasCoupons && canAddCoupons) || mayHaveCoupons
      ? [{ label: 'クーポン適用', value: couponNames(booking), isAwaited: mayHaveCoupons }]
      : []),
    {
      label: t('ConfirmBooking.price'),
      value: shownPrice,
      isMain: true,
      isAwaited: !isSettled && !shownPrice,
      onRetry: shownPrice ? undefined : failed?.reload,
    },
  ];
}

export function Summary({ booking }: { booking: ConfirmedBooking }) {
  const styles = useStyles(sheet);
  return (
    <View>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('ConfirmBooking.confirm_information')}
      </Text>
      <View style={styles.table}>
        {rowsOf(booking).map(({ label, value, isMain, isAwaited, onRetry }, index) => (
          <View key={label} style={[styles.row, index > 0 && styles.line]}>
            <Text style={styles.label}>{label}</Text>
            {onRetry ? (
              <Retry onPress={onRetry} style={styles.failed} />
            ) : isAwaited ? (
              <View style={[styles.awaited, isMain && styles.awaitedMain]} />
            ) : (
              <Text style={[styles.value, isMain && styles.main]}>{value}</Text>
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  heading: {
    marginTop: 20,
    marginBottom: 12,
    marginHorizontal: 16,
    fontSize: textSize(20),
    fontWeight: 'bold',
  },
  table: { ...card, paddingHorizontal: 16, paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 11 },
  line: { borderTopWidth: 1, borderTopColor: hairline },
  label: {
    width: '40%',
    paddingRight: 8,
    fontSize: textSize(14),
    lineHeight: textSize(22),
    color: quietText,
  },
  failed: { width: '60%' },
  value: { width: '60%', fontSize: textSize(15), lineHeight: textSize(22), fontWeight: 'bold' },
  awaited: {
    width: 96,
    height: textSize(14),
    marginVertical: textSize(4),
    borderRadius: 4,
    backgroundColor: hairline,
  },
  awaitedMain: { marginVertical: textSize(5.5) },
  main: { fontSize: textSize(18), lineHeight: textSize(25), color: accentText },
});
