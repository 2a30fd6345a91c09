import { ChangeEmailRegis, login } from '@/data/api/account';
import { failureOf } from '@/data/requests/failure';
import { sendOnce } from '@/data/requests/sendOnce';
import { BrokenAnswer, responseSuccess, successOf } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Answer, Id } from '@/types/base';
import type { CustomerAnswer } from '@/types/customer';

import { loginRefusal } from '../login/login.rules';
import type { Credentials } from './signIn';

/** A registration that waits for its code. */
export interface Registration {
  customerId: Id;
  cardNo?: string;
}

async function read(
  request: Promise<Answer<CustomerAnswer> | undefined>,
): Promise<Registration | undefined> {
  const answer = await request;
  if (!answer) return undefined;
  if (!responseSuccess(answer)) throw answer;
  const { Customer: customer, PosCustomer: shopCustomer } = answer.data ?? {};
  if (!customer?.id) throw new BrokenAnswer(answer.data);
  return { customerId: customer.id, cardNo: shopCustomer?.members_card_no };
}

/** The server refuses the login of who has not entered the code yet, and says who that is. */
export async function findWaiting({
  email,
  password,
}: Credentials): Promise<Registration | null | undefined> {
  try {
    return (await login({ email, password })) && null;
  } catch (failure) {
    const refusal = loginRefusal(failure);
    if (refusal?.kind === 'not activated') return refusal;
    if (failureOf(failure).kind === 'refused') return null;
    throw failure;
  }
}

/**
 * Creates a member, at most once: gives the registration also when the answer to it was lost. `before`
 * is the one that the same form has made already.
 */
export const registerOnce = (
  credentials: Credentials,
  send: () => Promise<Answer<CustomerAnswer> | undefined>,
  before?: Registration,
) =>
  sendOnce(`registration ${credentials.email}`, {
    send: async () => {
      if (!before) return read(send());
      // It can't be made twice, but its address may have been mistyped.
      const change = { email: credentials.email, id: before.customerId };
      return (await successOf(ChangeEmailRegis(change))) && before;
    },
    find: () => findWaiting(credentials),
    // Whoever goes back from the code and registers again is registered already.
    findRefused: () => findWaiting(credentials),
    texts: { undone: t('UserRegister.notRegistered'), unknown: t('UserRegister.maybeRegistered') },
  });
