import { NavigationContainer } from '@react-navigation/native';
import type { Action } from '@reduxjs/toolkit';
import { act, render, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/access';
import { ports } from '@/data/ports';
import { clearAllDataAuth } from '@/data/store/actions/auth';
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
import { setNow } from '@/platform/clock';
import { isLocationAllowed } from '@/platform/location';
import type { LoginAction } from '@/resources/constants/links';
import { Environment } from '@/resources/environment';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { front } from '@/testing/screens';
import '@/ui/popup/Popup';

import { MainStack } from './navigators';
import { actionNotification } from './pushRouting';

// The screens themselves are of no interest here, but the home screen has tabs of its own.
jest.mock('./ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({}));
jest.mock('@/platform/location', () => ({
  isLocationAllowed: jest.fn(async () => false),
  getPosition: async () => ({ latitude: 35.6, longitude: 139.7 }),
}));

/** A place, with all that it is given. */
const at = (place: string, params: object = {}) => ({ place, params });
const home = (name: string, params?: object) => at(`TopScreen › ${name}`, params);
const login = (loginAction: LoginAction, params: object = {}) =>
  at('LoginScreen', { loginAction, ...params });
type Place = ReturnType<typeof at>;

/** The tests start on a tab of the home screen that no link opens. */
const start = home('ExperienceTab');
const reserveTab = home('ReserveTab', { onChangeReserveTab: true });
const tabOf = (goToTab: string) => home(goToTab, { goToTab, reActionOnPressTab: true });
const coupons = tabOf('CouponTab');
const shop = home('ShopDetailV2TopScreen', { shop_no_detail: '1301', dataShopSuggest: null });
const map = at('SearchShopsTabScreen › LocationOffMapScreen');
const booking = at('CompleteBooking', { reservationsID: { id: '12' } });
const ranking = (tabIndex: number) => home('TherapistRankingTopScreen', { tabIndex });
const url_redirect = `${Environment.WEB_HOST}/usr/qa`;
const asCustomer = { 'access-token': expect.any(String) };

const follow = (link: string) => act(() => handleOpenSchemesVelmora(link));
const tap = (data: Record<string, string>) => act(() => actionNotification({ data }));

const put = (action: Action) => act(async () => void dispatch(action));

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

describe.each<[string, Place, Place?]>([
  // [query of a state link, for a guest, for a signed-in customer]
  ['state=home', start],
  ['state=top', reserveTab],
  ['state=sat2', reserveTab],
  ['state=voucher&service_ticket_id=4', reserveTab],
  ['state=mypage', login('MYPAGE'), home('ProfileScreen')],
  ['state=info', login('USER_INFO'), home('DetailProfileScreen')],
  ['state=customer_info', login('USER_SETTING'), home('TreatmentCustomizeScreen')],
  ['state=history', login('HISTORY_POINT'), home('HistoryPointScreen')],
  ['state=purchase', login('PURCHASE'), home('BuyItemScreen')],
  ['state=service_tickets', login('SERVICE_TICKETS'), at('ComboTicketComponent')],
  ['state=combo_ticket', login('combo_ticket'), tabOf('TicketComboTab')],
  [
    'state=setting_email',
    login('SETTING_EMAIL'),
    home('SettingEmailNotificationOn', { openPopup: true }),
  ],
  ['state=favorite', login('NEARBY_AND_FAVORITE_SHOP'), home('NearbyAndFavoriteShopScreen')],
  ['state=coupons', coupons],
  ['state=coupon_add&qr_code=Q1', home('ReserveTab'), coupons],
  ['state=coupons&coupon_id=5', home('CouponDetailScreen', { item: { Coupon: { id: 5 } } })],
  ['state=orders', at('HistoryBookingScreen')],
  ['state=map', map],
  ['state=map&shop_id=1301', shop],
  ['state=campaign-list', at('NotificationScreen', { goto: 'CouponCampaignInformationTab' })],
  [
    'state=notification',
    login('NEWS_DETAIL', { paramsTop: {} }),
    at('NotificationScreen', { goto: 'NotificationTab' }),
  ],
  [
    'state=notification&id=3',
    login('NEWS_DETAIL', { paramsTop: { new_id: '3' } }),
    at('NotificationScreen › NotifiNewScreen', { item: { News: { id: 3, title: 'お知らせ' } } }),
  ],
  ['state=complete&reservation_id=12', login('COMPLETE_BOOKING', { reservationId: '12' }), booking],
  ['state=complete&reservation_id=12&authenticated=1', booking],
  [
    'state=complete&reservation_id=12&app_member=0',
    at('WebViewScreen', {
      uri: expect.stringMatching(/authenticate\?reserve_id=12&/),
      checkGoBack: expect.any(Function),
    }),
    booking,
  ],
  [
    'state=webview&url=/usr/qa',
    login('OPEN_WEBVIEW', { paramWebview: { url_redirect } }),
    at('WebViewScreen', { uri: url_redirect, header: asCustomer }),
  ],
  ['state=ranking_nation', ranking(1)],
  ['state=ranking_nearby&type=2', ranking(2)],
  ['state=ranking_nearest', ranking(3)],
  ['state=calendar', start],
  [
    'state=calendar&shop_id=1301',
    home('WeekCalendarTopScreen', {
      shop_no: '1301',
      dataDetail: expect.objectContaining({ id: 41, shop_id: '1301' }),
      paramReservation: expect.objectContaining({ shop_id: 41, treatment_minutes: 60 }),
    }),
  ],
  ['state=chat_list', at('ChatListScreen')],
  ['state=shopdetail&shop_id=1301&rwg_token=r', shop],
  ['state=game_bingo', start, at('BingoScreen')],
  ['state=shop_customer', start],
  ['state=constructor', start],
  ['shop_id=1301', shop],
])('a link with %s', (query, guest, member = guest) => {
  test('for a guest', async () => {
    await follow(`velmora://launch_app?${query}&customer_id=90001`);
    expect(front()).toEqual(guest);
  });
  test('for a customer', async () => {
    await signIn();
    await follow(`${Environment.WEB_HOST}/launch_app?${query}`);
    expect(front()).toEqual(member);
  });
});

describe.each<[string, Place, Place?]>([
  ['/usr/customers/mypage', login('MYPAGE'), home('ProfileScreen')],
  ['/usr/customers/points', login('HISTORY_POINT'), home('HistoryPointScreen')],
  ['/usr/customers/info', login('USER_INFO'), home('DetailProfileScreen')],
  ['/usr/customers/order', at('HistoryBookingScreen')],
  ['/usr/shop/search', at('SearchShopsTabScreen')],
  ['/usr/couponqr', coupons],
  ['/shopadd?shop_id=1301', login('ADD_CUSTOMERS', { paramsTop: { shop_no: '1301' } }), reserveTab],
  ['/usr/shop/detail/1301', shop],
  ['/usr/shop/detail/', map],
  ['/usr/customers/mypage/', start],
  ['/usr/customers/mypage?a=%', login('MYPAGE'), home('ProfileScreen')],
])('the web page %s', (page, guest, member = guest) => {
  test('for a guest', async () => {
    await follow(`https://any.example${page}`);
    expect(front()).toEqual(guest);
  });
  test('for a customer', async () => {
    await signIn();
    await follow(`https://any.example${page}`);
    expect(front()).toEqual(member);
  });
});

describe('a link that is no good', () => {
  beforeEach(() => signIn());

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
    expect(front()).toEqual(start);
  });

  test.each<[string, Place]>([
    ['', start],
    ['https://', start],
    [`${Environment.WEB_HOST}/launch_app`, reserveTab],
    ['velmora://launch_app?state=orders&a=%', start],
    ['velmora://launch_app?state=orders?state=mypage', at('HistoryBookingScreen')],
  ])('"%s" is followed as far as it can be read', async (link, place) => {
    await follow(link);
    expect(front()).toEqual(place);
  });

  test('is left alone when it belongs to a payment page or comes during a logout', async () => {
    await follow('tovaku://reservation?state=orders');
    RuntimeFlags.onPressLogout = true;
    await follow('velmora://launch_app?state=orders');
    RuntimeFlags.onPressLogout = false;
    expect(front()).toEqual(start);
  });

  test('calls nobody away from a payment page, and no message does', async () => {
    RuntimeFlags.isOnPaymentPage = true;
    await follow('velmora://launch_app?state=orders');
    await tap({ deep_link: 'velmora://launch_app?state=orders' });
    await tap({ channel_id: '7' });
    RuntimeFlags.isOnPaymentPage = false;
    expect(front()).toEqual(start);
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
    const { uri, checkGoBack } = front().params as {
      uri: string;
      checkGoBack: (page: { url: string }) => boolean;
    };
    expect(uri).toBe(
      `${Environment.WEB_HOST}/usr/reservations/authenticate?reserve_id=12&request_from=APP`,
    );
    expect(checkGoBack({ url: `${Environment.WEB_HOST}/usr/qa` })).toBe(true);
    const done = `${Environment.WEB_HOST}/usr/reservations/complete?reserve_id=12&request_from=APP`;
    await act(async () => expect(checkGoBack({ url: done })).toBe(false));
    expect(front()).toEqual(booking);
    await act(async () => NavigationHelper.goBack());
    expect(front()).toEqual(start);
  });

  test('a coupon, unless the customer has gone on before it comes', async () => {
    await open('state=coupons&coupon_id=5');
    expect(front().place).toBe('TopScreen › CouponDetailScreen');
    const release = await backend.hold('coupons.json', { body: [{ Coupon: { id: 5 } }] });
    openPopupLink('velmora://launch_app?state=coupons&coupon_id=5');
    await waitFor(() => expect(front()).toEqual(coupons));
    NavigationHelper.navigate('BingoScreen');
    await act(release);
    expect(front().place).toBe('BingoScreen');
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
    expect(front().params.paramReservation).toMatchObject({ reservation_start_time: '19:55' });

    const failures = {
      'get_shop_detail.json': { status: 500 },
      // Nothing can be asked for without the shop's id.
      'get_pos_shop.json': { body: { PosMstShop: null } },
    };
    for (const [path, answer] of Object.entries(failures)) {
      await backend.next(`shops/${path}`, answer);
      await open('state=calendar&shop_id=1301');
      expect(ports.popup?.isOpen()).toBe(true);
      await act(async () => ports.popup?.hide());
    }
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
  expect(way).toEqual([home('BuyItemScreen').place, home('ProfileScreen').place, start.place]);
});

test('the map opens around the customer, in the screens that are there when the flag can’t be read', async () => {
  await put(updateFeatureFlags({ status: 0 }));
  await backend.next('check_flag_customer_content_variations', { status: 500 });
  jest.mocked(isLocationAllowed).mockResolvedValueOnce(true);
  await follow('velmora://launch_app?state=map');
  expect(front()).toEqual(at('SearchScreen › SearchMapScreen', { showFilter: true }));
  expect(getState().stack.paramsLoadHome).toMatchObject({ latitude: 35.6, longitude: 139.7 });
});

describe('the link of a campaign popup', () => {
  const open = (query: string) => act(async () => openPopupLink(`velmora://launch_app?${query}`));

  const search = at('SearchShopsTabScreen');

  test.each<[string, Place]>([
    ['state=mypage', login('MYPAGE')],
    ['state=coupons', coupons],
    ['state=top&shop_id=1301', reserveTab],
    ['state=complete&authenticated=1&reservation_id=12', booking],
    ['state=webview&url=/usr/qa', search],
    ['state=chat_list', search],
    ['', search],
    ['state=home&a=%', start],
  ])('with %s', async (query, place) => {
    await open(query);
    expect(front()).toEqual(place);
    expect(getState().stack.storeRegistration.show).toBe(false);
  });

  test('opens the map without asking for the place', async () => {
    await open('state=map');
    await waitFor(() => expect(front().place).toBe('SearchShopsTabScreen › SearchMapScreen'));
    await waitFor(async () =>
      expect(await backend.requests('reservations/search_shop')).toHaveLength(1),
    );
  });
});

describe('a tapped push message', () => {
  const news = (News?: object) => backend.next('news.json', { body: { News } });
  const offer = { type: 'visit_offer', shop_id: '7', shop_no: '1301', therapist_id: '31' };
  const foreign = 'https://other.example/';
  const points = 'https://x.example/usr/customers/confirm_change_point';

  test.each<[Record<string, string>, Place, Place?]>([
    [{ url: foreign, deep_link: 'x?state=orders' }, at('WebViewScreen', { uri: foreign })],
    [
      { url: points },
      login('OPEN_WEBVIEW', { paramWebview: { url_redirect: points } }),
      at('WebViewScreen', { uri: points }),
    ],
    [{ state_name: 'news-detail', deep_link: 'x?state=orders' }, at('HistoryBookingScreen')],
    [{ deep_link: 'x?state=mypage' }, login('MYPAGE'), home('ProfileScreen')],
    [
      { ...offer, target_date: '2027-01-08', start_time: '15:00', reward_item_id: '9' },
      at('CalendarScreenV2', {
        dataShop: { id: '7', shop_no: '1301', shop_id: '1301' },
        tpDefault: { therapist_id: '31', therapist_type: 'PERSONAL' },
        searchCondition: {
          type: 'visit_offer',
          target_date: '2027-01-08',
          start_time: '15:00',
          number_of_customers: 1,
        },
        reward_items: { reward_item_id: '9' },
      }),
    ],
    [
      { ...offer, target_date: '2027-01-05', treatment_minutes: '90', reward_item_id: '9' },
      at('CalendarScreenV2', {
        dataShop: { id: '7', shop_no: '1301', shop_id: '1301' },
        tpDefault: { therapist_id: '31', therapist_type: 'PERSONAL' },
        searchCondition: { treatment_minutes: '90' },
      }),
    ],
    [{ ...offer, data_waiting_cancel: '1' }, home('ReserveTab')],
    [
      { ...offer, type: 'scheduled_entry' },
      at('ChatListScreen › TherapistCardScreen', {
        dataTpCard: { shop_no: '1301', shop_id: '7', therapist_id: '31' },
      }),
    ],
    [{ type: 'other' }, start],
  ])('with %j', async (data, guest, member = guest) => {
    await tap(data);
    expect(front()).toEqual(guest);
    await signIn();
    await tap(data);
    expect(front()).toEqual(member);
  });

  test('with an offer that is over, of a shop that takes no bookings any more', async () => {
    await backend.next('shops/get_shop_online', { body: { is_available_to_book_online: 0 } });
    await tap({ ...offer, target_date: '2027-01-05' });
    expect(ports.popup?.isOpen()).toBe(true);
    expect(front()).toEqual(start);
  });

  test.each<[string, string, (item: object) => Place]>([
    ['news-detail', '', (News) => at('NotificationScreen › NotifiNewScreen', { item: { News } })],
    ['news-detail', foreign, () => at('NotificationScreen', { goto: 'NotificationTab' })],
    [
      'campaign-detail',
      foreign,
      () => at('NotificationScreen', { goto: 'CouponCampaignInformationTab' }),
    ],
  ])('with news: %s "%s"', async (state_name, url1, place) => {
    await news({ id: 3, url1 });
    await tap({ state_name, state_id: '3', deep_link: 'x?state=orders' });
    expect(front()).toEqual(place({ id: 3, url1 }));
  });

  test('with news that come when the customer has gone on', async () => {
    const release = await backend.hold('news.json', { body: { News: { id: 3 } } });
    const opened = actionNotification({ data: { state_name: 'news-detail', state_id: '3' } });
    await follow('velmora://launch_app?state=orders');
    await act(release);
    await act(() => opened);
    expect(front().place).toBe('HistoryBookingScreen');
  });

  test('with news that is gone, and with news that can not be read', async () => {
    await backend.next('news.json', { status: 500, body: {} });
    await tap({ state_name: 'news-detail', state_id: '3' });
    expect(ports.popup?.isOpen()).toBe(true);
    expect(front()).toEqual(start);
    ports.popup?.hide();
    await news();
    await tap({ state_name: 'news-detail', state_id: '3' });
    expect(front()).toEqual(at('NotificationScreen', { goto: 'NotificationTab' }));
  });

  test('with a chat and offers of free times, which wait at the home', async () => {
    await signIn();
    await tap({ ...offer, data_waiting_cancel: '1', channel_id: '8', shop_name: '新宿西口' });
    expect(front().place).toBe('ChatListScreen');
    await waitFor(() => expect(front().place).toBe('ChatListScreen › ChatDetailScreen'));
    expect(front().params.item).toMatchObject({ id: '8', customer_id: 90001, shop_id: '7' });
  });

  test('with a chat, which a guest does not see', async () => {
    await tap({ channel_id: '8', shop_id: '7' });
    await act(() => new Promise((resolve) => setTimeout(resolve, 1200)));
    expect(front().place).toBe('ChatListScreen');
  });
});
