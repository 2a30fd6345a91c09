import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import {
  clearAllDataStack,
  popUpQrLogin,
  setDataFloagHighLoad,
  updateFeatureFlags,
} from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { Environment } from '@/resources/environment';
import { App } from '@/testing/App';
import { backend, type SignedInCustomer } from '@/testing/backend';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';

import { continueAfterLogin, continueAfterRegistration, continueAsGuest } from './continuation';
import type { LoginContext } from './loginContext';

jest.mock('@/shell/ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({}));

const shop = { id: 41, shop_no: '1301', shop_id: '1301', url_type: 1 };
const booking: LoginContext = {
  dataDetail: shop,
  searchCondition: { searchConditonObj: { numberOfCustomers: 1 } },
  target_time_confirm: '2027-01-07',
  dataApiConfirmBooking: { target_date: '2027-01-07', reservation_start_time: '14:00' },
};
const menuShopInfo = { value: '60分' };
const shop_detail = { shop_no: 1301 };

let customer: SignedInCustomer;
let contact: object;

const afterLogin = (context: LoginContext) =>
  act(() => continueAfterLogin(context, customer, customer.access_token));
const afterRegistration = (context: LoginContext) =>
  act(() => continueAfterRegistration(context, customer));
const asGuest = (context: LoginContext) =>
  act(() =>
    continueAsGuest(context, {
      customer: { last_name_kanji: '山田', first_name_kanji: '花子', email: 'h@example.com' },
      posCustomer: {
        last_name_furigana: 'ヤマダ',
        first_name_furigana: 'ハナコ',
        phone_no: '09012345678',
        birth_date: '1985-3-1',
        gender: 2,
      },
    }),
  );

const routes = () => navigationRef.getRootState()!.routes.map(({ name }) => name);

const duplicates = 'reservations/check_duplicate_reservations';
const duplicate = {
  data: {
    isMessage: true,
    message: '2027/01/07(木) 14:00 ～15:00',
    reservation_id: 555,
    isConfirm: false,
  },
};

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateFeatureFlags({ status: 1 }));
  dispatch(updateIndexBottom('TopScreen'));
  customer = await backend.login();
  contact = {
    phone_no: customer.phone_no,
    email_address: customer.email,
    birth_date: customer.birth_date,
    members_card_no: customer.members_card_no,
    gender: customer.gender,
    customer_name: customer.name,
  };
  dispatch(updateUserInfo(customer));
  await render(<App />);
  await act(async () => NavigationHelper.navigate('LoginScreen'));
  await act(async () => NavigationHelper.navigate('AuthenCode'));
});

const start = 'TopScreen › ReserveTab';
const url_redirect = 'https://other.example/page';

test.each<[LoginContext, string]>([
  [{}, start],
  [{ loginAction: 'TOP_MY_PAGE' }, start],
  [{ loginAction: 'LOGIN_QR_CODE' }, start],
  [{ loginAction: 'constructor' as never }, start],
  [{ loginAction: 'CONFIRM_BOOKING', ...booking }, 'ConfirmBooking'],
  [{ loginAction: 'SHOP_DETAIL_CONFIRM', ...booking }, 'ConfirmBooking'],
  [{ loginAction: 'CALENDAR_CONFIRM', ...booking }, 'ConfirmBooking'],
  [{ loginAction: 'TOP_CALENDAR', ...booking }, 'ConfirmBooking'],
  [{ loginAction: 'SET_ALERT', shop_detail }, 'NotificationSettingScreen'],
  [{ loginAction: 'CONFIRM_ALERT', shop_detail }, 'NotificationConfirmationScreen'],
  [{ loginAction: 'MULTIPLE_THERAPIST' }, 'MultipleTherapistScreen'],
  [{ loginAction: 'MYPAGE' }, 'TopScreen › ProfileScreen'],
  [{ loginAction: 'SERVICE_TICKETS' }, 'ComboTicketComponent'],
  [{ loginAction: 'USER_SETTING' }, 'TopScreen › TreatmentCustomizeScreen'],
  [{ loginAction: 'PURCHASE' }, 'TopScreen › BuyItemScreen'],
  [{ loginAction: 'HISTORY_POINT' }, 'TopScreen › HistoryPointScreen'],
  [{ loginAction: 'USER_INFO' }, 'TopScreen › DetailProfileScreen'],
  [{ loginAction: 'combo_ticket' }, 'TopScreen › TicketComboTab'],
  [{ loginAction: 'SETTING_EMAIL' }, 'TopScreen › SettingEmailNotificationOn'],
  [{ loginAction: 'NEARBY_AND_FAVORITE_SHOP' }, 'TopScreen › NearbyAndFavoriteShopScreen'],
  [{ loginAction: 'THERAPIST_FAVORITE' }, 'TopScreen › TherapistFavoriteScreen'],
  [{ loginAction: 'BOOKING_TODAY_SCREEN' }, 'BookingToday'],
  [{ loginAction: 'CALENDAR_SCREEN_V2' }, 'CalendarScreenV2'],
  [{ loginAction: 'GAME_BINGO' }, 'BingoScreen'],
  [{ loginAction: 'COMPLETE_BOOKING', reservationId: 5 }, 'CompleteBooking'],
  [{ loginAction: 'ADD_CUSTOMERS', paramsTop: { shop_no: '1304' } }, start],
  [{ loginAction: 'NEWS_DETAIL' }, 'NotificationScreen'],
  [{ loginAction: 'OPEN_WEBVIEW' }, start],
  [
    { loginAction: 'OPEN_WEBVIEW', data_params: { paramWebview: { url_redirect } } },
    'WebViewScreen',
  ],
])('a login asked for with %j leads to %s', async (context, place) => {
  await afterLogin(context);
  await waitFor(() => expect(front().place).toBe(place));
  // One set of tabs, and no way back into the login.
  expect(routes().filter((name) => /BottomTabs|Login|Code/.test(name))).toEqual(['BottomTabs']);
});

test('a request that the customer has at the shop already is changed only if they agree', async () => {
  const body = { data: { id: 5 } };
  await backend.next('reservations/get_reservation_waiting_by_shop', { body });
  await afterLogin({ loginAction: 'CONFIRM_ALERT', shop_detail });
  expect(
    screen.getByText(/^すでにこの店舗はキャンセル待ち通知が設定されています。/),
  ).toBeOnTheScreen();
  expect(front().place).toBe(start);
  await press('OK');
  await waitFor(() => expect(front().place).toBe('NotificationConfirmationScreen'));
  expect(front().params).toMatchObject({
    modify: true,
    oldReservation: { id: 5 },
    flagAddReservationWaiting: false,
  });
});

test.each<[LoginContext, string]>([
  [{}, start],
  [{ loginAction: 'USER_INFO' }, start],
  [{ loginAction: 'TOP_CALENDAR', ...booking }, 'ConfirmBooking'],
  [{ loginAction: 'CONFIRM_ALERT', shop_detail }, 'NotificationConfirmationScreen'],
])('a registration asked for with %j leads to %s', async (context, place) => {
  // The customer has another booking at that time, which nobody asks about here.
  await backend.next(duplicates, { body: duplicate });
  await afterRegistration(context);
  expect(front().place).toBe(place);
});

test('a guest goes on with a booking, else to the start', async () => {
  await asGuest({ loginAction: 'CONFIRM_ALERT', shop_detail });
  expect(front().place).toBe(start);
  await asGuest({ loginAction: 'SHOP_DETAIL_CONFIRM', ...booking, fromScreen: 'CalendarScreen' });
  expect(front()).toEqual({
    place: 'ConfirmBooking',
    params: {
      ...booking,
      last_name_kanji: '山田',
      first_name_kanji: '花子',
      email_address: 'h@example.com',
      last_name_furigana: 'ヤマダ',
      first_name_furigana: 'ハナコ',
      phone_no: '09012345678',
      birth_date: '1985-03-01',
      gender: 2,
      fromScreen: 'CalendarScreen',
      bookingAny: true,
    },
  });
});

test('the booking takes along the customer and what was chosen before', async () => {
  const paramReservation = { minutes: 60 };
  const chosen = { menuShopInfo, paramReservation, fromMultiTP: true };
  await afterLogin({ loginAction: 'CONFIRM_BOOKING', ...booking, ...chosen });
  const { params } = front();
  expect(params).toMatchObject({ ...booking, ...contact, ...chosen });
  expect(params.shop_no).toBe(shop.shop_no);

  const requestOf = (members_card_no = '') => ({
    dataApiConfirmBooking: {
      ...booking.dataApiConfirmBooking,
      reservations: [{ members_card_no }],
    },
  });
  const data_params = { ...booking, ...requestOf() };
  const data_therapist = { nomination_list: [] };
  const wanted = {
    data_therapist,
    fromTopScreen: 'fromTopScreen',
    tpSelected: [{ therapist_id: 5, therapist_type: 'PERSONAL' as const }],
  };
  await afterLogin({ loginAction: 'MULTIPLE_THERAPIST', data_params, ...wanted });
  // The menus that follow ask for the customer's prices.
  const data = { ...data_params, ...contact, ...requestOf(customer.members_card_no) };
  expect(front().params).toEqual({ data, ...wanted });
});

test.each([
  ['2', undefined, 'ChooseMenuScreen', 'ChooseMenuScreen'],
  ['1', undefined, 'MenuShop', 'MenuShop'],
  ['2', menuShopInfo, 'ConfirmBooking', 'ChooseMenuScreen'],
])('with menu %s and %j chosen', async (menu_ui_version, chosen, customers, guests) => {
  dispatch(setDataFloagHighLoad({ flag_show_menu_shop: true, menu_ui_version }));
  const context = { loginAction: 'CONFIRM_BOOKING', ...booking, menuShopInfo: chosen } as const;
  await afterLogin(context);
  expect(front().place).toBe(customers);
  await afterRegistration(context);
  expect(front().place).toBe(customers);
  await asGuest(context);
  expect(front().place).toBe(guests);
});

describe('a customer who has another reservation at that time', () => {
  const { isMessage, ...showConfirmModify } = duplicate.data;
  const paramsShop = expect.objectContaining(booking);

  test.each([
    ['SHOP_DETAIL_CONFIRM', 'TopScreen', 'TopScreen › ShopDetailV2TopScreen'],
    ['CALENDAR_CONFIRM', 'TopScreen', 'TopScreen › WeekCalendarTopScreen'],
    [
      'TOP_CALENDAR',
      'HistoryBookingScreen',
      'HistoryBookingScreen › WeekCalendarHistoryBookingScreen',
    ],
    ['TOP_CALENDAR', 'ChatListScreen', 'WeekCalendarTopScreen'],
  ] as const)('and comes from %s in %s is asked there', async (loginAction, tab, place) => {
    dispatch(updateIndexBottom(tab));
    await backend.next(duplicates, { body: duplicate });
    await afterLogin({ loginAction, ...booking });
    expect(front().place).toBe(place);
    expect(front().params).toMatchObject({ showConfirmModify, paramsShop });
  });

  test('is not left in the login when the shop cannot be opened', async () => {
    await backend.next(duplicates, { body: duplicate });
    await backend.next('shops/get_shop_online', { fail: 'cut' });
    await afterLogin({ loginAction: 'SHOP_DETAIL_CONFIRM', ...booking });
    expect(routes()).toEqual(['BottomTabs']);
  });

  test('books on when nobody can tell', async () => {
    await backend.next(duplicates, { fail: 'cut' });
    await afterLogin({ loginAction: 'TOP_CALENDAR', ...booking });
    expect(front().place).toBe('ConfirmBooking');
  });
});

test('news that cannot be read is told, on the home', async () => {
  await backend.next('news/detail.json', { fail: 'cut' });
  await afterLogin({ loginAction: 'NEWS_DETAIL', paramsTop: { new_id: 1 } });
  expect(screen.getByText(/^インターネット接続がありません。/)).toBeOnTheScreen();
  expect(front().place).toBe(start);
});

test('a coupon scanned before the login opens the coupons, once', async () => {
  dispatch(popUpQrLogin({ qrCodeCoupon: 'Q1', isFromQR: true }));
  await afterLogin({});
  expect(front().place).toBe('TopScreen › CouponTab');
  expect(getState().stack.dataQr).toEqual({ qrCodeCoupon: 'Q1', isFromQR: false });
});

test('a favourite leads back to its shop, over code and login', async () => {
  await act(async () =>
    NavigationHelper.navigate('ShopDetailV2TopScreen', { shop_no_detail: '1301' }),
  );
  await act(async () => NavigationHelper.navigate('LoginScreen'));
  await act(async () => NavigationHelper.navigate('AuthenCode'));
  await afterLogin({ loginAction: 'FAVORITE_SHOP' });
  await waitFor(() => expect(front().place).toBe('TopScreen › ShopDetailV2TopScreen'));
  expect(front().params).toEqual({ shop_no_detail: '1301' });
});

test.each([
  [`${Environment.WEB_HOST}/usr/qa`, true],
  [`${Environment.WEB_HOST}.evil.example/`, false],
  [`${Environment.WEB_HOST}@evil.example/`, false],
])('the page %s learns who the customer is: %s', async (uri, isTold) => {
  const data_params = { paramWebview: { url_redirect: uri } };
  await afterLogin({ loginAction: 'OPEN_WEBVIEW', data_params });
  const header = { 'access-token': customer.access_token };
  expect(front().params).toEqual({ uri, ...(isTold && { header }) });
});
