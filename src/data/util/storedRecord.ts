import { keyValueStore } from '@/platform/keyValueStore';

/** The record stored under a key as JSON; an empty one when it is missing or damaged. */
export async function readRecord<T extends object>(key: string): Promise<Partial<T>> {
  try {
    const record: unknown = JSON.parse((await keyValueStore.get(key)) ?? '');
    return record && typeof record === 'object' ? record : {};
  } catch {
    return {};
  }
}

export async function writeRecord(key: string, record: object): Promise<void> {
  try {
    await keyValueStore.set(key, JSON.stringify(record));
  } catch {
    // A full or locked store: the record serves until the app is closed.
  }
}
