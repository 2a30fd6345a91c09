import { retryHome } from '@/data/store/loadHome';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { until } from '@/testing/until';

import { clearAllDataAuth } from '../actions/auth';
import {
  clearAllDataStack,
  getAllDataForHomeScreen,
  getReservationIncomingAction,
  setTingHighLoadFlag,
  updateFeatureFlags,
  updateParamSeachShopDetail,
  updateParamsLoadHome,
  updateReservationFutureBadgeAction,
  updateWaitingCancelModal,
} from '../actions/stack';
import {
  selectFilterSearch,
  selectHighload,
  selectIncoming,
  selectIsRefreshing,
} from '../selectors';
import { store } from '../store';

const { dispatch, getState } = store;

const moment = () => new Promise((resolve) => setTimeout(resolve, 5));
const homeIsLoaded = () => until(({ stack }) => stack.statusMaintainHighload === 0);
/** Notices are read last, chats beside the load. */
const allIsLoaded = () => until(({ stack }) => stack.notificationData.notifications);

const VISITS = 'get_reservation_checkin';
/** The last name of each address, in the order of arrival; the next visits are read beside the rest. */
const asked = async () =>
  (await backend.requests())
    .map(({ path }) => /([^/]+?)(\.json)?\/?$/.exec(path)?.[1])
    .filter((name) => name !== VISITS);

const firstStage = [
  'maintenance',
  'check_flag_high_load_with_flag',
  'check_flag_customer_content_variations',
  'check_flag_write_log_app',
];
const homeData = ['coupons', 'get_reservation_shops'];

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateFeatureFlags({}));
});
afterAll(() => void dispatch(clearAllDataAuth()));

test('a customer gets shops first, then everything else in turn', async () => {
  await signIn();
  dispatch(updateParamSeachShopDetail({ area_name: '東京都', pref_ids: '13,27' }));
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  expect(getState().stack.dataHome).toMatchObject({
    loading: 0,
    available_shops: { shops: expect.arrayContaining([expect.objectContaining({ id: 41 })]) },
    coupons: expect.arrayContaining([expect.objectContaining({ Coupon: expect.anything() })]),
    reservations: { reservation_data: expect.any(Array) },
    highload: { chat_call_time: 30000 },
  });
  expect(getState().auth.userInfo).toMatchObject({ minutes_loyal: 1200 });

  await allIsLoaded();
  const paths = await asked();
  expect([...paths.slice(0, 5), ...paths.slice(5, 8).sort(), ...paths.slice(8, 13)]).toEqual([
    ...firstStage.slice(0, 2),
    'account_get_info',
    ...firstStage.slice(2),
    ...homeData,
    'get_therapist_suggest',
    'get_popup_reservation_waiting',
    'get_nearest_reservation',
    'booking-config',
    'get_area_by_shops',
    'prefs',
  ]);
  expect(getState().stack.waitingCancel).toEqual([]);
  // The search still goes by these.
  const chosen = selectFilterSearch(getState()).dataProvinceJp.filter(
    ({ isSelected }) => isSelected,
  );
  expect(chosen.map(({ title }) => title)).toEqual(['東京都', '大阪府']);
});

test('the next visit is there before the home has asked for anything else', async () => {
  await signIn();
  const release = await backend.hold('setting_data/check_flag_high_load_with_flag.json');
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await until(({ stack }) => stack.dataHome.reservations);
  expect(getState().stack.dataHome.loading).toBe(1);
  const isLoaded = homeIsLoaded();
  await release();
  await isLoaded;
  expect(getState().stack.dataHome.reservations).toBeDefined();
});

test('who signs in while the home still loads is not known to have no reservation', async () => {
  const shops = 'reservations/get_reservation_shops';
  const releaseShops = await backend.hold(shops);
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  while ((await backend.requests(shops)).length === 0) await moment();
  await signIn();
  const releaseVisits = await backend.hold(`reservations/${VISITS}`);
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  while ((await backend.requests(shops)).length === 1) await moment();
  expect(getState().stack.dataHome.reservations).toBeUndefined();
  const areRead = until(({ stack }) => stack.dataHome.reservations);
  await releaseShops();
  await releaseVisits();
  await areRead;
});

test('the home never asks for a day that has passed', async () => {
  dispatch(updateParamsLoadHome({ target_date: '2027-01-05', reservation_start_time: '19:00' }));
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  const [{ query }] = await backend.requests('reservations/get_reservation_shops');
  expect(query).toMatchObject({ target_date: '2027-01-06', reservation_start_time: '10:02' });
});

test('a visitor is asked for nothing personal', async () => {
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await allIsLoaded();
  const paths = await asked();
  expect([...paths.slice(0, 4), ...paths.slice(4, 6).sort(), ...paths.slice(6, 9)]).toEqual([
    ...firstStage,
    ...homeData,
    'booking-config',
    'get_area_by_shops',
    'prefs',
  ]);
  expect(getState().stack.waitingCancel).toBeUndefined();
  expect(getState().auth.userInfo).toBeNull();
});

test('maintenance ends the load before anything is lost', async () => {
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  const { dataHome } = getState().stack;
  await backend.switch({ level: 1 });
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  expect(getState().stack.maintaintSys).toMatchObject({ maintaint_status: true });
  expect(getState().stack.dataHome).toBe(dataHome);
});

test('under the highest load there is only the home tab, with no lists', async () => {
  const open = jest.spyOn(NavigationHelper, 'open').mockImplementation();
  dispatch(setTingHighLoadFlag({ app_status: '3', is_coupon_tab: true }));
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  const { search, ...home } = getState().stack.dataHome;
  expect(search).toBeDefined();
  expect(home).toEqual({
    loading: 0,
    hasFailed: true,
    isUnasked: false,
    top_flag_high_load: '3',
    highload: { top_flag_high_load: '3', is_coupon_tab: true },
  });
  expect(open).toHaveBeenCalledWith(['BottomTabs', 'TopScreen']);
  expect(await asked()).toEqual(['maintenance']);
  open.mockRestore();
});

test('high load that nobody has heard of at the start is known with the first load', async () => {
  await backend.switch({ level: 2 });
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  expect(getState().stack.highloadFlag?.top_flag_high_load).toBe(2);
  expect(getState().stack.dataHome.top_flag_high_load).toBe(2);
});

test.each([
  ['an answer that says nothing of it', { body: { available_shops: { shops: [] } } }],
  ['a failure in normal service', { status: 500 }],
])('high load is over with %s', async (_, answer) => {
  const shops = 'reservations/get_reservation_shops/';
  dispatch(setTingHighLoadFlag({ app_status: 0 }));
  await backend.next(shops, { body: { top_flag_high_load: 2 } });
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  expect(getState().stack.dataHome.top_flag_high_load).toBe(2);
  await backend.next(shops, answer);
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await until(({ stack }) => stack.dataHome.loading === 1);
  await homeIsLoaded();
  expect(Number(getState().stack.dataHome.top_flag_high_load ?? 0)).toBe(0);
});

test('a load that the app begins by itself hides no other that is awaited', async () => {
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await until(({ stack }) => stack.dataHome.loading === 1);
  dispatch(getAllDataForHomeScreen({ loading: 2, isUnasked: true }));
  await until(({ stack }) => stack.maintaintSys);
  await until(({ stack }) => stack.dataHome.loading);
  expect(getState().stack.dataHome).toMatchObject({ loading: 1, isUnasked: false });
  await homeIsLoaded();
});

test('a press on "try again" joins a load that the app has begun by itself, and shows it', async () => {
  const shops = 'reservations/get_reservation_shops';
  retryHome();
  await until(({ stack }) => stack.dataHome.loading === 2);
  await homeIsLoaded();
  const release = await backend.hold(shops);
  dispatch(getAllDataForHomeScreen({ loading: 2, isUnasked: true }));
  await until(({ stack }) => stack.dataHome.loading === 2);
  expect(selectIsRefreshing(getState())).toBe(false);
  retryHome();
  expect(selectIsRefreshing(getState())).toBe(true);
  await Promise.all([homeIsLoaded(), release()]);
  expect(await backend.requests(shops)).toHaveLength(2);
});

test('a failed question says nothing of the flags, and the newest load counts', async () => {
  await backend.switch({ flags: { flag_show_menu_shop: true, holidays: null } });
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  expect(selectHighload(getState()).holidays).toBeUndefined();

  await backend.next('setting_data/check_flag_high_load_with_flag.json', { status: 500 });
  dispatch(getAllDataForHomeScreen({ loading: 2 }));
  await until(({ stack }) => stack.dataHome.loading === 2);
  await homeIsLoaded();
  expect(selectHighload(getState()).flag_show_menu_shop).toBe(true);
  expect(getState().chat.timeInterval).toBe(30000);

  // The newer load takes the place of the one under way.
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await until(({ stack }) => stack.dataHome.loading === 1);
  expect(selectHighload(getState()).flag_show_menu_shop).toBe(true);
});

test('one failure at the start decides no screens and no steps of a booking, and hides no offer', async () => {
  await signIn();
  await backend.switch({ flags: { flag_show_menu_shop: true, status: '0' } });
  await backend.next('setting_data/check_flag_high_load_with_flag.json', { body: {} });
  await backend.next('check_flag_customer_content_variations', { fail: 'cut' });
  const OFFERS = 'reservations/get_popup_reservation_waiting';
  await backend.next(OFFERS, { status: 502, html: '' });
  await backend.next(OFFERS, { body: { data: [{ id: 7 }] } });
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await until(({ stack }) => stack.waitingCancel?.length === 1);
  expect(selectHighload(getState()).flag_show_menu_shop).toBe(true);
  expect(getState().stack.featureFlags?.status).toBe(0);
});

test('on a dead line the home gives up on the flags long before their requests do', async () => {
  const { setTimeout: later } = globalThis;
  const hurry = jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation((run, ms) => later(run, ms === 10_000 ? 200 : ms));
  const paths = [
    'setting_data/check_flag_high_load_with_flag.json',
    'check_flag_customer_content_variations',
  ];
  const releases = await Promise.all(paths.map((path) => backend.hold(path)));
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  expect(getState().stack.dataHome.available_shops).toBeDefined();
  hurry.mockRestore();
  for (const release of releases) await release();
});

describe('what is known', () => {
  const reads = [
    'reservations/get_reservation_shops/',
    'coupons.json',
    'reservations/get_reservation_checkin',
    'therapists/get_therapist_suggest',
    'check_flag_customer_content_variations',
    'booking-config.json',
  ];
  const known = () => {
    const { dataHome, therapistsSuggest, featureFlags, bookingConfig } = getState().stack;
    const { available_shops, coupons, reservations } = dataHome;
    return {
      available_shops,
      coupons,
      reservations,
      therapistsSuggest,
      featureFlags,
      bookingConfig,
    };
  };
  const load = async () => {
    dispatch(getAllDataForHomeScreen({ loading: 1 }));
    await allIsRead();
  };
  /** The chats are read after everything else. */
  const allIsRead = async () => {
    await until(({ chat }) => chat.refreshing === 1);
    await until(({ chat }) => chat.refreshing === 0);
  };
  beforeEach(async () => {
    const now = { target_date: '2027-01-06', reservation_start_time: '10:02' };
    dispatch(updateParamsLoadHome({ ...now, treatment_minutes: 60 }));
    await backend.switch({ flags: { status: '0' } });
    await signIn();
    await load();
  });

  test('stays while it is read again, and when that fails', async () => {
    const before = known();
    expect(before.featureFlags).toEqual({ status: 0 });
    expect(before.therapistsSuggest?.length).toBeGreaterThan(0);
    for (const path of reads) await backend.next(path, { status: 500 });
    const whole = allIsRead();
    dispatch(getAllDataForHomeScreen({ loading: 1 }));
    await until(({ stack }) => stack.dataHome.loading === 1);
    expect(known()).toEqual(before);
    await whole;
    expect(known()).toEqual(before);
    expect(getState().stack.dataHome).toMatchObject({
      hasFailed: true,
      couponsFailed: true,
      reservationsFailed: true,
    });
    await load();
    expect(getState().stack.dataHome).toMatchObject({
      hasFailed: false,
      couponsFailed: false,
      reservationsFailed: false,
    });
  });

  test('goes when the server leaves out what has become empty', async () => {
    dispatch(updateReservationFutureBadgeAction(1));
    dispatch(updateWaitingCancelModal([{ id: 1 }]));
    for (const path of [
      'coupons.json',
      'coupons/coupon_notify.json',
      'push_notification_histories.json',
      'reservations/get_nearest_reservation',
      'reservations/get_popup_reservation_waiting',
    ]) {
      await backend.next(path, { text: 'null' });
    }
    await load();
    expect(getState().stack).toMatchObject({
      reservationBadge: 0,
      waitingCancel: [],
      dataHome: { coupons: [], couponsFailed: false },
      notificationData: {
        coupons: [],
        notifications: [],
        hasFailed: { coupons: false, notifications: false },
      },
    });
  });

  test.each([
    ['later the same day', '2027-01-06T10:45+09:00', { reservation_start_time: '10:45' }, true],
    [
      'at the same hour the next day',
      '2027-01-07T10:02+09:00',
      { target_date: '2027-01-07' },
      false,
    ],
    ['for another length', undefined, { treatment_minutes: 90 }, false],
    ['for the evening', undefined, { reservation_start_time: '19:00' }, false],
    ['for tomorrow', undefined, { target_date: '2027-01-07' }, false],
    ['elsewhere', undefined, { latitude: 34.7, longitude: 135.5 }, false],
  ])('free times stay only for their search: %s', async (_, now, search, stays) => {
    if (now) setNow(now);
    const { coupons } = known();
    dispatch(updateParamsLoadHome(search));
    dispatch(getAllDataForHomeScreen({ loading: 1 }));
    await until(({ stack }) => stack.dataHome.loading === 1);
    expect(!!known().available_shops).toBe(stays);
    expect(known().coupons).toBe(coupons);
  });

  test('a reservation that was changed meanwhile is no longer true', async () => {
    const checkIn = 'reservations/get_reservation_checkin';
    // The home asks before the change and hears after it.
    await backend.next(checkIn, {
      body: { reservation_data: [{ reservation_id: 1 }] },
      delay: 150,
    });
    dispatch(getAllDataForHomeScreen({ loading: 2 }));
    while ((await backend.requests(checkIn)).length < 2) await moment();
    await backend.next(checkIn, { body: { reservation_data: [{ reservation_id: 2 }] } });
    dispatch(getReservationIncomingAction());
    await allIsRead();
    expect(selectIncoming(getState())).toEqual([{ reservation_id: 2 }]);
    expect(getState().stack.dataHome.loading).toBe(0);

    await backend.next(checkIn, { status: 500 });
    dispatch(getReservationIncomingAction());
    await until(({ stack }) => stack.dataHome.reservationsFailed);
    expect(selectIncoming(getState())).toEqual([]);
  });
});

test('broken answers leave their own gaps only', async () => {
  await signIn();
  await backend.next('check_flag_customer_content_variations', { status: 500 });
  await backend.next('reservations/get_reservation_shops/', { html: '<p>502</p>' });
  await backend.next('coupons.json', { fail: 'cut' });
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  const { dataHome, featureFlags } = getState().stack;
  expect(featureFlags).toEqual({ status: 1 });
  expect(dataHome).toEqual({
    coupons: [],
    couponsFailed: true,
    hasFailed: true,
    highload: expect.anything(),
    isUnasked: false,
    loading: 0,
    reservations: expect.anything(),
    reservationsChanged: false,
    reservationsFailed: false,
    search: expect.anything(),
    top_flag_high_load: 0,
  });
});
