import type { Flag, Id, Numeric, ShopId, ShopNo } from './base';
import type { ShopChannel } from './shop';

export type NominationType = 'NONE' | 'MALE' | 'FEMALE' | 'PERSONAL';

/** One choice of therapist; up to three of them are one customer's nomination. */
export interface NominationChoice {
  /** Null or absent unless a therapist is named. */
  therapist_id?: Id | null;
  therapist_type: NominationType;
  therapist_name?: string;
  nomination_fee?: Numeric;
  therapist_image?: string | null;
  therapist_gender?: Numeric;
  gender?: Numeric;
  /** 1 to 3: the therapist has a card that can be opened. */
  card_public_info_flag?: Numeric;
  is_favorite?: Flag;
  number_of_favorite?: Numeric;
}

export interface NominationList {
  nomination_list?: NominationChoice[];
  male_therapist_count?: Numeric;
  female_therapist_count?: Numeric;
  display_button_add_coupon?: Flag;
}

export interface AvailableTherapistSummary {
  male_therapist_count?: Numeric;
  female_therapist_count?: Numeric;
  therapist_male_ids?: Id[] | string;
  therapist_female_ids?: Id[] | string;
}

/** What every list of therapists has to draw one, whatever else it tells. */
export type ShownTherapist = Pick<
  NominationChoice,
  | 'therapist_id'
  | 'therapist_name'
  | 'therapist_image'
  | 'therapist_gender'
  | 'gender'
  | 'card_public_info_flag'
  | 'is_favorite'
>;

/** What the lists of therapists tell of each; one entry for each shop where they work. */
export interface TherapistItem {
  therapist_id: Id;
  therapist_name?: string;
  therapist_image?: string | null;
  gender?: Numeric;
  card_public_info_flag?: Numeric;
  is_favorite?: Flag;
  mst_shop_id?: ShopId;
  shop_no?: ShopNo;
  shop_name?: string;
}

/** A favourite, with free times of its shop. */
export interface FavoriteTherapistSlot extends TherapistItem, ShopChannel {
  /** Any text: the customer has nominated this therapist before. */
  nomination_type?: string;
  fee?: Numeric;
  /** "HH:mm", or a word for other times. */
  time?: string[];
  brand?: string;
  current_treatment_minutes?: Numeric;
  product_ids?: Id;
  shop_business_start_time?: string;
  remarks?: string;
  twilio_number?: string;
}

export interface SuggestedTherapist extends TherapistItem {
  id?: Id;
  shop_business_start_time?: string;
}

/** A row of a ranking; a second row of the same therapist is for another shop. */
export interface TherapistRankRow extends TherapistItem {
  index?: Numeric;
  is_duplicate?: Flag;
  appoint_sum?: Numeric;
  shop_id?: ShopId;
  pref_name?: string;
  business_start_time?: string;
}

export interface TherapistAward {
  badge_image_url?: string;
  ranking_name?: string;
  awarded_year?: Numeric;
  badge_description?: string;
  rank_position?: Numeric;
}

export interface TherapistDetail extends TherapistItem {
  star_rating?: Numeric;
  awards?: TherapistAward[];
  active_awards_count?: Numeric;
  shop_id?: ShopId;
  twilio_number?: string;
  business_start_time?: string;
  nomination_fee?: Numeric;
  time_of_contract?: { total_years?: Numeric; total_months?: Numeric };
  card_comment?: string;
  foot_massage?: Flag;
  hand_massage?: Flag;
  head_massage?: Flag;
  neck_massage?: Flag;
  calf_massage?: Flag;
  total_treatments?: Numeric;
  ranking_by_pref?: { pref_name?: string; ranking_index?: Numeric };
}

/** The therapist whom the customer had last at a shop. */
export interface LastTherapist {
  therapist_id?: Id;
  therapist_name?: string;
  nomination_fee?: Numeric;
  therapist_image?: string | null;
  therapist_gender?: Numeric;
}

export interface ScheduleDay {
  date: string;
  is_entry?: Flag;
}

export interface TherapistReviews {
  total_star?: Record<'total' | 'star_1' | 'star_2' | 'star_3' | 'star_4' | 'star_5', Numeric>;
  data_reviews_detail?: TherapistReview[];
}

export interface TherapistReview {
  id?: Id;
  customer_name?: string;
  gender?: Numeric;
  /** Decade, such as 20 or 30. */
  age?: Numeric;
  treatment_date?: string;
  avg_score?: Numeric;
  answer_review_1?: Numeric;
  answer_review_2?: Numeric;
  answer_review_3?: Numeric;
  answer_review_4?: Numeric;
  comment?: string;
  enable_comment?: Flag;
}

/** What the card that can be turned over shows of a therapist. */
export interface TherapistCardData extends ShownTherapist {
  shop_name?: string;
  fee?: Numeric;
  nomination_fee?: Numeric;
  /** The customer has asked for this therapist before. */
  booked?: Flag;
  card_comment?: string;
  /** The average of the reviews, and how many there are. */
  therapist_ranking?: Numeric;
  reviews?: Numeric;
  /** 1 to 3: ten to thirty thousand hours; 4: an award with its emblem. */
  therapist_reward?: { type?: Numeric; image?: string }[];
  /** 2 is a rank within a prefecture. */
  feature_therapist?: {
    therapist_feature_id?: Numeric;
    feature_name?: string;
    pref_name?: string;
    ranking?: Numeric;
  }[];
}

export interface FavouriteChange {
  /** 1 adds, 0 removes. */
  status: 0 | 1;
  therapist_id: Id;
  mst_shop_id: ShopId;
}
