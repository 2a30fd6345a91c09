import { act, render, screen, waitFor } from '@testing-library/react-native';
import { inspect } from 'node:util';

import { dispatch, getState } from '@/data/access';
import { getCoupons } from '@/data/api/coupons';
import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import { updateTokenFCM } from '@/data/store/actions/search';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import * as analytics from '@/platform/analytics';
import * as documentStore from '@/platform/documentStore';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { idle, press, pressTwice, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    LoginScreen: jest.requireActual('./LoginScreen').LoginScreen,
    AuthenCode: jest.requireActual('../authenCode/AuthenCode').AuthenCode,
    HistoryBookingScreen: (props: { route: object }) => {
      const { LoginScreen } = jest.requireActual('./LoginScreen');
      return <LoginScreen {...props} hiddenBackButton fromHistoryScreen />;
    },
  }),
);

const { plain, blacklisted, notActivated, newAddress } = backend.customers;

async function logIn({ email, password }: { email: string; password: string }) {
  await type('メールアドレス', email);
  await type('パスワード', password);
  await press('ログインする');
}

const sent = async () =>
  (await backend.requests()).map(({ method, path }) => `${method} ${path.split('/').pop()}`);

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  dispatch(updateTokenFCM('push-token'));
  dispatch(updateParamsLoadHome({ first_update_last_treatment: true }));
  RuntimeFlags.isRegisterDeviceId = true;
  await render(<App />);
  await act(async () => NavigationHelper.navigate('LoginScreen', { loginAction: 'USER_INFO' }));
});

test('a login stores the customer and goes on to what asked for it', async () => {
  // Left by someone else on this phone.
  await act(async () => void dispatch(updateUserInfo({ customer_id: 1, anniversary: 'alt' })));
  await type('メールアドレス', ` <b>${plain.email}</b> `);
  await type('パスワード', `${plain.password} `);
  await pressTwice('ログインする');
  await waitFor(() => expect(front().place).toBe('TopScreen › DetailProfileScreen'));

  expect((await sent()).slice(0, 3)).toEqual([
    'POST login.json',
    'GET account_get_info.json',
    'POST fcm_customers.json',
  ]);
  const [login, again] = await backend.requests('customers/login.json');
  expect(login.body).toEqual({ Customer: { email: plain.email, password: plain.password } });
  expect(again).toBeUndefined();
  const { userInfo, settingSuggest } = getState().auth;
  expect(userInfo).toMatchObject({
    customer_id: String(plain.id),
    access_token: expect.any(String),
    email: plain.email,
    uniqueIdDevice: expect.any(String),
  });
  expect(userInfo?.anniversary).not.toBe('alt');
  expect(settingSuggest).toBe(true);
  expect(getState().stack.paramsLoadHome.first_update_last_treatment).toBe(false);
  expect(RuntimeFlags.isRegisterDeviceId).toBe(false);
});

test('no event, no log and no address tells a token or what was typed', async () => {
  const traces = [
    jest.spyOn(analytics, 'sendEvent'),
    jest.spyOn(documentStore, 'addDocument').mockResolvedValue(),
    ...(['log', 'info', 'warn', 'error'] as const).map((level) =>
      jest.spyOn(console, level).mockImplementation(() => undefined),
    ),
  ];
  RuntimeFlags.app_coupon_logs_flag = true;
  await backend.next('fcm_customers.json', { status: 500 });
  await logIn(plain);
  expect(await screen.findByText('エラーが発生しました。')).toBeOnTheScreen();
  await press('ログインする');
  await waitFor(() => expect(front().place).toBe('TopScreen › DetailProfileScreen'));
  await getCoupons();
  await waitFor(() => expect(documentStore.addDocument).toHaveBeenCalled());
  RuntimeFlags.app_coupon_logs_flag = false;

  const addresses = (await backend.requests()).map(({ path, query }) => [path, query]);
  const left = inspect([traces.map(({ mock }) => mock.calls), addresses], { depth: null });
  traces.forEach((trace) => trace.mockRestore());
  expect(left).toContain('login.json');
  const { access_token, refresh_token } = getState().auth.userInfo ?? {};
  for (const secret of [plain.email, plain.password, access_token, refresh_token]) {
    expect(secret).toBeTruthy();
    expect(left).not.toContain(secret);
  }
});

test('a wrong password is told under the field until something is changed', async () => {
  await logIn({ email: plain.email, password: 'other123' });
  const message = 'メールアドレスまたはパスワードが正しくありません。';
  expect(await screen.findByText(message)).toBeOnTheScreen();
  await type('メールアドレス', 'other@example.com');
  expect(screen.queryByText(message)).toBeNull();
});

test('a banned customer reads why', async () => {
  await logIn(blacklisted);
  expect(await screen.findByText(/ログインを制限させていただいております/)).toBeOnTheScreen();
  expect(getState().auth.userInfo).toBeNull();
});

test('an account that is not activated goes to its code', async () => {
  await logIn(notActivated);
  await waitFor(() => expect(front().place).toBe('AuthenCodeRegister'));
  expect(front().params).toEqual({
    email: notActivated.email,
    password: notActivated.password,
    customer_idtmp: notActivated.id,
    members_card_no: expect.stringMatching(/^278/),
    showMemberCardNumber: true,
    isHiddenBtnBack: true,
    // The way on once the code is there.
    loginAction: 'USER_INFO',
    data_params: { loginAction: 'USER_INFO' },
  });
});

test('a new address is verified first, then the login goes on where it was', async () => {
  await logIn(newAddress);
  expect(await screen.findByText(/ご登録いただいた新しいメールアドレスに/)).toBeOnTheScreen();
  await type('認証コード', '0000');
  await press('送信する');
  expect(await screen.findByText('認証コードが正しくありません。')).toBeOnTheScreen();
  expect(getState().auth.userInfo).toBeNull();

  await type('認証コード', '１２３４ ');
  await press('送信する');
  await waitFor(() => expect(front().place).toBe('TopScreen › DetailProfileScreen'));
  expect(getState().auth.userInfo?.email).toBe(newAddress.email);
  // The home still registers this phone.
  expect(RuntimeFlags.isRegisterDeviceId).toBe(true);
});

const account = 'accounts/account_get_info.json';
const withdrawn = { ErrorDetail: { Customer: { id: ['退会済みです。'] } } };
const noConnection = 'インターネット接続がありません。接続設定を確認してください。';

test.each([
  ['customers/login.json', { fail: 'cut' }, noConnection],
  [
    'customers/login.json',
    { body: { AuthCustomer: { customer_id: 1 } } },
    'エラーが発生しました。',
  ],
  [account, { fail: 'cut' }, noConnection],
  [account, { status: 400, body: withdrawn }, '退会済みです。'],
  [account, { body: {} }, 'エラーが発生しました。'],
  ['fcm_customers.json', { status: 500, html: 'Bad Gateway' }, 'エラーが発生しました。'],
] as const)('when %s answers %j nobody is signed in: %s', async (path, answer, told) => {
  await backend.next(path, answer);
  await logIn(plain);
  await waitFor(async () => expect(await backend.requests(path)).toHaveLength(1));
  await idle();
  expect(screen.getByText(told)).toBeOnTheScreen();
  expect(getState().auth.userInfo).toBeNull();
  expect(front().place).toBe('LoginScreen');
  expect(screen.getByLabelText('メールアドレス').props.value).toBe(plain.email);
});

test('the history tab has the login inside and shows itself afterwards', async () => {
  await act(async () => NavigationHelper.navigate('HistoryBookingScreen'));
  expect(screen.queryByText('新規会員登録')).toBeNull();
  await press('予約時の情報で予約を確認する');
  expect(front()).toEqual({ place: 'UserVerifyBookingScreen', params: {} });
  await act(async () => NavigationHelper.goBack());

  await type('メールアドレス', plain.email);
  await type('パスワード', plain.password);
  await press('ログインして確認する');
  await waitFor(() => expect(getState().auth.userInfo?.email).toBe(plain.email));
  await idle();
  expect(front().place).toBe('HistoryBookingScreen');
});

test('an address that comes along is filled in', async () => {
  const shown = () => screen.getByLabelText('メールアドレス').props.value;
  for (const email of ['one@example.com', 'two@example.com']) {
    await act(async () => NavigationHelper.navigate('LoginScreen', { email }));
    expect(shown()).toBe(email);
  }
});

test('the registration takes along what the login was asked for', async () => {
  const menuShopInfo = { value: '60分' };
  const params = { loginAction: 'SHOP_DETAIL_CONFIRM', menuShopInfo, reservationId: 3 } as const;
  await act(async () => NavigationHelper.navigate('LoginScreen', params));
  const report = jest.spyOn(analytics, 'sendEvent');
  await press('新規会員登録');
  expect(report).toHaveBeenCalledWith('r_registration', expect.anything());
  expect(front()).toEqual({
    place: 'RegistryScreen',
    params: { loginAction: 'SHOP_DETAIL_CONFIRM', menuShopInfo, data_params: params },
  });
});
