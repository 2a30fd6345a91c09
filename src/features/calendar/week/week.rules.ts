import dayjs from 'dayjs';

import { addMinutes } from '@/data/util/businessTime';
import type { Id } from '@/types/base';
import type { CalendarDay, CalendarWeek } from '@/types/booking';

/** Seven days in their order, as "YYYY-MM-DD". */
export type Week = readonly string[];

const DAYS = 7;
/** Bookings open six weeks ahead, whole weeks only. */
const DAYS_AHEAD = 42;
/** Where the link to the last week leads, counted from the date that is searched for. */
const LAST_WEEK_AFTER = 35;

const shifted = (date: string, days: number) => dayjs(date).add(days, 'day').format('YYYY-MM-DD');

export const weekFrom = (date: string): Week =>
  Array.from({ length: DAYS }, (_, index) => shifted(date, index));

/** The Sunday that ends what can be booked. */
export function lastDay(today: string): string {
  const end = dayjs(today).add(DAYS_AHEAD, 'day');
  return end.subtract(end.day(), 'day').format('YYYY-MM-DD');
}

const notAfter = (week: Week, last: string): Week =>
  week[DAYS - 1] > last ? weekFrom(shifted(last, 1 - DAYS)) : week;

export function previousWeek([first]: Week, today: string): Week {
  const start = shifted(first, -DAYS);
  return weekFrom(start < today ? today : start);
}

export const nextWeek = (week: Week, today: string): Week =>
  notAfter(weekFrom(shifted(week[DAYS - 1], 1)), lastDay(today));

export const lastWeek = (targetDate: string, today: string): Week =>
  notAfter(weekFrom(shifted(targetDate, LAST_WEEK_AFTER)), lastDay(today));

export const hasEarlier = (week: Week, today: string): boolean => !week.includes(today);
export const hasLater = (week: Week, today: string): boolean => week[DAYS - 1] < lastDay(today);

/** The days to ask for: what has passed and what can't be booked yet is left out. */
export const askedDays = (week: Week, today: string) => ({
  from: week.includes(today) ? today : week[0],
  to: hasLater(week, today) ? week[DAYS - 1] : lastDay(today),
});

/** "2027/1", with a second month when the week ends in it. */
export function monthLabel(week: Week): string {
  const months = [week[0], week[DAYS - 1]].map((date) => dayjs(date).format('YYYY/M'));
  return [...new Set(months)].join(' ~ ');
}

/** How freely a treatment can start within a half hour. */
export type Mark = 'none' | 'some' | 'many' | 'star';

export interface WeekCell {
  date: string;
  /** Start of the half hour. */
  time: string;
  mark: Mark;
  productId?: Id;
}

export interface WeekRow {
  time: string;
  cells: readonly WeekCell[];
}

const HALF_HOUR = 30;
const POINTS = 6;
const STAR = 3;

function cellOf(day: CalendarDay | undefined, date: string, time: string): WeekCell {
  const closed: WeekCell = { date, time, mark: 'none' };
  const end = addMinutes(time, HALF_HOUR);
  const points = day?.times?.filter((point) => point.time >= time && point.time < end) ?? [];
  if (!day || !points.some((point) => point.time === time)) return closed;

  const counts = points.map((point) => Number(point.book_count) || 0);
  const stars = counts.filter((count) => count === STAR).length;
  const open = counts.filter((count) => count > 0).length - stars;
  if (stars + open === 0) return closed;

  // A point that is missing can't be booked either.
  const mark =
    open === POINTS || (open > 0 && stars > 0) ? 'many' : stars === POINTS ? 'star' : 'some';
  return { date, time, mark, productId: day.productId };
}

export function weekRows(answer: CalendarWeek | undefined, week: Week): WeekRow[] {
  const days = new Map(answer?.reservable_time?.map((day) => [day.date, day]));
  return (answer?.time_shop_open ?? []).map((time) => ({
    time,
    cells: week.map((date) => cellOf(days.get(date), date, time)),
  }));
}
