import { useState } from 'react';

import { useRead } from '@/data/requests/useRead';

import { changeStoredCard, readStoredCard } from './storedCard';

/** The customer's registered card, and the way to the page where it is changed. */
export function useStoredCard() {
  // After a visit to its page nothing is known of the card until it has been read again.
  const [visits, setVisits] = useState(0);
  const { data, status, reload } = useRead(`card ${visits}`, readStoredCard);
  return {
    card: data ?? undefined,
    isLoading: status === 'loading',
    hasFailed: status === 'error',
    reload,
    /** `onBack` runs when the customer comes back from there. */
    change: (onBack: () => void) =>
      changeStoredCard(() => {
        onBack();
        setVisits((before) => before + 1);
      }),
  };
}
