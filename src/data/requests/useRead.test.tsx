import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { register } from '@/data/ports';
import { setTingHighLoadFlag } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { addNetworkListener } from '@/platform/network';

import { useRead } from './useRead';

jest.mock('@/platform/network', () => ({ addNetworkListener: jest.fn(() => jest.fn()) }));

type Answer = string[] | undefined;
interface Asked {
  key?: string;
  give: (answer: Answer) => Promise<void>;
  fail: (failure: Error) => Promise<void>;
}

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);

/** The hook on a server that answers when told to. */
async function open(first?: string) {
  const asked: Asked[] = [];
  const ask = (key?: string) =>
    new Promise<Answer>((resolve, reject) => {
      asked.push({
        key,
        give: (answer) => act(async () => resolve(answer)),
        fail: (failure) => act(async () => reject(failure)),
      });
    });
  const { result, rerender } = await renderHook(
    ({ id }: { id?: string }) => useRead(id, () => ask(id)),
    { initialProps: { id: first }, wrapper },
  );
  return {
    asked,
    shown: () => [result.current.status, result.current.data],
    isRefreshing: () => result.current.isRefreshing,
    reload: () => act(async () => void result.current.reload()),
    show: (id?: string) => rerender({ id }),
  };
}

const showText = jest.fn();
const level = (app_status: number) =>
  act(async () => void store.dispatch(setTingHighLoadFlag({ app_status })));

beforeEach(() => {
  showText.mockClear();
  register({ popup: { showText } as never });
});

test('only the newest answer for the present key is shown', async () => {
  const read = await open();
  expect(read.shown()).toEqual(['idle', undefined]);
  await read.show('a');
  await read.reload();
  await read.asked[1].give(['new']);
  await read.asked[0].give(['old']);
  expect(read.shown()).toEqual(['ready', ['new']]);

  await read.show('b');
  expect(read.shown()).toEqual(['loading', undefined]);
  await read.asked[2].give([]);
  expect(read.shown()).toEqual(['empty', []]);
  expect(read.asked.map(({ key }) => key)).toEqual(['a', 'a', 'b']);
});

test('a failure is shown, and told where something is shown that stays', async () => {
  const read = await open('a');
  await read.asked[0].fail(new Error('Network Error'));
  expect(read.shown()).toEqual(['error', undefined]);
  expect(showText).not.toHaveBeenCalled();

  await read.reload();
  expect(read.shown()).toEqual(['loading', undefined]);
  await read.asked[1].give(['x']);
  await read.reload();
  expect([read.shown(), read.isRefreshing()]).toEqual([['ready', ['x']], true]);
  await read.asked[2].fail(new Error('Network Error'));
  expect([read.shown(), read.isRefreshing()]).toEqual([['ready', ['x']], false]);
  expect(showText).toHaveBeenCalledTimes(1);
});

test('says nothing during a maintenance, and reads again after it', async () => {
  const read = await open('a');
  await level(1);
  await read.asked[0].give(undefined);
  expect(read.shown()).toEqual(['idle', undefined]);
  await level(0);
  await read.asked[1].give(['x']);
  expect(read.shown()).toEqual(['ready', ['x']]);
  expect(read.asked).toHaveLength(2);
  expect(showText).not.toHaveBeenCalled();
});

test('reads again once the connection is back, not while the server is down', async () => {
  const read = await open('a');
  await read.asked[0].fail(new Error('Network Error'));
  const [tell] = jest.mocked(addNetworkListener).mock.lastCall!;
  await act(async () => tell(true));
  expect(read.asked).toHaveLength(1);
  await act(async () => tell(false));
  await act(async () => tell(true));
  expect(read.asked).toHaveLength(2);
});
