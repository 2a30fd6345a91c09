import { useState } from 'react';

import { getState } from '@/data/access';
import { getBookingExtend, updateInfoBookingExtend } from '@/data/api/reservations';
import { showPopupCouponInvalid } from '@/data/booking/bookingPopups';
import type { Updated } from '@/data/booking/reservationUpdate';
import { sendTreatment } from '@/data/booking/treatmentChange';
import { failureOf } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { showAlert, showError } from '@/data/util/popups';
import { recordOf } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ExtensionOffer } from '@/types/reservation';

import type { Reservation } from '../detail/reservation.rules';
import { extendedReservation, isMattress, type Variant } from './extension.rules';

export interface ExtensionProps {
  reservation: Reservation;
  reservationID: Id;
  /** "1" lets the mattress be offered. */
  showExtendPremium?: string;
  /** Reads the reservation again. */
  callbackCompleteBooking: () => unknown;
  /** The offer is made once. */
  isOver: boolean;
  onOver: () => void;
  /** What the page has to show once the offer is done with. */
  showPopupSurvey?: () => void;
}

/** A popup has to be gone before the next one comes. */
const NEXT_POPUP = 350;

async function readOffer(id: Id, withMattress: boolean): Promise<ExtensionOffer | undefined> {
  const answer = await recordOf(getBookingExtend(id, getCustomerID(getState().auth), withMattress));
  return answer?.data ?? (withMattress ? answer?.data_premium_mattress : undefined);
}

/** An offer to have more of a treatment that was just booked. */
export function useExtension(props: ExtensionProps) {
  const { reservation, reservationID, callbackCompleteBooking, showPopupSurvey } = props;
  const { isOver, onOver } = props;
  const withMattress = props.showExtendPremium === '1';
  const { data: offer } = useRead(String(reservationID), () =>
    readOffer(reservationID, withMattress),
  );
  const [variant, setVariant] = useState<Variant>();
  const { send } = useSendingLock();

  const goOn = () => void setTimeout(() => showPopupSurvey?.(), NEXT_POPUP);

  const tellDone = (text: string, { droppedCoupons: reward_items }: Updated) => {
    const hasDropped = !!reward_items;
    const next = () =>
      setTimeout(() => showPopupCouponInvalid([{ reward_items }], goOn), NEXT_POPUP);
    showAlert({
      title: t('ExtendTreatment.doneTitle'),
      message: text,
      callback: hasDropped ? next : goOn,
      // The coupons that it has cost are to be seen.
      dismissFromBackground: !hasDropped,
      showSuccessIcon: true,
      onClose: hasDropped ? next : undefined,
      showClose: !hasDropped,
    });
  };

  const extend = async (taken: ExtensionOffer, wanted: Variant) => {
    const [done, taking] = isMattress(taken)
      ? [t('ExtendTreatment.mattressDone'), t('ExtendTreatment.mattressFailed')]
      : [t('ExtendTreatment.longerDone'), t('ExtendTreatment.longerFailed')];
    try {
      const updated = await sendTreatment(extendedReservation(reservation, taken, wanted));
      if (!updated) return;
      void callbackCompleteBooking();
      updateInfoBookingExtend({ reservation_id: reservationID }).catch(() => undefined);
      tellDone(done, updated);
    } catch (failure) {
      const { kind, title, text, reason } = failureOf(failure);
      if (kind === 'cancelled') return;
      // It may have been done although no answer says so.
      void callbackCompleteBooking();
      const told = kind === 'refused' ? reason || taking : text;
      showError(title || t('popupCommon.title_error'), told, goOn);
    }
  };

  const isThere = !!offer && !isOver;
  return {
    offer: isThere ? offer : undefined,
    variant,
    choose: setVariant,
    leave: () => {
      onOver();
      showPopupSurvey?.();
    },
    accept: () => {
      if (!offer || !variant) return;
      onOver();
      void send(() => withOverlay(() => extend(offer, variant)));
    },
  };
}
