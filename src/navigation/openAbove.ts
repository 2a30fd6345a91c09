import { CommonActions } from '@react-navigation/native';

import { NavigationHelper } from './NavigationHelper';
import { navigationRef } from './navigationRef';
import type { mainRoutes } from './routeNames';
import type { ParamsOf } from './routeParams';

type MainRoute = (typeof mainRoutes)[number];

/**
 * Opens a screen over everything and tells once when it has gone, however that came about: by its back
 * link, by the phone's key or gesture, or because a message led to another place. Gives a function
 * that closes it, with all that lies above it.
 */
export function openAbove<Name extends MainRoute>(
  name: Name,
  params: ParamsOf<Name>,
  onGone: () => void,
): () => void {
  NavigationHelper.open([name], params, { push: true });
  const key = navigationRef.getRootState()?.routes.at(-1)?.key;
  const place = () =>
    navigationRef.getRootState()?.routes.findIndex((route) => route.key === key) ?? -1;

  const stop = navigationRef.addListener('state', () => {
    if (place() >= 0) return;
    stop();
    onGone();
  });
  return () => {
    const index = place();
    if (index < 1) return;
    const state = navigationRef.getRootState()!;
    const routes = state.routes.slice(0, index);
    navigationRef.dispatch(CommonActions.reset({ ...state, routes, index: index - 1 }));
  };
}
