import dayjs from 'dayjs';

import { isSameUse, type CouponSelection } from '@/data/booking/coupons';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { sameId } from '@/data/util/compare';
import { formatPoint } from '@/data/util/format';
import { OPTION_COUPON } from '@/resources/constants/booking';
import { COUPON } from '@/resources/constants/payments';
import { t } from '@/resources/translator';
import type { CheckoutCoupon } from '@/types/coupon';

import type { Benefit } from './CouponFace';

type Chosen = CheckoutCoupon | null | undefined;

// A flag that is neither of the two numbers says nothing.
const isCombinable = (coupon: Chosen) =>
  coupon?.is_able_to_be_used_in_combination_of_rewards ===
  COUPON.isAbleToBeUsedInCombinationOfRewards;
const standsAlone = (coupon: Chosen) =>
  coupon?.is_able_to_be_used_in_combination_of_rewards ===
  COUPON.notAbleToBeUsedInCombinationOfRewards;

const isSameCategory = (one: CheckoutCoupon, other: CheckoutCoupon) =>
  sameId(one.Categories?.id, other.Categories?.id);

/** One coupon a category, but the same one may stand for several products of it. */
export const areRivals = (one: CheckoutCoupon, other: CheckoutCoupon) =>
  !sameId(one.id, other.id) && isSameCategory(one, other);

/** The day for which coupons are looked at. */
export function referenceDate(from: string, bookedDate = ''): string {
  const { OPTION_BOOKING, OPTION_MODIFY } = OPTION_COUPON;
  return from === OPTION_BOOKING || from === OPTION_MODIFY ? bookedDate : getCurrentTimeJP().date;
}

const dayOf = (text: string | undefined) => (text ? dayjs(text).format('YYYY-MM-DD') : '');
const startOf = (coupon: CheckoutCoupon) => dayOf(coupon.rewardItemApplicableDays?.[0]?.start_date);

/** Handed out already, but not valid yet on that day. */
export function isScheduled(coupon: CheckoutCoupon, day: string): boolean {
  const start = startOf(coupon);
  const handedOut = dayOf(coupon.distribution_start_datetime) || getCurrentTimeJP().date;
  return !!day && start > handedOut && start > dayOf(day);
}

const shownDay = (day: string | undefined) => {
  const date = dayjs(day || NaN);
  return date.isValid() ? date.format('YYYY/M/DD') : '';
};

export const startText = (coupon: CheckoutCoupon): string =>
  shownDay(startOf(coupon)) || t('Coupon.noDate');

/** From when to when a coupon counts. */
export function periodText(start: string | undefined, end: string | undefined): string {
  const [from, until] = [shownDay(start), shownDay(end)];
  const noExpiry = t('Coupon.noExpiry');
  return from || until ? `${from || t('Coupon.noDate')}~${until || noExpiry}` : noExpiry;
}

export const validityText = (coupon: CheckoutCoupon): string =>
  periodText(startOf(coupon), coupon.end_date_of_validity);

export function benefit({ unit, value }: CheckoutCoupon): Benefit {
  const amount = String(formatPoint(value));
  if (sameId(unit, COUPON.pointBonus)) return ['', amount, t('Coupon.pointsGranted')];
  return sameId(unit, COUPON.pointTime)
    ? [t('Coupon.points'), amount, t('Coupon.times')]
    : ['', amount, t('Coupon.yenOff')];
}

export interface RowState {
  isSelected: boolean;
  /** The server says that it can't be used here. */
  isUnusable: boolean;
  isDisabled: boolean;
  /** Another choice stands against it; mostly it can still be taken instead. */
  isDimmed: boolean;
  isScheduled: boolean;
}

export function singleRow(
  coupon: CheckoutCoupon,
  { singleCoupon, overallCoupon }: CouponSelection,
  day: string,
): RowState {
  const isLater = isScheduled(coupon, day);
  const isSelected = singleCoupon.some((chosen) => isSameUse(chosen, coupon));
  const isUnusable = !isLater && sameId(coupon.usable, 0);
  const isExcluded =
    standsAlone(overallCoupon) || (isCombinable(overallCoupon) && standsAlone(coupon));
  const isCategoryTaken = singleCoupon.some(
    (chosen) => chosen.select === 1 && isSameCategory(chosen, coupon),
  );
  return {
    isSelected,
    isUnusable,
    isDisabled: !isLater && (isUnusable || isExcluded),
    isDimmed: (isCategoryTaken && !isSelected) || isExcluded,
    isScheduled: isLater,
  };
}

export function overallRow(
  coupon: CheckoutCoupon,
  { singleCoupon, overallCoupon }: CouponSelection,
  day: string,
): RowState {
  const isLater = isScheduled(coupon, day);
  const isSelected = !!overallCoupon && sameId(overallCoupon.id, coupon.id);
  const isUnusable = !isLater && sameId(coupon.usable, 0);
  const isExcluded =
    singleCoupon.some(standsAlone) || (standsAlone(coupon) && singleCoupon.some(isCombinable));
  return {
    isSelected,
    isUnusable,
    isDisabled: !isLater && (isUnusable || isExcluded),
    isDimmed: (!!overallCoupon && !isSelected) || isExcluded,
    isScheduled: isLater,
  };
}

export function tapSingle(choice: CouponSelection, coupon: CheckoutCoupon): CouponSelection {
  const { singleCoupon } = choice;
  const kept = singleCoupon.filter(
    (chosen) => !isSameUse(chosen, coupon) && !areRivals(chosen, coupon),
  );
  const isSelected = singleCoupon.some((chosen) => isSameUse(chosen, coupon));
  return {
    singleCoupon: isSelected ? kept : [...kept, { ...coupon, select: 1 }],
    overallCoupon: standsAlone(coupon) ? null : choice.overallCoupon,
  };
}

export function tapOverall(choice: CouponSelection, coupon: CheckoutCoupon): CouponSelection {
  const isSelected = !!choice.overallCoupon && sameId(choice.overallCoupon.id, coupon.id);
  return {
    singleCoupon: standsAlone(coupon) ? [] : choice.singleCoupon,
    overallCoupon: isSelected ? null : { ...coupon, select: 1 },
  };
}

export const isEmptyChoice = (choice: CouponSelection | null | undefined): boolean =>
  !choice?.overallCoupon && !choice?.singleCoupon?.length;

/** The same for the same coupons, also when they were read again. */
export const keyOf = ({ singleCoupon, overallCoupon }: CouponSelection): string =>
  [...singleCoupon.flatMap(({ id, MstProducts }) => [id, MstProducts?.id]), overallCoupon?.id].join(
    ' ',
  );
