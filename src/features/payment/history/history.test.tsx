import { screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { sendGifCard } from '@/data/api/payments';
import { updateTitleTabView } from '@/data/store/actions/stack';
import { downloadAndOpen } from '@/platform/files';
import { shareText, type Shared } from '@/platform/share';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice } from '@/testing/hands';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';

import { describePurchase } from './purchase.rules';

jest.mock('@/platform/share', () => ({ shareText: jest.fn() }));
jest.mock('@/platform/files', () => ({ downloadAndOpen: jest.fn(async () => undefined) }));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    HistoryRegisterPointScreen: jest.requireActual('./HistoryRegisterPointScreen')
      .HistoryRegisterPointScreen,
    ListHistoryResendScreen: jest.requireActual('./ListHistoryResendScreen')
      .ListHistoryResendScreen,
    CompletePaymentScreen: jest.requireActual('../purchase/CompletePaymentScreen')
      .CompletePaymentScreen,
  }),
);

const LIST = 'gift_cards/list';
const SENT = 'gift_cards/sent';
const REISSUE = 'gift_cards/reissue';

const share = jest.mocked(shareText);
const sheetSays = (outcome: Shared) => share.mockResolvedValueOnce(outcome);
const lastShared = () => share.mock.lastCall?.[0];
const numbers = () => screen.getAllByText(/^98\d{11}$/).map(({ props }) => props.children);
const open = async (params: object = { source: 2 }) => {
  await openScreen('HistoryRegisterPointScreen', params);
  await screen.findAllByText('ギフトカード未送付');
};

beforeEach(async () => {
  share.mockReset();
  await signIn();
});

test.each([
  ['0', '未送付', 'send', 1],
  [1, '送付済', 'resend', 1],
  ['2', 'チャージ済', undefined, 2],
  ['3', '利用済', undefined, 1],
  ['4', '有効期限切れ', undefined, 1],
  ['7', '利用済', 'resend', 1],
])('status %s', (status, text, action, receipt) => {
  const shown = describePurchase({ id: 1, status, created_at: undefined });
  expect(shown).toMatchObject({ receipt, bought: '' });
  expect(shown.status).toContain(text);
  expect(shown.action).toBe(action);
});

describe('a gift card goes to one person only:', () => {
  test('it counts as sent when the customer has really shared it', async () => {
    dispatch(updateTitleTabView({ resValueAll: 6, resValuePurchased: 2 }));
    await open();
    sheetSays('dismissed');
    await press('送付');
    await waitFor(() => expect(share).toHaveBeenCalledTimes(1));

    // Android says the same of a closed sheet.
    sheetSays('unknown');
    await pressTwice('送付');
    await press('まだです');
    expect(share).toHaveBeenCalledTimes(2);
    expect(await backend.requests(SENT)).toEqual([]);

    sheetSays('unknown');
    await press('送付');
    await press('送りました');
    await waitFor(() => expect(screen.getAllByText('再送付')).toHaveLength(2));
    await idle();
    expect((await backend.requests(SENT)).map(({ body }) => body)).toEqual([{ id: 501 }]);
    expect(getState().stack.nameTabView).toEqual({ resValueAll: 6, resValuePurchased: 1 });
    await press('未送付');
    expect(screen.getAllByText('送付')).toHaveLength(1);
    expect(screen.getByText('発行準備中')).toBeOnTheScreen();
  });

  test('while the server does not know it, another press only tells the server', async () => {
    await open();
    await backend.next(SENT, { status: 500, body: {} });
    sheetSays('shared');
    await press('送付');
    await screen.findByText(/「送付済」に変更できませんでした/);
    await press('OK');
    await press('送付');
    await waitFor(() => expect(screen.getAllByText('再送付')).toHaveLength(2));
    expect(share).toHaveBeenCalledTimes(1);
  });

  test('one that was sent from another phone is no longer offered here', async () => {
    await open();
    expect(screen.getAllByText('再送付')).toHaveLength(1);
    await sendGifCard(501);
    await returnToApp();
    await waitFor(() => expect(screen.getAllByText('再送付')).toHaveLength(2));
  });
});

test('a card that gets a new number no longer shows the old one, shared or not', async () => {
  await open();
  const before = numbers();
  await backend.next(REISSUE, { status: 400, body: { ErrorDetail: ['利用済みのカードです。'] } });
  await press('再送付');
  await press('OK');
  await screen.findByText('利用済みのカードです。');
  expect(share).not.toHaveBeenCalled();
  await press('OK');

  sheetSays('dismissed');
  await press('再送付');
  await press('OK');
  await waitFor(() => expect(share).toHaveBeenCalled());
  const number = /show\/(\d+)$/.exec(lastShared() ?? '')?.[1];
  expect(before).not.toContain(number);
  await screen.findByText(number!);
  expect(screen.queryByText(before[1])).toBeNull();
});

test('the list of sent cards asks before one gets a new number', async () => {
  await openScreen('ListHistoryResendScreen');
  await screen.findByText('送付済');
  const [before] = numbers();
  await press('再送付');
  await press('キャンセル');
  expect(await backend.requests(REISSUE)).toEqual([]);
  sheetSays('shared');
  await press('再送付');
  await press('はい');
  await waitFor(() => expect(numbers()).not.toContain(before));
});

test('receipts of cards and points are asked for by their numbers', async () => {
  await open();
  const points = await screen.findByText('チャージポイント番号');
  expect(points).toBeOnTheScreen();
  await pressOn(screen.getAllByText('領収書')[3]);
  await waitFor(() => expect(downloadAndOpen).toHaveBeenCalled(), { timeout: 10_000 });
  const [{ query }] = await backend.requests('receipt_download');
  expect(query.type).toBe('2');
});

test('a list that could not be read says so', async () => {
  await backend.next(LIST, { status: 500, body: {}, times: 2 });
  await openScreen('HistoryRegisterPointScreen', { source: 2 });
  expect(screen.queryByText('購入したギフトカードはありません')).toBeNull();
  await press('もう一度読み込む');
  await screen.findAllByText('ギフトカード未送付');
});

test('a card sent from the list can not be sent again from its purchase', async () => {
  const dataInfoNumberCard = { id: 501, gift_card_number: '9800000009001', status: '0' };
  await openScreen('CompletePaymentScreen', { valueRedirect: 1, dataInfoNumberCard });
  expect(screen.getByRole('button', { name: 'ギフトカードを送る' })).toBeEnabled();
  await press('購入一覧');
  await screen.findAllByText('ギフトカード未送付');
  sheetSays('shared');
  await press('送付');
  await waitFor(() => expect(screen.getAllByText('再送付')).toHaveLength(2));

  await backend.next('gift_cards/detail', { status: 500, body: {} });
  await press('戻る');
  await waitFor(() => expect(front().place).toBe('CompletePaymentScreen'));
  expect(screen.getByRole('button', { name: 'ギフトカードを送る' })).toBeDisabled();
  expect(await backend.requests('gift_cards/detail')).toHaveLength(1);
});
