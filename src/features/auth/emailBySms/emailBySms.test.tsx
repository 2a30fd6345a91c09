import { act, render, screen } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { press, type, turn } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ForgotEmailScreen: jest.requireActual('./ForgotEmailScreen').ForgotEmailScreen,
    ChangeEmailScreen: jest.requireActual('./ChangeEmailScreen').ChangeEmailScreen,
    CFCodeChangeEmail: jest.requireActual('./CFCodeChangeEmail').CFCodeChangeEmail,
    ConfirmNewEmail: jest.requireActual('./ConfirmNewEmail').ConfirmNewEmail,
    VerifyEmailSuccess: jest.requireActual('./VerifyEmailSuccess').VerifyEmailSuccess,
  }),
);

const { plain } = backend.customers;
const search = 'customers/change_email_by_sms_auth.json';
const finds = async (text: string | RegExp) =>
  expect(await screen.findByText(text)).toBeOnTheScreen();

async function fill() {
  await type('【必須】電話番号', ' 090-１２３４-5601 ');
  await turn(/^生まれた年/, 2027 - 1980 + 1);
  await turn(/^生まれた月/, 4);
}

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
});

test('a forgotten address is found by a text message, and can be changed from there', async () => {
  const loginAction = 'MYPAGE';
  await act(async () => NavigationHelper.navigate('LoginScreen', { loginAction }));
  await act(async () => NavigationHelper.navigate('ForgotEmailScreen'));
  await type('【必須】電話番号', '09012345601');
  await press('送信する');
  await finds('正しい情報を入力してください。');
  expect(await backend.requests(search)).toEqual([]);

  await fill();
  await type('【必須】電話番号', '09000000000');
  await press('送信する');
  await finds('会員データが存在しません');
  await type('【必須】電話番号', ' 090-１２３４-5601 ');
  await press('送信する');
  await finds('09012345601');
  await press('送信する');

  await finds(/^ご入力いただいた電話番号宛に/);
  const searches = await backend.requests(search);
  expect(searches.map(({ body }) => body)).toEqual([
    { PosCustomer: { phone_no: '09000000000', birth_date: '1980-4-01' } },
    { PosCustomer: { phone_no: '09012345601', birth_date: '1980-4-01' } },
  ]);
  const [text] = (await backend.messages()).texts;
  await type('４桁のコード', '0000');
  await press('送信する');
  await finds('認証コードが正しくありません。');
  await type('４桁のコード', text.code!);
  await press('送信する');

  await finds('登録メールアドレスの確認');
  await finds(plain.email);
  const { token } = front().params;
  await press('パスワードを再設定する');
  expect(front()).toEqual({
    place: 'NewPassRegistration',
    params: { customer_id: plain.id, email: plain.email, token },
  });
  await act(async () => NavigationHelper.goBack());

  await press('メールアドレスを変更する');
  await type('新しいメールアドレス', 'x@blocked.example');
  await press('メールアドレスを変更する');
  await finds('このメールアドレスはご利用いただけません。');
  await type('新しいメールアドレス', 'x');
  await press('メールアドレスを変更する');
  await finds('メールアドレスを正しく入力してください。');
  await type('新しいメールアドレス', '<b>hana@example.com</b>');
  await press('メールアドレスを変更する');
  await finds('認証メール送信完了');
  const [change] = (await backend.requests('customers/send_mail_to_change_mail.json')).slice(-1);
  expect(change.headers['x-velmora-token']).toBe(token);
  await press('OK');
  await finds('hana@example.com');
  expect(screen.queryByText('その他のメニュー')).toBeNull();
  await press('ログイン画面へ進む');
  const params = { loginAction, email: 'hana@example.com' };
  expect(front()).toEqual({ place: 'LoginScreen', params });
});

test('the way to a new address leads over the same steps', async () => {
  await act(async () => NavigationHelper.navigate('ChangeEmailScreen'));
  await fill();
  await press('送信する');
  await finds('09012345601');
  await press('送信する');
  await finds(/^ご入力いただいた電話番号宛に/);
  // A refusal can also come as an answer that has nobody in it.
  const check = 'customers/verify_sms_key_change_email.json';
  await backend.next(check, { body: { ErrorDetail: { Customer: {} } } });
  await type('４桁のコード', '1234');
  await press('送信する');
  await finds('認証コードが正しくありません。');
  await press('送信する');
  await finds('現在のメールアドレス');
  await type('新しいメールアドレス', 'hana@example.com');
  await press('メールアドレスを変更する');
  await finds('認証メール送信完了');
  await press('OK');
  await finds('変更後のメールアドレス');
  await finds('認証完了後、下のボタンでログイン画面へ進んでください。');
});

test('why nobody is found or nothing is sent stands below the form', async () => {
  const refusals: [path: string, detail: object | string, shown: string][] = [
    [search, { black_list_phone_no: 'ご利用いただけません。' }, 'ご利用いただけません。'],
    [search, { black_list_phone_no: '' }, '会員データが存在しません'],
    ['customers/change_email_send_sms.json', '送信できません。', '送信できません。'],
  ];
  await act(async () => NavigationHelper.navigate('ChangeEmailScreen'));
  await fill();
  for (const [path, ErrorDetail, shown] of refusals) {
    await backend.next(path, { status: 400, body: { ErrorDetail } });
    await press('送信する');
    if (path !== search) {
      await finds('09012345601');
      await press('送信する');
    }
    await finds(shown);
  }
  expect(front().place).toBe('ChangeEmailScreen');
});
