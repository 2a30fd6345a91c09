import { setNow } from '@/platform/clock';
import type { PointHistoryRow } from '@/types/coupon';

import { changeText, kindText, limitedGrants, momentText, validBatches } from './history.rules';

const row = (part: Partial<PointHistoryRow>): PointHistoryRow => ({
  registered_business_date: '2027-01-05',
  status: 'PURCHASING',
  point_type: 'BONUS_POINT',
  amount_of_point_increased_or_decreased: 100,
  ...part,
});

test.each([
  ['PURCHASING', 100, '取得 2027年01月05日'],
  ['CANCELLATION', -100, '消費 2027年01月05日'],
  ['EXPIRED', -200, '失効 2027年01月05日'],
  ['EXPIRED', 200, 'EXPIRED 2027年01月05日'],
  ['GIVENT_BY_GIFT_CARD', 0, ' 2027年01月05日'],
  ['SOMETHING_NEW', 100, ' 2027年01月05日'],
  ['DATA_MIGRATION', 100, '2027年01月05日以前のポイント'],
])('%s of %d points reads "%s"', (status, amount, text) => {
  expect(changeText(row({ status, amount_of_point_increased_or_decreased: amount }))).toBe(text);
});

test('names the kind of points only for a known cause', () => {
  expect(kindText(row({ point_type: 'CHARGE_POINT' }))).toBe('チャージポイント');
  expect(kindText(row({ status: '' }))).toBe('');
  expect(kindText(row({ point_type: 'OTHER' }))).toBe('');
});

test('points go at midnight, not with the business day', () => {
  const grant = (expiration_date: string | undefined, part = {}) =>
    row({ point_type: 'LIMITED_TIME_BONUS_POINT', expiration_date, ...part });
  const last = grant('2027-01-07');
  const rows = [
    last,
    grant('2027-01-06'),
    grant(undefined),
    grant('2027-01-09', { amount_of_point_increased_or_decreased: -100 }),
    row({ expiration_date: '2027-01-09' }),
  ];
  setNow('2027-01-07T23:59:00');
  expect(limitedGrants(rows)).toEqual([last]);
  setNow('2027-01-08T01:00:00');
  expect(limitedGrants(rows)).toEqual([]);
  expect(
    validBatches([{ expiration_date: '2027-01-08' }, { expiration_date: '2027-01-07' }, {}]),
  ).toEqual([{ expiration_date: '2027-01-08' }]);
});

test('writes a moment with its weekday', () => {
  expect(momentText('2027-01-06 14:05:00')).toBe('2027年01月06日(水) 14:05');
  expect(momentText('2027-03-07')).toBe('2027年03月07日(日) 00:00');
  expect(momentText(undefined)).toBe('');
});
