import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { dispatch, getState } from '@/data/store/access';
import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import { clearAllDataStack, updateFeatureFlags } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { handleOpenSchemesVelmora } from '@/features/links/linkRouter';
import { openPopupLink } from '@/features/links/popupLinkActions';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import type { PlaceState } from '@/navigation/paths';
import { isLocationAllowed } from '@/platform/location';
import { Environment } from '@/resources/environment';
import { backend } from '@/testing/backend';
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

const home = 'TopScreen › ReserveTab';
const shop = 'TopScreen › ShopDetailV2TopScreen';
const map = 'SearchShopsTabScreen › LocationOffMapScreen';

const follow = (link: string) => act(() => handleOpenSchemesVelmora(link));
const tap = (data: Record<string, string>) => act(() => actionNotification({ data }));

async function signIn() {
  const customer = await backend.login();
  await act(async () => void dispatch(updateUserInfo(customer)));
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
});

describe.each([
  // [query of a state link, for a guest, for a signed-in customer]
  ['state=home', home],
  ['state=top', home],
  ['state=sat2', home],
  ['state=voucher&service_ticket_id=4', home],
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
  ['state=coupon_add&qr_code=Q1', home, 'TopScreen › CouponTab'],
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
  ['/shopadd?shop_id=1301', 'LoginScreen:ADD_CUSTOMERS', home],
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
