import { act, screen, waitFor, within } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { openNotices } from '@/data/destinations';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import {
  clearAllDataStack,
  getNotificationDataAction,
  setTingHighLoadFlag,
  updateNotificationDataAction,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import * as analytics from '@/data/util/analytics';
import { getBadgeNotification } from '@/data/util/badges';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    NotificationScreen: jest.requireActual('./centre/NotificationScreen').NotificationScreen,
    NotifiCoupon: jest.requireActual('./detail/NotifiCoupon').NotifiCoupon,
    NotifiCampain: jest.requireActual('./detail/NotifiCampain').NotifiCampain,
    NotifiNewScreen: jest.requireActual('./detail/NotifiNewScreen').NotifiNewScreen,
  }),
);

const COUPONS = 'クーポン・キャンペーン情報';
const OTHERS = 'その他のお知らせ';
const COUPON_LIST = 'coupons/coupon_notify.json';
const OTHER_LIST = 'push_notification_histories.json';

const load = async () => {
  await act(async () => void dispatch(getNotificationDataAction()));
  await waitFor(() => expect(getState().stack.notificationData.loading).toBeUndefined());
};
const open = async () => {
  await load();
  await openScreen('NotificationScreen');
};
const badges = () => getBadgeNotification(getState().stack.notificationData);
/** Those above the notices; the app's own tabs stand below. */
const tabs = () => screen.getAllByRole('tab').slice(0, 2);
const dots = () => tabs().map((tab) => within(tab).queryByLabelText('未読') !== null);
const shown = () => tabs().find((tab) => tab.props.accessibilityState.selected);
const marks = async () =>
  (await backend.requests('banners/update_read_status.json')).map(({ body }) => body);

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
});

describe('a member', () => {
  beforeEach(() => signIn());

  test.each([
    [COUPONS, '60分以上で500円引き', 'NotificationScreen › NotifiCoupon', { item: { Coupon: {} } }],
    [COUPONS, '冬のあったか足もみ', 'NotificationScreen › NotifiNewScreen', { item: { News: {} } }],
    [COUPONS, '深夜も営業中', 'WebViewScreen', { uri: expect.stringContaining('/usr/qa') }],
    [COUPONS, /足つぼが15分/, 'NotificationScreen › NotifiCampain', { item: { Banner: {} } }],
    [OTHERS, '年始の営業時間のお知らせ', 'NotificationScreen › NotifiNewScreen', { item: {} }],
    [
      OTHERS,
      'ご来店ありがとうございました',
      'HistoryBookingScreen › PastTreatmentDetailsScreen',
      { item: { OrderDetails: expect.anything() } },
    ],
  ])('reads in "%s": %s', async (tab, notice, place, params) => {
    await open();
    await press(tab);
    const { totalBadge } = badges();
    await press(notice);
    await waitFor(() => expect(front().place).toBe(place));
    expect(front().params).toMatchObject(params);
    expect(badges().totalBadge).toBe(totalBadge - 1);
    await waitFor(async () => expect(await marks()).toHaveLength(1));
    await load();
    expect(badges().totalBadge).toBe(totalBadge - 1);
  });

  test('follows a campaign into the app', async () => {
    const url = 'https://web.example/launch_app?state=orders';
    await backend.next(COUPON_LIST, { body: [{ Banner: { id: 1, title1: '次のご予約', url } }] });
    await open();
    await press('次のご予約');
    expect(front().place).toBe('HistoryBookingScreen');

    const picture = '<img src="https://web.example/a.png" alt="ご予約はこちら">';
    const News = { id: 1, free_space_pc: `<a href="${url}">${picture}</a>` };
    await openScreen('NotifiNewScreen', { item: { News } });
    await pressOn(screen.getByRole('link', { name: 'ご予約はこちら' }));
    expect(front().place).toBe('HistoryBookingScreen');
  });

  test('needn’t wait until the home has read all else', async () => {
    await openScreen('NotificationScreen');
    await screen.findByText('60分以上で500円引き');
    await act(async () => NavigationHelper.navigate('TopScreen'));
    await act(async () => NavigationHelper.navigate('NotificationScreen'));
    expect(await backend.requests(COUPON_LIST)).toHaveLength(1);
  });

  test('is asked before a web page opens, which learns who they are', async () => {
    await open();
    await press(OTHERS);
    await press('ポイントの有効期限が変わります');
    await press('キャンセル');
    expect(front().place).toBe('NotificationScreen');
    await press('ポイントの有効期限が変わります');
    await press('OK');
    expect(front()).toMatchObject({
      place: 'WebViewScreen',
      params: { header: { 'access-token': expect.stringMatching(/./) } },
    });
  });

  test('stays unknown to foreign web pages', async () => {
    const url1 = 'https://example.com/usr/customers/confirm_change_point';
    await backend.next(OTHER_LIST, {
      body: [{ News: { id: 1, title: '外', link_type: 2, url1 } }],
    });
    await open();
    await press(OTHERS);
    await press('外');
    await press('OK');
    expect(front()).toEqual({ place: 'WebViewScreen', params: { uri: url1 } });
  });

  test('marks all notices of a tab', async () => {
    await open();
    expect(dots()).toEqual([true, true]);
    await press('すべて既読にする');
    await press('キャンセル');
    expect(dots()).toEqual([true, true]);
    await press('すべて既読にする');
    await press('OK');
    expect(dots()).toEqual([false, true]);
    await press(OTHERS);
    await press('すべて既読にする');
    await press('OK');
    await load();
    expect(badges().totalBadge).toBe(0);
  });

  test('marks the other tab where there are no coupons', async () => {
    await backend.next(COUPON_LIST, { body: [] });
    await open();
    await screen.findByText('現在ご利用できるクーポンはございません。');
    await press('すべて既読にする');
    await press('OK');
    expect(dots()).toEqual([false, false]);
  });

  test('follows the same link again to its tab', async () => {
    await open();
    const follow = async () => {
      await act(async () => openNotices('NotificationTab'));
      await waitFor(() => expect(shown()).toHaveTextContent(OTHERS), { timeout: 2000 });
    };
    await follow();
    await press(COUPONS);
    expect(shown()).toHaveTextContent(COUPONS);
    await follow();
  });

  test('is told what could not be read, and keeps what was there', async () => {
    await backend.next(OTHER_LIST, { status: 500 });
    await open();
    await press(OTHERS);
    await screen.findByText('読み込めませんでした');
    await press('もう一度読み込む');
    await screen.findByText('年始の営業時間のお知らせ');

    await backend.next(OTHER_LIST, { html: '<p>busy</p>' });
    await load();
    expect(screen.getByText('年始の営業時間のお知らせ')).toBeOnTheScreen();
    expect(screen.getByText('読み込めませんでした')).toBeOnTheScreen();
    await press('もう一度読み込む');
    await waitFor(() => expect(screen.queryByText('読み込めませんでした')).toBeNull());
  });

  test('is not told that there are no coupons while the service is overrun', async () => {
    dispatch(setTingHighLoadFlag({ app_status: 3 }));
    await openScreen('NotificationScreen');
    await press('もう一度読み込む');
    await screen.findByText('読み込めませんでした');
    await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 0 })));
    await press('もう一度読み込む');
    await screen.findByText('60分以上で500円引き');
  });

  test('sees the notices of shops nearby, or all', async () => {
    await open();
    await press(OTHERS);
    expect(screen.queryByRole('checkbox')).toBeNull();
    const place = { currentLatitude: 35.69, currentLongitude: 139.7 };
    await act(async () => void dispatch(updateParamsLoadHome(place)));
    await screen.findByText(/札幌大通店/);
    await pressOn(screen.getByRole('checkbox', { checked: false }));
    await waitFor(() => expect(screen.queryByText(/札幌大通店/)).toBeNull());
    await pressOn(screen.getByRole('checkbox', { checked: true }));
    await screen.findByText(/札幌大通店/);
  });

  test('sees what was asked for last, also when an earlier answer is late', async () => {
    await open();
    const before = (await backend.requests(COUPON_LIST)).length;
    const release = await backend.hold(COUPON_LIST, {
      body: [{ Banner: { id: 1, title1: '前の' } }],
    });
    await act(async () => void dispatch(getNotificationDataAction()));
    await waitFor(async () => expect(await backend.requests(COUPON_LIST)).toHaveLength(before + 1));
    await load();
    await act(release);
    expect(screen.getByText('はじめての方へ')).toBeOnTheScreen();
  });
});

test('a guest sees nothing as unread, and marks coupons only', async () => {
  await open();
  expect(dots()).toEqual([false, false]);
  await press('60分以上で500円引き');
  await waitFor(async () =>
    expect(await marks()).toEqual([{ ReadStatus: { id: '1000002', customer_id: '', type: '2' } }]),
  );
  await openScreen('NotificationScreen');
  await press(OTHERS);
  await press('年始の営業時間のお知らせ');
  expect(await marks()).toHaveLength(1);
});

test('what is pressed is counted, with the customer where there is one', async () => {
  const logEvent = jest.spyOn(analytics, 'logEvent').mockReturnValue();
  const readAll = async () => {
    await open();
    await press(OTHERS);
    await press('年始の営業時間のお知らせ');
    await openScreen('NotificationScreen');
    await press(COUPONS);
    await press('60分以上で500円引き');
    const events = logEvent.mock.calls.filter(([name]) => /^(n_|notif|coupon_)/.test(name));
    logEvent.mockClear();
    return events;
  };
  expect(await readAll()).toEqual([
    ['n_others', { customer_id: '' }],
    ['notification_news', { news_id: 1 }],
    ['n_coupon', { customer_id: '' }],
    ['coupon_campaign_1000002', undefined],
  ]);
  const { customer_id } = await signIn();
  expect(await readAll()).toEqual([
    ['n_others', { customer_id }],
    ['notification_news', { news_id: 1, customer_id }],
    ['n_coupon', { customer_id }],
    ['coupon_campaign_1000002', { customer_id }],
  ]);
  logEvent.mockRestore();
});

describe('a news item', () => {
  test('is read by its number', async () => {
    await backend.next('news.json', { status: 500 });
    await openScreen('NotifiNewScreen', { new_id: 2 });
    await press('もう一度読み込む');
    await screen.findByText('温めのひと手間');
    const [{ query }] = await backend.requests('news.json');
    expect(query).toMatchObject({ limit: '1', offset: '1', id: '2' });
    expect(query).not.toHaveProperty('news_type');
  });

  test('may be gone', async () => {
    await openScreen('NotifiNewScreen', { new_id: 99 });
    expect(screen.getByText('表示できる内容がありません')).toBeOnTheScreen();
  });

  test('of a campaign is read when the list does not have it', async () => {
    await open();
    const { coupons } = getState().stack.notificationData;
    await act(async () => {
      dispatch(updateNotificationDataAction({ coupons, notifications: [] }));
    });
    await press('冬のあったか足もみ');
    await screen.findByText('温めのひと手間');
  });
});

test('a coupon shows its dates as they came, and only both', async () => {
  const coupon = { start_date: '2027-01-02', end_date: '2027-02-03' };
  await openScreen('NotifiCoupon', { item: { Coupon: coupon } });
  await screen.findByText('2027-01-02~2027-02-03');
  await press('クーポンを確認する');
  expect(front()).toMatchObject({ params: { item: { Coupon: coupon } } });
  expect(front().place).toContain('CouponDetailScreen');
  await openScreen('NotifiCoupon', { item: { Coupon: { start_date: '2027-01-02' } } });
  expect(screen.queryByText(/2027-01-02/)).toBeNull();
  await idle();
});
