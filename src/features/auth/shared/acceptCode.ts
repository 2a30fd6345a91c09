import { getUserInformation, login } from '@/data/api/account';
import { customerId } from '@/data/api/signedIn';
import { failureOf } from '@/data/util/failure';
import { payloadOf, recordOf, successOf } from '@/data/util/response';
import { sendOnce } from '@/data/util/sendOnce';
import { t } from '@/resources/translator';
import type { Answer } from '@/types/base';
import type { UserInfo } from '@/types/state';

import type { Credentials } from './signIn';

type Check = () => Promise<Answer<unknown> | undefined>;

const done = (request: Check) => async () => (await successOf(request())) && true;

/**
 * A code works once: when the answer that took it was lost, the next try would call it wrong. So what
 * the code was for tells whether it was taken.
 */
const accept = (purpose: string, check: Check, isTaken: () => Promise<true | null | undefined>) =>
  sendOnce(`code ${purpose}`, {
    send: done(check),
    find: isTaken,
    findRefused: isTaken,
    texts: { undone: t('AuthenCode.notChecked'), unknown: t('AuthenCode.notChecked') },
  });

const isLetIn = (credentials: Credentials) => async () => {
  try {
    return (await payloadOf(login(credentials), 'AuthCustomer')) && true;
  } catch (failure) {
    if (failureOf(failure).kind === 'refused') return null;
    throw failure;
  }
};

/** Has a code checked that opens a login: the server lets in only those whose code it has taken. */
export const acceptCode = (credentials: Credentials, check: Check) =>
  accept(credentials.email, check, isLetIn(credentials));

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

/** Has a code checked that changes a detail of the account. */
export const acceptChange = (field: 'email' | 'phone_no', wanted: string, check: Check) =>
  accept(wanted, check, async () => {
    const account = await recordOf(getUserInformation(customerId()));
    const known: UserInfo | undefined = account?.Customer;
    return account && (known?.[field] === wanted ? true : null);
  });
