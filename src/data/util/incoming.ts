import { getReservationCheckIn } from '@/data/api/reservations';
import type { Id } from '@/types/base';
import type { CheckInReservations } from '@/types/reservation';

import { responseSuccess } from './response';

/** The customer's next reservations. Where there are none some answers are an empty list, or have null for it. */
export async function readIncoming(level?: Id): Promise<CheckInReservations | undefined> {
  const answer = await getReservationCheckIn(level);
  if (!answer) return undefined;
  if (!responseSuccess(answer)) throw answer;
  const known: CheckInReservations = Array.isArray(answer.data) ? {} : answer.data;
  return { ...known, reservation_data: known.reservation_data ?? [] };
}
