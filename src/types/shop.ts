import type { Flag, Id, Numeric, ShopId, ShopNo } from './base';
import type { NominationType } from './therapist';

export interface ShopImage {
  shop_no?: ShopNo;
  image?: string;
  caption?: string;
  /** "0" marks a picture to show. */
  status?: Id;
}

/** What opening a shop needs: online shops have a page here, the others on the web. */
export interface ShopChannel {
  /** 1 booked online, 2 booked on a web page of its own. */
  url_type?: Id;
  url_for_booking_online_sp?: string;
}

/** What every answer tells of a shop. */
export interface ShopCommon extends ShopChannel {
  shop_no?: ShopNo;
  shop_name?: string;
  address?: string;
  pref_name?: string;
  area_name?: string;
  brand?: string;
  latitude?: Numeric;
  longitude?: Numeric;
  distance?: Numeric;
  remarks?: string;
  /** Call-out number, quoted when it begins with "050". */
  twilio_number?: string;
  business_start_time?: string;
  business_end_time?: string;
  shop_business_start_time?: string;
  shop_business_end_time?: string;
  shop_discount_start_date?: string;
  shop_discount_end_date?: string;
  park_num?: Numeric;
  bicycle_park_num?: Numeric;
  time_to_station?: Numeric;
  /** 1 hides the prices. */
  setting_price_display?: Flag;
  shop_favorite?: Flag;
  is_past_shop?: Flag;
  /** "0" while the shop has no notice. */
  store_information_status?: Id;
  store_information_content?: string;
  store_information_link?: string;
  store_information_enable?: Flag;
}

/**
 * A shop as one booking screen hands it to the next, by `bookedShop`. Answers call either of the two
 * `shop_id`; from here on that is the number.
 */
export interface BookedShop extends ShopCommon {
  /** Inside the backend. */
  id: ShopId;
  shop_no: ShopNo;
  shop_id: ShopNo;
}

/** A shop of the home and search lists. */
export interface ShopListItem extends ShopCommon {
  id?: ShopId;
  /** The number in these answers. */
  shop_id?: ShopNo;
  image?: ShopImage;
  sales_price?: Numeric;
  current_member_price?: Numeric;
  /** Minutes of the course that the price belongs to. */
  treatment_default?: Numeric;
  /** The longest treatment for the current search. */
  current_treatment_minutes?: Numeric;
  /** Next free start times, "HH:mm". */
  time?: string[];
  time_available?: string[];
  product_ids?: Id;
}

/** A favourite shop. Here `shop_id` is the id inside the backend. */
export interface FavoriteShopItem extends ShopCommon {
  id?: ShopId;
  shop_id?: ShopId;
  image?: ShopImage;
}

export interface ShopList {
  shops?: ShopListItem[];
  number_shops?: Numeric;
}

export interface ShopSearchResult {
  shops?: ShopListItem[];
  /** Matches over all pages. */
  total_number_shops?: Numeric;
}

/** A shop with conditions and times that go by the customer's earlier bookings. */
export interface ShopSuggestion extends ShopChannel {
  /** The suggestion's own id, not the shop's. */
  id?: Id;
  shop_id?: ShopId;
  shop_no?: ShopNo;
  shop_name?: string;
  suggest_minutes?: Numeric;
  reservation_customer_number?: Numeric;
  nomination_type?: NominationType;
  therapist_id?: Id | null;
  therapist_name?: string;
  nomination_fee?: Numeric;
  product_ids?: Id;
  app_top_dispflg?: Flag;
  app_shop_detail_dispflg?: Flag;
  srt?: { suggest_start_datetime?: string; times?: string[] }[];
}

/** The lists of the home screen, in one answer. */
export interface HomeShops {
  top_flag_high_load?: Id;
  available_shops?: ShopList;
  part_shops?: ShopList;
  suggest_shops?: ShopList;
  recommended_shops?: ShopList;
  newly_opened_shops?: ShopList;
  area_list?: string[];
}

/** The record of one shop, as its own page reads it. */
export interface Shop extends ShopCommon {
  id?: ShopId;
  shop_id?: ShopNo;
  station?: string;
  tel?: string;
  shop_brand?: string;
  CSV_path?: string;
  is_favorite?: Flag;
  last_reception_time?: string;
  payment_type?: string;
  premium_mattress?: Flag;
  image_all?: ShopImage[];
  image?: ShopImage;
  /** Unset while this customer may not use the shop. */
  access_shop?: Flag;
}

/** Lists of single shops wrap each record. */
export interface ShopEntry<T = Shop> {
  Shop: T;
}

export interface FavoriteShopEntry {
  /** Here `id` is the shop's number. */
  Shop: ShopChannel & {
    id?: ShopNo;
    shop_name?: string;
    area_name?: string;
    service_name?: string;
    ShopImage?: ShopImage;
  };
}

export interface NearShopEntry {
  /** Here `id` is the shop's number. */
  Shop: ShopChannel & { id?: ShopNo; shop_name?: string; brand?: string; budget?: string };
  ShopImage?: ShopImage;
  Area?: { name?: string };
}

export interface ShopOnline {
  is_online?: Flag;
  /** 1 when the shop can be booked here. */
  is_available_to_book_online?: Id;
  is_web_view?: Flag;
}

export interface PosShop {
  PosMstShop?: { id?: ShopId };
}

export interface Prefecture {
  Pref: { id: Id; name: string; api_pref_id?: Id };
}

export interface AreaGroup {
  area_name?: string;
  prefs?: { pref_name?: string; api_pref_id?: Id }[];
}

/** Shops of a prefecture that take a coupon. */
export interface CouponShop extends ShopChannel {
  shop_no?: ShopNo;
  shop_name?: string;
  /** Absent where nobody knows whether the coupon is taken. */
  is_available?: Flag;
}

export interface CouponShopGroup {
  pref_id?: Id;
  pref_name?: string;
  shops?: CouponShop[];
}

/** Answer of the partner shops that only take members. */
export interface PartnerMembership {
  status_code?: Numeric;
  errors?: string;
}
