import { keyValueStore } from '@/platform/keyValueStore';

import { sleep } from './timing';

/** A storage that does not answer must not hold up a guest's booking. */
const TIME_LIMIT = 3000;
const inTime = <T>(work: Promise<T>) => Promise.race([work, sleep(TIME_LIMIT)]);

/** The record stored under a key as JSON; an empty one when it is missing or damaged. */
export async function readRecord<T extends object>(key: string): Promise<Partial<T>> {
  try {
    const record: unknown = JSON.parse((await inTime(keyValueStore.get(key))) ?? '');
    return record && typeof record === 'object' ? record : {};
  } catch {
    return {};
  }
}

export async function writeRecord(key: string, record: object): Promise<void> {
  try {
    await inTime(keyValueStore.set(key, JSON.stringify(record)));
  } catch {
    // A full or locked store: the record serves until the app is closed.
  }
}
