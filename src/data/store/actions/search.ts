import { createAction } from '@reduxjs/toolkit';

import { getState } from '@/data/access';
import { sameId } from '@/data/util/compare';
import { now } from '@/platform/clock';
import type { RecentShop, SearchState } from '@/types/state';

import { ActionTypes } from '../actionTypes';

const { Search } = ActionTypes;
const RECENT_SHOPS = 5;

type ViewedShop = RecentShop<unknown>['Shop'];

const timeOf = (entry: RecentShop<Date | string | number>) => new Date(entry.create_date).getTime();

/** The list with the shop just viewed in front: in place of its older entry, else of the oldest. */
function withRecent<Time extends Date | string | number>(
  stored: RecentShop<Time>[] | undefined,
  Shop: ViewedShop,
  create_date: Time,
): RecentShop<Time>[] {
  const list = [...(stored ?? [])];
  const known =
    Shop.shop_id == null ? -1 : list.findIndex((e) => sameId(e.Shop?.shop_id, Shop.shop_id));
  const place = known >= 0 ? known : Math.min(list.length, RECENT_SHOPS - 1);
  list[place] = { Shop, create_date };
  return list.sort((a, b) => timeOf(b) - timeOf(a));
}

export const updateDataRecentSearch = (shop: ViewedShop) => ({
  type: Search.UPDATE_DATA_RECENT_SEARCH,
  arrlist: withRecent<Date | string>(getState().search.searchInfo, shop, now()),
});

export const updateHistorySearchStore = (shop: ViewedShop) => ({
  type: Search.UPDATE_HISTORY_SEARCH_STORE,
  history: withRecent(getState().search.historySearchStore, shop, now().getTime()),
});

/** Forgets all shops that were looked for on this phone. */
export const forgetSearches = createAction('FORGET_SEARCHES');

export const updateTokenFCM = createAction<SearchState['tokenFCM']>(Search.UPDATE_TOKEN_FCM);
