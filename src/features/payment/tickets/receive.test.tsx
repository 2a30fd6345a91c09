import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { getAllListServiceTicket, shareServiceTicket } from '@/data/api/payments';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { addReceiveServiceTicket } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressTwice, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () => {
  const { createElement, Fragment } = jest.requireActual('react');
  const { registryOf } = jest.requireActual('@/testing/screens');
  const { ReceiveServiceTicket } = jest.requireActual('./ReceiveServiceTicket');
  const { TopScreen: Tabs } = registryOf({}).ScreenRegistry;
  const TopScreen = () =>
    createElement(Fragment, null, createElement(ReceiveServiceTicket), createElement(Tabs));
  return registryOf({ TopScreen });
});

const PASSWORD = '受け取りパスワード';
const ASK = 'パスワード入力';
const WRONG = '認証失敗';
const RECEIVE = 'payments/receive_service_ticket';
const CHECK = 'payments/get_expire_url';
/** One window goes before the next one comes. */
const SLOW = { timeout: 4000 };

/** A ticket of another customer; gives what its link holds. */
async function give(password = '4711') {
  const giver = await signIn('plain');
  const tickets = (await getAllListServiceTicket())!.data.data;
  const given = await shareServiceTicket({
    customer_id: giver.customer_id,
    password,
    number_wrong_password: 0,
    reward_item_id: [tickets[0].reward_item_id],
  });
  await act(async () => void dispatch(clearAllDataAuth()));
  return given!.data.data.url_send_ticket!;
}

const follow = (history_id: string, isGuest = false) =>
  act(
    async () =>
      void dispatch(
        addReceiveServiceTicket({
          history_id,
          show_pass_first: true,
          open_login: isGuest,
          show_popup: true,
        }),
      ),
  );

async function answer(password: string) {
  await screen.findByText(ASK, {}, SLOW);
  await type(PASSWORD, password);
  await press('OK');
}

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
});

test('a guest signs in and takes the ticket, once, and finds it among the coupons', async () => {
  const link = await give();
  await follow(link, true);
  await waitFor(() => expect(front().place).toBe('LoginScreen'));
  await act(async () => NavigationHelper.goBack());
  expect(screen.queryByText(ASK)).toBeNull();

  await signIn('royal');
  await screen.findByText(ASK, {}, SLOW);
  await type(PASSWORD, '47a1');
  await type(PASSWORD, '471');
  await press('OK');
  expect(await backend.requests(RECEIVE)).toEqual([]);
  await type(PASSWORD, '4711');
  await pressTwice('OK');
  await screen.findByText('受け取り完了', {}, SLOW);
  expect(await backend.requests(RECEIVE)).toHaveLength(1);
  expect((await getAllListServiceTicket())!.data.data).toHaveLength(1);

  await press('OK');
  await waitFor(() => expect(front().place).toBe('TopScreen › CouponTab'), SLOW);
});

test('the third wrong password ends the link', async () => {
  const link = await give();
  await signIn('royal');
  await follow(link);
  for (const wrong of ['0000', '0001']) {
    await answer(wrong);
    await screen.findByText(WRONG, {}, SLOW);
    await press('パスワード入力画面へ戻る');
  }
  await answer('0002');
  await screen.findByText(/^間違ったパスワードを複数回/, {}, SLOW);
  await press('OK');
  expect(screen.queryByText('受け取り失敗')).toBeNull();

  await follow(link);
  await screen.findByText('有効期限切れ', {}, SLOW);
});

test('a lost connection is told, and the link can be tried again', async () => {
  const link = await give();
  await signIn('royal');
  await backend.next(CHECK, { fail: 'cut' });
  await follow(link);
  await screen.findByText(/^インターネット接続がありません/, {}, SLOW);
  await press('OK');
  await screen.findByText(ASK, {}, SLOW);
});

test.each([
  ['is lost', { fail: 'cut' }],
  [
    'is that of a second try by the phone itself',
    { status: 400, body: { ErrorDetail: 'RECEIVE_SERVICE_TICKET_FAILED' } },
  ],
] as const)('a ticket has come although its answer %s', async (_, next) => {
  const link = await give();
  await signIn('royal');
  await follow(link);
  await screen.findByText(ASK, {}, SLOW);
  await backend.next(RECEIVE, { ...next, isDone: true });
  await answer('4711');
  await screen.findByText('受け取り完了', {}, SLOW);
});

test('an answer for a customer who has signed out shows nothing', async () => {
  const link = await give();
  await signIn('royal');
  const release = await backend.hold(CHECK, { body: { data: [{}] } });
  await follow(link);
  await act(async () => void dispatch(clearAllDataAuth()));
  await signIn('plain');
  await act(release);
  expect(screen.queryByText(ASK)).toBeNull();
});
