import { registerStore } from '@/data/access';
import { setNow } from '@/platform/clock';
import type { RootState } from '@/types/state';

import {
  addMinutes,
  after5Minute,
  compareChangeParamsLoadHome,
  compareDates,
  compareTime,
  dayName,
  formatDate,
  generateDayString,
  getCurrentDateJP,
  getCurrentTimeJP,
  getCurrentTimeJpInt,
  getDateJP,
  getDay,
  getMonth,
  getSortDayJP,
  getYear,
  hasPassed,
  incraseTime,
  isDataReservationHistory,
  toInstant,
} from './businessTime';

// 5 March 2024 is a Tuesday.
test.each([
  ['2024-03-05T00:00:00', '2024-03-04', '24:00', '20240304240000'],
  ['2024-03-05T01:30:07', '2024-03-04', '25:30', '20240304253007'],
  ['2024-03-05T05:59:59', '2024-03-04', '29:59', '20240304295959'],
  ['2024-03-05T06:00:00', '2024-03-05', '06:00', '20240305060000'],
  ['2024-03-05T23:59:00', '2024-03-05', '23:59', '20240305235900'],
  ['2024-03-01T03:05:00', '2024-02-29', '27:05', '20240229270500'],
])('at %s the business clock says %s %s', (moment, date, timeFomat, datetime) => {
  setNow(moment);
  expect(getCurrentTimeJP()).toEqual({ date, timeFomat, time: timeFomat.replace(':', '') });
  expect(getCurrentTimeJpInt()).toEqual({ datetime });
  expect(toInstant(date, timeFomat).getTime()).toBe(new Date(moment).setSeconds(0));
});

test('an instant before six belongs to the day before', () => {
  expect(getCurrentDateJP(new Date('2024-03-05T05:59'))).toEqual(new Date('2024-03-04T05:59'));
  expect(getCurrentDateJP(new Date('2024-03-05T06:00'))).toEqual(new Date('2024-03-05T06:00'));
});

test.each([
  ['2024-03-05T10:02', '2024-03-04', '19:00', '2024-03-05', '10:02'],
  ['2024-03-05T10:02', '2024-03-05', '09:00', '2024-03-05', '10:02'],
  ['2024-03-05T10:02', '2024-03-05', '10:02', '2024-03-05', '10:02'],
  ['2024-03-05T10:02', '2024-03-05', '10:03', '2024-03-05', '10:03'],
  ['2024-03-05T10:02', '2024-03-06', '09:00', '2024-03-06', '09:00'],
  ['2024-03-05T10:02', 'soon', '09:00', 'soon', '09:00'],
  ['2024-03-05T01:30', '2024-03-04', '23:00', '2024-03-04', '25:30'],
  ['2024-03-05T01:30', '2024-03-04', '26:00', '2024-03-04', '26:00'],
  ['2024-03-05T01:30', '2024-03-05', '10:00', '2024-03-05', '10:00'],
])('at %s a search for %s %s is one for %s %s', (moment, date, time, targetDate, avaiableTime) => {
  setNow(moment);
  expect(getDateJP(date, time)).toEqual({ targetDate, avaiableTime });
});

test.each([
  ['2024-03-05', '0958', '2024-03-05T10:01', true],
  ['2024-03-05', '1000', '2024-03-05T10:04', false],
  ['2024-03-05', '1000', '2024-03-05T10:05', true],
  ['2024-03-04', '2959', '2024-03-05T06:00', true],
  ['2024-03-04', '2500', '2024-03-05T01:04', false],
])('a reading of %s %s is old at %s: %s', (date, time, moment, isOld) => {
  setNow(moment);
  expect(after5Minute({ date, time })).toBe(isOld);
});

test.each([
  ['2024-03-05T10:04:59', '2024-03-05', '10:05', 0, false],
  ['2024-03-05T10:05:00', '2024-03-05', '10:05', 0, true],
  ['2024-03-05T10:04', '2024-03-05', '10:30', 26, true],
  ['2024-03-05T23:00', '2024-03-05', '25:30', 0, false],
  ['2024-03-06T01:30', '2024-03-05', '25:30', 0, true],
  ['2024-03-06T01:30', '2024-03-05', '25:35', 0, false],
  ['2024-03-06T01:30', '2024-03-06', '10:00', 0, false],
  ['2024-03-06T10:00', '2024-03-05', '29:00', 0, true],
])('at %s it is too late for %s %s with %i minutes before: %s', (moment, date, time, lead, is) => {
  setNow(moment);
  expect(hasPassed(date, time, lead)).toBe(is);
});

const search = {
  target_date: '2024-03-05',
  reservation_start_time: '10:00',
  treatment_minutes: 60,
  number_of_customers: 1,
  latitude: 0,
  longitude: 0,
  location_name: '近くのべるもら',
};

test.each([
  ['2024-03-05T09:59', '2024-03-05', '10:00', false],
  ['2024-03-05T10:00', '2024-03-05', '10:00', false],
  ['2024-03-05T10:01', '2024-03-05', '10:00', true],
  ['2024-03-06T01:00', '2024-03-05', '24:30', true],
  ['2024-03-06T01:00', '2024-03-05', '25:30', false],
  ['2024-03-06T06:00', '2024-03-05', '25:30', true],
  ['2024-03-05T10:01', '2024-03-06', '09:00', false],
])('at %s the stored search for %s %s has passed: %s', (moment, date, time, hasPassed) => {
  const paramsLoadHome = { ...search, target_date: date, reservation_start_time: time };
  registerStore({
    getState: () => ({ stack: { paramsLoadHome } }) as unknown as RootState,
    dispatch: (action) => action,
  });
  setNow(moment);
  expect(isDataReservationHistory()).toBe(hasPassed);
});

test.each([
  ['nothing', {}, {}, false],
  ['the same half hour', { reservation_start_time: '10:30' }, {}, false],
  ['the next half hour', { reservation_start_time: '10:31' }, {}, true],
  [
    'the end of the business day and the date after it',
    { reservation_start_time: '29:45' },
    { reservation_start_time: '29:31' },
    false,
  ],
  ['the date', { target_date: '2024-03-06' }, {}, true],
  ['a number that became a text', { latitude: '0' as unknown as number }, {}, true],
  // The home and the search tab call the surroundings of a phone without position differently.
  ['the name of the place', { location_name: 'お近くのべるもら' }, {}, false],
  ['the customer', {}, { customer_id: 13 }, true],
  ['an id that became a number', {}, { customer_id: 12 }, false],
])('home loads again after a change of %s', (_change, current, previous, isChanged) => {
  expect(
    compareChangeParamsLoadHome(
      { ...search, ...current },
      { ...search, customer_id: '12', ...previous },
      '12',
    ),
  ).toBe(isChanged);
});

test('dates are named as seen from the business day', () => {
  setNow('2024-03-05T01:30');
  expect(['2024-03-04', '2024-03-05', '2024-03-06', '2024-12-31'].map(formatDate)).toEqual([
    '今日',
    '明日',
    '3月06日(水)',
    '12月31日(火)',
  ]);
  expect(['', '2024-03-03', 'soon'].map(getSortDayJP)).toEqual(['', '日', undefined]);
  expect(generateDayString('2024-03-03', '10:00')).toBe('01:30 今日');
  expect(generateDayString('2024-03-10', '10:00')).toBe('10:00 日');
  expect(generateDayString('2024-03-11', '10:00')).toBe('10:00 03/11 月');
});

test.each([
  ['2024-03-04T20:00', '2024-03-04', '26:00', '今日'],
  ['2024-03-04T20:00', '2024-03-05', '10:00', '明日'],
  ['2024-03-04T20:00', '2024-03-05', '26:00', '明日'],
  ['2024-03-05T01:30', '2024-03-04', '26:00', '今日'],
  ['2024-03-05T01:30', '2024-03-05', '10:00', '今日'],
  ['2024-03-05T01:30', '2024-03-05', '26:00', '火'],
  ['2024-03-05T01:30', '2024-03-06', '10:00', '明日'],
])('at %s everybody knows which day %s %s is: %s', (now, date, time, name) => {
  setNow(now);
  expect(dayName(date, time)).toBe(name);
});

test('times add up and compare', () => {
  expect(addMinutes('23:50', 20)).toBe('24:10');
  expect(addMinutes('29:50', '20')).toBe('30:10');
  expect(addMinutes('09:05', 0)).toBe('09:05');
  setNow('2024-03-05T23:50');
  expect(incraseTime(20)).toBe('00:10');

  expect(compareTime('09:00', '10:00')).toBe(-1);
  expect(compareTime('10:05', '10:00')).toBe(1);
  expect(compareTime('24:10', '23:00')).toBeNaN();

  expect(compareDates('2024-03-05 10:00', '2024-03-05 09:59')).toBe(1);
  expect(compareDates('2024-03-05', '2024-03-05 00:00')).toBe(0);
  expect(compareDates('2024-03-05 10:00', '2024-03-05 25:30')).toBeNull();
  expect(compareDates('2024-02-30', '2024-03-05')).toBeNull();
  expect(compareDates(undefined, ' ')).toBeNull();
});

test('birth dates can only be chosen in the past', () => {
  setNow('2024-02-01T12:00');
  const values = (items: { value: unknown }[]) => items.map(({ value }) => value);
  expect(values(getYear()).slice(0, 2)).toEqual(['----', 2024]);
  expect(values(getYear()).at(-1)).toBe(1924);
  expect(values(getMonth('2024'))).toEqual(['--', 1, 2]);
  expect(getMonth(2023)).toHaveLength(13);
  expect(values(getDay('2024', '2'))).toEqual(['--']);
  expect(values(getDay(2020, 2)).at(-1)).toBe(29);
  expect(values(getDay(2023, 2)).at(-1)).toBe(28);
});
