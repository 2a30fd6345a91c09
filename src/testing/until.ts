import { store } from '@/data/store/store';

type State = ReturnType<typeof store.getState>;

/** Waits for the change that brings the store into the given state. */
export const until = (isThere: (state: State) => unknown) =>
  new Promise<void>((resolve) => {
    const stop = store.subscribe(() => {
      if (!isThere(store.getState())) return;
      stop();
      resolve();
    });
  });
