import { useEffect, useRef } from 'react';

import {
  getShopAvailable,
  getShopByArea,
  getShopByCondition,
  getShopNewOpen,
  getShopPart,
  getShopRecommend,
} from '@/data/api/shops';
import { dispatch, getState } from '@/data/store/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import {
  after5Minute,
  businessNow,
  getCurrentTimeJP,
  isDataReservationHistory,
} from '@/data/util/businessTime';
import { recordOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { useRead } from '@/data/util/useRead';
import { ListType } from '@/resources/searchDefaults';
import type { Answer, Id } from '@/types/base';
import type { ShopList } from '@/types/shop';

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

/** All shops of one kind for the home's conditions, which are moved on to now once they have passed. */
export function useShopList(kind: Partial<ShopListKind>) {
  const { listType = 0, shopType, area } = kind;
  const home = useAppSelector(({ stack }) => stack.paramsLoadHome);
  const suggested = useAppSelector(({ stack }) => stack.dataHome.suggest_shops);
  const load = loads[listType];
  const asked = useRef({ home, at: getCurrentTimeJP() });

  const read = async () => {
    if (isDataReservationHistory()) dispatch(updateParamsLoadHome(businessNow()));
    asked.current = { home: getState().stack.paramsLoadHome, at: getCurrentTimeJP() };
    return load && recordOf(load(kind));
  };
  const list = useRead(load && [listType, shopType, area].join(' '), read);
  const { reload } = list;

  const visit = useVisit();
  useEffect(() => {
    // The load that has just begun may have moved the time on itself.
    const isOther = asked.current.home !== getState().stack.paramsLoadHome;
    if (visit && (isOther || after5Minute(asked.current.at))) void reload();
  }, [home, reload, visit]);

  // The home has these already, and nobody else does.
  if (listType === ListType.SUGGEST_SHOP) {
    return { ...list, shops: suggested?.shops, status: 'ready' as const };
  }
  return { ...list, shops: list.data?.shops };
}
