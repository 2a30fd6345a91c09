import { Environment } from '@/resources/environment';
import type { Flag, Id, Numeric, Payload } from '@/types/base';
import type {
  GiftCardHistoryEntry,
  HeldServiceTicket,
  PaymentOrderResult,
  PaymentStep,
  PendingPurchase,
  PurchaseLimits,
  PurchaseResult,
  ServiceTicketPackage,
  SharedTicket,
  StoredCard,
  UsablePoints,
} from '@/types/payment';

import { query } from './query';
import { get, post, put } from './request';
import { customerId } from './signedIn';

/*
 * Addresses on which the providers' pages end. They are sent along with a payment, and the web view
 * compares its own address with them.
 */
const finish = (name: string) => () => `${Environment.API_HOST}/api/v2/payments/${name}`;

export const gmoMemberTransactionFinish = finish('gmo_member_transaction_finish');
export const gmoPaymentTransactionFinish = finish('gmo_payment_transaction_finish');
export const gmoSecureTransactionFinish = finish('gmo_secure_transaction_finish');
export const paypayTransactionFinish = finish('paypay_transaction_finish');
export const paypayTransactionFinishReservation = finish('paypay_payment_transaction_finish');
export const transactionFinishServiceTicket = finish('payment_service_ticket_transaction_finish');

/** The page that shows a gift card's bar code to its receiver. */
export const urlBarcodeDetail = (giftCardNumber: string) =>
  `${Environment.API_HOST}/usr/barcode/show/${giftCardNumber}`;

const payment = <T>(name: string, body: object) =>
  post<Payload<T>>(`/api/v2/payments/${name}`, body);

/** Card payments that the bank may want to confirm. */
const securePayment = <T>(name: string, body: object) => payment<T>(`${name}?is_3ds=true`, body);

export const paymentSetting = () =>
  get<Payload<PurchaseLimits>>('/api/v2/payments/payment_setting');

export const checkAllowPayment = (deviceId: string, amount: Numeric, chargeType?: Id) =>
  get<Payload<{ is_allow?: Flag }> & { reason?: string }>(
    query('/api/v2/payments/check_allow_payment', [
      ['device_id', deviceId],
      ['amount', amount],
      ['charge_type', chargeType],
    ]),
  );

export const checkAllowPaymentAmount = (chargeType: Id) =>
  get(query('/api/v2/payments/check_allow_payment_amount', [['charge_type', chargeType]]), {
    mayBeEmpty: true,
  });

export const checkChargePoint = () =>
  get<Payload<{ is_allow?: Flag }>>('/api/v2/payments/check_allow_charge_point');

/** The suffix begins with "&" or is empty. */
export const checkBuyItem = (type: Id, amount: Numeric, suffix = '') =>
  get(
    query('/api/v2/gift_cards/check_exprire_date', [
      ['type', type],
      ['amount', amount],
    ]) + suffix,
    { mayBeEmpty: true },
  );

/** Announces an amount, or withdraws one with status 2. */
export const updatePaymentAmount = (
  body: { device_id: string; amount: Numeric; charge_type: Id } | { id: Id; status: 2 },
) => payment<{ id?: Id }>('update_payment_amount', body);

export const getPointsPayments = (cardNo: string) =>
  get<Payload<UsablePoints>>(
    query('/api/v2/payments/get_point_payment', [['members_card_no', cardNo]]),
  );

/** An empty list when no card is stored. */
export const listCardGMO = (cardNo: string) =>
  get<Payload<StoredCard | StoredCard[]>>(
    query('/api/v2/payments/gmo_search_card', [['members_card_no', cardNo]]),
  );

export const gmoMemberTransaction = (body: object) =>
  securePayment<PaymentStep>('gmo_member_transaction', body);

export const gmoPaymentTransaction = (body: object) =>
  securePayment<PaymentStep>('gmo_payment_transaction', body);

/** Gives the result at once when the bank has no question. */
export const gmoPaymentMemberIdTransaction = (body: object) =>
  securePayment<PaymentStep & PurchaseResult>('gmo_payment_by_member_id', body);

export const gmoTransactionSubmit = (body: object) =>
  payment<PendingPurchase>('gmo_transaction_complete', body);

export const paymentServiceTicketGmo = (body: object) =>
  securePayment<PaymentStep & PurchaseResult>('service_ticket_gmo_payment_by_member_id', body);

export const createUrlPaymentType = (body: object) =>
  securePayment<PaymentStep>('create_url_payment_service_ticket', body);

export const completePaymentServiceTicket = (body: object) =>
  payment<PendingPurchase>('service_ticket_payment_complete', body);

/** Pays the order of a finished treatment. */
export const paymentsReservationSuccess = (body: object) =>
  securePayment<(PaymentStep & PaymentOrderResult) | []>('payment_order', body);

/** Fails when the order has changed since it was read. */
export const checkModifiedOrder = (body: object) =>
  post('api/v2/payments/check_data_order_to_payment', body);

export const scoValidateCoupons = (body: object) => post('/api/v2/sco_validate_coupons', body);

export const paymentPayPay = (body: object) => payment<PaymentStep>('paypay_transaction', body);

export const paymentPayPayReservation = (body: object) =>
  payment<PaymentStep>('create_paypay_url_payment', body);

export const paypayTransactionSubmit = (body: object) =>
  payment<PendingPurchase>('paypay_transaction_complete', body);

/* Results after the bank has confirmed a payment. */

export const giftCardChargePointInfo = (body: { customer_id: Id; order_id: Id }) =>
  payment<PendingPurchase>('get_gift_card_info_after_secure', body);

export const serviceTicketInfo = (body: { customer_id: Id; order_id: Id }) =>
  payment<PendingPurchase>('get_info_service_ticket_after_secure', body);

export const paymentOrderInfo = (body: { p: string }) =>
  payment<PaymentOrderResult | []>('get_info_payment_order_after_secure', body);

export const listGifCard = (page: number, pageSize: number | '', type: Id) =>
  get<Payload<GiftCardHistoryEntry[]>>(
    query('api/v2/gift_cards/list', [
      ['page', page],
      ['page_size', pageSize],
      ['type', type],
    ]),
  );

export const detailGifCard = (id: Id) =>
  get<Payload<{ gift_card_number?: string | PurchaseResult }>>(
    query('/api/v2/gift_cards/detail', [['id', id]]),
  );

/** Marks a gift card as sent. */
export const sendGifCard = (id: Id) => post('/api/v2/gift_cards/sent', { id });

/** Gives a sent card a new number; the old one no longer works. */
export const resendGifCard = (id: Id) =>
  post<Payload<PurchaseResult>>('/api/v2/gift_cards/reissue', { id });

/** The service tickets on sale. */
export const listTicketService = () =>
  get<Payload<ServiceTicketPackage[]>>('api/v2/gift_cards/get_list_service_ticket');

/** The customer's own service tickets. */
export const getAllListServiceTicket = () =>
  get<Payload<HeldServiceTicket[]>>(
    query('api/v2/payments/get_all_service_ticket', [['customer_id', customerId()]]),
  );

interface TicketGift {
  customer_id: Id;
  /** The receiver has to know it. */
  password: string;
  number_wrong_password: 0;
}

export const shareServiceTicket = (body: TicketGift & { reward_item_id: Id[] }) =>
  payment<SharedTicket>('give_service_ticket', body);

export const shareManyServiceTicket = (body: TicketGift & { order_id: Id; count: Numeric }) =>
  payment<SharedTicket>('give_many_service_ticket', body);

/** Fails when the ticket can't be given away. */
export const checkServiceTickets = (rewardItemId: Id) =>
  get(query('api/v2/payments/check_sevice_ticket_shared', [['reward_item_id', rewardItemId]]), {
    mayBeEmpty: true,
  });

/** Fails when the link has expired or was locked after wrong passwords. */
export const getExpireUrlServiceTicket = (historyId: Id = '') =>
  get<Payload<{ number_wrong_password?: Numeric }[]>>(
    query('api/v2/payments/get_expire_url', [['history_id', historyId]]),
  );

/** Takes a ticket that was given away. */
export const checkServiceTicket = (body: {
  received_customer: Id;
  histories_id: Id;
  password: string;
}) => put<object>('api/v2/payments/receive_service_ticket', body);
