import type { CouponSelection } from '@/data/booking/coupons';
import type { CheckoutCoupon } from '@/types/coupon';

import {
  balanceOf,
  grantedPoints,
  missingPoints,
  pointWarning,
  restOf,
  rewardsOf,
  usedPoints,
} from './amounts.rules';

const balance = { charge: 3000, bonus: 1700, limited: 300 };

const coupon = (id: number, unit: number, value: number | string): CheckoutCoupon => ({
  id,
  unit,
  value,
  MstProducts: { id: `p${id}` },
});
const chosen = (
  singleCoupon: CheckoutCoupon[] = [],
  overallCoupon: CheckoutCoupon | null = null,
): CouponSelection => ({ singleCoupon, overallCoupon });

const steps = /10ポイント刻み/;
const tooMuch = /合計金額を超えて/;
const tooFew = /300pt以上/;
test.each([
  [15, 0, 4000, steps],
  [0, 305, 4000, steps],
  [3000, 2000, 4000, tooMuch],
  [3000, 2000, 5000, undefined],
  [0, 200, 4000, tooFew],
  [3000, 200, 3100, tooMuch],
  [0, 300, 4000, undefined],
  [0, 0, 4000, undefined],
  // More than there is: said when it is to be paid.
  [3010, 200, 3000, undefined],
  [0, 2010, 2000, undefined],
])('%i charge and %i bonus points on %i yen', (charge, bonus, price, warning) => {
  const found = pointWarning({ charge, bonus }, price, balance);
  if (warning) expect(found).toMatch(warning);
  else expect(found).toBeUndefined();
});

test('a balance that is too small names the points that are missing', () => {
  expect(missingPoints({ charge: 3010, bonus: 2010 }, balance)).toMatch(/^チャージポイントが/);
  expect(missingPoints({ charge: 3000, bonus: 2010 }, balance)).toMatch(/^ボーナス/);
  expect(missingPoints({ charge: 3000, bonus: 2000 }, balance)).toBeUndefined();
});

test('who owes points can pay, with none of them', () => {
  const debt = balanceOf({ current_charge_point: '-100', current_limited_time_bonus_point: -500 });
  const none = { charge: 0, bonus: 0 };
  expect(missingPoints(none, debt)).toBeUndefined();
  expect(Object.values(usedPoints(none, debt))).toEqual([0, 0, 0]);
});

test('points, coupons and the rest are the price, and points that expire go first', () => {
  const coupons = chosen([coupon(1, 2, '500'), coupon(2, 1, 100)], coupon(3, 2, 1000));
  for (const bonus of [0, 200, 300, 310, 2000]) {
    const points = { charge: 1000, bonus };
    const used = usedPoints(points, balance);
    const sum = Object.values(used).reduce((total, value) => total + value);
    expect(sum + 1500 + restOf(6980, points, coupons)).toBe(6980);
    expect(used.used_limited_time_bonus_point).toBe(Math.min(bonus, 300));
  }
});

test('single coupons are sent with their products, the overall one last and alone', () => {
  expect(rewardsOf(chosen([coupon(1, 2, 500), coupon(2, 2, 1)], coupon(3, 2, 1)))).toEqual([
    { reward_item_id: 1, mst_product_id: 'p1' },
    { reward_item_id: 2, mst_product_id: 'p2' },
    { reward_item_id: 3 },
  ]);
});

test.each([
  [100, 0, 0, 100],
  [100, 0, 50, 150],
  [100, 2, 0, 200],
  [100, 2, 50, 250],
  [0, 2, 0, 0],
  [0, 2, 100, 102],
  [-1, 2, 100, 0],
])('%i points, %i times, with %i more: %i', (earned, times, extra, granted) => {
  const coupons = chosen(extra ? [coupon(1, 1, extra)] : [], times ? coupon(2, 3, times) : null);
  expect(grantedPoints(earned, coupons)).toBe(granted);
});
