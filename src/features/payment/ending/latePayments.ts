import { useEffect, useEffectEvent } from 'react';

import { useVisit } from '@/data/util/useClock';
import { whenFree } from '@/ui/popup/turns';

import { isPaying } from '../handOver/payOnce';
import { purchases } from '../purchase/pay';
import { treatments } from '../treatment/payOrder';

/**
 * Completes a payment that nobody was waiting for any more: the phone had ended this app, the customer
 * had left, or the provider was slow. Gives the way to tell of it, if there was one.
 */
export async function findLatePayment(): Promise<(() => Promise<boolean>) | undefined> {
  // What is under way is told there.
  if (isPaying()) return undefined;
  const [purchase, treatment] = await Promise.all([purchases.findLate(), treatments.findLate()]);
  return purchase ?? treatment;
}

/**
 * For a list of what was paid for. It is read again for each visit, as cards may have been sent from
 * another phone, and when something has come since.
 */
export function useLatePayments(readAgain: () => void): void {
  const visit = useVisit();
  const onChange = useEffectEvent(readAgain);
  useEffect(() => {
    if (!visit) return;
    if (visit > 1) onChange();
    void findLatePayment().then((tell) => {
      if (!tell) return;
      onChange();
      void whenFree(tell);
    });
  }, [visit]);
}
