import { act, render } from '@testing-library/react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ListPolicy: jest.requireActual('./ListPolicy').ListPolicy,
  }),
);

test.each([
  ['プライバシーポリシー', '/company/policy/?request_from=app'],
  ['利用規約', '/usr/terms/?request_from=app'],
])('%s opens its page in the app', async (label, page) => {
  await render(<App />);
  await act(async () => NavigationHelper.navigate('ListPolicy'));
  await press(label);
  expect(front()).toEqual({
    place: 'WebViewScreen',
    params: { uri: expect.stringContaining(page) },
  });
});
