import { dispatch, getState } from '@/data/store/access';
import { getAllDataForHomeScreen } from '@/data/store/actions/stack';
import type { LoadState } from '@/types/state';

/** Reads all that the home shows, for its present conditions; other screens show parts of it. */
export const loadHome = (loading: LoadState): void =>
  void dispatch(getAllDataForHomeScreen({ params: getState().stack.paramsLoadHome, loading }));
