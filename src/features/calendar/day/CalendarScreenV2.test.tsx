import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { bookedShop } from '@/data/shops/bookedShop';
import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { setNow } from '@/platform/clock';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { inOwnTime } from '@/testing/ownTime';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';
import type { SlotDay, SlotPoint } from '@/types/booking';

import type { CalendarParams } from './useDayCalendar';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    CalendarScreenV2: jest.requireActual('./CalendarScreenV2').CalendarScreenV2,
  }),
);

jest.mock('@/platform/localNotifications', () => ({ askForNotifications: async () => true }));

const GRID = 'reservations/get_all_slot_time_in_day';
const THERAPISTS = 'reservations/get_therapists_available';
const MINUTES = 'treatment_menu/tm_available_body_courses_minutes';
const UPDATE = 'reservations/reservation_update';
const RESET = /検索条件を解除しました/;

const dataShop = bookedShop({ id: 43, no: '1303', record: { shop_name: '池袋東口店' } });

const slot = (point_time: string, more: Partial<SlotPoint> = {}): SlotPoint => ({
  point_time,
  slot_time: 3,
  slot_time_suggest: { slot_time: 0 },
  is_booking: true,
  cancel_waiting: 1,
  ...more,
});

const grid = (list_time: SlotPoint[]) => {
  const data: SlotDay = { business_hour_start: '11:00', business_hour_end: '12:00', list_time };
  return { body: { data } };
};
/** The next grid that is asked for. */
const answerDay = (list: SlotPoint[]) => backend.next(GRID, grid(list));

const ring = (time: string) => `${time} 予約できます`;
const therapist = (id: number, name: string, gender: 1 | 2) => ({
  therapist_id: id,
  therapist_type: 'PERSONAL' as const,
  therapist_name: name,
  nomination_fee: 300,
  therapist_gender: gender,
  gender,
});
const list = [
  { therapist_id: null, therapist_type: 'NONE', therapist_name: '指名しない', nomination_fee: 0 },
  { therapist_id: null, therapist_type: 'MALE', therapist_name: '男性', nomination_fee: 100 },
  therapist(5, '佐藤', 1),
  therapist(6, '長谷川原太郎', 2),
];
const offered = (nomination_list: object[]) => ({
  body: { nomination_list, male_therapist_count: 1, female_therapist_count: 2 },
});
const answerTherapists = (list: object[]) => backend.next(THERAPISTS, offered(list));

const open = async (params: Partial<CalendarParams> = {}) => {
  await render(<App />);
  await act(async () => NavigationHelper.navigate('CalendarScreenV2', { dataShop, ...params }));
};
const asked = async () => (await backend.requests(GRID)).map(({ query }) => query);
const tap = async (label: string) => pressOn(await screen.findByLabelText(label));
const isShown = (text: string | RegExp) => screen.findByText(text);

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await signIn();
  dispatch(
    updateParamsLoadHome({
      treatment_minutes: 60,
      number_of_customers: 1,
      target_date: '2027-01-06',
    }),
  );
});

test('a tapped quarter goes on to the confirmation with its earliest time', async () => {
  await answerDay([slot('11:00', { slot_time: 1 }), slot('11:05'), slot('11:10')]);
  const callBackUpdateParam = jest.fn();
  await open({ callBackUpdateParam });
  await tap(ring('11:05'));
  await isShown('最短予約可能時間');
  await isShown('池袋東口店\n2027/01/06 (水)    11:05');
  await press('メニュー選択画面へ進む');
  expect(front()).toMatchObject({
    place: 'ConfirmBooking',
    params: {
      dataApiConfirmBooking: { shop_id: 43, reservation_start_time: '11:05' },
      callBackUpdateParam,
    },
  });
  const [query] = await asked();
  expect(query).toEqual({
    reserved_from: 'APP',
    minutes_interval: '5',
    treatment_minutes: '60',
    shop_id: '43',
    target_date: '2027-01-06',
    product_id: '23101060',
    number_of_customers: '1',
    shop_no: '1303',
    start_time: '',
    end_time: '',
    is_display_banner_calendar: 'false',
    'reservations[0][nomination_type]': 'NONE',
    'reservations[0][therapist_id]': '',
  });
});

test('whoever goes back takes what was chosen last to the shop', async () => {
  const callBackUpdateParam = jest.fn();
  await answerDay([slot('11:00')]);
  await answerTherapists(list);
  await open({ callBackUpdateParam });
  await press('75分');
  await press('2名');
  // A day without that length loses nothing of it.
  await backend.next(MINUTES, { body: { data: [{ id: '23101060', treatment_minutes: 60 }] } });
  await tap('2027/01/07 (木)');
  await isShown('施術分数をお選びください');
  await act(async () => NavigationHelper.goBack());
  expect(callBackUpdateParam.mock.calls).toMatchObject([
    [
      {
        targetDate: { targetDateEN: '2027-01-07' },
        coursesMinutes: { treatment_minutes: 75 },
        numberOfCustomers: 2,
        listTherapist: [{ therapist_type: 'NONE' }, { therapist_type: 'NONE' }],
      },
    ],
  ]);
});

test('quick changes ask once, and the old times cannot be pressed meanwhile', async () => {
  await answerDay([slot('11:00')]);
  await open();
  const old = await screen.findByLabelText(ring('11:00'));
  await answerDay([slot('11:15')]);
  await inOwnTime(async (pass) => {
    await press('75分');
    await pass(600);
    await press('90分');
    await pass(600);
    await press('2名');
    await pressOn(old);
    expect(screen.queryByText('最短予約可能時間')).toBeNull();
    await pass(700);
  });
  expect(await screen.findByLabelText(ring('11:15'))).toBeOnTheScreen();
  expect(screen.queryByLabelText(ring('11:00'))).toBeNull();
  const queries = await asked();
  expect(queries).toHaveLength(2);
  expect(queries[1]).toMatchObject({ treatment_minutes: '90', number_of_customers: '2' });

  // A look back needs no waiting.
  await press('1名');
  await press('60分');
  expect(screen.getByLabelText(ring('11:00'))).toBeOnTheScreen();
});

test('an answer for other conditions is not shown when it comes late', async () => {
  const release = await backend.hold(GRID, grid([slot('11:00')]));
  await open();
  await waitFor(async () => expect(await asked()).toHaveLength(1));
  await answerDay([slot('11:30')]);
  await press('75分');
  expect(await screen.findByLabelText(ring('11:30'))).toBeOnTheScreen();
  await act(release);
  expect(screen.queryByLabelText(ring('11:00'))).toBeNull();
  expect(screen.getByLabelText(ring('11:30'))).toBeOnTheScreen();
});

test('a time goes as it passes; who comes back to the app finds what is free now', async () => {
  await answerDay([slot('11:00'), slot('11:30')]);
  await open();
  await screen.findByLabelText(ring('11:00'));
  await act(async () => setNow('2027-01-06T11:00'));
  expect(screen.queryByLabelText(ring('11:00'))).toBeNull();
  expect(screen.getByLabelText(ring('11:30'))).toBeOnTheScreen();

  await answerDay([slot('11:45')]);
  await returnToApp();
  expect(await screen.findByLabelText(ring('11:45'))).toBeOnTheScreen();
  expect(screen.queryByLabelText(ring('11:30'))).toBeNull();

  // The next morning the day itself has gone by.
  setNow('2027-01-07T09:00');
  await returnToApp();
  await waitFor(async () =>
    expect((await asked()).at(-1)).toMatchObject({ target_date: '2027-01-07' }),
  );
});

test('a failed load says so and can be tried again', async () => {
  await backend.next(GRID, { status: 500 });
  await open();
  await isShown('読み込めませんでした');
  await answerDay([slot('11:00')]);
  await press('もう一度読み込む');
  expect(await screen.findByLabelText(ring('11:00'))).toBeOnTheScreen();
});

test.each([
  ['who wants nobody by name can book', undefined, true],
  ['who wants somebody waits for another try', therapist(5, '佐藤', 1), false],
])('without the list of therapists %s', async (_, tpDefault, isFree) => {
  await backend.next(THERAPISTS, { html: '<p>proxy</p>' });
  await backend.next(GRID, { ...grid([slot('11:00')]), times: 2 });
  await open({ tpDefault });
  await isShown('読み込めませんでした');
  if (isFree) expect(await screen.findByLabelText(ring('11:00'))).toBeEnabled();
  else expect(await asked()).toEqual([]);
  expect(screen.queryByText('指名')).toBeNull();
  await answerTherapists(list);
  await press('もう一度読み込む');
  await isShown('指名');
  expect(await screen.findByLabelText(ring('11:00'))).toBeOnTheScreen();
});

test('times that can not be read anew stay, with another try beside them', async () => {
  await answerDay([slot('11:00')]);
  await open();
  await screen.findByLabelText(ring('11:00'));
  await backend.next(GRID, { status: 500 });
  await returnToApp();
  await isShown('読み込めませんでした');
  expect(screen.getByLabelText(ring('11:00'))).toBeEnabled();
  await answerDay([slot('11:15')]);
  await press('もう一度読み込む');
  expect(await screen.findByLabelText(ring('11:15'))).toBeOnTheScreen();
  expect(screen.queryByText('読み込めませんでした')).toBeNull();
});

test.each([
  ['are offered, none chosen', {}, '60分', '施術分数をお選びください'],
  [
    'are no match for an offer',
    { type: 'visit_offer' },
    undefined,
    /ご希望の分数の受付がありません/,
  ],
])('shorter courses than the one searched for %s', async (_, offer, chip, text) => {
  await backend.next(MINUTES, { body: { data: [{ id: '23101060', treatment_minutes: 60 }] } });
  await open({ searchCondition: { treatment_minutes: 90, target_date: '2027-01-06', ...offer } });
  await isShown(text);
  if (chip) expect(screen.getByText(chip)).toBeOnTheScreen();
  else expect(screen.queryByText('60分')).toBeNull();
  expect(screen.queryByText('読み込めませんでした')).toBeNull();
});

test('says that a day is full, and that the wanted minutes are not offered', async () => {
  await answerDay([slot('11:00', { slot_time: 0 })]);
  await open({ searchCondition: { treatment_minutes: 90 } });
  await isShown('この日は空きがありません');
  expect(screen.getByLabelText('11:00 キャンセル待ちができます')).toBeOnTheScreen();
  expect(screen.queryByText('60分')).toBeNull();

  await backend.next(MINUTES, { body: { data: [{ id: '23101120', treatment_minutes: 120 }] } });
  await tap('2027/01/07 (木)');
  await isShown('施術分数をお選びください');

  await backend.next(MINUTES, { body: {} });
  await tap('2027/01/08 (金)');
  await isShown('読み込めませんでした');
  await press('もう一度読み込む');
  await isShown('90分');
});

describe('nominations', () => {
  const wanted = (therapist_id: number) => ({ tpDefault: therapist(therapist_id, '佐藤', 1) });

  test('whoever opened the calendar for a therapist finds them chosen, if they work', async () => {
    await answerTherapists(list);
    await open(wanted(5));
    await isShown('佐藤 (300円)');
    expect(screen.queryByText(RESET)).toBeNull();
    await waitFor(async () => expect(await asked()).toHaveLength(1));
    expect((await asked())[0]).toMatchObject({
      'reservations[0][nomination_type]': 'PERSONAL',
      'reservations[0][therapist_id]': '5',
    });
  });

  test('and is told when they do not', async () => {
    await answerTherapists(list);
    await open(wanted(99));
    await isShown(RESET);
    expect(screen.getByText('指名しない')).toBeOnTheScreen();
  });

  test('a therapist who is off on another day gives way to nobody before the times are asked for', async () => {
    await answerTherapists(list);
    await open(wanted(5));
    await isShown('佐藤 (300円)');
    const release = await backend.hold(THERAPISTS, offered(list.slice(0, 2)));
    await tap('2027/01/07 (木)');
    await act(release);
    await isShown(RESET);
    await waitFor(async () => expect(await asked()).not.toHaveLength(0));
    const next = (await asked()).filter(({ target_date }) => target_date === '2027-01-07');
    expect(next.map((query) => query['reservations[0][nomination_type]'])).toEqual(['NONE']);
  });

  test.each([
    ['the app', returnToApp],
    [
      'another screen',
      async () => {
        await act(async () => NavigationHelper.navigate('ChooseMenuScreen'));
        await act(async () => NavigationHelper.goBack());
      },
    ],
  ])('one that was chosen here is kept by who comes back from %s', async (_, leaveAndReturn) => {
    for (let visit = 0; visit < 2; visit += 1) await answerTherapists(list);
    await open(wanted(5));
    await pressOn(await isShown('佐藤 (300円)'));
    await tap('男性');
    await isShown('男性 (100円)');
    await leaveAndReturn();
    await waitFor(async () => expect(await backend.requests(THERAPISTS)).toHaveLength(2));
    await idle();
    expect(screen.getByText('男性 (100円)')).toBeOnTheScreen();
  });

  test("whoever's day is tapped on a card is asked for, also when that day's list can't be read", async () => {
    const entries = { data: [{ date: '2027-01-08', is_entry: true }] };
    await backend.next('therapists/get_therapist_calendar_entry', { body: entries });
    await open({ dataShop: bookedShop({ id: 41, no: '1301' }) });
    await pressOn(await isShown('指名しない'));
    await tap('石田さんのカードを見る');
    const day = await screen.findByLabelText('1/8 入店予定あり');
    await backend.next(THERAPISTS, { status: 500 });
    await pressOn(day);
    await waitFor(async () =>
      expect((await asked()).at(-1)).toMatchObject({
        target_date: '2027-01-08',
        'reservations[0][therapist_id]': '4101',
      }),
    );
    await isShown('読み込めませんでした');
    await press('もう一度読み込む');
    await waitFor(() => expect(screen.queryByText('読み込めませんでした')).toBeNull());
    expect(screen.getByText('石田 (300円)')).toBeOnTheScreen();
  });

  test('of two days tapped quickly only the last one counts', async () => {
    await answerTherapists(list);
    await open(wanted(5));
    await isShown('佐藤 (300円)');
    const offers = async () => (await backend.requests(THERAPISTS)).length;
    const before = await offers();
    const release = await backend.hold(THERAPISTS, offered(list.slice(0, 2)));
    await tap('2027/01/07 (木)');
    await waitFor(async () => expect(await offers()).toBe(before + 1));
    await answerTherapists(list);
    await tap('2027/01/08 (金)');
    await act(release);
    expect(screen.queryByText(RESET)).toBeNull();
    expect(screen.getByText('佐藤 (300円)')).toBeOnTheScreen();
  });

  test('one man for two persons', async () => {
    await answerTherapists(list);
    await open({ searchCondition: { number_of_customers: 2 } });
    await isShown('指名1人目');
    const [first, second] = screen.getAllByText('指名しない');
    await pressOn(first);
    await tap('男性');
    await isShown('男性 (100円)');
    await pressOn(second);
    expect(screen.getByLabelText('男性')).toBeDisabled();
    expect(screen.getByLabelText('佐藤')).toBeDisabled();
    expect(screen.getByLabelText('長谷川原太郎')).toBeEnabled();
    await press('1名');
    await press('2名');
    expect(screen.getByText('指名しない')).toBeOnTheScreen();
  });
});

describe('a full quarter', () => {
  const WAITING = 'reservations/get_reservation_waiting_by_shop';
  const HERE = '設定する';
  const SEVERAL = '条件を複数設定する';
  const openFull = async (existing: object | null, time = '11:15') => {
    await backend.next(WAITING, { body: { data: existing } });
    await answerDay([slot(time, { slot_time: 0, is_booking: false })]);
    await open();
    await tap(`${time} キャンセル待ちができます`);
  };

  test('can be watched at once', async () => {
    await openFull(null);
    await isShown('2027/01/06 (水)\n11:15~11:25');
    await press(HERE);
    await waitFor(() => expect(front().place).toBe('NotificationConfirmationScreen'));
    expect(front().params).toMatchObject({
      flagAddReservationWaiting: true,
      searchConditonObj: { selectedDate: '11:15', selectedTime: '11:25', shop_no: '1303' },
      dataConfirmBooking: { reservation_start_time: '11:15', treatment_minutes: 60 },
    });
  });

  test('leads guests through the login', async () => {
    dispatch(clearAllDataAuth());
    await openFull(null, '12:00');
    // Nothing starts after the closing time.
    await isShown('2027/01/06 (水)\n12:00');
    await press(HERE);
    await waitFor(() => expect(front().place).toBe('LoginScreen'));
    expect(front().params).toMatchObject({ loginAction: 'CONFIRM_ALERT' });
  });

  test.each([
    [HERE, 'NotificationConfirmationScreen', { flagAddReservationWaiting: false }],
    [SEVERAL, 'NotificationSettingScreen', { fromToTabBookingShopNear: true }],
  ])('"%s" asks before it changes the request that is there', async (button, place, params) => {
    await openFull({ id: 7, target_date: '2027-01-09' });
    await press(button);
    await isShown(/すでにこの店舗はキャンセル待ち通知が設定されています/);
    await press('OK');
    await waitFor(() => expect(front().place).toBe(place));
    expect(front().params).toMatchObject({ ...params, modify: true, oldReservation: { id: 7 } });
    expect(front().params).not.toHaveProperty('timeSelected');
  });

  test('is not watched while notifications are off', async () => {
    dispatch(updateUserInfo({ push_noti: '0' }));
    await openFull(null);
    await press(SEVERAL);
    await isShown(/通知の設定がオフ/);
    await press('OK');
    await waitFor(() => expect(front().place).toBe('TopScreen › SettingEmailNotificationOn'));
  });
});

describe('an existing reservation', () => {
  const dataUpdate = {
    shop_id: dataShop.id,
    max_pax: 2,
    treatment_minutes: 60,
    target_date: '2027-01-06',
    reservations: [900, 901].map((reservation_id) => ({
      reservation_id,
      nomination_type: 'NONE' as const,
      product_ids: { 23101060: '23101060' },
    })),
  };
  const done = { place: 'CompleteBooking', params: { reservationsID: { id: 900 } } };
  const move = async (minutes: string) => {
    await answerDay([slot('11:00')]);
    await render(<App />);
    await act(async () => {
      NavigationHelper.navigate('CompleteBooking', { ...done.params, shopNo: '1303' });
      NavigationHelper.navigate('CalendarScreenV2', { dataShop, dataUpdate });
    });
    await isShown(minutes);
    await isShown(minutes);
    await press(minutes);
    await tap(ring('11:00'));
    // What it does is told before it is sent.
    await isShown(
      minutes === '60分' ? /料金: \d+,\d{3} 円/ : /メニューは「もみほぐし90分」に変わります/,
    );
    expect(await backend.requests(UPDATE)).toEqual([]);
    await press('この時間で予約変更をする');
  };

  test("moves to a day that is tapped on a therapist's card", async () => {
    const entries = { data: [{ date: '2027-01-08', is_entry: true }] };
    await backend.next('therapists/get_therapist_calendar_entry', { body: entries });
    const shop = bookedShop({ id: 41, no: '1301', record: { shop_name: '新宿西口店' } });
    await open({ dataShop: shop, dataUpdate: { ...dataUpdate, shop_id: shop.id } });
    await pressOn((await screen.findAllByText('指名しない'))[1]);
    await tap('石田さんのカードを見る');
    await pressOn(await screen.findByLabelText('1/8 入店予定あり'));
    expect(screen.queryByText('カレンダー予約')).toBeNull();
    await isShown('石田 (300円)');
    await waitFor(async () =>
      expect((await asked()).at(-1)).toMatchObject({
        target_date: '2027-01-08',
        'reservations[0][nomination_type]': 'NONE',
        'reservations[1][therapist_id]': '4101',
        'reservations[1][reservation_id]': '901',
      }),
    );
  });

  test('keeps a therapist who is not listed on its own day, and on no other', async () => {
    const [first, second] = dataUpdate.reservations;
    const nomination = { nomination_type: 'PERSONAL' as const, therapist_id: 99 };
    const named = { ...second, ...nomination, nomination_name: '古川', nomination_fee: 300 };
    await open({ dataUpdate: { ...dataUpdate, reservations: [first, named] } });
    await isShown('古川 (300円)');
    await press('6');
    await idle();
    await returnToApp();
    await idle();
    expect(screen.getByText('古川 (300円)')).toBeOnTheScreen();
    expect(screen.queryByText(RESET)).toBeNull();
    // Also when the list of the other day is read at the second try only.
    await backend.next(THERAPISTS, { status: 500 });
    await press('7');
    await press('もう一度読み込む');
    await isShown(RESET);
    expect(screen.queryByText('古川 (300円)')).toBeNull();
  });

  test('moves, and is shown at its new time', async () => {
    await backend.next(UPDATE, { body: { data: [{ reservation_id: 900 }] } });
    await move('60分');
    await waitFor(() => expect(front()).toMatchObject(done));
    // Neither the calendar nor the old page of the reservation lies below.
    expect(navigationRef.getRootState()?.routes).toHaveLength(2);
    expect((await asked())[0]).toMatchObject({
      'reservations[0][reservation_id]': '900',
      'reservations[1][reservation_id]': '901',
    });
  });

  test('is changed before the notice says so, however that is closed', async () => {
    await backend.next(UPDATE, { body: { data: [{ reservation_id: 900 }] } });
    await move('90分');
    await isShown(/予約変更が完了しましたが/);
    const [sent] = await backend.requests(UPDATE);
    expect(sent.body).toMatchObject({
      treatment_minutes: 90,
      reservations: [
        { reservation_id: 900, product_ids: { 23101090: '23101090' } },
        { reservation_id: 901, product_ids: { 23101090: '23101090' } },
      ],
    });
    // The phone's back key.
    await fireEvent(await screen.findByTestId('popup'), 'requestClose');
    expect(front()).toMatchObject(done);
  });

  test.each([
    ['60分', '5,500', 'that nothing is known of', undefined],
    ['90分', '6,000', 'that nothing is known of', undefined],
    ['60分', '6,000', 'that ends before the new date', 0],
    ['90分', '5,500', 'that also holds for the new course', 1],
  ])('costs at %s %s yen with a coupon %s', async (minutes, price, _, usable) => {
    const reward_items = [{ reward_item_id: 1, unit: 2, value: 500 }];
    const coupon = { id: 1, is_applicable_to_total_number_of_treatment_minutes: 0 };
    // It stands for two products.
    const rewards = [
      { ...coupon, usable: usable && 0 },
      { ...coupon, usable },
    ];
    await backend.next('sco_list_coupons', { body: { data: { rewards } } });
    const [first, second] = dataUpdate.reservations;
    const reservations = [{ ...first, reward_items }, second];
    await backend.next('reservations/get_total_price_booking', {
      body: { status: 200, data: '6,000 円' },
    });
    await answerDay([slot('11:00')]);
    await open({ dataUpdate: { ...dataUpdate, reservations } });
    await pressOn(await isShown(minutes));
    await tap(ring('11:00'));
    await isShown(new RegExp(`料金: ${price} 円`));
  });

  test('names of several coupons only those that were dropped', async () => {
    const reward_items = [
      { reward_item_id: 1, unit: 2, name: '500円引き' },
      { reward_item_id: 2, unit: 2, name: '1,000円引き' },
    ];
    const rewards = [
      { id: 1, usable: 1, is_applicable_to_total_number_of_treatment_minutes: 0 },
      { id: 2, usable: 0, is_applicable_to_total_number_of_treatment_minutes: 1 },
    ];
    // Read for the question, and after the change.
    await backend.next('sco_list_coupons', { body: { data: { rewards } }, times: 2 });
    await backend.next(UPDATE, { body: { data: [{ reservation_id: 900, reward_error: true }] } });
    const [first, second] = dataUpdate.reservations;
    await answerDay([slot('11:00')]);
    await open({
      dataUpdate: { ...dataUpdate, reservations: [{ ...first, reward_items }, second] },
    });
    await tap(ring('11:00'));
    await pressOn(await isShown('この時間で予約変更をする'));
    await isShown(/以下のクーポンが/);
    await isShown('1,000円引き');
  });

  test.each([
    [
      'a reason',
      { status: 400, body: { ErrorTitle: '予約変更', ErrorDetail: '満席です' } },
      '満席です',
    ],
    ['no answer', { fail: 'cut' as const }, /変更できたか確認できませんでした/],
  ])('stays as it is after a refusal with %s', async (_, answer, text) => {
    await backend.next(UPDATE, answer);
    await move('60分');
    await isShown(text);
    expect(front().place).toBe('CalendarScreenV2');
  });
});
