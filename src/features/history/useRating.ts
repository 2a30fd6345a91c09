import { updateReviewOrder } from '@/data/api/reservations';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { withOverlay } from '@/data/util/overlay';
import { responseSuccess } from '@/data/util/response';
import { changeFavourites } from '@/features/therapist/favourite';
import { LikeType } from '@/resources/constants/shops';
import type { Order } from '@/types/reservation';

import {
  favouritesToAdd,
  isPosted,
  ratingOf,
  toggledRate,
  type Rating,
  type Verdict,
} from './order.rules';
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

  /** Gives what the server has taken. */
  const rate = async (verdict: Verdict) =>
    isPosted(order) ? undefined : send(() => sendVerdict(verdict));

  return {
    isSending,
    rate,
    /** The same; whoever has done well is then among the favourites. */
    judge: async (verdict: Verdict) => {
      const taken = await rate(verdict);
      const added = taken?.rate === LikeType.LIKE ? favouritesToAdd(order) : [];
      // Nobody has asked for it, so that nobody misses it either.
      if (added.length > 0) await withOverlay(() => changeFavourites(added, () => undefined));
    },
  };
}
