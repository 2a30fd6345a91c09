import { useCallback, useEffect, useRef, useState } from 'react';

/** Tells whether the load it was begun for is still the newest one. */
type IsNewest = () => boolean;

/** The same outside of components: one for each thing that is read. */
export function createNewest() {
  let count = 0;
  return {
    begin(): IsNewest {
      const own = ++count;
      return () => own === count;
    },
    /** What is under way counts no more. */
    drop() {
      count++;
    },
  };
}

/**
 * For loads whose conditions can change while they run: `const isNewest = begin()` before the load,
 * and nothing of the answer is used unless `isNewest()`. It is false once the screen has gone, also for
 * a load that begins after that.
 */
export function useNewest(): () => IsNewest {
  const [newest] = useState(createNewest);
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);
  return useCallback(() => {
    const isNewest = newest.begin();
    return () => !isGone.current && isNewest();
  }, [newest]);
}
