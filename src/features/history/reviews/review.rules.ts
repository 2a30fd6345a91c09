import { LikeType } from '@/resources/constants/shops';
import { t } from '@/resources/translator';
import type { Order, ReviewScores } from '@/types/reservation';

import { rateOf, ratingOf, type Rating } from '../order.rules';

export type ReviewAnswers = Rating & ReviewScores;

/** How the treatment of each part of the body was. */
export const questions = [
  { field: 'answer_review_1', label: t('reviewPageScreen.treatment') },
  { field: 'answer_review_2', label: t('reviewPageScreen.service') },
  { field: 'answer_review_3', label: t('reviewPageScreen.atmosphere') },
  { field: 'answer_review_4', label: t('reviewPageScreen.cost_performance') },
  { field: 'answer_review_5', label: t('reviewPageScreen.legs') },
] as const;

/** What a review begins with: the order's own, or else the rating just given. */
export function firstAnswers(order: Order, given?: Rating): ReviewAnswers {
  const own = rateOf(order);
  const stars = ({ field }: (typeof questions)[number]) =>
    String(order.Review?.[field] || '') || null;
  return {
    ...ratingOf(order, own === LikeType.NEVERLIKE ? (given?.rate ?? own) : own),
    ...(Object.fromEntries(questions.map((one) => [one.field, stars(one)])) as ReviewScores),
  };
}

export const isAnswered = (answers: ReviewAnswers): boolean =>
  answers.rate !== LikeType.NEVERLIKE && questions.some(({ field }) => answers[field]);

/** Good enough to be asked for on the map service too. The legs don't count. */
export function isGoodReview(answers: ReviewAnswers): boolean {
  const scores = questions.slice(0, 4).map(({ field }) => Number(answers[field]) || 0);
  const mean = scores.reduce((sum, score) => sum + score, 0) / scores.length;
  return answers.rate === LikeType.LIKE && mean >= 4 && Math.min(...scores) > 2;
}

/** As the order has it from now on. */
export const postedReview = (answers: ReviewAnswers, comment: string) => ({
  ...answers,
  comment,
  is_review_app: '1',
  status: '1',
});

/** The name of what is written about a visit before it is posted. */
export const commentOn = ({ id }: Order) => `review ${id}`;

const FOLDED = 60;

/** The beginning of a long comment, or nothing where it is short enough. */
export const foldedComment = (comment: string): string | undefined =>
  comment.length > FOLDED ? comment.slice(0, FOLDED - 1) : undefined;
