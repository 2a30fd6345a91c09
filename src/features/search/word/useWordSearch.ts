import { useEffect, useRef, useState } from 'react';

import { getSuggestShop } from '@/data/api/shops';
import { dispatch, getState } from '@/data/store/access';
import { updateParamSeachShopDetail, updateParamsLoadHome } from '@/data/store/actions/stack';
import { selectParamSearchDetail } from '@/data/store/selectors';
import { getCustomerID } from '@/data/util/customer';
import { isArray } from '@/data/util/lists';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import type { ShopEntry } from '@/types/shop';

import { getCurrentLocation } from '../position/searchPosition';
import { isNearMe, typedWord, wordConditions } from './word.rules';

/** A pause in typing, after which shops are suggested. */
const PAUSE = 800;

export interface WordSearchOptions {
  /** Runs after a submitted search, before the sheet closes. */
  callBack?: () => void;
  /** Starts with an empty word each time. */
  resetFreeWord?: boolean;
  /** Off: half-width spaces can't be typed. */
  allowSpace?: boolean;
}

/** Lives as long as the sheet is open. */
export function useWordSearch({
  callBack,
  resetFreeWord = false,
  allowSpace = false,
}: WordSearchOptions) {
  const [word, setWord] = useState(() =>
    resetFreeWord ? '' : (selectParamSearchDetail(getState()).freeword ?? ''),
  );
  const [place] = useState(() => getState().stack.paramsLoadHome.location_name);
  const [suggestions, setSuggestions] = useState<readonly ShopEntry[]>([]);
  const begin = useNewest();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const suggest = async (asked: string, isNewest: () => boolean) => {
    try {
      const answer = await getSuggestShop(asked, getCustomerID(getState().auth));
      if (isNewest() && responseSuccess(answer) && isArray(answer.data)) {
        setSuggestions(answer.data);
      }
    } catch {
      if (isNewest()) setSuggestions([]);
    }
  };

  /** Puts a word into the box; nothing is suggested for it. */
  const choose = (text: string) => {
    setWord(text);
    clearTimeout(timer.current);
    return begin();
  };

  const type = (text: string) => {
    const { shown, asked, isEmpty } = typedWord(text, allowSpace);
    const isNewest = choose(shown);
    if (isEmpty) setSuggestions([]);
    else timer.current = setTimeout(() => void suggest(asked, isNewest), PAUSE);
  };

  const submit = () => {
    dispatch(updateParamSeachShopDetail(wordConditions(word)));
    if (isNearMe(place)) void getCurrentLocation();
    else {
      const { latitude, longitude, location_name } = getState().stack.paramsLoadHome;
      dispatch(updateParamSeachShopDetail({ area_name: '' }));
      dispatch(updateParamsLoadHome({ latitude, longitude, location_name }));
    }
    callBack?.();
  };

  return { word, suggestions, choose, type, submit };
}
