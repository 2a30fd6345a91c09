import { useCallback, useEffect, useRef, useState } from 'react';

import { useWindow } from './windows';

/** One window closes before the next one opens. */
const NEXT_WINDOW = 500;

/** Several windows of which one shows at a time, and what comes after it. */
export function useWindows<W>(first?: W) {
  const [shown, setShown] = useState(first);
  const next = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(next.current), []);
  // No popup slips in between two of them.
  const [isBetween, setBetween] = useState(false);
  useWindow(isBetween);

  const close = useCallback((then?: () => void) => {
    clearTimeout(next.current);
    setShown(undefined);
    setBetween(!!then);
    if (!then) return;
    next.current = setTimeout(() => {
      setBetween(false);
      then();
    }, NEXT_WINDOW);
  }, []);
  const showNext = useCallback((window: W) => close(() => setShown(window)), [close]);

  return { shown, show: setShown, showNext, close };
}
