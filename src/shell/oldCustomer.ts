import { dispatch, getState } from '@/data/access';
import { updateStatusFirstInstallAction, updateUserInfo } from '@/data/store/actions/auth';
import { persistor } from '@/data/store/savedSlices';
import { getCustomerID } from '@/data/util/customer';
import { deleteRows, readFirstRow } from '@/platform/oldDatabase';

const TABLE = 'auth_customer';

/** Keeps customers of the previous app signed in: takes over the record that app left, once. */
export async function getUserInfoFromOldApp(): Promise<void> {
  // A slow phone may still be reading who is signed in here.
  await persistor.isSaved('auth');
  if (!getState().auth.firstInstalled) return;
  if (!getCustomerID(getState().auth)) {
    const customer = await readFirstRow(TABLE);
    // Somebody may have signed in while the old record was read.
    if (customer && !getCustomerID(getState().auth)) dispatch(updateUserInfo(customer));
  }
  dispatch(updateStatusFirstInstallAction());
  // Its tokens lie there in clear.
  if (await persistor.isSaved('auth')) await deleteRows(TABLE);
}
