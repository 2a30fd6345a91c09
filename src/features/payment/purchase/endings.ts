import { dispatch } from '@/data/store/access';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { failureOf } from '@/data/util/failure';
import { showAlert, showError } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';

import type { Purchase } from './purchases';

const NO_TICKETS = 'SERVICE_TICKET_NOT_AVAILABLE';

/** However it is closed, the customer goes on in the same way. */
const tell = (message: string, goOn: () => void) =>
  showAlert(t('NoticeError'), message, goOn, false, 'OK', true, false, false, '', false, goOn);

/** Back to the choice of what to buy. */
const leavePayment = () => {
  if (NavigationHelper.getCurrentRouteName() === 'BuyGiftCardScreen') NavigationHelper.goBack();
};

/** Not to the amounts: being there again would take back the one that may have been paid. */
const leavePurchase = () => NavigationHelper.open(['BottomTabs']);

/** Nothing was paid. */
export const tellInterrupted = () => tell(t('PurchaseOutcome.interrupted'), leavePayment);

/**
 * The same while the page that has failed is still open. It always goes: it could take another card, of
 * which nobody would hear.
 */
export const tellFailedPage = (close: () => void) => tell(t('PurchaseOutcome.interrupted'), close);

/** Nothing was paid either. After a refusal there is no use in trying the same again. */
export function tellRefusal(failure: unknown): void {
  const { kind, text, reason } = failureOf(failure);
  if (kind === 'cancelled') return;
  if (reason === NO_TICKETS) {
    showError(t('PurchaseOutcome.noTicketsTitle'), t('PurchaseOutcome.noTickets'));
  } else if (kind === 'refused' || reason) tell(text, leavePayment);
  else showError(t('NoticeError'), text);
}

/** The customer may have paid, and has to look for himself. */
export function tellUnknown({ listName }: Purchase, isOffline = false): void {
  const unknown = t('PurchaseOutcome.unknown', { list: listName });
  const message = isOffline ? `${t('ReservationsPayment.noInternet')}\n\n${unknown}` : unknown;
  tell(message, leavePurchase);
}

/** The customer has paid, but what was bought can't be read yet. */
export function tellPaid({ listName }: Purchase): void {
  dispatch(getUserInfoAction());
  tell(t('PurchaseOutcome.paid', { list: listName }), leavePurchase);
}

/** Over the result of a purchase that was paid before: the one just asked for was not made. */
export const tellEarlier = () =>
  showAlert(
    t('ReservationsPayment.nameScreenCompleteReservationsPayment'),
    t('PurchaseOutcome.earlier'),
  );
