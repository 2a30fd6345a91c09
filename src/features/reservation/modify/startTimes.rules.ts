import { getCurrentTimeJP, padded, toMinutes, toTime } from '@/data/util/businessTime';

const HOUR = 60;
const HALF_HOUR = 30;

const halfHourOf = (minutes: number) => minutes - (minutes % HALF_HOUR);

/**
 * The times at which a treatment can be asked for on a date: the opening, then the half hours up to an
 * hour before closing. Today only those to come, and the rest of the hour that has begun.
 */
export function startTimes(opening: string | undefined, closing: string | undefined, date: string) {
  if (!opening || !closing) return [];
  const { date: today, timeFomat: now } = getCurrentTimeJP();
  const isToday = date === today;
  const end = toMinutes(closing);
  const from = isToday ? Math.max(toMinutes(opening), toMinutes(now)) : toMinutes(opening);
  const last = Math.max(
    halfHourOf(end) - HOUR,
    halfHourOf(from) + (from % HOUR < HALF_HOUR ? HALF_HOUR : 0),
  );

  const times = isToday ? [] : [padded(opening)];
  for (let time = halfHourOf(from) + HALF_HOUR; time <= last && time < end; time += HALF_HOUR) {
    times.push(toTime(time));
  }
  return times;
}
