import { call, put, select } from 'typed-redux-saga';

import {
  getTherapistFavourite,
  getTherapistHistory,
  getTherapistSuggest,
} from '@/data/api/therapists';
import { checkTargetDate, formatTime } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { atOnce, twice } from '@/data/util/patience';
import { listOf, responseSuccess } from '@/data/util/response';
import { serviceAt } from '@/data/util/serviceLevel';
import { createNewest } from '@/data/util/useNewest';
import type { RootState } from '@/types/state';

import {
  dataTPHistory,
  setDataTPFavorite,
  setSearchOfTPFavorite,
  setTPFailed,
  updateTherapistsSuggest,
} from '../actions/stack';
import { selectHighload, selectIsNewer } from '../selectors';
import { asList, read } from './read';

const histories = createNewest();
const whole = (state: RootState) => state;

/** Therapists of past visits. The newer screens don't show them. */
export function* sagaGetTPHistory() {
  const { auth, stack } = yield* select(whole);
  if ((yield* select(selectIsNewer)) || !getCustomerID(auth)) {
    yield* put(dataTPHistory([]));
    return;
  }
  const { target_date = '' } = stack.paramsLoadHome;
  const isNewest = histories.begin();
  try {
    const list = yield* call(() => listOf(getTherapistHistory({ target_date })));
    if (!list || !isNewest()) return;
    yield* put(setTPFailed(false));
    yield* put(dataTPHistory(list));
  } catch {
    if (!isNewest()) return;
    yield* put(setTPFailed(true));
    // The favourites can be read without them.
    yield* put(dataTPHistory((yield* select(whole)).stack.dataTPHistory));
  }
}

/** The favourites with their free times; they follow each load of the past visits. */
export function* sagaGetTPFavorite() {
  const { auth, stack } = yield* select(whole);
  if (yield* select(selectIsNewer)) return;
  if (serviceAt((yield* select(selectHighload)).top_flag_high_load).isBusy) return;
  if (!getCustomerID(auth)) {
    yield* put(setDataTPFavorite([]));
    return;
  }
  const { paramsLoadHome } = stack;
  const { target_date, reservation_start_time, ...search } = paramsLoadHome;
  const start = checkTargetDate(target_date, formatTime(reservation_start_time));
  try {
    const list = yield* call(() =>
      listOf(
        getTherapistFavourite({
          target_date: start.targetDate,
          reservation_start_time: formatTime(start.avaiableTime),
          number_of_customers: search.number_of_customers,
          treatment_minutes: search.treatment_minutes,
          is_apply_220: false,
        }),
      ),
    );
    if (list) {
      yield* put(setDataTPFavorite(list));
      yield* put(setSearchOfTPFavorite(paramsLoadHome));
    }
  } catch {
    yield* put(setTPFailed(true));
  }
}

export function* sagaGetTherapistSuggest() {
  if (!getCustomerID((yield* select(whole)).auth)) return;
  const body = yield* read(() => atOnce(twice(getTherapistSuggest)));
  // Success is told by the body's own status here.
  if (responseSuccess(body)) yield* put(updateTherapistsSuggest(asList(body.data)));
}
