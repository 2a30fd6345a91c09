import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Animated } from 'react-native';

import { dispatch, getState } from '@/data/access';
import { onPressLogout } from '@/data/session/session';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateChatListAction } from '@/data/store/actions/chat';
import { addCoachId, addDataAllCoachs } from '@/data/store/actions/coach';
import {
  popUpQrLogin,
  setTingHighLoadFlag,
  updateParamsLoadHome,
  updateNotificationDataAction,
} from '@/data/store/actions/stack';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import * as notifications from '@/platform/localNotifications';
import { getPosition } from '@/platform/location';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { phoneAt, shinjuku } from '@/testing/phoneAt';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    TopScreen: jest.requireActual('./TopScreen').TopScreen,
  }),
);
jest.mock('./lazyParts', () =>
  jest.requireActual('@/testing/screens').partsOf({
    CoachComponent: jest.requireActual('@/ui/CoachComponent').CoachComponent,
  }),
);
jest.mock('@/platform/location', () => ({
  isLocationAllowed: async () => true,
  askForLocation: async () => true,
  getPosition: jest.fn(),
}));

const HOME = 'reservations/get_reservation_shops';

const firstSearch = {
  target_date: '2027-01-06',
  reservation_start_time: '10:02',
  treatment_minutes: 60,
  number_of_customers: 1,
  latitude: 0,
  longitude: 0,
  currentLatitude: 0,
  currentLongitude: 0,
  location_name: '近くのべるもら',
  first_update_last_treatment: false,
};

const loads = async () => (await backend.requests(HOME)).map(({ query }) => query);
const hasLoaded = (times: number) =>
  waitFor(async () => {
    expect(await loads()).toHaveLength(times);
    expect(getState().stack.dataHome.loading).toBe(0);
  });
const refresh = () =>
  act(async () => screen.getByTestId('home').props.refreshControl.props.onRefresh());
const book = async () => pressOn((await screen.findAllByLabelText(/^予約 \d/))[0]);
const labelOf = async (label: string) => (await screen.findByText(label)) && label;
const openHome = async () => {
  await render(<App />);
  await hasLoaded(1);
};

beforeEach(() => {
  // The home goes on loading by itself, beside what a test does.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  // Nothing here is about the way, only about where things end.
  jest.spyOn(Animated, 'timing').mockImplementation((value, { toValue }) => ({
    start: (end) => {
      (value as Animated.Value).setValue(toValue as number);
      end?.({ finished: true });
    },
    stop: () => undefined,
    reset: () => undefined,
  }));
  jest.mocked(getPosition).mockImplementation(phoneAt().getPosition);
  dispatch(clearAllDataAuth());
  dispatch(addDataAllCoachs({ show: false, data: [] }));
  dispatch(updateParamsLoadHome(firstSearch));
  RuntimeFlags.isRegisterDeviceId = true;
});

test('loads once the position is known, and anew for another search, customer or day', async () => {
  let receive = (_: typeof shinjuku) => {};
  jest.mocked(getPosition).mockReturnValue(new Promise((resolve) => (receive = resolve)));
  await render(<App />);
  await screen.findByText('ゲスト');
  expect(await loads()).toEqual([]);

  // Who is in a hurry has gone on to the shops by then.
  await act(async () => NavigationHelper.navigate('SearchScreen'));
  await act(async () => receive(shinjuku));
  await hasLoaded(1);
  await act(async () => NavigationHelper.navigate('TopScreen'));
  expect((await loads())[0]).toMatchObject({ latitude: '35.6896', treatment_minutes: '60' });

  // The same half hour.
  await act(async () => dispatch(updateParamsLoadHome({ reservation_start_time: '10:29' })));
  // On another screen the home waits.
  await act(async () => NavigationHelper.navigate('HistoryBookingScreen'));
  await act(async () => dispatch(updateParamsLoadHome({ number_of_customers: 2 })));
  expect(await loads()).toHaveLength(1);
  await act(async () => NavigationHelper.navigate('TopScreen'));
  await hasLoaded(2);

  // For a new customer it does not wait: other tabs show its shops too.
  await act(async () => NavigationHelper.navigate('SearchScreen'));
  await act(() => signIn());
  await hasLoaded(3);
  await act(async () => NavigationHelper.navigate('TopScreen'));
  expect((await loads())[2]).toMatchObject({
    number_of_customers: '1',
    customer_id: expect.any(String),
  });

  setNow('2027-01-07T09:00');
  await act(async () => NavigationHelper.navigate('HistoryBookingScreen'));
  await act(async () => NavigationHelper.navigate('TopScreen'));
  await hasLoaded(4);
  expect((await loads())[3]).toMatchObject({
    target_date: '2027-01-07',
    reservation_start_time: '09:00',
  });
});

test('a phone that goes on looking for itself keeps nobody from the home', async () => {
  let receive = (_: typeof shinjuku) => {};
  const look = () =>
    jest.mocked(getPosition).mockReturnValue(new Promise((resolve) => (receive = resolve)));
  look();
  await signIn();
  await render(<App />);
  await waitFor(async () => expect(await loads()).toHaveLength(1), { timeout: 5000 });
  await hasLoaded(1);
  await act(async () => receive(shinjuku));
  await hasLoaded(2);
  expect((await loads()).map(({ latitude }) => latitude)).toEqual(['0', '35.6896']);

  look();
  await act(async () => NavigationHelper.navigate('ProfileScreen'));
  await act(async () => onPressLogout());
  await hasLoaded(3);
  expect((await loads())[2]).toMatchObject({ latitude: '35.6896', customer_id: '' });
});

test('a refresh goes back to 60 minutes without emptying the home; the next visit loads again', async () => {
  await openHome();
  await act(async () => dispatch(updateParamsLoadHome({ treatment_minutes: 90 })));
  await hasLoaded(2);

  await refresh();
  expect(getState().stack.dataHome.available_shops).toBeDefined();
  await hasLoaded(3);
  expect((await loads()).map((query) => query.treatment_minutes)).toEqual(['60', '90', '60']);

  await act(async () => NavigationHelper.navigate('HistoryBookingScreen'));
  await act(async () => NavigationHelper.navigate('TopScreen'));
  await hasLoaded(4);
});

const reconnect = async () => {
  for (const isConnect of [false, true]) {
    await act(async () => dispatch(updateParamsLoadHome({ isConnect })));
  }
};

test.each([
  ['every five minutes', () => act(async () => setNow('2027-01-06T10:07:01'))],
  ['after a tunnel', reconnect],
])('what the app loads by itself %s disturbs nobody', async (_, begin) => {
  dispatch(setTingHighLoadFlag({ app_status: 0 }));
  await openHome();
  const notices = () => getState().stack.notificationData;
  await waitFor(() => expect(notices().hasFailed).toBeDefined());
  const before = notices();
  await backend.next('push_notification_histories.json', { status: 500 });
  const release = await backend.hold(HOME, { status: 500 });
  await begin();
  await waitFor(async () => expect(await loads()).toHaveLength(2));
  expect(getState().stack.dataHome.loading).toBe(2);
  expect(screen.getByTestId('home').props.refreshControl.props.refreshing).toBe(false);
  await act(release);
  await hasLoaded(2);
  expect(screen.queryByText('読み込めませんでした')).toBeNull();
  await waitFor(() => expect(notices()).not.toBe(before));
  expect(notices().hasFailed).toEqual(before.hasFailed);

  await backend.next(HOME, { status: 500 });
  await refresh();
  expect(await screen.findByText('読み込めませんでした')).toBeOnTheScreen();
});

test('a refresh and a return renew times within the same half hour, and all that goes with them', async () => {
  await signIn();
  await openHome();
  const beside = async () => [
    (await backend.requests('reservations/get_suggest_past_shops')).length,
    (await backend.requests('banners.json')).length,
  ];
  await waitFor(async () => expect(await beside()).toEqual([1, 1]));

  setNow('2027-01-06T10:20');
  await refresh();
  expect(getState().stack.dataHome.available_shops).toBeDefined();
  await hasLoaded(2);
  setNow('2027-01-06T10:27');
  await returnToApp();
  await hasLoaded(3);
  expect((await loads()).map((query) => query.reservation_start_time)).toEqual([
    '10:02',
    '10:20',
    '10:27',
  ]);
  await waitFor(async () => expect(await beside()).toEqual([3, 3]));
});

test('after a login the search begins with the course that this customer had last', async () => {
  await openHome();
  await backend.switch({ flags: { last_treatment_minutes: 90 } });
  await act(() => signIn());
  await act(async () => dispatch(updateParamsLoadHome({ first_update_last_treatment: false })));
  await waitFor(async () => {
    expect((await loads()).at(-1)).toMatchObject({ treatment_minutes: '90' });
    expect(getState().stack.dataHome.loading).toBe(0);
  });
});

test('a picked place outlives a refresh and a position that comes late', async () => {
  let receive = (_: typeof shinjuku) => {};
  jest.mocked(getPosition).mockReturnValue(new Promise((resolve) => (receive = resolve)));
  await render(<App />);
  await screen.findByText('ゲスト');
  const place = { latitude: 34.7, longitude: 135.5, location_name: '大阪市北区' };
  await act(async () => dispatch(updateParamsLoadHome(place)));
  await act(async () => receive(shinjuku));
  await hasLoaded(1);
  jest.mocked(getPosition).mockResolvedValue(shinjuku);
  await refresh();
  await hasLoaded(2);
  expect(getState().stack.paramsLoadHome).toMatchObject(place);
});

test('whoever takes up the phone elsewhere sees the shops around them', async () => {
  await openHome();
  const osaka = { latitude: 34.7, longitude: 135.5 };
  jest.mocked(getPosition).mockResolvedValue(osaka);
  setNow('2027-01-06T12:30');
  await returnToApp();
  await waitFor(async () => expect((await loads()).at(-1)).toMatchObject({ latitude: '34.7' }));

  // Another tab shows them too.
  await act(async () => NavigationHelper.navigate('SearchScreen'));
  jest.mocked(getPosition).mockResolvedValue({ latitude: 43.1, longitude: 141.3 });
  setNow('2027-01-06T12:36');
  await returnToApp();
  await waitFor(async () => expect((await loads()).at(-1)).toMatchObject({ latitude: '43.1' }));
  await act(async () => NavigationHelper.navigate('TopScreen'));

  const place = { ...shinjuku, location_name: '東京都新宿区' };
  await act(async () => dispatch(updateParamsLoadHome(place)));
  setNow('2027-01-06T12:42');
  await returnToApp();
  await waitFor(async () =>
    expect((await loads()).at(-1)).toMatchObject({
      latitude: '35.6896',
      reservation_start_time: '12:42',
    }),
  );
  expect(getState().stack.paramsLoadHome).toMatchObject(place);
});

test('whoever switches location on in the settings comes back to the shops around them', async () => {
  jest.mocked(getPosition).mockRejectedValue(new Error('off'));
  await openHome();
  expect((await loads())[0]).toMatchObject({ latitude: '0' });
  jest.mocked(getPosition).mockResolvedValue(shinjuku);
  await returnToApp();
  await waitFor(async () => expect((await loads()).at(-1)).toMatchObject({ latitude: '35.6896' }));
});

test('shops are proposed for the course that the customer had last', async () => {
  await backend.switch({ flags: { last_treatment_minutes: 90 } });
  await signIn();
  await render(<App />);
  await waitFor(() => expect(getState().stack.paramsLoadHome.treatment_minutes).toBe(90));
  await waitFor(() => expect(screen.getAllByLabelText(/^予約 \d/)[0]).toBeEnabled());
  const asked = await backend.requests('reservations/get_suggest_past_shops');
  expect(asked.at(-1)?.query.treatment_minutes).toBe('90');
});

test('what was proposed for another search can no longer be booked', async () => {
  await signIn();
  await openHome();
  await waitFor(() => expect(screen.getAllByLabelText(/^予約 \d/)[0]).toBeEnabled());
  await act(async () => NavigationHelper.navigate('SearchScreen'));
  await act(async () => dispatch(updateParamsLoadHome({ target_date: '2027-01-07' })));
  const visited = 'reservations/get_suggest_past_shops';
  await waitFor(async () => expect((await backend.requests(visited)).length).toBe(2));
  const release = await backend.hold('maintenance.json');
  await act(async () => NavigationHelper.navigate('TopScreen'));
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(screen.getAllByLabelText(/^予約 \d/)[0]).toBeDisabled();
  await act(release);
  await hasLoaded(2);
  await waitFor(() => expect(screen.getAllByLabelText(/^予約 \d/)[0]).toBeEnabled());
});

test('what only adds to the home keeps nobody from booking', async () => {
  await signIn();
  const additions = ['therapists/get_therapist_suggest', 'reservations/get_suggest_past_shops'];
  const releases = await Promise.all(additions.map((path) => backend.hold(path)));
  await render(<App />);
  await waitFor(() => expect(screen.getAllByLabelText(/^予約 \d/)[0]).toBeEnabled(), {
    timeout: 10_000,
  });
  for (const release of releases) await act(release);
});

test('a proposal is booked after the question about another reservation', async () => {
  await openHome();
  await backend.next('reservations/get_last_therapist_reservation', {
    status: 400,
    body: { ErrorDetail: { data: {}, data_duplicate: '2027/01/06 10:00 ～11:00' } },
  });
  await book();
  expect(await screen.findByText('2027/01/06\n10:00 ～11:00')).toBeOnTheScreen();
  await press('そのまま予約する');
  await waitFor(() => expect(front().place).toBe('ChooseMenuScreen'));

  const { dataApiConfirmBooking, searchCondition, eventTrackingType } = front().params;
  expect(dataApiConfirmBooking).toMatchObject({
    target_date: '2027-01-06',
    reservations: [{ nomination_type: 'NONE', product_ids: { 23101: '23101060' } }],
  });
  expect(searchCondition).toHaveProperty('reservableTimeItem');
  expect(eventTrackingType).toBe('suggest_reserve0_complete');
});

test('a proposal that is gone leads to its shop, with the reason and its therapist', async () => {
  await signIn();
  await openHome();
  await backend.next('reservations/verify_reservation_time', {
    status: 400,
    body: { ErrorDetail: 'この時間は埋まりました。' },
  });
  await pressOn((await screen.findAllByLabelText(/^予約 \d/))[1]);
  expect(await screen.findByText('この時間は埋まりました。')).toBeOnTheScreen();
  await waitFor(() => expect(front().place).toBe('TopScreen › ShopDetailV2TopScreen'));
  expect(front().params).toMatchObject({
    paramsCallBack: { listTherapist: [{ therapist_name: '石田' }] },
  });
});

test('who has a reservation gets no proposals', async () => {
  await signIn();
  await backend.next('reservations/get_booking_history', { body: [{ reservation_id: 1 }] });
  await render(<App />);
  await hasLoaded(1);
  await waitFor(() => expect(getState().stack.dataHome.loading).toBe(0));
  expect(screen.queryByText('あなたへのおすすめ')).toBeNull();
  expect(await screen.findByText('ポイント残高・ステータス')).toBeOnTheScreen();
});

test.each([
  [undefined, 'ゲスト', 'ログイン', 'LoginScreen', { loginAction: 'TOP_MY_PAGE' }],
  ['plain', 'レギュラー会員', 'マイページ', 'TopScreen › ProfileScreen', {}],
  ['royal', 'ロイヤル会員', 'マイページ', 'TopScreen › ProfileScreen', {}],
] as const)('%s: greeted as %s', async (name, rank, label, place, params) => {
  if (name) await signIn(name);
  await render(<App />);
  expect((await screen.findAllByText(rank))[0]).toBeOnTheScreen();
  await pressOn(await screen.findByLabelText(label));
  await waitFor(() => expect(front()).toEqual({ place, params }));
});

test('the number on the app’s icon goes with its customer', async () => {
  const setBadge = jest.spyOn(notifications, 'setBadge').mockResolvedValue();
  await signIn();
  dispatch(updateChatListAction([{ id: 7, is_new_message: 1 }]));
  await openHome();
  await waitFor(() => expect(setBadge.mock.lastCall?.[0]).toBeGreaterThan(0));
  await act(async () => onPressLogout());
  await waitFor(() => expect(setBadge).toHaveBeenLastCalledWith(0));
  // The news are there for guests too.
  await act(async () => {
    dispatch(updateNotificationDataAction({ notifications: [{ News: { id: 3 } }] }));
  });
  expect(setBadge).toHaveBeenLastCalledWith(0);
  setBadge.mockRestore();
});

test('the strip changes the tab, and links bring the first one back', async () => {
  await openHome();
  const selected = () =>
    screen.getByRole('tab', { selected: true, name: /予約$|クーポン|ご予約なし/ });
  await press('クーポン');
  await waitFor(() => expect(front().place).toBe('TopScreen › CouponTab'));
  expect(selected()).toHaveTextContent('クーポン');
  // The phone's back key.
  await act(async () => NavigationHelper.goBack());
  expect(selected()).toHaveTextContent('予約');
  await press('クーポン');

  // Another tab within half a second takes the place of the walk-in tab.
  await press('ご予約なしのお客様');
  await press('回数券/ギフト購入');
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(front().place).toBe('TopScreen › TicketComboTab');

  await act(async () => NavigationHelper.navigate('ReserveTab', { onChangeReserveTab: true }));
  await waitFor(() => expect(selected()).toHaveTextContent('予約'));
});

test('a guest with a scanned coupon is asked to sign in, until the question is closed', async () => {
  await openHome();
  await act(async () => dispatch(popUpQrLogin({ isFromQR: true, qrCodeCoupon: 'ABC' })));
  const question = /^べるもら会員の方はログインすると/;
  expect(await screen.findByText(question)).toBeOnTheScreen();
  await press('アカウントの作成');
  await waitFor(() => expect(front().place).toBe('RegistryScreen'));
  expect(screen.queryByText(question)).toBeNull();

  await act(async () => NavigationHelper.goBack());
  expect(await screen.findByText(question)).toBeOnTheScreen();
  await fireEvent(screen.getByTestId('popup'), 'requestClose');
  await waitFor(() => expect(screen.queryByText(question)).toBeNull());
  expect(getState().stack.dataQr).toEqual({ isFromQR: false, qrCodeCoupon: 'ABC' });
});

test('guides: the first unseen set opens once, and counts as seen from its last slide on', async () => {
  const guide = (id: number) => ({
    id,
    arr_images: [`/images/${id}/1.png`, `/images/${id}/2.png`],
  });
  await backend.next('coachs/get_all_coachs', { body: { data: [guide(40), guide(41)] } });
  dispatch(addCoachId(40));
  dispatch(setTingHighLoadFlag({ app_status: 0 }));
  await openHome();
  await pressOn(await screen.findByLabelText('1/2'));
  expect(getState().coach.coachIds).toEqual([40, 41]);
  await press('完了');
  await waitFor(() => expect(screen.queryByText('2/2')).toBeNull());
});

test('under high load the web site takes the bookings', async () => {
  await backend.next(HOME, { body: { top_flag_high_load: 2 } });
  await render(<App />);
  await press(await labelOf('ホームページの予約画面はこちら'));
  await waitFor(() => expect(front().place).toBe('TopScreen › WebViewScreen'));
  expect(front().params.uri).toMatch(/search_from_app\?token=$/);
  expect(screen.queryByText('新着情報')).toBeNull();
});
