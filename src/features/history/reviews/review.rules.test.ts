import {
  firstAnswers,
  foldedComment,
  isAnswered,
  isGoodReview,
  type ReviewAnswers,
} from './review.rules';

const review = (rate: ReviewAnswers['rate'], ...stars: (number | null)[]): ReviewAnswers => ({
  order_id: 1,
  order_detail_id: 10,
  rate,
  answer_review_1: stars[0],
  answer_review_2: stars[1],
  answer_review_3: stars[2],
  answer_review_4: stars[3],
  answer_review_5: stars[4] ?? null,
});

test.each([
  ['nearly all stars', review('1', 5, 5, 5, 4), true],
  ['four stars everywhere', review('1', 4, 4, 4, 4), true],
  ['the legs don’t count', review('1', 5, 5, 4, 4, 1), true],
  ['one part was bad', review('1', 5, 5, 5, 2), false],
  ['one is not answered', review('1', 5, 5, 5, null), false],
  ['below four', review('1', 4, 4, 4, 3), false],
  ['stars, but a bad verdict', review('2', 5, 5, 5, 5), false],
])('a good review: %s', (_, answers, isGood) => expect(isGoodReview(answers)).toBe(isGood));

test('a review begins with what was said before', () => {
  const isLike = { order_id: 1, order_detail_id: undefined, rate: '2' } as const;
  expect(firstAnswers({ id: 1 }, isLike)).toMatchObject({ rate: '2', answer_review_1: null });
  const Review = { rate: '1', answer_review_1: '4', answer_review_2: '' };
  expect(firstAnswers({ id: 1, OrderDetails: [], Review }, isLike)).toMatchObject({
    rate: '1',
    answer_review_1: '4',
    answer_review_2: null,
  });
});

test('a review needs a verdict and one answer', () => {
  expect(isAnswered(review('1', null, null, null, null, 1))).toBe(true);
  expect(isAnswered(review('1', null, null, null, null))).toBe(false);
  expect(isAnswered(review('0', 5, 5, 5, 5))).toBe(false);
});

test('only a long comment is folded', () => {
  expect(foldedComment('あ'.repeat(60))).toBeUndefined();
  expect(foldedComment('あ'.repeat(61))).toHaveLength(59);
});
