import { navigationRef } from './navigationRef';
import type { PlaceState } from './paths';

const holds = (state: PlaceState | undefined, key: string): boolean =>
  !!state?.routes.some((route) => route.key === key || holds(route.state, key));

/**
 * Tells once when a screen has gone, however that came about: by its back link, by the phone's key or
 * gesture, or because a message led to another place. Gives the way to hear of it no more.
 */
export function whenGone(key: string | undefined, onGone: () => void): () => void {
  if (!key) return () => undefined;
  const stop = navigationRef.addListener('state', () => {
    if (holds(navigationRef.getRootState() as PlaceState | undefined, key)) return;
    stop();
    onGone();
  });
  return stop;
}
