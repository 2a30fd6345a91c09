import type { Flag, Id, Numeric, ServerRecord, ShopId, ShopNo } from './base';
import type { CancelWaitingRecord, ReservableTimeItem, SearchCondition } from './booking';
import type { RewardItem } from './coupon';
import type { BookedShop, ShopCommon } from './shop';
import type { NominationChoice, NominationType } from './therapist';

/** A shop by both its names, with what the screen knows of it. */
export interface NamedShop {
  id: ShopId | undefined;
  no: ShopNo | undefined;
  record?: ShopCommon;
}

export interface ChosenTime {
  shop: NamedShop;
  /** The business date, "YYYY-MM-DD". */
  date: string;
  /** The start time with its course; without a time where a cancellation is waited for. */
  slot?: Partial<ReservableTimeItem>;
  persons: Numeric;
  /**
   * One for each person. A therapist alone is for the first person, any man or woman for everybody.
   * Without a list the nomination of the slot holds.
   */
  nominations?: readonly NominationChoice[];
  /** What was searched for, where the slot is of another length. */
  searchedMinutes?: Numeric;
  /** The condition as the server has checked it, handed on as it came. */
  verified?: BookingCondition;
  /** The coupon of an offer, for the person who books. */
  reward?: Partial<RewardItem>;
}

/** One person's part of the request. */
export interface BookingPerson {
  nomination_type?: NominationType | '';
  therapist_id?: Id | null;
  therapist_name?: string;
  nomination_name?: string;
  nomination_fee?: Numeric;
  /** Course or option ids; only the values count. */
  product_ids?: Record<string, Id | undefined>;
  if_use_premium_mattress?: Flag;
  if_use_university_option?: Flag;
  /** There, even if empty, when the booking takes up an offer. */
  reward_items?: RewardItem[];
  members_card_no?: string | null;
  customer_name?: string;
  last_name_kanji?: string;
  first_name_kanji?: string;
  last_name_furigana?: string;
  first_name_furigana?: string;
  gender?: Id;
  phone_no?: string | null;
  birth_date?: string | null;
  email_address?: string;
  is_subscriber?: Flag;
  strength_of_pressure?: string;
  if_want_to_have_conversation?: Flag;
  if_receive_mail_magazine?: Flag;
}

/** The request that the server gets once the confirmation has completed it. */
export interface BookingRequest {
  shop_id?: ShopId;
  shop_no?: ShopNo;
  shop_name?: string;
  target_date?: string;
  /** "HH:mm", with hours up to 29. */
  reservation_start_time?: string;
  treatment_minutes?: Numeric;
  /** What was searched for, where the treatment is of another length. */
  target_search?: Numeric;
  max_pax?: Numeric;
  reservations?: BookingPerson[];
  comment?: string;
  customer_id?: Id;
  reserved_from?: 'APP';
  /** 1 once the confirmation has completed the request. */
  is_checkin?: Flag;
  is_booking_offer?: boolean;
  accepted_cancellation?: boolean;
  accepted_terms?: boolean;
}

/** What was searched for and the time that was chosen. */
export interface BookingCondition {
  searchConditonObj?: Partial<SearchCondition>;
  reservableTimeItem?: Partial<ReservableTimeItem> | null;
  currentDate?: string;
  remarks?: string;
}

/** The menu that was chosen before the confirmation, whose own options are then left out. */
export interface MenuShopInfo {
  /** Names, one a line. */
  value?: string;
  isLastOrder?: boolean;
  useProductIds?: boolean;
  menuIds?: Id[];
  image?: string;
  image_width?: Numeric;
  image_height?: Numeric;
}

/** What a guest has chosen on the confirmation, so that it is still there after a login. */
export interface BookingDraft {
  comment: string;
  withFoot: boolean;
  withMattress: boolean;
  optionIds: readonly Id[];
}

/** Whose booking it is, as a login or registration on the way has told. */
export interface BookingContact {
  phone_no: string;
  birth_date: string;
  email_address: string;
  members_card_no: string;
  gender: Id;
  customer_name: string;
  last_name_kanji: string;
  first_name_kanji: string;
  last_name_furigana: string;
  first_name_furigana: string;
}

/** Where a booking comes from, and what has to happen on its way and when it is made. */
export interface BookingMarks {
  /** Where a login on the way goes on. */
  loginAction?: string;
  /** Reported when the booking is made. */
  eventTrackingType?: string;
  eventTrackingParam?: ServerRecord | null;
  /** Names the tap that was reported to the shops' statistics. */
  idLogAppAction?: Id;
  /** "CalendarScreen" for the week calendar: a refused booking returns there. */
  fromScreen?: string;
  /** The week calendar showed all shops of a therapist. */
  flagShowListShop?: boolean;
  /** Offers the check-in when the treatment begins within a quarter of an hour. */
  applyToSCIin15minutes?: Flag;
  /** The calendar's way back to the shop's page, for the same calendar after a refusal. */
  callBackUpdateParam?(condition: Partial<SearchCondition>): void;
  /** The calendar of the visit offer that the booking takes up; its coupon is given only there. */
  offer?: object;
  /** The id of the suggestion that the booking takes up. */
  blockSuggest?: Id;
  /** The booking takes the place of this cancel waiting. */
  modifyAlert?: boolean;
  oldReservation?: CancelWaitingRecord;
}

/**
 * The parameters of the confirmation, made by `bookingParams`. The menu screens get them as well. The
 * names are those that the screens and the backend use, with their spelling.
 */
export interface BookingParams extends BookingMarks, Partial<BookingContact> {
  dataDetail?: BookedShop;
  searchCondition?: BookingCondition;
  target_time_confirm?: string;
  dataApiConfirmBooking?: BookingRequest;
  /** The request has the customer's contact already. */
  formShopDetail?: boolean;
  /** Each person has a nomination of their own. */
  fromMultiTP?: boolean;
  /** A guest books, who has to enter a code. */
  bookingAny?: boolean;
  menuShopInfo?: MenuShopInfo;
  /** As it was shown with the menu, such as "6,500 円". */
  totalPrice?: string;
  showExtendPremium?: string;
  draft?: BookingDraft;
}
