import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { paypayTransactionFinishReservation } from '@/data/api/payments';
import { getCheckOut } from '@/data/api/reservations';
import { getReservationIncomingAction, setTingHighLoadFlag } from '@/data/store/actions/stack';
import { selectIncoming } from '@/data/store/selectors';
import { payloadOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import * as links from '@/platform/links';
import type { WebLoadEvent } from '@/platform/webView';
import { Environment } from '@/resources/environment';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn, pressTwice, type } from '@/testing/hands';
import { front } from '@/testing/screens';

import { ask } from '../../../../backend/testClient';
import { forgetOpenPayments } from '../ending/memory';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ReservationsPaymentComponent: jest.requireActual('./ReservationsPaymentComponent')
      .ReservationsPaymentComponent,
    CompleteReservationsPayment: jest.requireActual('./CompleteReservationsPayment')
      .CompleteReservationsPayment,
  }),
);

// Nobody waits for a provider here.
jest.mock('@/data/util/timing', () => {
  const timing = jest.requireActual('@/data/util/timing');
  return { ...timing, sleep: (ms: number) => timing.sleep(ms / 100) };
});

const hasApp = jest.spyOn(links, 'hasAppFor');
const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue();

const VISIT = 9000700;
const PAY = 'payments/payment_order';
const PAYPAY = 'payments/create_paypay_url_payment';
const CONFIRMED = 'payments/get_info_payment_order_after_secure';
const CHARGE = '利用チャージポイント';
const BONUS = '利用ボーナス 期間限定ポイント';
const CARD = '登録済みのクレジットカード';
const FAILED = '決済に失敗しました。';
const UNKNOWN = /^決済の結果を確認できませんでした。/;

async function open(params: object = {}) {
  const order = await payloadOf(getCheckOut(backend.customers.treated.id, VISIT));
  await openScreen('ReservationsPaymentComponent', {
    orderId: order?.order_id,
    modifiedOrder: order?.modified,
    totalAmountPayment: order?.total_amount_of_price,
    mstShopId: order?.mst_shop_id,
    productId: order?.product_id,
    totalAquiredBonusPoint: order?.point_order?.totalAquiredBonusPoint,
    ...params,
  });
  await screen.findByText('5,000 pt');
}

async function spend(field: string, points: string) {
  await type(field, points);
  await fireEvent(screen.getByLabelText(field), 'blur');
}

async function takeCoupon(name: string) {
  await press('クーポンを利用する');
  await pressOn(await screen.findByLabelText(name));
  await press('選択したクーポンを適用する');
}

const isAt = (name: string) => waitFor(() => expect(front().place).toBe(name));
const isPaid = () => isAt('CompleteReservationsPayment');
const sent = async (path = PAY) => (await backend.requests(path)).map(({ body }) => body as any);

/** The page in front goes to an address. */
async function goTo(url: string, event = 'checkOnLoadStart') {
  const tell = front().params[event] as (event: WebLoadEvent) => void;
  await act(async () => tell({ nativeEvent: { url } }));
}

/** What the customer does on PayPay's page, before it ends. */
async function onPayPay(step: 'pay' | 'cancel') {
  await isAt('WebViewScreen');
  await ask(
    'GET',
    `${new URL(String(front().params.uri)).pathname.replace('/pay/', '/do/')}/${step}`,
  );
}

beforeEach(async () => {
  await signIn('treated');
  await forgetOpenPayments();
});

describe('amounts', () => {
  test.each(['points first', 'coupon first'])(
    '%s: all parts add up to the price',
    async (order) => {
      await open();
      const points = async () => {
        await spend(BONUS, '500');
        await spend(CHARGE, '1000');
      };
      const coupon = () => takeCoupon('60分以上で500円引き');
      for (const step of order === 'points first' ? [points, coupon] : [coupon, points])
        await step();
      expect(await screen.findByText('1,980 円')).toBeOnTheScreen();

      await press(CARD);
      await pressTwice('決済');
      await isPaid();
      expect(await sent()).toEqual([
        expect.objectContaining({
          payment_method: 1,
          card_seq: '0',
          amount: 1980,
          used_charge_point: 1000,
          used_limited_time_bonus_point: 200,
          used_bonus_point: 300,
          rewards: [expect.objectContaining({ reward_item_id: 3000101 })],
        }),
      ]);
    },
  );

  test('a wrong number of points can not be paid; what is only typed counts with the payment', async () => {
    await open();
    await spend(CHARGE, '15');
    expect(screen.getByText('10ポイント刻みで入力してください。')).toBeOnTheScreen();
    expect(screen.getByText('3,965 円')).toBeOnTheScreen();
    await spend(CHARGE, '5010');
    await press('ポイントで決済');
    expect(await screen.findByText(/^チャージポイントが足りません。/)).toBeOnTheScreen();
    await press('OK');

    await spend(CHARGE, '3800');
    await takeCoupon('60分以上で500円引き');
    await press('ポイントで決済');
    expect(await screen.findByText('お支払金額を超過しています')).toBeOnTheScreen();
    await press('戻る');
    expect(await sent()).toEqual([]);

    // The amount that this makes is seen first.
    await type(CHARGE, '3470');
    await press('ポイントで決済');
    expect(await screen.findByText('10 円')).toBeOnTheScreen();
    await spend(CHARGE, '3480');
    expect(await sent()).toEqual([]);
    await press('ポイントで決済');
    await isPaid();
    expect(await sent()).toMatchObject([{ payment_method: 2, amount: 0, used_charge_point: 3480 }]);
    expect(await screen.findByText('ポイント')).toBeOnTheScreen();
  });

  test('a treatment that was booked with coupons names the amount as well', async () => {
    await open({ obj_apply_reward: { value: true } });
    await spend(CHARGE, '1000');
    expect(await screen.findByText('2,980 円')).toBeOnTheScreen();
  });

  test('coupons can be chosen once they are there: before, their list would look empty', async () => {
    const release = await backend.hold('sco_list_coupons');
    const opening = open();
    await waitFor(() => expect(screen.getByText('5,000 pt')).toBeOnTheScreen());
    expect(screen.queryByText('クーポンを利用する')).toBeNull();
    await release();
    await opening;
    await press('クーポンを利用する');
    expect(await screen.findByLabelText('60分以上で500円引き')).toBeOnTheScreen();
  });

  test('points that can not be read are not taken for none', async () => {
    await backend.next('payments/get_point_payment', { status: 500, body: {} });
    await openScreen('ReservationsPaymentComponent', { orderId: VISIT, totalAmountPayment: 3980 });
    expect(await screen.findByText('読み込めませんでした')).toBeOnTheScreen();
    expect(screen.queryByLabelText(CHARGE)).toBeNull();
  });
});

describe('with the registered card', () => {
  beforeEach(async () => {
    await open();
    await press(CARD);
  });

  test('a payment whose answer is lost is found again, and not made twice', async () => {
    await spend(CHARGE, '1000');
    await backend.next(PAY, { isDone: true, fail: 'cut' });
    await press('決済');
    expect(
      await screen.findByText('お支払いは完了しました。予約履歴をご確認ください。'),
    ).toBeOnTheScreen();
    expect(front().place).toBe('HistoryBookingScreen');
    expect(await sent()).toHaveLength(1);
  });

  test('as long as nobody can tell, the next press looks before it pays', async () => {
    await spend(CHARGE, '1000');
    await backend.next(PAY, { isDone: true, fail: 'cut' });
    await backend.next('orders/get_order_history', { status: 500, body: {}, times: 2 });
    await press('決済');
    expect(await screen.findByText(UNKNOWN)).toBeOnTheScreen();
    await press('OK');
    await press('決済');
    expect(await screen.findByText(/^お支払いは完了しました。/)).toBeOnTheScreen();
    expect(await sent()).toHaveLength(1);
  });

  test('while the service is overrun nothing is begun, so there is nothing to ask about later', async () => {
    await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 3 })));
    await press('決済');
    const sorry = screen.queryByText('誠に申し訳ありません。');
    await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 0 })));
    expect(sorry).toBeOnTheScreen();
    await press('OK');
    await press('決済');
    await isAt('GmoWebViewScreen');
    await goTo('https://bank.example/end?status=error', 'checkOnLoadEnd');
    await screen.findByText(FAILED);
  });

  test('the bank asks: a no ends without a payment, a yes is one whatever the server says', async () => {
    await press('決済');
    await isAt('GmoWebViewScreen');
    await goTo('https://bank.example/end?status=error', 'checkOnLoadEnd');
    expect(await screen.findByText(FAILED)).toBeOnTheScreen();
    expect(front().place).toBe('ReservationsPaymentComponent');
    await press('OK');

    await press('決済');
    await isAt('GmoWebViewScreen');
    const result = { order_id: VISIT, total_amount_of_price: '3980', payment_method: 1 };
    await backend.next(CONFIRMED, { status: 400, body: { ErrorDetail: 'まだです。' } });
    await backend.next(CONFIRMED, { body: { data: result } });
    await goTo('https://bank.example/end?status=success&p=K1', 'checkOnLoadEnd');
    await isPaid();
    expect(await sent(CONFIRMED)).toEqual([{ p: 'K1' }, { p: 'K1' }]);
  });

  test('who leaves the page of the bank is not told of a failure that nobody has seen', async () => {
    await press('決済');
    await isAt('GmoWebViewScreen');
    const { params } = front();
    await backend.next('orders/get_order_history', { status: 500, body: {}, times: 2 });
    await act(async () => NavigationHelper.goBack());
    expect(await screen.findByText(UNKNOWN)).toBeOnTheScreen();
    await press('OK');

    // The bank has said yes after all.
    await fetch(`${String(params.uri)}?status=success`);
    await press('決済');
    expect(await screen.findByText(/^お支払いは完了しました。/)).toBeOnTheScreen();
    expect(await sent()).toHaveLength(1);
  });

  test.each([
    [2, 'TOPに戻る', 'TopScreen › ReserveTab'],
    [3, 'OK', 'ReservationsPaymentComponent'],
  ])('refusal %i leads on by "%s"', async (StatusId, button, place) => {
    await spend(CHARGE, '1000');
    await backend.next(PAY, { status: 400, body: { StatusId, ErrorDetail: ['変わりました。'] } });
    await press('決済');
    expect(await screen.findByText('変わりました。')).toBeOnTheScreen();
    await press(button);
    await isAt(place);
    if (StatusId === 3) expect(screen.getAllByText('3,980 円')).toHaveLength(2);
    expect(await sent()).toHaveLength(1);
  });
});

describe('with PayPay', () => {
  const FINISH = () => paypayTransactionFinishReservation();

  beforeEach(async () => {
    hasApp.mockResolvedValue(false);
    await open();
  });

  test('who comes back from its app by himself and presses again pays once', async () => {
    hasApp.mockResolvedValue(true);
    await press('決済');
    await waitFor(() => expect(openUrl).toHaveBeenCalledTimes(1));
    const id = openUrl.mock.lastCall![0].split('/').pop();
    await fetch(`${Environment.API_HOST}/paypay/do/${id}/pay`, { redirect: 'manual' });
    await press('決済');
    await isPaid();
    expect(await sent(PAYPAY)).toHaveLength(1);
  });

  test('its page ends twice, the treatment is paid once and asked for no more', async () => {
    dispatch(getReservationIncomingAction());
    await waitFor(() => expect(selectIncoming(getState())).toHaveLength(1));
    await backend.next('reservations/get_reservation_checkin', { fail: 'none', times: 9 });
    await press('決済');
    await onPayPay('pay');
    const { checkOnLoadStart } = front().params as any;
    await goTo(FINISH());
    await act(async () => checkOnLoadStart({ nativeEvent: { url: FINISH() } }));
    await isPaid();
    expect(selectIncoming(getState())).toEqual([]);
    expect(await sent(PAYPAY)).toHaveLength(1);
    const asked = await sent();
    expect(new Set(asked.map((one) => one.merchant_payment_id)).size).toBe(1);
    expect(asked[0]).toMatchObject({ payment_method: 0, amount: 3980, card_seq: '' });
  });

  test('what PayPay confirms late is asked about before anything else is paid', async () => {
    await backend.next(PAY, { body: { data: [] }, times: 4 });
    await press('決済');
    await onPayPay('pay');
    await goTo(FINISH());
    expect(await screen.findByText(UNKNOWN)).toBeOnTheScreen();
    await press('OK');

    await press(CARD);
    await press('決済');
    await isPaid();
    expect(await screen.findByText('PayPay')).toBeOnTheScreen();
    expect((await sent()).map((one) => one.payment_method)).not.toContain(1);
  });

  test('who cancels there has paid nothing, and can pay in another way', async () => {
    await press('決済');
    await onPayPay('cancel');
    await goTo(FINISH());
    expect(await screen.findByText('決済がキャンセルされました。')).toBeOnTheScreen();
    await press('OK');
    await spend(CHARGE, '3980');
    await press('ポイントで決済');
    await press('もう一度支払う');
    await isPaid();
  });
});
