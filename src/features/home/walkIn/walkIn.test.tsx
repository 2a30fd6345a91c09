import { act, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateDataHomeScreen, updateParamsLoadHome } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { ParamsOf } from '@/navigation/routeParams';
import { setNow } from '@/platform/clock';
import type { CodeScannerProps } from '@/platform/scanner';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';

import { useNearShops } from './useNearShops';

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
  }),
);
jest.mock('../lazyParts', () =>
  jest.requireActual('@/testing/screens').partsOf({
    ExperienceTab: jest.requireActual('../scanner/ExperienceTab').ExperienceTab,
    QrcodeBooking: jest.requireActual('./QrcodeBooking').QrcodeBooking,
  }),
);

const TIME = 'treatment_menu/get_first_reservation_time_of_shop';
const UPDATE = '最短予約可能時間を更新する';
const answerTime = (time: string, more: object = {}) =>
  backend.next(TIME, {
    body: { data: [{ time, is_online: true, product_id: '23101060', color: 'red', ...more }] },
  });
const open = async (tab: 'QrCodeBooking' | 'ExperienceTab') => {
  await render(<App />);
  await act(async () => NavigationHelper.open(['BottomTabs', 'TopScreen', tab]));
};
const see = (text: string) => act(async () => mockCamera.onCode?.(text));

beforeEach(async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  await signIn();
});

test('changed conditions void the time, and a failed question can be asked again', async () => {
  await answerTime('10:20');
  await backend.next('shops/get_available_therapists', {
    body: { data: { male_therapist_count: null, female_therapist_count: '0' } },
  });
  await open('QrCodeBooking');
  await screen.findByText('10:20');
  await waitFor(() => expect(screen.getByRole('radio', { name: '女性' })).toBeDisabled());
  await press('2名');
  await press('男性');
  expect(screen.queryByText('10:20')).toBeNull();
  expect(screen.getByRole('button', { name: '予約確認画面へ進む' })).toBeDisabled();

  await backend.next(TIME, { status: 500 });
  await press(UPDATE);
  await screen.findByText('時間を確認できませんでした');
  await answerTime('11:00');
  await press(UPDATE);
  await screen.findByText('11:00');
  expect((await backend.requests(TIME)).at(-1)?.query).toMatchObject({
    number_of_customers: '2',
    reservation_start_time: '10:02',
  });

  await press('予約確認画面へ進む');
  await waitFor(() => expect(front().place).toBe('ChooseMenuScreen'));
  const { reservations, ...request } = front().params.dataApiConfirmBooking as any;
  expect(request).toMatchObject({ shop_id: 41, shop_no: '1301', reservation_start_time: '11:00' });
  expect(reservations).toHaveLength(2);
  expect(reservations[1]).toMatchObject({ nomination_type: 'MALE', nomination_fee: 100 });
});

test('a full day leads to a cancel waiting', async () => {
  await answerTime('');
  await open('QrCodeBooking');
  await screen.findByText('本日空きなし');
  await press('キャンセル待ちを設定する');
  await waitFor(() => expect(front().place).toBe('NotificationSettingScreen'));
  expect(front().params).toMatchObject({
    fromToTabBookingShopNear: true,
    shopInfoDetail: { id: 41, business_end_time: expect.any(String) },
  });

  // A customer waits once at each shop.
  await answerTime('');
  await act(async () => NavigationHelper.goBack());
  const standing = { id: 5, shop_id: 41 };
  await backend.next('reservations/get_reservation_waiting_by_shop', { body: { data: standing } });
  await press('キャンセル待ちを設定する');
  await press('OK');
  await waitFor(() =>
    expect(front().params).toMatchObject({ modify: true, oldReservation: standing }),
  );
});

test('a full night gives way to the next morning', async () => {
  setNow('2027-01-07T05:50');
  await answerTime('');
  await open('QrCodeBooking');
  await screen.findByText('本日空きなし');
  await answerTime('10:00');
  await act(async () => setNow('2027-01-07T06:01'));
  await screen.findByText('10:00');
});

test('a scanned shop takes the place of those nearby; one that is closed to the customer does not', async () => {
  await open('ExperienceTab');
  await backend.next('shops.json', { body: [{ Shop: { shop_id: '1302', access_shop: 0 } }] });
  await see('https://shop.example/?shop=1302');
  await screen.findByText(/現在この店舗は/);
  await press('戻る');
  expect(front().place).toBe('TopScreen › ExperienceTab');

  await waitFor(
    async () => {
      await see('https://shop.example/?shop=1302');
      expect(front().place).toBe('TopScreen › QrCodeBooking');
    },
    { timeout: 5000, interval: 300 },
  );
  await waitFor(async () =>
    expect((await backend.requests(TIME)).at(-1)?.query).toMatchObject({ shop_id: '42' }),
  );
});

test('who has checked in with the code sees their visit, and no camera that asks for it again', async () => {
  await open('ExperienceTab');
  const start_datetime = '2027-01-06 10:12:00';
  const visit = { shop_no: '1301', reservation_status: 'RESERVED', start_datetime };
  await waitFor(() => expect(getState().stack.dataHome.reservations).toBeDefined());
  await act(async () =>
    dispatch(updateDataHomeScreen({ loading: 0, reservations: { reservation_data: [visit] } })),
  );
  await see('https://shop.example/?shop=1301');
  await waitFor(() => expect(front().place).toBe('TopScreen › WebViewScreen'));
  const { checkGoBack } = front().params as ParamsOf<'WebViewScreen'>;
  await act(async () => void checkGoBack?.({ url: 'https://checkin.example/disconnect' }));
  expect(front().place).toBe('TopScreen › ReserveTab');
});

test('a scanned shop that could not be read can be asked about again', async () => {
  const Shop = { shop_id: '1302', url_type: '1', access_shop: 1 };
  await open('ExperienceTab');
  await backend.next('shops.json', { body: [{ Shop }] });
  await backend.next('shops/get_pos_shop.json', { status: 500 });
  await see('https://shop.example/?shop=1302');
  await screen.findByText('時間を確認できませんでした');
  await answerTime('11:20');
  await press(UPDATE);
  await screen.findByText('11:20');
});

test('a chosen shop stays chosen for as long as it is nearby', async () => {
  dispatch(clearAllDataAuth());
  const { result } = await renderHook(() => useNearShops(), {
    wrapper: ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>,
  });
  const readAfter = async (change: () => unknown, ...shops: number[]) => {
    const data = shops.map((id) => ({ id }));
    await backend.next('shops/get_shops_by_location', { body: { data } });
    await act(async () => void (await change()));
    await waitFor(() => expect(result.current.shops).toEqual(data));
  };
  const goTo = (latitude: number) => () =>
    dispatch(updateParamsLoadHome({ latitude, longitude: 139.7 }));
  await readAfter(goTo(35.681), 41, 42);
  await act(async () => result.current.choose(result.current.shops[1]));
  await readAfter(signIn, 43, 41, 42);
  expect(result.current.shop?.id).toBe(42);
  await readAfter(goTo(35.684), 41, 43, 42);
  expect(result.current.shop?.id).toBe(42);
  await readAfter(goTo(35.731), 51, 42);
  expect(result.current.shop?.id).toBe(51);
});
