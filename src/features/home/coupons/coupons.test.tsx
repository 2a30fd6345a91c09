import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { openCoupons } from '@/data/destinations';
import { onPressLogout } from '@/data/session/session';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { clearAllDataStack, popUpQrLogin } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { CodeScannerProps } from '@/platform/scanner';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn, type } from '@/testing/hands';
import { front } from '@/testing/screens';

const mockCamera: Partial<CodeScannerProps> = {};
jest.mock('@/platform/scanner', () => ({
  CodeScanner: (props: CodeScannerProps) => {
    Object.assign(mockCamera, props);
    return props.children;
  },
}));
jest.mock('@/platform/location', () => jest.requireActual('@/testing/phoneAt').phoneAt());
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    TopScreen: jest.requireActual('../TopScreen').TopScreen,
    CouponDetailScreen: jest.requireActual('@/features/wallet/coupons/CouponDetailScreen')
      .CouponDetailScreen,
    CouponByShop: jest.requireActual('@/features/wallet/coupons/CouponByShop').CouponByShop,
  }),
);
jest.mock('../lazyParts', () =>
  jest.requireActual('@/testing/screens').partsOf({
    HomeCoupons: jest.requireActual('./HomeCoupons').HomeCoupons,
  }),
);

const LIST = 'coupons.json';
const ADD = 'coupon_item_customer.json';
const SCAN = 'QRでクーポンを読み込む';
const NOT_ADDED = 'このQRではクーポンを追加することができません。';

const homeHas = (name: string) =>
  waitFor(() =>
    expect(getState().stack.dataHome.coupons?.map(({ Coupon }) => Coupon?.name)).toContain(name),
  );
const open = async () => {
  await render(<App />);
  await waitFor(() => expect(getState().stack.dataHome.loading).toBe(0));
  await act(async () => openCoupons());
};
const see = (...texts: string[]) =>
  act(async () => texts.forEach((text) => mockCamera.onCode?.(text)));
const added = async () => (await backend.requests(ADD)).map(({ body }) => body);
const closed = (text: string | RegExp) =>
  waitFor(() => expect(screen.queryByText(text)).toBeNull());

beforeEach(() => {
  // The home goes on loading by itself, beside what a test does.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
});

test('coupons that can’t be read again stay, and the customer is told', async () => {
  await signIn();
  await open();
  await screen.findByText('60分以上で500円引き');
  await backend.next(LIST, { status: 500, times: 2 });
  await act(async () => openCoupons());
  await press('予約');
  await press('クーポン');
  await screen.findByText('読み込めませんでした');
  expect(screen.getByText('60分以上で500円引き')).toBeOnTheScreen();
});

test.each([
  ['was used since', { id: '3000107' }, /使用済み$/],
  ['ended since', { id: 1, end_date: '2027-01-05' }, '期限切れ'],
  ['ends today', { id: 1, end_date: '2027-01-06' }, '1'],
])('an old notice of a coupon that %s', async (_, Coupon, text) => {
  await signIn();
  await open();
  await homeHas('はじめての方 300円引き');
  await act(async () => NavigationHelper.navigate('CouponDetailScreen', { item: { Coupon } }));
  await screen.findByText(text);
  expect(screen.queryAllByText(String(Coupon.id))).toHaveLength(text === '1' ? 1 : 0);
});

test('of a coupon that one has twice, the one that was tapped opens', async () => {
  await signIn();
  const Coupon = { id: 1, name: '300円引き', remarks: '<LINE会員>限定' };
  const body = [{ Coupon: { ...Coupon, already_used: true } }, { Coupon }];
  await backend.next(LIST, { body, times: 9 });
  await open();
  await pressOn((await screen.findAllByText('300円引き')).at(-1)!);
  await waitFor(() => expect(front().place).toContain('CouponDetailScreen'));
  expect(screen.getByText('1')).toBeOnTheScreen();
  expect(screen.getByText('●<LINE会員>限定')).toBeOnTheScreen();
});

test('a code in the picture is sent once, and after each refusal the camera reads on', async () => {
  const { customer_id } = await signIn();
  await open();
  await press(SCAN);
  await see('https://shop.example/');
  expect(await added()).toEqual([]);

  await backend.next(ADD, { status: 500, body: {} });
  await see('https://shop.example/c/5000201', 'https://shop.example/c/5000202', '5000201');
  await screen.findByText(NOT_ADDED);
  await see('5000201');
  expect(await added()).toEqual([{ reward_item_id: '5000201', customer_id, password: '' }]);
  await pressOn(screen.getAllByLabelText('閉じる').at(-1)!);
  await closed(NOT_ADDED);

  await waitFor(
    async () => {
      await see('5000201');
      expect(await added()).toHaveLength(2);
    },
    { timeout: 5000 },
  );
  await screen.findByText(/^クーポンが追加されました/);
  await press('OK');
  await screen.findByText(SCAN);
  await homeHas('お友だち紹介 700円引き');
});

test('the code of a link waits for the login, and asks for its password once', async () => {
  await open();
  await act(async () => dispatch(popUpQrLogin({ qrCodeCoupon: '5000202' })));
  expect(await backend.requests('coupon/check_coupons.json')).toHaveLength(0);
  expect(screen.queryByText(SCAN)).toBeNull();

  await signIn();
  await screen.findByText(/^クーポン追加/);
  expect(getState().stack.dataQr.qrCodeCoupon).toBeUndefined();
  await press('OK');
  await type('パスワード\u200B', 'a&b=c');
  await press('OK');
  await screen.findByText('パスワードが正しくありません。');
  const [{ query }] = await backend.requests('coupon/verify_coupons.json');
  expect(query).toEqual({ reward_item_id: '5000202', password: 'a&b=c' });

  await type('パスワード\u200B', '1234');
  await press('OK');
  await screen.findAllByText('イベント会場限定 1,000円引き');
  expect(await added()).toMatchObject([{ reward_item_id: '5000202', password: '1234' }]);
  await press('OK');
  await homeHas('イベント会場限定 1,000円引き');
  expect(await backend.requests('coupon/check_coupons.json')).toHaveLength(1);
});

test.each([
  ['is lost', { fail: 'cut' }],
  [
    'is that of a second try by the phone itself',
    { body: { status_code: 400, data: [{ message: '追加済みです' }] } },
  ],
] as const)('a coupon has been added although the answer %s', async (_, next) => {
  await signIn();
  await open();
  await backend.next(ADD, { ...next, isDone: true });
  await act(async () => dispatch(popUpQrLogin({ qrCodeCoupon: '5000201' })));
  await screen.findByText(/^クーポンが追加されました/);
  await press('OK');
  await homeHas('お友だち紹介 700円引き');
});

test('what comes for a customer who has signed out is neither told nor kept', async () => {
  await signIn();
  await open();
  await press(SCAN);
  const release = await backend.hold(ADD, {});
  await see('5000201');
  await waitFor(async () => expect(await added()).toHaveLength(1));
  await act(async () => onPressLogout());
  await signIn('royal');
  await act(release);
  expect(screen.queryByText(/^クーポンが追加されました/)).toBeNull();
  expect(await added()).toHaveLength(1);
});

test('a coupon shows its bar code, or what to do instead, and the shops that take it', async () => {
  await signIn();
  await open();
  await press('60分以上で500円引き');
  await screen.findByLabelText('3000101');
  await act(async () => NavigationHelper.goBack());
  await press('店頭でお渡しする特典');
  await screen.findByText('受付でお見せください');
  expect(screen.queryByLabelText('3000108')).toBeNull();

  await backend.next('shops/get_available_shops_use_coupon', { status: 500 });
  await press('対象店舗はこちら');
  await press('もう一度読み込む');
  await press('東京都');
  await screen.findByText('新宿西口店');
  expect(front().place).toBe('TopScreen › CouponByShop');
});
