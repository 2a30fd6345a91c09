import { ORDER_REVIEW_TYPE } from '@/resources/constants/shops';
import type { Order } from '@/types/reservation';

import { rateOf, type Verdict } from '../order.rules';

const { IS_GOOD_REVIEW, IS_BAD_REVIEW, IS_APP_REVIEW } = ORDER_REVIEW_TYPE;

/** Older reviews have a rank instead, from 1 for the best. */
const LAST_GOOD_RANK = 3;

export function verdictOf(order: Order): Verdict | undefined {
  const rate = rateOf(order);
  if (rate !== '0') return rate;
  const rank = Number(order.Review?.rank) || 0;
  if (rank <= 0) return undefined;
  return rank > LAST_GOOD_RANK ? IS_BAD_REVIEW : IS_GOOD_REVIEW;
}

/** A review from elsewhere can be changed here once. */
export const isEditable = ({ Review }: Order): boolean =>
  !!Review && Review.created === Review.modified && Number(Review.is_review_app) !== IS_APP_REVIEW;

/** The family names of those who treated: "山田, 佐藤". */
export const familyNames = ({ OrderDetails }: Order): string =>
  (OrderDetails ?? [])
    .map(({ TherapistNomination: one }) => one?.therapist_name?.split('\u3000')[0])
    .filter((name) => !!name)
    .join(', ');
