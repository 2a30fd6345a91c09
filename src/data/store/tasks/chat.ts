import { eventChannel } from 'redux-saga';
import { call, fork, put, select, take } from 'typed-redux-saga';

import { getAllChatList, getChatShopReservation } from '@/data/api/chat';
import { getCustomerID } from '@/data/util/customer';
import { BrokenAnswer, listOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { every } from '@/platform/clock';
import { Constant } from '@/resources/constants';
import type { RootState } from '@/types/state';

import {
  failChatListAction,
  getNewChatListAction,
  getShopReservationAction,
  updateChatListAction,
  updateLoadingChatListAction,
  updateStatusCallApiChat,
} from '../actions/chat';
import { asList, read, asRecord } from './read';

const { Done, Loading } = Constant.LoadingType;
const customerId = (state: RootState) => getCustomerID(state.auth);
const interval = (state: RootState) => state.chat.timeInterval;
const chatList = (state: RootState) => state.chat.chatList;

/** The customer's channels. Without an interval from the server there are no chats. */
export function* sagaGetChatList() {
  const timeInterval = yield* select(interval);
  const isSignedIn = !!(yield* select(customerId));
  const hasChats = isSignedIn && timeInterval && timeInterval > 0;
  yield* put(updateLoadingChatListAction(Loading));
  try {
    if (isSignedIn && timeInterval === undefined) throw new BrokenAnswer();
    if (hasChats) yield* loadShopReservation();
    const channels = hasChats ? yield* readChannels(0) : [];
    if (channels) yield* put(updateChatListAction(channels));
    yield* put(updateLoadingChatListAction(Done));
    yield* put(updateStatusCallApiChat(Done));
    yield* put(getNewChatListAction(timeInterval));
  } catch {
    yield* put(failChatListAction());
    yield* put(updateLoadingChatListAction(Done));
    yield* put(updateStatusCallApiChat(Done));
  }
}

/**
 * Nothing when the list has changed in the meantime: a chat that was read since would be new again, and
 * answers can overtake each other.
 */
function* readChannels(isLook: 0 | 1) {
  const before = yield* select(chatList);
  const channels = yield* call(() => listOf(getAllChatList(isLook)));
  return before === (yield* select(chatList)) ? channels : undefined;
}

/** Shops with which the customer can begin a chat. */
function* loadShopReservation() {
  const shops = yield* read(getChatShopReservation);
  if (!shops) return;
  const { reservations, orders } = asRecord(shops);
  yield* put(
    getShopReservationAction({ reservations: asList(reservations), orders: asList(orders) }),
  );
}

/** Looks for new messages until the customer leaves; a chat on the screen looks for itself. */
export function* sagaGetNewChatList({ payload: period }: ReturnType<typeof getNewChatListAction>) {
  if (!period || period < 0) return;
  function* look() {
    try {
      const channels = yield* readChannels(1);
      if (channels?.length) yield* put(updateChatListAction(channels));
    } catch {
      // The next look follows.
    }
  }

  const rounds = eventChannel<true>((emit) => every(period, () => emit(true)));
  try {
    while (true) {
      yield* take(rounds);
      if (!(yield* select(customerId))) return;
      if (NavigationHelper.getCurrentRouteName() !== 'ChatDetailScreen') yield* fork(look);
    }
  } finally {
    rounds.close();
  }
}
