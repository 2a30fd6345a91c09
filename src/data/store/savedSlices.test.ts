import PlainStore from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';

import { keyValueStore } from '@/platform/keyValueStore';
import { protectedStore } from '@/platform/protectedStore';

jest.mock('expo-secure-store', () => {
  const stored = new Map<string, string>();
  return {
    getItemAsync: jest.fn(async (key: string) => stored.get(key) ?? null),
    setItemAsync: jest.fn(async (key: string, text: string) => void stored.set(key, text)),
  };
});

const moment = () => new Promise((resolve) => setTimeout(resolve, 10));

/** Starts the app's store anew on what is saved. */
async function launch(wait = moment) {
  let started: typeof import('./store') | undefined;
  jest.isolateModules(() => {
    // The saved texts outlive the launch.
    jest.doMock('@/platform/keyValueStore', () => ({ keyValueStore }));
    jest.doMock('@/platform/protectedStore', () => ({ protectedStore }));
    started = jest.requireActual('./store');
  });
  await wait();
  return started!;
}

const update = (type: string, payload: unknown) => ({ type, payload });
const customer = { customer_id: 1, access_token: 'at-1', refresh_token: 'rt-1', name: '山田' };

beforeEach(async () => {
  for (const name of ['auth', 'search', 'coach']) await keyValueStore.set(`root.${name}`, '');
});

test('a customer stays signed in, with both tokens in the protected store and none in the plain one', async () => {
  const first = await launch();
  expect(first.persistor.isRestored()).toBe(true);
  expect(first.store.getState().auth.firstOpen).toBe(true);
  first.store.dispatch(update('UPDATE_USER_INFO', customer));
  first.store.dispatch(update('ADD_COACH_ID', 40));
  first.store.dispatch(update('UPDATE_INDEX_BOTTOM', 'ChatListScreen'));
  await moment();
  const plain = jest.mocked(PlainStore.setItem).mock.calls.join();
  expect(plain).toContain('山田');
  expect(plain).not.toMatch(/at-1|rt-1/);
  const session = jest.mocked(SecureStore.setItemAsync).mock.calls.at(-1)?.[1] ?? '';
  expect(JSON.parse(session)).toEqual({
    customer_id: 1,
    access_token: 'at-1',
    refresh_token: 'rt-1',
  });

  const { auth, coach, bottom } = (await launch()).store.getState();
  expect(auth.userInfo).toEqual(customer);
  expect(coach.coachIds).toEqual([40]);
  expect(bottom.routeName).toBe('TopScreen');
});

test('a saved slice comes back as it was, without fields of the first start', async () => {
  const { store } = await launch();
  store.dispatch(update('UPDATE_USER_INFO', customer));
  store.dispatch(update('CLEAR_DATA_AUTH', undefined));
  await moment();
  expect((await launch()).store.getState().auth).toEqual({ userInfo: null });
  expect(await protectedStore.get('root.session')).toBe('{}');
});

test("another customer's tokens are not used", async () => {
  const { store } = await launch();
  store.dispatch(update('UPDATE_USER_INFO', customer));
  await moment();
  await protectedStore.set('root.session', '{"customer_id":2,"access_token":"at-2"}');
  expect((await launch()).store.getState().auth.userInfo).toBeNull();
});

test('tokens that the phone refuses for a while sign nobody out', async () => {
  const { store } = await launch();
  store.dispatch(update('UPDATE_USER_INFO', customer));
  await moment();
  jest.useFakeTimers();
  const refuse = async () => Promise.reject(new Error('locked'));
  const getToken = jest.mocked(SecureStore.getItemAsync);
  const give = getToken.getMockImplementation()!;
  const start = async () => {
    getToken.mockImplementation(refuse);
    const { store: late } = await launch(() => jest.advanceTimersByTimeAsync(3100));
    expect(late.getState().auth.userInfo).toBeNull();
    return late;
  };

  const late = await start();
  late.dispatch(update('SET_STATE_SPLASH', false));
  await jest.advanceTimersByTimeAsync(1000);
  getToken.mockImplementation(give);
  await jest.advanceTimersByTimeAsync(1000);
  expect(late.getState().auth).toMatchObject({ userInfo: customer, firstOpen: false });

  // Whoever signs in meanwhile takes the place of the one before.
  const other = { customer_id: 2, access_token: 'at-2' };
  (await start()).dispatch(update('UPDATE_USER_INFO', other));
  await jest.advanceTimersByTimeAsync(1000);
  getToken.mockImplementation(give);
  jest.useRealTimers();
  expect((await launch()).store.getState().auth.userInfo).toEqual(other);
});

test('a phone without a protected store still remembers that the intro was seen', async () => {
  const { store } = await launch();
  jest.mocked(SecureStore.setItemAsync).mockRejectedValueOnce(new Error('no key'));
  store.dispatch(update('SET_STATE_SPLASH', false));
  await moment();
  expect((await launch()).store.getState().auth.firstOpen).toBe(false);
});

test('a damaged record costs only itself', async () => {
  await keyValueStore.set('root.auth', '{"userInfo":');
  await keyValueStore.set('root.coach', '{"coachIds":[7]}');
  const { persistor, store } = await launch();
  expect(persistor.isRestored()).toBe(true);
  expect(store.getState().auth.firstOpen).toBe(true);
  expect(store.getState().coach.coachIds).toEqual([7]);
  // A record without some of its fields, as an older version may have left it.
  expect(store.getState().coach.allCoachs.data).toEqual([]);
});

test('a storage that does not answer opens the app all the same', async () => {
  jest.useFakeTimers();
  let answer = (_text: string) => {};
  const late = new Promise<string>((resolve) => (answer = resolve));
  jest.mocked(PlainStore.getItem).mockImplementation(() => late);
  const { persistor, store } = await launch(() => jest.advanceTimersByTimeAsync(2900));
  const opened = jest.fn();
  persistor.subscribe(opened);
  expect(persistor.isRestored()).toBe(false);
  await jest.advanceTimersByTimeAsync(200);
  expect(opened).toHaveBeenCalledTimes(1);

  // What comes late is still taken, except where the customer has gone on.
  jest.mocked(PlainStore.setItem).mockClear();
  store.dispatch(update('SET_STATE_SPLASH', false));
  store.dispatch(update('UPDATE_TOKEN_FCM', 'new'));
  await jest.advanceTimersByTimeAsync(10);
  expect(PlainStore.setItem).not.toHaveBeenCalled();

  answer('{"firstOpen":true,"checkNotifi":true,"tokenFCM":"old","searchInfo":[{"Shop":{}}]}');
  await jest.advanceTimersByTimeAsync(10);
  const { auth, search } = store.getState();
  expect(auth).toMatchObject({ firstOpen: false, checkNotifi: true });
  expect(search).toMatchObject({ tokenFCM: 'new', searchInfo: [{ Shop: {} }] });
  expect(PlainStore.setItem).toHaveBeenCalledWith('root.search', JSON.stringify(search));
  jest.useRealTimers();
});
