import { getNewDetail } from '@/data/api/content';
import { onPressShopDetail } from '@/data/shops/openShop';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import {
  getDataSearchDetail,
  getNotificationDataAction,
  updateParamSeachShopDetail,
} from '@/data/store/actions/stack';
import { selectShowsNewer } from '@/data/store/selectors';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { PlaceIn, PlacePath, TabRoot } from '@/navigation/routeNames';
import type { ParamsOf } from '@/navigation/routeParams';
import { KEY_LOGIN_ACTION, TYPE_PUSH_NOTIFI, type LoginAction } from '@/resources/constants/links';
import { Environment } from '@/resources/environment';
import type { Id, ShopNo } from '@/types/base';
import type { ChatTarget } from '@/types/chat';
import type { NewsEntry } from '@/types/content';

import { dispatch, getState } from './access';
import { tellFailure } from './requests/failure';
import { bookedShop } from './shops/bookedShop';
import { createShopCustomers } from './shops/shops';
import { hasPassed } from './util/businessTime';
import { getAccessToken, getCustomerID } from './util/customer';

/*
 * The places that links, push messages and popups lead to, and a login on the way to one of them.
 */

const DAY_ENDS = '30:00';

/** Shop pages open in the tab that was recorded last. */
export function openTab<Tab extends TabRoot, Name extends PlaceIn<Tab>>(
  tab: Tab,
  inner: readonly [] | readonly [Name] = [],
  params?: ParamsOf<Name>,
): void {
  NavigationHelper.open(['BottomTabs', tab, ...inner] as unknown as PlacePath, params);
  dispatch(updateIndexBottom(tab));
}

/** A screen of the home tab with the home screen below it. */
function openAboveHome(route: PlaceIn<'TopScreen'>): void {
  openHome();
  openTab('TopScreen', [route]);
}

export function openLogin(loginAction: LoginAction, context?: ParamsOf<'LoginScreen'>): void {
  NavigationHelper.open(['LoginScreen'], { loginAction, ...context });
}

export const openHome = () => openTab('TopScreen');
export const openReserveTab = () =>
  openTab('TopScreen', ['ReserveTab'], { onChangeReserveTab: true });
export const openCoupons = () =>
  openTab('TopScreen', ['CouponTab'], { goToTab: 'CouponTab', reActionOnPressTab: true });
export const openComboTickets = () =>
  openTab('TopScreen', ['TicketComboTab'], { goToTab: 'TicketComboTab', reActionOnPressTab: true });

export const openMyPage = () => openAboveHome('ProfileScreen');
export const openUserInfo = () => openAboveHome('DetailProfileScreen');
export const openUserSetting = () => openAboveHome('TreatmentCustomizeScreen');
export const openPointHistory = () => openAboveHome('HistoryPointScreen');
export const openPurchase = () => openAboveHome('BuyItemScreen');
/** The therapists of an area by their ranks: 1 the whole country, 2 a prefecture, 3 nearby, 4 a shop. */
export const openRanking = (tabIndex = 1) =>
  openTab('TopScreen', ['TherapistRankingTopScreen'], { tabIndex });
export const openFavouriteTherapists = () => openTab('TopScreen', ['ShowAllTherapistScreen']);
export const openFavoriteShops = () => openAboveHome('NearbyAndFavoriteShopScreen');
export const openSettingEmail = () =>
  openTab('TopScreen', ['SettingEmailNotificationOn'], { openPopup: true });

/** My page, the purchase menu and the ticket shop, so that the back key leads over all of them. */
export function openServiceTickets(customerId: Id | undefined, from?: 'Profile'): void {
  openMyPage();
  openTab('TopScreen', ['BuyItemScreen'], { customerId, ...(from && { from }) });
  NavigationHelper.open(['ComboTicketComponent']);
}

/** The week calendar in the tab in front; the chats have no calendar of their own, so there it lies over the tabs. */
export function openWeekCalendarOfTab(params: ParamsOf<'WeekCalendar'>): void {
  const tab = getState().bottom.routeName;
  if (tab === 'ChatListScreen') NavigationHelper.open(['WeekCalendarTopScreen'], params);
  else openTab(tab, [`WeekCalendar${tab}`], params);
}

export const openBingo = () => NavigationHelper.open(['BingoScreen']);

/**
 * The calendar with a time that a therapist offers to the customer. The message may be read days later:
 * then nothing of the offer is left but who has made it, and any time can be chosen, if the shop still
 * takes bookings.
 */
export async function openOffer(offer: ChatTarget): Promise<void> {
  const { therapist_id, therapist_name, shop_id: id, shop_no, shop_name } = offer;
  const { start_time, end_time, target_date, treatment_minutes } = offer;
  const openCalendar = (more: ParamsOf<'CalendarScreenV2'>) =>
    NavigationHelper.open(['CalendarScreenV2'], {
      dataShop: bookedShop({ id, no: shop_no, record: { shop_name } }),
      tpDefault: { therapist_id, therapist_type: 'PERSONAL', therapist_name },
      ...more,
    });

  if (hasPassed(target_date ?? '', end_time || DAY_ENDS)) {
    const book = () => openCalendar({ searchCondition: { treatment_minutes } });
    return onPressShopDetail({ shop_no }, book);
  }
  openCalendar({
    searchCondition: {
      start_time,
      end_time,
      target_date,
      treatment_minutes,
      // One therapist treats one person, for however many the home was searched.
      number_of_customers: 1,
      type: TYPE_PUSH_NOTIFI.OFFER,
    },
    reward_items: { reward_item_id: offer.reward_id },
  });
}

export const openReservations = () => openTab('HistoryBookingScreen');
export const openChats = () => openTab('ChatListScreen');

export function searchTab(): 'SearchShopsTabScreen' | 'SearchScreen' {
  return selectShowsNewer(getState()) ? 'SearchShopsTabScreen' : 'SearchScreen';
}

export const openSearch = () => openTab(searchTab());

/** The map of the search tab, of which only the older one searches by itself. */
export function openSearchMap(): void {
  const tab = searchTab();
  openTab(tab, ['SearchMapScreen'], { showFilter: true });
  if (tab === 'SearchScreen') return;
  dispatch(updateParamSeachShopDetail({ pref_ids: '', freeword: '', offset: 0, limit: 10 }));
  dispatch(getDataSearchDetail());
}

export const openNotices = (goto: 'NotificationTab' | 'CouponCampaignInformationTab') =>
  openTab('NotificationScreen', [], { goto });

export const openNewsItem = (item: NewsEntry) =>
  openTab('NotificationScreen', ['NotifiNewScreen'], { item });

/**
 * The news item, or the list of notices where there is none. After a login the list still is that
 * of a guest: `reload` reads it again.
 */
export async function openNews(id: Id | undefined, { reload = false } = {}): Promise<void> {
  try {
    const isHere = NavigationHelper.stay();
    const item = id ? (await getNewDetail(id))?.data.data : undefined;
    if (!isHere()) return;
    if (item && !Array.isArray(item) && Object.keys(item).length > 0) {
      // The screen reads it as the lists have it, where the record lies one level down.
      openNewsItem(item.News ? item : { News: item });
      return;
    }
    if (reload) dispatch(getNotificationDataAction());
    openNotices('NotificationTab');
  } catch (failure) {
    // The customer stays where they were.
    tellFailure(failure);
  }
}

export function openCompletedBooking(id: Id, context?: ParamsOf<'CompleteBooking'>): void {
  NavigationHelper.open(['CompleteBooking'], { reservationsID: { id }, ...context });
}

/** Asks for the membership of a shop; an alert tells what came of it. */
export function joinShop(customerId: Id, shopNo: ShopNo | undefined): void {
  openHome();
  openReserveTab();
  void createShopCustomers({ customer_id: customerId, shop_no: shopNo ?? null });
}

function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}

/** A page in the app's web view. Only our own web site learns who the customer is. */
export function openWebPage(uri: string, accessToken?: string): void {
  const isOwn = originOf(uri) !== undefined && originOf(uri) === originOf(Environment.WEB_HOST);
  const header = isOwn && accessToken ? { 'access-token': accessToken } : undefined;
  NavigationHelper.open(['WebViewScreen'], { uri, ...(header && { header }) });
}

/** A page that needs to know the customer: others sign in first. */
export function openPersonalPage(uri: string): void {
  const { auth } = getState();
  if (getCustomerID(auth)) openWebPage(uri, getAccessToken(auth));
  else openLogin(KEY_LOGIN_ACTION.OPEN_WEBVIEW, { paramWebview: { url_redirect: uri } });
}
