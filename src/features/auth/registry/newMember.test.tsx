import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { idle, press, pressTwice, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    RegistryScreen: jest.requireActual('./RegistryScreen').RegistryScreen,
    UserInfoRegister: jest.requireActual('../userInfoRegister/UserInfoRegister').UserInfoRegister,
    AuthenCodeRegister: jest.requireActual('../activation/AuthenCodeRegister').AuthenCodeRegister,
    CompleteRegister: jest.requireActual('../completeRegister/CompleteRegister').CompleteRegister,
  }),
);

const validation = 'pos_customers/validate.json';
const missing = '回答をご選択ください';
const finds = async (text: string | RegExp) =>
  expect(await screen.findByText(text)).toBeOnTheScreen();

async function open(params = {}) {
  await act(async () => NavigationHelper.navigate('RegistryScreen', params));
  await idle();
}

async function fill() {
  await type('フリガナ（姓)', ' タナカ ');
  await type('フリガナ（名)', 'ミドリ');
  await type('電話番号', '０９０-5555-7777');
  await type('メールアドレス', 'midori@example.com');
  await type('パスワード', 'abcd1234');
  await type('パスワードを再入力', 'abcd1234');
}

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
});

test('a new member registers, types the code and is signed in where the login was asked for', async () => {
  await act(async () => NavigationHelper.navigate('LoginScreen', { loginAction: 'SET_ALERT' }));
  await open({ loginAction: 'SET_ALERT', shop_detail: { id: 5 }, paramsTop: { new_id: 3 } });
  await fill();
  await press('女性');
  await press('確認画面へ');
  await waitFor(() => expect(screen.getAllByText(missing)).toHaveLength(2));

  await press('回答を選択してください');
  await press('SNS');
  await press('料金が手ごろ');
  expect(screen.queryByText(missing)).toBeNull();
  // Typed a moment before the button is pressed.
  await fireEvent.changeText((await screen.findAllByDisplayValue('')).at(-1)!, '楽しみです');
  await press('確認画面へ');

  await finds('登録する');
  expect(screen.getAllByText('タナカ ミドリ').at(-1)).toBeOnTheScreen();
  expect(screen.getAllByText('楽しみです').at(-1)).toBeOnTheScreen();
  await pressTwice('登録する');

  await finds(/仮登録メールを送信しました/);
  const [creation, again] = await backend.requests('pos_customers.json');
  expect(again).toBeUndefined();
  const customer = { last_name_kanji: '', first_name_kanji: '', email: 'midori@example.com' };
  expect(creation.body).toEqual({
    Customer: { ...customer, password: 'abcd1234', password_confirm: 'abcd1234', mailflg: 1 },
    PosCustomer: {
      last_name_furigana: 'タナカ',
      first_name_furigana: 'ミドリ',
      gender: 2,
      phone_no: '09055557777',
      birth_date: '1920-01-01',
      zip_code1: '',
      zip_code2: '',
    },
    Survey: [
      { question_id: 11, answer: [{ answer_id: '113', content: '' }] },
      { question_id: 12, answer: [{ answer_id: '122', content: '' }] },
      { question_id: 15, answer: [{ answer_id: null, content: '楽しみです' }] },
    ],
  });

  await type('認証コード', '0000');
  await press('送信');
  await finds('認証コードが正しくありません。');
  // A login would have sent another code, after which this one may no longer count.
  const [mail, another] = (await backend.messages()).mails;
  expect(another).toBeUndefined();
  // The answer that takes the code is lost, and the next try finds it used.
  await backend.next('pos_customers/activate.json', { isDone: true, status: 502, body: {} });
  await type('認証コード', mail.code!);
  await press('送信');
  await press('OK');
  await press('送信');
  await finds(/^本登録が完了しました/);
  // No way back leads into the forms.
  const places = ['BottomTabs', 'LoginScreen', 'CompleteRegister'];
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(places);
  await press('ログイン');
  await waitFor(() =>
    expect(front()).toEqual({ place: 'NotificationSettingScreen', params: { id: 5 } }),
  );
  expect(getState().auth.userInfo?.email).toBe(mail.to);
});

test('the messages of the server stand under their fields until anything changes', async () => {
  await open();
  await press('確認画面へ');
  await finds('フリガナ（姓）を入力してください。');
  await finds('メールアドレスを入力してください。');
  expect(screen.getAllByText(missing)).toHaveLength(2);
  // A second tap takes the choice back.
  await press('男性');
  await press('男性');
  expect(screen.queryByText(/を入力してください。$/)).toBeNull();
  expect(screen.queryByText(missing)).toBeNull();

  const errors = { birth_date: ['日付'], zip_code: ['番号'], gender: ['性別の選択'] };
  await backend.next(validation, { status: 400, body: { ErrorDetail: { PosCustomer: errors } } });
  await press('確認画面へ');
  for (const [message] of Object.values(errors)) await finds(message);
  const [, again] = await backend.requests(validation);
  expect(again.body).toMatchObject({ is_new_app: 1, PosCustomer: { gender: null } });

  // Open questions are known without the server.
  await press('男性');
  await backend.next(validation, { fail: 'cut' });
  await press('確認画面へ');
  await finds(/^インターネット接続がありません。/);
  expect(screen.getAllByText(missing)).toHaveLength(2);
});

test('someone the shops know is asked to go on with the member card', async () => {
  await open({ loginAction: 'MYPAGE' });
  await fill();
  await type('電話番号', '08011112222');
  await press('確認画面へ');
  await finds(/既に登録されている会員情報です。/);
  await press('はい');
  expect(front()).toEqual({ place: 'ConfirmScreen', params: { loginAction: 'MYPAGE' } });
});

test('without a questionnaire and without a connection the form stays, and tells why', async () => {
  const questionnaire = 'surveys/get_data_survey.json';
  await backend.next(questionnaire, { status: 500 });
  await open();
  await finds('アンケート');
  // The chain has none just now.
  await backend.next(questionnaire, { body: { data: [] } });
  await press('もう一度読み込む');
  await idle();
  expect(screen.queryByText('アンケート')).toBeNull();
  await fill();
  await backend.next(validation, { fail: 'cut' });
  await press('確認画面へ');
  await finds(/^インターネット接続がありません。/);
  await idle();
  expect(screen.getByLabelText('フリガナ（姓)').props.value.trim()).toBe('タナカ');

  await press('確認画面へ');
  await finds('登録する');
  expect(front().params).toMatchObject({ survey: [], customer: { email: 'midori@example.com' } });
  await backend.next('pos_customers.json', {
    status: 400,
    body: { ErrorDetail: '登録できません。' },
  });
  await press('登録する');
  await finds('登録できません。');
  await idle();
  // The member is there, though the answer that says so never comes.
  await backend.next('pos_customers.json', { fail: 'cut', isDone: true });
  await press('登録する');
  await finds(/仮登録メールを送信しました/);
  expect(front().params).toMatchObject({
    customer_idtmp: expect.any(Number),
    members_card_no: expect.stringMatching(/^\d+$/),
  });
  expect(await backend.requests('pos_customers.json')).toHaveLength(2);
  await act(async () => NavigationHelper.goBack());
  expect(screen.getByRole('button', { name: '登録する' })).toBeDisabled();
  // The form leads back to the code, which now goes to the right address.
  await press('戻る');
  await type('メールアドレス', 'tanaka@example.com');
  await type('フリガナ（名)', 'ミドリコ');
  await press('確認画面へ');
  await finds(/お名前の変更は、お問い合わせ/);
  await finds(/仮登録メールを送信しました/);
  expect((await backend.messages()).mails.at(-1)?.to).toBe('tanaka@example.com');
  expect(front().params).toMatchObject({ email: 'tanaka@example.com', password: 'abcd1234' });
});
