import { dispatch } from '@/data/access';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { showConfirm } from '@/data/util/popups';
import { t } from '@/resources/translator';
import { inTurn } from '@/ui/popup/turns';

import { isPaying } from '../handOver/payOnce';
import { isOpen, settle, type Payment } from './memory';

/** Whether the customer pays once more, although nobody knows what came of the time before. */
export const asksToPayAgain = (): Promise<boolean> =>
  inTurn((goOn) =>
    showConfirm({
      title: t('PayAgain.title'),
      message: t('PayAgain.message'),
      buttons: [t('PayAgain.yes'), t('PayAgain.no')],
      callback: (button) => button === t('PayAgain.yes') && goOn(),
      isRow: false,
      showNoticeIcon: true,
    }),
  );

interface Place {
  listName: string;
  openList: () => void;
}

/**
 * Tells of a payment that nobody was waiting for any more. Gives whether the customer goes on from it.
 * Until he has read it, it is told again another time.
 */
export async function showLate(
  payment: Payment,
  id: string,
  { listName, openList }: Place,
): Promise<boolean> {
  // Never over the page of another payment.
  if (!(await isOpen(payment)) || isPaying()) return true;
  // The home offers to pay a visit, and shows the balance.
  dispatch(getReservationIncomingAction());
  dispatch(getUserInfoAction());
  const look = t('PurchaseOutcome.look');
  return inTurn((goOn) => {
    const leave = () => {
      void settle(payment, id);
      goOn();
    };
    showConfirm({
      title: t('ReservationsPayment.nameScreenCompleteReservationsPayment'),
      message: t('PurchaseOutcome.paid', { list: listName }),
      buttons: [t('PurchaseOutcome.close'), look],
      callback: (button) => {
        if (button !== look) return leave();
        void settle(payment, id);
        openList();
      },
      dismissFromBackground: false,
      onClose: leave,
    });
  });
}
