import { dispatch } from '@/data/access';
import { failureOf } from '@/data/requests/failure';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { showAlert, showError } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { isOnline } from '@/platform/network';
import { t } from '@/resources/translator';
import type { PurchaseResult } from '@/types/payment';

import type { End } from '../ending/outcome';
import type { Purchase } from './purchase';

const NO_TICKETS = 'SERVICE_TICKET_NOT_AVAILABLE';

/** However it is closed, the customer goes on in the same way. */
const tell = (message: string, goOn: () => void, isPaid = false) =>
  showAlert({
    title: isPaid
      ? t('ReservationsPayment.nameScreenCompleteReservationsPayment')
      : t('NoticeError'),
    message,
    callback: goOn,
    dismissFromBackground: false,
    showErrorIcon: !isPaid,
    showSuccessIcon: isPaid,
    onClose: goOn,
  });

/** Back to the choice of what to buy. */
const leavePayment = () => {
  if (NavigationHelper.getCurrentRouteName() === 'BuyGiftCardScreen') NavigationHelper.goBack();
};

const leavePurchase = () => NavigationHelper.open(['BottomTabs']);

/** After a refusal there is no use in trying the same again. */
export function tellRefusal(failure: unknown): void {
  const { kind, text, reason } = failureOf(failure);
  if (kind === 'cancelled') return;
  if (reason === NO_TICKETS) {
    showError(t('PurchaseOutcome.noTicketsTitle'), t('PurchaseOutcome.noTickets'));
  } else if (kind === 'refused' || reason) tell(text, leavePayment);
  else showError(t('NoticeError'), text);
}

/** The customer always learns what came of a purchase. */
export async function tellEnd(
  { listName, showResult }: Purchase,
  end: End<PurchaseResult>,
): Promise<void> {
  const list = { list: listName };
  switch (end.kind) {
    case 'cancelled':
      return;
    case 'paid':
      return showResult(end.result);
    case 'unread':
      dispatch(getUserInfoAction());
      return tell(t('PurchaseOutcome.paid', list), leavePurchase, true);
    case 'failed':
      return showError(t('NoticeError'), t('PurchaseOutcome.interrupted'));
    case 'refused':
      return tellRefusal(end.failure);
  }
  // He may have paid, and has to look for himself.
  const unknown = t('PurchaseOutcome.unknown', list);
  const isOffline = end.kind === 'silent' && !(await isOnline());
  tell(isOffline ? `${t('ReservationsPayment.noInternet')}\n\n${unknown}` : unknown, leavePurchase);
}

/** Over the result of a purchase that was paid before: the one just asked for was not made. */
export const tellEarlier = () =>
  showAlert({
    title: t('ReservationsPayment.nameScreenCompleteReservationsPayment'),
    message: t('PurchaseOutcome.earlier'),
  });
