import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';

import { dispatch } from '@/data/access';
import { getFlagDisplayCouponByShop } from '@/data/api/coupons';
import { changePriceQuestion, readBookingPrice, runnersNote } from '@/data/booking/bookingPrice';
import { readCoupons } from '@/data/booking/changeCoupons';
import { couponsFor, markChanged } from '@/data/booking/reservationUpdate';
import { openReservation, saveTreatment, wayBackTo } from '@/data/booking/treatmentChange';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { isTrue } from '@/data/util/compare';
import { withOverlay } from '@/data/util/overlay';
import { showNotice } from '@/data/util/popups';
import { fieldsOf } from '@/data/util/response';
import type { ChangedReservation } from '@/features/menu/order';
import { t } from '@/resources/translator';
import type { Id, Numeric } from '@/types/base';
import type { RewardItem } from '@/types/coupon';
import type { ShopCommon } from '@/types/shop';

import { cancelOnce } from '../cancelOnce';
import { areSameCoupons } from '../coupons';

export interface ConfirmChangeParams {
  dataUpdate: ChangedReservation;
  dataDetail: ShopCommon;
  /** Where the screen before has asked for it. */
  priceBooking: Numeric;
  /** Companions who stay away. */
  listIdRemove: Id[];
  /** The coupons of the change are meant; otherwise a change releases them. */
  flagHiddinModalRemoveCoupon: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ConfirmUpdateBooking: ConfirmChangeParams;
  }
}

function tellCouponsReleased() {
  const title = t('ConfirmChange.couponsReleased');
  showNotice(title, t('ConfirmChange.couponsReleasedHint'));
}

/** A change before it is sent: its price, its coupons, and the sending. */
export function useConfirmChange(change: ChangedReservation, params: Partial<ConfirmChangeParams>) {
  const { priceBooking, listIdRemove, flagHiddinModalRemoveCoupon: keepsCoupons } = params;
  const [first, ...others] = change.reservations;
  const shopId = change.shop_id ?? '';

  /** Without a choice here the reservation keeps what it has, also what is no longer on offer. */
  const [chosen, setChosen] = useState<RewardItem[]>();
  const before = useMemo(
    () => (keepsCoupons ? couponsFor(first?.reward_items ?? [], first?.product_ids ?? '') : []),
    [keepsCoupons, first],
  );
  const items = chosen ?? before;

  const hasReleased = !keepsCoupons && !!first?.reward_items?.length;
  const tellOnce = useEffectEvent(() => void (hasReleased && tellCouponsReleased()));
  useEffect(() => tellOnce(), []);

  const question = changePriceQuestion(change);
  const price = useRead(priceBooking ? undefined : question, () => readBookingPrice(question));
  const coupons = useRead(question, async () => {
    const [list, button] = await Promise.all([
      readCoupons(change),
      fieldsOf(getFlagDisplayCouponByShop(shopId), 'data'),
    ]);
    // Some shops take no coupons through the app.
    return list && { ...list, canChoose: isTrue(button?.display_button_add_coupon) };
  });

  const { send, isSending } = useSendingLock();
  /** After a failure only the rest is cancelled. */
  const leaving = useRef(listIdRemove ?? []);

  const removeCompanions = async () => {
    const outcomes = await Promise.allSettled(leaving.current.map((id) => cancelOnce(id, [])));
    // The home says for how many the reservation is.
    dispatch(getReservationIncomingAction());
    const isGone = outcomes.map((one) => one.status === 'fulfilled' && !!one.value);
    if (isGone.includes(true)) markChanged(first?.reservation_id);
    leaving.current = leaving.current.filter((_, index) => !isGone[index]);
    const failed = outcomes.find((one) => one.status === 'rejected');
    if (failed) throw failed.reason;
    return leaving.current.length === 0;
  };

  const save = async () => {
    if (!first) return;
    const goBack = wayBackTo(first.reservation_id);
    if (listIdRemove) {
      if (!(await removeCompanions())) return;
      if (!chosen || areSameCoupons(chosen, before)) {
        goBack();
        return;
      }
    }
    const reservations = [{ ...first, reward_items: items }, ...others];
    await saveTreatment({ ...change, reservations }, goBack).catch((failure: unknown) => {
      // The companions stay away all the same, which the reservation's page shows.
      if (listIdRemove) goBack();
      throw failure;
    });
  };

  return {
    price: priceBooking ? { ...price, data: priceBooking } : price,
    priceNote: runnersNote(change.reservations),
    items,
    coupons,
    choose: setChosen,
    isLoading: [price, coupons].some(({ status }) => status === 'loading'),
    isSending,
    leave: () => openReservation(first?.reservation_id),
    save: () => send(() => withOverlay(save).catch(tellFailure)),
  };
}
