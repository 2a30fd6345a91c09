import { useCallback, useEffect, useState } from 'react';

import { holdOverlay } from '@/data/util/overlay';

/** Loading until the last of several loads has ended, however it ended. */
export function useLoading() {
  const [count, setCount] = useState(0);

  const load = useCallback(async <T>(action: () => Promise<T>): Promise<T> => {
    setCount((before) => before + 1);
    try {
      return await action();
    } finally {
      setCount((before) => before - 1);
    }
  }, []);

  return { isLoading: count > 0, load };
}

/** The same with the app's overlay meanwhile, at most for as long as the component is there. */
export function useLoadingOverlay() {
  const { isLoading, load } = useLoading();
  useEffect(() => (isLoading ? holdOverlay() : undefined), [isLoading]);
  return load;
}
