import type { Flag, Id, Numeric, ServerRecord, ShopId, ShopNo } from './base';
import type { CancelWaitingOffer, CustomiseCategory } from './booking';
import type { BannerItem, News } from './content';
import type { Coupon, CouponListEntry, PosRewardItem } from './coupon';
import type { ServiceTicketPackage } from './payment';
import type { CheckInReservations, ReservationDetail } from './reservation';
import type { FavoriteShopItem, HomeShops, ShopSuggestion, ShopSearchResult } from './shop';
import type { FavoriteTherapistSlot, SuggestedTherapist, TherapistItem } from './therapist';

/** Load state of a list or section: done, first load, refresh with the old data still shown. */
export type LoadState = 0 | 1 | 2;

export type ThemeName = 'light' | 'dark';

/** The home screen's search conditions; the calendar and the search screens start from them too. */
export interface ParamsLoadHome {
  treatment_minutes: number;
  number_of_customers: number;
  /** Business date, "YYYY-MM-DD". */
  target_date: string;
  /** Business time, "HH:mm" with hours up to 29. */
  reservation_start_time: string;
  /** Search position: the phone's own or a picked place; 0/0 is none. */
  latitude: number;
  longitude: number;
  location_name: string;
  isConnect: boolean;
  /** The phone's own position; 0/0 is none. */
  currentLatitude: number;
  currentLongitude: number;
  first_update_last_treatment?: boolean;
}

/** When, for how long and for how many free times are searched. */
export type SearchTime = Pick<
  ParamsLoadHome,
  'target_date' | 'reservation_start_time' | 'treatment_minutes' | 'number_of_customers'
>;

/** State of the service as the maintenance document tells it. */
export interface MaintenanceStatus {
  /** 0 normal, 1 maintenance, 2 and 3 high load. */
  app_status?: Id;
  maintaint_date?: string;
  maintaint_time?: string;
  maintaint_text1?: string;
  maintaint_text2?: string;
  is_reservation_tab?: Flag;
  is_membership_cert_tab?: Flag;
  is_check_in_tab?: Flag;
  is_coupon_tab?: Flag;
}

/** The server's display flags. Read them with `selectHighload`. */
export interface FlagHighLoad {
  top_flag_high_load?: Id;
  is_reservation_tab?: Flag;
  is_membership_cert_tab?: Flag;
  is_check_in_tab?: Flag;
  is_coupon_tab?: Flag;
  /** Milliseconds between two looks for new chat messages. */
  chat_call_time?: Numeric;
  menu_ui_version?: Id;
  flag_show_menu_shop?: Flag;
  order_ui_version?: Id;
  holidays?: string[];
  last_treatment_minutes?: Numeric;
  is_allow_payment_paypay?: Flag;
  flag_show_calendar?: Flag;
  flag_set_latest_reservation_time?: Flag;
  show_senior_call_btn?: Flag;
  flag_show_image_login?: Flag;
  is_display_banner_calendar?: Flag;
  type_customer_content_variations?: Id;
  flag_show_coach_mask?: Flag;
  flag_show_shop_suggestion?: Flag;
  setting_limit_distance_shop_suggestion?: Numeric;
  is_show_image_block_near_shop?: Flag;
  is_show_image_block_past_shop?: Flag;
  is_show_image_block_suggest_shop?: Flag;
  flag_display_therapist_ranking?: Flag;
  flag_float_therapist_ranking?: Flag;
  flag_display_all_therapist_favorite?: Flag;
  flag_show_number_tp_favorite?: Flag;
}

export interface HomeData extends HomeShops {
  loading?: LoadState;
  /** The app loads by itself: nothing on the screen moves for it. */
  isUnasked?: boolean;
  coupons?: CouponListEntry[];
  /** They could not be read; what was there before has stayed. */
  couponsFailed?: boolean;
  /** Read them with `selectIncoming`. */
  reservations?: CheckInReservations;
  /** They could not be read; what was there before has stayed. */
  reservationsFailed?: boolean;
  /** The customer has changed something about them since: the old ones are no longer true. */
  reservationsChanged?: boolean;
  highload?: FlagHighLoad;
  /** The shops could not be read; those of the same search have stayed. */
  hasFailed?: boolean;
  /** What the shops were asked for. */
  search?: ParamsLoadHome & { customer_id?: Id };
}

export interface AccountSettingEntry {
  AccountSetting?: { setting_id?: Id; setting_value?: Id };
  SettingGroup?: { id?: Id };
  Setting?: ServerRecord;
}

/** Conditions of the shop search. */
export interface ParamSearchDetail {
  distance?: number;
  shop_type?: string;
  freeword?: string;
  area_name?: string;
  favorite_shop?: string;
  pref_ids?: string | null;
  offset?: number;
  limit?: number;
}

export interface SearchResult extends ShopSearchResult {
  loading?: boolean;
  /** It could not be read. */
  failed?: boolean;
}

export interface AreaChoice {
  id: Id;
  title: string;
  isSelected?: boolean;
}

export interface PrefectureChoice extends AreaChoice {
  api_pref_id?: Id;
}

export interface ShopTypeChoice {
  type: number;
  id: number;
  title: string;
  uriImage?: unknown;
  eventShopList?: string;
  eventShopMap?: string;
  isSelected?: boolean;
}

/** What there is to filter the shop search by, as the server lists it. */
export interface DataFilterSearch {
  dataAreaReduce?: AreaChoice[];
  dataProvinceJp?: PrefectureChoice[];
}

/** The filter of the shop search, with what is chosen. */
export interface FilterChoices extends Required<DataFilterSearch> {
  dataNarrowingReduce: ShopTypeChoice[];
  /** Index of the step. */
  selectedDistanceReduce: number;
}

/** A coupon or a campaign. */
export interface CouponNotice {
  Coupon?: Coupon;
  PosRewardItem?: PosRewardItem;
  Banner?: BannerItem;
}

/** News or a request for a review. */
export interface NewsNotice {
  News?: News;
  NewsCustomerStatus?: { read_status?: Flag };
  PushNotificationHistory?: {
    id?: Id;
    read_status?: Flag;
    title?: string;
    content?: string;
    created?: string;
    order_id?: Id;
  };
}

export interface NotificationData {
  /** Absent once the lists are there. */
  loading?: LoadState;
  coupons?: CouponNotice[];
  notifications?: NewsNotice[];
  /** The lists that the last load could not read. */
  hasFailed?: { coupons: boolean; notifications: boolean };
}

export interface ReceiverServiceTicket {
  history_id?: Id;
  expire_date?: string;
  show_pass_first?: boolean;
  open_login?: boolean;
  show_popup?: boolean;
}

export interface StoreRegistration {
  show: boolean;
  shop_id?: Id;
  openLogin?: boolean;
}

export interface SurveyResult {
  pointSur?: Numeric;
  formSurvey?: boolean;
  answerId?: Id;
}

export interface GiftCardTabCounts {
  resValueAll?: number;
  resValuePurchased?: number;
  resValueResend?: number;
}

export type BodyPartKey = 'BODY_ID' | 'FOOT_ID' | 'HEAD_ID' | 'HAND_ID' | 'NECK_ID' | 'CALF_ID';

/** A therapist of the customer's past visits. */
export interface TreatedTherapist extends TherapistItem {
  /** "1": the one of the last visit. */
  last_order?: Id;
}

export interface QrCoupon {
  qrCodeCoupon?: string;
  isFromQR?: boolean;
}

/**
 * Working state that screens share. Nothing of it outlives the run, and a logout leaves only a few
 * fields: read through the selectors, which have the defaults.
 */
export interface StackState {
  theme?: ThemeName;
  reservationBadge?: number;
  dataHome: HomeData;
  shopFavorites: FavoriteShopItem[];
  /** They could not be read; what was there before has stayed. */
  hasShopFavoritesFailed?: boolean;
  coursesMinutes?: Record<string, CustomiseCategory>;
  /** The category of each part of the body. */
  coursesMinutesType: Partial<Record<BodyPartKey, Id>>;
  coursesMinutesIDType?: Partial<Record<BodyPartKey, Id[]>>;
  flagLogin?: { top_flag_login?: Flag; is_always_show_popup?: Flag };
  paramsLoadHome: ParamsLoadHome;
  paramSearchDetail?: ParamSearchDetail;
  dataSearchDetail?: SearchResult;
  dataSurvey?: SurveyResult | '';
  nameTabView?: GiftCardTabCounts | '';
  dataReservationDetail?: ReservationDetail;
  dataFilterSearch?: DataFilterSearch;
  notificationData: NotificationData;
  maintaintSys?: MaintenanceStatus & { maintaint_status?: boolean };
  accountSetting?: AccountSettingEntry[];
  statusMaintainHighload?: LoadState;
  dataQr: QrCoupon;
  dataTPHistory: TreatedTherapist[];
  dataTPFavorite: FavoriteTherapistSlot[];
  /** What their free times were asked for. */
  searchOfTPFavorite?: ParamsLoadHome;
  /** One of these two could not be read; what was there before has stayed. */
  hasTPFailed?: boolean;
  dataShopSuggest: { shopSuggest?: ShopSuggestion[] };
  couponData: CouponListEntry[];
  receiverServiceTicket: ReceiverServiceTicket;
  storeRegistration: StoreRegistration;
  isShowUpdate?: string;
  highloadFlag?: MaintenanceStatus & { top_flag_high_load?: Id };
  bookingConfig?: { is_show_popup_extend?: Flag };
  serviceTicketData?: ServiceTicketPackage[];
  waitingCancel?: CancelWaitingOffer[];
  rwgToken?: string;
  featureFlags?: { status?: number };
  therapistsSuggest?: SuggestedTherapist[];
  tpCoach?: CoachMark;
  flagHighLoad?: FlagHighLoad;
}

/** The signed-in customer: login answer, account record and device id in one. */
export interface UserInfo {
  customer_id?: Id;
  access_token?: string;
  refresh_token?: string;
  uniqueIdDevice?: string;
  id?: Id;
  members_card_no?: string;
  name?: string;
  last_name_kanji?: string;
  first_name_kanji?: string;
  email?: string;
  phone_no?: string;
  birth_date?: string;
  gender?: Id;
  zip_code1?: string;
  zip_code2?: string;
  pref_id?: Id | null;
  city?: string;
  street?: string;
  mailflg?: Flag;
  push_noti?: Flag;
  anniversary?: string;
  created?: string;
  loyal_member?: Flag;
  member_grade_name?: string;
  valid_from?: string;
  valid_until?: string;
  current_treatment_minutes?: Numeric;
  minutes_loyal?: Numeric;
  count_review?: Numeric;
  number_of_visits?: Numeric;
  treatment_start_datetime?: string;
  current_bonus_point?: Numeric;
  current_charge_point?: Numeric;
  current_limited_time_bonus_point?: Numeric;
  expiration_date_of_bonus_point?: string;
  expiration_date_of_charge_point?: string;
  expiration_date_of_limited_time_bonus_point?: string;
  point_expiration_earliest?: string;
  expired?: string;
}

/** After a logout only `userInfo` is left; an absent flag is off. */
export interface AuthState {
  userInfo: UserInfo | null;
  firstOpen?: boolean;
  checkNotifi?: boolean;
  firstInstalled?: boolean;
  settingSuggest?: boolean;
  notiByLocation?: boolean;
}

export interface BottomState {
  /** Root route of the tab in use. */
  routeName:
    | 'TopScreen'
    | 'SearchScreen'
    | 'SearchShopsTabScreen'
    | 'HistoryBookingScreen'
    | 'NotificationScreen'
    | 'ChatListScreen';
}

export interface RecentShop<Time> {
  Shop: { shop_id?: Id } & ServerRecord;
  create_date: Time;
}

export interface SearchState {
  /** Newest first; the times are texts after a restart. */
  searchInfo: RecentShop<Date | string>[];
  historySearchStore: RecentShop<number>[];
  tokenFCM: string;
}

export interface ChatChannel {
  id?: Id;
  customer_id?: Id;
  shop_id?: ShopId;
  shop_no?: ShopNo;
  shop_name?: string;
  shop_name_kana?: string;
  image?: string;
  last_message?: string;
  last_message_create?: string;
  is_new_message?: Flag;
  message_unread?: number;
  url_type?: Id;
  url_for_booking_online_sp?: string;
  force_cancel?: Flag;
}

export interface ChatShopEntry {
  shop_id?: ShopId;
  shop_no?: ShopNo;
  shop_name?: string;
  shop_name_kana?: string;
  treatment_time?: string;
  treatment_package_time?: number;
  therapist_name?: string;
}

export interface ChatShops {
  reservations: ChatShopEntry[];
  orders: ChatShopEntry[];
}

export interface ChatState {
  chatList: ChatChannel[];
  /** It could not be read the last time. */
  hasFailed: boolean;
  /** Done once a chat list load has ended, however it ended. */
  completeCallApiChat: LoadState;
  refreshing: LoadState;
  /** Milliseconds; null means that chats are switched off. Absent until the server has said so. */
  timeInterval?: number | null;
  shopReservation: ChatShops;
}

export interface CoachMark {
  id?: Id;
  title?: string;
  display_method?: Id;
  arr_images?: string[];
}

export interface CoachState {
  coachIds: Id[];
  show: boolean;
  data: CoachMark;
  allCoachs: { show: boolean; data: CoachMark[] };
}

export interface RootState {
  stack: StackState;
  auth: AuthState;
  bottom: BottomState;
  search: SearchState;
  chat: ChatState;
  coach: CoachState;
}
