import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { press, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ConfirmScreen: jest.requireActual('./ConfirmScreen').ConfirmScreen,
    LoginInfoRegister: jest.requireActual('./LoginInfoRegister').LoginInfoRegister,
    AuthenCodeRegister: jest.requireActual('../activation/AuthenCodeRegister').AuthenCodeRegister,
    EmailAdressChange: jest.requireActual('../activation/EmailAdressChange').EmailAdressChange,
    SMScodeScreen: jest.requireActual('../activation/SMScodeScreen').SMScodeScreen,
  }),
);

const finds = async (text: string | RegExp) =>
  expect(await screen.findByText(text)).toBeOnTheScreen();
const context = {
  loginAction: 'CONFIRM_BOOKING',
  fromScreen: 'Top',
  shop_detail: { id: 5 },
} as const;

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
});

test('a card holder gets a login and proves it by a text message', async () => {
  await act(async () =>
    NavigationHelper.navigate('ConfirmScreen', { ...context, paramsTop: { new_id: 1 } }),
  );
  await type('メンバーズカードNo.', '2780-0555-ABC');
  await press('認証する');
  await finds('会員番号が正しくありません。');
  await type('メンバーズカードNo.', '２７８０-0555-00001');
  await type('店舗で登録した電話番号', '080 1111 2222');
  await press('認証する');

  await finds(/^マイページへログインいただくための/);
  const searches = await backend.requests('customers/auth.json');
  expect(searches.map(({ query }) => query)).toEqual([
    { members_card_no: '', phone_no: '' },
    { members_card_no: '2780055500001', phone_no: '08011112222' },
  ]);
  await type('メールアドレス', 'yuko@example');
  await type('パスワード', 'abcd1234');
  await type('【確認】パスワード', 'abcd');
  await press('希望しない');
  await press('認証する');
  await finds('メールアドレスの形式が正しくありません。');
  await finds('パスワードが一致しません。');
  // Keyboards put a blank behind an address they complete. The login takes none.
  await type('メールアドレス', 'yuko@example.com ');
  await type('【確認】パスワード', 'abcd1234');
  await press('認証する');

  await finds(/仮登録メールを送信しました/);
  const creation = (await backend.requests('api/v2/customers.json')).at(-1);
  expect(creation?.body).toEqual({
    is_new_api: 1,
    Customer: {
      customer_id: 50001,
      email: 'yuko@example.com',
      password: 'abcd1234',
      password_confirm: 'abcd1234',
      phone_no: '08011112222',
      pref_id: '',
      city: '',
      street: '',
      mail_flg: 0,
    },
  });

  await press('戻る');
  await press('認証する');
  await finds(/仮登録メールを送信しました/);
  await press('戻る');
  await type('メールアドレス', 'yuuko@example.com');
  await press('認証する');
  await finds(/仮登録メールを送信しました/);

  // A mistyped address is put right, then the code goes to the phone; both are kept.
  await press('メールアドレス変更');
  await type('新しいメールアドレス', 'ishida');
  await press('送信');
  await finds('メールアドレスの形式が正しくありません。');
  await type('新しいメールアドレス', '<b>ishida@example.com</b> ');
  await press('送信');
  await waitFor(() => expect(front().place).toBe('AuthenCodeRegister'));

  await press('SMS認証をする場合はこちら');
  await type('例）09000001111', '0901234567');
  await press('次へ');
  await finds('11桁の半角数字を入力してください。');
  await type('例）09000001111', '+81 90-1234-5678');
  await press('次へ');
  await finds('09012345678');
  expect((await backend.messages()).texts).toEqual([]);
  await press('送信する');
  await finds('■SMS認証');
  const [text] = (await backend.messages()).texts;
  expect(text.to).toBe('09012345678');

  // The mail has come in after all: its code is none for the phone.
  const ErrorDetail = { Customer: { customer_id: ['認証コードが正しくありません。'] } };
  await backend.next('customers/verify_phone_key.json', { status: 400, body: { ErrorDetail } });
  await type('認証コード', text.code!);
  await press('送信');
  await waitFor(() => expect(front().place).toBe('CompleteRegister'));
  expect(front().params).toEqual({
    email: 'ishida@example.com',
    password: 'abcd1234',
    loginAction: context.loginAction,
    shop_detail: context.shop_detail,
  });
  expect(await backend.requests('customers/verify_phone_key.json')).toHaveLength(1);
});

test('a text message that could not be sent is told, and so is a lost connection', async () => {
  const issue = 'customers/issue_sms_code.json';
  await act(async () => NavigationHelper.navigate('SMScodeScreen', { customer_id: 70001 }));
  const send = async () => {
    await press('次へ');
    await finds('09012345678');
    await press('送信する');
  };
  await type('例）09000001111', '09012345678');

  await backend.next(issue, {});
  await backend.next(issue, { fail: 'cut' });
  await send();
  await waitFor(async () => expect(await backend.requests(issue)).toHaveLength(2));
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  await finds(/^インターネット接続がありません。/);

  await backend.next(issue, {});
  await backend.next(issue, { status: 500, html: 'Bad Gateway' });
  await send();
  await finds(/^SMSの送信に失敗しました。/);
});
