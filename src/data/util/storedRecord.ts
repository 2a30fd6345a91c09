import { keyValueStore } from '@/platform/keyValueStore';

import { inTime } from './timing';

/** A storage that does not answer must not hold up a guest's booking. */
const TIME_LIMIT = 3000;

/**
 * The record stored under a key as JSON; an empty one when it is missing or damaged, or takes too long.
 * `onLate` gets what comes then after all.
 */
export async function readRecord<T extends object>(
  key: string,
  onLate?: (record: Partial<T>) => void,
): Promise<Partial<T>> {
  const read = async (): Promise<Partial<T>> => {
    try {
      const record: unknown = JSON.parse((await keyValueStore.get(key)) ?? '');
      return record && typeof record === 'object' ? record : {};
    } catch {
      return {};
    }
  };
  const reading = read();
  const record = await inTime(reading, TIME_LIMIT);
  if (!record && onLate) void reading.then(onLate);
  return record ?? {};
}

export async function writeRecord(key: string, record: object): Promise<void> {
  try {
    await inTime(keyValueStore.set(key, JSON.stringify(record)), TIME_LIMIT);
  } catch {
    // A full or locked store: the record serves until the app is closed.
  }
}
