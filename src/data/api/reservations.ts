import { appVersion } from '@/platform/device';
import type { Flag, Id, Payload, ShopId } from '@/types/base';
import type {
  CancelWaitingOffer,
  CancelWaitingRecord,
  CancelWaitingRequest,
} from '@/types/booking';
import type {
  CheckInReservations,
  CheckOut,
  ExtensionOffer,
  FutureReservation,
  LastConditions,
  Order,
  OrderHistory,
  ReservationDetail,
  ReservationEntry,
  ReservationUpdateAnswer,
} from '@/types/reservation';

import { query, type QueryPair } from './query';
import { get, post, put, request } from './request';
import { customerId, hostFor, storedCardNo } from './signedIn';

const detail =
  (name: string) =>
  (reservationId: Id, cardNo: string = '') =>
    get<ReservationDetail>(
      query(`/api/v2/treatment_menu/${name}`, [
        ['reservation_id', reservationId],
        ['members_card_no', cardNo],
      ]),
    );

export const getReservationDetail = detail('tm_get_reservation_detail');

/** The same with the menus of the newer menu screens. */
export const getReservationDetailV2 = detail('tm_get_reservation_detail_v2');

/** Fields without a value are not sent, null is. */
export const reservationUpdate = (changes: object) =>
  post<ReservationUpdateAnswer>('/api/v2/reservations/reservation_update', {
    ...changes,
    version: appVersion,
  });

/** Cancels one person's reservation. */
export const getReservationCancel = (reservationId: Id) =>
  post<Payload<{ reservations?: ReservationEntry[] }>>('/api/v2/reservations/reservation_cancel', {
    reservation_id: reservationId,
    version: appVersion,
    cancel_from: 'APP',
  });

export const getBookingExtend = (reservationId: Id, customer: Id, withMattress: boolean) =>
  get<Payload<ExtensionOffer> & { data_premium_mattress?: ExtensionOffer }>(
    query('api/v2/treatment_menu/tm_get_booking_extend', [
      ['reservation_id', reservationId],
      ['customer_id', customer],
      ['type_new_app', 1],
      ['extend_premium_mattress', withMattress],
    ]),
  );

export const updateInfoBookingExtend = (body: { reservation_id: Id }) =>
  post('api/v2/treatment_menu/tm_update_booking_extend', body);

export const getFutureReservation = (cardNo?: string) =>
  get<FutureReservation[]>(
    query('/api/v2/reservations/get_booking_history', [
      ['members_card_no', cardNo || storedCardNo()],
      ['customer_id', customerId()],
    ]),
  );

export const getHistoryReservation = () =>
  get<Payload<LastConditions>>(
    query('/api/v2/reservations/get_history_default.json', [['customer_id', customerId()]]),
  );

const orderHistory = (limit: number, offset: number, review: string, further: QueryPair[] = []) =>
  get<OrderHistory>(
    query('/api/v2/orders/get_order_history', [
      ['customer_id', customerId()],
      ['limit', limit],
      ['offset', offset],
      ['review', review],
      ...further,
    ]),
  );

export const getPastReservation = (limit = 5, offset = 0, review = 'on') =>
  orderHistory(limit, offset, review);

/** The visit that a review notice is about. */
export const getDataReviewNotifi = (limit = 1, offset = 0, orderId?: Id, review = 'on') =>
  orderHistory(limit, offset, review, [['order_id', orderId]]);

export const getNearestReservation = (cardNo: string) =>
  get<Payload<unknown[]>>(
    query('/api/v2/reservations/get_nearest_reservation', [['members_card_no', cardNo]]),
  );

/** Finds a guest's reservations. */
export const getFutureReservations = (phoneNo: string, email: string, birthDate: string) =>
  get<Payload<{ reservation_id: Id }[]> & { status?: number }>(
    query('api/v2/reservations/get_future_reservation_list', [
      ['phone_no', phoneNo],
      ['email', email],
      ['birth_date', birthDate],
    ]),
  );

export const getReservationCheckIn = (level?: Id) =>
  get<CheckInReservations>(
    query('/api/v2/reservations/get_reservation_checkin', [
      ['members_card_no', storedCardNo()],
      ['isCheckOut', 1],
      ['customerId', customerId()],
    ]),
    { baseURL: hostFor(level) },
  );

/** What a finished treatment costs. */
export const getCheckOut = (customer: Id, reservationId: Id) =>
  get<Payload<CheckOut>>(
    query('/api/v2/orders/get_order_checkout', [
      ['customer_id', customer],
      ['reservation_id', reservationId],
    ]),
  );

export const getReceiptDownload = (numberId: Id, type: 1 | 2) =>
  get<Payload<{ url?: string }>>(
    query('/api/v2/receipt_download', [
      ['number_id', numberId],
      ['type', type],
    ]),
  );

/** Has the server delete its copy of a receipt; the name comes without the extension. */
export const getReceiptDelete = (fileName: string) =>
  get(query('/api/v2/receipt_delete', [['receipt_file', fileName]]));

/** Visits for the older review screens. */
export const getOrders = (limit = 1, offset = 0, review = false, orderId?: Id) =>
  get<{ Order: Order }[]>(
    query('/api/v2/reviewsv3.json', [
      ['customer_id', customerId()],
      ['limit', limit],
      ['offset', offset],
      ...(review ? [['review', 'on'] as const] : []),
      ...(orderId ? [['order_id', orderId] as const] : []),
    ]),
  );

/** Here the signed-in customer stands, whatever the record says. */
const review = (fields: object) => ({ Review: { ...fields, customer_id: customerId() } });

export const reviewsv3 = (fields: object, method: 'POST' | 'PUT' = 'POST') =>
  request.call({ url: '/api/v2/reviewsv3.json', method, data: review(fields) });

export const updateReviewOrder = (fields: object) =>
  post('/api/v2/reviewsv3/update_review_order.json', review(fields));

/** The visits that wait for a review, newest first. */
export const getListOrderReview = () =>
  get<OrderHistory>(
    query('/api/v2/orders/api_sco_get_order_history', [
      ['customer_id', customerId()],
      ['limit', 10],
      ['offset', 0],
      ['review', 'on'],
    ]),
  );

export const checkPopupReview = (orderId: Id) =>
  get<Payload<Flag>>(
    query('/api/v2/get_setting_data', [
      ['name', 'sco_flag_popup_review'],
      ['order_id', orderId],
    ]),
  );

export const updateStatusShowPopup = (fields: { order_id?: Id; order_detail_id?: Id }) =>
  put('/api/v2/sco_update_date_show_popup.json', review(fields));

/** Times that have become free for the customer's cancel-waiting requests. */
export const getDataWaitingCancel = (customer: Id) =>
  get<Payload<CancelWaitingOffer[]>>(
    query('/api/v2/reservations/get_popup_reservation_waiting/', [['customer_id', customer]]),
  );

export const getReservationWaitingByShop = (shopId: ShopId) =>
  get<Payload<CancelWaitingRecord | null>>(
    query('api/v2/reservations/get_reservation_waiting_by_shop', [
      ['customer_id', customerId()],
      ['shop_id', shopId],
    ]),
  );

export const addReservationWaiting = (body: CancelWaitingRequest) =>
  post<Payload<unknown>>('/api/v2/reservations/add_reservation_waiting.json', body);

export const updateReservationWaitingByShop = (body: CancelWaitingRecord) =>
  post('api/v2/reservations/update_reservation_waiting_by_shop', body);

export const deleteReservationWaitingByShop = (body: { id: Id; shop_id?: ShopId }) =>
  post('/api/v2/reservations/delete_reservation_waiting_by_shop', body);

/** Marks an offer as handled. */
export const updateWaitingCancel = (id: Id) =>
  post('/api/v2/reservations/update_flag_reservation_waiting', { id });
