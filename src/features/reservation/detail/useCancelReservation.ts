import { pushNotificationBatch } from '@/data/api/booking';
import { getReservationCancel, getReservationDetail } from '@/data/api/reservations';
import { dispatch, getState } from '@/data/store/access';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { getMemberCardNo } from '@/data/util/customer';
import { failureOf, tellFailure } from '@/data/util/failure';
import { askFirst } from '@/data/util/popups';
import { recordOf, responseSuccess } from '@/data/util/response';
import { sendOnce } from '@/data/util/sendOnce';
import { useSendingLock } from '@/data/util/useSendingLock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ReservationEntry } from '@/types/reservation';

import {
  cancelledText,
  getTherapistName,
  isOfReservation,
  mainProduct,
  mapPushWarningData,
  type Reservation,
  startText,
} from './reservation.rules';

/** How the booking was made; the screen after a cancellation offers the same road again. */
export interface BookingOrigin {
  flagShowListShop?: boolean;
  fromScreen?: string;
}

function openCancelled(reservation: Reservation, origin: BookingOrigin): void {
  const { first, shop, minutes, numberOfCustomers } = reservation;
  NavigationHelper.navigate('CancelBooking', {
    dataConfirmBooking: shop,
    shopInfo: shop,
    shopNo: shop.shop_id ?? '',
    therapistName: getTherapistName(reservation),
    targetDateTime: startText(reservation),
    totalTreatmentMinutes: minutes,
    numberOfCustomers,
    dataToCalendar: {
      therapist_id: first.therapist_id,
      mst_shop_id: first.mst_shop_id,
      product_id: mainProduct(first),
      nomination_type: first.nomination_type,
    },
    flagShowListShop: origin.flagShowListShop,
    fromScreen: origin.fromScreen,
  });
}

/** Whether the server still has the reservation; nothing when nothing was asked. */
async function isThere(id: Id): Promise<boolean | undefined> {
  try {
    const detail = await recordOf(getReservationDetail(id, getMemberCardNo(getState().auth)));
    return detail && isOfReservation(detail, id);
  } catch (failure) {
    if (failureOf(failure).kind === 'refused') return false;
    throw failure;
  }
}

/** Gives the reservations that are no more, also when the answer to the cancellation was lost. */
const cancelOnce = (id: Id, { reservations }: Reservation) =>
  sendOnce<{ reservations?: ReservationEntry[] }>(`cancellation ${id}`, {
    send: async () => {
      const answer = await getReservationCancel(id);
      if (answer && !responseSuccess(answer)) throw answer;
      return answer && (answer.data?.data ?? {});
    },
    find: async () => {
      const isLeft = await isThere(id);
      if (isLeft === undefined) return undefined;
      return isLeft ? null : { reservations };
    },
    texts: {
      undone: t('completeBooking.notCancelled'),
      unknown: t('completeBooking.maybeCancelled'),
    },
  });

type Load = <T>(action: () => Promise<T>) => Promise<T>;

export function useCancelReservation(id: Id | undefined, origin: BookingOrigin, load: Load) {
  const { send } = useSendingLock();

  const cancel = async (reservation: Reservation): Promise<void> => {
    try {
      const cancelled = await cancelOnce(id ?? '', reservation);
      if (!cancelled) return;
      openCancelled(reservation, origin);
      void pushNotificationBatch(mapPushWarningData(cancelled)).catch(() => undefined);
    } catch (failure) {
      tellFailure(failure);
    } finally {
      dispatch(getReservationIncomingAction());
    }
  };

  return (reservation: Reservation): void =>
    askFirst(
      {
        title: t('completeBooking.titleCancel'),
        subTitle: t('completeBooking.contentCancel'),
        message: cancelledText(reservation),
        messageInBox: true,
        no: t('completeBooking.noCancel'),
        yes: t('completeBooking.yesCancel'),
      },
      () => send(() => load(() => cancel(reservation))),
    );
}
