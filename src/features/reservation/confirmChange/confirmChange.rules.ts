import dayjs from 'dayjs';

import { nominationName } from '@/data/booking/nomination';
import { dayName } from '@/data/util/businessTime';
import type { ChangedReservation } from '@/features/menu/order';
import { t } from '@/resources/translator';
import type { RewardItem } from '@/types/coupon';

/** "2027/1/07" and "明日". */
export const dayOf = ({ target_date: date, reservation_start_time }: ChangedReservation) => ({
  date: date ? dayjs(date).format('YYYY/M/DD') : '',
  name: date ? dayName(date, reservation_start_time ?? '') : '',
});

/** The first person's, or a line for each person of a group. */
export function nominationText({ reservations, max_pax }: ChangedReservation): string {
  const labels = reservations.map((person) =>
    nominationName(person.nomination_type, person.nomination_name),
  );
  if (Number(max_pax) < 2) return labels[0] ?? '';
  return labels.map((label, index) => `${index + 1}人目 ${label}`).join('\n');
}

/** "もみほぐし60分、他2名" */
export function menuText({ reservations: [first], max_pax }: ChangedReservation): string {
  const others = Number(max_pax) - 1;
  const name = String(first?.menu_name ?? '').trim();
  return others > 0 ? name + t('ConfirmChange.others', { value: others }) : name;
}

export const couponText = (items: readonly RewardItem[]): string =>
  items.map(({ name }) => name).join('\n') || t('ConfirmChange.noCoupons');
