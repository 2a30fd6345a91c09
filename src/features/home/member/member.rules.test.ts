import { setNow } from '@/platform/clock';

import { frequencyOfVisits, judgingPeriod, loyalProgress } from './member.rules';

test.each([
  ['2027-06-30T23:59', '判定期間: 2027年1月1日～6月30日'],
  ['2027-07-01T00:00', '判定期間: 2027年7月1日～12月31日'],
  ['2027-12-31T23:59', '判定期間: 2027年7月1日～12月31日'],
])('at %s', (time, expected) => {
  setNow(time);
  expect(judgingPeriod()).toBe(expected);
});

test.each([
  [0, 0, { isReached: true, part: 1 }],
  [120, 600, { isReached: false, part: 0.2 }],
  [700, 600, { isReached: true, part: 1 }],
])('%i of %i minutes', (minutes, target, expected) => {
  expect(loyalProgress(minutes, target)).toEqual(expected);
});

test('counts the days since the last visit by the calendar', () => {
  setNow('2027-01-06T00:10');
  expect(frequencyOfVisits('2027-01-05 23:50:00')).toBe(1);
  expect(frequencyOfVisits('2027-01-06 00:01:00')).toBe(0);
  expect(frequencyOfVisits(undefined)).toBe(0);
});
