import { getTotalCoupont, type CouponSelection } from '@/data/booking/coupons';
import { COUPON } from '@/resources/constants/payments';
import { t } from '@/resources/translator';
import type { Id, Numeric } from '@/types/base';
import type { UsablePoints } from '@/types/payment';

/** What the customer spends. Bonus points and those for a limited time are typed in as one. */
export interface Points {
  charge: number;
  bonus: number;
}

export interface Balance extends Points {
  limited: number;
}

/** Points that were taken back may leave a debt, which nobody pays a treatment with. */
const usable = (amount: Numeric | null | undefined) => Math.max(0, Math.trunc(Number(amount)) || 0);

export const balanceOf = (answer: UsablePoints): Balance => ({
  charge: usable(answer.current_charge_point),
  bonus: usable(answer.current_bonus_point),
  limited: usable(answer.current_limited_time_bonus_point),
});

/** Yen still to be paid in money; below 0 when points and coupons are worth more than the treatment. */
export const restOf = (price: number, { charge, bonus }: Points, coupons: CouponSelection) =>
  price - charge - bonus - getTotalCoupont(coupons, COUPON.money);

const STEP = 10;
const LEAST_BONUS = 300;

/** What is wrong with the typed points. A balance that is too small is told when they are to be paid. */
export function pointWarning(
  { charge, bonus }: Points,
  price: number,
  balance: Balance,
): string | undefined {
  if (charge % STEP || bonus % STEP) return t('ReservationsPayment.errorWarningIncrements10pt');
  if (charge > balance.charge || bonus > balance.bonus + balance.limited) return undefined;
  if (charge + bonus > price) return t('ReservationsPayment.errorWarningNotExceedTotalAmountPrice');
  return bonus > 0 && bonus < LEAST_BONUS
    ? t('ReservationsPayment.errorWarningPointsMoreThan300pts')
    : undefined;
}

/** Points that the customer doesn't have. */
export function missingPoints({ charge, bonus }: Points, balance: Balance): string | undefined {
  if (charge > balance.charge) return t('ReservationsPayment.errorWarningInsufficientPoints');
  return bonus > balance.bonus + balance.limited
    ? t('ReservationsPayment.errorWarningBonusLimitPoints')
    : undefined;
}

/** As they are taken from the balance: those that expire go first. */
export function usedPoints({ charge, bonus }: Points, { limited }: Balance) {
  const used = Math.min(bonus, limited);
  return {
    used_charge_point: charge,
    used_bonus_point: bonus - used,
    used_limited_time_bonus_point: used,
  };
}

export interface Reward {
  reward_item_id: Id;
  mst_product_id?: Id | null;
}

/** The coupons as they are sent. */
export const rewardsOf = ({ singleCoupon, overallCoupon }: CouponSelection): Reward[] => [
  ...singleCoupon.map(({ id, MstProducts }) => ({
    reward_item_id: id,
    mst_product_id: MstProducts?.id,
  })),
  ...(overallCoupon ? [{ reward_item_id: overallCoupon.id }] : []),
];

/** Points that the visit earns, of which `earned` come without a coupon. */
export function grantedPoints(earned: number, coupons: CouponSelection): number {
  if (earned < 0) return 0;
  const times = getTotalCoupont(coupons, COUPON.pointTime);
  const extra = getTotalCoupont(coupons, COUPON.pointBonus);
  if (!times) return earned + extra;
  // Without anything to multiply a coupon still gives its own number, if another one gives points.
  return earned || !extra ? earned * times + extra : times + extra;
}
