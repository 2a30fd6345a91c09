import { getAccountSetting } from '@/data/api/account';
import { dispatch, getState } from '@/data/store/access';
import { updateAccountSettingAction } from '@/data/store/actions/stack';

import { getCustomerID } from './customer';
import { listOf } from './response';

/** The customer's wishes for treatments and mails, for the whole app. */
export async function readAccountSettings() {
  const settings = await listOf(getAccountSetting(getCustomerID(getState().auth)));
  if (settings) dispatch(updateAccountSettingAction(settings));
  return settings;
}
