import { dispatch, getState } from '@/data/access';
import { getAllDataForHomeScreen, updateDataHomeScreen } from '@/data/store/actions/stack';
import { now } from '@/platform/clock';
import { LoadingType } from '@/resources/constants/app';
import type { LoadState } from '@/types/state';

/** After that, a load that hangs on a dead line may be begun anew. */
const PATIENCE = 30_000;

/** Reads all that the home shows, for its present conditions; other screens show parts of it. */
export const loadHome = (loading: LoadState): void =>
  void dispatch(getAllDataForHomeScreen({ params: getState().stack.paramsLoadHome, loading }));

let triedAt = 0;

/**
 * For the press on "try again": what the last press has begun goes on. Begun anew by each press of
 * somebody impatient, it would never come to its end on a slow line.
 */
export function retryHome(load = () => loadHome(LoadingType.Refreshing)): void {
  const { dataHome, statusMaintainHighload } = getState().stack;
  const isUnderWay = statusMaintainHighload === LoadingType.Loading;
  const time = now().getTime();
  if (isUnderWay && time - triedAt < PATIENCE) {
    // One that the app has begun by itself shows no sign yet.
    dispatch(updateDataHomeScreen({ ...dataHome, isUnasked: false }));
    return;
  }
  triedAt = time;
  load();
}
