import { useEffect } from 'react';

import { createBoard } from './board';

/** How many dialogs, sheets and overlays lie over the screens. */
export const windows = createBoard(0);

export function useWindow(isOpen: boolean) {
  useEffect(() => {
    if (!isOpen) return undefined;
    windows.write(windows.read() + 1);
    return () => windows.write(windows.read() - 1);
  }, [isOpen]);
}
