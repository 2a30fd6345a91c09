import type { ComponentProps } from 'react';

import { dispatch } from '@/data/access';
import { forgetIncoming } from '@/data/booking/incoming';
import { openHome, openReservations } from '@/data/destinations';
import { tellFailure } from '@/data/requests/failure';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { dismissPopup, showAlert, showFullModal } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { isOnline } from '@/platform/network';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { PaymentOrderResult } from '@/types/payment';
import { ModalMessageAction } from '@/ui/dialogs/ModalMessageAction';

import type { End } from '../ending/outcome';

/** Home, where the reservation may have changed. */
function leave() {
  openHome();
  dispatch(getReservationIncomingAction());
}

/** What a refusal asks of the app. */
const LEAVE = 2;
const READ_POINTS = 3;

type Notice = ComponentProps<typeof ModalMessageAction>;

export const tell = (notice: Notice) =>
  showFullModal(<ModalMessageAction {...notice} />, dismissPopup);

export function tellRefusal(failure: unknown, readPointsAgain: () => void): void {
  const { StatusId } = (failure as { data?: { StatusId?: Id } | null }).data ?? {};
  const next: Partial<Record<Id, Partial<Notice>>> = {
    [LEAVE]: { titleButton: t('ReservationsPayment.titleTopScreen2'), customBack: leave },
    [READ_POINTS]: { customBack: readPointsAgain },
  };
  tellFailure(failure, (_, message) =>
    tell({ isNoticeError: true, message, ...(StatusId && next[StatusId]) }),
  );
}

export const HISTORY = t('TabBottom.reservations');

/** The customer always learns what came of a payment. */
export async function tellEnd(end: End<PaymentOrderResult>): Promise<void> {
  if (end.kind === 'paid' || end.kind === 'unread') {
    // Nobody is asked to check out again.
    forgetIncoming(({ reservation_status }) => reservation_status !== 'RESERVED');
    dispatch(getReservationIncomingAction());
    dispatch(getUserInfoAction());
  }
  switch (end.kind) {
    case 'cancelled':
      return;
    case 'paid':
      // The history only knows that it was paid.
      if (end.result.total_amount_of_price == null) return tellPaid();
      return NavigationHelper.navigate('CompleteReservationsPayment', {
        dataPaymentReservation: end.result,
      });
    case 'unread':
      return tellPaid();
    case 'failed':
      return tell({
        isNoticeWarning: true,
        message: t('ReservationsPayment.messagePaymentFail'),
      });
    case 'refused':
      throw end.failure;
  }
  // The money may have gone: who hears of a failure pays once more at the counter.
  const isOffline = end.kind === 'silent' && !(await isOnline());
  const unknown = t('ReservationsPayment.resultUnknown');
  tell(
    isOffline
      ? { isNoticeError: true, message: t('ReservationsPayment.noInternet'), message2: unknown }
      : { isNoticeWarning: true, message: unknown },
  );
}

function tellPaid() {
  openReservations();
  showAlert({
    title: t('ReservationsPayment.nameScreenCompleteReservationsPayment'),
    message: t('PurchaseOutcome.paid', { list: HISTORY }),
  });
}
