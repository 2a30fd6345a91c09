import { useEffect, useState, type ComponentType } from 'react';
import type { ScreenProps } from '@/types/routes';
import { LoadingComponent } from './Loading';

export type Screen = ComponentType<ScreenProps>;

/**
 * A screen in a file of its own, loaded when it is first opened. `Suspense` would keep its fallback for
 * 300 ms, although the file is there after a few.
 */
export function lazyScreen(load: () => Promise<Screen>): Screen {
  let loaded: Screen | undefined;
  return function LazyScreen(props) {
    const [{ Loaded, failure }, setState] = useState<{ Loaded?: Screen; failure?: unknown }>({
      Loaded: loaded,
    });
    useEffect(() => {
      if (Loaded) return;
      load().then(
        (screen) => {
          loaded = screen;
          setState({ Loaded: screen });
        },
        (reason: unknown) => setState({ failure: reason }),
      );
    }, [Loaded]);

    if (failure) throw failure;
    return Loaded ? <Loaded {...props} /> : <LoadingComponent />;
  };
}
