import { act, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { clearAllDataStack } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn, pressTwice } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    BuyItemScreen: jest.requireActual('./BuyItemScreen').BuyItemScreen,
    SelectMoneyPointAndGiftCardScreen: jest.requireActual('./SelectMoneyPointAndGiftCardScreen')
      .SelectMoneyPointAndGiftCardScreen,
    ComboTicketComponent: jest.requireActual('./ComboTicketComponent').ComboTicketComponent,
  }),
);

const CHECK = 'gift_cards/check_exprire_date';
const ALLOWED = 'payments/check_allow_payment';
const PENDING = 'payments/update_payment_amount';
const PACKAGES = 'gift_cards/get_list_service_ticket';
const CONFIRM = '購入金額を確定する';

const isAt = (place: string) => waitFor(() => expect(front().place).toBe(place));
const queries = async (path: string) => (await backend.requests(path)).map(({ query }) => query);
const announced = async () => (await backend.requests(PENDING)).map(({ body }) => body);
const chooseAmount = async (label: string) => pressOn(await screen.findByLabelText(label));

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
});

test('a guest sees the menu, and signs in before anything else', async () => {
  await openScreen('BuyItemScreen');
  for (const button of ['施術回数券を購入する', 'ギフトカードを購入する', '購入一覧を見る']) {
    await press(button);
    await isAt('LoginScreen');
    await act(async () => NavigationHelper.goBack());
  }
  expect(await queries(CHECK)).toEqual([]);
  expect(await queries('gift_cards/list')).toEqual([]);
});

test.each([
  ['ギフトカードを購入する', { type: '1', allowed: '1', charge_type: 0, valueRedirect: 1 }],
  ['チャージポイントを購入する', { type: '2', allowed: '2', charge_type: 1, valueRedirect: 3 }],
])('%s: up to the payment, and the amount is taken back after it', async (button, codes) => {
  await signIn('plain', { uniqueIdDevice: 'phone-1' });
  // Whether points can be charged is read again by a press.
  await backend.next('payments/check_allow_charge_point', { status: 500 });
  await openScreen('BuyItemScreen');
  await press('もう一度読み込む');
  await screen.findByText('チャージポイントを購入する');
  const release = await backend.hold(PENDING);
  await press(button);
  await isAt('SelectMoneyPointAndGiftCardScreen');
  await act(release);
  await chooseAmount('15,000円');
  await pressTwice(CONFIRM);
  await isAt('BuyGiftCardScreen');

  const amount = '15000';
  expect(await queries(CHECK)).toEqual([
    { type: codes.type, amount: '' },
    { type: codes.type, amount },
  ]);
  expect(await queries(ALLOWED)).toEqual([
    { device_id: 'phone-1', amount, charge_type: codes.allowed },
  ]);
  const { params } = front();
  expect(params).toMatchObject({
    valueRedirect: codes.valueRedirect,
    valueMoney: amount,
    goToTabTop: false,
  });
  await act(async () => NavigationHelper.goBack());
  await waitFor(async () =>
    expect(await announced()).toEqual([
      { id: '', status: 2 },
      { device_id: 'phone-1', amount, charge_type: codes.charge_type },
      { id: params.valueIdPaymentAmount, status: 2 },
    ]),
  );
});

test.each([
  [{ data: { is_allow: false }, reason: '3' }, 'ユーザー情報が見つかりません。'],
  [{ data: { is_allow: false }, reason: 1 }, 'ユーザー情報が見つかりません。'],
  [{ data: { is_allow: false }, reason: '2' }, '決済に失敗しました。'],
])('a device that may not pay: %j', async (body, text) => {
  await signIn();
  await openScreen('SelectMoneyPointAndGiftCardScreen', { source: 1 });
  await backend.next(ALLOWED, { body });
  await chooseAmount('10,000円');
  await press(CONFIRM);
  await screen.findByText(text);
  await press('OK');
  expect(screen.getByRole('button', { name: CONFIRM })).toBeDisabled();
  await chooseAmount('20,000円');
  expect(screen.getByRole('button', { name: CONFIRM })).toBeEnabled();
});

test('what is in the way of an amount is told, also when the answer is lost', async () => {
  await signIn();
  await openScreen('SelectMoneyPointAndGiftCardScreen', { source: 1 });
  await chooseAmount('10,000円');
  await backend.next(CHECK, { status: 400, body: { ErrorDetail: '限度額を超えています' } });
  await press(CONFIRM);
  await screen.findByText('限度額を超えています');
  await press('OK');
  await backend.next(PENDING, { fail: 'cut' });
  await press(CONFIRM);
  await screen.findByText(/インターネット接続がありません/);
  expect(front().place).toBe('SelectMoneyPointAndGiftCardScreen');
});

test('a package is checked with its days, and taken to the payment', async () => {
  await signIn();
  await backend.next(PACKAGES, { status: 500, body: {} });
  await openScreen('ComboTicketComponent', { disableNavbar: true });
  await press('もう一度読み込む');
  const [first] = await screen.findAllByLabelText(/^施術回数券/);
  await pressOn(first);
  await pressOn(first);
  expect(screen.getByRole('button', { name: '商品を選択する' })).toBeDisabled();
  await pressOn(first);

  await backend.next(CHECK, { status: 400, body: {} });
  await press('商品を選択する');
  await screen.findByText('購入回数の制限を超えております');
  await press('OK');
  await press('商品を選択する');
  await isAt('BuyGiftCardScreen');
  const [chosen] = getState().stack.serviceTicketData ?? [];
  expect(front().params).toEqual({
    dataTicket: { ...chosen, comboTicket: true },
    goToTabTop: true,
  });
  expect((await queries(CHECK)).at(-1)).toEqual({
    type: '3',
    amount: '',
    product_id: chosen.product_id,
    start_date: chosen.applicable_start_date,
    end_date: chosen.applicable_end_date,
  });
});
