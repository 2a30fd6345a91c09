import { act, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { backend } from '@/testing/backend';
import { press, pressOn } from '@/testing/hands';
import type { TherapistCardData } from '@/types/therapist';

import { reviewerText, shareOf } from '../reviews/reviews.rules';
import { useReviews } from '../reviews/useReviews';
import { CardFlip } from './CardFlip';
import { cardFee, featureTexts, hoursBadge, scoreOf } from './flip.rules';

const REVIEWS = 'therapists/get_info_feature_therapist_step3';

it('shows the highest badge, whatever the order', () => {
  const of = (...types: (number | string)[]) => hoursBadge(types.map((type) => ({ type })));
  expect(of(1, '3', 2)).toBe('累計施術時間30,000h');
  expect(of(4, 1)).toBe('累計施術時間10,000h');
  expect(of(4)).toBeUndefined();
});

it.each([
  [{ fee: 2000, nomination_fee: 3000 }, '2,000'],
  [{ fee: 0, nomination_fee: '3000' }, '3,000'],
  [{}, '0'],
])('%j costs %s', (card, fee) => expect(cardFee(card)).toBe(fee));

it('tells ranks and score as far as they are public', () => {
  const card: TherapistCardData = {
    card_public_info_flag: '2',
    therapist_ranking: 4.5,
    reviews: 12,
    feature_therapist: [
      { feature_name: '指名', pref_name: '東京都', ranking: 1 },
      { therapist_feature_id: 2, feature_name: '指名', pref_name: '東京都', ranking: 2 },
      { feature_name: '満足度', ranking: 3 },
      { feature_name: 'リピート', ranking: 4 },
    ],
  };
  expect(featureTexts(card)).toEqual(['指名1位', '指名東京都2位', '満足度3']);
  expect(scoreOf(card)).toEqual({ text: '4.5(12) ', hasReviews: false });
  const open = { ...card, card_public_info_flag: 3 };
  expect([featureTexts(open), scoreOf(open)?.hasReviews]).toEqual([[], true]);
  expect(scoreOf({ ...open, reviews: 0 })).toBeUndefined();
});

it.each([
  [{ gender: 2, age: 30 }, '女性/30代'],
  [{ age: 40 }, '40代'],
  [{ gender: '1' }, '男性'],
])('%j is %s', (review, text) => expect(reviewerText(review)).toBe(text));

it('fills the bars by their share, and none without reviews', () => {
  const counts = { total: '8', star_1: 0, star_2: 0, star_3: 0, star_4: '2', star_5: 6 };
  expect([shareOf(counts, 5), shareOf(counts, 4)]).toEqual([75, 25]);
  expect(shareOf({ ...counts, total: 0 }, 5)).toBe(0);
});

test('a page that could not be read is asked for again, and none after the last', async () => {
  const page = (offset: number, count: number) => ({
    data: {
      total_star: { total: 12 },
      data_reviews_detail: Array.from({ length: count }, (_, place) => ({ id: offset + place })),
    },
  });
  await backend.next(REVIEWS, { body: page(0, 5) });
  const { result } = await renderHook(() => useReviews(4101), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  await waitFor(() => expect(result.current.reviews).toHaveLength(5));
  await backend.next(REVIEWS, { status: 500 });
  await act(() => result.current.loadMore());
  expect(result.current.hasFailed).toBe(true);
  for (const [offset, count] of [
    [5, 5],
    [10, 2],
  ]) {
    await backend.next(REVIEWS, { body: page(offset, count) });
    await act(() => result.current.loadMore());
  }
  await act(() => result.current.loadMore());
  expect(result.current.reviews.map(({ id }) => id)).toEqual(
    Array.from({ length: 12 }, (_, id) => id),
  );
  const asked = (await backend.requests(REVIEWS)).map(({ query }) => query.offset);
  expect(asked).toEqual(['0', '5', '5', '10']);
});

test('the card turns over, leads to the reviews and back, and closes for its screen', async () => {
  const close = jest.fn();
  const data = {
    therapist_id: 4101,
    therapist_name: '石田',
    card_comment: 'お任せください。',
    card_public_info_flag: 3,
    therapist_ranking: 4.3,
    reviews: 7,
  };
  await render(
    <Provider store={store}>
      <CardFlip data={data} callBack={close} />
    </Provider>,
  );
  expect(screen.queryByText('お任せください。')).toBeNull();
  await press('タップで裏面へ');
  expect(screen.getByText('お任せください。')).toBeOnTheScreen();
  await press('タップで表面へ');
  await pressOn(screen.getByLabelText('カードの向きを変える'));
  await pressOn(screen.getByLabelText(/レビューを見る$/));
  await screen.findByText('レビュー評価');
  await press('戻る');
  expect(screen.getByText('石田')).toBeOnTheScreen();
  await pressOn(screen.getByLabelText('閉じる'));
  expect(close).toHaveBeenCalledWith(false);
});
