import { getState } from '@/data/store/access';
import { updateStatusFirstInstallAction, updateUserInfo } from '@/data/store/actions/auth';
import type { useAppDispatch } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { readFirstRow } from '@/platform/oldDatabase';
import type { UserInfo } from '@/types/state';

/** Keeps customers of the previous app signed in: copies the record that app left, once. */
export async function getUserInfoFromOldApp(
  dispatch: ReturnType<typeof useAppDispatch>,
  _firstInstalled: boolean,
  userInfo: UserInfo | null,
): Promise<void> {
  if (!userInfo?.customer_id) {
    const customer = await readFirstRow('auth_customer');
    // Somebody may have signed in while the old record was read.
    if (customer && !getCustomerID(getState().auth)) dispatch(updateUserInfo(customer));
  }
  dispatch(updateStatusFirstInstallAction());
}
