import { dispatch } from '@/data/access';
import { getCouponItemDetail } from '@/data/api/coupons';
import * as places from '@/data/destinations';
import {
  addReceiveServiceTicket,
  addRwgToken,
  addStoreRegistration,
  popUpQrLogin,
} from '@/data/store/actions/stack';
import { bodyOf } from '@/data/util/response';
import { unlessLeft } from '@/navigation/unlessLeft';
import { AnalyticsName } from '@/resources/analyticsName';
import { KEY_LOGIN_ACTION, SchemeURLType, type LoginAction } from '@/resources/constants/links';
import { Environment } from '@/resources/environment';
import type { Id } from '@/types/base';

import {
  decoded,
  logCampaign,
  type LinkAction,
  type LinkActions,
  type LinkContext,
} from './linkContext';

const { DeepLink } = AnalyticsName;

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

/** From the coupons, which are there first. */
async function openCouponDetail(customerId: Id | undefined, couponId: string): Promise<void> {
  const item = (await unlessLeft(bodyOf(getCouponItemDetail(customerId, couponId))))?.[0];
  if (item) places.openTab('TopScreen', ['CouponDetailScreen'], { item });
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

export function openRanking(area: number): void {
  places.openHome();
  places.openRanking(area);
}

/** The booking confirmation reports it to the service that the customer came from. */
export function saveRwgToken({ rwg_token }: LinkContext): void {
  if (rwg_token) dispatch(addRwgToken(rwg_token));
}

export function actionAddShopCustomers({ customer_id, shop_id }: LinkContext): void {
  if (customer_id) places.joinShop(customer_id, shop_id);
  else places.openLogin(KEY_LOGIN_ACTION.ADD_CUSTOMERS, { paramsTop: { shop_no: shop_id } });
}

/** What a state means in every link, from outside and from a popup. */
export const commonStates: LinkActions = {
  [SchemeURLType.HOME]: homeAction,
  [SchemeURLType.MYPAGE]: myPageAction,
  [SchemeURLType.COUPONS]: couponAction,
  [SchemeURLType.COUPON_ADD]: couponAction,
  [SchemeURLType.HISTORY]: historyPointAction,
  [SchemeURLType.ORDERS]: orderAction,
  [SchemeURLType.INFO]: infoAction,
  [SchemeURLType.CAMPAIGN_LIST]: campaintAction,
  [SchemeURLType.FAVORITE]: favoriteAction,
  [SchemeURLType.CUSTOMER_INFO]: customerInfoAction,
  [SchemeURLType.PURCHASE]: purchaseAction,
  [SchemeURLType.COMBO_TICKET]: comboTicketsAction,
  [SchemeURLType.GAME_BINGO]: openBingoGameAction,
};
