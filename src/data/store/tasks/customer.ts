import { call, put, select } from 'typed-redux-saga';

import { getUserInformation } from '@/data/api/account';
import { checkFlagLogin } from '@/data/api/content';
import { getAccessToken, getCustomerID } from '@/data/util/customer';
import { getUniqueIdDevice } from '@/data/util/deviceId';
import { soon } from '@/data/util/patience';
import { createNewest } from '@/data/util/useNewest';
import type { Id } from '@/types/base';
import type { RootState } from '@/types/state';

import { updateUserInfo } from '../actions/auth';
import { updateAccountSettingAction, updateFLagLogin } from '../actions/stack';
import { asList, asRecord, read } from './read';

const accounts = createNewest();

/** Reads the signed-in customer's account again. */
export function* sagaGetUserInformation(level?: Id) {
  const { auth } = yield* select((state: RootState) => state);
  const customer = getCustomerID(auth);
  if (!customer) return;
  const isNewest = accounts.begin();
  const uniqueIdDevice = yield* call(getUniqueIdDevice);
  const account = yield* read(() =>
    soon(getUserInformation(customer, getAccessToken(auth), level)),
  );
  if (!account?.Customer || !isNewest()) return;
  yield* put(updateUserInfo({ ...account.Customer, uniqueIdDevice }));
  yield* put(updateAccountSettingAction(asList(account.account_setting)));
}

/** Whether visitors are asked to sign in. */
export function* sagaFlagRequestLogin() {
  yield* put(updateFLagLogin(asRecord((yield* read(checkFlagLogin))?.data)));
}
