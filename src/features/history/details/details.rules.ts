import dayjs from 'dayjs';

import { instantInJapan } from '@/data/util/businessTime';
import { isTrue, sameId } from '@/data/util/compare';
import { formatNumberToMoney } from '@/data/util/format';
import { readStart } from '@/features/reservation/detail/reservation.rules';
import type { CalendarEntry } from '@/platform/calendar';
import { Environment } from '@/resources/environment';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import type { Order } from '@/types/reservation';

const HIDDEN = '****';

const yen = (amount: Numeric | undefined) =>
  `${formatNumberToMoney(amount)}${t('ReviewOrder.yen')}`;

export interface Charge {
  label: string;
  amount: string;
}

/** Units of a coupon's value. */
const couponValue = (unit: Numeric | undefined, value: Numeric | undefined): string =>
  ({ 1: `${value}pt付与`, 2: `- ${value}円`, 3: `${value}倍` })[Number(unit)] ?? '';

/** What was paid, from the total down to the coupons. */
export function chargesOf(order: Order): Charge[] {
  const lines = order.OrderDetails ?? [];
  const hides = isTrue(order.setting_price_display);
  const hidden = `${HIDDEN}${t('ReviewOrder.yen')}`;
  return [
    {
      label: t('HistoryBooking.total_charge'),
      amount: hides ? hidden : yen(order.total_sub_total),
    },
    ...lines.map(({ product_name: label = '', sales_price }) => ({
      label,
      amount: hides ? hidden : yen(sales_price),
    })),
    ...lines.flatMap(({ TherapistNomination: one }) => {
      if (!one || sameId(one.nomination_type, 4)) return [];
      const labels: Partial<Record<string, string>> = {
        1: t('HistoryBooking.nominated', { name: one.therapist_name }),
        2: t('HistoryBooking.nominatedGender'),
        3: t('HistoryBooking.nominatedGender'),
      };
      const label = labels[String(one.nomination_type)] ?? '';
      // Of old visits not even that is known.
      if (!label && !Number(one.nomination_fee)) return [];
      return [{ label, amount: yen(one.nomination_fee) }];
    }),
    ...(order.OrderDetailRewardItem ?? []).map((one) => ({
      label: one.receipt_name || one.name || '',
      amount: couponValue(one.unit, one.reward_item_value),
    })),
  ];
}

const ENTRY_HOURS = 2;

/** Nothing without a start. */
export function calendarEntryOf(order: Order): CalendarEntry | undefined {
  const { date, time } = readStart(order.treatment_start_datetime);
  if (!date) return undefined;
  const startDate = instantInJapan(date, time);
  const position = `${order.latitude ?? 0},${order.longitude ?? 0}`;
  return {
    title: t('HistoryBooking.calendarEntry', {
      shop: order.shop_name,
      count: order.number_of_customers ?? 1,
    }),
    startDate,
    endDate: dayjs(startDate).add(ENTRY_HOURS, 'hour').toDate(),
    location: order.address,
    notes: `${Environment.MAP_SERVICE_HOST}/maps?q=${position}&hl=es&z=15&amp;output=embed`,
  };
}
