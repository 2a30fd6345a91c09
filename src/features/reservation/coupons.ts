import {
  getOverallCouponAndSingleCoupon,
  type CouponList,
  type CouponSelection,
} from '@/data/booking/coupons';
import { sameId } from '@/data/util/compare';
import { rewardItems } from '@/features/confirm/booking/coupons.rules';
import type { CheckoutCoupon, RewardItem } from '@/types/coupon';

/** The coupons of a reservation among those on offer, as the picker marks them. */
export function chosenAmong(
  list: CouponList,
  items: readonly RewardItem[] | undefined,
): CouponSelection {
  const offered = getOverallCouponAndSingleCoupon(items);
  const find = (coupons: readonly CheckoutCoupon[], item: RewardItem | undefined) => {
    const found = coupons.find(({ id }) => item && sameId(id, item.reward_item_id));
    return found ? [{ ...found, select: 1 }] : [];
  };
  return {
    singleCoupon: offered.singleCoupon.flatMap((item) => find(list.singleCoupon, item)),
    overallCoupon: find(list.overallCoupon, offered.overallCoupon[0])[0] ?? null,
  };
}

/** A choice as the reservation carries it. */
export const itemsOf = (
  { singleCoupon, overallCoupon }: CouponSelection,
  products: string[],
): RewardItem[] => {
  const items = (choice: CouponSelection, isOverall: 0 | 1) =>
    rewardItems(choice, products).map((item) => ({
      ...item,
      is_applicable_to_total_number_of_treatment_minutes: isOverall,
    }));
  return [
    ...items({ singleCoupon, overallCoupon: null }, 0),
    ...items({ singleCoupon: [], overallCoupon }, 1),
  ];
};

const idsOf = (items: readonly RewardItem[]) =>
  items
    .map(({ reward_item_id }) => String(reward_item_id))
    .sort()
    .join();

/** In whatever order. */
export const areSameCoupons = (one: readonly RewardItem[], other: readonly RewardItem[]) =>
  idsOf(one) === idsOf(other);
