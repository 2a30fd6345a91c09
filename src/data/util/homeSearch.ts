import { dispatch, getState } from '@/data/store/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { selectShowsNewer } from '@/data/store/selectors';
import type { SearchTime } from '@/types/state';

import { isTrue } from './compare';

/** The home follows where it shows its search: the older one, unless that shows only days. */
export function shareWithHome(search: Partial<SearchTime>): void {
  const state = getState();
  const showsDaysOnly = isTrue(state.stack.flagHighLoad?.type_customer_content_variations);
  if (!selectShowsNewer(state) && !showsDaysOnly) dispatch(updateParamsLoadHome(search));
}
