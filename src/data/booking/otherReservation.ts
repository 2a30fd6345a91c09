import { checkReservationDuplicate } from '@/data/api/booking';
import { isTrue } from '@/data/util/compare';
import { fieldsOf } from '@/data/util/response';
import { unlessLeft } from '@/navigation/unlessLeft';
import type { DuplicateReservation } from '@/types/booking';

/**
 * The customer's other reservation at that time, or null. Nothing when nothing was asked, as during
 * maintenance, or the customer has left: a booking doesn't go on then.
 */
export async function readOtherReservation(
  time: string,
  date: string,
): Promise<DuplicateReservation | null | undefined> {
  const answer = await unlessLeft(fieldsOf(checkReservationDuplicate(time, date)));
  return answer && (isTrue(answer.data?.isMessage) ? answer.data : null);
}
