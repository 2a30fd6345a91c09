import { dispatch, getState } from '@/data/access';
import { getUserInformation, login, registerDeviceID } from '@/data/api/account';
import { setSateOptionSuggest, updateUserInfo } from '@/data/store/actions/auth';
import { updateAccountSettingAction } from '@/data/store/actions/stack';
import { getUniqueIdDevice } from '@/data/util/deviceId';
import { forgetDraft, GUEST } from '@/data/util/drafts';
import { BrokenAnswer, payloadOf, recordOf } from '@/data/util/response';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import type { AccountSettingEntry, UserInfo } from '@/types/state';

export interface Credentials {
  email: string;
  password: string;
}

/** A login that the server has granted and the app does not know of yet. */
export interface Session {
  userInfo: UserInfo;
  /** The account alone, without the tokens. */
  customer: UserInfo;
  accessToken: string;
  /** Push messages for this customer come to this phone. */
  isDeviceRegistered: boolean;
  /** Wishes for every treatment. */
  settings: AccountSettingEntry[];
}

/**
 * Logs in, reads the account and has push messages sent to this phone. Fails with the server's
 * refusal, or when an answer lacks what a session needs. Gives nothing when nothing was asked, as in
 * maintenance.
 */
export async function openSession(
  credentials: Credentials,
  { withDeviceId = true } = {},
): Promise<Session | undefined> {
  const auth = await payloadOf(login(credentials), 'AuthCustomer');
  if (!auth) return undefined;
  const device = withDeviceId ? { uniqueIdDevice: await getUniqueIdDevice() } : {};

  const { customer_id: id, access_token: accessToken } = auth;
  if (!id || !accessToken) throw new BrokenAnswer(auth);
  const account = await recordOf(getUserInformation(id, accessToken));
  if (!account) return undefined;
  const { Customer: customer, account_setting: settings } = account;
  if (!customer) throw new BrokenAnswer(account);

  const registered = await registerDeviceID(id, accessToken);
  // Without a push token there is nothing to register.
  if (!registered && getState().search.tokenFCM) return undefined;
  return {
    userInfo: { ...auth, ...customer, ...device },
    customer,
    accessToken,
    isDeviceRegistered: !!registered,
    settings: settings ?? [],
  };
}

/**
 * Signs the customer in. What belongs to the moment of the login has to follow at once, without a
 * pause: the home reacts to the new customer. `isDeviceKnown` keeps it from registering the phone for
 * push messages a second time.
 */
export function storeSession(session: Session, { isDeviceKnown = true } = {}): void {
  const { userInfo, settings, isDeviceRegistered } = session;
  forgetDraft(GUEST);
  dispatch(updateUserInfo(userInfo));
  dispatch(updateAccountSettingAction(settings));
  dispatch(setSateOptionSuggest(true));
  if (isDeviceKnown && isDeviceRegistered) RuntimeFlags.isRegisterDeviceId = false;
}
