import { getFutureFlags } from '@/data/api/content';
import { getCouponItemDetail } from '@/data/api/coupons';
import { getShopById, shopDetail } from '@/data/api/shops';
import { dispatch, getState } from '@/data/store/access';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import {
  addReceiveServiceTicket,
  addRwgToken,
  addStoreRegistration,
  getDataSearchDetail,
  popUpQrLogin,
  updateFeatureFlags,
  updateParamSeachShopDetail,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { checkTargetDate, formatTime } from '@/data/util/businessTime';
import { decryptRJ256 } from '@/data/util/codecs';
import { Fcm } from '@/data/util/fcm';
import { hasLocationPermissionNotRequest } from '@/data/util/permissions';
import { setLoadingGlobal } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { onPressShopDetail } from '@/data/util/shops';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { getPosition } from '@/platform/location';
import type { WebRequest } from '@/platform/webView';
import { AnalyticsName } from '@/resources/analyticsName';
import { KEY_LOGIN_ACTION, UNIVERSAL_LINKS, type LoginAction } from '@/resources/constants/links';
import { Environment } from '@/resources/environment';
import type { Id } from '@/types/base';

import * as places from './destinations';
import type { LinkAction, LinkContext } from './linkContext';

const { DeepLink } = AnalyticsName;
const POSITION_TIMEOUT = 3000;
/** The map's search starts once the map is there. */
const MAP_OPENS_IN = 200;

export function logCampaign(event: string, context: LinkContext, params: object = {}): void {
  const { customer_id, utm_campaign, utm_source, utm_medium } = context;
  Fcm.logEvent(event, { ...params, customer_id, utm_campaign, utm_source, utm_medium });
}

/** A place for everybody. */
const opens =
  (event: string, open: () => void): LinkAction =>
  (context) => {
    logCampaign(event, context);
    open();
  };

/** A place for customers; others sign in first, and the login goes on to the same place. */
const opensSignedIn =
  (event: string | undefined, loginAction: LoginAction, open: () => void): LinkAction =>
  (context) => {
    if (event) logCampaign(event, context);
    if (context.customer_id) open();
    else places.openLogin(loginAction);
  };

export const homeAction = opens(DeepLink.HomeState, places.openHome);
export const orderAction = opens(DeepLink.OrdersState, places.openReservations);
export const searchAction = opens(DeepLink.DefaultState, places.openSearch);
export const campaintAction = opens(DeepLink.CampaignListState, () =>
  places.openNotices('CouponCampaignInformationTab'),
);
export const openChatList: LinkAction = () => places.openChats();

export const myPageAction = opensSignedIn(
  DeepLink.MyPageState,
  KEY_LOGIN_ACTION.MYPAGE,
  places.openMyPage,
);
export const historyPointAction = opensSignedIn(
  DeepLink.HistoryState,
  KEY_LOGIN_ACTION.HISTORY_POINT,
  places.openPointHistory,
);
export const infoAction = opensSignedIn(
  DeepLink.InfoState,
  KEY_LOGIN_ACTION.USER_INFO,
  places.openUserInfo,
);
export const customerInfoAction = opensSignedIn(
  DeepLink.CustomerInfoState,
  KEY_LOGIN_ACTION.USER_SETTING,
  places.openUserSetting,
);
export const purchaseAction = opensSignedIn(
  DeepLink.PurchaseState,
  KEY_LOGIN_ACTION.PURCHASE,
  places.openPurchase,
);
export const favoriteAction = opensSignedIn(
  DeepLink.FavoriteState,
  KEY_LOGIN_ACTION.NEARBY_AND_FAVORITE_SHOP,
  places.openFavoriteShops,
);
export const comboTicketsAction = opensSignedIn(
  undefined,
  KEY_LOGIN_ACTION.COMBO_TICKET,
  places.openComboTickets,
);
export const openSettingEmailAction = opensSignedIn(
  undefined,
  KEY_LOGIN_ACTION.SETTING_EMAIL,
  places.openSettingEmail,
);

export function serviceTicketAction({ customer_id }: LinkContext, from?: 'Profile'): void {
  if (customer_id) places.openServiceTickets(customer_id, from);
  else places.openLogin(KEY_LOGIN_ACTION.SERVICE_TICKETS);
}

export function openBingoGameAction({ customer_id }: LinkContext): void {
  if (customer_id) places.openBingo();
  else places.openHome();
}

async function openCouponDetail(customerId: Id | undefined, couponId: string): Promise<void> {
  try {
    const item = (await getCouponItemDetail(customerId, couponId))?.data[0];
    if (item) places.openTab('TopScreen', ['CouponDetailScreen'], { item });
  } catch {
    places.openCoupons();
  }
}

export async function couponAction(context: LinkContext): Promise<void> {
  const { customer_id, coupon_id, qr_code } = context;
  logCampaign(DeepLink.CouponState, context, { coupon_id });
  dispatch(popUpQrLogin({ qrCodeCoupon: qr_code, isFromQR: true }));
  if (qr_code && !customer_id) {
    // The reserve tab asks for a login before it takes the waiting code.
    places.openTab('TopScreen', ['ReserveTab']);
    return;
  }
  places.openCoupons();
  if (coupon_id) await openCouponDetail(customer_id, coupon_id);
}

/** Which generation of screens is in use. An unanswered question counts as the newer one. */
async function ensureFeatureFlagsLoaded(): Promise<void> {
  setLoadingGlobal(true);
  let flags = { status: 1 } as { status?: number };
  try {
    const answer = await getFutureFlags();
    if (answer) flags = { status: answer.data.data.status };
  } catch {
    // Goes on with the newer screens.
  } finally {
    dispatch(updateFeatureFlags(flags));
    setLoadingGlobal(false);
  }
}

/** Starts the map's search at the customer's place, if the phone tells it in time. */
async function searchFromHere(): Promise<void> {
  try {
    dispatch(
      updateParamsLoadHome(
        await getPosition({ enableHighAccuracy: false, timeout: POSITION_TIMEOUT }),
      ),
    );
  } catch {
    // The last place stays.
  }
}

/** Gives the number of the shop that the link names, if any. */
export function logMap(context: LinkContext): string | undefined {
  const shop_no = context.shop_no || context.shop_id;
  logCampaign(DeepLink.MapState, context, { shop_no });
  return shop_no;
}

export function openShop(shopNo: string, customer_id: Id | undefined): Promise<void> {
  dispatch(updateIndexBottom('TopScreen'));
  return onPressShopDetail({ shop_no: shopNo, customer_id });
}

export async function mapAction(context: LinkContext): Promise<void> {
  const shopNo = logMap(context);
  await ensureFeatureFlagsLoaded();
  if (shopNo) return openShop(shopNo, context.customer_id);

  const tab = places.searchTab();
  places.openTab(tab);
  if (!(await hasLocationPermissionNotRequest())) {
    places.openTab(tab, ['LocationOffMapScreen']);
    return;
  }
  await searchFromHere();
  places.openTab(tab, ['SearchMapScreen'], { showFilter: true });
  if (tab === 'SearchShopsTabScreen') {
    setTimeout(() => {
      dispatch(updateParamSeachShopDetail({ pref_ids: '', freeword: '', offset: 0, limit: 10 }));
      dispatch(getDataSearchDetail());
    }, MAP_OPENS_IN);
  }
}

/** A value of a query once more without escapes: its reader leaves those of reserved characters. */
function decoded(value: string | undefined): string | undefined {
  try {
    return value && decodeURIComponent(value);
  } catch {
    return undefined;
  }
}

function reservationIdOf({ reservation_id }: LinkContext, encrypted: boolean): string | undefined {
  const id = decoded(reservation_id);
  if (!id || !encrypted) return id;
  try {
    return decryptRJ256(id);
  } catch {
    return undefined;
  }
}

/** Leaves the page that has checked a guest as soon as it moves on to the completed booking. */
export function checkGoBackToComplete({ url, mainDocumentURL }: WebRequest): boolean {
  const [, query] = (mainDocumentURL ?? url).split(UNIVERSAL_LINKS.COMPLETE_BOOKING);
  if (query === undefined) return true;
  NavigationHelper.replace('CompleteBooking', { reservationsID: { id: query.split('&')[0] } });
  return false;
}

export function bookingCompleteAction(context: LinkContext, encrypted = false): void {
  const reservationId = reservationIdOf(context, encrypted);
  if (!reservationId) return;
  Fcm.logEvent(DeepLink.CompleteBooking, { reservationId });

  const isMember = Number(context.app_member || 1) !== 0;
  if (context.customer_id || Number(context.authenticated) === 1) {
    places.openCompletedBooking(reservationId);
  } else if (isMember) {
    places.openLogin(KEY_LOGIN_ACTION.COMPLETE_BOOKING, { reservationId });
  } else {
    const id = encodeURIComponent(reservationId);
    NavigationHelper.open(['WebViewScreen'], {
      uri: `${Environment.WEB_HOST}/usr/reservations/authenticate?reserve_id=${id}&request_from=APP`,
      checkGoBack: checkGoBackToComplete,
    });
  }
}

export function topAction(context: LinkContext): void {
  const { customer_id, shop_id } = context;
  logCampaign(DeepLink.TopState, context);
  places.openHome();
  places.openReserveTab();
  if (shop_id) dispatch(addStoreRegistration({ shop_id, open_login: !customer_id }));
}

export function receiveServiceTicketAction(context: LinkContext): void {
  const { customer_id, service_ticket_id } = context;
  logCampaign(DeepLink.TopState, context);
  places.openHome();
  places.openReserveTab();
  if (!service_ticket_id) return;
  dispatch(
    addReceiveServiceTicket({
      history_id: service_ticket_id,
      expire_date: '',
      show_pass_first: true,
      open_login: !customer_id,
      show_popup: true,
    }),
  );
}

export async function openNotificationAction(context: LinkContext): Promise<void> {
  logCampaign(DeepLink.NotificationState, context);
  if (context.customer_id) await places.openNews(context.id);
  else places.openLogin(KEY_LOGIN_ACTION.NEWS_DETAIL, { paramsTop: { new_id: context.id } });
}

/** A page of the web site. Anything but a path could lead to a foreign host. */
export function webviewAction({ url }: LinkContext): void {
  const path = decoded(url);
  if (path && /^\/(?!\/)/.test(path)) places.openPersonalPage(Environment.WEB_HOST + path);
}

export function openRanking(tabIndex: number, { type }: LinkContext): void {
  places.openHome();
  places.openTab('TopScreen', ['TherapistRankingTopScreen'], { tabIndex, type: type || 1 });
}

export async function openCalendar({ shop_id }: LinkContext): Promise<void> {
  if (!shop_id) {
    places.openHome();
    return;
  }
  try {
    const [details, pos] = await Promise.all([
      shopDetail(shop_id).catch(() => undefined),
      getShopById(shop_id),
    ]);
    const shop = details?.data[0]?.Shop;
    if (!shop) return;
    const search = getState().stack.paramsLoadHome;
    const { targetDate, avaiableTime } = checkTargetDate(
      search.target_date,
      formatTime(search.reservation_start_time),
    );
    NavigationHelper.navigate('WeekCalendarTopScreen', {
      dataDetail: shop,
      shop_no: shop.shop_id,
      paramReservation: {
        shop_id: responseSuccess(pos) ? pos.data.PosMstShop?.id : undefined,
        target_date: targetDate,
        minutes_interval: 5,
        treatment_minutes: search.treatment_minutes,
        product_ids: '23101060',
        nomination_type: 'PERSONAL',
        therapist_id: '',
        number_of_customers: 1,
        reservation_start_time: avaiableTime,
        business_start_time: shop.business_start_time,
        listTherapist: [],
      },
    });
  } catch {
    // The customer stays where they were.
  }
}

/** The booking confirmation reports it to the service that the customer came from. */
export function saveRwgToken({ rwg_token }: LinkContext): void {
  if (rwg_token) dispatch(addRwgToken(rwg_token));
}

export function defaultAction(context: LinkContext): unknown {
  return context.shop_id ? mapAction(context) : homeAction(context);
}

export function actionAddShopCustomers({ customer_id, shop_id }: LinkContext): void {
  if (customer_id) places.joinShop(customer_id, shop_id);
  else places.openLogin(KEY_LOGIN_ACTION.ADD_CUSTOMERS, { paramsTop: { shop_no: shop_id } });
}
