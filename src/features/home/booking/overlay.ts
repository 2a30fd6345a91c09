import { setLoadingGlobal } from '@/data/util/popups';

/** The loading overlay for as long as a request of a booking runs. */
export async function withOverlay<T>(action: () => Promise<T>): Promise<T> {
  setLoadingGlobal(true);
  try {
    return await action();
  } finally {
    setLoadingGlobal(false);
  }
}
