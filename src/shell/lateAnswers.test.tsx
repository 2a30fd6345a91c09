import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { bookingParams } from '@/data/booking/bookingParams';
import { openChats } from '@/data/destinations';
import { ports } from '@/data/ports';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateTokenFCM } from '@/data/store/actions/search';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { sleep } from '@/data/util/timing';
import { changeOf } from '@/features/reservation/change/change.rules';
import { readReservation } from '@/features/reservation/detail/reservation.rules';
import { readDetail } from '@/features/reservation/detail/useReservation';
import { App, openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));
jest.mock('@/shell/ScreenRegistry', () => {
  const actual = (path: string, name: string) => jest.requireActual(`@/features/${path}`)[name];
  return jest.requireActual('@/testing/screens').registryOf({
    TopScreen: actual('home/TopScreen', 'TopScreen'),
    ShopDetail: actual('shop/v1/ShopContent', 'ShopContent'),
    WeekCalendar: actual('calendar/week/CalendarBooking', 'CalendarBooking'),
    UpdateBookingCalendar: actual(
      'reservation/calendar/UpdateBookingFromCalendar',
      'UpdateBookingFromCalendar',
    ),
    ChooseMenuScreen: actual('menu/choose/ChooseMenuScreen', 'ChooseMenuScreen'),
    MenuDetailScreen: actual('menu/detail/MenuDetailScreen', 'MenuDetailScreen'),
    LoginScreen: actual('auth/login/LoginScreen', 'LoginScreen'),
    ConfirmScreen: actual('auth/cardMember/ConfirmScreen', 'ConfirmScreen'),
    VerifyCodePhoneScreen: actual('mypage/details/VerifyCodePhoneScreen', 'VerifyCodePhoneScreen'),
  });
});
jest.mock('@/features/home/lazyParts', () =>
  jest.requireActual('@/testing/screens').partsOf({
    ShopSections: jest.requireActual('@/features/home/shops/ShopSections').ShopSections,
  }),
);

const TIMES = 'treatment_menu/get_all_times_of_shop';
const free = [{ time: ['13:00'], treatment_minutes: 60, product_ids: '23101060', color: 'red' }];
const shop = { shop_no: '1301', dataDetail: { shop_name: '新宿西口店' } };
const { email, password } = backend.customers.plain;

async function openHome() {
  await screen.findByText('お近くの店舗');
  await waitFor(() => expect(getState().stack.dataHome.loading).toBe(0));
  await pressOn((await screen.findAllByLabelText(/^10:30から予約/))[0]);
  await screen.findByText('セラピストを指名しない');
}

async function openShop() {
  await backend.next(TIMES, { body: { data: free } });
  await openScreen('ShopDetailTopScreen', { shop_no_detail: '1301' });
  await screen.findByText('現在の検索条件');
}

const openCalendar = () =>
  openScreen('WeekCalendarTopScreen', {
    ...shop,
    paramReservation: { shop_id: 41, minutes_interval: 5, listTherapist: [] },
  });

async function openChange() {
  const booked = await confirmBooking(chosenTime().dataApiConfirmBooking);
  const reservation = readReservation((await readDetail(booked!.data.reservations![0].id))!)!;
  await openScreen('UpdateBookingCalendar', {
    dataModify: changeOf(reservation),
    dataDetail: reservation.shop,
    paramReservation: {
      shop_id: reservation.first.mst_shop_id,
      target_date: reservation.date,
      treatment_minutes: reservation.minutes,
      number_of_customers: 1,
    },
  });
  await screen.findByText('90分');
}

async function openMenus() {
  const paramConfim = bookingParams({
    shop: { id: 41, no: '1301', record: { shop_name: '新宿西口店' } },
    date: '2027-01-08',
    persons: 1,
    slot: { time: '15:00', treatment_minutes: 60 },
  });
  await openScreen('ChooseMenuScreen', { ...paramConfim, paramConfim, dataModify: null });
  await press('もみほぐし45分＋足つぼ15分');
}

async function openLogin() {
  dispatch(clearAllDataAuth());
  dispatch(updateTokenFCM('push-token'));
  await openScreen('LoginScreen', { loginAction: 'USER_INFO' });
  await type('メールアドレス', email);
  await type('パスワード', password);
}

async function openMembership() {
  await openScreen('ConfirmScreen');
  await type('メンバーズカードNo.', '2780055500001');
  await type('店舗で登録した電話番号', '08011112222');
}

async function openPhone() {
  await openScreen('VerifyCodePhoneScreen');
  await type('電話番号', '0312345678');
}

const pressCell = async () => pressOn(await screen.findByLabelText(/^1月8日 13:00/));

/** What the customer opens and presses, and the answer that then leads on. */
const answers: [string, () => Promise<unknown>, () => Promise<unknown>, string, object][] = [
  [
    'a time on the home',
    openHome,
    () => press('セラピストを指名しない'),
    'reservations/verify_reservation_time',
    { data: { remarks: '' } },
  ],
  [
    'a proposal',
    () => screen.findAllByText('今すぐ予約'),
    async () => pressOn((await screen.findAllByText('今すぐ予約'))[0]),
    'reservations/get_last_therapist_reservation',
    { data: {} },
  ],
  [
    'a time of a shop',
    openShop,
    () => press('13:00'),
    'reservations/check_duplicate_reservations',
    { data: { isMessage: false } },
  ],
  ['a half hour of the calendar', openCalendar, pressCell, TIMES, { data: free }],
  ['another time for a reservation', openChange, pressCell, TIMES, { data: free }],
  [
    'a menu',
    openMenus,
    () => press('進む'),
    'reservations/verify_menu_select_when_reservation',
    { status: 200 },
  ],
  ['a login', openLogin, () => press('ログインする'), 'fcm_customers.json', { status: 200 }],
  [
    'the login of a card holder',
    openMembership,
    () => press('認証する'),
    'customers/auth.json',
    { PosCustomer: { customer_id: 50001 } },
  ],
  [
    'another phone number',
    openPhone,
    () => press('完了'),
    'accounts/update_accounts.json',
    { Success: { is_verify_sms: true } },
  ],
];

const seen = () => `${front().place} ${ports.popup?.isOpen() ? 'with a popup' : ''}`;

beforeEach(async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  await backend.switch({ flags: { status: 0 } });
  await signIn();
  dispatch(updateParamsLoadHome({ target_date: '2027-01-06', reservation_start_time: '10:02' }));
  await render(<App />);
});

describe.each(answers)('the answer to %s', (_, open, ask, path, body) => {
  let release: () => Promise<void>;

  beforeEach(async () => {
    await open();
    await idle();
    release = await backend.hold(path, { body });
    await ask();
    await waitFor(async () => expect(await backend.requests(path)).not.toEqual([]));
  });

  test('leads on who waits for it', async () => {
    const before = seen();
    await act(release);
    await waitFor(() => expect(seen()).not.toBe(before));
  });

  test('leaves those alone who have gone elsewhere', async () => {
    await act(async () => openChats());
    const after = seen();
    await act(release);
    // It may have asked for more before it leads on.
    await act(() => sleep(300));
    expect(seen()).toBe(after);
  });
});
