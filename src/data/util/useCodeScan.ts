import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

import { ports } from '@/data/ports';

import { withOverlay } from './overlay';

/** A code that is still in the picture begins nothing again right away. */
export const REST = 2000;

/** Runs what a code leads to; no other code is read until it has ended. */
export type Run = (task: () => Promise<unknown>) => Promise<void>;

/**
 * Takes one code at a time, though the camera tells of it many times a second. `onCode` says false of
 * a code that is of no use here.
 */
export function useCodeScan(onCode: (text: string, run: Run) => boolean) {
  const isFocused = useIsFocused();
  const isBusy = useRef(false);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isForeign, setForeign] = useState(false);

  const wake = () => {
    clearTimeout(rest.current);
    rest.current = undefined;
  };
  const pause = () => {
    wake();
    rest.current = setTimeout(wake, REST);
  };
  useEffect(() => wake, [isFocused]);

  const run: Run = async (task) => {
    isBusy.current = true;
    try {
      await withOverlay(task);
    } finally {
      isBusy.current = false;
      pause();
    }
  };

  return {
    isFocused,
    isForeign,
    onBarCodeRead: (text: string): void => {
      if (isBusy.current) return;
      if (ports.popup?.isOpen()) pause();
      if (!rest.current) setForeign(!onCode(text, run));
    },
  };
}
