import { dispatch } from '@/data/store/access';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { getReservationIncomingAction } from '@/data/store/actions/stack';

import { isPaying } from '../handOver/payOnce';
import { purchases } from '../purchase/roads';
import { findLateTreatment } from '../treatment/payOrder';

/**
 * Completes a payment that nobody was waiting for any more: the phone had ended this app, the customer
 * had left, or the provider was slow. Gives the way to tell of it, if there was one.
 */
export async function findLatePayment(): Promise<(() => Promise<boolean>) | undefined> {
  // What is under way is told there.
  if (isPaying()) return undefined;
  const [purchase, treatment] = await Promise.all([purchases.findLate(), findLateTreatment()]);
  const tell = purchase ?? treatment;
  if (!tell) return undefined;
  dispatch(getReservationIncomingAction());
  dispatch(getUserInfoAction());
  return tell;
}
