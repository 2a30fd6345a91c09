/** Payment pages come back by it; their screens listen themselves. */
export const APP_SCHEME = 'tovaku';

/** Where the login screen goes on after a login. */
export const KEY_LOGIN_ACTION = {
  SET_ALERT: 'SET_ALERT',
  SHOP_DETAIL_CONFIRM: 'SHOP_DETAIL_CONFIRM',
  CALENDAR_CONFIRM: 'CALENDAR_CONFIRM',
  CONFIRM_BOOKING: 'CONFIRM_BOOKING',
  MYPAGE: 'MYPAGE',
  HISTORY_POINT: 'HISTORY_POINT',
  USER_SETTING: 'USER_SETTING',
  PURCHASE: 'PURCHASE',
  USER_INFO: 'USER_INFO',
  TOP_CALENDAR: 'TOP_CALENDAR',
  TOP_MY_PAGE: 'TOP_MY_PAGE',
  COMPLETE_BOOKING: 'COMPLETE_BOOKING',
  SERVICE_TICKETS: 'SERVICE_TICKETS',
  COMBO_TICKET: 'combo_ticket',
  ADD_CUSTOMERS: 'ADD_CUSTOMERS',
  MULTIPLE_THERAPIST: 'MULTIPLE_THERAPIST',
  NEWS_DETAIL: 'NEWS_DETAIL',
  OPEN_WEBVIEW: 'OPEN_WEBVIEW',
  SETTING_EMAIL: 'SETTING_EMAIL',
  CONFIRM_ALERT: 'CONFIRM_ALERT',
  GAME_BINGO: 'GAME_BINGO',
  FAVORITE_SHOP: 'FAVORITE_SHOP',
  LOGIN_QR_CODE: 'LOGIN_QR_CODE',
  NEARBY_AND_FAVORITE_SHOP: 'NEARBY_AND_FAVORITE_SHOP',
  THERAPIST_FAVORITE: 'THERAPIST_FAVORITE',
  BOOKING_TODAY_SCREEN: 'BOOKING_TODAY_SCREEN',
  CALENDAR_SCREEN_V2: 'CALENDAR_SCREEN_V2',
} as const;

export type LoginAction = (typeof KEY_LOGIN_ACTION)[keyof typeof KEY_LOGIN_ACTION];

/** What a code sent by mail is for. */
export const ACTION_KEY = {
  CONFIRM_CHANGE_EMAIL: 'CONFIRM_CHANGE_EMAIL',
  VERIFY_NEW_EMAIL: 'VERIFY_NEW_EMAIL',
  FORGOT_EMAIL: 'FORGOT_EMAIL',
} as const;

/** `state` of links into the app. */
export const SchemeURLType = {
  HOME: 'home',
  MYPAGE: 'mypage',
  MAP: 'map',
  CAMPAIGN_LIST: 'campaign-list',
  COUPONS: 'coupons',
  HISTORY: 'history',
  ORDERS: 'orders',
  INFO: 'info',
  COUPON_ADD: 'coupon_add',
  PURCHASE: 'purchase',
  FAVORITE: 'favorite',
  CUSTOMER_INFO: 'customer_info',
  COMPLETE_BOOKING: 'complete',
  TOP: 'top',
  SERVICE_TICKETS: 'service_tickets',
  COMBO_TICKET: 'combo_ticket',
  NOTIFICATION: 'notification',
  WEBVIEW: 'webview',
  RANKING_NEARBY: 'ranking_nearby',
  RANKING_NATION: 'ranking_nation',
  RANKING_NEAREST: 'ranking_nearest',
  SETTING_EMAIL: 'setting_email',
  CALENDAR: 'calendar',
  CHAT_LIST: 'chat_list',
  SHOP_DETAIL: 'shopdetail',
  COMPLETE_BOOKING_V2: 'complete_v2',
  GAME_BINGO: 'game_bingo',
} as const;

/** Paths of the web site that open the app. */
export const UNIVERSAL_LINKS = {
  SEARCH: '/usr/shop/search',
  MY_PAGE: '/usr/customers/mypage',
  POINT: '/usr/customers/points',
  ORDER: '/usr/customers/order',
  USER_INFO: '/usr/customers/info',
  SCAN_COUPON: '/usr/couponqr',
  SHOP_CUSTOMERS: '/shopadd',
  /** No link: where the page that checks a guest goes when it is done. */
  COMPLETE_BOOKING: '/usr/reservations/complete?reserve_id=',
} as const;

export const UNIVERSAL_LINKS_REGEX = { SHOP_DETAIL: /\/usr\/shop\/detail/ };

/** `state_name` of push messages. */
export const StateName = { NEWS: 'news-detail', CAMPAIGN_DETAIL: 'campaign-detail' } as const;

/** `type` of push messages: a visit offer, and a shift of a therapist. */
export const TYPE_PUSH_NOTIFI = { OFFER: 'visit_offer', ENTRY: 'scheduled_entry' } as const;

/** Screens that may show campaign popups, by the `state_name_id` of those popups. */
export const ListScreenPopupMenu = [
  { state_name_id: 12, screen_name: 'ProfileScreen', redirect_Screen: 'TopScreen' },
  { state_name_id: 18, screen_name: 'ReserveTab', redirect_Screen: 'TopScreen' },
  { state_name_id: 19, screen_name: 'CouponTab', redirect_Screen: 'TopScreen' },
  { state_name_id: 20, screen_name: 'SearchScreen', redirect_Screen: 'TopScreen' },
  { state_name_id: 21, screen_name: 'HistoryBookingScreen', redirect_Screen: 'TopScreen' },
  { state_name_id: 22, screen_name: 'CouponCampaignInformationTab', redirect_Screen: 'TopScreen' },
  { state_name_id: 23, screen_name: 'BuyItemScreen', redirect_Screen: 'TopScreen' },
  { state_name_id: 24, screen_name: 'HistoryPointScreen', redirect_Screen: 'TopScreen' },
  { state_name_id: 25, screen_name: 'FavoriteScreen', redirect_Screen: 'TopScreen' },
  { state_name_id: 26, screen_name: 'CompleteBookingScreen', redirect_Screen: 'TopScreen' },
] as const;

export const PopupSurveyType = {
  WEBVIEW: 1,
  DEEPLINK: 2,
  SHOW_TITLE: 1,
  POPUP_IMAGE_LINK: 4,
  BUTTON_REDIRECT: 2,
} as const;
