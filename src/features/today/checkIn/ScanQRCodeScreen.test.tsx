import { act, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { updateDataHomeScreen } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { ParamsOf } from '@/navigation/routeParams';
import type { CodeScannerProps } from '@/platform/scanner';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';

const mockCamera: Partial<CodeScannerProps> & { isMissing?: boolean } = {};
jest.mock('@/platform/scanner', () => ({
  CodeScanner: (props: CodeScannerProps) => {
    Object.assign(mockCamera, props);
    return mockCamera.isMissing ? props.fallback?.('missing') : props.children;
  },
}));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ScanQRCodeScreen: jest.requireActual('./ScanQRCodeScreen').ScanQRCodeScreen,
  }),
);

jest.mock('@/ui/LazyMemberCard', () => ({
  MemberCardFace: jest.requireActual('@/ui/MemberCardFace').MemberCardFace,
}));

const LOOKUP = 'shops/search_mst_shop.json';
const CODE = 'https://shop.example/?shop=1301';
/** The camera tells of a code many times. */
const see = (text: string) =>
  act(async () => {
    for (let times = 0; times < 3; times++) mockCamera.onCode?.(text);
  });
const lookups = async () => (await backend.requests(LOOKUP)).length;
const page = () => front().params as ParamsOf<'WebViewScreen'>;

const openWith = async (time: string, shop_no = '1301') => {
  const reservation = {
    shop_no,
    shop_name: '渋谷店',
    reservation_status: 'RESERVED',
    start_datetime: `2027-01-06 ${time}:00`,
  };
  dispatch(updateDataHomeScreen({ loading: 0, reservations: { reservation_data: [reservation] } }));
  await openScreen('ScanQRCodeScreen');
};

beforeEach(async () => {
  mockCamera.isMissing = false;
  await signIn();
});

test("the shop's code checks in once, and its page leads home", async () => {
  await openWith('10:12');
  await see('4901234567894');
  expect(screen.getByText('店舗設置のQRではありません。')).toBeOnTheScreen();

  await see(CODE);
  await waitFor(() => expect(front().place).toBe('WebViewScreen'));
  expect(page().uri).toContain('/checkin/?shop_id=41&members_card_no=');
  expect(await lookups()).toBe(1);

  page().checkOnLoadEnd?.({ nativeEvent: { url: 'https://checkin.example/start' } });
  page().checkOnLoadEnd?.({ nativeEvent: { url: 'https://checkin.example/disconnect' } });
  await waitFor(() => expect(front().place).toMatch(/^TopScreen/), { timeout: 3000 });
  await waitFor(() =>
    expect(getState().stack.dataHome.reservations).toEqual({ reservation_data: [] }),
  );
});

test.each([
  ['10:22', '1301', 'ご予約15分前からチェックインができます。', '新しく予約する', 'from_shop=1301'],
  ['09:42', '1301', /受付時間を過ぎています/, '新しく予約する', 'from_shop=1301'],
  ['10:12', '1302', 'ご予約の店舗は「渋谷店」です。', 'この店舗で進む', 'shop_id=41'],
])('reserved for %s at %s: says so before it goes on', async (time, shop, text, button, uri) => {
  await openWith(time, shop);
  await see(CODE);
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(front().place).toBe('ScanQRCodeScreen');
  await press(button);
  await waitFor(() => expect(front().place).toBe('WebViewScreen'));
  expect(page().uri).toContain(uri);
});

test('a code that the server does not know, and a server that fails, are told apart', async () => {
  await openWith('10:12', '99999');
  await see('https://shop.example/?shop=99999');
  await press('OK');
  await waitFor(() => expect(screen.queryByText(/このQRは現在ご利用いただけません/)).toBeNull());

  await backend.next(LOOKUP, { status: 500, body: {} });
  const before = await lookups();
  // The scanner takes a breath first.
  await waitFor(
    async () => {
      await see('https://shop.example/?shop=99999');
      expect(await lookups()).toBe(before + 1);
    },
    { timeout: 4000, interval: 300 },
  );
  expect(await screen.findByText('エラーが発生しました。')).toBeOnTheScreen();
});

test('who goes back while the shop is looked up stays there', async () => {
  await openWith('10:12');
  const release = await backend.hold(LOOKUP, { body: { PosMstShop: { id: 41 } } });
  await see(CODE);
  await act(async () => NavigationHelper.goBack());
  const { place } = front();
  await act(release);
  expect(await lookups()).toBe(1);
  expect(front().place).toBe(place);
});

test('without a camera the member card is at hand', async () => {
  mockCamera.isMissing = true;
  await openWith('10:12');
  await press('会員証を表示');
  expect(await screen.findByLabelText('閉じる')).toBeOnTheScreen();
});

test('reservations that are not known yet are read before anybody is sent to book', async () => {
  await openWith('10:12');
  const { reservations } = getState().stack.dataHome;
  dispatch(updateDataHomeScreen({ reservations, reservationsChanged: true }));
  const checkIn = 'reservations/get_reservation_checkin';
  await backend.next(checkIn, { status: 500 });
  await see(CODE);
  await press('OK');
  expect(front().place).toBe('ScanQRCodeScreen');

  await backend.next(checkIn, { body: reservations });
  await waitFor(
    async () => {
      await see(CODE);
      expect(page().uri).toContain('/checkin/?shop_id=41');
    },
    { timeout: 4000 },
  );
});

test('without a reservation the code leads to a booking', async () => {
  await openWith('10:12');
  dispatch(updateDataHomeScreen({}));
  const nothing = { body: { reservation_data: null } };
  await backend.next('reservations/get_reservation_checkin', nothing);
  await see(CODE);
  await waitFor(() => expect(page().uri).toContain('from_shop=1301'));
});
