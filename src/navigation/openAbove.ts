import { CommonActions } from '@react-navigation/native';

import { NavigationHelper } from './NavigationHelper';
import { navigationRef } from './navigationRef';
import type { mainRoutes } from './routeNames';
import type { ParamsOf } from './routeParams';
import { whenGone } from './whenGone';

type MainRoute = (typeof mainRoutes)[number];

/**
 * Opens a screen over everything and tells once when it has gone. Gives a function that closes it, with
 * all that lies above it.
 */
export function openAbove<Name extends MainRoute>(
  name: Name,
  params: ParamsOf<Name>,
  onGone: () => void,
): () => void {
  NavigationHelper.open([name], params, { push: true });
  const key = navigationRef.getRootState()?.routes.at(-1)?.key;
  whenGone(key, onGone);
  return () => {
    const state = navigationRef.getRootState();
    const index = state?.routes.findIndex((route) => route.key === key) ?? -1;
    if (!state || index < 1) return;
    const routes = state.routes.slice(0, index);
    navigationRef.dispatch(CommonActions.reset({ ...state, routes, index: index - 1 }));
  };
}
