import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { setTingHighLoadFlag, updateDataHomeScreen } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { LoadingType } from '@/resources/constants/app';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { LoadState } from '@/types/state';

import { HighLoadModal } from './HighLoadModal';

const mockLoadHome = jest.fn();
const mockHome = () => <HighLoadModal loadHome={mockLoadHome} />;
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({ TopScreen: () => mockHome() }),
);
jest.mock('../lazyParts', () =>
  jest.requireActual('@/testing/screens').partsOf({
    HighLoadPanel: jest.requireActual('./HighLoadPanel').HighLoadPanel,
  }),
);

const SORRY = '誠に申し訳ありません。';
const tabs = {
  is_reservation_tab: true,
  is_membership_cert_tab: true,
  is_check_in_tab: true,
  is_coupon_tab: true,
};
const be = (level: number, flags: object = tabs) =>
  act(async () => {
    dispatch(setTingHighLoadFlag({ ...flags, app_status: level, top_flag_high_load: level }));
  });
const reserve = (time: string) => {
  const start_datetime = `2027-01-06 ${time}:00`;
  const reservation = { start_datetime, reservation_status: 'RESERVED', shop_name: '新宿西口店' };
  dispatch(updateDataHomeScreen({ loading: 0, reservations: { reservation_data: [reservation] } }));
};
const fiveMinutesLater = () => act(async () => setNow('2027-01-06T10:07:01'));
const hasRead = () =>
  waitFor(async () => expect(await backend.requests('maintenance.json')).not.toEqual([]));

beforeEach(async () => {
  await signIn();
  dispatch(updateDataHomeScreen({ loading: 0 }));
  mockLoadHome.mockClear();
});

test('covers the home, and only the home, with what is needed at the shop', async () => {
  reserve('10:30');
  await be(2);
  await render(<App />);
  expect(screen.getByText(SORRY)).toBeOnTheScreen();
  expect(screen.queryByText('べるもらのホームページ')).toBeNull();

  await press('チェックイン');
  expect(screen.getByText('10:30 今日')).toBeOnTheScreen();
  await press('スマート\nチェックイン');
  await press('OK');
  await act(async () => reserve('10:12'));
  await press('スマート\nチェックイン');
  await waitFor(() => expect(front().place).toBe('ScanQRCodeScreen'));
  expect(screen.queryByText('10:12 今日')).toBeNull();

  await act(async () => NavigationHelper.goBack());
  await be(3, { ...tabs, is_reservation_tab: false });
  expect(screen.getByText('メンバーズカードNo.')).toBeOnTheScreen();
  await press('チェックイン');
  expect(screen.getByText(/店舗にてセラピストに予約情報を/)).toBeOnTheScreen();
  await be(0);
  expect(screen.queryByText('会員証')).toBeNull();
});

test('what could not be read is not missing, and used coupons are of no use', async () => {
  await render(<App />);
  await be(2);
  await press('チェックイン');
  expect(screen.queryByText('チェックイン可能な予約はございません')).toBeNull();
  const fail = (loading: LoadState) =>
    act(async () => void dispatch(updateDataHomeScreen({ reservationsFailed: true, loading })));
  await fail(LoadingType.Done);
  expect(screen.getByText('読み込めませんでした')).toBeOnTheScreen();
  // A press begins a load, and a second one must not begin it anew.
  await fail(LoadingType.Refreshing);
  expect(screen.queryByText('もう一度読み込む')).toBeNull();
  await fail(LoadingType.Done);
  await press('もう一度読み込む');
  await waitFor(() =>
    expect(screen.getByText('チェックイン可能な予約はございません')).toBeOnTheScreen(),
  );

  // Its answer has coupons, too.
  await waitFor(() => expect(getState().stack.dataHome.loading).toBe(LoadingType.Done));
  await press('クーポン');
  const coupons = [
    { Coupon: { name: '使用済みの券', already_used: 1 } },
    { Coupon: { name: '春の券' } },
  ];
  await act(async () => void dispatch(updateDataHomeScreen({ coupons, couponsFailed: true })));
  expect(screen.getByText('春の券')).toBeOnTheScreen();
  expect(screen.getByText('もう一度読み込む')).toBeOnTheScreen();
  expect(screen.queryByText('使用済みの券')).toBeNull();
});

test.each([
  // [level before, level now, whether the home is loaded]
  [0, 0, true],
  [2, 0, true],
  [1, 0, true],
  [2, 1, false],
  [undefined, 0, false],
] as const)('after level %s and now %i the home loads: %s', async (before, level, loads) => {
  await act(async () => void dispatch(setTingHighLoadFlag({})));
  if (before !== undefined) await be(before);
  await backend.switch({ level });
  await render(<App />);
  await act(async () => NavigationHelper.navigate('ConfirmBooking'));
  await fiveMinutesLater();
  await hasRead();
  await waitFor(() => expect(getState().stack.highloadFlag?.app_status).toBe(level));
  await waitFor(() => expect(mockLoadHome).toHaveBeenCalledTimes(Number(loads)));
  expect(!!getState().stack.maintaintSys?.maintaint_status).toBe(level === 1);
  // A booking goes on.
  expect(front().place).toBe('ConfirmBooking');
});
