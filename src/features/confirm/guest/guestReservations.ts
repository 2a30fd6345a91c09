import { getReservationDetail } from '@/data/api/reservations';
import { failureOf } from '@/data/requests/failure';
import { recordOf } from '@/data/util/response';
import type { Id } from '@/types/base';

async function unlessRefused<T, N>(request: Promise<T>, nothing: N): Promise<T | N> {
  try {
    return await request;
  } catch (failure) {
    if (failureOf(failure).kind === 'refused') return nothing;
    throw failure;
  }
}

/**
 * Of the reservations that were made with a contact, those that a guest may see. A member may have
 * given the same one; and a contact without any is refused. Companions go by it as well: theirs gives way to
 * that of who booked, with which all of the group can be cancelled.
 */
export async function guestReservations(found: Promise<{ reservation_id: Id }[] | undefined>) {
  const reads = (await unlessRefused(found, []))?.map(async ({ reservation_id: id }) => {
    const detail = await unlessRefused(recordOf(getReservationDetail(id)), undefined);
    return { reservation_id: detail?.reservations?.[0]?.reservation_id ?? id, detail };
  });
  return reads && (await Promise.all(reads)).filter(({ detail }) => detail);
}
