import {
  askedDays,
  hasEarlier,
  hasLater,
  lastDay,
  lastWeek,
  monthLabel,
  nextWeek,
  previousWeek,
  weekFrom,
  weekRows,
} from './week.rules';

const wednesday = '2027-01-06';
const sunday = '2027-01-10';

it.each([
  [wednesday, '2027-02-14'],
  [sunday, '2027-02-21'],
])('from %s on the weeks end with %s', (today, last) => {
  expect(lastDay(today)).toBe(last);
  expect(hasLater(weekFrom(last), today)).toBe(false);
});

it.each([
  ['back no further than today', previousWeek(weekFrom('2027-01-09'), wednesday), '2027-01-06'],
  ['back by whole weeks', previousWeek(weekFrom('2027-01-20'), wednesday), '2027-01-13'],
  ['on by whole weeks', nextWeek(weekFrom(wednesday), wednesday), '2027-01-13'],
  ['on no further than the last day', nextWeek(weekFrom('2027-02-04'), wednesday), '2027-02-08'],
  ['to the last week from a Wednesday', lastWeek(wednesday, wednesday), '2027-02-08'],
  ['to the last week from a Sunday', lastWeek(sunday, sunday), '2027-02-14'],
])('%s', (_, week, first) => {
  expect(week).toEqual(weekFrom(first));
});

it.each([
  // Before 06:00 the date that is searched for is yesterday's.
  ['2027-01-05', { from: wednesday, to: '2027-01-11' }, false, true],
  ['2027-02-10', { from: '2027-02-10', to: '2027-02-14' }, true, false],
  ['2027-05-01', { from: '2027-05-01', to: '2027-02-14' }, true, false],
])('of the week from %s it asks for %j', (first, days, earlier, later) => {
  const week = weekFrom(first);
  expect(askedDays(week, wednesday)).toEqual(days);
  expect([hasEarlier(week, wednesday), hasLater(week, wednesday)]).toEqual([earlier, later]);
});

it('names both months of a week that spans them', () => {
  expect(monthLabel(weekFrom('2026-12-29'))).toBe('2026/12 ~ 2027/1');
  expect(monthLabel(weekFrom('2027-01-04'))).toBe('2027/1');
});

const minutes = ['00', '05', '10', '15', '20', '25'];
const points = (hour: string, counts: (number | string | undefined)[]) =>
  counts.flatMap((book_count, index) =>
    book_count === undefined ? [] : [{ time: `${hour}:${minutes[index]}`, book_count }],
  );

it.each([
  [[2, 2, 2, 2, 2, 2], 'many'],
  [[1, 3, 0, 0, 0, 0], 'many'],
  [['3', 3, 3, 3, 3, 3], 'star'],
  [[0, 3, 3, 0, 0, 0], 'some'],
  [[1, 1, 1, 1, 1, undefined], 'some'],
  [[0, 0, 0, 0, 0, 0], 'none'],
  [[undefined, 1, 1, 1, 1, 1], 'none'],
])('a half hour with %j is marked "%s"', (counts, mark) => {
  const day = { date: wednesday, productId: '23101060', times: points('10', counts) };
  const closed = { date: '2027-01-07', times: null };
  const answer = { time_shop_open: ['10:00'], reservable_time: [day, closed] };
  const [{ cells }] = weekRows(answer, weekFrom(wednesday));
  expect(cells[0].mark).toBe(mark);
  expect(cells[1].mark).toBe('none');
});

it('keeps the hours after midnight on their business day', () => {
  const day = { date: wednesday, times: points('25', [1, 1, 1, 1, 1, 1]) };
  const answer = { time_shop_open: ['24:30', '25:00'], reservable_time: [day] };
  const marks = weekRows(answer, weekFrom(wednesday)).map(({ cells }) => cells[0].mark);
  expect(marks).toEqual(['none', 'many']);
});
