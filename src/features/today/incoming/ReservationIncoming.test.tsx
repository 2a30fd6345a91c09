import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateChatListAction } from '@/data/store/actions/chat';
import { updateDataHomeScreen, updateFeatureFlags } from '@/data/store/actions/stack';
import { setNow } from '@/platform/clock';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { IncomingReservation } from '@/types/reservation';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    TopScreen: jest.requireActual('./ReservationIncomingComponent').ReservationIncomingComponent,
  }),
);

jest.mock('@/ui/LazyMemberCard', () => ({
  MemberCardFace: jest.requireActual('@/ui/MemberCardFace').MemberCardFace,
}));

const reservation: IncomingReservation = {
  reservation_id: 9001,
  reservation_no: 'R9001',
  reservation_status: 'RESERVED',
  start_datetime: '2027-01-06 10:30:00',
  reservation_products: [{ treatment_minutes: 60 }, { treatment_minutes: '15' }],
  shop_id: 41,
  shop_no: '1301',
  shop_name: '新宿西口店',
  image: { shop_no: '1301', image: 'a.jpg' },
  is_sco: 1,
};

const store = (changes: Partial<IncomingReservation> = {}, loading: 0 | 1 = 0) =>
  dispatch(
    updateDataHomeScreen({
      loading,
      reservations: { reservation_data: [{ ...reservation, ...changes }] },
    }),
  );
const open = async (changes?: Partial<IncomingReservation>, status = 1) => {
  dispatch(updateFeatureFlags({ status }));
  store(changes);
  await render(<App />);
};
// The tab bar has a button of that name too.
const writeToShop = () => pressOn(screen.getAllByText('店舗連絡')[0]);
const CHECK_IN = 'スマート\nチェックイン';
const CHECK_OUT = 'スマート\nチェックアウト';

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await signIn();
});

test.each([
  ['2027-01-06T10:14:00', false],
  ['2027-01-06T10:14:01', true],
  ['2027-01-06T10:40:59', true],
])('check-in at %s for 10:30: %s', async (now, isOpen) => {
  setNow(now);
  await open();
  await press(CHECK_IN);
  if (isOpen) await waitFor(() => expect(front().place).toBe('ScanQRCodeScreen'));
  else expect(screen.getByText('ご予約15分前からチェックインができます。')).toBeOnTheScreen();
});

test('goes once the visit can no longer begin, and stays while the home loads anew', async () => {
  jest.useFakeTimers();
  await open();
  await act(async () => store({}, 1));
  expect(screen.getByText('本日 10:30~11:45 ')).toBeOnTheScreen();
  await act(async () => store());
  setNow('2027-01-06T10:41:00');
  await act(async () => jest.advanceTimersByTime(60_000));
  expect(screen.queryByText(CHECK_IN)).toBeNull();
  jest.useRealTimers();
});

test.each([1, 0])('generation %i: after the treatment comes the payment', async (status) => {
  await open({ reservation_status: 'CHECKED_IN' }, status);
  expect(screen.queryByText(CHECK_IN)).toBeNull();
  expect(screen.queryByText(/キャンセル/)).toBeNull();

  await backend.next('orders/get_order_checkout', {
    status: 400,
    body: { Error: { message: '会計中です。' } },
  });
  await press(CHECK_OUT);
  expect(await screen.findByText('会計中です。')).toBeOnTheScreen();
  await press('OK');
  // Nothing of it may be paid as 0 yen.
  await backend.next('orders/get_order_checkout', { body: { data: { order_id: 5 } } });
  await press(CHECK_OUT);
  await screen.findByText('エラーが発生しました。');
  await press('OK');

  const order = { order_id: 5, total_amount_of_price: 6000, modified: 'm', mst_shop_id: 41 };
  await backend.next('orders/get_order_checkout', { body: { data: order } });
  await press(CHECK_OUT);
  await waitFor(() => expect(front().place).toBe('ReservationsPaymentComponent'));
  expect(front().params).toMatchObject({
    orderId: 5,
    totalAmountPayment: 6000,
    treatmentMinute: 75,
    obj_apply_reward: { value: false },
    totalAquiredBonusPoint: 0,
  });
});

test('a shop without its own check-out has no button for it', async () => {
  await open({ reservation_status: 'CHECKED_IN', is_sco: 0 });
  expect(screen.getByText('新宿西口店')).toBeOnTheScreen();
  expect(screen.queryByText(CHECK_OUT)).toBeNull();
});

test('writes to the shop in the known chat, else in a new one where the shop allows it', async () => {
  await open();
  await backend.next('chats/get_chat_bot_shop_status', { body: {} });
  await writeToShop();
  expect(
    await screen.findByText('この店舗へはお客様からチャットすることが出来ません。'),
  ).toBeOnTheScreen();
  await press('OK');

  await backend.next('chats/get_chat_bot_shop_status', { body: { is_allowed_chat_bot: true } });
  await backend.next('chats/get_data_chat', { body: { data: [] } });
  await writeToShop();
  await waitFor(async () => expect(await backend.requests('chats/get_data_chat')).toHaveLength(1));
  expect(front().place).toBe('TopScreen');

  await act(async () => dispatch(updateChatListAction([{ id: 7, shop_id: '41', shop_no: 1301 }])));
  await writeToShop();
  await waitFor(() => expect(front().place).toBe('ChatDetailScreen'));
  expect(front().params).toMatchObject({ item: { id: 7 } });
});

test('shows the member card, and opens the reservation to change it', async () => {
  await open();
  await press('会員番号\n表示');
  expect(await screen.findByText(/^\d{4} \d{4} \d+$/)).toBeOnTheScreen();
  await pressOn(await screen.findByLabelText('閉じる'));
  await press('変更・\nキャンセル');
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
  expect(front().params).toEqual({
    reservationsID: { id: 9001 },
    reservationIncome: true,
    shopNo: '1301',
  });
});
