import { NavigationContainer } from '@react-navigation/native';
import type { Action } from '@reduxjs/toolkit';
import { act, render, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { ports } from '@/data/ports';
import { dispatch, getState } from '@/data/store/access';
import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import {
  clearAllDataStack,
  updateFeatureFlags,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { askFirst } from '@/data/util/popups';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { handleOpenSchemesVelmora } from '@/features/links/linkRouter';
import { openPopupLink } from '@/features/links/popupLinkActions';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import type { PlaceState } from '@/navigation/paths';
import { setNow } from '@/platform/clock';
import { isLocationAllowed } from '@/platform/location';
import { Environment } from '@/resources/environment';
import { backend } from '@/testing/backend';
import '@/ui/popup/Popup';

import { MainStack } from './navigators';
import { actionNotification } from './pushRouting';

// The screens themselves are of no interest here, but the home screen has tabs of its own.
jest.mock('./ScreenRegistry', () => {
  const { createBottomTabNavigator } = jest.requireActual('@react-navigation/bottom-tabs');
  const { homeTabs, screenKeys } = jest.requireActual('@/navigation/routeNames');
  const Tabs = createBottomTabNavigator();
  const Empty = () => null;
  const TopScreen = () => (
    <Tabs.Navigator screenOptions={{ headerShown: false }} tabBar={Empty}>
      {homeTabs.map((name: string) => (
        <Tabs.Screen key={name} name={name} component={Empty} />
      ))}
    </Tabs.Navigator>
  );
  const screens = screenKeys.map((key: string) => [key, Empty]);
  return { ScreenRegistry: { ...Object.fromEntries(screens), TopScreen } };
});
jest.mock('@/platform/location', () => ({
  isLocationAllowed: jest.fn(async () => false),
  getPosition: async () => ({ latitude: 35.6, longitude: 139.7 }),
}));

/** The place in front, with the tab it lies in, and its parameters. */
function front() {
  const names: string[] = [];
  let params: Record<string, any> = {};
  let state = navigationRef.getRootState() as PlaceState | undefined;
  while (state) {
    const route = state.routes[state.index ?? state.routes.length - 1];
    if (route.name !== 'BottomTabs' && route.name !== names.at(-1)) names.push(route.name);
    params = route.params ?? {};
    state = route.state;
  }
  const login = params.loginAction ? `:${params.loginAction}` : '';
  return { place: names.join(' › ') + login, params };
}

/** The tests start on a tab of the home screen that no link opens. */
const home = 'TopScreen › ExperienceTab';
const reserveTab = 'TopScreen › ReserveTab';
const shop = 'TopScreen › ShopDetailV2TopScreen';
const map = 'SearchShopsTabScreen › LocationOffMapScreen';

const follow = (link: string) => act(() => handleOpenSchemesVelmora(link));
const tap = (data: Record<string, string>) => act(() => actionNotification({ data }));

const put = (action: Action) => act(async () => void dispatch(action));

async function signIn() {
  const customer = await backend.login();
  await put(updateUserInfo(customer));
  return customer;
}

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateFeatureFlags({ status: 1 }));
  await backend.next('coupons.json', { body: [{ Coupon: { id: 5 } }] });
  await backend.next('news/detail.json', { body: { data: { id: 3, title: 'お知らせ' } } });
  await render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <MainStack />
      </NavigationContainer>
    </Provider>,
  );
  await act(async () => NavigationHelper.open(['BottomTabs', 'TopScreen', 'ExperienceTab']));
});

describe.each([
  // [query of a state link, for a guest, for a signed-in customer]
  ['state=home', home],
  ['state=top', reserveTab],
  ['state=sat2', reserveTab],
  ['state=voucher&service_ticket_id=4', reserveTab],
  ['state=mypage', 'LoginScreen:MYPAGE', 'TopScreen › ProfileScreen'],
  ['state=info', 'LoginScreen:USER_INFO', 'TopScreen › DetailProfileScreen'],
  ['state=customer_info', 'LoginScreen:USER_SETTING', 'TopScreen › TreatmentCustomizeScreen'],
  ['state=history', 'LoginScreen:HISTORY_POINT', 'TopScreen › HistoryPointScreen'],
  ['state=purchase', 'LoginScreen:PURCHASE', 'TopScreen › BuyItemScreen'],
  ['state=service_tickets', 'LoginScreen:SERVICE_TICKETS', 'ComboTicketComponent'],
  ['state=combo_ticket', 'LoginScreen:combo_ticket', 'TopScreen › TicketComboTab'],
  ['state=setting_email', 'LoginScreen:SETTING_EMAIL', 'TopScreen › SettingEmailNotificationOn'],
  [
    'state=favorite',
    'LoginScreen:NEARBY_AND_FAVORITE_SHOP',
    'TopScreen › NearbyAndFavoriteShopScreen',
  ],
  ['state=coupons', 'TopScreen › CouponTab'],
  ['state=coupon_add&qr_code=Q1', reserveTab, 'TopScreen › CouponTab'],
  ['state=coupons&coupon_id=5', 'TopScreen › CouponDetailScreen'],
  ['state=orders', 'HistoryBookingScreen'],
  ['state=map', map],
  ['state=map&shop_id=1301', shop],
  ['state=campaign-list', 'NotificationScreen'],
  ['state=notification', 'LoginScreen:NEWS_DETAIL', 'NotificationScreen'],
  ['state=notification&id=3', 'LoginScreen:NEWS_DETAIL', 'NotificationScreen › NotifiNewScreen'],
  ['state=complete&reservation_id=12', 'LoginScreen:COMPLETE_BOOKING', 'CompleteBooking'],
  ['state=complete&reservation_id=12&authenticated=1', 'CompleteBooking'],
  ['state=complete&reservation_id=12&app_member=0', 'WebViewScreen', 'CompleteBooking'],
  ['state=webview&url=/usr/qa', 'LoginScreen:OPEN_WEBVIEW', 'WebViewScreen'],
  ['state=ranking_nation', 'TopScreen › TherapistRankingTopScreen'],
  ['state=ranking_nearby', 'TopScreen › TherapistRankingTopScreen'],
  ['state=ranking_nearest', 'TopScreen › TherapistRankingTopScreen'],
  ['state=calendar', home],
  ['state=calendar&shop_id=1301', 'TopScreen › WeekCalendarTopScreen'],
  ['state=chat_list', 'ChatListScreen'],
  ['state=shopdetail&shop_id=1301&rwg_token=r', shop],
  ['state=game_bingo', home, 'BingoScreen'],
  ['state=shop_customer', home],
  ['state=constructor', home],
  ['shop_id=1301', shop],
])('a link with %s', (query, guest, member = guest) => {
  test('for a guest', async () => {
    await follow(`velmora://launch_app?${query}&customer_id=90001`);
    expect(front().place).toBe(guest);
  });
  test('for a customer', async () => {
    await signIn();
    await follow(`${Environment.WEB_HOST}/launch_app?${query}`);
    expect(front().place).toBe(member);
  });
});

describe.each([
  ['/usr/customers/mypage', 'LoginScreen:MYPAGE', 'TopScreen › ProfileScreen'],
  ['/usr/customers/points', 'LoginScreen:HISTORY_POINT', 'TopScreen › HistoryPointScreen'],
  ['/usr/customers/info', 'LoginScreen:USER_INFO', 'TopScreen › DetailProfileScreen'],
  ['/usr/customers/order', 'HistoryBookingScreen'],
  ['/usr/shop/search', 'SearchShopsTabScreen'],
  ['/usr/couponqr', 'TopScreen › CouponTab'],
  ['/shopadd?shop_id=1301', 'LoginScreen:ADD_CUSTOMERS', reserveTab],
  ['/usr/shop/detail/1301', shop],
  ['/usr/shop/detail/', map],
  ['/usr/customers/mypage/', home],
  ['/usr/customers/mypage?a=%', 'LoginScreen:MYPAGE', 'TopScreen › ProfileScreen'],
])('the web page %s', (page, guest, member = guest) => {
  test('for a guest', async () => {
    await follow(`https://any.example${page}`);
    expect(front().place).toBe(guest);
  });
  test('for a customer', async () => {
    await signIn();
    await follow(`https://any.example${page}`);
    expect(front().place).toBe(member);
  });
});

describe('a link that is no good', () => {
  beforeEach(signIn);

  test.each([
    'state=webview',
    'state=webview&url=//other.example/x',
    'state=webview&url=%2F%2Fother.example',
    'state=webview&url=@other.example/x',
    'state=webview&url=.other.example',
    'state=webview&url=/sale%25',
    'state=complete',
    'state=complete_v2',
    'state=complete_v2&reservation_id=12',
  ])('leads nowhere with %s', async (query) => {
    await follow(`velmora://launch_app?${query}`);
    expect(front().place).toBe(home);
  });

  test.each([
    ['', home],
    ['https://', home],
    [`${Environment.WEB_HOST}/launch_app`, reserveTab],
    ['velmora://launch_app?state=orders&a=%', home],
    ['velmora://launch_app?state=orders?state=mypage', 'HistoryBookingScreen'],
  ])('"%s" opens %s', async (link, place) => {
    await follow(link);
    expect(front().place).toBe(place);
  });

  test('is left alone when it belongs to a payment page or comes during a logout', async () => {
    await follow('tovaku://reservation?state=orders');
    RuntimeFlags.onPressLogout = true;
    await follow('velmora://launch_app?state=orders');
    RuntimeFlags.onPressLogout = false;
    expect(front().place).toBe(home);
  });
});

describe('what a link hands over', () => {
  const open = (query: string) => follow(`velmora://launch_app?${query}`);

  test('the number of a completed booking, plain or encrypted', async () => {
    process.env.EXPO_PUBLIC_RESERVATION_ID_KEY_PHRASE = '0123456789abcdef0123456789abcdef01234567';
    process.env.EXPO_PUBLIC_RESERVATION_ID_IV_PHRASE = 'ReservationIds';
    await open('state=complete_v2&reservation_id=UWhlcWRJVU96YXJETUtMTkQvamNKdz09');
    expect(front().params).toEqual({ loginAction: 'COMPLETE_BOOKING', reservationId: '123456' });
    await open(
      'state=complete_v2&authenticated=1&reservation_id=TUdFKzZ6dXI4MW9jSnRmamQwMW5lSFMyb1VBRmUxd1hCZWRuSEh3NGFRTT0%3D',
    );
    expect(front().params).toEqual({ reservationsID: { id: '1234567890123456' } });
  });

  test('a guest is checked on the web site, and the booking takes the place of the page', async () => {
    await open('state=complete&reservation_id=12&app_member=0');
    const { uri, checkGoBack } = front().params;
    expect(uri).toBe(
      `${Environment.WEB_HOST}/usr/reservations/authenticate?reserve_id=12&request_from=APP`,
    );
    expect(checkGoBack({ url: `${Environment.WEB_HOST}/usr/qa` })).toBe(true);
    const done = `${Environment.WEB_HOST}/usr/reservations/complete?reserve_id=12&request_from=APP`;
    await act(async () => expect(checkGoBack({ url: done })).toBe(false));
    expect(front()).toEqual({ place: 'CompleteBooking', params: { reservationsID: { id: '12' } } });
    await act(async () => NavigationHelper.goBack());
    expect(front().place).toBe(home);
  });

  test('the customer, to pages of our own web site only', async () => {
    const { access_token } = await signIn();
    await open('state=webview&url=%2Fusr%2Fqa');
    const uri = `${Environment.WEB_HOST}/usr/qa`;
    expect(front().params).toEqual({ uri, header: { 'access-token': access_token } });

    const page = '/usr/customers/confirm_change_point';
    const { host } = new URL(Environment.WEB_HOST);
    for (const foreign of [`https://other.example${page}`, `http://${host}@other.example${page}`]) {
      await tap({ url: foreign });
      expect(front().params).toEqual({ uri: foreign });
    }
  });

  test('a time on the business day to the calendar of a shop', async () => {
    setNow('2027-01-07T01:30');
    await put(updateParamsLoadHome({ target_date: '2027-01-06', reservation_start_time: '10:02' }));
    await open('state=calendar&shop_id=1301');
    const { shop_no, paramReservation } = front().params;
    expect(shop_no).toBe('1301');
    expect(paramReservation).toMatchObject({
      target_date: '2027-01-06',
      reservation_start_time: '25:30',
      minutes_interval: 5,
    });
    setNow('2027-01-06T10:02');
    await put(updateParamsLoadHome({ reservation_start_time: '19:58' }));
    await open('state=calendar&shop_id=1301');
    expect(front().params.paramReservation.reservation_start_time).toBe('19:55');
  });

  test.each([
    ['ranking_nation', 0, 1],
    ['ranking_nearby&type=2', 1, '2'],
    ['ranking_nearest', 2, 1],
  ])('the list to the ranking: %s', async (state, tabIndex, type) => {
    await open(`state=${state}`);
    expect(front().params).toEqual({ tabIndex, type });
  });

  test('questions that the home screen asks', async () => {
    await open('state=top&shop_id=1301');
    await open('state=voucher&service_ticket_id=4');
    await open('state=coupons&qr_code=Q1');
    await open('state=shopdetail&rwg_token=r1');
    expect(getState().stack).toMatchObject({
      storeRegistration: { show: true, shop_id: '1301', openLogin: true },
      receiverServiceTicket: { history_id: '4', open_login: true, show_popup: true },
      dataQr: { qrCodeCoupon: 'Q1', isFromQR: true },
      rwgToken: 'r1',
    });
  });
});

test.each([
  ['link', () => follow('velmora://launch_app?state=history')],
  ['message', () => tap({ url: 'https://any.example/sale' })],
])(
  'a %s closes the question of the screen that it leaves, not the end of a session',
  async (_, go) => {
    askFirst(
      { title: '', message: 'キャンセルしますか？', no: 'いいえ', yes: 'はい' },
      () => undefined,
    );
    await go();
    expect(front().place).not.toBe(home);
    expect(ports.popup?.isOpen()).toBe(false);

    ports.sessionExpired?.();
    await go();
    expect(ports.popup?.isOpen()).toBe(true);
  },
);

test('the back key leads from the ticket shop over the purchase menu to my page', async () => {
  await signIn();
  await follow('velmora://launch_app?state=service_tickets');
  const way = [];
  for (let step = 0; step < 3; step++) {
    await act(async () => NavigationHelper.goBack());
    way.push(front().place);
  }
  expect(way).toEqual(['TopScreen › BuyItemScreen', 'TopScreen › ProfileScreen', home]);
});

test('the map opens around the customer, in the newer screens when the flag can’t be read', async () => {
  await put(updateFeatureFlags({ status: 0 }));
  await backend.next('check_flag_customer_content_variations', { status: 500 });
  jest.mocked(isLocationAllowed).mockResolvedValueOnce(true);
  await follow('velmora://launch_app?state=map');
  expect(front()).toEqual({
    place: 'SearchShopsTabScreen › SearchMapScreen',
    params: { showFilter: true },
  });
  expect(getState().stack.paramsLoadHome).toMatchObject({ latitude: 35.6, longitude: 139.7 });
});

describe('the link of a campaign popup', () => {
  const open = (query: string) => act(async () => openPopupLink(`velmora://launch_app?${query}`));

  test.each([
    ['state=mypage', 'LoginScreen:MYPAGE'],
    ['state=coupons', 'TopScreen › CouponTab'],
    ['state=top&shop_id=1301', reserveTab],
    ['state=complete&authenticated=1&reservation_id=UWhl', 'CompleteBooking'],
    ['state=webview&url=/usr/qa', 'SearchShopsTabScreen'],
    ['state=chat_list', 'SearchShopsTabScreen'],
    ['', 'SearchShopsTabScreen'],
    ['state=home&a=%', home],
  ])('with %s', async (query, place) => {
    await open(query);
    expect(front().place).toBe(place);
    expect(getState().stack.storeRegistration.show).toBe(false);
  });

  test('opens the map without asking for the place', async () => {
    await open('state=map');
    await waitFor(() => expect(front().place).toBe('SearchShopsTabScreen › SearchMapScreen'));
  });
});

describe('a tapped push message', () => {
  const news = (News?: object) => backend.next('news.json', { body: { News } });
  const offer = { type: 'visit_offer', shop_id: '7', shop_no: '1301', therapist_id: '31' };

  test.each<[Record<string, string>, string, string?]>([
    [{ url: 'https://other.example/', deep_link: 'x?state=orders' }, 'WebViewScreen'],
    [
      { url: 'https://x.example/usr/customers/confirm_change_point' },
      'LoginScreen:OPEN_WEBVIEW',
      'WebViewScreen',
    ],
    [{ state_name: 'news-detail', deep_link: 'x?state=orders' }, 'HistoryBookingScreen'],
    [{ deep_link: 'x?state=mypage' }, 'LoginScreen:MYPAGE', 'TopScreen › ProfileScreen'],
    [offer, 'CalendarScreenV2'],
    [{ ...offer, data_waiting_cancel: '1' }, reserveTab],
    [{ type: 'scheduled_entry', shop_no: '1301' }, 'ChatListScreen › TherapistCardScreen'],
    [{ type: 'other' }, home],
  ])('with %j', async (data, guest, member = guest) => {
    await tap(data);
    expect(front().place).toBe(guest);
    await signIn();
    await tap(data);
    expect(front().place).toBe(member);
  });

  test.each([
    ['news-detail', '', 'NotificationScreen › NotifiNewScreen', undefined],
    ['news-detail', 'https://x.example', 'NotificationScreen', 'NotificationTab'],
    ['campaign-detail', 'https://x.example', 'NotificationScreen', 'CouponCampaignInformationTab'],
  ])('with news: %s "%s"', async (state_name, url1, place, goto) => {
    await news({ id: 3, url1 });
    await tap({ state_name, state_id: '3', deep_link: 'x?state=orders' });
    expect(front().place).toBe(place);
    expect(front().params.goto).toBe(goto);
  });

  test('with news that is gone', async () => {
    await news();
    await tap({ state_name: 'news-detail', state_id: '3' });
    expect(front().place).toBe(home);
  });

  test('with a chat and offers of free times', async () => {
    await signIn();
    RuntimeFlags.flagHiddenPopupWaitingCancel = true;
    const offers = [{ id: 1 }];
    await backend.next('reservations/get_popup_reservation_waiting', { body: { data: offers } });
    await tap({ ...offer, data_waiting_cancel: '1', channel_id: '8', shop_name: '新宿西口' });
    expect(front().place).toBe('ChatListScreen');
    expect(getState().stack.waitingCancel).toEqual(offers);
    expect(RuntimeFlags.flagHiddenPopupWaitingCancel).toBe(false);
    await waitFor(() => expect(front().place).toBe('ChatListScreen › ChatDetailScreen'));
    expect(front().params.item).toMatchObject({ id: '8', customer_id: 90001, shop_id: '7' });
  });
});
