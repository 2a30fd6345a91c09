import dayjs, { type Dayjs } from 'dayjs';

import { getTotalTreatmentMinute } from '@/data/util/courses';
import { now } from '@/platform/clock';
import { t } from '@/resources/translator';
import type { IncomingReservation } from '@/types/reservation';

const DAY_START = 6;

export const treatmentMinutes = ({ reservation_products }: IncomingReservation): number =>
  getTotalTreatmentMinute(reservation_products ?? []) || 0;

/** Hours after midnight belong to the evening before: 01:30 is 25:30. */
const clock = (time: Dayjs) =>
  time.hour() < DAY_START ? `${time.hour() + 24}:${time.format('mm')}` : time.format('HH:mm');

function dayLabel(start: Dayjs): string {
  const day = start.hour() < DAY_START ? start.subtract(1, 'day') : start;
  const today = dayjs(now());
  if (day.isBefore(today.endOf('day'))) return '本日';
  if (day.isBefore(today.add(1, 'day').endOf('day'))) return t('TopScreen.tomorrow');
  return `${day.format('M/DD')}(${'日月火水木金土'[day.day()]})`;
}

/** "本日 14:30~15:30 " */
export function timeText(reservation: IncomingReservation): string {
  const start = dayjs(reservation.start_datetime);
  const end = start.add(treatmentMinutes(reservation), 'minute');
  return `${dayLabel(start)} ${clock(start)}~${clock(end)} `;
}
