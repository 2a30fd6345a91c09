import { put, select } from 'typed-redux-saga';

import { getTherapistHistory, getTherapistSuggest } from '@/data/api/therapists';
import { getCustomerID } from '@/data/util/customer';
import { responseSuccess } from '@/data/util/response';
import type { RootState } from '@/types/state';

import { dataTPHistory, updateTherapistsSuggest } from '../actions/stack';
import { selectIsNewer } from '../selectors';
import { asList, read } from './read';

const whole = (state: RootState) => state;

/** Therapists of past visits. The newer screens don't show them. */
export function* sagaGetTPHistory() {
  const { auth, stack } = yield* select(whole);
  if ((yield* select(selectIsNewer)) || !getCustomerID(auth)) {
    yield* put(dataTPHistory([]));
    return;
  }
  const { target_date = '' } = stack.paramsLoadHome;
  const body = yield* read(() => getTherapistHistory({ target_date }));
  yield* put(dataTPHistory([...asList(body?.data)]));
}

export function* sagaGetTherapistSuggest() {
  if (!getCustomerID((yield* select(whole)).auth)) return;
  const body = yield* read(getTherapistSuggest, 'failed' as const);
  if (body === 'failed') yield* put(updateTherapistsSuggest([]));
  // Success is told by the body's own status here.
  else if (responseSuccess(body)) yield* put(updateTherapistsSuggest(asList(body.data)));
}
