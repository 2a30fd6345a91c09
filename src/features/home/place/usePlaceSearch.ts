import { useState } from 'react';

import { getSuggestShop } from '@/data/api/shops';
import { getState } from '@/data/store/access';
import { getCustomerID } from '@/data/util/customer';
import { isArray } from '@/data/util/lists';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import type { Shop, ShopEntry } from '@/types/shop';

/** Places whose name fits what is typed. */
export function usePlaceSearch() {
  const [word, setWord] = useState('');
  const [suggestions, setSuggestions] = useState<ShopEntry<Shop>[]>([]);
  const begin = useNewest();

  const type = async (text: string) => {
    const typed = text.trim().replace(/ /g, '');
    setWord(typed);
    const isNewest = begin();
    if (!typed) return setSuggestions([]);
    try {
      const answer = await getSuggestShop(typed, getCustomerID(getState().auth));
      if (isNewest() && responseSuccess(answer) && isArray(answer.data)) {
        setSuggestions(answer.data);
      }
    } catch {
      if (isNewest()) setSuggestions([]);
    }
  };

  return { word, suggestions, type };
}
