import { act, renderHook } from '@testing-library/react-native';

import { post } from '@/data/api/request';
import { setTingHighLoadFlag } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { showError } from '@/data/util/popups';

import { useSendingLock } from './useSendingLock';

jest.mock('@/data/util/popups', () => ({
  ...jest.requireActual('@/data/util/popups'),
  showError: jest.fn(),
}));

beforeEach(() => jest.clearAllMocks());

test.each([
  // [level, what the customer wants to do, whether it is told that it can't be done]
  [3, () => post('api/v2/chats/get_data_chat', {}), true],
  [3, async () => undefined, false],
  [1, () => post('api/v2/chats/get_data_chat', {}), false],
])('at level %i a press that comes to nothing is not silent', async (level, action, isTold) => {
  store.dispatch(setTingHighLoadFlag({ app_status: level }));
  const { result } = await renderHook(useSendingLock);
  await act(() => result.current.send<unknown>(action));
  expect(showError).toHaveBeenCalledTimes(Number(isTold));
});

it('a second press sends nothing until the first has ended, also by a failure', async () => {
  const { result } = await renderHook(useSendingLock);
  let refuse = (_: Error) => {};
  const book = jest.fn(() => new Promise<void>((_, reject) => (refuse = reject)));

  let sent: Promise<unknown> = Promise.resolve();
  await act(async () => {
    sent = result.current.send(book).catch((error: Error) => error.message);
    await result.current.send(book);
  });
  expect(book).toHaveBeenCalledTimes(1);
  expect(result.current.isSending).toBe(true);

  await act(async () => {
    refuse(new Error('refused'));
    expect(await sent).toBe('refused');
  });
  expect(result.current.isSending).toBe(false);
  await act(() => result.current.send(async () => book.mockClear()));
  expect(book).not.toHaveBeenCalled();
});
