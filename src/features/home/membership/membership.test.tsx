import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { addStoreRegistration } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { showSystemAlert } from '@/platform/systemAlert';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressTwice, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/platform/systemAlert', () => ({ showSystemAlert: jest.fn() }));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    TopScreen: jest.requireActual('./ModalStoreRegistration').ModalStoreRegistration,
  }),
);

const SEND = 'リクエスト送信';
const CHECK = 'shops/check_member_sat';
const ADD = 'shops/add_member_sat';
/** One window goes before the next one comes. */
const SLOW = { timeout: 4000 };
const follow = (open_login = false) =>
  act(async () => void dispatch(addStoreRegistration({ shop_id: '1301', open_login })));

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
});

test('a guest signs in once and then asks the shop, once', async () => {
  setNow('2027-01-06T15:30:00');
  await follow(true);
  await waitFor(() => expect(front().place).toBe('LoginScreen'));
  expect(await backend.requests(CHECK)).toEqual([]);

  await signIn();
  await act(async () => NavigationHelper.goBack());
  await screen.findByText('店舗登録', {}, SLOW);
  await type('番号', '0077');
  await type('名前', ' 山田😀☀  花子 ');
  // A refusal leaves what was typed.
  await backend.next(ADD, { body: { status_code: 404, errors: 'Member is not register' } });
  await press(SEND);
  await waitFor(() => expect(showSystemAlert).toHaveBeenCalledWith('', 'Member is not register'));
  await pressTwice(SEND);
  await screen.findByText('リクエスト送信完了', {}, SLOW);
  const [, sent, ...more] = await backend.requests(ADD);
  expect(more).toEqual([]);
  expect(sent.body).toMatchObject({
    CorporateCustomers: {
      shop_id: '1301',
      customer_no: '0077',
      name: '山田 花子',
      start_date: '2027-01-06 03:30',
    },
  });
  expect(getState().stack.storeRegistration.show).toBe(false);
  await press('OK');

  // The same link once more.
  await follow();
  expect(await screen.findByText('リクエスト申請済みです。', {}, SLOW)).toBeOnTheScreen();
});

test('a check that failed is told, and the next link asks again', async () => {
  await signIn();
  await backend.next(CHECK, { status: 500, body: {} });
  await follow();
  await waitFor(() => expect(showSystemAlert).toHaveBeenCalledWith('', 'エラーが発生しました。'));
  await backend.next(CHECK, { body: { status_code: 400, errors: 'Member is approved' } });
  await follow();
  expect(await screen.findByText('すでにこの店舗は登録済みです。', {}, SLOW)).toBeOnTheScreen();
  await press('OK');
  await waitFor(() => expect(front().place).toMatch(/^TopScreen › ShopDetail/));
});
