import type { UserInfo } from '@/types/state';

import { earliestExpiry, pointText, totalPoints } from './points.rules';

const balances = (bonus?: unknown, charge?: unknown, limited?: unknown) =>
  ({
    current_bonus_point: bonus,
    current_charge_point: charge,
    current_limited_time_bonus_point: limited,
  }) as UserInfo;

test.each([
  [balances(1200, 0, 300), '1,500pt'],
  [balances(12_000_000, '345678.4', 0.2), '12,345,679pt'],
  [balances(-1500), '-1,500pt'],
  [balances(null, 'many', 20), '20pt'],
  [{}, '0pt'],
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
