import { useState } from 'react';

import { getState } from '@/data/access';
import { getSuggestShop } from '@/data/api/shops';
import { getCustomerID } from '@/data/util/customer';
import { isArray } from '@/data/util/lists';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import type { Shop, ShopEntry } from '@/types/shop';

const none: readonly ShopEntry<Shop>[] = [];

/** Shops whose name or place fits a word. */
export function useSuggestedShops() {
  const [suggestions, setSuggestions] = useState(none);
  /** The last word that was asked for has an answer, and no shop. */
  const [isWithoutHits, setWithoutHits] = useState(false);
  const begin = useNewest();
  return {
    suggestions,
    isWithoutHits,
    suggest: async (word: string): Promise<void> => {
      const isNewest = begin();
      try {
        const answer = await getSuggestShop(word, getCustomerID(getState().auth));
        if (!isNewest() || !responseSuccess(answer)) return;
        if (isArray(answer.data)) setSuggestions(answer.data);
        else setWithoutHits(true);
      } catch {
        if (isNewest()) setSuggestions(none);
      }
    },
    /** Lets an answer that is on its way come too late. */
    drop: () => {
      begin();
      setWithoutHits(false);
    },
    clear: () => {
      begin();
      setSuggestions(none);
      setWithoutHits(false);
    },
  };
}
