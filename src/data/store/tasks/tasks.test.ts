import { waitFor } from '@testing-library/react-native';

import { shiftClock } from '@/platform/clock';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { until } from '@/testing/until';

import { clearAllDataAuth, getUserInfoAction, updateUserInfo } from '../actions/auth';
import {
  getChatListAction,
  updateChatIntervalValueAction,
  updateChatListAction,
} from '../actions/chat';
import { getDataCoach } from '../actions/coach';
import {
  clearAllDataStack,
  getDataSearchDetail,
  getNotificationDataAction,
  getReservationIncomingAction,
  getShopFavoritesAction,
  maskAllAsReadNotifyItemAction,
  maskAsReadNotifyItemAction,
  updateNotificationDataAction,
  updateParamsLoadHome,
  updateShopFavoritesAction,
} from '../actions/stack';
import { store } from '../store';

const { dispatch, getState } = store;

const moment = () => new Promise((resolve) => setTimeout(resolve, 100));

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  await signIn();
});
afterAll(() => void dispatch(clearAllDataAuth()));

test('an account that arrives after its customer has left is not stored', async () => {
  dispatch(getUserInfoAction());
  dispatch(clearAllDataAuth());
  await moment();
  expect(getState().auth.userInfo).toBeNull();
  expect(getState().stack.accountSetting).toBeUndefined();

  // The tasks still run for the next one.
  dispatch(updateUserInfo({ ...(await backend.login('royal')) }));
  dispatch(getUserInfoAction());
  await until(({ stack }) => stack.accountSetting);
});

test('everybody who waits for the favourites is called back', async () => {
  const ended: string[] = [];
  dispatch(updateShopFavoritesAction([{ shop_id: 41 as never }]));
  await backend.next('shops/get_favorite_shop', { status: 500, times: 2 });
  dispatch(getShopFavoritesAction({ callback: () => ended.push('first') }));
  await new Promise<void>((resolve) => {
    dispatch(getShopFavoritesAction({ callback: resolve }));
    expect(ended).toEqual(['first']);
  });
  // What can't be read is no empty list.
  expect(getState().stack).toMatchObject({
    shopFavorites: [{ shop_id: 41 }],
    hasShopFavoritesFailed: true,
  });
});

test('a search for a time that has passed asks for now', async () => {
  dispatch(updateParamsLoadHome({ target_date: '2027-01-05', reservation_start_time: '19:00' }));
  dispatch(getDataSearchDetail());
  await until(({ stack }) => stack.dataSearchDetail?.shops);
  const [{ query }] = await backend.requests('reservations/search_shop');
  expect(query).toMatchObject({
    customer_id: '90001',
    target_date: '2027-01-06',
    reservation_start_time: '10:02',
  });
  expect(getState().stack.paramsLoadHome.target_date).toBe('2027-01-05');
});

test('reservations are read again into whatever the home shows, and counted on their tab', async () => {
  await backend.next('reservations/get_nearest_reservation', { body: { data: [{}, {}] } });
  dispatch(getReservationIncomingAction());
  await until(({ stack }) => stack.dataHome.reservations);
  expect(getState().stack.dataHome).toMatchObject({
    loading: 0,
    reservations: { reservation_data: expect.any(Array) },
  });
  await until(({ stack }) => stack.reservationBadge === 2);
});

test('no guide is left when the server sends a list', async () => {
  await backend.next('coachs.json', { body: { data: { id: 40, title: '予約のしかた' } } });
  dispatch(getDataCoach());
  await until(({ coach }) => coach.show);
  expect(getState().coach.data).toMatchObject({ id: 40 });
  await backend.next('coachs.json', { body: { data: [] } });
  dispatch(getDataCoach());
  await until(({ coach }) => !coach.show);
  expect(getState().coach.data).toEqual({});
});

describe('notices', () => {
  const lists = {
    coupons: [{ Coupon: { id: 1, read_status: 0 } }, { Banner: { id: 1, read_status: 0 } }],
    notifications: [
      { News: { id: '1' }, NewsCustomerStatus: { read_status: '0' } },
      { PushNotificationHistory: { id: 1, read_status: '0' } },
    ],
  };
  const readMarks = () => {
    const { coupons = [], notifications = [] } = getState().stack.notificationData;
    return [
      coupons[0].Coupon?.read_status,
      coupons[1].Banner?.read_status,
      notifications[0].NewsCustomerStatus?.read_status,
      notifications[1].PushNotificationHistory?.read_status,
    ].map(Number);
  };
  beforeEach(() => void dispatch(updateNotificationDataAction(lists)));

  test.each([
    ['1', [0, 1, 0, 0]],
    ['2', [1, 0, 0, 0]],
    ['3', [0, 0, 1, 0]],
    ['4', [0, 0, 0, 1]],
    [2 as never, [0, 0, 0, 0]],
  ])('kind %p', (type, expected) => {
    dispatch(maskAsReadNotifyItemAction({ id: 1, type }));
    expect(readMarks()).toEqual(expected);
  });

  test('a whole tab is marked at once, here and on the server', async () => {
    const data = [
      { id: 1, type: '1' },
      { id: 1, type: '2' },
    ];
    dispatch(maskAllAsReadNotifyItemAction({ data }));
    expect(readMarks()).toEqual([1, 1, 0, 0]);
    await waitFor(async () => {
      const sent = await backend.requests('banners/update_all_read_status.json');
      expect(sent.map(({ body }) => body)).toEqual([{ customer_id: 90001, read_status: data }]);
    });
  });

  test('a refresh keeps the lists until the new ones are there', async () => {
    dispatch(getNotificationDataAction());
    expect(getState().stack.notificationData).toEqual({ ...lists, loading: 2 });
    await until(({ stack }) => !stack.notificationData.loading);
    expect(getState().stack.notificationData.notifications).not.toEqual(lists.notifications);
  });

  test('what is read while the lists load stays read', async () => {
    const release = await backend.hold('coupons/coupon_notify.json', { body: lists.coupons });
    await backend.next('push_notification_histories.json', { body: lists.notifications });
    dispatch(getNotificationDataAction());
    dispatch(maskAsReadNotifyItemAction({ id: 1, type: '2' }));
    const loaded = until(({ stack }) => stack.notificationData.hasFailed);
    await release();
    await loaded;
    expect(readMarks()).toEqual([1, 0, 0, 0]);
  });
});

describe('chats', () => {
  const PERIOD = 30000;
  const path = 'chats/get_data_chat';
  const ids = () => getState().chat.chatList.map(({ id }) => id);
  const requests = async () => (await backend.requests(path)).length;
  /** Lets the next look for new messages begin; gives back when the server has been asked. */
  const nextRound = async () => {
    const sent = await requests();
    shiftClock(PERIOD);
    while ((await requests()) === sent) await new Promise((resolve) => setTimeout(resolve, 5));
  };

  test('new messages are looked for until the customer leaves', async () => {
    dispatch(updateChatIntervalValueAction(PERIOD));
    dispatch(getChatListAction());
    await until(({ chat }) => chat.chatList.length > 0);
    const first = ids();

    await backend.next(path, { body: { data: [] } });
    await nextRound();
    await moment();
    expect(ids()).toEqual(first);

    // The answer of the earlier round comes last.
    const release = await backend.hold(path, { body: { data: [{ id: 1 }] } });
    await backend.next(path, { body: { data: [{ id: 2 }] } });
    const later = until(({ chat }) => chat.chatList[0]?.id === 2);
    await nextRound();
    await nextRound();
    await later;
    await release();
    expect(ids()).toEqual([2]);

    // A chat that was read since is not new again.
    const releaseNews = await backend.hold(path, {
      body: { data: [{ id: 2, is_new_message: 1 }] },
    });
    await nextRound();
    dispatch(updateChatListAction([{ id: 2, is_new_message: 0 }]));
    await releaseNews();
    expect(getState().chat.chatList).toEqual([{ id: 2, is_new_message: 0 }]);

    const sent = await requests();
    dispatch(clearAllDataAuth());
    expect(ids()).toEqual([]);
    shiftClock(PERIOD);
    await moment();
    expect(await requests()).toBe(sent);
  });

  test('a failed load keeps the list, and nobody gets that of another customer', async () => {
    dispatch(updateChatIntervalValueAction(PERIOD));
    dispatch(getChatListAction());
    await until(({ chat }) => chat.chatList.length > 0);
    const first = ids();
    for (const failure of [{ status: 500 }, { html: '<p>busy</p>' }]) {
      dispatch(updateChatListAction(getState().chat.chatList));
      await backend.next(path, failure);
      dispatch(getChatListAction());
      await until(({ chat }) => chat.hasFailed);
      expect(ids()).toEqual(first);
    }

    const sent = await requests();
    const release = await backend.hold(path, { body: { data: [{ id: 1 }] } });
    dispatch(getChatListAction());
    while ((await requests()) === sent);
    dispatch(clearAllDataAuth());
    dispatch(updateUserInfo(await backend.login('royal')));
    await release();
    expect(ids()).toEqual([]);
    expect(getState().chat.refreshing).toBe(0);
  });

  test('without an interval there are no chats', async () => {
    dispatch(updateChatIntervalValueAction(null));
    dispatch(getChatListAction());
    await moment();
    expect(ids()).toEqual([]);
    expect(getState().chat.completeCallApiChat).toBe(0);
    expect(await requests()).toBe(0);
  });
});
