import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/access';
import { getCheckOut } from '@/data/api/reservations';
import { forgetCustomer } from '@/data/session/session';
import { updateDataHomeScreen } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { payloadOf } from '@/data/util/response';
import { sleep } from '@/data/util/timing';
import { forgetOpenPayments } from '@/features/payment/ending/memory';
import { payByApp } from '@/features/payment/purchase/pay';
import { purchaseOf } from '@/features/payment/purchase/purchase';
import { payOrder } from '@/features/payment/treatment/payOrder';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { shiftClock } from '@/platform/clock';
import * as links from '@/platform/links';
import { Environment } from '@/resources/environment';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';
import { offerLazyParts } from '@/ui/lazyPart';
import { isPopupOpen } from '@/ui/popup/host';
import { Popup } from '@/ui/popup/Popup';

import { MainStack } from './navigators';
import { SessionPopups } from './SessionPopups';

jest.mock('@/shell/ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({}));
jest.mock('./screens', () => jest.requireActual('@/features/payment/ending/latePayments'));
// Nobody waits for a provider here.
jest.mock('@/data/util/timing', () => {
  const timing = jest.requireActual('@/data/util/timing');
  return { ...timing, sleep: (ms: number) => timing.sleep(ms / 100) };
});

offerLazyParts(async () => jest.requireMock('./screens'));
jest.spyOn(links, 'hasAppFor').mockResolvedValue(true);
const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue();

const buyGiftCard = () =>
  payByApp(purchaseOf({ valueMoney: '10000', valueRedirect: 1, valueIdPaymentAmount: 7001 }));

async function payTreatment() {
  const order = await payloadOf(getCheckOut(backend.customers.treated.id, 9000700));
  return payOrder({
    order: { order_id: order!.order_id!, modified: order!.modified! },
    method: 'payPay',
    amount: Number(order!.total_amount_of_price),
    points: { used_charge_point: 0, used_bonus_point: 0, used_limited_time_bonus_point: 0 },
    rewards: [],
  });
}

/** The customer is in the PayPay app, from which no way leads back to the payment. */
async function leaveFor(pay: () => Promise<unknown>) {
  openUrl.mockClear();
  void pay();
  await waitFor(() => expect(openUrl).toHaveBeenCalled());
}

async function payInPayPay() {
  const id = openUrl.mock.lastCall![0].split('/').pop();
  await fetch(`${Environment.API_HOST}/paypay/do/${id}/pay`, { redirect: 'manual' });
}

/** The home has loaded. */
async function start(customer: 'treated' | 'plain' = 'treated') {
  await act(async () => forgetCustomer());
  await signIn(customer);
  if (!navigationRef.isReady()) {
    await render(
      <Provider store={store}>
        <NavigationContainer ref={navigationRef}>
          <MainStack />
        </NavigationContainer>
        <SessionPopups />
        <Popup />
      </Provider>,
    );
  }
  await act(async () => {
    const { auth, stack } = getState();
    const search = { ...stack.paramsLoadHome, customer_id: auth.userInfo?.customer_id };
    dispatch(updateDataHomeScreen({ search }));
  });
}

const isQuiet = async () => {
  await act(() => sleep(100_000));
  expect(isPopupOpen()).toBe(false);
};
const asked = async (path: string) => (await backend.requests(path)).length;
const COMPLETION = 'payments/paypay_transaction_complete';
const isAsked = (times: number) => waitFor(async () => expect(await asked(COMPLETION)).toBe(times));

beforeEach(async () => {
  await signIn('treated');
  await forgetOpenPayments();
});

test.each([
  ['a gift card', buyGiftCard, '購入一覧', 'HistoryRegisterPointScreen'],
  ['a treatment', payTreatment, '予約履歴', 'HistoryBookingScreen'],
])(
  '%s that was paid before the app was ended is completed and told once',
  async (_, pay, list, place) => {
    await leaveFor(pay);
    await payInPayPay();
    await start();
    await screen.findByText(`お支払いは完了しました。${list}をご確認ください。`);
    await press('確認する');
    await waitFor(() => expect(front().place).toContain(place));
    await start();
    await isQuiet();
  },
);

test('who comes back from PayPay to another place hears of it there', async () => {
  await start();
  await leaveFor(payTreatment);
  await payInPayPay();
  await act(async () => NavigationHelper.navigate('ShopAllScreen'));
  const before = await asked('reservations/get_nearest_reservation');
  await returnToApp();
  await screen.findByText('お支払いは完了しました。予約履歴をご確認ください。');
  // The home no longer offers to pay.
  await waitFor(async () =>
    expect(await asked('reservations/get_nearest_reservation')).toBeGreaterThan(before),
  );
});

test('who has not paid hears nothing, until he goes back to PayPay and pays', async () => {
  await leaveFor(buyGiftCard);
  await start();
  await isAsked(1);
  await isQuiet();
  expect(await asked(COMPLETION)).toBe(1);
  await payInPayPay();
  await start();
  await screen.findByText(/^お支払いは完了しました。/);
});

test('another customer neither hears of the payment nor takes it away', async () => {
  await leaveFor(buyGiftCard);
  await payInPayPay();
  await start('plain');
  await isQuiet();
  expect(await asked(COMPLETION)).toBe(0);
  await start();
  await screen.findByText(/^お支払いは完了しました。/);
});

test('as long as nobody can tell, each start asks again, for a day', async () => {
  await backend.switch({ payments: { broken: 99 } });
  await leaveFor(buyGiftCard);
  await payInPayPay();
  await start();
  await isAsked(2);
  await isQuiet();
  expect(await asked(COMPLETION)).toBe(2);
  await start();
  await isAsked(4);
  await isQuiet();
  expect(await asked(COMPLETION)).toBe(4);
  shiftClock(24 * 60 * 60 * 1000);
  await start();
  await isQuiet();
  expect(await asked(COMPLETION)).toBe(4);
});
