import { COUPON } from '@/resources/constants/payments';

import { getOverallCouponAndSingleCoupon, getRewardItem, getTotalCoupont } from './coupons';

const coupon = (
  id: number,
  applicability: number | string,
  usable: number | string = 1,
  value: number | string = 100,
) => ({
  id,
  unit: COUPON.money,
  value,
  usable,
  is_applicable_to_total_number_of_treatment_minutes: applicability,
});

const ids = (coupons: { id: number }[]) => coupons.map(({ id }) => id);

test('all usable single coupons are chosen, and the first usable one for the whole treatment', () => {
  const offered = [
    coupon(1, 0),
    coupon(2, '1', 0),
    coupon(3, 1, '1'),
    coupon(4, '0', 0),
    coupon(5, 1),
    coupon(6, '0'),
    coupon(7, 2),
  ];
  const groups = getOverallCouponAndSingleCoupon(offered);
  expect([ids(groups.singleCoupon), ids(groups.overallCoupon)]).toEqual([
    [1, 4, 6],
    [2, 3, 5],
  ]);

  const chosen = getRewardItem(offered);
  expect(ids(chosen.singleCoupon)).toEqual([1, 6]);
  expect(chosen.overallCoupon).toEqual({ ...offered[2], select: 1 });
  expect(offered[0]).not.toHaveProperty('select');
  expect(getRewardItem([coupon(1, 0)]).overallCoupon).toBeNull();
});

test('values add up by unit, whether they come as numbers or texts', () => {
  const chosen = {
    singleCoupon: [coupon(1, 0, 1, 500), coupon(2, 0, 1, '300')],
    overallCoupon: coupon(3, 1, 1, 1000),
  };
  expect(getTotalCoupont(chosen, COUPON.money)).toBe(1800);
  expect(getTotalCoupont(chosen, '2')).toBe(1800);
  expect(getTotalCoupont(chosen, COUPON.pointBonus)).toBe(0);
  expect(getTotalCoupont({ overallCoupon: null }, COUPON.money)).toBe(0);
});
