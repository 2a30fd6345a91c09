import { createReducer } from '@reduxjs/toolkit';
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
      state.userInfo = { ...state.userInfo, ...payload };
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
