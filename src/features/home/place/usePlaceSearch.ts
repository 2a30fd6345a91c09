import { useState } from 'react';

import { useSuggestedShops } from '@/features/search/word/useSuggestedShops';

/** Places whose name fits what is typed. */
export function usePlaceSearch() {
  const [word, setWord] = useState('');
  const { suggestions, isWithoutHits, suggest, drop, clear } = useSuggestedShops();

  const type = (text: string) => {
    const typed = text.trim().replace(/ /g, '');
    setWord(typed);
    drop();
    if (typed) void suggest(typed);
    else clear();
  };

  return { word, suggestions, isWithoutHits, type };
}
