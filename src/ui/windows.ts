import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useSyncExternalStore } from 'react';

import { createBoard } from './board';

/** How many dialogs, sheets and overlays lie over the screens. */
export const windows = createBoard(0);

/** Whether the screen around is in front; what lies outside the screens always is. */
function useInFront(): boolean {
  const navigation = useContext(NavigationContext);
  const subscribe = useCallback(
    (tell: () => void) => {
      const stops = [navigation?.addListener('focus', tell), navigation?.addListener('blur', tell)];
      return () => stops.forEach((stop) => stop?.());
    },
    [navigation],
  );
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
}

/**
 * Counts an open window, and gives whether it is to be seen: a link or a push message may open another
 * screen, which the windows of the one below would cover. They come back with theirs.
 */
export function useWindow(isOpen: boolean): boolean {
  const isSeen = useInFront() && isOpen;
  useEffect(() => {
    if (!isSeen) return undefined;
    windows.write(windows.read() + 1);
    return () => windows.write(windows.read() - 1);
  }, [isSeen]);
  return isSeen;
}
