import { setNow } from '@/platform/clock';

import {
  allTimes,
  endTimes,
  hasTwins,
  isAfterClosing,
  isWished,
  rangesToBegin,
  rangeText,
  startTimes,
  withStart,
  type Day,
} from './ranges.rules';

const today = '2027-01-06';
const tomorrow = '2027-01-07';
const day = (more: Partial<Day> = {}): Day => ({
  date: today,
  opening: '10:00',
  closing: '23:00',
  lead: 0,
  ...more,
});
const texts = (...args: Parameters<typeof rangesToBegin>) =>
  rangesToBegin(...args)
    .map(rangeText)
    .join(' ');

it.each([
  ['14:12', '23:00', '14:15 ... 23:55'],
  ['14:10', '23:00', '14:15 ... 23:55'],
  ['14:57', '23:00', '15:00 ... 23:55'],
  ['07:30', '23:00:00', '09:00 ... 23:55'],
  ['23:01', '23:00', ''],
  // Half past one at night belongs to the day before.
  ['2027-01-07T01:10', '26:00', '25:15 ... 26:00'],
  ['2027-01-07T02:10', '28:00', '26:15 ... 28:00'],
])('at %s a shop that closes at %s opens %s', (now, closing, expected) => {
  setNow(now.includes('T') ? now : `${today}T${now}`);
  const times = startTimes(today, closing);
  expect(times.length ? `${times[0]} ... ${times.at(-1)}` : '').toBe(expected);
});

it.each([
  ['a later day', day({ date: tomorrow }), {}, '10:00~12:00 ----- -----'],
  [
    'an hour without a leading zero',
    day({ date: tomorrow, opening: '9:00' }),
    {},
    '09:00~11:00 ----- -----',
  ],
  ['today', day({ lead: 20 }), {}, '14:35~16:35 ----- -----'],
  [
    'a full time, shortly before closing',
    day({ date: tomorrow }),
    { time: '21:30' },
    '21:30~23:00 ----- -----',
  ],
  ['a quarter of an hour', day(), { time: '18:00', until: '18:10' }, '18:00~18:10 ----- -----'],
  ['a quarter past closing', day(), { time: '22:55', until: '23:05' }, '22:55~23:00 ----- -----'],
  ['a shop that has closed', day({ closing: '14:00' }), {}, '----- ----- -----'],
])('begins with two hours: %s', (_, of, wish, expected) => {
  setNow(`${today}T14:12`);
  expect(texts(of, wish)).toBe(expected);
});

it('begins with the opening time before the shop has opened', () => {
  setNow(`${today}T07:30`);
  expect(texts(day())).toBe('10:00~12:00 ----- -----');
});

it.each([
  [tomorrow, undefined, '10:00~12:00 ----- 18:00'],
  [today, undefined, '14:15~16:15 ----- 18:00'],
  [today, '12:30', '14:15~16:15 ----- 18:00'],
])('begins with the request that is changed, as far as it is to come: %s', (date, second, left) => {
  setNow(`${today}T14:12`);
  const request = {
    reservation_start_time: '10:00',
    reservation_end_time: '12:00',
    reservation_start_time_2: second,
    reservation_end_time_2: '13:00',
    reservation_start_time_3: '18:00:00',
  };
  expect(texts(day({ date }), {}, request)).toBe(left);
});

it('keeps the end behind the start', () => {
  const range = { start: '10:00', end: '12:00' };
  expect(withStart(range, '11:00')).toEqual({ start: '11:00', end: '12:00' });
  expect(withStart(range, '13:00')).toEqual({ start: '13:00', end: '13:00' });
  expect(endTimes('23:50', '23:00')).toEqual(['23:50', '23:55']);
  expect(allTimes('26:00').at(-2)).toBe('25:55');
});

it('tells what can be watched', () => {
  const range = (start: string, end: string) => ({ start, end });
  const [morning, noon] = [range('10:00', '12:00'), range('12:00', '13:00')];
  expect(hasTwins([morning, { ...morning }, undefined])).toBe(true);
  expect(hasTwins([morning, noon, undefined])).toBe(false);
  expect(isAfterClosing([morning, range('23:10', '23:10')], '23:00')).toBe(true);
  expect(['10:00', '13:00', '13:05'].map((time) => isWished(time, [morning, noon]))).toEqual([
    true,
    true,
    false,
  ]);
});
