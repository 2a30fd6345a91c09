import type { CheckoutCoupon } from './appTypes';
import { couponKinds, type CouponKind } from './data/coupons';
import { addDays } from './time';
import type { Customer, World } from './world';

export const couponById = (id: unknown): CouponKind | undefined =>
  couponKinds.find((one) => String(one.id) === String(id));

export const validity = (world: World, kind: CouponKind) => ({
  from: addDays(world.startDate, kind.from),
  until: addDays(world.startDate, kind.until),
});

export const owns = (customer: Customer | undefined, kind: CouponKind): boolean =>
  !!customer && String(kind.id) in customer.coupons;

/** By which coupons go. Add-ons take no time. */
export const minutesOf = (productIds: readonly string[]): number =>
  productIds
    .filter((id) => !id.startsWith('299'))
    .reduce((sum, id) => sum + (Number(id.slice(5)) || 0), 0);

/** Whether a customer can take a coupon for a treatment of that length on that day. */
export const applies = (
  world: World,
  kind: CouponKind | undefined,
  minutes: number,
  date: string,
): boolean => {
  if (!kind || minutes < kind.minMinutes) return false;
  const { from, until } = validity(world, kind);
  return from <= date && date <= until;
};

export const checkoutCoupon = (
  world: World,
  kind: CouponKind,
  minutes: number,
  date: string,
  productId?: string,
): CheckoutCoupon => ({
  id: kind.id,
  name: kind.name,
  unit: kind.unit,
  value: kind.value,
  is_applicable_to_total_number_of_treatment_minutes: kind.overall ? 1 : 0,
  is_able_to_be_used_in_combination_of_rewards: kind.combinable ? 1 : 0,
  usable: applies(world, kind, minutes, date) ? 1 : 0,
  MstProducts: { id: kind.overall ? null : productId },
  Categories: { id: kind.overall ? null : productId?.slice(0, 5) },
  image_file_name1: `/images/coupon_images/${kind.image}`,
  end_date_of_validity: validity(world, kind).until,
  rewardItemApplicableDays: kind.from > 0 ? [{ start_date: validity(world, kind).from }] : [],
  // Some are handed out before they can be used.
  distribution_start_datetime: `${addDays(world.startDate, Math.min(kind.from, 0))} 10:00:00`,
});
