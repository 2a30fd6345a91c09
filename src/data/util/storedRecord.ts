import { keyValueStore } from '@/platform/keyValueStore';

import { inTime } from './timing';

/** A storage that does not answer must not hold up a guest's booking. */
const TIME_LIMIT = 3000;

/** The record stored under a key as JSON; an empty one when it is missing or damaged. */
export async function readRecord<T extends object>(key: string): Promise<Partial<T>> {
  try {
    const record: unknown = JSON.parse((await inTime(keyValueStore.get(key), TIME_LIMIT)) ?? '');
    return record && typeof record === 'object' ? record : {};
  } catch {
    return {};
  }
}

export async function writeRecord(key: string, record: object): Promise<void> {
  try {
    await inTime(keyValueStore.set(key, JSON.stringify(record)), TIME_LIMIT);
  } catch {
    // A full or locked store: the record serves until the app is closed.
  }
}
