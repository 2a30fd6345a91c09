import { dispatch } from '@/data/store/access';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { openReservations } from '@/data/util/destinations';
import { showConfirm } from '@/data/util/popups';
import { t } from '@/resources/translator';

import { isPaying } from './handOver/payOnce';
import { purchaseOf } from './purchase/purchases';
import { unclearPurchases } from './purchase/roads';
import { unclearOrders } from './treatment/payOrder';

interface PaidBefore {
  /** Where the customer sees what has been paid. */
  listName: string;
  openList: () => void;
  forget: () => void;
}

async function find(): Promise<PaidBefore | undefined> {
  const purchase = await unclearPurchases.findEarlier();
  if (purchase?.outcome.kind === 'paid') {
    return { ...purchaseOf(purchase.question.params), forget: purchase.forget };
  }
  const order = await unclearOrders.findEarlier();
  return order?.outcome.kind === 'paid'
    ? { listName: '予約履歴', openList: openReservations, forget: order.forget }
    : undefined;
}

function tell({ listName, openList, forget }: PaidBefore, goOn: () => void): void {
  const leave = () => {
    forget();
    goOn();
  };
  const look = t('PurchaseOutcome.look');
  showConfirm(
    t('ReservationsPayment.nameScreenCompleteReservationsPayment'),
    t('PurchaseOutcome.paid', { list: listName }),
    t('PurchaseOutcome.close'),
    look,
    (button) => {
      if (button !== look) return leave();
      forget();
      openList();
    },
    false,
    true,
    false,
    undefined,
    false,
    leave,
  );
}

/**
 * Completes a payment that was made while the phone had ended this app. Gives the way to tell the
 * customer, if there was one.
 */
export async function findPaidBefore(): Promise<((goOn: () => void) => void) | undefined> {
  // What is under way is told there.
  const paid = isPaying() ? undefined : await find();
  if (!paid) return undefined;
  dispatch(getReservationIncomingAction());
  dispatch(getUserInfoAction());
  return (goOn) => tell(paid, goOn);
}
