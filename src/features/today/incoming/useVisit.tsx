import { getState } from '@/data/access';
import { getCheckOut } from '@/data/api/reservations';
import { getListInComing } from '@/data/booking/incoming';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { beginChat } from '@/data/shops/beginChat';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showFullModal, showNotice } from '@/data/util/popups';
import { BrokenAnswer, payloadOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import type { IncomingReservation } from '@/types/reservation';
import type { ChatChannel } from '@/types/state';
import { ModalMessageAction } from '@/ui/dialogs/ModalMessageAction';

import { treatmentMinutes } from './incoming.rules';

/** What a customer does around a visit. */
export function useVisit(reservation: IncomingReservation, list: IncomingReservation[]) {
  const { send } = useSendingLock();
  const once = (action: () => Promise<void>) => void send(() => withOverlay(action));

  return {
    onPressCheckIn: () => {
      if (getListInComing(list).length > 0) return NavigationHelper.navigate('ScanQRCodeScreen');
      const message = t('TopScreen.you_can_check_in');
      showNotice(t('AppName'), message);
    },
    onPressCompleteBooking: () =>
      NavigationHelper.navigate('CompleteBooking', {
        reservationsID: { id: reservation.reservation_id },
        reservationIncome: true,
        shopNo: reservation.image?.shop_no ?? reservation.shop_no,
      }),
    onPressCheckOut: () => once(() => checkOut(reservation)),
    onGoToListChat: () => {
      const known = getState().chat.chatList.find(
        (chat) =>
          sameId(chat.shop_id, reservation.shop_id) && sameId(chat.shop_no, reservation.shop_no),
      );
      if (known) openChat(known);
      else once(() => beginChat(reservation));
    },
  };
}

async function checkOut(reservation: IncomingReservation) {
  try {
    const customer = getCustomerID(getState().auth);
    const request = getCheckOut(customer, reservation.reservation_id ?? '');
    const order = await unlessLeft(payloadOf(request));
    if (!order) return;
    // It would be taken for 0 yen.
    if ((order.total_amount_of_price ?? '') === '') throw new BrokenAnswer(order);
    NavigationHelper.navigate('ReservationsPaymentComponent', {
      obj_apply_reward: { value: !!order.reward_item?.length },
      totalAmountPayment: order.total_amount_of_price,
      orderId: order.order_id,
      modifiedOrder: order.modified,
      mstShopId: order.mst_shop_id,
      productId: order.product_id,
      rewardItem: [],
      treatmentMinute: treatmentMinutes(reservation),
      pointProduct: order.point_product,
      totalAquiredBonusPoint: order.point_order?.totalAquiredBonusPoint ?? 0,
    });
  } catch (failure) {
    tellFailure(failure, (_, text) =>
      showFullModal(<ModalMessageAction isNoticeError message={text} />, dismissPopup),
    );
  }
}

function openChat({
  id,
  url_type,
  shop_id,
  shop_name,
  url_for_booking_online_sp,
  image,
}: ChatChannel) {
  NavigationHelper.navigate('ChatDetailScreen', {
    item: { id, url_type, shop_id, shop_name, url_for_booking_online_sp, image },
  });
}
