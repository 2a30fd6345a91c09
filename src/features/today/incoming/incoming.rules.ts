import dayjs, { type Dayjs } from 'dayjs';

import { getTotalTreatmentMinute } from '@/data/booking/courses';
import { getCurrentDateJP, nearDay } from '@/data/util/businessTime';
import { ChoosePerson } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { IncomingReservation } from '@/types/reservation';

const DAY_START = 6;

export const treatmentMinutes = ({ reservation_products }: IncomingReservation): number =>
  getTotalTreatmentMinute(reservation_products) || 0;

/** Hours after midnight belong to the evening before: 01:30 is 25:30. */
const clock = (time: Dayjs) =>
  time.hour() < DAY_START ? `${time.hour() + 24}:${time.format('mm')}` : time.format('HH:mm');

const weekday = (day: Dayjs) => '日月火水木金土'[day.day()];

function dayLabel(start: Dayjs, today: string, otherDay: (day: Dayjs) => string): string {
  const day = dayjs(getCurrentDateJP(start.toDate()));
  const near = nearDay(day.format('YYYY-MM-DD'), clock(start));
  return near === ChoosePerson.JP_TODAY ? today : (near ?? otherDay(day));
}

/** "本日 14:30~15:30 " */
export function timeText(reservation: IncomingReservation): string {
  const start = dayjs(reservation.start_datetime);
  const end = start.add(treatmentMinutes(reservation), 'minute');
  const day = dayLabel(
    start,
    t('CurrentReservation.today'),
    (other) => `${other.format('M/DD')}(${weekday(other)})`,
  );
  return `${day} ${clock(start)}~${clock(end)} `;
}

/** "14:30 今日" */
export function startText(reservation: IncomingReservation): string {
  const start = dayjs(reservation.start_datetime);
  return `${clock(start)} ${dayLabel(start, t('TopScreen.today'), weekday)}`;
}
