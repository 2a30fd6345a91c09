import { useEffect } from 'react';

import { createBoard } from './board';

/** How many dialogs, sheets and overlays lie over the screens. */
const windows = createBoard(0);

export function useWindow(isOpen: boolean) {
  useEffect(() => {
    if (!isOpen) return undefined;
    windows.write(windows.read() + 1);
    return () => windows.write(windows.read() - 1);
  }, [isOpen]);
}

/** Waits until nothing lies over the screens. */
export const screenIsFree = () => windows.until((count) => count === 0);
