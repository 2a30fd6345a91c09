import { setLoadingGlobal } from './popups';

let running = 0;

/**
 * The loading overlay for as long as an action runs. One step often starts the next before it ends
 * itself, and the screen must not come free between them.
 */
export async function withOverlay<T>(action: () => Promise<T>): Promise<T> {
  running += 1;
  setLoadingGlobal(true);
  try {
    return await action();
  } finally {
    running -= 1;
    if (running === 0) setLoadingGlobal(false);
  }
}
