import type { ComponentProps } from 'react';

import { dispatch } from '@/data/store/access';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { openHome, openReservations } from '@/data/util/destinations';
import { tellFailure } from '@/data/util/failure';
import { dismissPopup, showAlert, showFullModal } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { ModalMessageAction } from '@/ui/dialogs/ModalMessageAction';

import type { PaymentEnd } from './payOrder';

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

/** The customer always learns what came of a payment. */
export function tellEnd(end: PaymentEnd): void {
  if (end.kind === 'paid' || end.kind === 'unseen') {
    dispatch(getReservationIncomingAction());
    dispatch(getUserInfoAction());
  }
  switch (end.kind) {
    case 'paid':
      NavigationHelper.navigate('CompleteReservationsPayment', {
        dataPaymentReservation: end.result,
      });
      break;
    case 'unseen':
      openReservations();
      showAlert(
        t('ReservationsPayment.nameScreenCompleteReservationsPayment'),
        t('PurchaseOutcome.paid', { list: '予約履歴' }),
      );
      break;
    case 'unpaid':
      tell({ isNoticeWarning: true, message: t('ReservationsPayment.messagePaymentFail') });
      break;
    case 'open':
      // PayPay may have the money already: who hears of a failure pays once more at the counter.
      tell({ isNoticeWarning: true, message: t('ReservationsPayment.resultUnknown') });
      break;
    case 'silent':
      tell({
        isNoticeError: true,
        message: t('ReservationsPayment.noInternet'),
        message2: t('ReservationsPayment.resultUnknown'),
      });
      break;
    case 'refused':
      throw end.failure;
  }
}
