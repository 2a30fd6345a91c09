import { call, put, select } from 'typed-redux-saga';

import { readIncoming } from '@/data/api/incoming';
import { getNearestReservation } from '@/data/api/reservations';
import { getShopFavorites } from '@/data/api/shops';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { serviceAt } from '@/data/util/serviceLevel';
import { createNewest } from '@/data/util/useNewest';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';
import type { HomeData, RootState } from '@/types/state';

import {
  setShopFavoritesFailed,
  updateDataHomeScreen,
  updateReservationFutureBadgeAction,
  updateShopFavoritesAction,
  type getShopFavoritesAction,
} from '../actions/stack';
import { isTold, readList } from './read';

const { Done, Loading } = Constant.LoadingType;
const FAILED = 'failed' as const;
const checkIns = createNewest();
const badges = createNewest();
const stack = (state: RootState) => state.stack;

export function* sagaGetShopFavorites({ payload }: ReturnType<typeof getShopFavoritesAction>) {
  try {
    const { latitude, longitude } = (yield* select(stack)).paramsLoadHome;
    const shops = yield* call(() => listOf(getShopFavorites({ latitude, longitude })));
    if (shops) yield* put(updateShopFavoritesAction(shops));
    yield* put(setShopFavoritesFailed(false));
  } catch {
    yield* put(setShopFavoritesFailed(true));
  } finally {
    payload?.callback?.();
  }
}

function afterFailure({
  reservationsChanged,
  reservations,
  reservationsFailed,
  isUnasked,
}: HomeData): Partial<HomeData> {
  if (reservationsChanged) return { reservationsFailed: true, reservations: undefined };
  return { reservationsFailed: isTold(isUnasked, reservations, reservationsFailed) };
}

/** The customer's next reservations, which the home shows as soon as they are there. */
export function* loadCheckIn(level?: Id) {
  // That a guest has none would be taken for true of whoever signs in next.
  if (!getCustomerID(yield* select(({ auth }: RootState) => auth))) return;
  const isNewest = checkIns.begin();
  const reservations = yield* call(() => readIncoming(level).catch(() => FAILED));
  if (!reservations || !isNewest()) return;
  const { dataHome, statusMaintainHighload } = yield* select(stack);
  yield* put(
    updateDataHomeScreen({
      ...dataHome,
      ...(reservations === FAILED
        ? afterFailure(dataHome)
        : { reservations, reservationsFailed: false, reservationsChanged: false }),
      // While a home load runs, its lists are still missing.
      loading: statusMaintainHighload === Loading ? dataHome.loading : Done,
    }),
  );
}

/** How many visits are ahead, for the tab of the reservations. */
export function* loadReservationBadge() {
  const cardNo = getMemberCardNo(yield* select(({ auth }: RootState) => auth));
  if (!cardNo) return;
  const isNewest = badges.begin();
  const visits = yield* readList(() => getNearestReservation(cardNo));
  if (visits && isNewest()) yield* put(updateReservationFutureBadgeAction(visits.length));
}

/** Reads the home screen's reservations again, after a booking for example. */
export function* sagaGetReservationIncoming() {
  const before = (yield* select(stack)).dataHome;
  yield* put(updateDataHomeScreen({ ...before, reservationsChanged: true }));
  const level = before.top_flag_high_load;
  yield* loadCheckIn(level);
  if (!serviceAt(level).isOverrun) yield* loadReservationBadge();
}
