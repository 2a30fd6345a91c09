import { createAction } from '@reduxjs/toolkit';

import { sameId } from '@/data/util/compare';
import { keyValueStore } from '@/platform/keyValueStore';
import { protectedStore } from '@/platform/protectedStore';
import type { AuthState, RootState, UserInfo } from '@/types/state';

import type { StoreAccess } from './access';

const SAVED = ['auth', 'search', 'coach'] as const;
type SavedName = (typeof SAVED)[number];
type SavedSlices = Pick<RootState, SavedName>;

const KEY = 'root';
const SESSION_KEY = `${KEY}.session`;
/** A storage that does not answer must not keep the app blank. */
const TIME_LIMIT = 3000;

/** Puts saved slices back in place of the present ones, whole. */
export const restoreSlices = createAction<Partial<SavedSlices>>('RESTORE_SLICES');

interface Session {
  customer_id?: UserInfo['customer_id'];
  access_token?: string;
  refresh_token?: string;
}

/** The tokens lie in the phone's protected store, the rest of the customer's record does not. */
async function writeAuth({ userInfo, ...flags }: AuthState) {
  const { access_token, refresh_token, ...account } = userInfo ?? {};
  const session: Session = { customer_id: account.customer_id, access_token, refresh_token };
  // A phone that can't protect the tokens keeps the rest; its customer signs in again next time.
  await protectedStore.set(SESSION_KEY, JSON.stringify(session)).catch(() => undefined);
  return JSON.stringify({ ...flags, userInfo: userInfo && account });
}

async function readAuth(text: string): Promise<AuthState> {
  const auth = JSON.parse(text) as AuthState;
  if (!auth.userInfo?.customer_id) return auth;
  const session = await protectedStore
    .get(SESSION_KEY)
    .then((stored) => (JSON.parse(stored || '{}') ?? {}) as Session)
    .catch((): Session => ({}));
  // Without tokens of this very customer every request would be a visitor's.
  if (!sameId(session.customer_id, auth.userInfo.customer_id)) return { ...auth, userInfo: null };
  return { ...auth, userInfo: { ...auth.userInfo, ...session } };
}

async function read(name: SavedName): Promise<Partial<SavedSlices>> {
  const text = await keyValueStore.get(`${KEY}.${name}`);
  if (!text) return {};
  const slice = name === 'auth' ? await readAuth(text) : JSON.parse(text);
  return slice && typeof slice === 'object' ? { [name]: slice } : {};
}

async function write(name: SavedName, slice: SavedSlices[SavedName]) {
  const text = name === 'auth' ? await writeAuth(slice as AuthState) : JSON.stringify(slice);
  await keyValueStore.set(`${KEY}.${name}`, text);
}

let restored = false;
const listeners = new Set<() => void>();

/** The fields of a slice that are no longer what they were. */
const changesSince = <Slice extends object>(before: Slice, now: Slice) =>
  Object.fromEntries(
    Object.entries(now).filter(([field, value]) => value !== before[field as keyof Slice]),
  );

/** Restores one slice, then writes it after each change, one write at a time. */
async function keep(name: SavedName, store: StoreAccess, subscribe: (run: () => void) => void) {
  const slice = () => store.getState()[name];
  const initial = slice();
  let written = initial;
  // Nothing may take the place of a record that is still being read.
  let writing = true;

  const save = async () => {
    if (!restored || writing) return;
    writing = true;
    while (slice() !== written) {
      written = slice();
      await write(name, written).catch(() => undefined);
    }
    writing = false;
  };
  subscribe(save);
  listeners.add(save);

  const saved = (await read(name).catch((): Partial<SavedSlices> => ({})))[name];
  if (saved) {
    // After the time limit the app was in use already: what was done since then counts.
    const changes = changesSince(initial, slice());
    // An older version may have saved less. An account misses on purpose what a logout took from it.
    const missing = name === 'auth' ? {} : initial;
    store.dispatch(restoreSlices({ [name]: { ...missing, ...saved, ...changes } }));
    if (Object.keys(changes).length === 0) written = slice();
  }
  writing = false;
  void save();
}

export const persistor = {
  isRestored: () => restored,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  /** Called once, by the store. */
  async start(store: StoreAccess & { subscribe(listener: () => void): unknown }) {
    const slices = SAVED.map((name) => keep(name, store, (run) => store.subscribe(run)));
    let timer: ReturnType<typeof setTimeout> | undefined;
    const limit = new Promise((resolve) => {
      timer = setTimeout(resolve, TIME_LIMIT);
    });
    await Promise.race([Promise.all(slices), limit]);
    clearTimeout(timer);
    restored = true;
    listeners.forEach((listener) => listener());
  },
};
