import { useEffect, useState, type ComponentType } from 'react';

import type { ScreenProps } from '@/types/routes';

import { LoadingComponent } from './Loading';
import { ScreenGuard } from './ScreenGuard';

export type Screen = ComponentType<ScreenProps>;

/**
 * A screen in a file of its own, loaded when it is first opened. `Suspense` would keep its fallback for
 * 300 ms, although the file is there after a few.
 */
export function lazyScreen(load: () => Promise<Screen>): Screen {
  let loaded: Screen | undefined;
  function Loading(props: ScreenProps) {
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
  }
  return function LazyScreen(props) {
    return (
      <ScreenGuard canGoBack={props.navigation.canGoBack}>
        <Loading {...props} />
      </ScreenGuard>
    );
  };
}
