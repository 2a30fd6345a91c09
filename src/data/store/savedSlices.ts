import { createAction } from '@reduxjs/toolkit';

import type { StoreAccess } from '@/data/access';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { inTime, sleep } from '@/data/util/timing';
import { keyValueStore } from '@/platform/keyValueStore';
import { protectedStore } from '@/platform/protectedStore';
import type { AuthState, RootState, UserInfo } from '@/types/state';

const SAVED = ['auth', 'search', 'coach'] as const;
type SavedName = (typeof SAVED)[number];
type SavedSlices = Pick<RootState, SavedName>;

const KEY = 'root';
const SESSION_KEY = `${KEY}.session`;
/** A storage that does not answer must not keep the app blank. */
const TIME_LIMIT = 3000;
const READ_AGAIN_AFTER = 300;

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

/**
 * A phone may refuse for a while, as before it is unlocked for the first time. That doesn't mean that
 * nothing is saved: it is asked again until it answers, or nobody needs the answer any more.
 */
async function readText(storage: typeof keyValueStore, key: string, isOver: () => boolean) {
  while (!isOver()) {
    const text = await storage.get(key).catch(() => undefined);
    if (text !== undefined) return text;
    await sleep(READ_AGAIN_AFTER);
  }
  return null;
}

/** Nothing for a damaged text: it costs only itself. */
function recordIn<T extends object>(text: string | null): T | undefined {
  try {
    const record: unknown = JSON.parse(text || 'null');
    return typeof record === 'object' && record ? (record as T) : undefined;
  } catch {
    return undefined;
  }
}

async function read(name: SavedName, isOver: () => boolean) {
  const slice = recordIn<AuthState>(await readText(keyValueStore, `${KEY}.${name}`, isOver));
  const customer = slice?.userInfo;
  if (!customer?.customer_id) return slice;
  const session = recordIn<Session>(await readText(protectedStore, SESSION_KEY, isOver));
  // Without tokens of this very customer every request would be a visitor's.
  const isOwn = sameId(session?.customer_id, customer.customer_id);
  return { ...slice, userInfo: isOwn ? { ...customer, ...session } : null };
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

/** The slices that are being read or written, and whether that works. */
const work: { [Name in SavedName]?: Promise<boolean> } = {};

/** Restores one slice, then writes it after each change, one write at a time. */
function keep(name: SavedName, store: StoreAccess, subscribe: (run: () => void) => void) {
  const slice = () => store.getState()[name];
  const initial = slice();
  let written = initial;

  const begin = (run: () => Promise<unknown>) => {
    const done = run().then(
      () => true,
      () => false,
    );
    work[name] = done.finally(() => {
      delete work[name];
      save();
    });
  };
  const save = () => {
    if (!restored || work[name] || slice() === written) return;
    written = slice();
    begin(() => write(name, written));
  };
  subscribe(save);
  listeners.add(save);

  // Nothing may take the place of a record that is still being read.
  begin(async () => {
    const saved = await read(name, () => name === 'auth' && !!getCustomerID(store.getState().auth));
    if (!saved) return;
    // After the time limit the app was in use already: what was done since then counts.
    const changes = changesSince(initial, slice());
    // An older version may have saved less. An account misses on purpose what a logout took from it.
    const missing = name === 'auth' ? {} : initial;
    store.dispatch(restoreSlices({ [name]: { ...missing, ...saved, ...changes } }));
    if (Object.keys(changes).length === 0) written = slice();
  });
}

export const persistor = {
  isRestored: () => restored,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  /** Waits until a slice has been read, and what it holds now written. Tells whether that worked. */
  async isSaved(name: SavedName) {
    let worked = true;
    while (work[name]) worked = await work[name];
    return worked;
  },
  /** Called once, by the store. */
  async start(store: StoreAccess & { subscribe(listener: () => void): unknown }) {
    for (const name of SAVED) keep(name, store, (run) => store.subscribe(run));
    await inTime(Promise.all(Object.values(work)), TIME_LIMIT);
    restored = true;
    listeners.forEach((listener) => listener());
  },
};
