import { queryText, type QueryPair } from '@/data/api/query';
import { isSameUse, type CouponList, type CouponSelection } from '@/data/booking/coupons';
import { sameId } from '@/data/util/compare';
import type { Id } from '@/types/base';
import type { CheckoutCoupon } from '@/types/coupon';

import { areRivals } from '../coupons/picker.rules';
import { type BookingBody, hasMattress, productsOf } from './body.rules';

/**
 * What is left of a choice when a new list has come. In it a coupon can be for another product, such as the
 * shorter course beside the feet. A choice of one kind only also keeps what is not listed.
 */
export function stillListed(choice: CouponSelection, list: CouponList): CouponSelection {
  const { singleCoupon, overallCoupon } = choice;
  const isMixed = !!overallCoupon && singleCoupon.length > 0;
  const found = singleCoupon.flatMap((chosen) => {
    const listed = list.singleCoupon.filter(({ id }) => sameId(id, chosen.id));
    const use = listed.find((one) => isSameUse(one, chosen)) ?? listed[0];
    return use ?? (isMixed ? [] : chosen);
  });
  const uses = [...new Set(found)];
  const isListed = list.overallCoupon.some(({ id }) => sameId(id, overallCoupon?.id));
  return {
    singleCoupon: uses
      .filter((use, index) => !uses.slice(0, index).some((one) => areRivals(one, use)))
      .map((use) => ({ ...use, select: 1 })),
    overallCoupon: isMixed && !isListed ? null : overallCoupon,
  };
}

/** What of a choice for another time can be had at this one: the check before a booking knows no day. */
export function stillUsable(choice: CouponSelection, list: CouponList): CouponSelection {
  const isUsable = (chosen: CheckoutCoupon | null) =>
    [...list.singleCoupon, ...list.overallCoupon].some(
      ({ id, usable }) => sameId(id, chosen?.id) && !sameId(usable, 0),
    );
  const singleCoupon = choice.singleCoupon.filter(isUsable);
  const overallCoupon = isUsable(choice.overallCoupon) ? choice.overallCoupon : null;
  return stillListed({ singleCoupon, overallCoupon }, list);
}

/** The coupon of the offer that a booking takes up. */
export function offeredCoupon(list: CouponList, offered: Id | undefined): CouponSelection {
  const isOffered = (coupon: CheckoutCoupon) => sameId(coupon.id, offered);
  return {
    singleCoupon: list.singleCoupon.filter(isOffered),
    overallCoupon: list.overallCoupon.find(isOffered) ?? null,
  };
}

/** The chosen coupons as the booking carries them: single ones first. */
export function rewardItems({ singleCoupon, overallCoupon }: CouponSelection, productIds: Id[]) {
  const item = ({ id, unit, name, value }: CheckoutCoupon, product_id: Id[] | Id | null) => ({
    reward_item_id: id,
    product_id,
    unit,
    name,
    value,
  });
  return [
    ...singleCoupon.map((coupon) => item(coupon, productIds)),
    ...(overallCoupon ? [item(overallCoupon, overallCoupon.MstProducts?.id || null)] : []),
  ];
}

/** Asks whether all coupons of a booking still apply. */
export function couponCheck(choice: CouponSelection, body: BookingBody) {
  const products = productsOf(body);
  const { singleCoupon, overallCoupon } = choice;
  const mattress = Number(hasMattress(body.reservations[0]));
  const items = [
    ...singleCoupon.map(({ id }) => ({ id, mattress, products })),
    ...(overallCoupon ? [{ id: overallCoupon.id, mattress: 0, products: [] as Id[] }] : []),
  ];
  return queryText([
    ['total_treatment_minutes', body.treatment_minutes],
    ...items.flatMap(({ id, mattress, products: own }, i): QueryPair[] => [
      [`reward_items[${i}][reward_item_id]`, id],
      [`reward_items[${i}][use_mattress]`, mattress],
      ...own.map((product, j): QueryPair => [`reward_items[${i}][product_id][${j}]`, product]),
    ]),
  ]);
}
