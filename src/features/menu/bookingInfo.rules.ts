import dayjs from 'dayjs';

import { groupLabel, nominationName } from '@/data/booking/nomination';
import { getSortDayJP } from '@/data/util/businessTime';
import type { BookingPerson } from '@/types/bookingRequest';

import type { MenuOrder } from './order';

/** "2027/01/06 (水) 25:30～" */
export function startLabel({ target_date: date, reservation_start_time }: MenuOrder): string {
  const time = reservation_start_time ?? '';
  if (!date) return time;
  return `${dayjs(date).format('YYYY/MM/DD')} (${getSortDayJP(date)}) ${time}～`.trim();
}

/** With the fee, where the nomination has one. */
function nominationLabel(person: BookingPerson | undefined): string {
  if (!person) return '';
  const { nomination_type: type, nomination_fee: fee } = person;
  const name = nominationName(type, person.therapist_name || person.nomination_name);
  return type === 'NONE' || !fee ? name : `${name} (${fee}円)`;
}

export const nominationLines = ({ reservations = [], max_pax }: MenuOrder): string =>
  groupLabel(reservations, max_pax, nominationLabel);
