import { getState } from '@/data/access';
import { getScoListCoupon } from '@/data/api/coupons';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { fieldsOf } from '@/data/util/response';
import type { Flag, ShopId } from '@/types/base';
import type { RewardItem } from '@/types/coupon';

import { getOverallCouponAndSingleCoupon, type CouponList } from './coupons';
import type { UpdateBody } from './reservationUpdate';

/** The products of the one who booked, with whom the coupons go. */
export const couponProducts = ({ reservations: [first] }: UpdateBody): string[] =>
  Object.values(first?.product_ids ?? {}).map(String);

/** The coupons that the customer could use for a reservation as it stands, or is about to. */
export async function readCoupons(change: UpdateBody): Promise<CouponList | undefined> {
  const [first] = change.reservations;
  const offered = await fieldsOf(
    getScoListCoupon({
      mst_shop_id: change.shop_id as ShopId | undefined,
      customer_id: getCustomerID(getState().auth),
      product_id: couponProducts(change),
      target_date: `${String(change.target_date)} ${String(change.reservation_start_time)}`,
      is_booking: 1,
      ...(isTrue(first?.if_use_premium_mattress as Flag) && { use_mattress: 1 }),
      ...(isTrue(first?.if_use_university_option) && { use_university_option: 1 }),
    }),
    'data',
  );
  return offered && getOverallCouponAndSingleCoupon(offered.rewards);
}

/**
 * The coupons of a reservation that still count after a change. Where the list of coupons says nothing
 * of one, it goes with the products that it was chosen for.
 */
export async function keptCoupons(
  change: UpdateBody,
  hasOtherProducts: boolean,
): Promise<RewardItem[]> {
  const items = change.reservations[0]?.reward_items ?? [];
  if (items.length === 0) return items;
  const list = await readCoupons(change).catch(() => undefined);
  const coupons = list ? [...list.singleCoupon, ...list.overallCoupon] : [];
  return items.filter((item) => {
    // One coupon may stand for several products.
    const uses = coupons.filter(({ id }) => sameId(id, item.reward_item_id));
    const known = uses.flatMap(({ usable }) => usable ?? []);
    return known.length > 0 ? known.some(isTrue) : !hasOtherProducts;
  });
}

/** What the server has dropped with a change: it says that something was, not which of several coupons. */
export async function droppedCoupons(change: UpdateBody): Promise<RewardItem[]> {
  const items = change.reservations[0]?.reward_items ?? [];
  const kept = items.length > 1 ? await keptCoupons(change, true) : [];
  return kept.length < items.length ? items.filter((item) => !kept.includes(item)) : items;
}
