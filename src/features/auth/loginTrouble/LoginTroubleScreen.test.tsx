import { act, render, screen } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { sendEvent } from '@/platform/analytics';
import { openUrl } from '@/platform/links';
import { App } from '@/testing/App';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/platform/analytics', () => ({ sendEvent: jest.fn(async () => undefined) }));
jest.mock('@/platform/links', () => ({ openUrl: jest.fn(async () => undefined) }));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    LoginTroubleScreen: jest.requireActual('./LoginTroubleScreen').LoginTroubleScreen,
  }),
);

const events = () => jest.mocked(sendEvent).mock.calls.map(([name]) => name);

test('each section leads to its screen, and the inquiry page opens outside the app', async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
  await act(async () => NavigationHelper.navigate('LoginTroubleScreen'));
  expect(screen.queryByText('登録メールアドレスを確認する')).toBeNull();
  await press('登録したメールアドレスを忘れた');
  await press('メールアドレスを変更したい');

  for (const [button, route] of [
    ['パスワードを再設定する', 'ForgotPasswordScreen'],
    ['登録メールアドレスを確認する', 'ForgotEmailScreen'],
    ['メールアドレスを変更する', 'ChangeEmailScreen'],
  ]) {
    await press(button);
    expect(front().place).toBe(route);
    await act(async () => NavigationHelper.goBack());
  }
  await press('>SMSが受信できない方はこちら');
  await press('>上記内容を試してもログインできない場合はこちらからお問い合わせください');
  expect(jest.mocked(openUrl).mock.calls).toEqual([
    [expect.stringMatching(/\/usr\/inquiry\/index$/)],
    [expect.stringMatching(/\/usr\/inquiry\/index$/)],
  ]);
  expect(events()).toEqual([
    'password_reset',
    'email_check',
    'email_change',
    'email_change_sms',
    'login_inquiry',
  ]);

  await press('パスワードがわからない');
  expect(screen.queryByText('パスワードを再設定する')).toBeNull();
});
