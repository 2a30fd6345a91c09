import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    CompleteRegister: jest.requireActual('./CompleteRegister').CompleteRegister,
  }),
);

const { email, password } = backend.customers.plain;
const shop_detail = { shop_no: 1301 };

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
});

const open = (params: object) =>
  act(async () => NavigationHelper.navigate('CompleteRegister', { email, ...params }));

test('a new member is signed in and goes on where the registration began', async () => {
  await open({ password, loginAction: 'SET_ALERT', shop_detail });
  await backend.next('customers/login.json', { fail: 'cut' });
  await press('ログイン');
  expect(await screen.findByText(/^インターネット接続がありません。/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  expect(front().place).toBe('CompleteRegister');
  expect(await backend.requests('customers/login.json')).toHaveLength(1);

  await press('ログイン');
  await waitFor(() =>
    expect(front()).toEqual({ place: 'NotificationSettingScreen', params: shop_detail }),
  );
  expect(getState().auth.userInfo?.email).toBe(email);
});

test('a refused member finds the address in the login', async () => {
  await open({ password: 'other', loginAction: 'SET_ALERT', shop_detail });
  await press('ログイン');
  await waitFor(() => expect(front().place).toBe('LoginScreen'));
  expect(front().params).toEqual({ email, loginAction: 'SET_ALERT', shop_detail });
  // From there the login leads back to the screen that asked for it.
  expect(navigationRef.getRootState()?.routes).toHaveLength(2);
});
