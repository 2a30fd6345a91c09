import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/access';
import { updateUserInfo } from '@/data/store/actions/auth';
import { setTingHighLoadFlag, updateAccountSettingAction } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';

import { TreatmentCustomizeScreen } from './TreatmentCustomizeScreen';

const SETTINGS = 'accounts/account_settings.json';
const SAVE = 'accounts/add_update_settings.json';
const TOUCH = '触らないで欲しい場所のご要望';

const ASK = '強さ加減は都度聞いてほしい';

const choose = async (label: string) => {
  await screen.findByText(label);
  await press(label);
};
const onSaved = jest.fn();
const open = () =>
  render(
    <Provider store={store}>
      <TreatmentCustomizeScreen callBackSubmit={onSaved} />
    </Provider>,
  );
const saved = async () =>
  (await backend.requests(SAVE)).map(({ body }) =>
    (body as any).Setting.settings
      .map((one: Record<string, unknown>) => `${one.setting_id}:${one.setting_value}`)
      .join(' '),
  );
const isOn = (id: number) =>
  getState().stack.accountSetting?.some(
    ({ AccountSetting: one }) => Number(one?.setting_id) === id && Number(one?.setting_value) > 0,
  );

beforeEach(async () => {
  onSaved.mockClear();
  dispatch(updateAccountSettingAction([]));
  await signIn();
});

test('places count only while the switch is on', async () => {
  await open();
  await choose(ASK);
  const flip = (value: boolean) => fireEvent(screen.getByLabelText(TOUCH), 'valueChange', value);
  await flip(true);
  await press('腰');
  await press('保存');
  await waitFor(() => expect(onSaved).toHaveBeenCalledTimes(1));
  expect(isOn(15)).toBe(true);

  await flip(false);
  await press('保存');
  await waitFor(() => expect(onSaved).toHaveBeenCalledTimes(2));
  expect(await saved()).toEqual([
    '32:2 33:1 11:0 12:0 13:0 14:0 15:1 16:0 17:0 18:0',
    '32:2 33:0 11:0 12:0 13:0 14:0 15:0 16:0 17:0 18:0',
  ]);
  expect(isOn(15)).toBe(false);
});

test('a birth date that was added meanwhile is not taken back', async () => {
  await open();
  await choose(ASK);
  await act(async () => void dispatch(updateUserInfo({ birth_date: '1991-02-03' })));
  await press('保存');
  await waitFor(() => expect(onSaved).toHaveBeenCalled());
  const [{ body }] = await backend.requests('accounts/update_accounts.json');
  expect(body).toMatchObject({ birth_date: '1991-02-03' });
});

test('what could not be read cannot be overwritten', async () => {
  await backend.next(SETTINGS, { status: 500, body: {} });
  await open();
  await screen.findByText('もう一度読み込む');
  expect(screen.queryByText('保存')).toBeNull();
  await press('もう一度読み込む');
  expect(await screen.findByText('保存')).toBeTruthy();
});

test('nothing counts as saved while nothing is sent', async () => {
  await open();
  await choose(ASK);
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: '1' })));
  await press('保存');
  await act(() => new Promise(setImmediate));
  expect(onSaved).not.toHaveBeenCalled();
  expect(await saved()).toEqual([]);
});

test('a refused save keeps the screen open; a failed read after a good one does not', async () => {
  await open();
  await screen.findByText('保存');
  await backend.next(SAVE, { status: 400, body: {} });
  await press('保存');
  await waitFor(async () => expect(await saved()).toHaveLength(1));
  expect(onSaved).not.toHaveBeenCalled();

  // Nothing is sent during maintenance, which is no success either.
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 1 })));
  await press('保存');
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  expect(onSaved).not.toHaveBeenCalled();
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 0 })));
  await screen.findByText(ASK);

  await choose(ASK);
  await backend.next(SETTINGS, { status: 500, body: {} });
  await press('保存');
  await waitFor(() => expect(onSaved).toHaveBeenCalled());
  expect(isOn(32)).toBe(true);
});
