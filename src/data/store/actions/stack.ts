import { createAction } from '@reduxjs/toolkit';

import type { Id } from '@/types/base';
import type { ReadMark } from '@/types/content';
import type { LoadState, MaintenanceStatus, ParamsLoadHome, StackState } from '@/types/state';
import type { FavouriteChange } from '@/types/therapist';

import { ActionTypes } from '../actionTypes';

const { Stack } = ActionTypes;

/** An action that puts its payload into one field of the slice; without payload it empties it. */
const setsField = <Field extends keyof StackState>(type: string) =>
  createAction<StackState[Field] | undefined>(type);

// Background tasks

export const getAllDataForHomeScreen = createAction<{
  params?: ParamsLoadHome;
  loading: LoadState;
  isUnasked?: boolean;
}>(Stack.HOME_SCREEN_GET_DATA);
/** The callback runs when the load has ended, however it ended. */
export const getShopFavoritesAction = createAction<{ callback?: () => void } | undefined>(
  Stack.GET_SHOP_FAVORITES,
);
/** After the customer has changed something about their reservations. */
export const getReservationIncomingAction = createAction(Stack.GET_RESERVATION_INCOMING);
export const getDataSearchDetail = createAction(Stack.GET_DATA_SHOP_SEARCH_DETAIL);
export const getDataFilter = createAction(Stack.GET_DATA_FILTER_SEARCH);
export const getPopupLogin = createAction(Stack.GET_POPUP_LOGIN);
export const getNotificationDataAction = createAction(Stack.GET_NOTIFICATION_DATA);
export const maskAsReadNotifyItemAction = createAction<ReadMark>(
  Stack.MASK_AS_READ_NOTIFICATION_ITEM,
);
export const maskAllAsReadNotifyItemAction = createAction<{ data: ReadMark[]; type?: number }>(
  Stack.MASK_ALL_AS_READ_NOTIFICATION_ITEM,
);
export const getMaintenanceStatus = createAction(Stack.GET_MAINTANT_SYS_STATUS);
export const reloadTPFavorite = createAction(Stack.RELOAD_TP_FAVORITE);
export const getDataShopSuggest = createAction(Stack.GET_DATA_SHOP_SUGGEST);

// Home

export const updateDataHomeScreen = createAction<StackState['dataHome']>(Stack.UPDATE_DATA_HOME);
export const updateParamsLoadHome = createAction<Partial<ParamsLoadHome> | undefined>(
  Stack.UPDATE_PARAMS_LOAD_HOME,
);
export const updateReservationFutureBadgeAction = setsField<'reservationBadge'>(
  Stack.UPDATE_RESERVATION_FUTURE_BADGE,
);
export const updateShopFavoritesAction = createAction<StackState['shopFavorites']>(
  Stack.UPDATE_SHOP_FAVORITES,
);
export const setShopFavoritesFailed = setsField<'hasShopFavoritesFailed'>(
  Stack.SHOP_FAVORITES_FAILED,
);
export const updateDataShopSuggest = createAction<StackState['dataShopSuggest']>(
  Stack.UPDATE_SHOP_SUGGEST,
);
export const updateCouponData = createAction<StackState['couponData']>(Stack.UPDATE_COUPON_DATA);
export const updateFLagLogin = setsField<'flagLogin'>(Stack.UPDATE_POPUP_LOGIN);
export const updateWaitingCancelModal = setsField<'waitingCancel'>(
  Stack.UPDATE_WAITING_CANCEL_MODAL,
);

// Flags of the service

export const updateStatusMaintainHighLoad = setsField<'statusMaintainHighload'>(
  Stack.UPDATE_STATUS_MAINTAIN_HIGHLOAD,
);
export const updateMaintenanceStatus = setsField<'maintaintSys'>(Stack.UPDATE_MAINTANT_SYS_STATUS);
export const setDataFloagHighLoad = setsField<'flagHighLoad'>(Stack.SET_DATA_FLAG_HIGH_LOAD);
export const setTingHighLoadFlag = setsField<'highloadFlag'>(Stack.SETTING_HIGHLOAD_FLAG);
/** Lets requests go by this state of the service. */
export const goBy = (status: MaintenanceStatus) =>
  setTingHighLoadFlag({ ...status, top_flag_high_load: status.app_status });
export const setBookingConfig = setsField<'bookingConfig'>(Stack.BOOKING_CONFIG);
export const updateFeatureFlags = setsField<'featureFlags'>(Stack.UPDATE_FEATURE_FLAG);
/** Any new text starts the check for a newer version. */
export const setUpdateApp = setsField<'isShowUpdate'>(Stack.SHOW_UPDATE_APP);

// Shop search

export const updateParamSeachShopDetail = createAction<StackState['paramSearchDetail']>(
  Stack.UPDATE_PARAMS_SEARCH_SHOP_DETAIL,
);
export const updateDataSearchDetail = setsField<'dataSearchDetail'>(
  Stack.UPDATE_DATA_SEARCH_SHOP_DETAIL,
);
export const updateFilterSearchData = createAction<StackState['dataFilterSearch']>(
  Stack.UPDATE_DATA_FILTER_SEARCH,
);

// Therapists

export const dataTPHistory = createAction<StackState['dataTPHistory']>(Stack.DATA_TP_HISTORY);
export const setDataTPFavorite = createAction<StackState['dataTPFavorite']>(Stack.DATA_TP_FAVORITE);
export const setTPFailed = setsField<'hasTPFailed'>(Stack.TP_FAILED);
export const setSearchOfTPFavorite = setsField<'searchOfTPFavorite'>(Stack.TP_FAVORITE_SEARCH);
/** A heart that was pressed, anywhere; the lists aren't read for it. */
export const changeTPFavorite = createAction<FavouriteChange>(Stack.CHANGE_TP_FAVORITE);
export const updateTherapistsSuggest = setsField<'therapistsSuggest'>(
  Stack.UPDATE_THERAPISTS_SUGGEST,
);
export const setTpCoach = setsField<'tpCoach'>(Stack.SET_TP_COACH);

// Customer and notices

export const updateAccountSettingAction = setsField<'accountSetting'>(Stack.UPDATE_ACCOUNT_SETTING);
export const updateNotificationDataAction = createAction<StackState['notificationData']>(
  Stack.UPDATE_NOTIFICATION_DATA,
);

// Handed from one screen to another

export const getDataReservationDetail = setsField<'dataReservationDetail'>(
  Stack.DATA_RESERVATION_DETAIL,
);
export const updateCoursesMinutes = setsField<'coursesMinutes'>(Stack.UPDATE_COURSES_MINUTES);
export const updateCoursesMinutesType = createAction(
  Stack.UPDATE_COURSES_MINUTES_TYPE,
  (payload: StackState['coursesMinutesType'] = {}) => ({ payload }),
);
export const updateCoursesMinutesId = createAction(
  Stack.UPDATE_COURSES_MINUTES_ID_TYPE,
  (payload: NonNullable<StackState['coursesMinutesIDType']> = {}) => ({ payload }),
);
export const updateSurvey = setsField<'dataSurvey'>(Stack.UPDATE_SURVEY);
export const updateTitleTabView = setsField<'nameTabView'>(Stack.UPDATE_TITLE_TAB_VIEW);
export const popUpQrLogin = createAction<Partial<StackState['dataQr']> | undefined>(
  Stack.POPUP_LOGIN_QRCODE,
);
export const addReceiveServiceTicket = createAction<StackState['receiverServiceTicket']>(
  Stack.ADD_RECEIVE_SERVICE_TICKET,
);
export const addServiceTicket = setsField<'serviceTicketData'>(Stack.ADD_SERVICE_TICKET);
export const addRwgToken = setsField<'rwgToken'>(Stack.ADD_RWG_TOKEN);

// Question whether to become a member of a shop

export const addStoreRegistration = createAction<{ shop_id?: Id; open_login?: boolean }>(
  Stack.ADD_STORE_REGISTRANTION,
);
export const updateStoreRegistration = createAction(Stack.UPDATE_STORE_REGISTRANTION);
export const showModalStoreRegistration = createAction<{ show: boolean; open_login?: boolean }>(
  Stack.SHOW_MODAL_STORE_REGISTRANTION,
);

/** Leaves what a signed-out visitor may keep: the home search and the theme. */
export const clearAllDataStack = createAction(Stack.CLEAR_DATA_STACK);
