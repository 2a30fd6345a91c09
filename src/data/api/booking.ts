import { getState } from '@/data/access';
import { appVersion } from '@/platform/device';
import type { Id, Payload } from '@/types/base';
import type { DuplicateReservation } from '@/types/booking';
import type { BookingRequest } from '@/types/bookingRequest';
import type { CustomerConfirm } from '@/types/customer';

import { query } from './query';
import { get, post } from './request';
import { customerId, storedCardNo } from './signedIn';

/** Whether the customer has another reservation then; one that is being changed does not count. */
export const checkReservationDuplicate = (startTime: string, date: string, reservationId?: Id) =>
  get<Payload<DuplicateReservation>>(
    query('/api/v2/reservations/check_duplicate_reservations', [
      ['members_card_no', storedCardNo()],
      ['target_date', date],
      ['reservation_start_time', startTime],
      ['customer_id', getState().auth.userInfo?.customer_id],
      ...(reservationId ? [['reservation_id', reservationId] as const] : []),
    ]),
  );

export const checkCustomerConfirm = () =>
  get<Payload<CustomerConfirm>>(
    query('api/v2/customers/check_customer_confirm', [['customer_id', customerId()]]),
  );

export const addCustomerConfirm = (body: { id: Id }) =>
  post('api/v2/customers/add_customer_confirm', body);

export const getDataTerm = () =>
  get<{ terms_of_services?: string }>('api/v2/terms/terms_and_policies');

export const confirmBooking = (booking: BookingRequest) =>
  post<{ reservations?: { id: Id }[] }>('/api/v2/reservations/confirm_booking.json', {
    ...booking,
    version: appVersion,
  });

/** Has the server send the messages that a booking or cancellation sets off. */
export const pushNotificationBatch = (body: object) =>
  post('api/v2/reservations/push_notification_batch', body);
