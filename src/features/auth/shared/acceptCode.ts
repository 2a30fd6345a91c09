import { getUserInformation, login } from '@/data/api/account';
import { customerId } from '@/data/api/signedIn';
import { failureOf } from '@/data/requests/failure';
import { sendOnce } from '@/data/requests/sendOnce';
import { payloadOf, recordOf, successOf } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Answer } from '@/types/base';
import type { UserInfo } from '@/types/state';

import type { Credentials } from './signIn';

type Check = () => Promise<Answer<unknown> | undefined>;

const done = (request: Check) => async () => (await successOf(request())) && true;

const isLetIn = (credentials: Credentials) => async () => {
  try {
    return (await payloadOf(login(credentials), 'AuthCustomer')) && true;
  } catch (failure) {
    if (failureOf(failure).kind === 'refused') return null;
    throw failure;
  }
};

/** Addresses whose code the server may have taken: it was sent, and not refused. */
const maybeTaken = new Set<string>();

/**
 * Has a code checked that opens a login. A code works once, so one that was taken before is refused:
 * then the login tells, which lets in only those whose code was taken. All others it sends a new code,
 * in whose place the one they have may no longer count.
 */
export async function acceptCode(credentials: Credentials, check: Check) {
  const { email } = credentials;
  const wasSent = maybeTaken.has(email);
  maybeTaken.add(email);
  try {
    return await done(check)();
  } catch (failure) {
    if (failureOf(failure).kind !== 'refused') throw failure;
    if (wasSent && (await isLetIn(credentials)())) return true;
    maybeTaken.delete(email);
    throw failure;
  }
}

/**
 * Has a new password saved, which the code that was checked before allows once. After a refusal nobody
 * tries to log in with it: too many wrong passwords may close an account.
 */
export const savePassword = (credentials: Credentials, save: Check) =>
  sendOnce(`password ${credentials.email} ${credentials.password}`, {
    send: done(save),
    find: isLetIn(credentials),
    texts: { undone: t('NewPassword.notSaved'), unknown: t('NewPassword.notSaved') },
  });

/**
 * Has a code checked that changes a detail of the account. When the answer that took it was lost, the
 * next try would call it wrong: so the account tells whether it was taken.
 */
export function acceptChange(field: 'email' | 'phone_no', wanted: string, check: Check) {
  const isTaken = async () => {
    const account = await recordOf(getUserInformation(customerId()));
    const known: UserInfo | undefined = account?.Customer;
    return account && (known?.[field] === wanted ? true : null);
  };
  return sendOnce(`code ${wanted}`, {
    send: done(check),
    find: isTaken,
    findRefused: isTaken,
    texts: { undone: t('AuthenCode.notChecked'), unknown: t('AuthenCode.notChecked') },
  });
}
