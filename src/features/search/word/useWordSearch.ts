import { useEffect, useRef, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { hasPickedPlace } from '@/data/shops/position';
import { updateParamSeachShopDetail } from '@/data/store/actions/stack';
import { selectParamSearchDetail } from '@/data/store/selectors';

import { getCurrentLocation } from '../position/searchPosition';
import { useSuggestedShops } from './useSuggestedShops';
import { typedWord, wordConditions } from './word.rules';

/** A pause in typing, after which shops are suggested. */
const PAUSE = 800;

export interface WordSearchOptions {
  /** Runs after a submitted search, before the sheet closes. */
  callBack?: () => void;
  /** The word to start with each time; that of the last search, if not told otherwise. */
  freeword?: string;
  /** Off: half-width spaces can't be typed. */
  allowSpace?: boolean;
}

/** Lives as long as the sheet is open. */
export function useWordSearch({
  callBack,
  freeword = selectParamSearchDetail(getState()).freeword ?? '',
  allowSpace = false,
}: WordSearchOptions) {
  const [word, setWord] = useState(freeword);
  const { suggestions, isWithoutHits, suggest, drop, clear } = useSuggestedShops();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  /** Puts a word into the box; nothing is suggested for it. */
  const choose = (text: string) => {
    setWord(text);
    clearTimeout(timer.current);
    drop();
  };

  const type = (text: string) => {
    const { shown, asked, isEmpty } = typedWord(text, allowSpace);
    choose(shown);
    if (isEmpty) clear();
    else timer.current = setTimeout(suggest, PAUSE, asked);
  };

  const submit = () => {
    dispatch(updateParamSeachShopDetail(wordConditions(word)));
    if (hasPickedPlace()) dispatch(updateParamSeachShopDetail({ area_name: '' }));
    else void getCurrentLocation();
    callBack?.();
  };

  return { word, suggestions, isWithoutHits, choose, type, submit };
}
