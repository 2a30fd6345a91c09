import { shiftClock } from '@/platform/clock';
import * as colorScheme from '@/platform/colorScheme';

import { clearAllDataAuth, setStateSplashScreen, updateUserInfo } from './actions/auth';
import { getShopReservationAction, updateChatListAction } from './actions/chat';
import { updateDataRecentSearch, updateHistorySearchStore } from './actions/search';
import {
  addStoreRegistration,
  clearAllDataStack,
  getDataFilter,
  popUpQrLogin,
  showModalStoreRegistration,
  updateAccountSettingAction,
  updateCouponData,
  updateParamSeachShopDetail,
  updateFeatureFlags,
  updateParamsLoadHome,
  updateReservationFutureBadgeAction,
  updateStoreRegistration,
} from './actions/stack';
import { restoreSlices } from './savedSlices';
import { selectFilterSearch, selectHighload } from './selectors';
import { store } from './store';

const { dispatch, getState } = store;

test('the first search is for now', () => {
  expect(getState().stack.paramsLoadHome).toMatchObject({
    target_date: '2027-01-06',
    reservation_start_time: '10:02',
    treatment_minutes: 60,
    location_name: '近くのべるもら',
  });
});

test('a logout leaves the search, the shops seen and nothing of the customer', () => {
  dispatch(updateUserInfo({ customer_id: 1, name: '山田' }));
  dispatch(updateReservationFutureBadgeAction(3));
  dispatch(updateFeatureFlags({ status: 0 }));
  dispatch(updateCouponData([{ Coupon: { id: 5, name: '山田様へ' } }]));
  dispatch(updateAccountSettingAction([{ AccountSetting: { setting_id: 1, setting_value: 2 } }]));
  dispatch(updateParamsLoadHome({ treatment_minutes: 75 }));
  dispatch(updateHistorySearchStore({ shop_id: '1301' }));
  dispatch(updateChatListAction([{ id: 1 }]));
  const { paramsLoadHome } = getState().stack;
  const getColorScheme = jest.spyOn(colorScheme, 'getColorScheme').mockReturnValue('dark');

  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  getColorScheme.mockRestore();
  const { auth, chat, search, stack } = getState();
  // No flag: the intro and the move from the former app don't come back.
  expect(auth).toEqual({ userInfo: null });
  expect(chat.chatList).toEqual([]);
  expect(search.historySearchStore).toHaveLength(1);
  expect(stack.paramsLoadHome).toBe(paramsLoadHome);
  expect(stack).toMatchObject({ theme: 'dark', dataHome: {}, notificationData: { loading: 1 } });
  expect([stack.couponData, stack.reservationBadge, stack.accountSetting]).toEqual([
    [],
    undefined,
    undefined,
  ]);
  // The home must not turn into that of the other generation.
  expect(stack.featureFlags).toEqual({ status: 0 });
  expect(selectHighload(getState())).toEqual({});
});

test('another customer takes nothing over from the one before', () => {
  dispatch(updateUserInfo({ customer_id: 1, email: 'a@example.com' }));
  dispatch(updateUserInfo({ customer_id: '1', name: '山田' }));
  expect(getState().auth.userInfo).toEqual({
    customer_id: '1',
    email: 'a@example.com',
    name: '山田',
  });
  dispatch(updateUserInfo({ customer_id: 2 }));
  expect(getState().auth.userInfo).toEqual({ customer_id: 2 });
});

test('merged records take over fields without a value too', () => {
  dispatch(popUpQrLogin({ qrCodeCoupon: 'A', isFromQR: true }));
  dispatch(popUpQrLogin({ qrCodeCoupon: undefined }));
  expect(getState().stack.dataQr).toEqual({ isFromQR: true, qrCodeCoupon: undefined });
});

test('the question about a membership keeps its shop until it is answered', () => {
  const question = () => getState().stack.storeRegistration;
  dispatch(addStoreRegistration({ shop_id: 41, open_login: true }));
  expect(question()).toEqual({ show: true, shop_id: 41, openLogin: true });
  dispatch(showModalStoreRegistration({ show: false }));
  expect(question()).toEqual({ show: false, shop_id: 41 });
  dispatch(updateStoreRegistration());
  expect(question()).toEqual({ show: false, openLogin: false });
});

test('a shop with a reservation is no past shop of the chat list', () => {
  const shops = (...ids: (string | number)[]) => ids.map((shop_id) => ({ shop_id }));
  dispatch(getShopReservationAction({ reservations: shops(10, 11), orders: shops('11', 12) }));
  expect(getState().chat.shopReservation.orders).toEqual(shops(12));
  dispatch(getShopReservationAction());
  expect(getState().chat.shopReservation).toEqual({ reservations: [], orders: [] });
});

test('the last five shops are kept, newest first, also after a restart', () => {
  const view = (shop_id: string | number) => {
    shiftClock(1000);
    dispatch(updateDataRecentSearch({ shop_id }));
  };
  const seen = () => getState().search.searchInfo.map(({ Shop }) => Shop.shop_id);
  ['1', '2', '3', '4', '5'].forEach(view);
  dispatch(restoreSlices(JSON.parse(JSON.stringify({ search: getState().search }))));
  view(3);
  expect(seen()).toEqual([3, '5', '4', '2', '1']);
  view('6');
  expect(seen()).toEqual(['6', 3, '5', '4', '2']);
});

test('the filter shows what the search goes by, and is one record while nothing changes', () => {
  dispatch(updateParamSeachShopDetail({ distance: 10, shop_type: '1,9' }));
  dispatch(getDataFilter());
  const filter = selectFilterSearch(getState());
  expect(filter.selectedDistanceReduce).toBe(3);
  const chosen = filter.dataNarrowingReduce.filter(({ isSelected }) => isSelected);
  expect(chosen.map(({ id }) => id)).toEqual([1, 9]);
  dispatch(setStateSplashScreen());
  expect(selectFilterSearch(getState())).toBe(filter);
});
