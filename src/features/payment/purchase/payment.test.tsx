import { act, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import {
  gmoPaymentMemberIdTransaction,
  gmoPaymentTransactionFinish,
  listGifCard,
} from '@/data/api/payments';
import { updateTitleTabView } from '@/data/store/actions/stack';
import { handleOpenSchemesVelmora } from '@/features/links/linkRouter';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { shiftClock } from '@/platform/clock';
import * as links from '@/platform/links';
import type { WebPageProps } from '@/platform/webView';
import { Environment } from '@/resources/environment';
import { openScreen } from '@/testing/App';
import { backend, type SwitchValues } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice } from '@/testing/hands';
import { front } from '@/testing/screens';

import { findLatePayment } from '../ending/latePayments';
import { forgetOpenPayments } from '../ending/memory';
import { receiptTypeOf } from './result.rules';

jest.mock('@/data/util/timing', () => ({
  ...jest.requireActual('@/data/util/timing'),
  sleep: (ms: number) => jest.requireActual('@/data/util/timing').sleep(ms / 100),
}));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ...jest.requireActual('./SelectMoneyPointAndGiftCardScreen'),
    ...jest.requireActual('./BuyGiftCardScreen'),
    ...jest.requireActual('./CompletePaymentScreen'),
    ...jest.requireActual('@/features/links/WebViewScreen'),
    ...jest.requireActual('../history/HistoryRegisterPointScreen'),
    ...jest.requireActual('../handOver/GmoWebViewScreen'),
    ...jest.requireActual('../handOver/SecurityGmo'),
  }),
);

/** What the screens have told the web view. */
let mockView: WebPageProps | undefined;
jest.mock('@/platform/webView', () => ({
  WebPage: (props: WebPageProps) => {
    mockView = props;
    return null;
  },
}));

const PAY_PAY = 'payments/paypay_transaction';
const STORED_CARD = 'payments/gmo_payment_by_member_id';
const success = 'ギフトカードの購入が完了しました。';
const unknown = '決済の結果を確認できませんでした。購入一覧をご確認ください。';
const interrupted = '決済が中断されました。';

/** Presses a link or sends the form of the payment page. Gives the address it leads to. */
async function follow(label: string) {
  await waitFor(() => expect(mockView).toBeDefined());
  const { source } = mockView!;
  const start = 'uri' in source ? source.uri : Environment.API_HOST;
  const text = 'html' in source ? source.html : await (await fetch(source.uri)).text();
  const link = new RegExp(`href="([^"]*)">${label}</a>`).exec(text);
  const address = link?.[1] ?? /<form action="([^"]*)"/.exec(text)?.[1];
  if (address === undefined) throw new Error(`No "${label}" on ${text}`);
  const plain = address.replace(/&#38;/g, '&');
  return (await fetch(new URL(plain, start))).url;
}

/** The same, as the web view tells of it. */
async function pressOnPage(label: string) {
  const url = await follow(label);
  const { onLoadStart, onLoadEnd } = mockView!;
  await act(async () => {
    onLoadStart?.({ nativeEvent: { url } });
    onLoadEnd?.({ nativeEvent: { url } });
  });
}

const leavePage = async () => {
  await waitFor(() => expect(mockView).toBeDefined());
  await act(async () => NavigationHelper.goBack());
};

const hasApp = jest.spyOn(links, 'hasAppFor');
const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue();
let openLink: (url: string) => void;
jest.spyOn(links, 'addLinkListener').mockImplementation((listener) => {
  openLink = listener;
  return () => undefined;
});
beforeEach(() => {
  hasApp.mockResolvedValue(false);
  openUrl.mockClear();
});

const bought = async () => {
  const cards = (await listGifCard(1, '', ''))!.data.data;
  return cards.filter((card) => Number(card.GiftCards.id) > 600).length;
};

const giftCard = { valueMoney: '10000', valueRedirect: 1, valueIdPaymentAmount: 7001 };
const tickets = {
  dataTicket: {
    comboTicket: true,
    product_id: '88001',
    sales_price: 25000,
    receipt_name: '施術回数券 60分×5枚',
    applicable_end_date: '2027-12-31',
    cautions: '返金はできません',
  },
};

async function openPurchase(
  payments: SwitchValues['payments'] = {},
  customer?: 'treated' | 'newcomer',
  params: object = giftCard,
) {
  mockView = undefined;
  await signIn(customer);
  await forgetOpenPayments();
  await backend.switch({ payments });
  await openScreen('BuyGiftCardScreen', params);
}

test('a gift card is paid by PayPay once, however often the button is pressed', async () => {
  await openPurchase();
  await pressTwice('決済する');
  await pressOnPage('支払う');
  expect(await screen.findByText(success)).toBeOnTheScreen();
  expect(screen.getByText('10,000 円')).toBeOnTheScreen();
  expect(screen.getByText('500pt')).toBeOnTheScreen();
  expect(await backend.requests(PAY_PAY)).toHaveLength(1);
  expect(await backend.requests('payments/paypay_transaction_complete')).toMatchObject([
    { body: { charge_type: 0 } },
    { body: { charge_type: 0 } },
  ]);
  expect(await bought()).toBe(1);
});

test('after the first purchase nothing says that there is none', async () => {
  await openPurchase();
  await act(async () => void dispatch(updateTitleTabView({ resValueAll: 0 })));
  await press('決済する');
  await backend.next('gift_cards/list', { status: 502, html: '', delay: 300, times: 9 });
  await pressOnPage('支払う');
  await screen.findByText(success);
  await press('購入一覧');
  await waitFor(() => expect(front().place).toBe('HistoryRegisterPointScreen'));
  expect(screen.queryByText('購入したギフトカードはありません')).toBeNull();
});

test('bought points are in the balance that the home shows', async () => {
  await openPurchase({}, undefined, { ...giftCard, valueRedirect: 3 });
  // Their success says it all.
  await backend.next('gift_cards/check_exprire_date', { text: '' });
  await backend.next('payments/check_allow_payment_amount', { text: '' });
  await press('決済する');
  await pressOnPage('支払う');
  await waitFor(() => expect(getState().auth.userInfo?.current_charge_point).toBe(15000));
});

const pay = () => pressOnPage('支払う');

test.each([
  ['given up on the page', {}, () => pressOnPage('キャンセル'), '決済がキャンセルされました。', 0],
  ['left by the back link', {}, leavePage, 'お支払いが完了していません。', 0],
  ['refused', { refuses: true }, pay, 'お支払いが承認されませんでした。', 0],
  ['confirmed late', { late: 3 }, pay, success, 1],
  ['confirmed after three failures', { broken: 3 }, pay, success, 1],
  ['not confirmed', { late: 99 }, pay, unknown, 0],
])('PayPay: %s', async (_, payments, end, text, charges) => {
  await openPurchase(payments);
  await press('決済する');
  await end();
  expect(await screen.findByText(text)).toBeOnTheScreen();
  expect(await bought()).toBe(charges);
});

test('without a connection the customer is sent to look, and not back to the amounts', async () => {
  await openPurchase({ broken: 4 });
  await press('決済する');
  await pay();
  expect(await screen.findByText(new RegExp(unknown))).toBeOnTheScreen();
  await press('OK');
  await waitFor(() => expect(front().place).toContain('TopScreen'));
});

test('what PayPay confirms late is found before anything else is paid', async () => {
  await openPurchase({ late: 4 });
  await press('決済する');
  await pay();
  await screen.findByText(unknown);
  await press('OK');
  await waitFor(() => expect(front().place).toContain('TopScreen'));
  await act(async () => NavigationHelper.navigate('BuyGiftCardScreen', giftCard));
  await press('決済する');
  expect(await screen.findByText(/^前回のお支払いが完了していました。/)).toBeOnTheScreen();
  expect(screen.getByText(success)).toBeOnTheScreen();
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(await backend.requests(PAY_PAY)).toHaveLength(1);
  expect(await bought()).toBe(1);
});

test.each([
  ['page', '認証する', success, 1],
  ['page', '中断する', interrupted, 0],
  ['page', undefined, 'お支払いが完了していません。', 0],
  ['html', '認証する', success, 1],
  ['html', '中断する', '決済がキャンセルされました。', 0],
  ['none', undefined, success, 1],
] as const)('registered card, bank: %s, %s', async (bank, answer, text, charges) => {
  await openPurchase({ bank }, 'treated');
  await press('登録済みのクレジットカード');
  await press('決済する');
  if (answer) await pressOnPage(answer);
  else if (bank !== 'none') await leavePage();
  expect(await screen.findByText(text)).toBeOnTheScreen();
  expect(await bought()).toBe(charges);
});

test('what the bank has allowed is paid, also when its page was closed by the phone and then refuses', async () => {
  await openPurchase({ bank: 'page' }, 'treated');
  await press('登録済みのクレジットカード');
  await press('決済する');
  await follow('認証する');
  for (const url of ['', `${Environment.CARD_PAYMENT_PAGE_HOST}/3ds?status=fail`]) {
    await act(async () => mockView!.onLoadEnd?.({ nativeEvent: { url } }));
  }
  expect(await screen.findByText(success)).toBeOnTheScreen();
  expect(await bought()).toBe(1);
});

test('a card whose charge gets no answer is not charged again', async () => {
  await openPurchase({ bank: 'none' }, 'treated');
  // So nobody knows what he had before.
  await backend.next('gift_cards/list', { status: 429, body: {} });
  await backend.next(STORED_CARD, { status: 502, html: 'Bad gateway', isDone: true });
  await press('登録済みのクレジットカード');
  await press('決済する');
  expect(await screen.findByText(success)).toBeOnTheScreen();
  // The list that it was found in doesn't tell its bonus.
  expect(screen.queryByText(/^(undefined)?pt$/)).toBeNull();
  expect(await backend.requests(STORED_CARD)).toHaveLength(1);
  expect(await bought()).toBe(1);
});

test('a completion that was done, but whose answer was lost, is no refusal when it comes again', async () => {
  await openPurchase({ late: 0 });
  const complete = 'payments/paypay_transaction_complete';
  await backend.next(complete, { status: 502, html: 'Bad gateway', isDone: true });
  await backend.next(complete, { status: 400, body: { ErrorDetail: '処理済みです。' } });
  await press('決済する');
  await pay();
  expect(await screen.findByText(success)).toBeOnTheScreen();
  expect(await bought()).toBe(1);
});

test('tickets whose charge gets no answer are found among those that the customer holds', async () => {
  await openPurchase({ bank: 'none' }, 'treated', tickets);
  await backend.next('payments/service_ticket_gmo_payment_by_member_id', {
    fail: 'cut',
    isDone: true,
  });
  await press('登録済みのクレジットカード');
  await press('決済する');
  await screen.findByText('商品の購入が完了しました。');
  expect(screen.getByText('25,000 円')).toBeOnTheScreen();
});

test('without a connection a card is not charged for tickets, so there is nothing to ask about later', async () => {
  await openPurchase({ bank: 'none' }, 'treated', tickets);
  await backend.next('payments/get_all_service_ticket', { fail: 'cut' });
  await press('登録済みのクレジットカード');
  await press('決済する');
  await screen.findByText(/^インターネット接続がありません。/);
  await press('OK');
  await press('決済する');
  await screen.findByText('商品の購入が完了しました。');
});

const announced = async () =>
  (await backend.requests('payments/update_payment_amount')).map(({ body }) => body);

/** Gives the id of the amount that was announced for it. */
async function leaveTooEarly() {
  await signIn();
  await forgetOpenPayments();
  await openScreen('SelectMoneyPointAndGiftCardScreen', { source: 1 });
  await pressOn(await screen.findByLabelText('10,000円'));
  await press('購入金額を確定する');
  mockView = undefined;
  await press('決済する');
  const id = Number(front().params.valueIdPaymentAmount);
  await leavePage();
  await press('OK');
  await waitFor(() => expect(front().place).toBe('SelectMoneyPointAndGiftCardScreen'));
  await idle();
  expect(await announced()).not.toContainEqual({ id, status: 2 });
  return id;
}

test('an amount that was paid after all is not taken back', async () => {
  const id = await leaveTooEarly();
  await pay();
  await act(async () => void (await findLatePayment())?.());
  await press('閉じる');
  await act(async () => NavigationHelper.navigate('WebViewScreen', {}));
  await act(async () => NavigationHelper.goBack());
  expect(front().place).toBe('SelectMoneyPointAndGiftCardScreen');
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(await announced()).not.toContainEqual({ id, status: 2 });
});

test('an amount that a link has led away from is taken back at the next choice', async () => {
  await signIn();
  await openScreen('SelectMoneyPointAndGiftCardScreen', { source: 1 });
  await pressOn(await screen.findByLabelText('10,000円'));
  await press('購入金額を確定する');
  await waitFor(() => expect(front().place).toBe('BuyGiftCardScreen'));
  const id = Number(front().params.valueIdPaymentAmount);
  await act(() => handleOpenSchemesVelmora('velmora://launch_app?state=home'));
  await openScreen('SelectMoneyPointAndGiftCardScreen', { source: 1 });
  await waitFor(async () => expect(await announced()).toContainEqual({ id, status: 2 }));
});

test('an amount is taken back only when nobody may pay for it any more', async () => {
  const id = await leaveTooEarly();
  await press('購入金額を確定する');
  await press('もう一度支払う');
  await waitFor(() => expect(front().place).toBe('BuyGiftCardScreen'));
  expect((await announced()).slice(-2)).toEqual([
    { id, status: 2 },
    expect.objectContaining({ amount: '10000' }),
  ]);
});

test('an amount for a gift card that was given up does not stand in the way of points', async () => {
  const id = await leaveTooEarly();
  const buyPoints = async () => {
    await openScreen('SelectMoneyPointAndGiftCardScreen', { source: 3 });
    await pressOn(await screen.findByLabelText('10,000円'));
    await press('購入金額を確定する');
    await waitFor(() => expect(front().place).toBe('BuyGiftCardScreen'));
  };
  await buyPoints();
  expect(await announced()).not.toContainEqual({ id, status: 2 });
  shiftClock(60_000);
  await buyPoints();
  expect(await announced()).toContainEqual({ id, status: 2 });
});

test('nobody takes back what another customer of the phone has announced', async () => {
  const id = await leaveTooEarly();
  const { length } = await announced();
  await act(async () => NavigationHelper.reset());
  await signIn('treated');
  await openScreen('SelectMoneyPointAndGiftCardScreen', { source: 1 });
  await waitFor(async () => expect((await announced()).length).toBeGreaterThan(length));
  await idle();
  expect(await announced()).not.toContainEqual({ id, status: 2 });
});

test('new tickets under another name may be those that a lost answer was about', async () => {
  await openPurchase({ bank: 'none' }, 'treated', tickets);
  await backend.next('payments/service_ticket_gmo_payment_by_member_id', { status: 502, html: '' });
  await backend.next('payments/get_all_service_ticket', { body: { data: [] } });
  const data = [{ order_id: 1, name: '60分の回数券' }];
  await backend.next('payments/get_all_service_ticket', { body: { data }, times: 9 });
  await press('登録済みのクレジットカード');
  await press('決済する');
  await press('OK');
  shiftClock(5 * 60_000);
  await act(async () => NavigationHelper.navigate('BuyGiftCardScreen', tickets));
  await press('決済する');
  expect(await screen.findByText('もう一度支払う')).toBeOnTheScreen();
});

test('a charge that was never made is not taken for the purchase after it', async () => {
  await openPurchase({ bank: 'none' }, 'treated');
  await backend.next(STORED_CARD, { status: 502, html: 'Bad gateway' });
  await press('登録済みのクレジットカード');
  await press('決済する');
  await screen.findByText(unknown);
  await press('OK');
  await waitFor(() => expect(front().place).toContain('TopScreen'));
  await act(async () => NavigationHelper.navigate('BuyGiftCardScreen', giftCard));
  await press('決済する');
  await press('もう一度支払う');
  await pay();
  await screen.findByText(success);
  expect(await findLatePayment()).toBeUndefined();
  expect(await bought()).toBe(1);
});

test('a charge that the browser sends again is made once', async () => {
  await openPurchase({ bank: 'none' }, 'treated');
  const send = async () =>
    (await gmoPaymentMemberIdTransaction({ payment_amount_id: 7, card_seq: '0', amount: 10000 }))!;
  expect((await send()).data).toEqual((await send()).data);
  expect(await bought()).toBe(1);
});

/** The customer pays in PayPay's own app. */
async function payInApp() {
  await waitFor(() => expect(openUrl).toHaveBeenCalled());
  const id = openUrl.mock.lastCall![0].split('/').pop();
  await fetch(`${Environment.API_HOST}/paypay/do/${id}/pay`, { redirect: 'manual' });
}

test("only the app's own link ends a payment in the PayPay app", async () => {
  hasApp.mockResolvedValue(true);
  await openPurchase();
  await press('決済する');
  await payInApp();
  for (const link of ['https://web.example/launch_app?state=home', 'tovaku://reservation']) {
    await act(async () => openLink(link));
  }
  expect(await backend.requests('payments/paypay_transaction_complete')).toHaveLength(0);
  await act(async () => openLink('tovaku://'));
  expect(await screen.findByText(success)).toBeOnTheScreen();
  expect(await bought()).toBe(1);
});

test('a link that is followed leaves the payment page open', async () => {
  await openPurchase();
  await press('決済する');
  await waitFor(() => expect(front().place).toBe('WebViewScreen'));
  await act(() => handleOpenSchemesVelmora('velmora://launch_app?state=customer_info'));
  expect(front().place).toBe('WebViewScreen');
  await pay();
  await screen.findByText(success);
  await act(() => handleOpenSchemesVelmora('velmora://launch_app?state=customer_info'));
  expect(front().place).toContain('TreatmentCustomizeScreen');
});

test('who comes back from the PayPay app by himself and presses again pays once', async () => {
  hasApp.mockResolvedValue(true);
  await openPurchase();
  await press('決済する');
  await waitFor(() => expect(openUrl).toHaveBeenCalledTimes(1));
  // Nothing was paid yet, and he may still do so there.
  await pressTwice('決済する');
  await press('もう一度支払う');
  await waitFor(() => expect(openUrl).toHaveBeenCalledTimes(2));
  await payInApp();
  await press('決済する');
  expect(await screen.findByText(success)).toBeOnTheScreen();
  expect(await backend.requests(PAY_PAY)).toHaveLength(2);
  expect(await bought()).toBe(1);
});

test('who has never bought anything and gave up may pay later without a question', async () => {
  await openPurchase({}, 'newcomer');
  await backend.switch({ flags: { leavesOutEmpty: true } });
  await press('決済する');
  await leavePage();
  await press('OK');
  mockView = undefined;
  shiftClock(60_000);
  await act(async () => NavigationHelper.navigate('BuyGiftCardScreen', giftCard));
  await press('決済する');
  await pay();
  expect(await screen.findByText(success)).toBeOnTheScreen();
});

test('a card page that tells its end twice opens one result', async () => {
  await openPurchase({ endsTwice: true });
  await press('クレジットカードを登録せずに決済');
  await pressOnPage('支払う');
  const { onLoadStart } = mockView!;
  await act(async () => onLoadStart?.({ nativeEvent: { url: gmoPaymentTransactionFinish() } }));
  expect(await screen.findByText(success)).toBeOnTheScreen();
  expect(front().place).toBe('CompletePaymentScreen');
  expect(await backend.requests('payments/gmo_transaction_complete')).toHaveLength(0);
  expect(await bought()).toBe(1);
});

test('a page on which the bank has said no goes away with the message, however that is closed', async () => {
  await openPurchase({}, 'treated');
  await press('登録済みのクレジットカード');
  await press('決済する');
  await pressOnPage('中断する');
  await screen.findByText(interrupted);
  await pressOn(screen.getByLabelText('閉じる'));
  await waitFor(() => expect(front().place).toBe('BuyGiftCardScreen'));
});

test("after the bank's yes nothing says that the payment has failed", async () => {
  await openPurchase({ broken: 99 }, 'treated');
  await press('登録済みのクレジットカード');
  await press('決済する');
  await pressOnPage('認証する');
  await screen.findByText('お支払いは完了しました。購入一覧をご確認ください。');
  expect(await backend.requests('payments/get_gift_card_info_after_secure')).toHaveLength(4);
});

test('service tickets: sold out is told and leaves the choice open, then they are bought', async () => {
  await openPurchase({}, undefined, tickets);
  expect(screen.getByText('返金はできません')).toBeOnTheScreen();
  await backend.next('payments/create_url_payment_service_ticket', {
    status: 400,
    body: { ErrorDetail: 'SERVICE_TICKET_NOT_AVAILABLE' },
  });
  await press('決済する');
  await screen.findByText('回数券不足');
  await press('OK');
  expect(front().place).toBe('BuyGiftCardScreen');
  await press('決済する');
  await pay();
  await screen.findByText('商品の購入が完了しました。');
  expect(screen.getByText('25,000 円')).toBeOnTheScreen();
});

test('with PayPay switched off nothing is sent, and the card still pays', async () => {
  await openPurchase({ bank: 'none' }, 'treated');
  await backend.switch({ flags: { is_allow_payment_paypay: false } });
  await press('決済する');
  await screen.findByText('PayPayでの決済は現在使用できません。');
  await press('OK');
  await backend.next('setting_data/check_flag_high_load_with_flag.json', { status: 500, body: {} });
  await press('決済する');
  await screen.findByText('エラーが発生しました。');
  await press('OK');
  expect(await backend.requests('gift_cards/check_exprire_date')).toHaveLength(0);
  await press('登録済みのクレジットカード');
  await press('決済する');
  expect(await screen.findByText(success)).toBeOnTheScreen();
});

test('a card that could not be read can be read again, also once it was changed', async () => {
  await backend.next('payments/gmo_search_card', { status: 500 });
  await openPurchase({}, 'treated');
  await press('再読み込み');
  await screen.findByText('************4242');
  await press('クレジットカードの登録・削除');
  await backend.next('payments/gmo_search_card', { status: 500 });
  await pressOnPage('登録を削除する');
  await press('再読み込み');
  await waitFor(() => expect(screen.queryByText('再読み込み')).toBeNull());
  expect(screen.queryByText('************4242')).toBeNull();
  expect(front().place).toBe('BuyGiftCardScreen');
});

test('a gift card that was sent from the list of purchases is not sent again', async () => {
  await signIn();
  const card = { id: 502, gift_card_number: '9800000000017', amount: 10000, status: '0' };
  await openScreen('CompletePaymentScreen', { dataInfoNumberCard: card, valueRedirect: 1 });
  expect(screen.getByRole('button', { name: 'ギフトカードを送る' })).toBeEnabled();
  await backend.next('gift_cards/detail', { body: { data: { status: '1' } } });
  await act(async () =>
    NavigationHelper.navigate(
      'CompletePaymentScreen',
      { backHistoryList: true },
      { pop: true, merge: true },
    ),
  );
  await waitFor(() =>
    expect(screen.getByRole('button', { name: 'ギフトカードを送る' })).toBeDisabled(),
  );
  expect(screen.getByText('10,000 円')).toBeOnTheScreen();
});

test('a gift card without its number can not be sent to anybody yet', async () => {
  await signIn();
  const card = { id: 500, gift_card_number: '発行準備中', amount: 10000, status: '0' };
  await openScreen('CompletePaymentScreen', { dataInfoNumberCard: card, valueRedirect: 1 });
  expect(screen.getByRole('button', { name: 'ギフトカードを送る' })).toBeDisabled();
});

test.each([
  ['2', false, 2],
  [0, true, 1],
  [undefined, true, 2],
  ['', false, 1],
])('the receipt of a card with status %s, points %s, has type %s', (status, isPoints, type) => {
  expect(receiptTypeOf({ status }, isPoints)).toBe(type);
});
