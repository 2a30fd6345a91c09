import { act, render, screen } from '@testing-library/react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { RouteName } from '@/navigation/routeNames';
import { App } from '@/testing/App';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';

import { versionText } from './version.rules';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ListPolicy: jest.requireActual('./ListPolicy').ListPolicy,
    RuleAndPrivatePolicyScreen: jest.requireActual('./RuleAndPrivatePolicyScreen')
      .RuleAndPrivatePolicyScreen,
    HelpAndSupportScreen: jest.requireActual('../help/HelpAndSupportScreen').HelpAndSupportScreen,
  }),
);

test.each<[RouteName, string, string]>([
  ['ListPolicy', 'プライバシーポリシー', '/company/policy/?request_from=app'],
  ['ListPolicy', '利用規約', '/usr/terms/?request_from=app'],
  ['RuleAndPrivatePolicyScreen', 'プライバシーポリシー', '/company/policy'],
  ['RuleAndPrivatePolicyScreen', 'ご利用規約', '/usr/terms'],
  ['RuleAndPrivatePolicyScreen', '運営会社', '/company/?request_from=app'],
  ['HelpAndSupportScreen', 'お問い合わせフォーム', '/usr/inquiry/index'],
  ['HelpAndSupportScreen', 'FAQ（よくあるご質問）', '/usr/qa'],
])('%s: %s opens its page in the app', async (route, label, page) => {
  await render(<App />);
  await act(async () => NavigationHelper.navigate(route));
  await screen.findByText(label);
  await press(label);
  expect(front().place).toContain('WebViewScreen');
  expect(String(front().params.uri).endsWith(page)).toBe(true);
});

test.each([
  ['3.4.0', '2024-05-17', '3.4.0 / 24.05.17.1'],
  ['3.4.0', '2025-01-05', '3.4.0 / 25.01.05.1'],
  ['3.4.0', '', '3.4.0'],
])('version %s built %s reads %s', (version, built, text) => {
  expect(versionText(version, built)).toBe(text);
});
