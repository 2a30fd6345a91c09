import { dispatch, getState } from '@/data/store/access';
import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import '@/data/store/store';
import { readFirstRow } from '@/platform/oldDatabase';

import { getUserInfoFromOldApp } from './oldCustomer';

jest.mock('@/platform/oldDatabase', () => ({ readFirstRow: jest.fn() }));

const old = { customer_id: 5, access_token: 'at-5', name: '山田' };
const copy = () => getUserInfoFromOldApp(dispatch as never, true, getState().auth.userInfo);

beforeEach(() => dispatch(clearAllDataAuth()));

test.each([
  ['a customer', old, old],
  ['an empty table', {}, {}],
  ['no table', undefined, null],
])('%s of the former app is taken over once', async (_, row, userInfo) => {
  jest.mocked(readFirstRow).mockResolvedValue(row);
  await copy();
  expect(getState().auth).toMatchObject({ userInfo, firstInstalled: false });
});

test('a database that can’t be opened is tried again', async () => {
  jest.mocked(readFirstRow).mockRejectedValue(new Error('locked'));
  await expect(copy()).rejects.toThrow('locked');
  expect(getState().auth.firstInstalled).not.toBe(false);
});

test('who has signed in meanwhile stays', async () => {
  const customer = { customer_id: 1, access_token: 'at-1' };
  jest.mocked(readFirstRow).mockImplementation(async () => {
    dispatch(updateUserInfo(customer));
    return old;
  });
  await copy();
  expect(getState().auth).toMatchObject({ userInfo: customer, firstInstalled: false });
});
