import { lazy, Suspense, type ComponentType } from 'react';
import type { ScreenProps } from '@/types/routes';
import { LoadingComponent } from './Loading';

export type Screen = ComponentType<ScreenProps>;

/** A screen in a file of its own, loaded when it is first opened. */
export function lazyScreen(load: () => Promise<Screen>): Screen {
  const Loaded = lazy(async () => ({ default: await load() }));
  return function LazyScreen(props) {
    return (
      <Suspense fallback={<LoadingComponent />}>
        <Loaded {...props} />
      </Suspense>
    );
  };
}
