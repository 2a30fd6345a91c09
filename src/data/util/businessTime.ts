import dayjs, { type Dayjs } from 'dayjs';

import { getState } from '@/data/access';
import { now } from '@/platform/clock';
import { ChoosePerson } from '@/resources/constants/booking';
import type { Id } from '@/types/base';
import type { ParamsLoadHome } from '@/types/state';

import { sameId } from './compare';

/*
 * The shops work past midnight: a business day runs from 06:00 to 05:59, and its hours after
 * midnight are written 24 to 29. 01:30 on the 5th is 25:30 on the 4th.
 */
const DAY_START = 6;
const WEEKDAYS = '日月火水木金土';

export interface BusinessClockReading {
  /** "YYYY-MM-DD" */
  date: string;
  /** "HHmm" */
  time: string;
  /** "HH:mm" */
  timeFomat: string;
}

const two = (value: number) => String(value).padStart(2, '0');

/** "25:30" as 2530. Differences of such numbers are no minutes. */
const digits = (time: string | undefined) => Number((time ?? '').replace(':', ''));

const businessDay = (time: Dayjs) => (time.hour() < DAY_START ? time.subtract(1, 'day') : time);

const businessHour = (time: Dayjs) => two(time.hour() + (time.hour() < DAY_START ? 24 : 0));

export function getCurrentTimeJP(): BusinessClockReading {
  const time = dayjs(now());
  const hour = businessHour(time);
  const minute = two(time.minute());
  return {
    date: businessDay(time).format('YYYY-MM-DD'),
    time: hour + minute,
    timeFomat: `${hour}:${minute}`,
  };
}

/** An instant, moved back a day before 06:00. */
export const getCurrentDateJP = (instant: Date = now()): Date =>
  businessDay(dayjs(instant)).toDate();

/** Now as "YYYYMMDDHHmmss" on the business clock. */
export function getCurrentTimeJpInt(): { datetime: string } {
  const time = dayjs(now());
  return {
    datetime: businessDay(time).format('YYYYMMDD') + businessHour(time) + time.format('mmss'),
  };
}

/** A business date and time on the phone's own clock: 25:30 on the 4th is 01:30 on the 5th. */
export function toInstant(date: string, time: string): Date {
  const [hour, minute] = time.split(':').map(Number);
  return dayjs(date).startOf('day').add(hour, 'hour').add(minute, 'minute').toDate();
}

/** The same on the clock of the shops, wherever the phone is. */
export const instantInJapan = (date: string, time: string): Date =>
  new Date(Date.parse(`${date}T00:00:00+09:00`) + toMinutes(time) * 60_000);

/** Whole minutes since the midnight of a business date, as its hours up to 29 are counted. */
export const minutesInto = (date: string): number =>
  Math.floor((now().getTime() - toInstant(date, '00:00').getTime()) / 60_000);

/** Whether it is too late to begin at a time of a business date. */
export const hasPassed = (date: string, time: string, leadMinutes = 0): boolean =>
  toMinutes(time) <= minutesInto(date) + leadMinutes;

/** Those of a date's times that can still be booked. */
export const comingTimes = (
  times: readonly string[] | null | undefined,
  date: string,
): readonly string[] => (times ?? []).filter((time) => !hasPassed(date, time));

/** Whole days from the business date to a date; not-a-number when it can't be read. */
const daysAhead = (date: string) =>
  dayjs(date).startOf('day').diff(dayjs(getCurrentTimeJP().date), 'day');

/** The date and time a search may ask for: what has passed becomes now. */
export function getDateJP(targetDate: string, startTime: string) {
  const { date, time, timeFomat } = getCurrentTimeJP();
  const days = daysAhead(targetDate);
  if (days < 0) return { targetDate: date, avaiableTime: timeFomat };
  const hasCome = days === 0 && digits(startTime) <= Number(time);
  return { targetDate, avaiableTime: hasCome ? timeFomat : startTime };
}

export const checkTargetDate = getDateJP;

/** Start times lie on a grid of five minutes. */
export function formatTime(time = ''): string {
  const [hour, minute, ...rest] = time.split(':');
  if (minute?.length !== 2 || rest.length > 0) return time;
  return `${hour}:${minute[0]}${Number(minute[1]) < 5 ? '0' : '5'}`;
}

/** The same time, or the first of the grid that can still be booked when it has passed. */
export function nextOnGrid(date: string, time: string): string {
  const minutes = toMinutes(formatTime(time));
  return hasPassed(date, toTime(minutes)) ? toTime(minutes + 5) : toTime(minutes);
}

/** Whether the clock has moved on since an earlier reading, by five minutes within an hour. */
export function after5Minute(earlier: Pick<BusinessClockReading, 'date' | 'time'>): boolean {
  const days = daysAhead(earlier.date);
  return days < 0 || (days === 0 && Number(getCurrentTimeJP().time) - Number(earlier.time) >= 5);
}

/** Whether the date and time of the home screen's search have passed. */
export function isDataReservationHistory(): boolean {
  const { target_date, reservation_start_time } = getState().stack.paramsLoadHome;
  const days = daysAhead(target_date);
  const start = (reservation_start_time ?? '').replace(':', '');
  return days < 0 || (days === 0 && start < getCurrentTimeJP().time);
}

type SearchTime = Pick<ParamsLoadHome, 'target_date' | 'reservation_start_time'>;

/** What a search for now asks for. */
export function businessNow(): SearchTime {
  const { date, timeFomat } = getCurrentTimeJP();
  return { target_date: date, reservation_start_time: timeFomat };
}

/** What the shop searches ask for: the home's date and time, or now when they have passed. */
export function searchTime(): SearchTime {
  if (isDataReservationHistory()) return businessNow();
  const { target_date, reservation_start_time } = getState().stack.paramsLoadHome;
  return { target_date, reservation_start_time };
}

/** The half hour that a search falls into, which is what the home screen loads by. */
function halfHour({ target_date, reservation_start_time }: Partial<ParamsLoadHome>) {
  const [hour, minute] = (reservation_start_time ?? '').split(':').map(Number);
  const date = dayjs(target_date);
  if (minute <= 30) return `${date.format('YYYY-MM-DD')} ${hour}:30`;
  if (hour + 1 > 29) return `${date.add(1, 'day').format('YYYY-MM-DD')} ${DAY_START}:00`;
  return `${date.format('YYYY-MM-DD')} ${hour + 1}:00`;
}

/**
 * The question that free times answer. A search for now stays the same as the clock goes on: the
 * times that have passed are not shown.
 */
function timesKey(home: ParamsLoadHome): string {
  const { targetDate, avaiableTime } = getDateJP(home.target_date, home.reservation_start_time);
  const start = halfHour({ target_date: targetDate, reservation_start_time: avaiableTime });
  return [targetDate, start, home.treatment_minutes, home.number_of_customers].join(' ');
}

/** Whether times that were asked for by one search answer another one too. Those of a past day don't. */
export const hasSameTimes = (asked: ParamsLoadHome, search: ParamsLoadHome): boolean =>
  daysAhead(asked.target_date) >= 0 && timesKey(asked) === timesKey(search);

/** The same for a list of shops with their times. */
export const hasSameShops = (asked: ParamsLoadHome, search: ParamsLoadHome): boolean =>
  hasSameTimes(asked, search) &&
  asked.latitude === search.latitude &&
  asked.longitude === search.longitude;

/** The question that a list of shops with their times answers. A time that comes doesn't change it. */
export function searchKey({ latitude, longitude, ...home }: ParamsLoadHome): string {
  const { targetDate, avaiableTime } = getDateJP(home.target_date, home.reservation_start_time);
  const halfHours = Math.floor(toMinutes(avaiableTime) / 30);
  const { treatment_minutes, number_of_customers } = home;
  return [latitude, longitude, targetDate, halfHours, treatment_minutes, number_of_customers].join(
    ' ',
  );
}

/** Whether the home screen has to load again for new conditions or another customer. */
export function compareChangeParamsLoadHome(
  current: Partial<ParamsLoadHome>,
  previous: Partial<ParamsLoadHome> & { customer_id?: Id | null },
  customerId: Id | null | undefined,
): boolean {
  const fields = ['treatment_minutes', 'number_of_customers', 'latitude', 'longitude'] as const;
  return (
    fields.some((field) => current[field] !== previous[field]) ||
    halfHour(current) !== halfHour(previous) ||
    !sameId(previous.customer_id, customerId)
  );
}

/** One weekday character; nothing for a date that can't be read. */
export function getSortDayJP(date: string): string | undefined {
  return date ? WEEKDAYS[dayjs(date).day()] : '';
}

/** "2027/1/6(水)"; nothing for a date that can't be read. */
export function dayText(date: string | undefined): string {
  const day = dayjs(date || '');
  return day.isValid() ? `${day.format('YYYY/M/D')}(${WEEKDAYS[day.day()]})` : '';
}

/** "今日", "明日" or "3月05日(火)". */
export function formatDate(date: string): string {
  const today = getCurrentTimeJP().date;
  if (date === today) return ChoosePerson.JP_TODAY;
  if (date === dayjs(today).add(1, 'day').format('YYYY-MM-DD')) {
    return ChoosePerson.JP_TOMORROW;
  }
  return `${dayjs(date).format('M月DD日')}(${getSortDayJP(date)})`;
}

/**
 * "今日" or "明日", where everybody would call a time so; any other goes by its date. Without a time it
 * holds for the whole business day.
 */
export function nearDay(date: string, time = '24:00'): string | undefined {
  const isAtNight = (one: string) => toMinutes(one) >= 24 * 60;
  const today = getCurrentTimeJP();
  // After midnight both this night and the morning ahead are today; the next night is neither.
  const areBothAtNight = isAtNight(time) && isAtNight(today.timeFomat);
  const from = areBothAtNight ? dayjs(today.date) : dayjs(now()).startOf('day');
  const days = dayjs(date).diff(from, 'day');
  if (days <= 0) return ChoosePerson.JP_TODAY;
  return days === 1 && !areBothAtNight ? ChoosePerson.JP_TOMORROW : undefined;
}

/** "明日", "火" or "03/05 火". */
export function dayName(date: string, time: string): string {
  const day = daysAhead(date) < 7 ? '' : dayjs(date).format('MM/DD ');
  return nearDay(date, time) ?? `${day}${getSortDayJP(date)}`;
}

/** "10:00 明日"; what has passed is now. */
export const generateDayString = (date: string, time: string): string =>
  `${daysAhead(date) < 0 ? incraseTime(0) : time} ${dayName(date, time)}`;

/** Minutes after midnight of the business date; not-a-number without a time. */
export function toMinutes(time?: string | null): number {
  const [hour, minute] = (time ?? '').split(':').map(Number);
  return hour * 60 + minute;
}

export const toTime = (minutes: number): string =>
  `${two(Math.floor(minutes / 60))}:${two(minutes % 60)}`;

/** "9:30" and "09:30:00" as "09:30". */
export const padded = (time: string | undefined): string => (time ? toTime(toMinutes(time)) : '');

/** Hours go on past 24: 23:50 and 20 minutes are 24:10. */
export const addMinutes = (time: string, minutes: number | string): string =>
  toTime(toMinutes(time) + Number(minutes));

/** The clock on the wall in that many minutes. */
export const incraseTime = (minutes: number): string =>
  dayjs(now()).add(minutes, 'minute').format('HH:mm');

function readDateTime(text: unknown): number | null {
  const match =
    typeof text === 'string' && /^\s*(\d{4})-(\d\d?)-(\d\d?)(?:[ T]+(\d\d?):(\d\d?))?/.exec(text);
  if (!match) return null;
  const [year, month, day, hour = 0, minute = 0] = match
    .slice(1)
    .map((part) => (part === undefined ? undefined : Number(part))) as number[];
  const date = new Date(year, month - 1, day);
  const isDate = date.getMonth() === month - 1 && date.getDate() === day;
  if (!isDate || hour * 60 + minute > 24 * 60 || minute > 59) return null;
  return date.setHours(hour, minute);
}

/** Compares two "YYYY-MM-DD HH:mm"; null when either can't be read, as with hours past 24. */
export function compareDates(one: unknown, other: unknown): -1 | 0 | 1 | null {
  const first = readDateTime(one);
  const second = readDateTime(other);
  if (first === null || second === null) return null;
  return first === second ? 0 : first < second ? -1 : 1;
}

/** Compares two "HH:mm" of one day; not-a-number for anything else, business hours included. */
export function compareTime(one: string, other: string): number {
  const isTime = (time: string) => /^([01]\d|2[0-3]):[0-5]\d$/.test(time);
  if (!isTime(one) || !isTime(other)) return NaN;
  return Math.sign(digits(one) - digits(other));
}

/** An entry of a birth-date picker; the first one stands for "not chosen". */
export interface PickerItem {
  value: number | string;
  label: number | string;
}

const pickerItems = (placeholder: string, values: number[]): PickerItem[] =>
  [placeholder, ...values].map((value) => ({ value, label: value }));

const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);

export function getYear(): PickerItem[] {
  const year = dayjs(now()).year();
  return pickerItems(
    '----',
    Array.from({ length: 101 }, (_, age) => year - age),
  );
}

export function getMonth(year: number | string): PickerItem[] {
  const today = dayjs(now());
  return pickerItems('--', upTo(Number(year) === today.year() ? today.month() + 1 : 12));
}

/** Only days that have passed are offered. */
export function getDay(year: number | string, month: number | string): PickerItem[] {
  const today = dayjs(now());
  const isThisMonth = Number(year) === today.year() && Number(month) === today.month() + 1;
  const days = new Date(Number(year), Number(month), 0).getDate();
  return pickerItems('--', upTo(isThisMonth ? today.date() - 1 : days || 0));
}
