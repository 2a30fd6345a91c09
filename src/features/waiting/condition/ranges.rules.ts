import { addMinutes, getCurrentTimeJP, toMinutes, toTime } from '@/data/util/businessTime';
import type { CancelWaitingRecord, WaitingRanges } from '@/types/booking';

/*
 * Up to three ranges of start times on one business date, "HH:mm" with hours up to 29. A range that
 * ends where it starts is a single time.
 */

export interface Range {
  start: string;
  end: string;
}

const STEP = 5;
const HOUR = 60;
const FIRST_HOUR = 9;
/** From here on only the full hours are offered. */
const LATE_HOUR = 26;
const USUAL_CLOSING = '23:00';
/** How long a range is to begin with. */
const LENGTH = 2 * HOUR;

/** Shops also tell their hours as "9:00" or "22:00:00". */
export const clockTime = (time: string | null | undefined): string | undefined =>
  time ? toTime(toMinutes(time)) : undefined;

const closingHour = (closing: string | undefined) =>
  Math.floor(toMinutes(clockTime(closing) ?? USUAL_CLOSING) / HOUR);

const timesOf = (hour: number): string[] =>
  Array.from({ length: HOUR / STEP }, (_, index) => toTime(hour * HOUR + index * STEP));

const hoursFrom = (first: number, last: number): string[] =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index).flatMap(
    (hour) => (hour < LATE_HOUR ? timesOf(hour) : toTime(hour * HOUR)),
  );

/** Every start time of a date, whether it has passed or not. */
export const allTimes = (closing: string | undefined): string[] =>
  hoursFrom(FIRST_HOUR, closingHour(closing));

/** The start times of a date that are still to come. */
export function startTimes(date: string, closing: string | undefined): string[] {
  const now = getCurrentTimeJP();
  const minutes = toMinutes(now.timeFomat);
  if (date < now.date) return [];
  if (date > now.date || minutes < FIRST_HOUR * HOUR) return allTimes(closing);
  const last = closingHour(closing);
  const hour = Math.floor(minutes / HOUR);
  if (hour >= last) return [];
  return [...timesOf(hour).filter((time) => time > now.timeFomat), ...hoursFrom(hour + 1, last)];
}

/** The times at which a range that starts then can end. */
export const endTimes = (start: string | undefined, closing: string | undefined): string[] =>
  allTimes(closing).filter((time) => !start || time >= start);

const stored = (record: WaitingRanges): (Range | undefined)[] => {
  const range = (from?: string | null, to?: string | null) => {
    const [start, end] = [clockTime(from), clockTime(to)];
    return start ? { start, end: end ?? start } : undefined;
  };
  return [
    range(record.reservation_start_time, record.reservation_end_time),
    range(record.reservation_start_time_2, record.reservation_end_time_2),
    range(record.reservation_start_time_3, record.reservation_end_time_3),
  ];
};

export interface Day {
  /** "YYYY-MM-DD" */
  date: string;
  opening?: string;
  closing?: string;
  /** Minutes that a shop wants to know of a customer before. */
  lead: number;
}

/** Nobody can start now any more: the next time that can be reached. */
function soonest(lead: number): string {
  const minutes = toMinutes(getCurrentTimeJP().timeFomat) + lead;
  return toTime(Math.ceil(minutes / STEP) * STEP);
}

/** Two hours if nothing else was asked for, but not past the closing time. */
const untilClosing = (start: string, { closing }: Day, end = addMinutes(start, LENGTH)): string => {
  const last = clockTime(closing);
  return last && end >= last ? last : end;
};

/** A range that is over can't be waited for, also when it ends while it is in sight. */
export const withPassedLeftOut = (
  range: Range | undefined,
  { date }: Pick<Day, 'date'>,
): Range | undefined => {
  if (!range) return undefined;
  const now = getCurrentTimeJP();
  const isOver = date < now.date || (date === now.date && range.end < now.timeFomat);
  return isOver ? undefined : range;
};

/**
 * What the ranges of a date are to begin with: a time that was asked for, those of the request that is
 * changed, else two hours from the opening time, or from now once the shop has opened.
 */
export function rangesToBegin(
  day: Day,
  { time, until }: { time?: string; until?: string } = {},
  request?: CancelWaitingRecord,
): (Range | undefined)[] {
  const now = getCurrentTimeJP();
  const isToday = day.date <= now.date;
  if (startTimes(day.date, day.closing).length === 0) return [undefined, undefined, undefined];

  const opening = clockTime(day.opening) ?? toTime(FIRST_HOUR * HOUR);
  const next = soonest(day.lead);
  const usual = isToday && next > opening ? next : opening;
  if (request) {
    const left = stored(request).map((range) => {
      if (!range || !isToday || range.start >= now.timeFomat) return range;
      // It has begun to pass: what is left of it, else the next two hours.
      return range.end > usual
        ? { ...range, start: usual }
        : withPassedLeftOut({ start: usual, end: untilClosing(usual, day) }, day);
    });
    // Of several that have passed, one is left: the same can't be waited for twice.
    const texts = left.map(rangeText);
    return left.map((range, place) => (texts.indexOf(texts[place]) < place ? undefined : range));
  }
  const start = clockTime(time) ?? usual;
  const end = untilClosing(start, day, clockTime(until));
  return [withPassedLeftOut({ start, end }, day), undefined, undefined];
}

export const withStart = (range: Range | undefined, start: string): Range => ({
  start,
  end: range && range.end > start ? range.end : start,
});

export const rangeText = (range: Range | undefined): string => {
  if (!range) return '-----';
  return range.start === range.end ? range.start : `${range.start}~${range.end}`;
};

const set = (ranges: readonly (Range | undefined)[]) => ranges.filter((range) => !!range);

export const hasTwins = (ranges: readonly (Range | undefined)[]): boolean => {
  const texts = set(ranges).map(rangeText);
  return new Set(texts).size < texts.length;
};

/** A shop that has closed opens no times. */
export const isAfterClosing = (ranges: readonly (Range | undefined)[], closing?: string) => {
  const last = clockTime(closing);
  return !!last && set(ranges).some(({ start }) => start >= last);
};

export const isWished = (time: string, ranges: readonly (Range | undefined)[]): boolean =>
  set(ranges).some(({ start, end }) => start <= time && time <= end);

export const earliest = (ranges: readonly (Range | undefined)[]): string =>
  set(ranges)
    .map(({ start }) => start)
    .sort()[0] ?? '';
