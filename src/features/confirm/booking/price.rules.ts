import { isTrue } from '@/data/util/compare';
import { type CouponSelection, getTotalCoupont } from '@/data/util/coupons';
import { formatNumberToMoney } from '@/data/util/format';
import { COUPON } from '@/resources/constants/payments';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';

import { hasOwnNominations, therapistLabel } from './body.rules';
import type { BookingEntry } from './entry';

/** The whole number in a price as it travels between screens: "6,500 円", "6500" or 6500. */
const parsePriceText = (price: Numeric | null | undefined): number =>
  parseInt(String(price ?? '').replace(/[,円]/g, ''), 10) || 0;

/**
 * "6,000 円" after the coupons that take money off; some shops don't show their prices. Empty while
 * the price is not known.
 */
export function priceText(
  price: Numeric | null | undefined,
  coupons: CouponSelection,
  isHidden: unknown,
): string {
  if (isTrue(isHidden as string)) return `${t('txtHidePrice')} 円`;
  if (price === undefined || price === null) return '';
  const rest = parsePriceText(price) - getTotalCoupont(coupons, COUPON.money);
  return `${formatNumberToMoney(Math.max(0, rest))} 円`;
}

const MAX_NAME = 10;
const shortened = (name = '') => (name.length > MAX_NAME ? `${name.slice(0, MAX_NAME)}...` : name);

/** Whom the customer gets; in a group with nominations of their own, a line for each person. */
export function therapistRow(entry: BookingEntry, nominations: readonly NominationChoice[]) {
  if (!hasOwnNominations(entry)) return therapistLabel(entry, nominations);
  return entry.request.reservations
    .map((person, index) => `${index + 1}人目 ${shortened(person.nomination_name)}`)
    .join('\n');
}
