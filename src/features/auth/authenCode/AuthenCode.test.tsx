import { act, render, screen, waitFor } from '@testing-library/react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { press, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    AuthenCode: jest.requireActual('./AuthenCode').AuthenCode,
  }),
);

const path = 'accounts/verify_key_change_email.json';
const data = { id: 90001, new_email: 'new@example.com', email: 'old@example.com' };

test('a changed address counts once its code is typed, and leads back to the profile', async () => {
  await render(<App />);
  await act(async () => NavigationHelper.navigate('DetailProfileScreen'));
  const params = { actionKey: 'CONFIRM_CHANGE_EMAIL', data: { ...data, members_card_no: null } };
  await act(async () => NavigationHelper.navigate('AuthenCode', params));
  expect(screen.getByText(/^認証コードをメールで送信しました/)).toBeOnTheScreen();
  expect(screen.queryByText('メンバーズカードNo.')).toBeNull();

  const activation_key = ['期限が切れています。', 'もう一度お試しください。'];
  await backend.next(path, {
    status: 400,
    body: { ErrorDetail: { Customer: { activation_key } } },
  });
  await type('認証コード', ' 12 ');
  await press('送信する');
  expect(await screen.findByText(activation_key.join('\n'))).toBeOnTheScreen();

  await backend.next(path, { body: {} });
  await type('認証コード', '1234');
  await press('送信する');
  expect(
    await screen.findByText('ご登録のアドレスがnew@example.comに更新されました。'),
  ).toBeOnTheScreen();
  expect((await backend.requests(path)).at(-1)?.body).toEqual({
    id: 90001,
    activation_key: '1234',
    email: 'new@example.com',
    is_new_change_mail: 1,
  });
  await press('OK');
  await waitFor(() => expect(front().place).toBe('TopScreen › DetailProfileScreen'));
});
