import { act, screen, waitFor } from '@testing-library/react-native';

import { getState } from '@/data/access';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';

import { judgingPeriod, loyalProgress, validityText, voiceText } from './profile.rules';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ProfileScreen: jest.requireActual('./ProfileScreen').ProfileScreen,
    TreatmentCustomizeScreen: jest.requireActual(
      '@/features/confirm/treatment/TreatmentCustomizeScreen',
    ).TreatmentCustomizeScreen,
  }),
);

test.each([
  ['2025-06-30T01:00', '2025年1月1日～6月30日'],
  ['2025-07-01T01:00', '2025年7月1日～12月31日'],
  ['2025-12-31T23:59', '2025年7月1日～12月31日'],
])('on %s the minutes count from %s', (today, period) => {
  expect(judgingPeriod(new Date(today))).toBe(period);
});

test.each([
  [{ current_treatment_minutes: 420, minutes_loyal: 1200 }, 0.35, 780, false],
  [{ current_treatment_minutes: 1300, minutes_loyal: 1200 }, 1, 0, true],
  [{ current_treatment_minutes: '900', minutes_loyal: '1200' }, 0.75, 300, false],
  [{ current_treatment_minutes: 1, minutes_loyal: 2, loyal_member: 1 }, 0.5, 1, true],
  [{}, 1, 0, true],
])('progress of %j', (customer, part, missing, isGolden) => {
  expect(loyalProgress(customer)).toMatchObject({ part, missing, isGolden });
});

test('a validity without an end keeps its hyphen', () => {
  expect(validityText({ valid_from: '2027-01-01' })).toBe('2027/1/1-');
});

test.each([
  ['1', '5', '最低限のお声がけ'],
  ['2', '5', '特になし'],
  ['1', '3', 'お声がけの量について追加しましょう'],
])('preference %s of group %s', (setting_value, id, text) => {
  const settings = [{ SettingGroup: { id }, AccountSetting: { setting_id: '32', setting_value } }];
  expect(voiceText(settings)).toBe(text);
});

test('my page leads on, and is gone with the customer', async () => {
  await signIn('royal');
  await openScreen('ProfileScreen');
  expect(await screen.findByText('ロイヤル会員継続まであと')).toBeTruthy();
  await press('特典内容');
  await screen.findByText('ロイヤル会員の特典内容');
  await press('ギフトカード・施術回数券購入');
  expect(front()).toMatchObject({
    place: expect.stringContaining('BuyItemScreen'),
    params: { from: 'Profile' },
  });
  await openScreen('ProfileScreen');
  await press('ログアウト');
  await waitFor(() => expect(getState().auth.userInfo?.customer_id).toBeUndefined());
  expect(screen.queryByText('ログアウト')).toBeNull();
  await act(() => new Promise((done) => setTimeout(done, 100)));
  expect(await backend.requests('customers/remove_device_id.json')).toHaveLength(1);
});

test('a saved preference stands on my page, also when it can’t be read again', async () => {
  await signIn();
  await openScreen('ProfileScreen');
  await screen.findByText('最低限のお声がけ');
  await press('お客様情報');
  await press('強さ加減は都度聞いてほしい');
  await backend.next('accounts/account_settings.json', { status: 500, times: 2 });
  await press('保存');
  await screen.findByText('特になし');
  // No alert either: it would sound as if nothing had been saved.
  await waitFor(async () =>
    expect(await backend.requests('accounts/account_settings.json')).toHaveLength(4),
  );
  await act(() => new Promise((done) => setTimeout(done, 100)));
  expect(screen.queryByText('エラーが発生しました。')).toBeNull();
  expect(screen.queryByText('最低限のお声がけ')).toBeNull();
});
