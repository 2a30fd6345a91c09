import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { setTingHighLoadFlag } from '@/data/store/actions/stack';
import * as notifications from '@/platform/localNotifications';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';

import { isOn as isFlagOn } from './mailSettings';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    SettingEmailNotificationOn: jest.requireActual('./SettingEmailNotificationOn')
      .SettingEmailNotificationOn,
    SettingEmailIntentionOff: jest.requireActual('./SettingEmailIntentionOff')
      .SettingEmailIntentionOff,
  }),
);

const MAIL = 'べるもらメールマガジン';
const CUSTOMER = 'api/v2/customers.json';
const SETTINGS = 'accounts/add_update_settings.json';
const ask = jest.spyOn(notifications, 'askForNotifications');
const allowed = jest.spyOn(notifications, 'areNotificationsAllowed');
const flip = (label: string, value: boolean) =>
  fireEvent(screen.getByLabelText(label), 'valueChange', value);
const isOn = (label: string) => screen.getByLabelText(label).props.value as boolean;

beforeEach(() => {
  ask.mockResolvedValue(true);
  allowed.mockResolvedValue(false);
});

test('a switch goes on only while the phone lets the app notify', async () => {
  ask.mockResolvedValue(false);
  await signIn('plain', { mailflg: '0' });
  await openScreen('SettingEmailNotificationOn');
  await flip(MAIL, true);
  await screen.findByText('すべての通知設定がオフになっています');
  allowed.mockResolvedValue(true);
  await openScreen('ProfileScreen');
  await openScreen('SettingEmailNotificationOn');
  await waitFor(() => expect(front().place).toMatch(/SettingEmailNotificationOn$/));
  expect(isOn(MAIL)).toBe(false);
});

test('what was saved stands there at once; what could not be read is not sent', async () => {
  await signIn();
  await backend.next('accounts/account_settings.json', { status: 500, body: {} });
  await openScreen('SettingEmailNotificationOn');
  await flip(MAIL, false);
  await press('保存');
  // Before any answer: the screen may be opened again at once.
  expect(getState().auth.userInfo?.mailflg).toBe('0');
  await openScreen('SettingEmailNotificationOn');
  expect(isOn(MAIL)).toBe(false);
  await waitFor(async () => expect(await backend.requests(CUSTOMER)).toHaveLength(2));
  expect(await backend.requests(SETTINGS)).toEqual([]);

  await backend.next(CUSTOMER, {
    status: 400,
    body: { ErrorDetail: '変更できません。' },
    times: 2,
  });
  await flip(MAIL, true);
  await press('保存');
  await screen.findByText('変更できません。');
  await waitFor(() => expect(getState().auth.userInfo?.mailflg).toBe('0'));
  await waitFor(async () => expect(await backend.requests(SETTINGS)).toHaveLength(1));
  await act(() => new Promise(setImmediate));
});

test.each([
  ['the server is overrun', 3, '誠に申し訳ありません。', true],
  ['an answer is no success', 0, 'エラーが発生しました。', false],
])('is told that something was not saved: %s', async (_, app_status, text, isBack) => {
  await signIn();
  await openScreen('SettingEmailNotificationOn');
  await flip(MAIL, false);
  await backend.next(SETTINGS, { status: 204 });
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status })));
  await press('保存');
  await screen.findByText(text);
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 0 })));
  expect(isFlagOn(getState().auth.userInfo?.mailflg)).toBe(isBack);
});
