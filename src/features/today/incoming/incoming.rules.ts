import dayjs, { type Dayjs } from 'dayjs';

import { getTotalTreatmentMinute } from '@/data/util/courses';
import { now } from '@/platform/clock';
import { t } from '@/resources/translator';
import type { IncomingReservation } from '@/types/reservation';

const DAY_START = 6;

export const treatmentMinutes = ({ reservation_products }: IncomingReservation): number =>
  getTotalTreatmentMinute(reservation_products) || 0;

const isAtNight = (time: Dayjs) => time.hour() < DAY_START;

/** Hours after midnight belong to the evening before: 01:30 is 25:30. */
const clock = (time: Dayjs) =>
  isAtNight(time) ? `${time.hour() + 24}:${time.format('mm')}` : time.format('HH:mm');

const weekday = (day: Dayjs) => '日月火水木金土'[day.day()];

function dayLabel(start: Dayjs, today: string, otherDay: (day: Dayjs) => string): string {
  const day = isAtNight(start) ? start.subtract(1, 'day') : start;
  const time = dayjs(now());
  // After midnight both this night and the morning ahead are today; the next night goes by its date.
  const areBothAtNight = isAtNight(start) && isAtNight(time);
  const from = areBothAtNight ? time.subtract(1, 'day') : time;
  const days = day.startOf('day').diff(from.startOf('day'), 'day');
  if (days <= 0) return today;
  return days === 1 && !areBothAtNight ? t('TopScreen.tomorrow') : otherDay(day);
}

/** "本日 14:30~15:30 " */
export function timeText(reservation: IncomingReservation): string {
  const start = dayjs(reservation.start_datetime);
  const end = start.add(treatmentMinutes(reservation), 'minute');
  const day = dayLabel(start, '本日', (other) => `${other.format('M/DD')}(${weekday(other)})`);
  return `${day} ${clock(start)}~${clock(end)} `;
}

/** "14:30 今日" */
export function startText(reservation: IncomingReservation): string {
  const start = dayjs(reservation.start_datetime);
  return `${clock(start)} ${dayLabel(start, t('TopScreen.today'), weekday)}`;
}
