import { act, renderHook } from '@testing-library/react-native';

import { register } from '@/data/ports';
import { useNewest } from '@/data/util/useNewest';

import { useLoadingOverlay } from './useLoading';
import { useSendingLock } from './useSendingLock';

function pending() {
  let resolve = () => {};
  let reject = (_: Error) => {};
  const promise = new Promise<void>((done, fail) => {
    resolve = done;
    reject = fail;
  });
  return { promise, resolve, reject };
}

it('only the newest load counts, and none once the screen has gone', async () => {
  const { result, unmount } = await renderHook(useNewest);
  const isFirst = result.current();
  const isSecond = result.current();
  expect([isFirst(), isSecond()]).toEqual([false, true]);
  await unmount();
  expect(isSecond()).toBe(false);
});

it('a second press sends nothing until the first has ended, also by a failure', async () => {
  const { result } = await renderHook(useSendingLock);
  const first = pending();
  const book = jest.fn(() => first.promise);

  let sent: Promise<unknown> = Promise.resolve();
  await act(async () => {
    sent = result.current.send(book).catch((error: Error) => error.message);
    await result.current.send(book);
  });
  expect(book).toHaveBeenCalledTimes(1);
  expect(result.current.isSending).toBe(true);

  await act(async () => {
    first.reject(new Error('refused'));
    expect(await sent).toBe('refused');
  });
  expect(result.current.isSending).toBe(false);
  await act(() => result.current.send(async () => book.mockClear()));
  expect(book).not.toHaveBeenCalled();
});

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
