import { useCallback, useEffect, useRef, useState } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { selectIsServed } from '@/data/store/selectors';
import { useNewest } from '@/data/util/useNewest';

import { failureOf, tellFailure, type Failure } from './failure';
import { useReconnection } from './useReconnection';

interface Held<T> {
  key?: string;
  data?: T;
  isLoading?: boolean;
  failed?: Failure['kind'];
}

/**
 * Reads what a screen shows: at once, again for another `key`, and again when the service or the
 * connection is back. Without a key nothing is read. `status` is that of `LoadState`.
 *
 *     const { data: shop, status, reload } = useRead(no, () => recordOf(getShopById(no)));
 *
 * What is shown stays while it is read again, and also when that fails; an alert tells of it then.
 */
export function useRead<T>(key: string | undefined, read: () => Promise<T | undefined>) {
  const [held, setHeld] = useState<Held<T>>({});
  const { data, isLoading, failed }: Held<T> = held.key === key ? held : {};
  const isServed = useAppSelector(selectIsServed);
  const begin = useNewest();

  const latest = useRef({ read, hasData: false });
  useEffect(() => {
    latest.current = { read, hasData: data !== undefined };
  });

  /** Gives whether there is something new. */
  const reload = useCallback(async (): Promise<boolean> => {
    if (key === undefined) return false;
    const isNewest = begin();
    const hold = (part: Held<T>) =>
      setHeld((before) => ({ key, data: before.key === key ? before.data : undefined, ...part }));

    hold({ isLoading: true });
    try {
      const answer = await latest.current.read();
      if (isNewest()) hold(answer === undefined ? {} : { data: answer });
      return isNewest() && answer !== undefined;
    } catch (failure) {
      if (!isNewest()) return false;
      const { kind } = failureOf(failure);
      hold(kind === 'cancelled' ? {} : { failed: kind });
      if (latest.current.hasData) tellFailure(failure);
      return false;
    }
  }, [begin, key]);

  useEffect(() => {
    if (isServed) void reload();
  }, [isServed, reload]);

  useReconnection(failed === 'noConnection' && data === undefined, () => void reload());

  /** For what the customer changes in it, such as a favourite. */
  const change = useCallback(
    (update: (data: T) => T) =>
      setHeld((before) =>
        before.key === key && before.data !== undefined
          ? { ...before, data: update(before.data) }
          : before,
      ),
    [key],
  );

  return {
    data,
    status: statusOf(data, !!isLoading, !!failed),
    /** For the list that is pulled down. */
    isRefreshing: !!isLoading && data !== undefined,
    reload,
    change,
  };
}

/** "idle" while nothing has been asked, as during maintenance. */
function statusOf(
  data: unknown,
  isLoading: boolean,
  hasFailed: boolean,
): 'idle' | 'loading' | 'error' | 'empty' | 'ready' {
  if (data !== undefined) return Array.isArray(data) && data.length === 0 ? 'empty' : 'ready';
  if (hasFailed) return 'error';
  return isLoading ? 'loading' : 'idle';
}
