import { useEffect, useEffectEvent } from 'react';

import { useVisit } from '@/data/util/useClock';
import { whenFree } from '@/ui/popup/turns';

import { findLatePayment } from './findLatePayment';

/** For a list of what was paid for: it is read again when something has come since. */
export function useLatePayments(readAgain: () => void): void {
  const visit = useVisit();
  const onPaid = useEffectEvent(readAgain);
  useEffect(() => {
    if (!visit) return;
    void findLatePayment().then((tell) => {
      if (!tell) return;
      onPaid();
      void whenFree(tell);
    });
  }, [visit]);
}
