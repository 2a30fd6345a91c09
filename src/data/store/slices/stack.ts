import {
  createReducer,
  type ActionReducerMapBuilder,
  type PayloadAction,
  type UnknownAction,
} from '@reduxjs/toolkit';

import { getCurrentTimeJP } from '@/data/util/businessTime';
import { withFavourite } from '@/data/util/favouriteTherapists';
import { getColorScheme } from '@/platform/colorScheme';
import { t } from '@/resources/translator';
import type { ReceiverServiceTicket, StackState } from '@/types/state';

import * as actions from '../actions/stack';

const noTicket: ReceiverServiceTicket = {
  history_id: '',
  expire_date: '',
  show_pass_first: false,
  open_login: false,
  show_popup: false,
};

function initialState(): StackState {
  const { date, timeFomat } = getCurrentTimeJP();
  return {
    theme: getColorScheme(),
    reservationBadge: 0,
    dataHome: { loading: 1 },
    shopFavorites: [],
    coursesMinutes: {},
    coursesMinutesType: {},
    coursesMinutesIDType: { BODY_ID: [], FOOT_ID: [], HEAD_ID: [], HAND_ID: [] },
    flagLogin: {},
    paramsLoadHome: {
      treatment_minutes: 60,
      number_of_customers: 1,
      target_date: date,
      reservation_start_time: timeFomat,
      latitude: 0,
      longitude: 0,
      location_name: t('SearchLocation.near'),
      isConnect: true,
      currentLatitude: 0,
      currentLongitude: 0,
    },
    paramSearchDetail: {
      distance: 0,
      shop_type: '',
      freeword: '',
      area_name: '',
      favorite_shop: '',
    },
    dataSearchDetail: {},
    dataSurvey: '',
    nameTabView: '',
    dataReservationDetail: {},
    dataFilterSearch: {},
    notificationData: { loading: 1 },
    dataQr: {},
    dataTPHistory: [],
    dataTPFavorite: [],
    dataShopSuggest: {},
    couponData: [],
    receiverServiceTicket: noTicket,
    storeRegistration: { show: false },
    isShowUpdate: '0',
    highloadFlag: {},
    bookingConfig: {},
    rwgToken: '',
    featureFlags: {},
    therapistsSuggest: [],
  };
}

/** What is left for a visitor. Every other field is gone until something sets it again. */
const afterLogout = ({ paramsLoadHome, featureFlags }: StackState): StackState => ({
  theme: getColorScheme(),
  dataHome: {},
  shopFavorites: [],
  paramsLoadHome,
  // The same generation of screens until the server names another.
  featureFlags,
  notificationData: { loading: 1 },
  coursesMinutesType: {},
  dataQr: {},
  storeRegistration: { show: false },
  dataTPHistory: [],
  dataTPFavorite: [],
  dataShopSuggest: {},
  couponData: [],
  receiverServiceTicket: noTicket,
  flagHighLoad: {},
});

type Creator<Payload> = (...args: never[]) => PayloadAction<Payload> & { type: string };

function handleFields(builder: ActionReducerMapBuilder<StackState>) {
  /** The payload takes the place of the field. */
  const replaces = <Field extends keyof StackState>(
    field: Field,
    creator: Creator<StackState[Field]> & { type: string },
  ) =>
    builder.addCase(creator.type, (state, action: UnknownAction) => {
      (state as StackState)[field] = action.payload as StackState[Field];
    });

  /** The payload's fields are laid over the field's record, those without a value too. */
  const merges = <
    Field extends 'paramsLoadHome' | 'paramSearchDetail' | 'dataFilterSearch' | 'dataQr',
  >(
    field: Field,
    creator: Creator<Partial<StackState[Field]> | undefined> & { type: string },
  ) =>
    builder.addCase(creator.type, (state, action: UnknownAction) => {
      (state as StackState)[field] = {
        ...(state as StackState)[field],
        ...(action.payload as StackState[Field]),
      };
    });

  replaces('reservationBadge', actions.updateReservationFutureBadgeAction);
  replaces('dataHome', actions.updateDataHomeScreen);
  replaces('shopFavorites', actions.updateShopFavoritesAction);
  replaces('hasShopFavoritesFailed', actions.setShopFavoritesFailed);
  replaces('coursesMinutes', actions.updateCoursesMinutes);
  replaces('coursesMinutesType', actions.updateCoursesMinutesType);
  replaces('coursesMinutesIDType', actions.updateCoursesMinutesId);
  replaces('flagLogin', actions.updateFLagLogin);
  replaces('dataSearchDetail', actions.updateDataSearchDetail);
  replaces('dataSurvey', actions.updateSurvey);
  replaces('nameTabView', actions.updateTitleTabView);
  replaces('dataReservationDetail', actions.getDataReservationDetail);
  replaces('notificationData', actions.updateNotificationDataAction);
  replaces('maintaintSys', actions.updateMaintenanceStatus);
  replaces('accountSetting', actions.updateAccountSettingAction);
  replaces('statusMaintainHighload', actions.updateStatusMaintainHighLoad);
  replaces('dataTPHistory', actions.dataTPHistory);
  replaces('dataTPFavorite', actions.setDataTPFavorite);
  replaces('searchOfTPFavorite', actions.setSearchOfTPFavorite);
  replaces('hasTPFailed', actions.setTPFailed);
  replaces('dataShopSuggest', actions.updateDataShopSuggest);
  replaces('couponData', actions.updateCouponData);
  replaces('isShowUpdate', actions.setUpdateApp);
  replaces('highloadFlag', actions.setTingHighLoadFlag);
  replaces('bookingConfig', actions.setBookingConfig);
  replaces('serviceTicketData', actions.addServiceTicket);
  replaces('waitingCancel', actions.updateWaitingCancelModal);
  replaces('rwgToken', actions.addRwgToken);
  replaces('featureFlags', actions.updateFeatureFlags);
  replaces('therapistsSuggest', actions.updateTherapistsSuggest);
  replaces('tpCoach', actions.setTpCoach);
  replaces('flagHighLoad', actions.setDataFloagHighLoad);

  merges('paramsLoadHome', actions.updateParamsLoadHome);
  merges('paramSearchDetail', actions.updateParamSeachShopDetail);
  merges('dataFilterSearch', actions.updateFilterSearchData);
  merges('dataQr', actions.popUpQrLogin);
}

export const stackReducer = createReducer(initialState, (builder) => {
  handleFields(builder);
  builder
    .addCase(actions.changeTPFavorite, (state, { payload }) => {
      const { dataTPHistory, dataTPFavorite } = state as StackState;
      Object.assign(state, {
        dataTPHistory: withFavourite(dataTPHistory, payload),
        dataTPFavorite: withFavourite(dataTPFavorite, payload),
      });
    })
    .addCase(actions.addReceiveServiceTicket, (state, { payload }) => {
      const { history_id, expire_date, show_pass_first, open_login, show_popup } = payload;
      state.receiverServiceTicket = {
        history_id,
        expire_date,
        show_pass_first,
        open_login,
        show_popup,
      };
    })
    .addCase(actions.addStoreRegistration, (state, { payload }) => {
      state.storeRegistration = {
        show: true,
        shop_id: payload.shop_id,
        openLogin: payload.open_login,
      };
    })
    .addCase(actions.updateStoreRegistration, (state) => {
      state.storeRegistration = { show: false, openLogin: false };
    })
    .addCase(actions.showModalStoreRegistration, (state, { payload }) => {
      state.storeRegistration.show = payload.show;
      state.storeRegistration.openLogin = payload.open_login;
    })
    .addCase(actions.clearAllDataStack, (state) => afterLogout(state as StackState));
});
