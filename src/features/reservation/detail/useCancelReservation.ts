import { pushNotificationBatch } from '@/data/api/booking';
import { getReservationCancel } from '@/data/api/reservations';
import { dispatch } from '@/data/store/access';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { tellFailure } from '@/data/util/failure';
import { askFirst } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { useSendingLock } from '@/data/util/useSendingLock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

import {
  cancelledText,
  getTherapistName,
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

type Load = <T>(action: () => Promise<T>) => Promise<T>;

export function useCancelReservation(id: Id | undefined, origin: BookingOrigin, load: Load) {
  const { send } = useSendingLock();

  const cancel = async (reservation: Reservation): Promise<void> => {
    try {
      const answer = await getReservationCancel(id ?? '');
      if (!answer) return;
      dispatch(getReservationIncomingAction());
      if (!responseSuccess(answer)) throw answer;
      openCancelled(reservation, origin);
      const { data } = answer.data;
      if (data) void pushNotificationBatch(mapPushWarningData(data)).catch(() => undefined);
    } catch (failure) {
      tellFailure(failure);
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
