import { call, put, select, type SagaGenerator } from 'typed-redux-saga';

import { getNearestReservation, getReservationCheckIn } from '@/data/api/reservations';
import { getShopFavorites } from '@/data/api/shops';
import { getMemberCardNo } from '@/data/util/customer';
import { responseSuccess } from '@/data/util/response';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';
import type { CheckInReservations } from '@/types/reservation';
import type { RootState } from '@/types/state';

import {
  updateDataHomeScreen,
  updateReservationFutureBadgeAction,
  updateShopFavoritesAction,
  type getShopFavoritesAction,
} from '../actions/stack';
import { asList, read } from './read';

const { Done, Loading } = Constant.LoadingType;
const stack = (state: RootState) => state.stack;

export function* sagaGetShopFavorites({ payload }: ReturnType<typeof getShopFavoritesAction>) {
  try {
    const { latitude, longitude } = (yield* select(stack)).paramsLoadHome;
    const answer = yield* call(getShopFavorites, { latitude, longitude });
    const shops = responseSuccess(answer) ? asList(answer.data.data) : [];
    yield* put(updateShopFavoritesAction(shops));
  } catch {
    yield* put(updateShopFavoritesAction([]));
  } finally {
    payload?.callback?.();
  }
}

/** Reservations that can be checked in; an empty list when there was no answer. */
export function* loadCheckIn(level?: Id): SagaGenerator<CheckInReservations | []> {
  const answer = yield* read(() => getReservationCheckIn(level));
  return answer && typeof answer === 'object' ? answer : [];
}

/** How many visits are ahead, for the tab of the reservations. */
export function* loadReservationBadge() {
  const cardNo = getMemberCardNo(yield* select(({ auth }: RootState) => auth));
  if (!cardNo) return;
  const body = yield* read(() => getNearestReservation(cardNo));
  yield* put(updateReservationFutureBadgeAction(asList(body?.data).length));
}

/** Reads the home screen's reservations again, after a booking for example. */
export function* sagaGetReservationIncoming() {
  const level = (yield* select(stack)).dataHome.top_flag_high_load;
  const reservations = yield* loadCheckIn(level);
  const { dataHome, statusMaintainHighload } = yield* select(stack);
  // While a home load runs, its lists are still missing.
  const loading = statusMaintainHighload === Loading ? dataHome.loading : Done;
  yield* put(updateDataHomeScreen({ ...dataHome, reservations, loading }));
  if (Number(level) !== 3) yield* loadReservationBadge();
}
