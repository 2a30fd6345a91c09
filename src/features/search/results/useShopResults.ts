import { useCallback, useEffect, useRef, useState } from 'react';

import { getState } from '@/data/access';
import { getShopDetail } from '@/data/api/shops';
import { tellFailure } from '@/data/requests/failure';
import { useLoadingOverlay } from '@/data/requests/useLoading';
import { useAppSelector } from '@/data/store/hooks';
import { searchTime } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { useSeen } from '@/data/util/useSeen';
import { PRAM_SEARCH_DETAIL } from '@/resources/searchDefaults';
import type { ShopListItem } from '@/types/shop';
import type { ParamSearchDetail } from '@/types/state';

import { useShopHearts, withFavorite } from '../shop/toggleShopFavorite';

const PAGE = 10;

/** What further pages repeat: a new position between two pages would repeat shops and leave gaps. */
function firstPageQuery({ freeword, pref_ids, limit }: ParamSearchDetail) {
  const { auth, stack } = getState();
  const home = stack.paramsLoadHome;
  return {
    freeword: freeword ?? '',
    distance: PRAM_SEARCH_DETAIL.DISTANCE_DEFAULT,
    customer_id: getCustomerID(auth),
    latitude: home.latitude,
    longitude: home.longitude,
    treatment_minutes: home.treatment_minutes,
    number_of_customers: home.number_of_customers,
    ...searchTime(),
    pref_ids: pref_ids ?? '',
    limit: limit || PAGE,
    offset: 0,
  };
}

async function readPage(query: Query) {
  const answer = await getShopDetail(query);
  if (!responseSuccess(answer)) throw answer;
  const { shops, total_number_shops } = answer.data;
  return {
    // In these answers `shop_id` is the number, which cards take from `shop_no`.
    shops: Array.isArray(shops) ? shops.map((shop) => ({ ...shop, shop_no: shop.shop_id })) : [],
    total: Number(total_number_shops) || 0,
  };
}

type Query = ReturnType<typeof firstPageQuery>;

const sameSearch = (one: ParamSearchDetail, other: ParamSearchDetail | undefined) =>
  one.freeword === other?.freeword && one.pref_ids === other?.pref_ids;

interface Results {
  /** The search that the shops answer. */
  condition?: ParamSearchDetail;
  shops: ShopListItem[];
  total: number;
  hasMore: boolean;
  /** The next page could not be read. */
  hasPageFailed?: boolean;
  /** How the first page fares; further ones tell by themselves. */
  status: 'loading' | 'failed' | 'ready';
}

const nothing: Results = { shops: [], total: 0, hasMore: false, status: 'loading' };

export function useShopResults(condition: ParamSearchDetail) {
  const [results, setResults] = useState(nothing);
  const latest = useRef(results);
  useEffect(() => {
    latest.current = results;
  });
  const query = useRef<Query>(undefined);
  const isPaging = useRef(false);
  const begin = useNewest();
  const load = useLoadingOverlay();
  const isByPrefecture = !!condition.pref_ids;

  const loadFirst = useCallback(() => {
    const isNewest = begin();
    const asked = firstPageQuery(condition);
    query.current = asked;
    isPaging.current = false;
    return load(() => readPage(asked)).then(
      ({ shops, total }) => {
        const hasMore = shops.length > 0 && shops.length < total;
        if (isNewest()) setResults({ condition, shops, total, hasMore, status: 'ready' });
      },
      (failure: unknown) => {
        if (!isNewest()) return;
        const { condition: former, shops } = latest.current;
        // The shops of another word would be taken for those of this one.
        if (shops.length === 0 || !sameSearch(condition, former)) {
          setResults({ ...nothing, status: 'failed' });
        } else tellFailure(failure);
      },
    );
  }, [begin, condition, load]);

  // Another customer has other hearts.
  const customer = useSeen(useAppSelector(({ auth }) => getCustomerID(auth)));
  useEffect(() => void loadFirst(), [loadFirst, customer]);

  const loadMore = async () => {
    if (!query.current || !results.hasMore || isPaging.current || !isByPrefecture) return;
    isPaging.current = true;
    setResults((before) => ({ ...before, hasPageFailed: false }));
    const isNewest = begin();
    const offset = query.current.offset + query.current.limit;
    const asked = { ...query.current, offset };
    try {
      const { shops: more, total } = await readPage(asked);
      if (!isNewest()) return;
      query.current = asked;
      setResults((before) => ({
        ...before,
        shops: [...before.shops, ...more],
        total,
        hasMore: more.length > 0 && offset + more.length < total,
      }));
    } catch {
      if (isNewest()) setResults((before) => ({ ...before, hasPageFailed: true }));
    }
    if (isNewest()) isPaging.current = false;
  };

  useShopHearts((change) =>
    setResults((before) => ({ ...before, shops: withFavorite(before.shops, change) })),
  );

  return {
    ...results,
    isByPrefecture,
    count: isByPrefecture ? results.total : results.shops.length,
    loadFirst,
    loadMore,
  };
}
