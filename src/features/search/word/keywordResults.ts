import { dispatch, getState } from '@/data/access';
import { updateParamSeachShopDetail } from '@/data/store/actions/stack';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';

import { keywordPage } from './word.rules';

/** The results load as soon as they are shown, so the conditions come first. */
export function showKeywordResults() {
  dispatch(updateParamSeachShopDetail(keywordPage));
  NavigationHelper.navigate('SearchShopsScreen');
}

export function logKeywordPress(event: string) {
  const customer_id = getCustomerID(getState().auth);
  logEvent(event, customer_id ? { customer_id } : undefined);
}
