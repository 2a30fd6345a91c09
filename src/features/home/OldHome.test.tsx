import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { dismissPopup } from '@/data/util/popups';
import '@/data/session/session';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { t } from '@/resources/translator';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    TopScreen: jest.requireActual('./TopScreen').TopScreen,
  }),
);
jest.mock('./lazyParts', () =>
  jest.requireActual('@/testing/screens').partsOf({
    ShopSections: jest.requireActual('./shops/ShopSections').ShopSections,
    TherapistSections: jest.requireActual('./therapists/TherapistSections').TherapistSections,
    SearchConditions: jest.requireActual('./header/SearchConditions').SearchConditions,
  }),
);
jest.mock('@/platform/location', () => jest.requireActual('@/testing/phoneAt').phoneAt());

const firstSearch = {
  target_date: '2027-01-06',
  reservation_start_time: '10:02',
  treatment_minutes: 60,
  number_of_customers: 1,
  latitude: 0,
  longitude: 0,
  location_name: '近くのべるもら',
  first_update_last_treatment: true,
};
const ACTION = 'reservations/reservation_app_action';
const DUPLICATE = 'reservations/check_duplicate_reservations';
const THERAPISTS = 'reservations/get_reservable_therapists';

const open = async (flags: object = {}) => {
  await backend.switch({ flags: { status: 0, ...flags } });
  await render(<App />);
  await screen.findByText('お近くの店舗');
  await waitFor(() => expect(getState().stack.dataHome.loading).toBe(0));
};
const openModal = async () => {
  await open({ type_customer_content_variations: 1 });
  await pressOn((await screen.findAllByLabelText(/^10:30から予約/))[0]);
  await screen.findByText('予約条件選択');
  await waitFor(async () =>
    expect(await backend.requests('treatment_menu/tm_available_body_courses_minutes')).not.toEqual(
      [],
    ),
  );
};
const choose = async (field: string, option: string) => {
  await pressOn(await screen.findByLabelText(field));
  await press(option);
};

beforeEach(async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  dispatch(clearAllDataAuth());
  dispatch(updateParamsLoadHome(firstSearch));
  await signIn();
});

test('a failed load says so, shows no empty sections, and is tried again', async () => {
  await backend.next('reservations/get_reservation_shops', { status: 500 });
  await backend.switch({ flags: { status: 0 } });
  await render(<App />);
  await screen.findByText('読み込めませんでした');
  expect(screen.queryByText('お近くの店舗')).toBeNull();
  const loads = async () => (await backend.requests('/maintenance.json')).length;
  const before = await loads();
  const release = await backend.hold('check_flag_customer_content_variations');
  await press('もう一度読み込む');
  await waitFor(async () => expect(await loads()).toBe(before + 1));
  // Pressing again doesn't begin anew.
  await press('もう一度読み込む');
  await act(release);
  await screen.findByText('お近くの店舗');
  expect(await loads()).toBe(before + 1);
  expect(screen.queryByText('読み込めませんでした')).toBeNull();

  // What is there stays when a later load fails.
  await backend.next('reservations/get_reservation_shops', { body: {} });
  await act(async () => screen.getByTestId('home').props.refreshControl.props.onRefresh());
  await screen.findByText('読み込めませんでした');
  expect((await screen.findAllByLabelText(/^10:30から予約/))[0]).toBeOnTheScreen();
});

test('whoever closes the modal while a time is checked has given it up', async () => {
  await openModal();
  const release = await backend.hold(DUPLICATE, { body: { data: { isMessage: false } } });
  await press('10:30');
  await waitFor(async () => expect(await backend.requests(DUPLICATE)).toHaveLength(1));
  await act(async () => dismissPopup());
  await act(release);
  expect(await backend.requests('reservations/verify_reservation_time')).toEqual([]);
  expect(front().place).toBe('TopScreen › ReserveTab');
});

test('no card and no modal offers a time that has passed', async () => {
  await openModal();
  expect(await screen.findByRole('button', { name: '10:30' })).toBeEnabled();
  setNow('2027-01-06T10:30');
  await waitFor(() => expect(screen.getByRole('button', { name: '10:30' })).toBeDisabled());
  expect(screen.queryByLabelText(/^10:30から予約/)).toBeNull();
  expect(screen.getAllByLabelText(/^11:00から予約/)[0]).toBeOnTheScreen();
});

test('a free time, nobody in particular, and the booking stands', async () => {
  await open();
  // The one whom the customer had last.
  const last = { time: '10:30', shop_id: 41, nomination_type: 'PERSONAL', therapist_id: 77 };
  await backend.next('reservations/get_last_therapist_reservation', {
    body: { data: { reservableTimeItem: last } },
  });
  await pressOn((await screen.findAllByLabelText(/^10:30から予約/))[0]);
  await press('セラピストを指名しない');
  await waitFor(() => expect(front().place).toBe('ChooseMenuScreen'));
  expect(front().params).toMatchObject({
    dataApiConfirmBooking: {
      shop_id: 41,
      shop_no: '1301',
      reservation_start_time: '10:30',
      reservations: [{ nomination_type: 'NONE', product_ids: { 23101: '23101060' } }],
    },
    eventTrackingType: 'top_time_shop_near_complete',
  });
  const [{ query }] = await backend.requests('reservations/verify_reservation_time');
  expect(query).toMatchObject({ shop_id: '41', shop_no: '1301', nomination_type: 'NONE' });
});

test('a shop that visits homes is booked with the length that it gives', async () => {
  dispatch(updateParamsLoadHome({ number_of_customers: 2 }));
  const shop = { id: 90, shop_no: '1390', shop_id: '1390', url_type: 1, time: ['10:30'] };
  await backend.next('reservations/get_reservation_shops', {
    body: {
      available_shops: { shops: [{ ...shop, brand: '出張施術', current_treatment_minutes: 90 }] },
    },
    times: 2,
  });
  await open({ flag_show_calendar: 1 });
  // Below the shops the therapists have one too, as soon as they are there.
  await pressOn((await screen.findAllByText('カレンダー検索'))[0]);
  await waitFor(() => expect(front().place).toBe('TopScreen › WeekCalendarTopScreen'));
  expect(front().params).toMatchObject({
    paramReservation: { treatment_minutes: 90 },
  });

  await act(async () => NavigationHelper.goBack());
  await backend.next('reservations/get_last_therapist_reservation', { body: { data: null } });
  await backend.next(THERAPISTS, { body: {} });
  await pressOn((await screen.findAllByLabelText(/^10:30から予約/))[0]);
  await press('OK');
  await press('セラピストを選ぶ');
  await waitFor(() => expect(front().place).toBe('MultipleTherapistScreen'));
  expect(front().params.data).toMatchObject({ dataApiConfirmBooking: { treatment_minutes: 90 } });
});

test('whoever was never at a shop can book there too, also beside another reservation', async () => {
  await open();
  const ErrorDetail = { data: null, data_duplicate: '2027/01/06 10:00 ～11:00' };
  await backend.next('reservations/get_last_therapist_reservation', {
    status: 400,
    body: { ErrorDetail },
  });
  await pressOn((await screen.findAllByLabelText(/^10:30から予約/))[0]);
  await press('そのまま予約する');
  await screen.findByText(/2027\/1\/6\(水\) 10:30/);
  await press('セラピストを指名しない');
  await waitFor(() => expect(front().place).toBe('ChooseMenuScreen'));
});

test('location counts as off once the phone has looked for itself in vain', async () => {
  dispatch(updateParamsLoadHome({ currentLatitude: 0, currentLongitude: 0 }));
  let giveUp = () => {};
  const look = jest
    .spyOn(jest.requireMock('@/platform/location'), 'getPosition')
    .mockReturnValue(new Promise((_, reject) => (giveUp = reject)));
  await backend.switch({ flags: { status: 0 } });
  await render(<App />);
  const shops = 'reservations/get_reservation_shops';
  await waitFor(async () => expect(await backend.requests(shops)).toHaveLength(1), {
    timeout: 6000,
  });
  await waitFor(() => expect(getState().stack.dataHome.loading).toBe(0));
  const notice = /^位置情報を有効にすると/;
  expect(screen.queryByText(notice)).toBeNull();
  await act(async () => giveUp());
  expect(await screen.findByText(notice)).toBeOnTheScreen();
  look.mockRestore();
});

test('says so when a time is pressed without a connection', async () => {
  await open();
  await backend.next('reservations/get_last_therapist_reservation', { fail: 'cut' });
  await pressOn((await screen.findAllByLabelText(/^10:30から予約/))[0]);
  expect(await screen.findByText(/^インターネット接続がありません。/)).toBeOnTheScreen();
});

test('a guest has no row for shops of earlier visits', async () => {
  dispatch(clearAllDataAuth());
  await open();
  expect(await screen.findByText('おすすめの店舗')).toBeOnTheScreen();
  expect(screen.queryByText('また予約する')).toBeNull();
});

test('two people choose their therapists one by one', async () => {
  dispatch(updateParamsLoadHome({ number_of_customers: 2 }));
  await open();
  await pressOn((await screen.findAllByLabelText(/^10:30から予約/))[0]);
  expect(await screen.findByText('セラピストを選ぶ')).toBeOnTheScreen();
  expect(screen.queryByText('前回のセラピストを選ぶ')).toBeNull();
  await press('セラピストを選ぶ');
  await waitFor(() => expect(front().place).toBe('MultipleTherapistScreen'));
  expect(front().params.data).toMatchObject({ dataApiConfirmBooking: { max_pax: 2 } });
});

test('modal: without a nomination the time is checked and booked, whatever the statistics say', async () => {
  await openModal();
  await backend.next(ACTION, { status: 500 });
  await press('11:05');
  await waitFor(() => expect(front().place).toBe('ChooseMenuScreen'));
  expect(screen.queryByText('予約条件選択')).toBeNull();
  expect(front().params.dataApiConfirmBooking).toMatchObject({
    shop_id: 41,
    shop_no: '1301',
    reservation_start_time: '11:05',
  });
});

test('modal: the therapist is chosen also after the question about another reservation', async () => {
  await openModal();
  await choose('指名 指名なし', '指名あり');
  const message = '2027/01/06 11:00 ～12:00';
  await backend.next('reservations/check_duplicate_reservations', {
    body: { data: { isMessage: true, message } },
  });
  const sasaki = { therapist_id: 77, therapist_type: 'PERSONAL', therapist_name: '佐々木' };
  const list = { body: { nomination_list: [sasaki] } };
  await backend.next(THERAPISTS, list);
  await press('11:05');
  await press('そのまま予約する');
  await press('佐々木');
  // For another time they stay chosen.
  await press('戻る');
  await backend.next(THERAPISTS, list);
  await press('11:10');
  await press('次へ');
  await waitFor(() => expect(front().place).toBe('ChooseMenuScreen'));
  expect(front().params.dataApiConfirmBooking).toMatchObject({
    reservation_start_time: '11:10',
    reservations: [{ nomination_type: 'PERSONAL', therapist_id: 77, gender: expect.anything() }],
  });
});

test('modal: two people choose their therapists on a screen of its own', async () => {
  await openModal();
  await choose('指名 指名なし', '指名あり');
  await choose('人数 1名', '2名');
  const named = [77, 78].map((therapist_id) => ({ therapist_id, therapist_type: 'PERSONAL' }));
  await backend.next(THERAPISTS, { body: { nomination_list: named } });
  await press('11:05');
  await waitFor(() => expect(front().place).toBe('MultipleTherapistScreen'));
  expect(screen.queryByText('予約条件選択')).toBeNull();
});

test('modal: no therapist is free: the shop opens, and the calendar is offered', async () => {
  await openModal();
  await choose('指名 指名なし', '指名あり');
  await choose('人数 1名', '3名');
  await backend.next(THERAPISTS, { body: { nomination_list: [] } });
  await press('11:05');
  expect(await screen.findByText('検索結果なし')).toBeOnTheScreen();
  expect(front().params).toMatchObject({
    params: { time: '11:05', number_of_customers: 3, nominations: [] },
  });
  const tap = (await backend.requests(ACTION)).at(-1)?.body;
  expect(tap).toMatchObject({ nominated: 1, is_available: 0, number_of_people: 3 });

  await press('カレンダーから検索する');
  await waitFor(() => expect(front().place).toBe('TopScreen › WeekCalendarTopScreen'));
  expect(front().params).toMatchObject({
    paramReservation: { number_of_customers: 3 },
    forceShowTpNotAvailable: true,
  });
});

test('modal: the shop opens with the favourite who is not free then', async () => {
  await open({ type_customer_content_variations: 1 });
  await pressOn(await screen.findByLabelText(/^10:15から予約 石田/));
  await press('10:55');
  expect(await screen.findByText('検索結果なし')).toBeOnTheScreen();
  expect(front().params).toMatchObject({
    params: { nominations: [{ therapist_name: '石田' }] },
  });
});

test('modal: therapists that could not be read are no full day', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  await openModal();
  await choose('指名 指名なし', '指名あり');
  await backend.next(THERAPISTS, { status: 500 });
  await press('11:05');
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toBe('エラーが発生しました。'));
  expect(screen.queryByText('検索結果なし')).toBeNull();
  await press('11:05');
  expect(await screen.findByText('次へ')).toBeOnTheScreen();
  alert.mockRestore();
});

test('modal: the end of the session is not taken for a full day', async () => {
  await openModal();
  await choose('指名 指名なし', '指名あり');
  await backend.next(THERAPISTS, { status: 401 });
  await press('11:05');
  const alert = await screen.findByText(t('ConfirmBooking.titlePopupForceLogout'));
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(alert).toBeOnTheScreen();
});

test('a chip searches another day; the last one takes any date', async () => {
  await open({ type_customer_content_variations: 1 });
  await press('明日');
  await waitFor(() => expect(getState().stack.paramsLoadHome.target_date).toBe('2027-01-07'));
  expect(getState().stack.paramsLoadHome.reservation_start_time).toBe('09:00');
  await press('日付を選ぶ');
  await pressOn(await screen.findByLabelText('1月20日'));
  await press('確認');
  await waitFor(() => expect(getState().stack.paramsLoadHome.target_date).toBe('2027-01-20'));
  // The calendar takes a moment to close.
  await waitFor(() =>
    expect(screen.getByRole('button', { selected: true, name: /01\/20/ })).toBeOnTheScreen(),
  );
});
