import { act, screen } from '@testing-library/react-native';

import type { CodeScannerProps } from '@/platform/scanner';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { inOwnTime } from '@/testing/ownTime';

const mockCamera: { sees?: CodeScannerProps['onCode'] } = {};
jest.mock('@/platform/scanner', () => ({
  CodeScanner: ({ onCode, children }: CodeScannerProps) => {
    mockCamera.sees = onCode;
    return children;
  },
}));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ConfirmBooking: jest.requireActual('../booking/ConfirmBooking').ConfirmBooking,
  }),
);

const ADD = 'sco_coupon_item_shop';
const APPLY = '選択したクーポンを適用する';
const SCAN = 'QRでクーポンを読み込む';
const NOT_ADDED = 'このQRでクーポンは追加できません。';

const see = (...texts: string[]) =>
  act(async () => texts.forEach((text) => mockCamera.sees?.(text)));
const row = (name: string) => screen.findByLabelText(name);
const added = async () =>
  (await backend.requests(ADD)).map(({ body }) => (body as any).reward_item_id);

beforeEach(async () => {
  await signIn();
  await openScreen('ConfirmBooking', chosenTime());
  await screen.findByText('3,980 円');
  await screen.findByText('ご利用可能なクーポン');
  await press('ご利用可能なクーポン');
  await screen.findByText('メニュー限定クーポン');
});

test('chosen coupons count once they are applied, and can all be taken back', async () => {
  await pressOn(await row('60分以上で500円引き'));
  expect(screen.queryByText('3,480 円')).toBeNull();
  await press(APPLY);
  expect(await screen.findByText('3,480 円')).toBeTruthy();
  expect(screen.queryByText(APPLY)).toBeNull();

  await press('ご利用可能なクーポン');
  await pressOn(await row('60分以上で500円引き'));
  await press(APPLY);
  expect(await screen.findByText('3,980 円')).toBeTruthy();
});

test('a coupon that was released no longer counts for whoever then goes on looking', async () => {
  await pressOn(await row('60分以上で500円引き'));
  await press(APPLY);
  await screen.findByText('3,480 円');
  await backend.next('coupon/validate_reward.json', { body: { data: false } });
  await press('注意事項に同意して予約する');
  await screen.findByText(/以下のクーポンが解除されました/);
  await pressOn(await screen.findByLabelText('閉じる'));
  expect(await screen.findByText('3,980 円')).toBeOnTheScreen();
});

test('a scanned coupon is added once and chosen at once', async () => {
  await press(SCAN);
  await see('https://shop.example/c/5000201', 'https://shop.example/c/5000202', '5000201');
  expect(await row('お友だち紹介 700円引き')).toBeTruthy();
  expect(await screen.findByText('3,280 円')).toBeTruthy();
  expect(await added()).toEqual(['5000201']);
  expect((await backend.requests(ADD))[0].body).toMatchObject({
    mst_shop_id: 41,
    customer_id: backend.customers.plain.id,
    list_mst_product_id: [23101060],
  });
});

test('after whatever goes wrong the scanner reads on', async () => {
  await press(SCAN);
  await see('https://shop.example/');
  expect(await added()).toEqual([]);

  const refusals: [object, string | RegExp][] = [
    [{ body: { status_code: 400, data: { message: '追加済みです' } } }, '追加済みです'],
    [{ status: 500, body: {} }, NOT_ADDED],
    [{ status: 204 }, NOT_ADDED],
  ];
  for (const [answer, message] of refusals) {
    await backend.next(ADD, answer);
    await see('5000201');
    expect(await screen.findByText(message)).toBeTruthy();
    expect(screen.getByText('エラー')).toBeTruthy();
    await inOwnTime(async (pass) => {
      await press('OK');
      // It is still in the picture.
      await see('5000201');
      await pass(2000);
    });
    expect(screen.queryByText('エラー')).toBeNull();
  }
  expect(await added()).toHaveLength(refusals.length);
  await see('5000201');
  expect(await row('お友だち紹介 700円引き')).toBeTruthy();
});

test('the close mark of the scanner leads back to the list', async () => {
  await press(SCAN);
  await pressOn((await screen.findAllByLabelText('閉じる')).at(-1)!);
  expect(await row('60分以上で500円引き')).toBeTruthy();
});
