import { sameId } from '@/data/util/compare';
import type { Id } from '@/types/base';

/** What can be bought for an amount of the customer's choice. Each endpoint numbers it its own way. */
export interface PurchaseKind {
  /** In the menu's way to the amounts. */
  source: 1 | 3;
  /** `type` of `checkBuyItem`. */
  itemType: 1 | 2;
  /** `charge_type` of `checkAllowPayment`. */
  allowedType: 1 | 2;
  /** `charge_type` of everything that pays. */
  chargeType: 0 | 1;
  /** On the way from the amounts to the payment and its result. */
  valueRedirect: 1 | 3;
}

export const giftCard: PurchaseKind = {
  source: 1,
  itemType: 1,
  allowedType: 1,
  chargeType: 0,
  valueRedirect: 1,
};

export const chargePoints: PurchaseKind = {
  source: 3,
  itemType: 2,
  allowedType: 2,
  chargeType: 1,
  valueRedirect: 3,
};

/** `type` of `checkBuyItem` for a package of service tickets, which has no other number. */
export const PACKAGE_TYPE = 3;

/** By the `source` or `valueRedirect` that a screen was opened with. */
export const kindOf = (number: Id | undefined): PurchaseKind =>
  sameId(number, chargePoints.source) ? chargePoints : giftCard;
