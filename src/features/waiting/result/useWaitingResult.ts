import { useEffect, useEffectEvent } from 'react';

import { bookingParams, continueBooking } from '@/data/booking/bookingParams';
import { showModifyBookingModal } from '@/data/booking/bookingPopups';
import { readOtherReservation } from '@/data/booking/otherReservation';
import { slotMinutes, type Slot } from '@/data/booking/slots';
import { tellFailure } from '@/data/requests/failure';
import { useLoading } from '@/data/requests/useLoading';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { onPressShopDetail } from '@/data/shops/openShop';
import { showNotifyMessage } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { ShopNo } from '@/types/base';

import { nominationOfSlot, type WaitingCondition, type WaitingOrigin } from '../records';
import { changeWaiting, registerWaiting, tellThatItIsSet } from '../register';

export interface WaitingResultParams extends WaitingOrigin {
  /** There are free times after all: they are offered in place of the waiting. */
  isSpace: boolean;
  listReservableTimesTmp: Slot[];
  searchConditonObj: WaitingCondition;
  shop_no: ShopNo;
  /** The request is sent from here. */
  flagAddReservationWaiting: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    NotificationConfirmationScreen: WaitingResultParams;
  }
}

const toTabs = () => NavigationHelper.navigate('BottomTabs', {}, { pop: true });

const nothing: WaitingCondition = {
  targetDate: '',
  coursesMinutes: { treatment_minutes: 60 },
  numberOfCustomers: 1,
  listTherapist: [],
};

/** What has come of a cancel waiting: free times at once, or a request that is set. */
export function useWaitingResult(params: Partial<WaitingResultParams>) {
  const { searchConditonObj: condition = nothing, modify = false, oldReservation } = params;
  const isRegistering = !!params.flagAddReservationWaiting;
  const isSet = !isRegistering && !params.isSpace && !modify;
  const { isLoading, load } = useLoading();
  const { send } = useSendingLock();

  const register = useEffectEvent(async () => {
    if (!isRegistering) return;
    const isHere = NavigationHelper.stay();
    const end = NavigationHelper.ending();
    const isDone = await registerWaiting(condition).catch(tellFailure);
    // A failure leads back to the conditions, a request that is set only to the tabs.
    if (!isHere()) return isDone && tellThatItIsSet();
    if (!isDone) return NavigationHelper.goBack();
    end('NotificationConfirmationScreen', { ...params, flagAddReservationWaiting: false });
  });
  useEffect(() => void register(), []);

  const book = async (slot: Slot) => {
    const { dataConfirmBooking: request = {}, shopInfoDetail: record } = params;
    const minutes = slotMinutes(slot, condition.coursesMinutes.treatment_minutes);
    const booking = bookingParams(
      {
        shop: { id: request.shop_id, no: request.shop_no, record },
        date: condition.targetDate,
        persons: condition.numberOfCustomers,
        nominations: [nominationOfSlot(slot, condition)],
        slot: { time: slot.time, treatment_minutes: minutes, product_ids: slot.product_ids },
        searchedMinutes: condition.coursesMinutes.treatment_minutes,
      },
      // The booking takes the place of the request that stands.
      { modifyAlert: modify, oldReservation },
    );
    const other = await readOtherReservation(slot.time, condition.targetDate);
    if (other === undefined) return;
    if (other) {
      showModifyBookingModal(other.message, booking, request.shop_no);
      return;
    }
    toTabs();
    continueBooking(booking);
  };

  const change = async () => {
    const isHere = NavigationHelper.stay();
    if (!(await changeWaiting(oldReservation ?? {}, condition))) return;
    if (isHere()) toTabs();
    showNotifyMessage(t('AppName'), t('SpecialWarning.notice_has_been_modify'));
  };

  const once = (action: () => Promise<unknown>) =>
    send(async () => {
      try {
        await load(action);
      } catch (failure) {
        tellFailure(failure);
      }
    });

  return {
    condition,
    isSet,
    isLoading: isLoading || isRegistering,
    choose: (slot: Slot) => once(() => book(slot)),
    leave: () => {
      if (modify) return once(change);
      // First, as nothing else leads away from here, and the shop opens with a connection only.
      toTabs();
      if (params.fromToTabBookingShopNear) return onPressShopDetail({ shop_no: params.shop_no });
      return undefined;
    },
  };
}
