import type { CouponSelection } from '@/data/booking/coupons';
import type { CheckoutCoupon } from '@/types/coupon';
import '@/data/store/store';

import {
  benefit,
  isScheduled,
  overallRow,
  referenceDate,
  singleRow,
  tapOverall,
  tapSingle,
  validityText,
} from './picker.rules';

const DAY = '2027-01-06';

const coupon = (id: number, more: Partial<CheckoutCoupon> = {}): CheckoutCoupon => ({
  id,
  usable: 1,
  is_able_to_be_used_in_combination_of_rewards: 1,
  MstProducts: { id: '23101060' },
  Categories: { id: '23101' },
  ...more,
});
const alone = { is_able_to_be_used_in_combination_of_rewards: 0 };
const foot = { MstProducts: { id: '23102015' }, Categories: { id: '23102' } };
const chosen = (single: CheckoutCoupon[], overall: CheckoutCoupon | null = null) => ({
  singleCoupon: single.map((one) => ({ ...one, select: 1 })),
  overallCoupon: overall,
});
const ids = ({ singleCoupon, overallCoupon }: CouponSelection) =>
  [...singleCoupon.map(({ id, MstProducts }) => `${id}/${MstProducts?.id}`), overallCoupon?.id]
    .filter(Boolean)
    .join(' ');

const one = coupon(1);
const other = coupon(2);
const elsewhere = coupon(1, { MstProducts: { id: '23101090' } });
const forFeet = coupon(3, foot);
const loner = coupon(4, { ...foot, ...alone });
const total = coupon(8);
const lonerTotal = coupon(9, alone);

test.each([
  ['a second tap takes it back', chosen([one]), one, ''],
  ['another of the category takes its place', chosen([one]), other, '2/23101060'],
  ['the same one stays for a second product', chosen([one]), elsewhere, '1/23101060 1/23101090'],
  ['one of another category is added', chosen([one], total), forFeet, '1/23101060 3/23102015 8'],
  [
    'one that stands alone drops the overall one',
    chosen([one], total),
    loner,
    '1/23101060 4/23102015',
  ],
])('a coupon for a product: %s', (_, before, tapped, after) => {
  expect(ids(tapSingle(before, tapped))).toBe(after);
});

test.each([
  ['a second tap takes it back', chosen([one], total), total, '1/23101060'],
  ['another takes its place', chosen([one], total), coupon(7), '1/23101060 7'],
  ['one that stands alone drops the others', chosen([one], total), lonerTotal, '9'],
])('an overall coupon: %s', (_, before, tapped, after) => {
  expect(ids(tapOverall(before, tapped))).toBe(after);
});

test.each([
  ['free', one, chosen([]), ''],
  ['chosen', one, chosen([one]), 'isSelected'],
  ['its category is taken', other, chosen([one]), 'isDimmed'],
  ['refused by the server', coupon(1, { usable: 0 }), chosen([]), 'isUnusable isDisabled'],
  ['beside an overall one that stands alone', one, chosen([], lonerTotal), 'isDisabled isDimmed'],
  ['standing alone beside an overall one', loner, chosen([], total), 'isDisabled isDimmed'],
  [
    'a flag that is a text says nothing',
    coupon(5, { is_able_to_be_used_in_combination_of_rewards: '0' as never }),
    chosen([], total),
    '',
  ],
])('a row of a product: %s', (_, row, choice, states) => {
  const state = Object.entries(singleRow(row, choice, DAY));
  expect(state.flatMap(([name, isOn]) => (isOn ? name : [])).join(' ')).toBe(states);
});

test.each([
  ['another one is chosen', total, chosen([], coupon(7)), 'isDimmed'],
  ['a coupon stands alone', total, chosen([loner]), 'isDisabled isDimmed'],
  ['standing alone beside any', lonerTotal, chosen([one]), 'isDisabled isDimmed'],
  ['beside one that goes with others', total, chosen([one]), ''],
])('an overall row: %s', (_, row, choice, states) => {
  const state = Object.entries(overallRow(row, choice, DAY));
  expect(state.flatMap(([name, isOn]) => (isOn ? name : [])).join(' ')).toBe(states);
});

test('a coupon is announced until the day it begins', () => {
  const announced = coupon(1, {
    usable: 0,
    rewardItemApplicableDays: [{ start_date: '2027-01-20' }],
    distribution_start_datetime: '2027-01-05 10:00:00',
  });
  expect(['2027-01-19', '2027-01-20', ''].map((day) => isScheduled(announced, day))).toEqual([
    true,
    false,
    false,
  ]);
  expect(singleRow(announced, chosen([]), '2027-01-19')).toMatchObject({
    isScheduled: true,
    isUnusable: false,
    isDisabled: false,
  });

  expect(
    ['OPTION_BOOKING', 'OPTION_MODIFY', ''].map((from) => referenceDate(from, '2027-02-01')),
  ).toEqual(['2027-02-01', '2027-02-01', '2027-01-06']);
});

test('what a row tells of its coupon', () => {
  const from = { rewardItemApplicableDays: [{ start_date: '2027-01-05 00:00:00' }] };
  const until = { end_date_of_validity: '2027-12-31' };
  expect(
    [{}, until, from, { ...from, ...until }].map((more) => validityText(coupon(1, more))),
  ).toEqual(['有効期限なし', 'なし~2027/12/31', '2027/1/05~有効期限なし', '2027/1/05~2027/12/31']);
  const texts = [
    { unit: 1, value: '100' },
    { unit: 2, value: 1000 },
    { unit: 3, value: 2 },
    { unit: 2 },
  ].map((more) => benefit(coupon(1, more)).join(''));
  expect(texts).toEqual(['100p付与', '1,000円引き', 'ポイント2倍', '0円引き']);
});
