import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { nobody } from '@/data/booking/nomination';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { updateParamsLoadHome, updateShopFavoritesAction } from '@/data/store/actions/stack';
import type { CalendarParams } from '@/features/calendar/day/useDayCalendar';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import * as links from '@/platform/links';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { NominationChoice } from '@/types/therapist';

import type { ShopPageParams } from '../page/useShopPage';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ShopDetailV2: jest.requireActual('./ShopContentV2').ShopContentV2,
  }),
);

const PAGE = 'TopScreen › ShopDetailV2TopScreen';
const TIMES = 'treatment_menu/get_all_times_of_shop';
const REFUSED = /現在この店舗は/;
const shop = { shop_no_detail: '1301' };

const go = (params: Partial<ShopPageParams>) =>
  act(async () =>
    NavigationHelper.open(['BottomTabs', 'TopScreen', 'ShopDetailV2TopScreen'], params),
  );
const open = async (params: Partial<ShopPageParams> = shop) => {
  await render(<App />);
  await go(params);
};
const hasLoaded = async (name = '新宿西口店') => {
  await screen.findAllByText(name);
  await idle();
};
const queries = async (path: string) => (await backend.requests(path)).map(({ query }) => query);
const isAt = (place: string) => waitFor(() => expect(front().place).toBe(place));

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(updateIndexBottom('TopScreen'));
  dispatch(updateParamsLoadHome({ target_date: '2027-01-06', reservation_start_time: '14:00' }));
});

test('shows the shop and hands both of its ids on to a booking', async () => {
  await signIn();
  await open();
  await hasLoaded();
  screen.getByText('10:00~23:00\u00a0(最終受付22:30)');
  screen.getByText('新宿駅西口より徒歩3分');
  expect(await queries(TIMES)).toMatchObject([
    {
      shop_id: '41',
      shop_no: '1301',
      reservation_start_time: '14:00',
      business_start_time: '10:00',
    },
  ]);

  await press('今すぐ予約');
  await isAt('BookingToday');
  expect(front().params.dataShop).toMatchObject({ id: 41, shop_no: '1301' });
  await act(async () => NavigationHelper.goBack());
  await press('カレンダー予約');
  await isAt('CalendarScreenV2');
  expect(front().params.dataShop).toMatchObject({ id: 41, shop_no: '1301' });
});

test('reads times, price and cancel waiting again when the customer comes back', async () => {
  await open();
  await hasLoaded();
  await backend.next('reservations/get_reservation_waiting_by_shop', {
    body: { data: { id: 5, number_of_customers: 2, target_date: '2027-01-09' } },
  });
  await act(async () => NavigationHelper.navigate('BookingToday'));
  await act(async () => NavigationHelper.goBack());
  await press((await screen.findByText('設定中のキャンセル待ち通知')) && '変更');
  await isAt('NotificationSettingScreen');
  expect(front().params).toMatchObject({
    modify: true,
    oldReservation: { id: 5 },
    dataConfirmBooking: { shop_id: 41, shop_no: '1301' },
  });
  expect(await queries(TIMES)).toHaveLength(2);
  expect(await queries('shops/get_shop_detail.json')).toHaveLength(1);
});

test('a cancel waiting that can’t be read is not gone', async () => {
  await signIn();
  const WAITING = 'reservations/get_reservation_waiting_by_shop';
  const unread = 'キャンセル待ち通知の設定を読み込めませんでした';
  // It is asked for with the shop's id.
  await backend.next('shops/get_pos_shop.json', { status: 500 });
  await open();
  await screen.findByText(unread);
  await hasLoaded();
  await backend.next(WAITING, { status: 500 });
  await press('もう一度読み込む');
  await waitFor(async () => expect(await queries(WAITING)).toHaveLength(1));
  await backend.next(WAITING, { body: { data: { id: 5, target_date: '2027-01-09' } } });
  await press('もう一度読み込む');
  await screen.findByText('設定中のキャンセル待ち通知');
  expect(screen.queryByText(unread)).toBeNull();
});

test.each([
  ['a shop', 'get_shop_detail.json', 0],
  ['whose therapists to look for', 'get_pos_shop.json', 1],
])('says when it can’t find out %s, and tries again', async (_, path, pages) => {
  await backend.next(`shops/${path}`, { status: 500 });
  await open();
  await screen.findByText('読み込めませんでした');
  expect(screen.queryAllByText('今すぐ予約')).toHaveLength(pages);
  await press('もう一度読み込む');
  await hasLoaded();
  expect(await screen.findByText('石田')).toBeOnTheScreen();
});

test('never mixes two shops', async () => {
  await open();
  await hasLoaded();
  await backend.next('shops/get_pos_shop.json', { status: 500 });
  await go({ shop_no_detail: '1302' });
  await hasLoaded('渋谷道玄坂店');
  // No therapist of the first shop.
  expect(screen.queryAllByText('予約')).toEqual([]);
  await press('カレンダー予約');
  await isAt('CalendarScreenV2');
  expect(front().params.dataShop).toMatchObject({ id: '', shop_id: '1302' });
});

test('a search from another screen goes on in the calendar', async () => {
  const search = { treatment_minutes: 90, number_of_customers: 2 };
  await open({ ...shop, params: { ...search, therapistType: 'FEMALE' } });
  await hasLoaded();
  await press('カレンダー予約');
  await isAt('CalendarScreenV2');
  expect(front().params.searchCondition).toMatchObject(search);
  const woman = { therapist_type: 'FEMALE' };
  expect(front().params.listTpDefault).toEqual([woman, woman]);

  // The booking has come to nothing: the page below goes on with what it was for.
  const paramsCallBack = {
    targetDate: { targetDateEN: '2027-01-09' },
    coursesMinutes: { treatment_minutes: 60 },
    numberOfCustomers: 1,
    listTherapist: [],
  };
  await act(async () =>
    NavigationHelper.navigate('ShopDetailV2TopScreen', { ...shop, paramsCallBack }, { pop: true }),
  );
  await hasLoaded();
  expect((await queries(TIMES)).at(-1)).toMatchObject({ target_date: '2027-01-09' });
  await press('カレンダー予約');
  await isAt('CalendarScreenV2');
  expect(front().params.searchCondition).toMatchObject({ target_date: '2027-01-09' });

  // And what was chosen there is there again.
  const { callBackUpdateParam } = front().params as never as CalendarParams;
  const listTherapist = [{ therapist_id: 4101, therapist_type: 'PERSONAL' as const }];
  await act(async () => {
    callBackUpdateParam({
      targetDate: { targetDateEN: '2027-01-10' },
      coursesMinutes: { treatment_minutes: 75 },
      numberOfCustomers: 1,
      listTherapist,
    });
    NavigationHelper.goBack();
  });
  await press('カレンダー予約');
  await isAt('CalendarScreenV2');
  expect(front().params).toMatchObject({
    searchCondition: { target_date: '2027-01-10', treatment_minutes: 75, number_of_customers: 1 },
    listTpDefault: listTherapist,
  });

  // Unless a booking with somebody else has come to nothing since then.
  const wish = { therapist_id: 4102, therapist_type: 'PERSONAL' as const };
  const again = { ...shop, paramsCallBack: { ...paramsCallBack, listTherapist: [wish] } };
  await act(async () => NavigationHelper.navigate('ShopDetailV2TopScreen', again, { pop: true }));
  await press('今すぐ予約');
  await isAt('BookingToday');
  expect(front().params.tpDefault).toEqual(wish);
  await act(async () => NavigationHelper.goBack());
  await press('カレンダー予約');
  await isAt('CalendarScreenV2');
  expect(front().params.listTpDefault).toEqual([wish]);

  // Who is given up there is not wished for today either.
  const { callBackUpdateParam: giveBack } = front().params as never as CalendarParams;
  await act(async () => {
    giveBack({ ...paramsCallBack, listTherapist: [nobody] });
    NavigationHelper.goBack();
  });
  await press('今すぐ予約');
  await isAt('BookingToday');
  expect(front().params.tpDefault).toBeUndefined();
});

test('a therapist whose calendar was only looked at is not wished for on the shop’s', async () => {
  await open();
  await hasLoaded();
  await press('石田');
  await pressOn((await screen.findAllByLabelText(/入店予定あり/))[1]);
  await isAt('CalendarScreenV2');
  const { callBackUpdateParam, tpDefault } = front().params as never as CalendarParams;
  const openShops = async (listTherapist: NominationChoice[]) => {
    await act(async () => {
      callBackUpdateParam({
        targetDate: { targetDateEN: '2027-01-10' },
        coursesMinutes: { treatment_minutes: 60 },
        numberOfCustomers: 1,
        listTherapist,
      });
      NavigationHelper.goBack();
    });
    await press('カレンダー予約');
    await isAt('CalendarScreenV2');
    return front().params as never as CalendarParams;
  };
  const params = await openShops([tpDefault]);
  expect(params.searchCondition.target_date).toBe('2027-01-10');
  expect([params.tpDefault, params.listTpDefault]).toEqual([undefined, undefined]);

  // Somebody else who was nominated there is.
  const man = { therapist_type: 'MALE' as const };
  expect((await openShops([man])).listTpDefault).toEqual([man]);
});

test('the heart follows the server', async () => {
  await signIn();
  await open();
  await hasLoaded();
  dispatch(updateShopFavoritesAction([{ shop_id: 41 }, { shop_id: 42 }]));
  await press('FAV');
  await waitFor(() => expect(getState().stack.shopFavorites).toEqual([{ shop_id: 42 }]));
  await press('FAV');
  await waitFor(() => expect(getState().stack.shopFavorites.length).toBeGreaterThan(1));
  expect((await backend.requests('shops/add_favorite_shop')).map(({ body }) => body)).toEqual([
    { is_like: 0, shop_id: '1301' },
    { is_like: 1, shop_id: '1301' },
  ]);
});

test('a guest’s heart is kept over the login', async () => {
  await open({ shop_no_detail: '1302' });
  await hasLoaded('渋谷道玄坂店');
  await press('FAV');
  await isAt('LoginScreen');
  expect(front().params).toEqual({ loginAction: 'FAVORITE_SHOP' });
  await act(signIn);
  await act(async () => NavigationHelper.goBack());
  await waitFor(async () =>
    expect((await backend.requests('shops/add_favorite_shop')).map(({ body }) => body)).toEqual([
      { is_like: 1, shop_id: '1302' },
    ]),
  );
});

test('a shop for its own customers books nothing for others', async () => {
  await signIn();
  await backend.next('shops/get_customer_by_shop_id', { body: { data: { type: 2 } } });
  await backend.next('shops/get_shop_customer_id', { status: 400 });
  await open();
  await screen.findByText(REFUSED);
  await hasLoaded();
  // The back key closes the popup, not the refusal.
  await fireEvent(await screen.findByTestId('popup'), 'requestClose');
  await press('今すぐ予約');
  await screen.findByText(REFUSED);
  expect(front().place).toBe(PAGE);

  // Nor does coming back without a connection undo it.
  await fireEvent(await screen.findByTestId('popup'), 'requestClose');
  await act(async () => NavigationHelper.navigate('LoginScreen'));
  await backend.next('shops/get_customer_by_shop_id', { status: 500 });
  await act(async () => NavigationHelper.goBack());
  await pressOn(await screen.findByText('カレンダー予約'));
  await screen.findByText(REFUSED);
  await press('戻る');
  await isAt('TopScreen › ReserveTab');
  expect(front().params).toEqual({ completeBooking: true });
});

test('a booking asks once more whom the shop serves, where that could not be read', async () => {
  await signIn();
  const isForOwn = { body: { data: { type: 2 } } };
  await backend.next('shops/get_customer_by_shop_id', isForOwn);
  await backend.next('shops/get_shop_customer_id', { status: 500 });
  await open();
  await hasLoaded();
  expect(screen.queryByText('OK')).toBeNull();

  await backend.next('shops/get_customer_by_shop_id', isForOwn);
  await backend.next('shops/get_shop_customer_id', { fail: 'cut' });
  await press('今すぐ予約');
  await press('OK');
  expect(front().place).toBe(PAGE);

  await backend.next('shops/get_customer_by_shop_id', { status: 500 });
  await press('今すぐ予約');
  await isAt('BookingToday');
});

test.each([
  ['to the therapist’s calendar', { therapist_id: 4101, therapist_type: 'PERSONAL' as const }],
  ['nowhere without a therapist', {}],
])('tells why a booking was refused and leads %s', async (_, dataTpToCalendar) => {
  const messageError = { time: ['この時間は埋まりました。'] };
  await open({
    ...shop,
    isBookingError: true,
    flagShowListShop: true,
    messageError,
    dataTpToCalendar,
  });
  await screen.findByText('この時間は埋まりました。');
  await hasLoaded();
  await press('OK');
  await waitFor(() => expect(screen.queryByText('この時間は埋まりました。')).toBeNull());
  if (!('therapist_id' in dataTpToCalendar)) return expect(front().place).toBe(PAGE);
  return expect(front()).toMatchObject({
    place: 'CalendarScreenV2',
    params: { dataShop: { id: 41, shop_id: '1301' }, tpDefault: dataTpToCalendar },
  });
});

test('asks for a therapist when the link wants one, until a search is handed back', async () => {
  await open({ ...shop, link_tp_nomination: 1 });
  await isAt('ChoosePerson');
  const { shopId, callBackUpdateParam, searchConditionObj } = front().params as never as {
    shopId: number;
    searchConditionObj: object;
    callBackUpdateParam: (condition: object) => void;
  };
  expect(shopId).toBe(41);
  await act(async () => callBackUpdateParam({ ...searchConditionObj, numberOfCustomers: 2 }));
  await act(async () => NavigationHelper.goBack());
  await waitFor(async () =>
    expect((await queries(TIMES)).at(-1)).toMatchObject({ number_of_customers: '2' }),
  );
  expect(front().place).toBe(PAGE);
});

describe('the therapists', () => {
  const answer = (...nomination_list: object[]) =>
    backend.next('reservations/get_therapists_available', { body: { nomination_list } });
  const person = (therapist_id: number, therapist_name: string, more: object = {}) => ({
    therapist_id,
    therapist_name,
    therapist_type: 'PERSONAL',
    ...more,
  });

  test('can be booked on the calendar of the tab', async () => {
    await answer({ therapist_type: 'MALE', therapist_name: '男性' }, person(4101, '石田'));
    await open();
    await screen.findByText('石田');
    expect(screen.queryByText('男性')).toBeNull();
    await hasLoaded();
    const book = () => pressOn(screen.getByLabelText('石田 予約'));
    await book();
    await isAt('TopScreen › WeekCalendarTopScreen');
    expect(front().params).toMatchObject({
      dataDetail: { mst_shop_id: 41, therapist_id: 4101 },
      shop_no: '1301',
      paramReservation: { listTherapist: [] },
      tpDefault: { therapist_id: 4101 },
      flagShowListShop: true,
      showChoosePerson: '0',
    });
    // The chats have no calendar of their own.
    await act(async () => NavigationHelper.goBack());
    await act(async () => dispatch(updateIndexBottom('ChatListScreen')));
    await book();
    await isAt('WeekCalendarTopScreen');
  });

  test('keep their hearts in step with the server, and tell of a failure', async () => {
    await signIn();
    await answer(person(4101, '石田', { is_favorite: 1 }));
    await open();
    await screen.findByText('石田');
    await hasLoaded();
    const row = within(screen.getByLabelText('石田 予約').parent!);
    const heart = () => row.getByLabelText(/^お気に入り/);
    const isOn = (selected: boolean) =>
      waitFor(() => expect(heart().props.accessibilityState).toMatchObject({ selected }));
    await isOn(true);
    const release = await backend.hold('therapists/add_therapist_favorite');
    await pressOn(heart());
    await isOn(false);
    await act(release);
    await backend.next('therapists/add_therapist_favorite', {
      status: 400,
      body: { ErrorDetail: '登録できません' },
    });
    await pressOn(heart());
    await screen.findByText('登録できません');
    await isOn(false);
  });
});

test('calls the shop and finds it on the map, whatever its name', async () => {
  const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue();
  await backend.next('shops/get_shop_detail.json', {
    body: [{ Shop: { shop_id: '1301', shop_name: 'A&B #1', tel: '0312345678' } }],
  });
  await open();
  await hasLoaded('A&B #1');
  await press('0312345678');
  expect(openUrl).toHaveBeenLastCalledWith('tel:0312345678');
  await press('MAP');
  expect(openUrl.mock.lastCall?.[0]).toMatch(
    /query=%E3%81%B9%E3%82%8B%E3%82%82%E3%82%89\+A%26B%20%231$/,
  );
});
