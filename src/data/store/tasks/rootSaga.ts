import type { Action, UnknownAction } from '@reduxjs/toolkit';
import { call, race, select, take, takeLatest } from 'typed-redux-saga';

import { getState } from '@/data/access';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import type { RootState } from '@/types/state';

import { clearAllDataAuth } from '../actions/auth';
import { ActionTypes } from '../actionTypes';
import { sagaGetChatList, sagaGetNewChatList } from './chat';
import { sagaGetAllCoachs, sagaGetCoach } from './coach';
import { sagaFlagRequestLogin, sagaGetUserInformation } from './customer';
import { sagaCheckAppMaintaint, sagaGetAllNeedHome } from './home';
import {
  sagaAllMaskAsReadNotificationItem,
  sagaGetNotificationInfo,
  sagaMaskAsReadNotificationItem,
} from './notifications';
import { sagaGetAreaByShopAvailableAndProvinceJp, sagaGetDataShopDetail } from './search';
import { sagaGetReservationIncoming, sagaGetShopFavorites } from './shops';
import { sagaGetTPFavorite, sagaGetTPHistory } from './therapists';

const { Auth, Chat, Stack } = ActionTypes;

type Task = (action: never) => Generator;

const tasks: [type: string, task: Task][] = [
  [Stack.HOME_SCREEN_GET_DATA, sagaGetAllNeedHome],
  [Stack.GET_SHOP_FAVORITES, sagaGetShopFavorites],
  [Stack.GET_DATA_SHOP_SEARCH_DETAIL, sagaGetDataShopDetail],
  [Stack.GET_RESERVATION_INCOMING, sagaGetReservationIncoming],
  [Stack.GET_NOTIFICATION_DATA, sagaGetNotificationInfo],
  [Stack.GET_DATA_FILTER_SEARCH, sagaGetAreaByShopAvailableAndProvinceJp],
  [Stack.MASK_AS_READ_NOTIFICATION_ITEM, sagaMaskAsReadNotificationItem],
  [Stack.MASK_ALL_AS_READ_NOTIFICATION_ITEM, sagaAllMaskAsReadNotificationItem],
  [Stack.GET_POPUP_LOGIN, sagaFlagRequestLogin],
  [Stack.GET_MAINTANT_SYS_STATUS, sagaCheckAppMaintaint],
  [Chat.GET_CHAT_LIST, sagaGetChatList],
  [Chat.GET_NEW_CHAT_LIST, sagaGetNewChatList],
  [Auth.GET_USER_INFO, () => sagaGetUserInformation()],
  [Stack.REQUEST_ALL_COACHS, sagaGetAllCoachs],
  [Stack.REQUEST_COACH_DATA, sagaGetCoach],
  [Stack.RELOAD_TP_FAVORITE, sagaGetTPHistory],
  [Stack.DATA_TP_HISTORY, sagaGetTPFavorite],
];

const customerId = (state: RootState) => getCustomerID(state.auth);

/**
 * Runs a task until its end or until its customer has gone: answers that come later belong to nobody
 * who is here. A failure must not get out, it would stop every other task for good.
 */
function* run(task: Task, action: UnknownAction) {
  const customer = yield* select(customerId);
  const hasGone = (next: Action) =>
    clearAllDataAuth.match(next) || (customer !== '' && !sameId(customer, customerId(getState())));
  try {
    yield* race([call(task, action as never), take(hasGone)]);
  } catch {
    // Each task has stored its own fallback.
  }
}

export function* rootSaga() {
  for (const [type, task] of tasks) {
    yield* takeLatest(type, (action: UnknownAction) => run(task, action));
  }
}
