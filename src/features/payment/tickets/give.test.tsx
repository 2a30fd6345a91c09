import { act, render, screen, waitFor } from '@testing-library/react-native';

import { getAllListServiceTicket } from '@/data/api/payments';
import { isOnline } from '@/platform/network';
import { shareText } from '@/platform/share';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressTwice, type } from '@/testing/hands';

import { checkSTAvaiable, giveTicket } from './ShareServiceTicket';

jest.mock('@/shell/ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({}));
jest.mock('@/platform/share', () => ({ shareText: jest.fn() }));
jest.mock('@/platform/network', () => ({
  ...jest.requireActual('@/platform/network'),
  isOnline: jest.fn(async () => true),
}));

const PASSWORD = '受け取りパスワード';
const SET = '受け取り用パスワードを設定する';
const GIVE = 'payments/give_service_ticket';
/** One popup goes before the next one comes. */
const SLOW = { timeout: 4000 };

async function firstTicket() {
  await signIn('plain');
  return (await getAllListServiceTicket())!.data.data[0];
}

beforeEach(async () => {
  jest.mocked(shareText).mockClear();
  await render(<App />);
});

test('gives one ticket, once, and sends its link without the password', async () => {
  const ticket = await firstTicket();
  await act(() => checkSTAvaiable(ticket));
  await type(PASSWORD, '471');
  await press(SET);
  await type(PASSWORD, '4711');
  await backend.next(GIVE, {
    isDone: true,
    delay: 100,
    body: { data: { url_send_ticket: 'a1', url_expire_time: 7 } },
  });
  await pressTwice(SET);
  await screen.findByText('設定完了', {}, SLOW);
  const sent = await backend.requests(GIVE);
  expect(sent.map(({ body }) => body)).toEqual([
    expect.objectContaining({ password: '4711', reward_item_id: [ticket.reward_item_id] }),
  ]);

  await press('OK');
  const [text] = jest.mocked(shareText).mock.lastCall!;
  expect(text).toMatch(
    /\(URLは7日間有効\) \n http.*\/launch_app\?state=voucher&service_ticket_id=a1$/,
  );
  expect(text.replace(/:\d+/, '')).not.toContain('4711');
});

test('a ticket that is gone is told before and after its password', async () => {
  const ticket = await firstTicket();
  const reload = jest.fn();
  await act(async () => giveTicket({ data: { item: ticket, type: '2' }, reLoadData: reload }));
  await backend.next(GIVE, { status: 400, body: { ErrorDetail: 'CANT_SHARE_REWARD_ITEM' } });
  await type(PASSWORD, '4711');
  await press(SET);
  await screen.findByText('回数券不足', {}, SLOW);
  await press('OK');
  expect(reload).toHaveBeenCalledTimes(1);

  await act(() => checkSTAvaiable({ reward_item_id: 1 }, reload));
  await screen.findByText('回数券不足');
});

test.each([
  ['without a connection', undefined, 0],
  ['when no link comes back', { body: { data: { url_expire_time: 7 } } }, 1],
  ['when the server fails', { status: 500 }, 1],
])('%s the password is asked for again', async (_, answer, count) => {
  const item = await firstTicket();
  if (answer) await backend.next(GIVE, answer);
  else jest.mocked(isOnline).mockResolvedValueOnce(false);
  await act(async () => giveTicket({ data: { item, type: '2' } }));
  await type(PASSWORD, '4711');
  await press(SET);
  await screen.findByText('設定エラー', {}, SLOW);
  expect(await backend.requests(GIVE)).toHaveLength(count);
  await press('OK');
  await waitFor(() => expect(screen.getByLabelText(PASSWORD).props.value).toBe(''), SLOW);
  expect(shareText).not.toHaveBeenCalled();
});
