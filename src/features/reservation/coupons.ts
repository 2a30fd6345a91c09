import { getScoListCoupon } from '@/data/api/coupons';
import { getState } from '@/data/store/access';
import { isTrue, sameId } from '@/data/util/compare';
import {
  getOverallCouponAndSingleCoupon,
  type CouponList,
  type CouponSelection,
} from '@/data/util/coupons';
import { getCustomerID } from '@/data/util/customer';
import { recordOf } from '@/data/util/response';
import { rewardItems } from '@/features/confirm/booking/coupons.rules';
import type { ChangedReservation } from '@/features/menu/order';
import type { Flag } from '@/types/base';
import type { CheckoutCoupon, RewardItem } from '@/types/coupon';

/** The products of the one who booked, with whom the coupons go. */
export const couponProducts = ({ reservations: [first] }: ChangedReservation): string[] =>
  Object.values(first?.product_ids ?? {}).map(String);

/** The coupons that the customer could use for a reservation as it stands, or is about to. */
export async function readCoupons(change: ChangedReservation): Promise<CouponList | undefined> {
  const [first] = change.reservations;
  const answer = await recordOf(
    getScoListCoupon({
      mst_shop_id: change.shop_id,
      customer_id: getCustomerID(getState().auth),
      product_id: couponProducts(change),
      target_date: `${change.target_date} ${change.reservation_start_time}`,
      is_booking: 1,
      ...(isTrue(first?.if_use_premium_mattress) && { use_mattress: 1 }),
      ...(isTrue(first?.if_use_university_option as Flag) && { use_university_option: 1 }),
    }),
  );
  return answer && getOverallCouponAndSingleCoupon(answer.data?.rewards);
}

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
