import { act, renderHook, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch } from '@/data/access';
import { setUpdateApp } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { backend } from '@/testing/backend';

import { isNewerVersion, useVersion } from './useVersion';

jest.mock('@/platform/device', () => ({
  ...jest.requireActual('@/platform/device'),
  appVersion: '3.12.1',
}));
jest.mock('@/platform/appUpdate', () => ({
  updateSource: { platform: 'ios', find: () => 'https://store.example/app' },
}));

it.each([
  ['3.12.2', '3.12.1', true],
  ['3.13.0', '3.12.1', true],
  ['3.12.1', '3.12.1', false],
  ['2.99.99', '3.12.1', false],
  ['3.9.9', '3.12.1', false],
  ['4.0', '3.12.1', false],
  ['4.0.0', '3.12', false],
  ['', '3.12.1', false],
  [undefined, '3.12.1', false],
])('version %s against the installed %s: newer is %s', (server, installed, newer) => {
  expect(isNewerVersion(server, installed)).toBe(newer);
});

it('asks when the home was pulled down, not when the start is over', async () => {
  const CHECK = 'app_updates/check.json';
  await backend.next(CHECK, { body: { version: '3.12.2' } });
  const { result, rerender } = await renderHook(
    ({ enabled }: { enabled: boolean }) => useVersion(enabled),
    {
      initialProps: { enabled: false },
      wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
    },
  );
  await rerender({ enabled: true });
  expect(await backend.requests(CHECK)).toEqual([]);

  await act(async () => dispatch(setUpdateApp('1')));
  await waitFor(() => expect(result.current).toBe('https://store.example/app'));
  expect((await backend.requests(CHECK)).map(({ query }) => query)).toEqual([{ platform: 'ios' }]);
});
