import dayjs from 'dayjs';

import { getSortDayJP, nearDay } from '@/data/util/businessTime';

const FORMAT = 'YYYY-MM-DD';

export interface DateChip {
  /** 1 today, 2 tomorrow, 3 the weekend day, 4 the date of one's own. */
  id: 1 | 2 | 3 | 4;
  day_name?: string;
  /** "YYYY-MM-DD"; the last chip has none until a date was picked. */
  date: string;
  selected: boolean;
}

const FRIDAY = 5;
const SATURDAY = 6;

/** The first day of a weekend after tomorrow. */
function weekendDay(today: dayjs.Dayjs) {
  const weekday = today.day();
  if (weekday === FRIDAY) return today.add(2, 'day');
  return today.add(weekday === SATURDAY ? 7 : SATURDAY - weekday, 'day');
}

/**
 * The chips of a business day; the searched date is marked on the first that has it. One that has passed
 * is today: after a night in the background the search is still for yesterday.
 */
export function dateChips(today: string, searched: string, ownDate = ''): DateChip[] {
  const chosen = searched < today ? today : searched;
  const own = ownDate < today ? '' : ownDate;
  const start = dayjs(today);
  const days = [start, start.add(1, 'day'), weekendDay(start)].map((day) => {
    const date = day.format(FORMAT);
    return { day_name: nearDay(date) ?? `${getSortDayJP(date)}曜`, date };
  });
  const at = days.findIndex(({ date }) => date === chosen);
  return [...days, { date: at < 0 ? chosen : own }].map((day, index) => ({
    ...day,
    id: (index + 1) as DateChip['id'],
    selected: index === (at < 0 ? 3 : at),
  }));
}

/** Red for Sundays and holidays, blue for Saturdays. */
export function dayColor(date: string, holidays: readonly string[] = []): string | undefined {
  const weekday = dayjs(date).day();
  if (weekday === 0 || holidays.includes(date)) return '#FF0000';
  return weekday === SATURDAY ? '#346CCB' : undefined;
}
