import { login } from '@/data/api/account';
import { failureOf } from '@/data/util/failure';
import { responseSuccess } from '@/data/util/response';
import { sendOnce } from '@/data/util/sendOnce';
import { t } from '@/resources/translator';
import type { Answer } from '@/types/base';

import type { Credentials } from './signIn';

/** The server lets in only those whose code it has taken. */
async function isTaken(credentials: Credentials): Promise<true | null | undefined> {
  try {
    return (await login(credentials)) ? true : undefined;
  } catch (failure) {
    if (failureOf(failure).kind === 'refused') return null;
    throw failure;
  }
}

/**
 * Has a code checked that opens a login. It works once: when the answer that took it was lost, the
 * next try would call it wrong, so the login is asked instead.
 */
export const acceptCode = (
  credentials: Credentials,
  check: () => Promise<Answer<unknown> | undefined>,
) =>
  sendOnce(`code ${credentials.email}`, {
    send: async () => {
      const answer = await check();
      if (answer && !responseSuccess(answer)) throw answer;
      return answer && true;
    },
    find: () => isTaken(credentials),
    findRefused: () => isTaken(credentials),
    texts: { undone: t('AuthenCode.notChecked'), unknown: t('AuthenCode.notChecked') },
  });
