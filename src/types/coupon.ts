import type { Flag, Id, Numeric } from './base';

/** A coupon of the customer's list. */
export interface Coupon {
  id?: Id;
  name?: string;
  image?: string;
  /** 1 bonus points, 2 yen off, 3 point multiplier. */
  unit?: Numeric;
  value_coupon?: string;
  value?: Numeric;
  start_date?: string;
  end_date?: string;
  expiration_date?: string;
  /** Off while the coupon is only announced. */
  is_apply?: Flag;
  apply_text?: string;
  is_expired?: Flag;
  already_used?: Flag;
  used_date?: string;
  remarks?: string;
  /** Both set: a notice in place of the bar code. */
  title?: string;
  content?: string;
  max_number_of_uses_txt?: string;
  total_treatment_minutes_txt?: string;
  combo_txt?: string;
  read_status?: Flag;
}

export interface PosRewardItem {
  name?: string;
  terms_of_use_per_coupon?: string;
  image_file_name?: string;
  end_date_of_validity?: string;
  sort_order_coupon?: Numeric;
}

export interface CouponListEntry {
  Coupon?: Coupon;
  PosRewardItem?: PosRewardItem;
}

/** A coupon that can be taken for a booking or an order. */
export interface CheckoutCoupon {
  id: Id;
  name?: string;
  /** 1 bonus points, 2 yen off, 3 point multiplier. */
  unit?: number;
  value?: Numeric;
  /** 0 for single products, 1 for the whole treatment. */
  is_applicable_to_total_number_of_treatment_minutes?: number;
  is_able_to_be_used_in_combination_of_rewards?: number;
  usable?: number;
  MstProducts?: { id?: Id | null };
  Categories?: { id?: Id | null };
  image_file_name1?: string;
  end_date_of_validity?: string;
  rewardItemApplicableDays?: { start_date?: string }[];
  distribution_start_datetime?: string;
  /** 1 once the customer has chosen it. */
  select?: number;
}

/** A coupon as a reservation carries it. */
export interface RewardItem {
  reward_item_id: Id;
  /** A single coupon goes with the products of the one who books. */
  product_id?: Id | Id[] | null;
  unit?: Numeric;
  name?: string;
  value?: Numeric;
  is_applicable_to_total_number_of_treatment_minutes?: Numeric;
}

export interface ChargePointBatch {
  expiration_date?: string;
  balance_of_point?: Numeric;
}

export interface PointHistoryRow {
  registered_business_date?: string;
  status?: string;
  point_type?: string;
  amount_of_point_increased_or_decreased: number;
  expiration_date?: string;
  created_date_time?: string;
}
