import { getDataReviewNotifi, reviewsv3, updateReviewOrder } from '@/data/api/reservations';
import { sendOnce } from '@/data/requests/sendOnce';
import { getApprovedBingo } from '@/data/session/popupContent';
import { sameId } from '@/data/util/compare';
import { certainListOf, responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Answer, Id } from '@/types/base';
import type { OrderReview } from '@/types/reservation';

import { postedReview, type ReviewAnswers } from './review.rules';

async function readReview(orderId: Id | undefined): Promise<OrderReview | null | undefined> {
  const orders = await certainListOf(getDataReviewNotifi(1, 0, orderId), 'orders');
  return orders && (orders.find(({ id }) => sameId(id, orderId))?.Review ?? null);
}

const bare = (text = '') => text.replace(/\s/g, '');

/** True when the server has the review, which is sent at most once. */
function post(
  review: OrderReview & { order_id?: Id },
  send: () => Promise<Answer<unknown> | undefined>,
  isThere: (found: OrderReview) => boolean,
): Promise<true | null | undefined> {
  const find = (isMeant: typeof isThere) => async () => {
    const found = await readReview(review.order_id);
    return found && (isMeant(found) || null);
  };
  const isSame = ({ comment }: OrderReview) => bare(comment) === bare(review.comment);
  return sendOnce(`review ${review.order_id}`, {
    send: async () => {
      const answer = await send();
      if (answer && !responseSuccess(answer)) throw answer;
      return answer && true;
    },
    find: find(isThere),
    // A visit may also have been reviewed on another phone: then this text has not arrived.
    findRefused: find((found) => isThere(found) && isSame(found)),
    texts: { undone: t('ReviewSending.undone'), unknown: t('ReviewSending.unknown') },
  });
}

export async function postReview(answers: ReviewAnswers, comment: string) {
  const review = postedReview(answers, comment);
  const is_approved = await getApprovedBingo();
  const further = { type: '1', is_approved, is_review_display_controls: 1 };
  return post(
    review,
    () => updateReviewOrder({ ...review, ...further }),
    ({ status }) => sameId(status, 1),
  );
}

/** From the older page, which also changes what was written before. */
export const postOlderReview = (
  review: OrderReview & { order_id?: Id; order_detail_id?: Id },
  method: 'POST' | 'PUT',
) =>
  post(
    review,
    () => reviewsv3(review, method),
    ({ comment, rate }) => bare(comment) === bare(review.comment) && sameId(rate, review.rate),
  );
