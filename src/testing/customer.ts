import { act } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { updateUserInfo } from '@/data/store/actions/auth';

import { backend } from './backend';

/** As after a login, without its screens; `known` is laid over the customer's record. */
export async function signIn(name?: Parameters<typeof backend.login>[0], known: object = {}) {
  const customer = { ...(await backend.login(name)), ...known };
  await act(async () => void dispatch(updateUserInfo(customer)));
  return customer;
}
