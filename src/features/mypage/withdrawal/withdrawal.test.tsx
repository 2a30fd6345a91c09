import { TabActions } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { updateHistorySearchStore } from '@/data/store/actions/search';
import { readRecord, writeRecord } from '@/data/util/storedRecord';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { now } from '@/platform/clock';
import { ASYNC_STORAGE_KEY } from '@/resources/constants/app';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { ShopId } from '@/types/base';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    OutGroupScreen: jest.requireActual('./OutGroupScreen').OutGroupScreen,
  }),
);

const HEARING = 'accounts/add_hearing.json';
const tick = async (reason: string) => pressOn(await screen.findByLabelText(reason));
const search = () =>
  act(async () => void dispatch(updateHistorySearchStore({ shop_id: 1 as ShopId })));

/** What lies on the phone beside the store. */
const kept = async () => {
  const records = await Promise.all(Object.values(ASYNC_STORAGE_KEY).map((key) => readRecord(key)));
  return records.flatMap((record) => Object.values(record).flat());
};

beforeEach(async () => {
  await signIn();
  await render(<App />);
  await act(async () => NavigationHelper.navigate('OutGroupScreen'));
});

test('a member says why, confirms, and is gone from the phone', async () => {
  const payment = { customer: getState().auth.userInfo?.customer_id, since: now().getTime() };
  for (const key of Object.values(ASYNC_STORAGE_KEY)) {
    await writeRecord(key, { payments: [payment] });
  }
  await search();
  await act(async () => {
    NavigationHelper.open(['BottomTabs', 'HistoryBookingScreen', 'PastTreatmentDetailsScreen']);
    NavigationHelper.open(['BottomTabs', 'TopScreen', 'OutGroupScreen']);
  });
  await press('退会する');
  expect(screen.queryByText('本当に退会してもよろしいですか？')).toBeNull();

  await tick('その他');
  await fireEvent.changeText(screen.getByLabelText('その他理由'), '引っ越し');
  await tick('その他');
  await tick('店舗が遠くて行けなくなった');
  await press('退会する');
  await press('いいえ');
  expect(await backend.requests(HEARING)).toEqual([]);

  await press('退会する');
  await press('はい');
  await waitFor(() => expect(front().place).toBe('LoginScreen'));
  expect(getState().auth.userInfo?.customer_id).toBeUndefined();
  expect(getState().search.historySearchStore).toEqual([]);
  await waitFor(async () => expect(await kept()).toEqual([]));
  const [{ body }] = await backend.requests(HEARING);
  expect(body).toMatchObject({ Hearing: { too_far_to_go: '1', others: '0', other_text: '' } });

  await act(async () => (front().params.customBackAction as () => void)());
  expect(front().place).toContain('TopScreen');
  expect(front().place).not.toContain('OutGroupScreen');
  await act(async () => NavigationHelper.dispatch(TabActions.jumpTo('HistoryBookingScreen')));
  expect(front().place).toBe('HistoryBookingScreen');
});

test('a refusal is told and keeps the form', async () => {
  await tick('その他');
  await backend.next(HEARING, { status: 400, body: { ErrorDetail: '処理できませんでした。' } });
  await press('退会する');
  await press('はい');
  expect(await screen.findByText('処理できませんでした。')).toBeTruthy();
  await idle();
  expect(getState().auth.userInfo?.customer_id).toBeTruthy();
  expect(screen.getByLabelText('その他')).toBeChecked();
});

test('nothing stays of a member whose answer was lost and whose next request ends the session', async () => {
  await search();
  await tick('その他');
  await backend.next(HEARING, { fail: 'cut', isDone: true });
  const leave = async () => {
    await press('退会する');
    await press('はい');
  };
  await leave();
  await screen.findByText(/^インターネット接続がありません。/);
  await press('OK');
  await idle();
  await leave();
  await screen.findByText('セッション切れ');
  await press('OK');
  await waitFor(() => expect(front().place).not.toContain('OutGroupScreen'));
  expect(getState().auth.userInfo?.customer_id).toBeUndefined();
  expect(getState().search.historySearchStore).toEqual([]);
});
