import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { press, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ForgotPasswordScreen: jest.requireActual('./ForgotPasswordScreen').ForgotPasswordScreen,
    AuthenCode: jest.requireActual('../authenCode/AuthenCode').AuthenCode,
    NewPassRegistration: jest.requireActual('./NewPassRegistration').NewPassRegistration,
    CompletePassRegistration: jest.requireActual('./CompletePassRegistration')
      .CompletePassRegistration,
  }),
);

const { email } = backend.customers.plain;
const password = 'brandnew9';
const finds = async (text: string | RegExp) =>
  expect(await screen.findByText(text)).toBeOnTheScreen();

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
});

test('a forgotten password is replaced by way of a code, and the login goes on', async () => {
  await act(async () => NavigationHelper.navigate('LoginScreen', { loginAction: 'GAME_BINGO' }));
  await act(async () => NavigationHelper.navigate('LoginTroubleScreen'));
  await act(async () => NavigationHelper.navigate('ForgotPasswordScreen'));
  await type('メールアドレス', 'nobody@example.com');
  await press('送信する');
  await finds('このメールアドレスは登録されていません。');
  await type('メールアドレス', ` <i>${email}</i>`);
  await press('送信する');

  await finds(/^パスワード再設定用リンクを送信しました。/);
  const [mail] = (await backend.messages()).mails;
  expect(mail.to).toBe(email);
  await type('認証コード', '9999');
  await press('送信する');
  await finds('認証コードが正しくありません。');
  await type('認証コード', mail.code!);
  await press('送信する');

  await finds('新規パスワードを入力してください。');
  const { token } = front().params;
  await type('パスワード', 'short');
  await type('【確認】パスワード', 'other');
  await press('送信する');
  await finds('パスワードは半角英数字8~32文字で入力してください。');
  await finds('パスワードが一致しません。');
  await type('パスワード', password);
  await type('【確認】パスワード', password);
  // It is saved, but the answer that says so never comes, and its token serves once.
  await backend.next('customers/new_passwd.json', { fail: 'cut', isDone: true });
  await backend.next('customers/login.json', { fail: 'cut' });
  await press('送信する');
  await finds(/^パスワードの登録を確認できませんでした。/);
  await press('OK');
  await backend.next('customers/new_passwd.json', {
    status: 400,
    body: { ErrorDetail: '期限切れ' },
  });
  await press('送信する');

  await finds('新しいパスワードを登録しました。');
  const places = ['BottomTabs', 'LoginScreen', 'LoginTroubleScreen', 'CompletePassRegistration'];
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(places);
  const change = (await backend.requests('customers/new_passwd.json')).at(-1);
  expect(change?.headers['x-velmora-token']).toBe(token);
  expect(change?.body).not.toHaveProperty('Customer.token');
  await press('ログイン');
  await waitFor(() => expect(front().place).toBe('BingoScreen'));
  expect(getState().auth.userInfo?.email).toBe(email);
});

test.each([
  ['that does not open the account', undefined],
  ['and no connection', { fail: 'cut' }],
] as const)('a new password %s leads to the login', async (_, answer) => {
  if (answer) await backend.next('customers/login.json', answer);
  const paramsLogin = { email, password };
  const params = { loginAction: 'GAME_BINGO' } as const;
  await act(async () => NavigationHelper.navigate('LoginScreen', params));
  await act(async () => NavigationHelper.navigate('CompletePassRegistration', { paramsLogin }));
  await press('ログイン');
  await waitFor(() => expect(front()).toEqual({ place: 'LoginScreen', params }));
  expect(getState().auth.userInfo).toBeNull();
  expect(screen.queryAllByText(/^インターネット接続がありません。/)).toHaveLength(answer ? 1 : 0);
});
