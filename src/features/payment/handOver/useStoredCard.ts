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
    change: async () => {
      await changeStoredCard();
      await reload();
    },
  };
}
