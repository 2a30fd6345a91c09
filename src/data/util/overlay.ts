import { NavigationHelper } from '@/navigation/NavigationHelper';

import { setLoadingGlobal } from './popups';

let holders = 0;

/**
 * Keeps the loading overlay over the screen until the result is called. One step often starts the
 * next before it ends itself, and the screen must not come free between them.
 */
export function holdOverlay(): () => void {
  let isHeld = true;
  holders += 1;
  setLoadingGlobal(true);
  return () => {
    if (!isHeld) return;
    isHeld = false;
    holders -= 1;
    if (holders === 0) setLoadingGlobal(false);
  };
}

/**
 * The overlay for as long as an action runs. Whoever goes back meanwhile is free on the screen they come
 * to, however slow the answer is.
 */
export async function withOverlay<T>(action: () => Promise<T>): Promise<T> {
  const release = holdOverlay();
  const stop = NavigationHelper.whenGone(release);
  try {
    return await action();
  } finally {
    stop();
    release();
  }
}
