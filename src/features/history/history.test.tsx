import { act, screen, userEvent, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import {
  clearAllDataStack,
  getReservationIncomingAction,
  updateDataHomeScreen,
} from '@/data/store/actions/stack';
import { dismissPopup } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { downloadAndOpen } from '@/platform/files';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { Order } from '@/types/reservation';

import { ask } from '../../../backend/testClient';

jest.mock('@/platform/files', () => ({ downloadAndOpen: jest.fn(async () => undefined) }));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    HistoryBookingScreen: jest.requireActual('./list/HistoryBookingScreen').HistoryBookingScreen,
    PastTreatmentDetailsScreen: jest.requireActual('./details/PastTreatmentDetailsScreen')
      .PastTreatmentDetailsScreen,
    // The older list has no way to it.
    ShopAllScreen: jest.requireActual('./orders/OrdersScreen').OrdersScreen,
  }),
);

const UPCOMING = 'reservations/get_booking_history';
const PAST = 'orders/get_order_history';
const RATING = 'reviewsv3/update_review_order.json';
const FAVOURITES = 'therapists/add_therapist_favorite';
const HISTORY = 'HistoryBookingScreen';

const isAt = (place: string) => waitFor(() => expect(front().place).toBe(place));
const ratings = async () =>
  (await backend.requests(RATING)).map(({ body }) => (body as { Review: object }).Review);
const favourites = async () => (await backend.requests(FAVOURITES)).map(({ body }) => body);
const isChosen = (label: string, place = 0) =>
  screen.getAllByLabelText(label)[place].props.accessibilityState.selected;

const setOlder = () => act(async () => dispatch(updateDataHomeScreen({ highload: {} })));

async function openHistory() {
  await act(async () => dispatch(updateIndexBottom(HISTORY)));
  await openScreen(HISTORY);
}

/** Leaves the tab and comes back. */
async function comeAgain() {
  await act(async () => NavigationHelper.navigate('TopScreen'));
  await act(async () => NavigationHelper.navigate(HISTORY));
  await idle();
}

/** Answers the first page with one visit. */
const visit = (fields: Order) => backend.next(PAST, { body: { orders: [fields], total_count: 1 } });

const order: Order = {
  id: 88001,
  no: '1301',
  mst_shop_id: 41,
  shop_name: '新宿西口店',
  url_type: 1,
  treatment_start_datetime: '2027-01-04 25:30:00',
  treatment_minutes: '90',
  number_of_customers: 1,
  OrderDetails: [],
  Therapists: [{ nomination_type: 'MALE', therapist_name: '石田', gender: 1, nomination_fee: 100 }],
};

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateDataHomeScreen({ highload: { order_ui_version: '1' } }));
});

test('guests sign in, and nothing is asked for them', async () => {
  await openHistory();
  await screen.findByText('ログインして確認する');
  expect(await backend.requests(PAST)).toEqual([]);
  await signIn();
  await screen.findAllByText('過去の施術(12)');
});

test('what is booked stands above, and opens with the way back', async () => {
  const { access_token } = await signIn();
  await openHistory();
  await screen.findByText('現在ご予約がありません');

  const path = '/api/v2/reservations/confirm_booking.json';
  await ask('POST', path, chosenTime(2).dataApiConfirmBooking, access_token);
  await comeAgain();
  await screen.findAllByText('これからのご予約(1)');
  screen.getByText('01月07日 (木) 15:00~');
  expect(getState().stack.reservationBadge).toBe(1);
  await press('予約の変更・キャンセル');
  await isAt('CompleteBooking');
  expect(front().params).toMatchObject({ goBackHistoryBooking: true, shopNo: '1301' });
  expect(front().params.reservationsID).toEqual({ id: expect.any(Number) });
});

test('a treatment that has begun is not offered for a change', async () => {
  await signIn();
  const start = { reservation_id: 1, start_datetime: '2027-01-06 10:00:00', shop_name: '上野店' };
  const next = { ...start, reservation_id: 2, start_datetime: '2027-01-06 10:05:00' };
  await backend.next(UPCOMING, { body: [start, next] });
  await openHistory();
  await screen.findByLabelText('上野店 詳細');
  screen.getByLabelText('上野店 予約の変更・キャンセル');
});

test('what was booked before an own change is not known to hold any more', async () => {
  await signIn();
  const booked = { reservation_id: 1, start_datetime: '2027-01-07 15:00:00', shop_name: '上野店' };
  await backend.next(UPCOMING, { body: [booked] });
  await openHistory();
  await screen.findByText('上野店');
  await backend.next(UPCOMING, { status: 500 });
  await act(async () => void dispatch(getReservationIncomingAction()));
  await screen.findByText('読み込めませんでした');
  expect(screen.queryByText('上野店')).toBeNull();
  await press('もう一度読み込む');
  await screen.findByText('現在ご予約がありません');
});

test('a failed read keeps what is there, and is no empty list', async () => {
  await signIn();
  await backend.next(UPCOMING, { status: 500 });
  await openHistory();
  await screen.findByText('読み込めませんでした');
  expect(screen.queryByText('現在ご予約がありません')).toBeNull();
  await press('もう一度読み込む');
  await screen.findByText('現在ご予約がありません');

  await backend.next(PAST, { status: 500 });
  await comeAgain();
  await press('OK');
  await screen.findAllByText('過去の施術(12)');
});

describe('a visit', () => {
  test('is judged with one tap, which leads to its review', async () => {
    await signIn();
    await visit(order);
    await backend.next(RATING, { body: {} });
    await openHistory();
    await pressOn(await screen.findByLabelText('新宿西口店 満足'));
    await isAt(`${HISTORY} › ReviewPageScreen`);
    const { item, isLike } = front().params as { item: Order; isLike: object };
    expect([item.Review?.rate, isLike]).toEqual(['1', { order_id: 88001, rate: '1' }]);
  });

  test('calls nobody back to its review who has gone on meanwhile', async () => {
    await signIn();
    await visit(order);
    const release = await backend.hold(RATING, { body: {} });
    await openHistory();
    await pressOn(await screen.findByLabelText('新宿西口店 満足'));
    await act(async () => NavigationHelper.navigate('TopScreen'));
    await act(release);
    expect(await ratings()).toHaveLength(1);
    expect(front().place).toContain('TopScreen');
  });

  test('is booked again alone on the week’s calendar, with the same course and nomination', async () => {
    await signIn();
    await visit(order);
    await openHistory();
    await press('同じ条件で再予約');
    await isAt(`${HISTORY} › WeekCalendarHistoryBookingScreen`);
    expect(front().params).toMatchObject({
      shop_no: '1301',
      dataDetail: { mst_shop_id: 41, therapist_id: null },
      tpDefault: { therapist_type: 'MALE', therapist_name: '男性', nomination_fee: 0 },
      paramReservation: {
        shop_id: 41,
        treatment_minutes: 90,
        number_of_customers: 1,
        listTherapist: [{ therapist_type: 'MALE', therapist_name: '石田', nomination_fee: 100 }],
      },
    });
  });

  test('is booked again for a group on the day’s calendar, or on the shop’s own page', async () => {
    await signIn();
    await visit({ ...order, number_of_customers: 2, Therapists: undefined });
    await openHistory();
    await press('同じ条件で再予約');
    await isAt('CalendarScreenV2');
    expect(front().params).toMatchObject({
      dataShop: { id: 41, shop_no: '1301', shop_id: '1301', shop_name: '新宿西口店' },
      searchCondition: { number_of_customers: 2, treatment_minutes: '90' },
      listTpDefault: [],
    });
    const uri = 'https://shop.example/1301';
    await visit({ ...order, url_type: '2', url_for_booking_online_sp: uri });
    await comeAgain();
    await press('同じ条件で再予約');
    await isAt('WebViewScreen');
    expect(front().params).toEqual({ uri });
  });

  test('is not booked again where the shop takes no bookings any more', async () => {
    await signIn();
    await visit(order);
    await openHistory();
    await backend.next('shops/get_shop_online', { body: { is_available_to_book_online: 0 } });
    await press('同じ条件で再予約');
    await screen.findByText('この店舗ではネット予約を受け付けておりません。');
    expect(front().place).toBe(HISTORY);
  });

  test('has a receipt, whose failure is told', async () => {
    await signIn();
    await visit(order);
    await openHistory();
    await backend.next('receipt_download', { body: { data: {} } });
    await press('領収書');
    await screen.findByText(/^領収書ダウンロードに失敗しました/, {}, { timeout: 10_000 });
    await press('OK');
    await press('領収書');
    await waitFor(() => expect(downloadAndOpen).toHaveBeenCalled(), { timeout: 10_000 });
    expect((await backend.requests('receipt_download')).at(-1)?.query).toEqual({
      number_id: '88001',
      type: '2',
    });
  });
});

describe('the details of a visit', () => {
  const open = async (place: number) => {
    await signIn();
    await openHistory();
    await pressOn((await screen.findAllByText('詳細'))[place]);
    await isAt(`${HISTORY} › PastTreatmentDetailsScreen`);
  };

  test('a good one makes its therapists favourites, and the list behind knows it', async () => {
    await open(3);
    await pressOn(await screen.findByLabelText('満足'));
    await waitFor(async () => expect(await favourites()).toHaveLength(1));
    expect(await favourites()).toEqual([[{ status: 1, therapist_id: 4301, mst_shop_id: 43 }]]);
    await idle();
    await waitFor(() => expect(isChosen('お気に入り 上野')).toBe(true));
    await press('完了');
    await isAt(HISTORY);
    await waitFor(() => expect(isChosen('池袋東口店 満足', 1)).toBe(true));
    expect(await ratings()).toMatchObject([{ rate: '1' }]);
  });

  test('after the review only thanks and the next booking are left', async () => {
    await open(0);
    await press('レビューを投稿して続ける');
    await isAt(`${HISTORY} › ReviewPageScreen`);
    const { gotoScreen } = front().params as { gotoScreen: (review: object) => void };
    await act(async () => gotoScreen({ rate: '1', status: '1' }));
    await isAt(`${HISTORY} › PastTreatmentDetailsScreen`);
    await waitFor(() => expect(screen.queryByText('レビューを投稿して続ける')).toBeNull());
    screen.getByText('再度予約する');
  });

  test('without a visit there is nothing to show', async () => {
    await signIn();
    await openHistory();
    await openScreen('PastTreatmentDetailsScreen');
    await isAt(HISTORY);
  });
});

describe('the older history', () => {
  test.each([
    ['offers the therapists of a good visit one by one', true],
    ['adds a favourite without a word to whoever has gone on', false],
  ])('%s', async (_, stays) => {
    await signIn();
    await setOlder();
    const therapist = { show_web: 1, contract_type: '1', is_favorite: 0, gender: 1 };
    await visit({
      ...order,
      OrderDetails: [
        {
          id: 1,
          TherapistNomination: { ...therapist, mst_therapist_id: 4101, therapist_name: '石田' },
        },
        {
          id: 2,
          TherapistNomination: { ...therapist, mst_therapist_id: 4102, therapist_name: '上野' },
        },
      ],
    });
    await backend.next(RATING, { body: {} });
    await openHistory();
    await screen.findByText('2027年1月04日(月) 25:30');
    expect(screen.queryByText(/これからのご予約/)).toBeNull();
    await pressOn(screen.getByLabelText('新宿西口店 満足'));
    await pressOn(await screen.findByLabelText('次のセラピスト'));
    const release = await backend.hold(FAVOURITES);
    await press('お気に入り登録');
    if (!stays) {
      await act(async () => dismissPopup());
      await act(async () => NavigationHelper.navigate('TopScreen'));
    }
    await release();
    await idle();
    expect(screen.queryAllByText('登録完了')).toHaveLength(stays ? 1 : 0);
    expect(await favourites()).toEqual([[{ status: 1, therapist_id: 4102, mst_shop_id: 41 }]]);
  });

  test('takes a second tap on a verdict for no tap on the visit', async () => {
    await signIn();
    await setOlder();
    await visit(order);
    const release = await backend.hold(RATING, { body: {} });
    await openHistory();
    const finger = userEvent.setup();
    await finger.press(await screen.findByLabelText('新宿西口店 満足'));
    await finger.press(screen.getByLabelText('新宿西口店 満足'));
    expect(front().place).toBe(HISTORY);
    await act(release);
    await idle();
    expect(await ratings()).toHaveLength(1);
  });

  test('tells who has never booked, but not when that could not be read', async () => {
    await signIn('withoutPhone');
    await setOlder();
    await backend.next(PAST, { status: 500 });
    await openHistory();
    await screen.findByText('読み込めませんでした');
    await press('もう一度読み込む');
    await screen.findByText('ご予約の履歴がこちらに表示されます。');
  });

  test('lists all visits with what they cost', async () => {
    await signIn();
    await openScreen('ShopAllScreen');
    await screen.findAllByText('担当');
    screen.getByText('2026年12月28日');
    expect((await backend.requests('reviewsv3.json'))[0].query).toMatchObject({
      limit: '5',
      offset: '0',
      review: 'on',
    });
    await pressOn(screen.getAllByLabelText('お気に入り店舗に追加する')[0]);
    await waitFor(async () =>
      expect((await backend.requests('update_shop_favorite.json'))[0].body).toMatchObject({
        Customer: { shop_id: '1301' },
      }),
    );
  });
});
