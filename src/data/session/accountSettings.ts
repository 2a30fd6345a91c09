import { dispatch, getState } from '@/data/access';
import { getAccountSetting } from '@/data/api/account';
import { updateAccountSettingAction } from '@/data/store/actions/stack';
import { getCustomerID } from '@/data/util/customer';
import { listOf } from '@/data/util/response';

/** The customer's wishes for treatments and mails, for the whole app. */
export async function readAccountSettings() {
  const settings = await listOf(getAccountSetting(getCustomerID(getState().auth)));
  if (settings) dispatch(updateAccountSettingAction(settings));
  return settings;
}
