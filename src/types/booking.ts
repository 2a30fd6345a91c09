import type { Flag, Id, Numeric, ShopId, ShopNo } from './base';
import type { NominationChoice, NominationType } from './therapist';

/** Free times of a day that share course, nomination and colour. */
export interface ReservableTimeGroup {
  /** "HH:mm", with hours up to 29. */
  time: string[];
  color?: string;
  treatment_minutes?: Numeric;
  product_ids?: Id;
  nomination_type?: NominationType;
  therapist_id?: Id | null;
  nomination_fee?: Numeric;
}

/** Times that a cancel-waiting request can watch. */
export interface WatchableTimes {
  data_treatment_minutes?: ReservableTimeGroup[];
  data_thirty_minutes?: ReservableTimeGroup[];
}

/** Half hours of a week in which a treatment can start. */
export interface CalendarWeek {
  nomination_list?: NominationChoice[];
  time_shop_open?: string[];
  reservable_time?: CalendarDay[];
  setting_text?: string;
  banner_url?: string;
}

export interface CalendarDay {
  date: string;
  productId?: Id;
  /** Null on a day on which the shop is closed. */
  times?: { time: string; book_count: Numeric }[] | null;
}

/** A start time of the five-minute grid. */
export interface SlotPoint {
  point_time: string;
  /** Bookings that can still start here. */
  slot_time: number;
  /** Another course that fits when the chosen one does not. */
  slot_time_suggest?: { slot_time: number; treatment_minutes?: Numeric; product_id?: Id };
  is_booking?: Flag;
  cancel_waiting?: Flag;
  is_disable?: Flag;
}

export interface SlotDay {
  business_hour_start?: string;
  business_hour_end?: string;
  list_time?: SlotPoint[];
  banner_url?: string;
}

export interface FirstReservationTime {
  time?: string;
  is_online?: Flag;
  product_id?: Id;
  color?: string;
}

export interface CourseMinutes {
  id: Id;
  treatment_minutes: Numeric;
}

/** A kind of treatment with its lengths; the flags tell the part of the body. */
export interface CustomiseCategory {
  category_id?: Id;
  name?: string;
  character?: string;
  color?: string;
  display_order_1?: Numeric;
  is_body?: Flag;
  is_foot?: Flag;
  is_head?: Flag;
  is_hand?: Flag;
  is_neck?: Flag;
  is_calf?: Flag;
  products?: { id: Id; treatment_minutes?: Numeric | null; price?: Numeric }[];
}

export interface MenuProduct {
  product_id?: Id;
  name?: string;
  price?: Numeric;
  treatment_minutes?: Numeric;
  if_use_premium_mattress?: Flag;
  if_use_university_option?: Flag;
}

export interface Menu {
  id: Id;
  name?: string;
  image?: string;
  image_width?: Numeric;
  image_height?: Numeric;
  total_price?: Numeric;
  /** "1" a course, "0" an option. */
  is_course_menu?: Flag;
  /** "1": an option that goes with others. */
  is_combined?: Flag;
  treatment_minutes?: Numeric;
  if_use_premium_mattress?: Flag;
  if_use_university_option?: Flag;
  menu_items?: MenuProduct[];
  /** What the customer had before, put among the shop's menus. */
  is_order_menu?: boolean;
  /** Stands for a menu whose minutes the customer distributes. */
  is_custom_menu?: boolean;
}

export interface MenuCategory {
  id: Id;
  name?: string;
  description?: string;
  open?: Numeric;
  menu?: Menu[];
  image?: string;
  image_width?: Numeric;
  image_height?: Numeric;
  premium_mattress_default?: Flag;
  is_new_member?: Flag;
}

/** A product of the customer's previous order. */
export interface PreviousOrderLine {
  mst_product_id?: Id;
  product_name?: string;
  price?: Numeric;
  if_use_premium_mattress?: Flag;
  if_use_university_option?: Flag;
  is_available?: Flag;
}

export interface ShopMenu {
  menu_shop?: MenuCategory[];
  order?: PreviousOrderLine[];
  order_last_price?: Numeric;
}

export interface TrialOption {
  id: Id;
  name?: string;
  icon?: string;
  image?: string;
  description?: string;
  is_combined?: Flag;
  /** 0 marks the premium mattress. */
  pm_displayed?: Flag;
  select_items?: { product_id: Id; treatment_minutes?: Numeric | null }[];
}

type BodyPart = 'body' | 'foot' | 'head' | 'hand' | 'neck' | 'calf';

/** A menu of up to six body parts; a part that is not in it has no product and no minutes. */
export type MenuHistoryEntry = {
  [Field in `product_id_${BodyPart}` | `category_id_${BodyPart}`]?: Id | null;
} & { [Field in `treatment_time_${BodyPart}`]?: Numeric | null } & {
  [Field in `category_color_${BodyPart}` | `category_character_${BodyPart}`]?: string | null;
} & { total_price?: Numeric };

export interface MenuHistory {
  menu_common?: MenuHistoryEntry[] | null;
  display_button_add_coupon?: Flag;
}

export interface MenuSummary {
  id?: Id;
  name?: string;
  image?: string;
  image_width?: Numeric;
  image_height?: Numeric;
}

export interface DefaultPrice {
  sales_price?: Numeric;
  current_member_price?: Numeric;
  current_treatment_minutes?: Numeric;
  setting_price_display?: Flag;
}

export interface BookingOptions {
  premium_mattress?: Flag;
  massage_foot?: Flag;
  massage_foot_default?: Flag;
}

/** The conditions of a booking, as the shop page and the calendars hand them on. */
export interface SearchCondition {
  targetDate: { targetDateEN: string; targetDateJP?: string };
  coursesMinutes: { id?: Id; treatment_minutes: Numeric };
  listTherapist: NominationChoice[];
  numberOfCustomers: Numeric;
  availableTime?: string;
  /** "あり" or "なし". */
  haveTherapist?: string;
  listAvailableCoursesMinutes?: CourseMinutes[];
  /** A list, or the ids with commas between them. */
  listMaleTherapistIds?: Id[] | string;
  listFemaleTherapistIds?: Id[] | string;
}

/** A start time that was chosen. */
export interface ReservableTimeItem {
  time: string;
  treatment_minutes?: Numeric;
  nomination_type?: NominationType;
  therapist_id?: Id | null;
  therapist_name?: string;
  nomination_fee?: Numeric;
  product_ids?: Id;
  shop_id?: ShopId;
  color?: string;
}

/** What the server makes of a time before it is booked. */
export interface VerifiedTime {
  searchConditonObj?: SearchCondition;
  reservableTimeItem?: ReservableTimeItem;
  remarks?: string;
}

export interface DuplicateReservation {
  isMessage?: Flag;
  /** Words with blanks between them, date and time first. */
  message?: string;
  reservation_id?: Id;
  isConfirm?: Flag;
}

/** A tap on a start time, as the shops' statistics want it. */
export interface AppAction {
  members_card_no: string;
  screen_type: 1 | 2;
  select_day: string;
  select_time?: string;
  /** Null, like those below, while nothing of it has been chosen. */
  number_of_people: Numeric | null;
  treatment_time: Numeric | null;
  nominated: 0 | 1 | null;
  is_available: 0 | 1 | null;
  shop_id?: ShopId;
}

/** An offer for a time that another customer has given back. */
export interface CancelWaitingOffer {
  id: Id;
  shop_id?: ShopId;
  shop_name?: string;
  shop_detail?: { id?: ShopId; shop_id?: ShopNo; shop_no?: ShopNo };
  target_date?: string;
  reservation_start_time?: string;
  treatment_minutes?: Numeric;
  number_of_customers?: Numeric;
  nomination_type?: NominationType;
  nomination_type_name?: string;
  nomination_fee?: Numeric;
  therapist_id?: Id | null;
  therapist_name?: string;
  product_ids?: Id;
}

/** Up to three ranges of start times, "HH:mm". */
export interface WaitingRanges {
  reservation_start_time?: string | null;
  reservation_end_time?: string | null;
  reservation_start_time_2?: string | null;
  reservation_end_time_2?: string | null;
  reservation_start_time_3?: string | null;
  reservation_end_time_3?: string | null;
}

/** The customer's request at a shop; one without an id counts as none. */
export interface CancelWaitingRecord extends WaitingRanges {
  id?: Id;
  modified?: string;
  shop_id?: ShopId;
  target_date?: string;
  number_of_customers?: Numeric;
  treatment_minutes?: Numeric;
  nomination_type?: NominationType;
  /** Ids, "MALE" and "FEMALE", with commas between them. */
  therapist_id?: Id | null;
}

export interface CancelWaitingRequest extends CancelWaitingRecord {
  customer_id?: Id;
  email_address?: string;
  phone_no?: string;
  customer_name?: string;
  customer_gender?: Id;
}
