import { validateCoupon } from '@/data/api/coupons';
import { sameId } from '@/data/util/compare';
import { responseSuccess } from '@/data/util/response';
import type { Id, Numeric } from '@/types/base';
import type { CheckoutCoupon } from '@/types/coupon';

export interface CouponSelection<C = CheckoutCoupon> {
  singleCoupon: C[];
  overallCoupon: C | null;
}

export const noCoupons: CouponSelection = { singleCoupon: [], overallCoupon: null };

/** The coupons on offer: for a product each, and for the whole treatment. */
export interface CouponList<C = CheckoutCoupon> {
  singleCoupon: C[];
  overallCoupon: C[];
}

export const noOffer: CouponList = { singleCoupon: [], overallCoupon: [] };

/** The same coupon may stand for several products. */
export const isSameUse = (one: CheckoutCoupon, other: CheckoutCoupon): boolean =>
  sameId(one.id, other.id) && sameId(one.MstProducts?.id, other.MstProducts?.id);

/** What the totals need to know of a coupon. */
interface Benefit {
  unit?: Numeric;
  value?: Numeric;
}

interface Applicable {
  is_applicable_to_total_number_of_treatment_minutes?: Numeric;
}

const isSingle = (coupon: Applicable) =>
  sameId(coupon.is_applicable_to_total_number_of_treatment_minutes, 0);

const isOverall = (coupon: Applicable) =>
  sameId(coupon.is_applicable_to_total_number_of_treatment_minutes, 1);

export const getOverallCouponAndSingleCoupon = <C extends Applicable>(
  coupons: readonly C[] | null | undefined,
): CouponList<C> => ({
  singleCoupon: coupons?.filter(isSingle) ?? [],
  overallCoupon: coupons?.filter(isOverall) ?? [],
});

/** What is chosen before the customer chooses: all usable single coupons and one overall coupon. */
export function getRewardItem<C extends Applicable & { usable?: Numeric }>(
  coupons: readonly C[] | null | undefined,
): CouponSelection<C & { select: 1 }> {
  const usable = (coupons ?? [])
    .filter((coupon) => sameId(coupon.usable, 1))
    .map((coupon) => ({ ...coupon, select: 1 as const }));
  return {
    singleCoupon: usable.filter(isSingle),
    overallCoupon: usable.find(isOverall) ?? null,
  };
}

/** A coupon's value in a unit; 0 when it has another one. */
export const totalValue = (coupon: Benefit | null | undefined, unit: Id): number =>
  coupon && sameId(coupon.unit, unit) ? Number(coupon.value) || 0 : 0;

export const getTotalArray = (coupons: readonly Benefit[] = [], unit: Id): number =>
  coupons.reduce((sum, coupon) => sum + totalValue(coupon, unit), 0);

export const getTotalCoupont = (
  {
    singleCoupon = [],
    overallCoupon,
  }: { singleCoupon?: readonly Benefit[]; overallCoupon?: Benefit | null },
  unit: Id,
): number => getTotalArray(singleCoupon, unit) + totalValue(overallCoupon, unit);

type Verdict = NonNullable<Awaited<ReturnType<typeof validateCoupon>>>;

/** The server's verdict on the coupons of a booking, in `data.data`; empty when it gave none. */
export async function validateCouponItems(query: string): Promise<Partial<Verdict>> {
  try {
    const answer = await validateCoupon(query);
    return responseSuccess(answer) ? answer : {};
  } catch {
    return {};
  }
}

/** A coupon's code is an address that ends with its number. */
export const couponIdOf = (code: string): string => code.split('/').pop() ?? '';
