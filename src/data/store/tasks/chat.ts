import { eventChannel } from 'redux-saga';
import { call, fork, put, select, take, type SagaGenerator } from 'typed-redux-saga';

import { getAllChatList, getChatShopReservation } from '@/data/api/chat';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { every } from '@/platform/clock';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';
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
  const customer = yield* select(customerId);
  const hasChats = customer && timeInterval && timeInterval > 0;
  yield* put(updateLoadingChatListAction(Loading));
  try {
    if (hasChats) yield* loadShopReservation(customer);
    const answer = hasChats ? yield* call(() => getAllChatList(0)) : undefined;
    if (!hasChats) yield* put(updateChatListAction([]));
    else if (answer && (yield* isStill(customer))) {
      yield* put(updateChatListAction(asList(answer.data.data)));
    }
    yield* put(updateLoadingChatListAction(Done));
    yield* put(updateStatusCallApiChat(Done));
    yield* put(getNewChatListAction(timeInterval));
  } catch {
    yield* put(failChatListAction());
    yield* put(updateLoadingChatListAction(Done));
    yield* put(updateStatusCallApiChat(Done));
  }
}

/** The next customer on the phone must not see the chats of the one before. */
function* isStill(customer: Id): SagaGenerator<boolean> {
  return (yield* select(customerId)) === customer;
}

/** Shops with which the customer can begin a chat. */
function* loadShopReservation(customer: Id) {
  const shops = yield* read(getChatShopReservation);
  if (!shops || !(yield* isStill(customer))) return;
  const { reservations, orders } = asRecord(shops);
  yield* put(
    getShopReservationAction({ reservations: asList(reservations), orders: asList(orders) }),
  );
}

/** Looks for new messages until the customer leaves; a chat on the screen looks for itself. */
export function* sagaGetNewChatList({ payload: period }: ReturnType<typeof getNewChatListAction>) {
  if (!period || period < 0) return;
  let shown = 0;
  function* look(round: number, customer: Id) {
    const channels = asList((yield* read(() => getAllChatList(1)))?.data);
    // Answers can overtake each other.
    if (channels.length === 0 || round < shown || !(yield* isStill(customer))) return;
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
      const customer = yield* select(customerId);
      if (!customer) return;
      if (NavigationHelper.getCurrentRouteName() === 'ChatDetailScreen') continue;
      yield* fork(look, round, customer);
    }
  } finally {
    rounds.close();
  }
}
