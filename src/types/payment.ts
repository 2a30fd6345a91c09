import type { Flag, Id, Numeric } from './base';

export interface PurchaseLimits {
  price_min?: Numeric;
  price_max?: Numeric;
}

export interface UsablePoints {
  current_charge_point?: Numeric;
  current_bonus_point?: Numeric;
  current_limited_time_bonus_point?: Numeric;
}

/** A credit card that the payment provider keeps for the customer. */
export interface StoredCard {
  cardNo?: string;
  holderName?: string;
  expire?: string;
  cardSeq?: Id;
  cardName?: string;
}

/** Where the customer goes on with a payment. */
export interface PaymentStep {
  /** Card payments: the provider's page. */
  LinkUrl?: string;
  OrderID?: string;
  order_id?: Id;
  /** 2: the bank wants to confirm the payment on `redirectUrl`. */
  acs?: Id;
  redirectUrl?: string;
  /** Set when the same question comes as a page, in `html`. */
  paReq?: unknown;
  html?: string;
  merchantPaymentId?: string;
  codeId?: string;
  /** "APP_DEEP_LINK" or "WEB_LINK". */
  redirectType?: string;
  deeplink?: string;
  url?: string;
}

/** What was bought. */
export interface PurchaseResult {
  id?: Id;
  gift_card_number?: string;
  amount?: Numeric;
  amount_of_bonus_point_given?: Numeric;
  status?: Id;
  ticket_name?: string;
  /** Of service tickets, which have it in the list as well. */
  order_id?: Id;
}

/** A treatment that was paid in the app. */
export interface PaymentOrderResult {
  order_id?: Id;
  total_amount_of_price?: Numeric;
  used_bonus_point?: Numeric;
  used_limited_time_bonus_point?: Numeric;
  used_charge_point?: Numeric;
  /** Yen paid in money. */
  amount_of_cashless_payment?: Numeric;
  /** 0 and 3 PayPay, 1 and 4 credit card, 2 points. */
  payment_method?: Id;
  is_receipt?: Flag;
}

/** While a payment is not confirmed its result is an empty list or text. */
export type PendingPurchase = PurchaseResult | [] | '';

export interface GiftCardHistoryEntry {
  GiftCards: {
    id: Id;
    gift_card_number?: string;
    amount?: Numeric;
    /** "0" bought, "1" sent, "2" charged as points, "3" used, "4" expired. */
    status?: Id;
    created_at?: string;
  };
}

export interface ServiceTicketPackage {
  product_id: Id;
  image?: string;
  image_dark?: string;
  applicable_start_date?: string;
  applicable_end_date?: string;
  sales_price?: Numeric;
  receipt_name?: string;
  cautions?: string;
}

export interface HeldServiceTicket {
  reward_item_id: Id;
  name?: string;
  time?: string;
  flag_give_service_ticket?: Flag;
  order_id?: Id;
}

export interface SharedTicket {
  url_send_ticket?: string;
  /** Days for which the link stays valid. */
  url_expire_time?: Numeric;
}
