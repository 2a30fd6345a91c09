import dayjs from 'dayjs';

import { nominationName } from '@/data/booking/nomination';
import { getSortDayJP } from '@/data/util/businessTime';
import { formatNumberToMoney } from '@/data/util/format';
import { t } from '@/resources/translator';
import type { Id, Numeric } from '@/types/base';

import type { Change } from '../change/change.rules';

type Person = Change['reservations'][0];

const amountOf = (amount: unknown) => Number(amount as Numeric) || 0;

/** "2027/01/07 (木)   15:00~" */
export const startText = ({ target_date: date, reservation_start_time: time }: Change): string =>
  `${dayjs(date).format('YYYY/MM/DD')} (${getSortDayJP(date)})   ${time}~`;

export const totalText = (person: Person): string =>
  t('ChangePersons.total', { value: formatNumberToMoney(amountOf(person.total_amount)) });

/** The menu with its own price, which the nomination comes on top of. */
export function menuText(person: Person): string {
  const price = amountOf(person.total_amount) - amountOf(person.nomination_fee);
  return `${String(person.menu_name ?? '')} (${formatNumberToMoney(price)}円)`;
}

export const nominationText = (person: Person): string =>
  `${nominationName(person.nomination_type, person.nomination_name)}  (${person.nomination_fee ?? 0}円)`;

export const companionName = (position: number): string =>
  t('ChangePersons.companion', { value: position });

/** Each companion who is to stay away, with the time. */
export const removedText = (change: Change, positions: readonly number[]): string =>
  positions
    .map((position) => {
      const day = dayjs(change.target_date).format('YYYY/M/D');
      return `${companionName(position)}\n${day} ${change.reservation_start_time}`;
    })
    .join('\n');

/** The reservation without some companions, and whose reservations are to be cancelled for it. */
export function withoutPersons(change: Change, positions: readonly number[]) {
  const isRemoved = (_: unknown, position: number) => positions.includes(position);
  const removed = change.reservations.filter(isRemoved);
  const reservations = change.reservations.filter((person) => !removed.includes(person));
  return {
    dataUpdate: { ...change, max_pax: reservations.length, reservations },
    listIdRemove: removed.map(({ reservation_id }): Id => reservation_id ?? ''),
  };
}
