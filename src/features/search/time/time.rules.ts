import dayjs from 'dayjs';

import { getCurrentTimeJP, getSortDayJP, nearDay } from '@/data/util/businessTime';

const FIRST_HOUR = 8;
const LAST_HOUR = 28;

/** The days to choose from, a year from the business today on. */
export function dayList() {
  const today = dayjs(getCurrentTimeJP().date);
  const days = today.add(1, 'year').diff(today, 'day') + 1;
  return Array.from({ length: days }, (_, index) => {
    const day = today.add(index, 'day');
    const value = day.format('YYYY-MM-DD');
    const date = day.format('M月DD日');
    const near = nearDay(value);
    return { value, label: near ? `${near}(${date})` : `${date}(${getSortDayJP(value)})` };
  });
}

const allTimes = Array.from({ length: (LAST_HOUR - FIRST_HOUR) * 2 + 1 }, (_, index) => {
  const hour = String(FIRST_HOUR + Math.floor(index / 2)).padStart(2, '0');
  return `${hour}:${index % 2 ? '30' : '00'}`;
});

/** The half hours of a day; of today only those still to come. */
export function timeList(date: string): string[] {
  const now = getCurrentTimeJP();
  return date === now.date ? allTimes.filter((time) => time >= now.timeFomat) : allTimes;
}
