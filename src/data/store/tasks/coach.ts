import { put, select, type SagaGenerator } from 'typed-redux-saga';

import { getAllCoachs, getCoachs, type CoachQuery } from '@/data/api/content';
import { appVersion } from '@/platform/device';
import { Constant } from '@/resources/constants';
import type { RootState } from '@/types/state';

import { addDataAllCoachs, updateDataCoach } from '../actions/coach';
import { read } from './read';

/** Guides are drawn once for each theme. */
function* coachQuery(): SagaGenerator<CoachQuery> {
  const { auth, stack } = yield* select((state: RootState) => state);
  return {
    customer_id: auth.userInfo?.customer_id,
    type: stack.theme === Constant.Themes.lightTheme ? 1 : 2,
    version: appVersion,
  };
}

export function* sagaGetAllCoachs() {
  const query = yield* coachQuery();
  const data = (yield* read(() => getAllCoachs(query)))?.data;
  const show = Array.isArray(data);
  yield* put(addDataAllCoachs({ show, data: show ? data : [] }));
}

/** The next guide that the customer has not seen; a list means that none is left. */
export function* sagaGetCoach() {
  const query = yield* coachQuery();
  const coach_ids = yield* select((state: RootState) => state.coach.coachIds);
  const data = (yield* read(() => getCoachs({ ...query, coach_ids })))?.data;
  const next = data && typeof data === 'object' && !Array.isArray(data) ? data : undefined;
  yield* put(updateDataCoach({ show: next !== undefined, data: next ?? {} }));
}
