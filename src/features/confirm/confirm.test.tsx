import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { getReservationDetail } from '@/data/api/reservations';
import { getListInfoTherapistAvaiable } from '@/data/api/therapists';
import { getReservableTimes } from '@/data/api/times';
import { bookingParams } from '@/data/booking/bookingParams';
import { priceText } from '@/data/booking/bookingPrice';
import {
  addRwgToken,
  setTingHighLoadFlag,
  updateFeatureFlags,
  updateWaitingCancelModal,
} from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { setNow } from '@/platform/clock';
import { App, openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { ReservableTimeItem } from '@/types/booking';
import type { NamedShop } from '@/types/bookingRequest';

import type { NextAnswer } from '../../../backend/switches';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ConfirmBooking: jest.requireActual('./booking/ConfirmBooking').ConfirmBooking,
    CompleteBooking: jest.requireActual('@/features/reservation/detail/CompleteBooking')
      .CompleteBooking,
    CancelBooking: jest.requireActual('@/features/reservation/cancelled/CancelBooking')
      .CancelBooking,
  }),
);

jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));

const DATE = '2027-01-08';
const shop = { id: 41, no: '1301', record: { shop_name: '新宿西口', url_type: 1 } };
const openTillFive = { id: 43, no: '1303', record: { shop_name: '池袋東口', url_type: 1 } };

/** What a calendar hands over for a free time. */
async function handedOver(
  wish: Partial<ReservableTimeItem> = { nomination_type: 'NONE' },
  date = DATE,
  at: NamedShop = shop,
) {
  const { nomination_type = 'NONE', therapist_id } = wish;
  const answer = await getReservableTimes({
    shopId: at.id ?? '',
    shopNo: at.no ?? '',
    date,
    treatmentMinutes: 60,
    persons: 1,
    nominationType: nomination_type,
    therapistId: therapist_id,
  });
  const free = answer?.data.data.find((group) => group.color === 'red' && group.time.length > 0);
  return bookingParams({
    shop: at,
    date,
    persons: 1,
    slot: { time: free!.time[0], treatment_minutes: 60, product_ids: '23101060', ...wish },
  });
}

const open = (params: object) => openScreen('ConfirmBooking', params);
const booked = async () => {
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
  expect(await screen.findByText(/予約番号 : R\d+/)).toBeOnTheScreen();
  await idle();
};
const RESERVE = '注意事項に同意して予約する';
const bookings = () => backend.requests('confirm_booking.json');

beforeEach(async () => {
  await signIn('plain');
  dispatch(updateFeatureFlags({ status: 1 }));
  await render(<App />);
});

test('a booking is told over what the customer has opened meanwhile, which stays', async () => {
  const { data: body } = (await confirmBooking(chosenTime().dataApiConfirmBooking))!;
  await open(await handedOver());
  const release = await backend.hold('reservations/confirm_booking.json', { body });
  await press(RESERVE);
  await waitFor(async () => expect(await bookings()).toHaveLength(2));
  await act(async () => NavigationHelper.navigate('PrivacyScreen'));
  await act(release);
  await booked();
  const { routes } = navigationRef.getRootState()!;
  expect(routes.slice(-2).map(({ name }) => name)).toEqual(['PrivacyScreen', 'CompleteBooking']);
});

const ahead = ['coupon/validate_reward.json', 'bingo/get_setting'];
test.each(ahead)('whoever goes back while %s is asked does not book', async (path) => {
  const params = await handedOver();
  const [first] = params.dataApiConfirmBooking.reservations;
  const reservations = [{ ...first, reward_items: [{ reward_item_id: 3000101 }] }];
  const release = await backend.hold(path);
  await open({
    ...params,
    dataApiConfirmBooking: { ...params.dataApiConfirmBooking, reservations },
  });
  await press(RESERVE);
  await waitFor(async () => expect(await backend.requests(path)).toHaveLength(1));
  await act(async () => NavigationHelper.goBack());
  await act(release);
  await idle();
  expect(await bookings()).toHaveLength(0);
});

test.each([0, 1])('a refusal pulls nobody away who has gone on, at status %s', async (status) => {
  dispatch(updateFeatureFlags({ status }));
  await open(await handedOver());
  const ErrorDetail = 'この時間は満席です。';
  const refusal = { status: 400, body: { ErrorDetail } };
  const release = await backend.hold('reservations/confirm_booking.json', refusal);
  await press(RESERVE);
  await waitFor(async () => expect(await bookings()).toHaveLength(1));
  await act(async () => NavigationHelper.navigate('PrivacyScreen'));
  await act(release);
  await screen.findByText(ErrorDetail);
  await press('OK');
  expect(front().place).toBe('PrivacyScreen');
});

test('a member books once with two presses, sees the reservation and cancels it', async () => {
  const params = await handedOver();
  await open({ ...params, modifyAlert: true, oldReservation: { id: 7 } });
  const time = params.dataApiConfirmBooking.reservation_start_time;
  expect(await screen.findByText(`2027/01/08 ${time}`)).toBeOnTheScreen();
  const price = (await screen.findByText(/^[\d,]+ 円$/)).props.children as string;
  expect(price).not.toBe('0 円');
  const offer = { id: 8, shop_id: 41, target_date: DATE, reservation_start_time: time };
  const later = { ...offer, id: 9, reservation_start_time: '23:55' };
  await act(async () => dispatch(updateWaitingCancelModal([offer, later])));

  await pressTwice(RESERVE);
  await booked();
  expect(await bookings()).toHaveLength(1);
  // Nobody waits any longer for what has been booked.
  const [{ body: waiting }] = await backend.requests('delete_reservation_waiting_by_shop');
  expect(waiting).toMatchObject({ id: 7 });
  const settled = await backend.requests('update_flag_reservation_waiting');
  expect(settled.map(({ body }) => body)).toEqual([{ id: 8 }]);
  expect(await screen.findByText(`01月08日 (金) ${time}`)).toBeOnTheScreen();
  const menu = within(screen.getByTestId('section_1'));
  expect(menu.getByText(new RegExp(price.replace(' ', '')))).toBeOnTheScreen();

  const ahead = () => getState().stack.dataHome.reservations;
  await waitFor(() => expect(ahead()).toMatchObject({ reservation_data: [{}] }));
  await press(/キャンセルする/);
  await press('はい');
  expect(await screen.findByText('ご予約をキャンセルしました')).toBeOnTheScreen();
  expect(await screen.findByText('次のご利用はこちらで！')).toBeOnTheScreen();
  await waitFor(() => expect(ahead()).toEqual({ reservation_data: [] }));
  const [pushed] = await backend.requests('push_notification_batch');
  expect(pushed.body).toMatchObject([{ start_datetime: `${DATE} ${time}:00` }]);
});

test('what was had before costs what is shown, with its mattress', async () => {
  const { dataApiConfirmBooking: request, ...params } = await handedOver();
  const again = { product_ids: [23101060, 29900001], if_use_premium_mattress: 1 };
  const reservations = request.reservations.map((person) => ({ ...person, ...again }));
  const menuShopInfo = { value: 'もみほぐし60分', isLastOrder: true };
  await open({ ...params, menuShopInfo, dataApiConfirmBooking: { ...request, reservations } });
  const price = (await screen.findByText(/^[\d,]+ 円$/)).props.children as string;
  const [question] = await backend.requests('get_total_price_booking');
  expect(question.query).toMatchObject({ 'reservations[0][if_use_premium_mattress]': '0' });
  await press(RESERVE);
  await booked();
  const { id } = front().params.reservationsID as { id: number };
  const [{ total_amount_of_price: paid }] = (await getReservationDetail(id))!.data.reservations!;
  expect(priceText(paid, {}, 0)).toBe(price);
});

test('of two who want the last place one gets it, the other hears so and can choose again', async () => {
  const list = await getListInfoTherapistAvaiable(41, DATE);
  const named = list?.data.nomination_list?.find((one) => one.therapist_type === 'PERSONAL');
  const params = await handedOver({
    nomination_type: 'PERSONAL',
    therapist_id: named?.therapist_id,
  });
  await open(params);
  expect(await screen.findByText(named!.therapist_name!)).toBeOnTheScreen();

  await signIn('royal');
  await act(async () => void (await confirmBooking(params.dataApiConfirmBooking)));
  await signIn('plain');
  await idle();
  await press(RESERVE);
  expect(await screen.findByText(/ほかのお客様の予約が入りました/)).toBeOnTheScreen();
  expect(front().place).toBe('ConfirmBooking');
  await press('OK');
  expect(front()).toMatchObject({
    place: 'CalendarScreenV2',
    params: {
      dataShop: { id: 41, shop_no: '1301', shop_name: shop.record.shop_name },
      searchCondition: { target_date: DATE, number_of_customers: 1, treatment_minutes: 60 },
      listTpDefault: [{ therapist_type: 'PERSONAL', therapist_id: named?.therapist_id }],
    },
  });
});

test('new terms are read, accepted once and followed by the booking', async () => {
  await signIn('newTerms');
  await open(await handedOver());
  const agree = () => press('新利用規約・新プライバシーポリシーに同意する');
  const accept = () => screen.getByRole('button', { name: '予約する' });

  await press(RESERVE);
  await screen.findByTestId('terms');
  await agree();
  expect(accept()).toBeDisabled();
  await press('前の画面へ戻る');
  expect(await bookings()).toHaveLength(0);

  await press(RESERVE);
  await fireEvent.scroll(await screen.findByTestId('terms'), {
    nativeEvent: {
      contentOffset: { y: 685 },
      contentSize: { height: 1000 },
      layoutMeasurement: { height: 300 },
    },
  });
  await agree();
  await press('予約する');
  await booked();
  expect(await backend.requests('add_customer_confirm')).toHaveLength(1);
  expect(await bookings()).toHaveLength(1);
});

const BOOK = 'reservations/confirm_booking.json';
const RESERVATIONS = 'reservations/get_booking_history';
/** Once what is booked already is known: by it a new reservation is told from others. */
const openKnowing = async (params: object) => {
  const release = await backend.hold(RESERVATIONS);
  await open(params);
  await act(release);
};

test('a booking that did not reach the server stays on the screen, ready to be sent again', async () => {
  await open(await handedOver());
  await fireEvent.changeText(await screen.findByLabelText('お店への連絡事項'), '肩こりです');
  await backend.next(BOOK, { fail: 'cut' });
  await press(RESERVE);
  expect(await screen.findByText(/予約は完了していません/)).toBeOnTheScreen();
  await press('OK');
  await idle();
  await press(RESERVE);
  await booked();
  expect((await bookings()).at(-1)?.body).toMatchObject({ comment: '肩こりです', is_checkin: 1 });
});

test('a message to the shop outlives a step back, until the time is booked', async () => {
  const params = await handedOver();
  const later = await handedOver({}, '2027-01-09');
  const message = async () => (await screen.findByLabelText('お店への連絡事項')).props.value;
  await open(params);
  await fireEvent.changeText(await screen.findByLabelText('お店への連絡事項'), '肩こりです');
  await act(async () => NavigationHelper.goBack());
  await open(later);
  expect(await message()).toBe('');
  const request = { ...params.dataApiConfirmBooking, reservation_start_time: '20:00' };
  await open({ ...params, dataApiConfirmBooking: request });
  expect(await message()).toBe('肩こりです');
  await press(RESERVE);
  await booked();
  await open({ ...params });
  expect(await message()).toBe('');
});

test.each<[string, NextAnswer]>([
  ['a cut connection', { fail: 'cut' }],
  ['the page of a proxy', { html: '<h1>Bad gateway</h1>' }],
  ['an answer without a reservation', { body: {} }],
  // Browsers repeat by themselves what a cut connection has left without an answer.
  ['the refusal of its repetition', { status: 400, body: { ErrorDetail: '予約が入りました。' } }],
])('a booking whose answer was lost to %s is found and opened, not made twice', async (_, lost) => {
  await openKnowing(await handedOver());
  await backend.next(BOOK, { ...lost, isDone: true });
  await press(RESERVE);
  await booked();
  expect(await bookings()).toHaveLength(1);
});

test('a refused booking is not taken for another reservation at that time', async () => {
  const params = await handedOver();
  await confirmBooking(params.dataApiConfirmBooking);
  await openKnowing(params);
  const ErrorDetail = 'この時間は満席です。';
  await backend.next(BOOK, { status: 400, body: { ErrorDetail } });
  await press(RESERVE);
  expect(await screen.findByText(ErrorDetail)).toBeOnTheScreen();
  expect(front().place).toBe('ConfirmBooking');
});

test.each([400, 500])('a time refused with %s leads back to its week', async (status) => {
  const callBackUpdateParam = jest.fn();
  const params = await handedOver();
  await open({ ...params, fromScreen: 'CalendarScreen', callBackUpdateParam });
  await backend.next(BOOK, { status, body: { ErrorDetail: 'この時間は満席です。' } });
  await press(RESERVE);
  await press('OK');
  expect(front().place).toBe('WeekCalendarTopScreen');
  expect(front().params).toMatchObject({
    paramReservation: { target_date: DATE },
    callBackUpdateParam,
  });
});

test('what was chosen beside a refused time is chosen beside the next one', async () => {
  const params = await handedOver();
  const coupon = '60分以上で500円引き';
  const foot = () => screen.getByLabelText('足つぼ希望').props.value;
  const mask = () => screen.getByLabelText('温熱アイマスク');
  await open(params);
  await fireEvent(screen.getByLabelText('足つぼ希望'), 'valueChange', true);
  await fireEvent(mask(), 'valueChange', true);
  await press('ご利用可能なクーポン');
  await press(coupon);
  await press('選択したクーポンを適用する');
  await fireEvent.changeText(screen.getByLabelText('お店への連絡事項'), '肩こりです');
  await backend.next(BOOK, { status: 400, body: { ErrorDetail: 'この時間は満席です。' } });
  await press(RESERVE);
  // Without what is given up before one looks for another time.
  await pressOn(await screen.findByLabelText('閉じる'));
  await fireEvent(mask(), 'valueChange', false);
  await act(async () => NavigationHelper.goBack());
  await backend.next('reservations/get_premium_mattress_and_msg_foot', { status: 500 });
  // Also where only another length is free.
  const longer = { treatment_minutes: 75, product_ids: '23101075' };
  await open(await handedOver(longer, '2027-01-09'));
  expect(foot()).toBe(true);
  expect(mask().props.value).toBe(false);
  // Whether it can be had isn't known, but one can do without it.
  expect(screen.getByLabelText('足つぼ希望')).toBeEnabled();
  expect(screen.getByText(coupon)).toBeOnTheScreen();
  expect(screen.getByLabelText('お店への連絡事項').props.value).toBe('肩こりです');
  // Not beside one that is looked for later.
  await act(async () => NavigationHelper.goBack());
  await open(params);
  expect(foot()).toBe(false);
});

test('the calendar after a refused time takes what is chosen there to the same shop page', async () => {
  const callBackUpdateParam = jest.fn();
  await open({ ...(await handedOver()), callBackUpdateParam });
  await backend.next(BOOK, { status: 400, body: { ErrorDetail: 'この時間は満席です。' } });
  await press(RESERVE);
  await press('OK');
  expect(front()).toMatchObject({ place: 'CalendarScreenV2', params: { callBackUpdateParam } });
});

test('a refused time of a visit offer leads back to the offer, with its coupon', async () => {
  const offer = { reward_items: { reward_item_id: 3000101 } };
  await open({ ...(await handedOver()), offer });
  await backend.next(BOOK, { status: 400, body: { ErrorDetail: 'この時間は満席です。' } });
  await press(RESERVE);
  await press('OK');
  expect(front()).toMatchObject({ place: 'CalendarScreenV2', params: offer });
});

test('the older shop page goes on with the search of a refused booking', async () => {
  await act(async () => void dispatch(updateFeatureFlags({ status: 0 })));
  await act(async () =>
    NavigationHelper.navigate('ShopDetailTopScreen', { shop_no_detail: '1301' }),
  );
  await act(async () => NavigationHelper.navigate('WeekCalendarTopScreen'));
  await open({ ...(await handedOver()), fromScreen: 'CalendarScreen' });
  await backend.next(BOOK, { status: 400, body: { ErrorDetail: 'この時間は満席です。' } });
  await press(RESERVE);
  await waitFor(() => expect(front().params).toMatchObject({ isBookingError: true }));
  expect(front().params).toMatchObject({
    paramsCallBack: { targetDate: { targetDateEN: DATE }, numberOfCustomers: 1 },
  });
  await act(async () => NavigationHelper.goBack());
  expect(front().place).toBe('TopScreen › ReserveTab');
});

test('while nobody knows whether it was booked, another press only looks', async () => {
  await openKnowing(await handedOver());
  await backend.next(BOOK, { fail: 'cut', isDone: true });
  await backend.next(RESERVATIONS, { fail: 'cut' });
  await press(RESERVE);
  expect(await screen.findByText(/予約が完了したか確認できませんでした/)).toBeOnTheScreen();
  await press('OK');
  await idle();
  await press(RESERVE);
  await booked();
  expect(await bookings()).toHaveLength(1);
});

test('whoever then books another time is first shown the booking that was made', async () => {
  await openKnowing(await handedOver());
  await backend.next(BOOK, { fail: 'cut', isDone: true });
  await backend.next(RESERVATIONS, { fail: 'cut' });
  await press(RESERVE);
  await screen.findByText(/予約が完了したか確認できませんでした/);
  await press('OK');
  await act(async () => NavigationHelper.goBack());

  await openKnowing(await handedOver(undefined, '2027-01-09'));
  await press(RESERVE);
  await screen.findByText(/先ほどのご予約が完了していました/);
  await press('OK');
  await booked();
  expect(await bookings()).toHaveLength(1);

  // Who wants both books the other one, too.
  await press('戻る');
  await press(RESERVE);
  await waitFor(async () => expect(await bookings()).toHaveLength(2));
});

test('a wish for a quiet treatment is known also where the home has not read it', async () => {
  await backend.next('accounts/account_settings.json', {
    body: [{ AccountSetting: { setting_id: '32', setting_value: '1' } }],
  });
  await open(await handedOver());
  await press(RESERVE);
  await booked();
  const [{ body }] = await bookings();
  expect(body).toHaveProperty('reservations.0.if_want_to_have_conversation', 'LEAST');
});

test('a booking that is opened while another one is in front begins anew', async () => {
  await open(await handedOver());
  const message = () => screen.findByLabelText('お店への連絡事項');
  await fireEvent.changeText(await message(), '肩こりです');
  await open(await handedOver(undefined, '2027-01-07'));
  expect((await message()).props.value).toBe('');
  const asked = await backend.requests('treatment_menu/tm_available_courses_minutes');
  expect(asked.at(-1)?.query).toMatchObject({ target_date: '2027-01-07' });
});

test('a reservation that can not be read after the booking is no failed booking', async () => {
  const DETAIL = 'treatment_menu/tm_get_reservation_detail';
  await open(await handedOver());
  const late = { fail: 'cut', delay: 1000 } as const;
  for (const version of ['', '_v2']) await backend.next(DETAIL + version, late);
  await press(RESERVE);
  // Not only once the reading has failed.
  expect(await screen.findByText('ご予約が確定しました')).toBeOnTheScreen();
  expect(screen.queryByText('もう一度読み込む')).toBeNull();
  await press('もう一度読み込む');
  await booked();
});

test('a cancellation whose answer was lost is seen to be one', async () => {
  await open(await handedOver());
  await press(RESERVE);
  await booked();
  const cancel = async () => {
    await press(/キャンセルする/);
    await press('はい');
  };
  await backend.next('reservations/reservation_cancel', { fail: 'cut' });
  await cancel();
  expect(await screen.findByText(/予約はキャンセルされていません/)).toBeOnTheScreen();
  await press('OK');
  await idle();
  await backend.next('reservations/reservation_cancel', { status: 502, isDone: true });
  await cancel();
  expect(await screen.findByText('ご予約をキャンセルしました')).toBeOnTheScreen();
  expect(await backend.requests('reservation_cancel')).toHaveLength(2);
});

test('what could not be read is no 0 yen and no refusal, and can be read again', async () => {
  const PRICE = 'reservations/get_total_price_booking';
  await backend.next(PRICE, { html: '<h1>Bad gateway</h1>' });
  await backend.next('reservations/get_premium_mattress_and_msg_foot', { status: 500 });
  await backend.next('sco_list_coupons', { status: 500 });
  await open(await handedOver());
  expect(await screen.findAllByText('もう一度読み込む')).toHaveLength(3);
  expect(screen.queryByText(/円$/)).toBeNull();
  expect(screen.queryByText(/利用はできません/)).toBeNull();

  await pressOn(screen.getAllByText('もう一度読み込む')[0]);
  expect(await screen.findByText('適用なし')).toBeOnTheScreen();
  await idle();
  await press('もう一度読み込む');
  await idle();
  expect(screen.getByLabelText('足つぼ希望')).toBeEnabled();
  await press('もう一度読み込む');
  expect(await screen.findByText(/^[1-9][\d,]+ 円$/)).toBeOnTheScreen();
});

test('what the way has left out of the shop is read, and each price asked for once', async () => {
  const quiet = { id: 74, no: '2706' };
  await open(await handedOver(undefined, DATE, quiet));
  expect(await screen.findByText('**** 円')).toBeOnTheScreen();
  expect(screen.getByText(/ご来店前にご確認ください/)).toBeOnTheScreen();
  const questions = (await backend.requests('reservations/get_total_price_booking')).map(
    ({ query }) => JSON.stringify(query),
  );
  expect(new Set(questions).size).toBe(questions.length);
});

test('whoever has no account any more is told and signed out', async () => {
  const gone = { status: 400, body: {} };
  const release = await backend.hold('customers/check_customer_deleted', gone);
  await open(await handedOver());
  await act(release);
  await press(RESERVE);
  expect(await screen.findByText('セッション切れ')).toBeOnTheScreen();
  expect(await bookings()).toHaveLength(0);
  await press('OK');
  await waitFor(() => expect(front().place).toMatch(/^TopScreen/));
  expect(getState().auth.userInfo).toBeNull();
  expect(screen.queryByText('セッション切れ')).toBeNull();
});

test('only an answer releases a coupon; one that no longer applies is named and left out', async () => {
  const CHECK = 'coupon/validate_reward.json';
  const params = await handedOver();
  const [first] = params.dataApiConfirmBooking.reservations;
  const offer = { ...first, reward_items: [{ reward_item_id: 3000101 }] };
  await open({
    ...params,
    dataApiConfirmBooking: { ...params.dataApiConfirmBooking, reservations: [offer] },
  });
  // Without an answer nobody knows, and the coupon stays.
  for (const lost of [{ fail: 'cut' }, { status: 500 }, { html: '<h1>工事中</h1>' }] as const) {
    await backend.next(CHECK, lost);
    await press(RESERVE);
    await press('OK');
    await idle();
  }
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 1 })));
  await press(RESERVE);
  await idle();
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 0 })));
  expect(screen.queryByText(/以下のクーポンが解除されました/)).toBeNull();
  expect(await bookings()).toHaveLength(0);

  await backend.next(CHECK, { status: 200, body: { data: false } });
  await press(RESERVE);
  expect(await screen.findByText(/以下のクーポンが解除されました/)).toBeOnTheScreen();
  await pressOn(await screen.findByLabelText('閉じる'));
  await idle();
  expect(await bookings()).toHaveLength(0);

  await backend.next(CHECK, { status: 200, body: { data: false } });
  await press(RESERVE);
  await screen.findByText(/以下のクーポンが解除されました/);
  await press('OK');
  await booked();
  const [{ body }] = await bookings();
  expect(body).toMatchObject({ is_booking_offer: true, reservations: [{ reward_items: [] }] });
});

test.each([
  ['is booked', [45, 60], { 23101: 23101045, 23102: 23102015 }],
  ['stays off where no shorter course goes with it', [60], { 23101: '23101060' }],
])('the foot treatment that is usual in a shop %s', async (_, lengths, products) => {
  const course = (id: number) => ({ id, treatment_minutes: id % 1000 });
  await backend.next('treatment_menu/tm_available_courses_minutes', {
    body: {
      1: { is_body: 1, products: lengths.map((minutes) => course(23101000 + minutes)) },
      2: { is_foot: 1, products: [course(23102015)] },
    },
  });
  await backend.next('reservations/get_premium_mattress_and_msg_foot', {
    body: { premium_mattress: 1, massage_foot: 1, massage_foot_default: 1 },
  });
  await backend.next('treatment_menu/tm_get_history_menu', { body: {}, delay: 500 });
  await open(await handedOver());
  const isOn = lengths.length > 1;
  expect(screen.getByLabelText('足つぼ希望').props.value).toBe(isOn);
  await waitFor(async () => {
    const prices = await backend.requests('reservations/get_total_price_booking');
    expect(prices.at(-1)?.query).toMatchObject({ massage_foot: isOn ? '15' : '0' });
  });
  await press(RESERVE);
  await booked();
  const [{ body }] = await bookings();
  expect(body).toHaveProperty('reservations.0.product_ids', products);
});

test('options that take all the time leave none for the feet', async () => {
  const option = (id: number, name: string, product_id: string) => ({
    id,
    name,
    is_combined: 1,
    pm_displayed: 1,
    select_items: [{ product_id, treatment_minutes: 30 }],
  });
  await backend.next('treatment_menu/get_trial_option_of_shop.json', {
    body: { data: [option(1, '頭', '23103030'), option(2, '手', '23104030')] },
  });
  await open(await handedOver());
  for (const name of ['足つぼ希望', '頭', '手']) {
    await fireEvent(await screen.findByLabelText(name), 'valueChange', true);
  }
  await idle();
  expect(screen.getByLabelText('足つぼ希望').props.value).toBe(false);

  await press(RESERVE);
  await booked();
  const [{ body }] = await bookings();
  expect(body).toHaveProperty('reservations.0.product_ids', {
    23103030: 23103030,
    23104030: 23104030,
  });
});

test('the price is that of the last choice, however late another one comes', async () => {
  await open(await handedOver());
  const price = (await screen.findByText(/^[\d,]+ 円$/)).props.children as string;
  const toggle = async (isOn: boolean) =>
    fireEvent(await screen.findByLabelText('足つぼ希望'), 'valueChange', isOn);
  const path = 'reservations/get_total_price_booking';
  const before = (await backend.requests(path)).length;
  const release = await backend.hold(path, { body: { data: '9,999' } });
  await toggle(true);
  await waitFor(async () => expect(await backend.requests(path)).toHaveLength(before + 1));
  await toggle(false);
  await act(release);
  expect(await screen.findByText(price)).toBeOnTheScreen();
});

test.each([
  ['by day', '2027-01-06T10:02', shop, /^2027\/01\/06 10:[01]/],
  ['after midnight', '2027-01-07T01:20', openTillFive, /^2027\/01\/06 25:[23]/],
])('who books in front of the shop can check in at once, %s', async (_, now, at, start) => {
  setNow(now);
  await backend.switch({ now });
  dispatch(addRwgToken('from-the-map'));
  await open({ ...(await handedOver(undefined, '2027-01-06', at)), applyToSCIin15minutes: true });
  expect(await screen.findByText(start)).toBeOnTheScreen();
  await press(RESERVE);
  await booked();
  await waitFor(async () =>
    expect(await backend.requests('conversion')).toMatchObject([
      { body: { rwg_token: 'from-the-map' } },
    ]),
  );
  expect(getState().stack.rwgToken).toBe('');

  await press('スマートチェックインに進む');
  const { place, params } = front();
  expect(place).toBe('WebViewScreen');
  expect(params.uri).toMatch(new RegExp(`/checkin/\\?shop_id=${at.id}&members_card_no=\\d+`));
  const { checkGoBack } = params as { checkGoBack: (page: { url: string }) => boolean };
  expect(checkGoBack({ url: 'https://checkin.example/menu' })).toBe(true);
  await act(async () => expect(checkGoBack({ url: 'https://x.example/disconnect' })).toBe(false));
  expect(front().place).toBe('TopScreen › ReserveTab');
});

test('no way leads back into what was booked: only the tabs lie below', async () => {
  await act(async () =>
    NavigationHelper.open(['BottomTabs', 'TopScreen', 'WeekCalendarTopScreen']),
  );
  await open({ ...(await handedOver(undefined, '2027-01-06')), applyToSCIin15minutes: true });
  await press(RESERVE);
  await booked();
  await press('まだ店舗に到着していない');
  await act(async () => NavigationHelper.goBack());
  expect(front().place).toBe('TopScreen › ReserveTab');
});
