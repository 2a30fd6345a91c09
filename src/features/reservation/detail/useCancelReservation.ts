import { dispatch } from '@/data/access';
import { pushNotificationBatch } from '@/data/api/booking';
import { forgetIncoming } from '@/data/booking/incoming';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { sameId } from '@/data/util/compare';
import { askFirst, showNotifyMessage } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

import { cancelOnce } from '../cancelOnce';
import {
  cancelledText,
  getTherapistName,
  mainProduct,
  mapPushWarningData,
  type Reservation,
  startText,
} from './reservation.rules';
import type { LoadedReservation } from './useReservation';

/** How the booking was made; the screen after a cancellation offers the same way again. */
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
      therapist_name: first.therapist_name,
      mst_shop_id: first.mst_shop_id,
      product_id: mainProduct(first),
      nomination_type: first.nomination_type,
    },
    flagShowListShop: origin.flagShowListShop,
    fromScreen: origin.fromScreen,
  });
}

export function useCancelReservation(
  id: Id | undefined,
  origin: BookingOrigin,
  { load, refresh }: Pick<LoadedReservation, 'load' | 'refresh'>,
) {
  const { send } = useSendingLock();

  const cancel = async (reservation: Reservation): Promise<void> => {
    const isHere = NavigationHelper.stay();
    try {
      const cancelled = await cancelOnce(id ?? '', reservation.reservations);
      if (!cancelled) return;
      forgetIncoming(({ reservation_id }) => sameId(reservation_id, id));
      if (isHere()) openCancelled(reservation, origin);
      else showNotifyMessage(t('CancelBooking.done'), cancelledText(reservation));
      void pushNotificationBatch(mapPushWarningData(cancelled)).catch(() => undefined);
    } catch (failure) {
      tellFailure(failure);
      // It may have been cancelled all the same. Whoever has gone on finds it read when they come back.
      if (isHere()) void refresh();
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
