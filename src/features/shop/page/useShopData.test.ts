import { act, renderHook, waitFor } from '@testing-library/react-native';

import '@/data/store/store';
import { backend } from '@/testing/backend';
import type { SearchCondition } from '@/types/booking';

import { useShopData } from './useShopData';

const TIMES = 'treatment_menu/get_all_times_of_shop';
const WAITING = 'reservations/get_reservation_waiting_by_shop';

let condition: SearchCondition;
const search = (availableTime: string): SearchCondition => ({
  targetDate: { targetDateEN: '2027-01-07' },
  coursesMinutes: { treatment_minutes: 60 },
  listTherapist: [],
  numberOfCustomers: 1,
  availableTime,
});
const free = (time: string) => ({ body: { data: [{ time: [time] }] } });
const answerTimes = (time: string) => backend.next(TIMES, free(time));
const areAsked = async (times: number) => {
  while ((await backend.requests(TIMES)).length < times);
};

const open = async () => {
  condition = search('10:00');
  await answerTimes('10:00');
  const { result } = await renderHook(() => useShopData('1301', () => condition));
  const isIdle = () => waitFor(() => expect(result.current.isLoading).toBe(false));
  await act(() => result.current.load());
  await isIdle();
  return {
    times: () => result.current.data.times.flatMap(({ time }) => time),
    act: (action: (hook: typeof result.current) => Promise<unknown>) =>
      act(async () => void (await action(result.current))),
    refresh: () => act(() => result.current.refresh()),
    data: () => result.current.data,
  };
};

test('shows no times that were read for another search', async () => {
  const page = await open();
  expect(page.times()).toEqual(['10:00']);

  await backend.next(TIMES, { status: 500 });
  await page.refresh();
  expect(page.times()).toEqual(['10:00']);

  condition = search('15:00');
  await backend.next(TIMES, { html: '<p>proxy</p>' });
  await page.refresh();
  expect(page.data()).toMatchObject({ times: [], hasTimes: false });
});

test('only the newest times count, and a search changed during the load is read again', async () => {
  const page = await open();
  let release = await backend.hold(TIMES, free('11:00'));
  await answerTimes('12:00');
  await page.act(async ({ refresh }) => {
    const late = refresh();
    await areAsked(2);
    await refresh();
    await release();
    await late;
  });
  expect(page.times()).toEqual(['12:00']);

  release = await backend.hold(TIMES, free('13:00'));
  await answerTimes('16:00');
  await page.act(async ({ load }) => {
    const loaded = load();
    await areAsked(4);
    condition = search('16:00');
    await release();
    await loaded;
  });
  await waitFor(() => expect(page.times()).toEqual(['16:00']));
});

test('a search changed while the price is late has its own times', async () => {
  const page = await open();
  const release = await backend.hold('reservations/total_price.json', { body: [] });
  await page.act(({ load }) => load());
  condition = search('15:00');
  await answerTimes('15:00');
  await page.refresh();
  await act(release);
  expect(page.times()).toEqual(['15:00']);
});

test('a shop whose id could not be found is looked for again', async () => {
  condition = search('10:00');
  await backend.next('shops/get_pos_shop.json', { status: 500 });
  const { result } = await renderHook(() => useShopData('1301', () => condition));
  await act(() => result.current.load());
  expect(result.current.data).toMatchObject({ id: '', hasTimes: false });
  await act(() => result.current.refresh());
  expect(result.current.data).toMatchObject({ id: 41, bodyCategory: '23101', hasTimes: true });
});

test('a shop that could not be read is read on the next visit', async () => {
  condition = search('10:00');
  await backend.next('shops/get_shop_detail.json', { status: 500 });
  const { result } = await renderHook(() => useShopData('1301', () => condition));
  await act(() => result.current.load());
  expect(result.current.status).toBe('failed');
  await act(() => result.current.refresh());
  expect(result.current.status).toBe('ready');
});

test('a cancel waiting stays when it can’t be read again', async () => {
  const page = await open();
  await backend.next(WAITING, { body: { data: { id: 5 } } });
  await page.refresh();
  await waitFor(() => expect(page.data().waiting).toEqual({ id: 5 }));
  const release = await backend.hold(WAITING, { status: 500 });
  await page.refresh();
  await act(release);
  expect(page.data().waiting).toEqual({ id: 5 });
});
