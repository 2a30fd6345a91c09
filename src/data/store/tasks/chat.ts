import { eventChannel } from 'redux-saga';
import { call, fork, put, select, take } from 'typed-redux-saga';

import { getAllChatList, getChatShopReservation } from '@/data/api/chat';
import { getCustomerID } from '@/data/util/customer';
import { BrokenAnswer, recordOf } from '@/data/util/response';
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

/** The customer's channels. Without an interval from the server there are no chats. */
export function* sagaGetChatList() {
  const timeInterval = yield* select(interval);
  const isSignedIn = !!(yield* select(customerId));
  const hasChats = isSignedIn && timeInterval && timeInterval > 0;
  yield* put(updateLoadingChatListAction(Loading));
  try {
    if (isSignedIn && timeInterval === undefined) throw new BrokenAnswer();
    if (hasChats) yield* loadShopReservation();
    const answer = hasChats ? yield* call(() => recordOf(getAllChatList(0))) : undefined;
    if (!hasChats) yield* put(updateChatListAction([]));
    else if (answer) yield* put(updateChatListAction(asList(answer.data)));
    yield* put(updateLoadingChatListAction(Done));
    yield* put(updateStatusCallApiChat(Done));
    yield* put(getNewChatListAction(timeInterval));
  } catch {
    yield* put(failChatListAction());
    yield* put(updateLoadingChatListAction(Done));
    yield* put(updateStatusCallApiChat(Done));
  }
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
  let shown = 0;
  function* look(round: number) {
    const channels = asList((yield* read(() => getAllChatList(1)))?.data);
    // Answers can overtake each other.
    if (channels.length === 0 || round < shown) return;
    shown = round;
    yield* put(updateChatListAction(channels));
  }

  const rounds = eventChannel<number>((emit) => {
    let round = 0;
    return every(period, () => emit(++round));
  });
  try {
    while (true) {
      const round = yield* take(rounds);
      if (!(yield* select(customerId))) return;
      if (NavigationHelper.getCurrentRouteName() !== 'ChatDetailScreen') yield* fork(look, round);
    }
  } finally {
    rounds.close();
  }
}
