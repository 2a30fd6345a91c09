import { renderHook } from '@testing-library/react-native';

import { useNewest } from './useNewest';

it('only the newest load counts, and none once the screen has gone', async () => {
  const { result, unmount } = await renderHook(useNewest);
  const isFirst = result.current();
  const isSecond = result.current();
  expect([isFirst(), isSecond()]).toEqual([false, true]);
  await unmount();
  expect(isSecond()).toBe(false);
});
