import { createAction } from '@reduxjs/toolkit';

import type { UserInfo } from '@/types/state';

import { ActionTypes } from '../actionTypes';

const { Auth } = ActionTypes;

export const clearAllDataAuth = createAction(Auth.CLEAR_DATA_AUTH);
/** Lays the given fields over the customer's record. */
export const updateUserInfo = createAction<UserInfo>(Auth.UPDATE_USER_INFO);
/** Reads the customer's account again. */
export const getUserInfoAction = createAction(Auth.GET_USER_INFO);
export const setStateSplashScreen = createAction<boolean | undefined>(Auth.SET_STATE_SPLASH);
export const setSateOptionSuggest = createAction<boolean | undefined>(Auth.SET_SUGGEST_OPTION);
export const updateNotifiInfo = createAction(Auth.UPDATE_NOTIFI_INFO);
export const updateStatusFirstInstallAction = createAction(Auth.UPDATE_STATUS_INSTALL_APP);
export const setNotiByLocation = createAction<boolean | undefined>(Auth.NOTIFICATION_BY_LOCATION);
