import { setLoadingGlobal } from './popups';

let holders = 0;

/**
 * Keeps the loading overlay over the screen until the result is called. One step often starts the
 * next before it ends itself, and the screen must not come free between them.
 */
export function holdOverlay(): () => void {
  holders += 1;
  setLoadingGlobal(true);
  return () => {
    holders -= 1;
    if (holders === 0) setLoadingGlobal(false);
  };
}

/** The overlay for as long as an action runs. */
export async function withOverlay<T>(action: () => Promise<T>): Promise<T> {
  const release = holdOverlay();
  try {
    return await action();
  } finally {
    release();
  }
}
