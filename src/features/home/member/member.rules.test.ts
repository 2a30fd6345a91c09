import { setNow } from '@/platform/clock';

import {
  earliestExpiry,
  frequencyOfVisits,
  judgingPeriod,
  loyalProgress,
  pointText,
  totalPoints,
} from './member.rules';

const balances = (bonus?: unknown, charge?: unknown, limited?: unknown) =>
  ({
    current_bonus_point: bonus,
    current_charge_point: charge,
    current_limited_time_bonus_point: limited,
  }) as Parameters<typeof totalPoints>[0];

test.each([
  [balances(1_000_000, '234567.4', 0.2), '1,234,568pt'],
  [balances(500, null, 20), '520pt'],
  [balances(500, 20), '0pt'],
  [balances(-5, 0, 0), '0pt'],
])('adds up %j', (customer, expected) => {
  expect(pointText(totalPoints(customer))).toBe(expected);
});

test('names the first of the dates that can be read', () => {
  expect(
    earliestExpiry({
      expiration_date_of_bonus_point: '2027-04-01',
      expiration_date_of_charge_point: 'soon',
      expiration_date_of_limited_time_bonus_point: '2027-03-31 23:59:59',
    }),
  ).toBe('2027年3月31日');
  expect(earliestExpiry({ expiration_date_of_bonus_point: '' })).toBe('-');
});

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
