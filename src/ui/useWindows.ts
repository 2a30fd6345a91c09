import { useCallback, useEffect, useRef, useState } from 'react';

/** One window closes before the next one opens. */
const NEXT_WINDOW = 500;

/** Several windows of which one shows at a time, and what comes after it. */
export function useWindows<W>(first?: W) {
  const [shown, setShown] = useState(first);
  const next = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(next.current), []);

  const close = useCallback((then?: () => void) => {
    clearTimeout(next.current);
    setShown(undefined);
    if (then) next.current = setTimeout(then, NEXT_WINDOW);
  }, []);
  const showNext = useCallback((window: W) => close(() => setShown(window)), [close]);

  return { shown, show: setShown, showNext, close };
}
