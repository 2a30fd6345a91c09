import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { showVerifyCustomerOption } from '@/data/booking/bookingPopups';
import {
  clearVerifiedBookingCacheFromStorage,
  getVerifiedBookingCacheFromStorage,
} from '@/data/booking/verifiedBooking';
import { shopPageOfTab } from '@/data/shops/shopPage';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { forgetDraft, GUEST } from '@/data/util/drafts';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Environment } from '@/resources/environment';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { press, pressTwice, type, turn } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ConfirmBooking: jest.requireActual('../booking/ConfirmBooking').ConfirmBooking,
    VerifySMSScreen: jest.requireActual('./VerifySMSScreen').VerifySMSScreen,
    CompleteBooking: jest.requireActual('@/features/reservation/detail/CompleteBooking')
      .CompleteBooking,
  }),
);

jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));

const SEND = 'customers/send_veryfication_code';
const CHECK = 'customers/validation_code';
const BOOK = 'reservations/confirm_booking.json';
const GO = 'ログインせずに予約する';
const PHONE = '携帯電話番号';
const CODE = '認証コード';

const bodies = async (path: string) =>
  (await backend.requests(path)).map(({ body }) => body as any);
const isAt = (place: string) => waitFor(() => expect(front().place).toBe(place));

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await clearVerifiedBookingCacheFromStorage();
  forgetDraft(GUEST);
  await render(<App />);
});

const openTime = () =>
  act(async () => NavigationHelper.navigate('ConfirmBooking', { ...chosenTime(3) }));

const fillForm = async () => {
  await openTime();
  await screen.findByText(GO);
  await turn('生まれた年 ----', 2027 - 1985 + 1);
  await turn('生まれた月 --', 5);
  await type(PHONE, '09012345678');
};

test('a guest books for three with a number that is proved', async () => {
  await fillForm();
  await type(PHONE, '0901234567');
  await press(GO);
  expect(await screen.findByText('※11桁の電話番号を入力してください')).toBeTruthy();
  expect(await bodies(SEND)).toEqual([]);

  await type(PHONE, '090-1234-5678');
  expect(screen.queryByText('※11桁の電話番号を入力してください')).toBeNull();
  await press(GO);
  await isAt('VerifySMSScreen');
  const contact = { phone_no: '09012345678', birth_date: '1985-05-01' };
  expect(await bodies(SEND)).toEqual([{ send_by: 'SMS', customer_name: '', ...contact }]);

  await type(CODE, '9999');
  expect(await screen.findByText('認証コードが正しくありません。')).toBeTruthy();
  expect(await bodies(BOOK)).toEqual([]);
  for (const version of ['', '_v2']) {
    await backend.next(`treatment_menu/tm_get_reservation_detail${version}`, { fail: 'cut' });
  }
  await type(CODE, '1234');
  await isAt('CompleteBooking');
  // Also where the reservation can't be read.
  expect(await screen.findByText('もう一度読み込む')).toBeOnTheScreen();
  expect(screen.getByText('ご予約が確定しました')).toBeOnTheScreen();
  const [{ reservations }] = await bodies(BOOK);
  const guest = { ...contact, email_address: Environment.GUEST_PLACEHOLDER_EMAIL };
  expect(reservations).toMatchObject([guest, guest, guest]);
  expect(await getVerifiedBookingCacheFromStorage()).toMatchObject({ ...contact, authType: 'SMS' });
});

test('what a guest has chosen beside a time that was taken is chosen beside the next one, once', async () => {
  const foot = async () => (await screen.findByLabelText('足つぼ希望')).props.value;
  await fillForm();
  await fireEvent(screen.getByLabelText('足つぼ希望'), 'valueChange', true);
  await press(GO);
  await isAt('VerifySMSScreen');
  const body = { ErrorTitle: '予約エラー', ErrorDetail: '満席です。' };
  await backend.next(BOOK, { status: 400, body });
  await type(CODE, '1234');
  await press('OK');
  await openTime();
  expect(await foot()).toBe(true);
  await press(GO);
  await type(CODE, '1234');
  await isAt('CompleteBooking');
  await openTime();
  expect(await foot()).toBe(false);
});

test('whoever signs in first takes along what was chosen before', async () => {
  const { dataApiConfirmBooking, ...time } = chosenTime(3);
  const chosen = {
    dataApiConfirmBooking,
    menuShopInfo: { value: 'もみほぐし 60分', menuIds: [4] },
    fromMultiTP: true,
    fromScreen: 'CalendarScreen',
    applyToSCIin15minutes: true,
  };
  await act(async () => NavigationHelper.navigate('ConfirmBooking', { ...time, ...chosen }));
  await press('ログインして予約する');
  expect(front()).toMatchObject({
    place: 'LoginScreen',
    params: { ...chosen, loginAction: 'CONFIRM_BOOKING' },
  });
});

test('no code screen opens without a code; no reservation opens without a booking', async () => {
  await fillForm();
  // Whoever goes back to change the menu has typed it once.
  await act(async () => NavigationHelper.goBack());
  await act(async () => NavigationHelper.navigate('ConfirmBooking', chosenTime(3)));
  await backend.next(SEND, { status: 400, body: { ErrorDetail: '送信できませんでした。' } });
  await press(GO);
  expect(await screen.findByText('送信できませんでした。')).toBeTruthy();
  expect(front().place).toBe('ConfirmBooking');

  await press(GO);
  await isAt('VerifySMSScreen');
  await backend.next(BOOK, { status: 200, body: {} });
  await type(CODE, '1234');
  await waitFor(async () => expect(await bodies(BOOK)).toHaveLength(1));
  expect(front().place).toBe('VerifySMSScreen');
});

test("a guest's booking whose answer was lost is found, and one code is enough", async () => {
  await fillForm();
  await press(GO);
  await isAt('VerifySMSScreen');
  await backend.next(BOOK, { fail: 'cut', isDone: true });
  await backend.next('reservations/get_future_reservation_list', { fail: 'cut' });
  await type(CODE, '1234');
  await screen.findByText(/予約が完了したか確認できませんでした/);
  await press('もう一度試す');
  await isAt('CompleteBooking');
  expect(await bodies(BOOK)).toHaveLength(1);
  expect(await bodies(CHECK)).toHaveLength(1);
  expect(front().params.reservationsID).toEqual({ id: expect.any(Number) });
});

const data = {
  paramsConfirm: chosenTime().dataApiConfirmBooking as never,
  email_address: 'taro@example.com',
  phone_no: '09011112222',
  customer_name: 'ヤマダ タロウ',
  birth_date: '1985-03-15',
};

test('whoever has given an address can choose how the code comes, again after going back', async () => {
  await act(async () => showVerifyCustomerOption(data));
  await press('メールで認証コードを受け取る');
  await isAt('VerifySMSScreen');
  expect(screen.getByText('メールアドレス認証')).toBeTruthy();
  expect(screen.getByText(/^taro@example.com 宛に/)).toBeTruthy();

  await press('戻る');
  await press('SMSで認証コードを受け取る');
  await isAt('VerifySMSScreen');
  expect(screen.getByText(/^09011112222 宛に/)).toBeTruthy();
  await pressTwice('認証コードを再送する');
  await waitFor(async () =>
    expect((await bodies(SEND)).map(({ send_by }) => send_by)).toEqual(['email', 'SMS', 'SMS']),
  );
});

test.each<[string, number, { ErrorTitle?: string; ErrorDetail: string }]>([
  ['with a title', 400, { ErrorTitle: '予約エラー', ErrorDetail: '満席です。' }],
  ['without a title', 500, { ErrorDetail: '満席です。' }],
])('a refused booking leads back to the shop, %s', async (_, status, body) => {
  await act(async () => NavigationHelper.navigate(shopPageOfTab(), { shop_no_detail: '1301' }));
  await act(async () => NavigationHelper.navigate('WeekCalendarTopScreen'));
  await act(async () =>
    NavigationHelper.navigate('VerifySMSScreen', { send_by: 'SMS', data, hideModalVerify: true }),
  );
  await press('認証コードを再送する');
  await waitFor(async () => expect(await bodies(SEND)).toHaveLength(1));
  await backend.next(BOOK, { status, body });
  await type(CODE, '1234');
  if (body.ErrorTitle) {
    expect(await screen.findByText('満席です。')).toBeTruthy();
    await press('OK');
  }
  await waitFor(() => expect(front().place).toMatch(/ShopDetail/));
  expect(front().params).toMatchObject({
    shop_no_detail: '1301',
    ...(!body.ErrorTitle && { isBookingError: true, messageError: '満席です。' }),
  });
  expect(await bodies(CHECK)).toHaveLength(1);
  // The shop's page has no second one below it.
  await act(async () => NavigationHelper.goBack());
  expect(front().place).toBe('TopScreen › ReserveTab');
});
