import { act, screen, waitFor, within } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice, type } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { Order } from '@/types/reservation';
import { offerLazyParts } from '@/ui/lazyPart';

import { ask } from '../../../../backend/testClient';
import { openVisit } from '../review';
import { askAboutVisit } from './askAboutVisit';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    HistoryBookingScreen: jest.requireActual('../list/HistoryBookingScreen').HistoryBookingScreen,
    PastTreatmentDetailsScreen: jest.requireActual('../details/PastTreatmentDetailsScreen')
      .PastTreatmentDetailsScreen,
    ReviewPageScreen: jest.requireActual('./ReviewPageScreen').ReviewPageScreen,
    ReviewPageSecondScreen: jest.requireActual('./ReviewPageSecondScreen').ReviewPageSecondScreen,
    ReviewOrder: jest.requireActual('./older/ReviewOrder').ReviewOrder,
  }),
);

const HISTORY = 'HistoryBookingScreen';
const REVIEW = 'reviewsv3/update_review_order.json';
const SEND = '上記内容に同意して投稿する';
const COMMENT = 'お客様のご意見やご感想をお聞かせください。';
const THANKS = 'ご協力ありがとうございました！';

const isAt = (place: string) => waitFor(() => expect(front().place).toBe(place));
const posted = async (path = REVIEW) =>
  (await backend.requests(path)).map(({ body }) => (body as { Review: object }).Review);

async function visits(): Promise<Order[]> {
  const { access_token } = await signIn();
  const path = '/api/v2/orders/get_order_history?limit=10&offset=0';
  return (await ask<{ orders: Order[] }>('GET', path, undefined, access_token)).body.orders;
}

async function give(question: string, stars: number) {
  const group = (await screen.findAllByLabelText(question)).at(-1)!;
  await pressOn(within(group).getByLabelText(`${stars}点`));
}

/** From the details of the last visit to the page where its comment is written. */
async function writeReview() {
  const [item] = await visits();
  await openScreen('PastTreatmentDetailsScreen', { item });
  await press('レビューを投稿して続ける');
  await pressOn((await screen.findAllByLabelText('満足')).at(-1)!);
  for (const question of ['頭・首（目の疲れ）', '肩', '背中', '腰、臀部']) await give(question, 5);
  await press('保存して続ける');
  await type(COMMENT, 'とても軽くなりました。');
}

beforeEach(() => {
  dispatch(clearAllDataAuth());
});

test('a review is written on two pages, posted once and thanked for', async () => {
  await writeReview();
  // One star less: what is written stays.
  await press('戻る');
  await give('肩', 4);
  await press('保存して続ける');
  expect(screen.getByLabelText(COMMENT).props.value).toBe('とても軽くなりました。');

  await pressTwice(SEND);
  await screen.findByText(THANKS);
  expect(await posted()).toEqual([
    expect.objectContaining({
      rate: '1',
      status: '1',
      type: '1',
      is_review_app: '1',
      is_approved: expect.anything(),
      is_review_display_controls: 1,
      answer_review_1: '5',
      answer_review_2: '4',
      answer_review_5: null,
      comment: 'とても軽くなりました。',
    }),
  ]);
  // The balance on the home has them at once.
  await waitFor(() => expect(getState().auth.userInfo?.current_bonus_point).toBe(360));
  screen.getByText('投稿したレビューをGoogleマップにも投稿していただけませんか？');
  await press('閉じる');
  await isAt(`${HISTORY} › PastTreatmentDetailsScreen`);
  await waitFor(() => expect(screen.queryByText('レビューを投稿して続ける')).toBeNull());
  await press('完了');
  await isAt(HISTORY);
});

test('a posted review can only be left, whichever way', async () => {
  await writeReview();
  await press(SEND);
  await screen.findByText(THANKS);
  await pressOn(screen.getByTestId('popup-backdrop'));
  await press(SEND);
  await screen.findByText(THANKS);
  await pressOn(screen.getByTestId('popup-backdrop'));
  await press('戻る');
  await isAt(`${HISTORY} › PastTreatmentDetailsScreen`);
  expect(await posted()).toHaveLength(1);
});

test('a refusal and a lost connection cost no text, and nothing is posted twice', async () => {
  await writeReview();
  await backend.next(REVIEW, { status: 400, body: { ErrorDetail: '混み合っています。' } });
  await press(SEND);
  await screen.findByText('混み合っています。');
  await press('OK');

  // It arrives, but neither its answer nor that of the look-up comes back.
  await backend.next(REVIEW, { isDone: true, fail: 'cut' });
  await backend.next('orders/get_order_history', { status: 500 });
  await press(SEND);
  await screen.findByText(/^レビューが投稿されたか確認できませんでした/);
  await press('OK');
  expect(screen.getByLabelText(COMMENT).props.value).toBe('とても軽くなりました。');
  await press(SEND);
  await screen.findByText(THANKS);
  expect(await posted()).toHaveLength(2);
});

test('who has looked elsewhere while it was posted still learns what it has earned', async () => {
  await writeReview();
  const release = await backend.hold('reward_points.json', {
    body: { RewardPoint: { point: 25 } },
  });
  await press(SEND);
  await waitFor(async () => expect(await backend.requests('reward_points.json')).toHaveLength(1));
  await press('お知らせ');
  await act(release);
  expect(screen.queryByText(THANKS)).toBeNull();
  await press('予約履歴');
  await press(SEND);
  await screen.findByText(/^25/);
  expect(await posted()).toHaveLength(1);

  // No way back from the shop leads into the review.
  await press('再予約');
  await waitFor(() => expect(front().place).toContain('ShopDetailV2'));
  await act(async () => NavigationHelper.goBack());
  expect(front().place).toBe(`${HISTORY} › PastTreatmentDetailsScreen`);
});

test('without its reward a posted review just ends', async () => {
  await writeReview();
  await backend.next('reward_points.json', { status: 500 });
  await press(SEND);
  await isAt(`${HISTORY} › PastTreatmentDetailsScreen`);
  expect(screen.queryByText(THANKS)).toBeNull();
});

describe('after a visit', () => {
  const open = async (visit: Order) => {
    offerLazyParts(async () => jest.requireActual('./PopupReviewComponent'));
    await openScreen('TopScreen');
    await act(async () => askAboutVisit(visit, { titleRedirect: 'レビューを投稿' }));
    await screen.findByText('施術はいかがでしたか？');
  };

  test('a good rating makes all its therapists favourites, and leads to the review', async () => {
    const known = (await visits()).find((one) => one.number_of_customers === 2)!;
    const OrderDetails = known.OrderDetails!.map((line) => ({
      ...line,
      TherapistNomination: { ...line.TherapistNomination, is_favorite: 0 },
    }));
    const visit = { ...known, OrderDetails };
    await open(visit);
    await pressOn(screen.getByLabelText('満足'));
    await waitFor(async () =>
      expect(await backend.requests('therapists/add_therapist_favorite')).toHaveLength(1),
    );
    await idle();
    const [{ body }] = await backend.requests('therapists/add_therapist_favorite');
    const added = (body as { therapist_id: number }[]).map((one) => one.therapist_id);
    expect(added).toEqual([4101, 4102]);
    expect(await posted()).toMatchObject([{ order_id: visit.id, rate: '1' }]);

    await press('レビューを投稿');
    await isAt('ReviewPageScreen');
    expect(screen.getByLabelText('満足').props.accessibilityState.selected).toBe(true);
    await press('キャンセル');
    await isAt(HISTORY);
  });

  test('what fails is told over the popup, which stays', async () => {
    const [visit] = await visits();
    await open(visit);
    await backend.next('therapists/add_therapist_favorite', {
      status: 400,
      body: { ErrorDetail: '登録できません。' },
    });
    await pressOn(screen.getByLabelText(/^お気に入り /));
    await screen.findByText('お気に入り登録エラー');
    await press('OK');
    await backend.next(REVIEW, { status: 400, body: { ErrorDetail: '混み合っています。' } });
    await pressOn(screen.getByLabelText('不満足'));
    await screen.findByText('混み合っています。');
    await press('OK');
    screen.getByText('施術はいかがでしたか？');

    // Also when the customer has not waited for it.
    const body = { ErrorDetail: 'また後で。' };
    const release = await backend.hold(REVIEW, { status: 400, body });
    await pressOn(screen.getByLabelText('満足'));
    await pressOn(screen.getByLabelText('閉じる'));
    await act(release);
    await screen.findByText('また後で。');
  });
});

test('a notice opens the visit that it asks about', async () => {
  const [, , third] = await visits();
  await openScreen('TopScreen');
  await act(() => openVisit(String(third.id)));
  await isAt(`${HISTORY} › PastTreatmentDetailsScreen`);
  expect((front().params.item as Order).id).toBe(third.id);
});

test('the older page takes a verdict once, and the comment also later', async () => {
  const [order] = await visits();
  await openScreen('ReviewScreen', { item: { Order: order } });
  await type('感想をご記入ください。', '楽になりました。');
  await press('信する');
  expect(await posted('reviewsv3.json')).toEqual([]);
  await pressOn(screen.getByLabelText('不満足'));

  // Who looks elsewhere meanwhile is not called back by the thanks.
  const release = await backend.hold('reviewsv3.json', { body: {} });
  await press('信する');
  await press('お知らせ');
  await act(release);
  expect(screen.queryByText(THANKS)).toBeNull();
  await press('ホーム');
  await type('感想をご記入ください。', '翌日も楽でした。');
  await press('信する');
  await screen.findByText(THANKS);
  const sent = await backend.requests('reviewsv3.json');
  expect(sent.map(({ method, body }) => [method, body])).toMatchObject([
    ['POST', { Review: { rate: '2', is_review_app: 1 } }],
    ['PUT', { Review: { rate: '2', comment: '翌日も楽でした。' } }],
  ]);
});
