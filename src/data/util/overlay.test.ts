import { act } from '@testing-library/react-native';

import { register } from '@/data/ports';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openScreen } from '@/testing/App';

import { withOverlay } from './overlay';

jest.mock('@/shell/ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({}));

test('stays while a step that was started inside another one still runs', async () => {
  const overlay = { show: jest.fn(), hide: jest.fn() };
  const unregister = register({ overlay });
  let end = () => {};
  const inner = () => withOverlay(() => new Promise<void>((resolve) => (end = resolve)));

  let started: Promise<void> | undefined;
  await withOverlay(async () => {
    started = inner();
  });
  expect(overlay.hide).not.toHaveBeenCalled();
  end();
  await started;
  expect(overlay.hide).toHaveBeenCalledTimes(1);

  await expect(withOverlay(() => Promise.reject(new Error('500')))).rejects.toThrow('500');
  expect(overlay.hide).toHaveBeenCalledTimes(2);
  unregister();
});

test('goes with its screen, so that nobody who goes back waits for a slow answer', async () => {
  await openScreen('WebViewScreen');
  const overlay = { show: jest.fn(), hide: jest.fn() };
  const unregister = register({ overlay });
  let end = () => {};
  const slow = withOverlay(() => new Promise<void>((resolve) => (end = resolve)));
  await act(async () => NavigationHelper.navigate('NotifiNewScreen'));
  expect(overlay.hide).not.toHaveBeenCalled();
  await act(async () => NavigationHelper.pop(2));
  expect(overlay.hide).toHaveBeenCalledTimes(1);
  end();
  await slow;
  expect(overlay.hide).toHaveBeenCalledTimes(1);
  unregister();
});
