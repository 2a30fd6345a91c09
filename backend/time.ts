const HOUR = 3600_000;
const DAY = 24 * HOUR;

/** A business day begins at six in the morning: 01:30 on the 5th is 25:30 on the 4th. */
const DAY_START = 6;

export type Moment = { date: string; minutes: number };

const pad = (value: number) => String(value).padStart(2, '0');

export const toMinutes = (time: string): number => {
  const [hours, minutes] = time.split(':').map(Number);
  return hours * 60 + (minutes || 0);
};

export const toTime = (minutes: number): string =>
  `${pad(Math.floor(minutes / 60))}:${pad(minutes % 60)}`;

export const addDays = (date: string, days: number): string =>
  new Date(Date.parse(`${date}T00:00:00Z`) + days * DAY).toISOString().slice(0, 10);

/** 0 is Sunday. */
export const weekday = (date: string): number => new Date(`${date}T00:00:00Z`).getUTCDay();

export const isDate = (value: unknown): value is string =>
  typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value) && !isNaN(Date.parse(value));

/** Business date and minutes (360 to 1799) of an instant, in Japan. */
export const businessMoment = (instant: number): Moment => {
  const local = new Date(instant + 9 * HOUR - DAY_START * HOUR);
  return {
    date: local.toISOString().slice(0, 10),
    minutes: (local.getUTCHours() + DAY_START) * 60 + local.getUTCMinutes(),
  };
};

/** The instant of a business date and minutes after its midnight. */
export const instantOf = (date: string, minutes: number): number =>
  Date.parse(`${date}T00:00:00Z`) - 9 * HOUR + minutes * 60_000;

/** "2027-01-07 01:30:00" as the calendar has it. */
export const stamp = (instant: number): string =>
  new Date(instant + 9 * HOUR).toISOString().slice(0, 19).replace('T', ' ');

const WEEKDAYS = '日月火水木金土';
export const japaneseDate = (date: string): string =>
  `${date.replace(/-/g, '/')}(${WEEKDAYS[weekday(date)]})`;
