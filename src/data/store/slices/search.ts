import { createReducer } from '@reduxjs/toolkit';

import type { SearchState } from '@/types/state';

import {
  forgetSearches,
  type updateDataRecentSearch,
  type updateHistorySearchStore,
  updateTokenFCM,
} from '../actions/search';
import { ActionTypes } from '../actionTypes';

const { Search } = ActionTypes;

const initialState: SearchState = { searchInfo: [], historySearchStore: [], tokenFCM: '' };

export const searchReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(
      Search.UPDATE_DATA_RECENT_SEARCH,
      (state, { arrlist }: ReturnType<typeof updateDataRecentSearch>) => {
        state.searchInfo = arrlist;
      },
    )
    .addCase(
      Search.UPDATE_HISTORY_SEARCH_STORE,
      (state, { history }: ReturnType<typeof updateHistorySearchStore>) => {
        state.historySearchStore = history;
      },
    )
    .addCase(forgetSearches, (state) => {
      state.searchInfo = [];
      state.historySearchStore = [];
    })
    .addCase(updateTokenFCM, (state, { payload }) => {
      state.tokenFCM = payload;
    }),
);
