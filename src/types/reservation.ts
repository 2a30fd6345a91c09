import type { Flag, Id, Numeric, ShopId, ShopNo } from './base';
import type { MenuHistoryEntry } from './booking';
import type { RewardItem } from './coupon';
import type { ShopCommon, ShopChannel, ShopImage } from './shop';
import type { NominationType } from './therapist';

export interface ReservationProduct {
  product_id?: Id;
  category_id?: Id;
  treatment_minutes?: Numeric | null;
  sales_price?: Numeric;
  product_name?: string;
  menu_name?: string;
  /** "BODY" for the body course. */
  category_type?: string;
  is_course_menu?: Flag;
  trial_type?: Numeric;
  is_combined?: Flag;
  /** Only on the lines that are the add-ons themselves. */
  if_use_premium_mattress?: Flag;
  if_use_university_option?: Flag;
}

/** One person's part of a reservation. Flags come as the texts "true" and "false". */
export interface ReservationEntry {
  reservation_id?: Id;
  reservation_code?: string;
  /** Change stamp; goes back unchanged with every update. */
  modified?: string;
  /** "RESERVED" until the customer has checked in. */
  status?: string;
  mst_shop_id?: ShopId;
  shop_name?: string;
  /** "YYYY-MM-DD HH:mm:ss" of the business day, with hours up to 29. */
  treatment_start_datetime?: string;
  reservation_products?: ReservationProduct[];
  menu_common?: MenuHistoryEntry[] | null;
  nomination_type?: NominationType;
  therapist_id?: Id | null;
  therapist_name?: string;
  therapist_gender?: Numeric;
  nomination_fee?: Numeric;
  gender?: Id;
  customer_name?: string;
  members_card_no?: Id;
  member_type?: string;
  phone_no?: string;
  email_address?: string;
  birth_date?: string;
  zip_code1?: string;
  zip_code2?: string;
  is_subscriber?: Flag;
  if_receive_mail_magazine?: Flag;
  if_use_premium_mattress?: Flag;
  if_use_university_option?: Flag;
  favorite_body_parts?: unknown;
  strength_of_pressure?: string;
  if_want_to_have_conversation?: Flag;
  message_to_shop?: string;
  reward_items?: RewardItem[];
  is_apply_therapist_offer?: Flag;
  menu_image?: string;
  image_width?: Numeric;
  image_height?: Numeric;
  total_amount_of_price?: Numeric;
}

export interface ReservationShop extends ShopCommon {
  /** The shop's number. */
  shop_id?: ShopNo;
  tel?: string;
  zip?: string;
  image_all?: ShopImage[];
}

/** A reservation with all its persons; the first one booked it. */
export interface ReservationDetail {
  reservations?: ReservationEntry[];
  shop?: ReservationShop[];
  number_of_customers?: Numeric;
  is_availble_university_option?: Flag;
  /** Ours: it was changed since it was read. */
  hasChanged?: boolean;
}

export interface UpdatedReservation {
  reservation_id?: Id;
  modified?: string;
  /** Set when a coupon no longer applied. */
  reward_error?: Flag;
}

export interface ReservationUpdateAnswer {
  data?: UpdatedReservation[];
  warning_title?: string;
  warning_message?: string;
}

/** An offer to lengthen a treatment, or to add the premium mattress. */
export interface ExtensionOffer {
  is_applicable_premium_mattresses?: Flag;
  extend_minutes?: Numeric;
  images?: string;
  current_time_end?: string;
  extend_start_time_before?: string;
  extend_end_time_before?: string;
  extend_start_time_after?: string;
  extend_end_time_after?: string;
  total_price_before?: Numeric;
  total_price_after?: Numeric;
  reservation_products_before?: ReservationProduct[];
  reservation_products_after?: ReservationProduct[];
  target_date?: string;
  treatment_minutes?: Numeric;
}

export interface ReservationTherapist {
  id?: Id;
  mst_therapist_id?: Id;
  therapist_name?: string;
  therapist_image?: string | null;
  gender?: Numeric;
  nomination_type?: NominationType;
  nomination_fee?: Numeric;
}

export interface FutureReservation extends ShopChannel {
  reservation_id?: Id;
  reservation_code?: string;
  shop_name?: string;
  /** Its `shop_no` is the only shop number here. */
  image?: ShopImage;
  start_datetime?: string;
  number_of_customers?: Numeric;
  reservation_products?: ReservationProduct[];
  /** A ready-made text. */
  nomitation_type?: string;
  therapists?: (ReservationTherapist | null)[] | null;
  nomination_type?: NominationType;
  therapist_name?: string;
}

/** A reservation that can be checked in. */
export interface IncomingReservation extends ShopChannel {
  reservation_id?: Id;
  reservation_no?: string;
  /** "RESERVED" until the customer has checked in. */
  reservation_status?: string;
  /** "YYYY-MM-DD HH:mm:ss". */
  start_datetime?: string;
  reservation_products?: ReservationProduct[];
  number_of_customers?: Numeric;
  shop_id?: ShopId;
  shop_no?: ShopNo;
  shop_name?: string;
  image?: ShopImage;
  is_sco?: Flag;
}

export interface CheckInReservations {
  reservation_data?: IncomingReservation[];
}

export interface TherapistNomination {
  mst_therapist_id?: Id;
  therapist_name?: string;
  therapist_image?: string | null;
  gender?: Numeric;
  is_favorite?: Flag;
  show_web?: Flag;
  /** "5" is never offered as a favourite. */
  contract_type?: Id;
  /** 1 named, 2 and 3 by gender, 4 none. */
  nomination_type?: Id;
  nomination_fee?: Numeric;
}

export interface OrderDetail {
  id?: Id;
  product_name?: string;
  sales_price?: Numeric;
  sub_total?: Numeric;
  TherapistNomination?: TherapistNomination | null;
}

/** Stars for the parts of the body, "1" to "5"; null without an answer. */
export type ReviewScores = Record<`answer_review_${1 | 2 | 3 | 4 | 5}`, Numeric | null>;

export interface OrderReview extends Partial<ReviewScores> {
  id?: Id;
  /** "0" none, "1" good, "2" bad. */
  rate?: Id;
  /** "1" once it is posted. */
  status?: Id;
  created?: string;
  modified?: string;
  rank?: Numeric;
  is_review_app?: Flag;
  comment?: string;
}

/** A past visit. */
export interface Order extends ShopChannel {
  id?: Id;
  /** The shop's number. */
  no?: ShopNo;
  mst_shop_id?: ShopId;
  shop_name?: string;
  image?: ShopImage;
  remarks?: string;
  address?: string;
  latitude?: Numeric;
  longitude?: Numeric;
  place_id?: string;
  shop_telephone_no?: string;
  treatment_start_datetime?: string;
  treatment_minutes?: Numeric;
  number_of_customers?: Numeric;
  nomitation_type?: string;
  status?: Id;
  is_receipt?: Flag;
  app_status?: Id;
  setting_price_display?: Flag;
  total_sub_total?: Numeric;
  registered_business_date?: string;
  OrderDetails?: OrderDetail[];
  OrderDetailRewardItem?: {
    receipt_name?: string;
    name?: string;
    unit?: Numeric;
    reward_item_value?: Numeric;
  }[];
  /** Null for somebody without an entry. */
  Therapists?: (ReservationTherapist | null)[] | null;
  Review?: OrderReview;
}

export interface OrderHistory {
  orders?: Order[];
  total_count?: Numeric;
}

/** What the last booking was like; the search starts from it. */
export interface LastConditions {
  available_time?: string;
  courses_minutes?: { id?: Id; treatment_minutes?: Numeric };
}

/** What a finished treatment costs. */
export interface CheckOut {
  order_id?: Id;
  modified?: string;
  total_amount_of_price?: Numeric;
  mst_shop_id?: ShopId;
  product_id?: Id | Id[];
  reward_item?: RewardItem[];
  point_product?: unknown;
  point_order?: { totalAquiredBonusPoint?: Numeric };
}
