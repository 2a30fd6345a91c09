import { NavigationHelper } from '@/navigation/NavigationHelper';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { until } from '@/testing/until';

import { clearAllDataAuth } from '../actions/auth';
import {
  clearAllDataStack,
  getAllDataForHomeScreen,
  setTingHighLoadFlag,
  updateParamSeachShopDetail,
} from '../actions/stack';
import { selectFilterSearch, selectHighload } from '../selectors';
import { store } from '../store';

const { dispatch, getState } = store;

const homeIsLoaded = () => until(({ stack }) => stack.statusMaintainHighload === 0);
/** Notices are read last, chats beside the load. */
const allIsLoaded = () => until(({ stack }) => stack.notificationData.notifications);

/** The last name of each address, in the order of arrival. */
const asked = async () =>
  (await backend.requests()).map(({ path }) => /([^/]+?)(\.json)?\/?$/.exec(path)?.[1]);

const firstStage = [
  'maintenance',
  'check_flag_high_load_with_flag',
  'check_flag_customer_content_variations',
  'check_flag_write_log_app',
];
const homeData = ['coupons', 'get_reservation_checkin', 'get_reservation_shops'];

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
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
  expect([...paths.slice(0, 5), ...paths.slice(5, 8).sort(), ...paths.slice(8, 14)]).toEqual([
    ...firstStage.slice(0, 2),
    'account_get_info',
    ...firstStage.slice(2),
    ...homeData,
    'get_popup_reservation_waiting',
    'get_nearest_reservation',
    'booking-config',
    'get_therapist_suggest',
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

test('a visitor is asked for nothing personal', async () => {
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await allIsLoaded();
  const paths = await asked();
  expect([...paths.slice(0, 4), ...paths.slice(4, 7).sort(), ...paths.slice(7, 10)]).toEqual([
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
  expect(getState().stack.dataHome).toEqual({
    loading: 0,
    coupons: [],
    couponsFailed: false,
    reservations: [],
    highload: { top_flag_high_load: '3', is_coupon_tab: true },
  });
  expect(open).toHaveBeenCalledWith(['BottomTabs', 'TopScreen']);
  expect(await asked()).toEqual(['maintenance']);
  open.mockRestore();
});

test('a full load keeps the flags readable, a refresh also the lists', async () => {
  await backend.switch({ flags: { flag_show_menu_shop: true } });
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await homeIsLoaded();
  const { available_shops } = getState().stack.dataHome;

  dispatch(getAllDataForHomeScreen({ loading: 2 }));
  await until(({ stack }) => stack.dataHome.loading === 2);
  expect(getState().stack.dataHome).toMatchObject({ available_shops });

  // A failed question says nothing of the flags, nor of the chats.
  await backend.next('setting_data/check_flag_high_load_with_flag.json', { status: 500 });
  dispatch(getAllDataForHomeScreen({ loading: 2 }));
  await until(({ stack }) => stack.dataHome.loading === 2);
  await homeIsLoaded();
  expect(selectHighload(getState()).flag_show_menu_shop).toBe(true);
  expect(getState().chat.timeInterval).toBe(30000);

  // The newer load takes the place of the one under way.
  dispatch(getAllDataForHomeScreen({ loading: 1 }));
  await until(({ stack }) => stack.dataHome.loading === 1);
  expect(getState().stack.dataHome).toEqual({ loading: 1 });
  expect(selectHighload(getState()).flag_show_menu_shop).toBe(true);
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
    loading: 0,
    reservations: expect.anything(),
  });
});
