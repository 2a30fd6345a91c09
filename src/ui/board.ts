import { useSyncExternalStore } from 'react';

/**
 * One value that any code may write and the mounted component shows. Unlike state in the component
 * it can be written before the first effect of any screen has run.
 */
export function createBoard<T>(empty: T) {
  let value = empty;
  const readers = new Set<() => void>();
  const subscribe = (reader: () => void) => {
    readers.add(reader);
    return () => void readers.delete(reader);
  };
  const read = () => value;

  return {
    read,
    /** Waits for a value. */
    until: (isRight: (value: T) => boolean) =>
      new Promise<void>((resolve) => {
        const look = () => {
          if (!isRight(value)) return;
          readers.delete(look);
          resolve();
        };
        readers.add(look);
        look();
      }),
    write(next: T) {
      value = next;
      readers.forEach((reader) => reader());
    },
    useValue: () => useSyncExternalStore(subscribe, read, read),
  };
}
