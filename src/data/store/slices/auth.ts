import { createReducer } from '@reduxjs/toolkit';

import { sameId } from '@/data/util/compare';
import type { AuthState } from '@/types/state';

import {
  clearAllDataAuth,
  setNotiByLocation,
  setSateOptionSuggest,
  setStateSplashScreen,
  updateNotifiInfo,
  updateStatusFirstInstallAction,
  updateUserInfo,
} from '../actions/auth';

const initialState: AuthState = {
  userInfo: null,
  firstOpen: true,
  checkNotifi: false,
  firstInstalled: true,
  settingSuggest: true,
  notiByLocation: false,
};

export const authReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(updateUserInfo, (state, { payload }) => {
      // Nothing of a former customer may stay in the record of the next one.
      const { customer_id: id } = payload;
      const isOther = Boolean(id) && !sameId(id, state.userInfo?.customer_id);
      state.userInfo = isOther ? payload : { ...state.userInfo, ...payload };
    })
    .addCase(clearAllDataAuth, () => ({ userInfo: null }))
    .addCase(setStateSplashScreen, (state, { payload }) => {
      state.firstOpen = Boolean(payload);
    })
    .addCase(updateNotifiInfo, (state) => {
      state.checkNotifi = true;
    })
    .addCase(updateStatusFirstInstallAction, (state) => {
      state.firstInstalled = false;
    })
    .addCase(setSateOptionSuggest, (state, { payload }) => {
      state.settingSuggest = Boolean(payload);
    })
    .addCase(setNotiByLocation, (state, { payload }) => {
      state.notiByLocation = Boolean(payload);
    }),
);
