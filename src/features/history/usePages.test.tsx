import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { register } from '@/data/ports';
import { store } from '@/data/store/store';

import { PAGE, usePages, type Page } from './usePages';

interface Asked {
  offset: number;
  /** `from` is the first entry, else that of its place. */
  give: (count: number, from?: number) => Promise<void>;
  fail: () => Promise<void>;
}

const showText = jest.fn();
const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);

/** The list on a server that answers when told to; its entries are their places. */
async function open() {
  const asked: Asked[] = [];
  const read = (offset: number) =>
    new Promise<Page<number>>((resolve, reject) => {
      const items = (count: number, from = offset) =>
        Array.from({ length: count }, (_, index) => from + index);
      asked.push({
        offset,
        give: (...of) => act(async () => resolve({ items: items(...of), total: 12 })),
        fail: () => act(async () => reject(new Error('Network Error'))),
      });
    });
  const { result } = await renderHook(() => usePages('1001', read, (entry) => entry), { wrapper });
  return {
    asked,
    offsets: () => asked.map(({ offset }) => offset),
    items: () => result.current.items,
    count: () => result.current.items.length,
    paging: () => result.current.paging,
    more: () => act(async () => result.current.loadMore()),
    reload: () => act(async () => void result.current.reload()),
    changeItems: () => act(async () => result.current.changeItems((entry) => entry)),
  };
}

beforeEach(() => {
  showText.mockClear();
  register({ popup: { showText } as never });
});

test('twelve entries come in order, and the empty page ends the list', async () => {
  const list = await open();
  await list.asked[0].give(PAGE);
  expect(list.paging()).toBe('offered');
  await list.more();
  await list.more();
  expect(list.offsets()).toEqual([0, 5]);
  await list.asked[1].give(PAGE);
  await list.more();
  // Two entries may leave the end of the list in sight: the next page follows at once.
  await list.asked[2].give(2);
  expect(list.offsets()).toEqual([0, 5, 10, 15]);
  await list.asked[3].give(0);
  expect([list.count(), list.paging()]).toEqual([12, 'finished']);
  await list.more();
  expect(list.asked).toHaveLength(4);
});

test('a page that fails is told and can be asked for again', async () => {
  const list = await open();
  await list.asked[0].give(PAGE);
  await list.more();
  await list.asked[1].fail();
  expect(showText).toHaveBeenCalledTimes(1);
  expect([list.count(), list.paging()]).toEqual([5, 'offered']);
  await list.more();
  expect(list.offsets()).toEqual([0, 5, 5]);
});

test('read again, the list stays as long as the customer has made it', async () => {
  const list = await open();
  await list.asked[0].give(PAGE);
  await list.more();
  await list.asked[1].give(PAGE);
  await list.more();
  await list.reload();
  expect(list.offsets()).toEqual([0, 5, 10, 0]);
  await list.asked[3].give(PAGE);
  expect(list.count()).toBe(10);
  await list.asked[2].give(2);
  expect(list.count()).toBe(12);
});

test('once an entry was changed, all that is shown is read again', async () => {
  const list = await open();
  await list.asked[0].give(PAGE);
  await list.more();
  await list.asked[1].give(PAGE);
  await list.changeItems();
  await list.reload();
  expect(list.offsets()).toEqual([0, 5, 0, 5]);
  await list.asked[2].give(PAGE);
  await list.asked[3].give(PAGE, 20);
  expect(list.items()).toEqual([0, 1, 2, 3, 4, 20, 21, 22, 23, 24]);
  await list.reload();
  expect(list.offsets().slice(4)).toEqual([0]);
  // What is being read may not know of the next change.
  await list.changeItems();
  expect(list.offsets().slice(5)).toEqual([0, 5]);
});

test('with a new entry it begins anew, and pages from before are dropped', async () => {
  const list = await open();
  await list.asked[0].give(PAGE);
  await list.more();
  await list.reload();
  await list.asked[2].give(PAGE, -1);
  expect([list.count(), list.paging()]).toEqual([5, 'offered']);
  await list.more();
  expect(list.offsets()).toEqual([0, 5, 0, 5]);
  await list.asked[1].give(PAGE);
  expect(list.count()).toBe(5);
  await list.asked[3].give(PAGE);
  expect(list.count()).toBe(10);
});
