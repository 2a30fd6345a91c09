import { setNow } from '@/platform/clock';

import { timeText } from './incoming.rules';

test.each([
  ['2027-01-07T23:00', '2027-01-08 01:30:00', [60], '本日 25:30~26:30 '],
  ['2027-01-06T10:02', '2027-01-06 23:30:00', ['60', 60], '本日 23:30~25:30 '],
  ['2027-01-06T10:02', '2027-01-08 05:00:00', [90], '明日 29:00~06:30 '],
  ['2027-01-06T10:02', '2027-02-02 14:30:00', [], '2/02(火) 14:30~14:30 '],
  ['2027-01-07T00:10', '2027-01-07 01:00:00', [60], '本日 25:00~26:00 '],
  ['2027-01-07T00:10', '2027-01-07 11:30:00', [60], '本日 11:30~12:30 '],
  ['2027-01-07T00:10', '2027-01-08 01:00:00', [60], '1/07(木) 25:00~26:00 '],
  ['2027-01-07T00:10', '2027-01-08 11:30:00', [60], '明日 11:30~12:30 '],
])('seen at %s, %s reads', (now, start_datetime, minutes, expected) => {
  setNow(now);
  const reservation_products = minutes.map((treatment_minutes) => ({ treatment_minutes }));
  expect(timeText({ start_datetime, reservation_products })).toBe(expected);
});
