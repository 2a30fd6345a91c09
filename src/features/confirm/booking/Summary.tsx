import { priceText } from '@/data/booking/bookingPrice';
import { t } from '@/resources/translator';

import { effectiveMinutes } from './body.rules';
import { therapistRow } from './price.rules';
import { SummaryTable, type SummaryRow } from './SummaryTable';
import type { ConfirmedBooking } from './useConfirmBooking';

function couponNames({ coupons }: ConfirmedBooking): string {
  const chosen = [
    ...coupons.singleCoupon,
    ...(coupons.overallCoupon ? [coupons.overallCoupon] : []),
  ];
  return chosen.map(({ name }) => name).join('\n') || t('ConfirmBooking.noCoupons');
}

function rowsOf(booking: ConfirmedBooking): SummaryRow[] {
  const { entry, choices, couponList, canAddCoupons, price, coupons, shopRead, isSettled } =
    booking;
  const { shop, date, time, persons, params } = entry;
  const hasCoupons = couponList.singleCoupon.length + couponList.overallCoupon.length > 0;
  const menu = params.menuShopInfo;
  const mayHaveCoupons = !isSettled && !!booking.customerId;
  // Some shops hide their prices: without knowing that, none is shown.
  const isKnown = shopRead.status === 'ready';
  const shownPrice = isKnown ? priceText(price.data, coupons, shop.setting_price_display) : '';
  const failed = [shopRead, price].find(({ status }) => status === 'error');
  const { couponsFailed } = booking;
  return [
    { label: t('ConfirmBooking.shop_name'), value: shop.shop_name },
    { label: t('ConfirmBooking.number_of_reservations'), value: persons },
    {
      label: t('ConfirmBooking.reservation_time'),
      value: `${date.replaceAll('-', '/')} ${time}`,
      isMain: true,
    },
    { label: t('ConfirmBooking.therapist'), value: therapistRow(entry, choices.nominations) },
    {
      label: t('ConfirmBooking.treatment_time'),
      value: `${effectiveMinutes(entry)}${t('ChoosePerson.minutes')}`,
    },
    ...(menu?.value ? [{ label: t('ConfirmBooking.menu'), value: menu.value }] : []),
    ...((hasCoupons && canAddCoupons) || mayHaveCoupons || couponsFailed.length > 0
      ? [
          {
            label: t('ConfirmBooking.coupons'),
            value: couponNames(booking),
            isAwaited: mayHaveCoupons,
            onRetry:
              couponsFailed.length > 0
                ? () => couponsFailed.forEach(({ reload }) => void reload())
                : undefined,
          },
        ]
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

export const Summary = ({ booking }: { booking: ConfirmedBooking }) => (
  <SummaryTable rows={rowsOf(booking)} />
);
