import { getState } from '@/data/access';
import { getCustomerID } from '@/data/util/customer';
import { responseSuccess } from '@/data/util/response';
import type { Id } from '@/types/base';
import type { CheckInReservations } from '@/types/reservation';

import { getReservationCheckIn } from './reservations';

/** The customer's next reservations. Where there are none some answers are an empty list, or have null for it. */
export async function readIncoming(level?: Id): Promise<CheckInReservations | undefined> {
  // Guests have none, whatever the server says to a question without a customer.
  if (!getCustomerID(getState().auth)) return { reservation_data: [] };
  const answer = await getReservationCheckIn(level);
  if (!answer) return undefined;
  if (!responseSuccess(answer)) throw answer;
  const known: CheckInReservations = Array.isArray(answer.data) ? {} : answer.data;
  return { ...known, reservation_data: known.reservation_data ?? [] };
}
