import { updateReviewOrder } from '@/data/api/reservations';
import { tellFailure } from '@/data/util/failure';
import { responseSuccess } from '@/data/util/response';
import { useSendingLock } from '@/data/util/useSendingLock';
import type { Order } from '@/types/reservation';

import { isPosted, ratingOf, toggledRate, type Rating, type Verdict } from './order.rules';
import { changeOrder } from './orderChanges';

/** The pair of buttons that says in one tap whether a visit was good. A popup tells failures itself. */
export function useRating(order: Order, showFailure?: (title: string, text: string) => void) {
  const { isSending, send } = useSendingLock();

  const sendVerdict = async (verdict: Verdict): Promise<Rating | undefined> => {
    const rating = ratingOf(order, toggledRate(order, verdict));
    try {
      const answer = await updateReviewOrder(rating);
      if (!answer) return undefined;
      if (!responseSuccess(answer)) throw answer;
    } catch (failure) {
      tellFailure(failure, showFailure);
      return undefined;
    }
    const { rate } = rating;
    changeOrder(order.id, (before) => ({ ...before, Review: { ...before.Review, rate } }));
    return rating;
  };

  return {
    isSending,
    /** Gives what the server has taken. */
    rate: async (verdict: Verdict) =>
      isPosted(order) ? undefined : send(() => sendVerdict(verdict)),
  };
}
