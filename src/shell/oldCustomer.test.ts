import { dispatch, getState } from '@/data/access';
import { updateUserInfo } from '@/data/store/actions/auth';
import { restoreSlices } from '@/data/store/savedSlices';
import '@/data/store/store';
import { keyValueStore } from '@/platform/keyValueStore';
import { deleteRows, readFirstRow } from '@/platform/oldDatabase';

import { getUserInfoFromOldApp } from './oldCustomer';

jest.mock('@/platform/oldDatabase', () => ({ deleteRows: jest.fn(), readFirstRow: jest.fn() }));

const old = { customer_id: 5, access_token: 'at-5', name: '山田' };

beforeEach(() => {
  dispatch(restoreSlices({ auth: { userInfo: null, firstInstalled: true } }));
  jest.mocked(deleteRows).mockReset();
});

test.each([
  ['a customer', old, old],
  ['an empty table', {}, {}],
  ['no table', undefined, null],
])('%s of the former app is taken over once', async (_, row, userInfo) => {
  jest.mocked(readFirstRow).mockResolvedValue(row);
  let saved = '';
  jest.mocked(deleteRows).mockImplementation(async () => {
    saved = (await keyValueStore.get('root.auth')) ?? '';
  });
  await getUserInfoFromOldApp();
  expect(getState().auth).toMatchObject({ userInfo, firstInstalled: false });
  // The old record goes once its copy can't be lost.
  expect(JSON.parse(saved)).toMatchObject({ firstInstalled: false });
});

test('what could not be saved stays in the former app’s record', async () => {
  jest.mocked(readFirstRow).mockResolvedValue(old);
  const set = jest.spyOn(keyValueStore, 'set').mockRejectedValue(new Error('full'));
  await getUserInfoFromOldApp();
  set.mockRestore();
  expect(getState().auth.userInfo).toEqual(old);
  expect(deleteRows).not.toHaveBeenCalled();
});

test('a database that can’t be opened is tried again', async () => {
  jest.mocked(readFirstRow).mockRejectedValue(new Error('locked'));
  await expect(getUserInfoFromOldApp()).rejects.toThrow('locked');
  expect(getState().auth.firstInstalled).not.toBe(false);
});

test('who has signed in meanwhile stays', async () => {
  const customer = { customer_id: 1, access_token: 'at-1' };
  jest.mocked(readFirstRow).mockImplementation(async () => {
    dispatch(updateUserInfo(customer));
    return old;
  });
  await getUserInfoFromOldApp();
  expect(getState().auth).toMatchObject({ userInfo: customer, firstInstalled: false });
});
