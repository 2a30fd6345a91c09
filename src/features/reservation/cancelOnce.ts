import { getState } from '@/data/access';
import { getReservationCancel, getReservationDetail } from '@/data/api/reservations';
import { failureOf } from '@/data/requests/failure';
import { sendOnce } from '@/data/requests/sendOnce';
import { getMemberCardNo } from '@/data/util/customer';
import { recordOf, responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ReservationEntry } from '@/types/reservation';

import { isOfReservation } from './detail/reservation.rules';

/** Whether the server still has the reservation; nothing when nothing was asked. */
async function isThere(id: Id): Promise<boolean | undefined> {
  try {
    const detail = await recordOf(getReservationDetail(id, getMemberCardNo(getState().auth)));
    return detail && isOfReservation(detail, id);
  } catch (failure) {
    // Without a reason it is a gateway that lets nothing through.
    const { kind, reason } = failureOf(failure);
    if (kind === 'refused' && reason) return false;
    throw failure;
  }
}

/** Gives the reservations that are no more, also when the answer to the cancellation was lost. */
export function cancelOnce(id: Id, reservations: ReservationEntry[]) {
  const find = async () => {
    const isLeft = await isThere(id);
    if (isLeft === undefined) return undefined;
    return isLeft ? null : { reservations };
  };
  return sendOnce<{ reservations?: ReservationEntry[] }>(`cancellation ${id}`, {
    send: async () => {
      const answer = await getReservationCancel(id);
      if (answer && !responseSuccess(answer)) throw answer;
      return answer && (answer.data?.data ?? {});
    },
    find,
    findRefused: find,
    texts: {
      undone: t('completeBooking.notCancelled'),
      unknown: t('completeBooking.maybeCancelled'),
    },
  });
}
