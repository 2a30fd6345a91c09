import { useRead } from '@/data/util/useRead';

import { changeStoredCard, readStoredCard } from './storedCard';

/** The customer's registered card, and the way to the page where it is changed. */
export function useStoredCard() {
  const { data, status, reload } = useRead('card', readStoredCard);
  return {
    card: data ?? undefined,
    isLoading: status === 'loading',
    hasFailed: status === 'error',
    reload,
    /** `onBack` runs before the card is read again: nothing chosen since then may change. */
    change: async (onBack: () => void) => {
      await changeStoredCard();
      onBack();
      await reload();
    },
  };
}
