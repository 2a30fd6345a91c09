import { useEffect, useRef } from 'react';

import { dispatch } from '@/data/access';
import {
  getShopAvailable,
  getShopByArea,
  getShopByCondition,
  getShopNewOpen,
  getShopPart,
  getShopRecommend,
} from '@/data/api/shops';
import { useRead } from '@/data/requests/useRead';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { loadHome, retryHome } from '@/data/store/loadHome';
import {
  after5Minute,
  businessNow,
  getCurrentTimeJP,
  isDataReservationHistory,
  searchKey,
} from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { fieldsOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { useSeen } from '@/data/util/useSeen';
import { LoadingType } from '@/resources/constants/app';
import { ListType } from '@/resources/searchDefaults';
import type { Answer, Id } from '@/types/base';
import type { ShopList } from '@/types/shop';
import type { ParamsLoadHome } from '@/types/state';

export interface ShopListKind {
  /** A `ListType`. */
  listType: number;
  /** For the shops of one type. */
  shopType: Id;
  /** For those of one area. */
  area: string;
}

type Load = (kind: Partial<ShopListKind>) => Promise<Answer<ShopList> | undefined>;

const loads: Partial<Record<number, Load>> = {
  [ListType.AVAILABLE]: getShopAvailable,
  [ListType.PAST]: getShopPart,
  [ListType.NEW_OPEN]: getShopNewOpen,
  [ListType.RECOMMEND]: getShopRecommend,
  [ListType.SEARCH_CONDITION]: ({ shopType = '' }) => getShopByCondition(shopType),
  [ListType.SEARCH_AREA]: ({ area = '' }) => getShopByArea(area),
};

const isSameSearch = (one: ParamsLoadHome, other: ParamsLoadHome) =>
  searchKey(one) === searchKey(other);

/** All shops of one kind for the home's conditions, which are moved on to now once they have passed. */
export function useShopList(kind: Partial<ShopListKind>) {
  const { listType = 0, shopType, area } = kind;
  const load = loads[listType];
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  // A search for now stays the same one as the clock goes on, and with it the list.
  const home = useAppSelector(({ stack }) => stack.paramsLoadHome, isSameSearch);
  const search = JSON.stringify(useSeen(home));
  const askedAt = useRef(getCurrentTimeJP());

  const read = async () => {
    if (isDataReservationHistory()) dispatch(updateParamsLoadHome(businessNow()));
    askedAt.current = getCurrentTimeJP();
    return load && fieldsOf(load(kind));
  };
  // The free times of yesterday are none of today's.
  const { date } = getCurrentTimeJP();
  const list = useRead(load && [customer, listType, shopType, area, search, date].join(' '), read);
  const { reload } = list;

  const visit = useVisit();
  useEffect(() => {
    if (visit && after5Minute(askedAt.current)) void reload();
  }, [reload, visit]);

  const suggested = useSuggested(listType === ListType.SUGGEST_SHOP, search);
  return suggested ?? { ...list, shops: list.data?.shops };
}

/** The home has the suggested shops, and nobody else does: for another search it loads again. */
function useSuggested(isWanted: boolean, search: string) {
  const { suggest_shops, loading, hasFailed } = useAppSelector(({ stack }) => stack.dataHome);
  const loadedFor = useRef(search);
  useEffect(() => {
    if (isWanted && loadedFor.current !== search) loadHome(LoadingType.Loading);
    loadedFor.current = search;
  }, [isWanted, search]);

  if (!isWanted) return undefined;
  let status: 'ready' | 'loading' | 'error' = 'ready';
  if (!suggest_shops && loading === LoadingType.Loading) status = 'loading';
  else if (!suggest_shops && hasFailed) status = 'error';
  return {
    shops: suggest_shops?.shops,
    status,
    isRefreshing: loading === LoadingType.Refreshing,
    reload: () => retryHome(),
  };
}
