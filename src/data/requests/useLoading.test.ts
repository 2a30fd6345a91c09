import { act, renderHook } from '@testing-library/react-native';

import { register } from '@/data/ports';

import { useLoadingOverlay } from './useLoading';

function pending() {
  let resolve = () => {};
  let reject = (_: Error) => {};
  const promise = new Promise<void>((done, fail) => {
    resolve = done;
    reject = fail;
  });
  return { promise, resolve, reject };
}

it('the overlay stays until the last of several loads has ended', async () => {
  const overlay = { show: jest.fn(), hide: jest.fn() };
  register({ overlay });
  const { result } = await renderHook(useLoadingOverlay);
  const [shop, times] = [pending(), pending()];
  await act(async () => {
    void result.current(() => shop.promise);
    void result.current(() => times.promise).catch(() => undefined);
  });
  await act(async () => shop.resolve());
  expect(overlay.show).toHaveBeenCalledTimes(1);
  expect(overlay.hide).not.toHaveBeenCalled();
  await act(async () => times.reject(new Error('timeout')));
  expect(overlay.hide).toHaveBeenCalledTimes(1);
});
