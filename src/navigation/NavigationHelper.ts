import { CommonActions, StackActions, type NavigationAction } from '@react-navigation/native';

import { navigationRef } from './navigationRef';
import {
  closeForm,
  focusedPath,
  focusedRoutes,
  openEnd,
  openPath,
  pathTo,
  wayToForm,
  type OpenOptions,
  type PlaceState,
} from './paths';
import type { PlaceName, PlacePath, TabRoot } from './routeNames';
import type { ParamsOf } from './routeParams';
import { whenGone } from './whenGone';

type Params = object;
type LastOf<Path extends PlacePath> = Path extends readonly [
  ...unknown[],
  infer Name extends string,
]
  ? Name
  : never;

const rootState = () =>
  navigationRef.isReady() ? (navigationRef.getRootState() as PlaceState | undefined) : undefined;

const filled = (params: Params | undefined) =>
  params && Object.keys(params).length > 0 ? params : undefined;

/** Counts when a screen is given something else to show, which it does without a new route. */
let shown = 0;

function openAt(path: readonly string[], params?: Params, options?: OpenOptions) {
  const state = rootState();
  const next = state && openPath(state, path, filled(params), options);
  if (!next) return;
  if (params) shown += 1;
  navigationRef.dispatch(CommonActions.reset(next as never));
}

/** The one way from screen to screen, for screens and for code that is no screen. */
export class NavigationHelper {
  /**
   * Opens a place by its full path from the root: `open(['BottomTabs', 'TopScreen', 'CouponTab'])`.
   * There is only ever one set of tabs, and one first screen in each: asked for again, they come
   * back and what lies above them goes.
   */
  static open<const Path extends PlacePath>(
    path: Path,
    params?: ParamsOf<LastOf<Path>>,
    options?: OpenOptions,
  ) {
    openAt(path, params, options);
  }

  static navigate<Name extends PlaceName>(
    name: Name,
    params?: ParamsOf<Name>,
    options: OpenOptions = {},
  ) {
    const path = pathTo(rootState(), name);
    if (path) openAt(path, params, options);
  }

  static push<Name extends PlaceName>(name: Name, params?: ParamsOf<Name>) {
    if (!navigationRef.isReady()) return NavigationHelper.dispatch(StackActions.push(name));
    NavigationHelper.navigate(name, params, { push: true });
  }

  static replace<Name extends PlaceName>(name: Name, params?: ParamsOf<Name>) {
    if (!navigationRef.isReady()) return NavigationHelper.dispatch(StackActions.replace(name));
    NavigationHelper.navigate(name, params, { replace: true });
  }

  static pop(count = 1) {
    NavigationHelper.dispatch(StackActions.pop(count));
  }

  static popToTop() {
    NavigationHelper.dispatch(StackActions.popToTop());
  }

  static goBack() {
    NavigationHelper.dispatch(CommonActions.goBack());
  }

  /** Leaves nothing but a fresh set of tabs. */
  static reset() {
    NavigationHelper.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'BottomTabs' }] }));
  }

  static dispatch(action: NavigationAction) {
    if (!navigationRef.isReady()) {
      console.error('Navigation is Null');
      return;
    }
    navigationRef.dispatch(action);
  }

  static getParams<T = unknown>(
    route: { params?: object } | undefined,
    key?: string,
    fallback?: T,
  ): T {
    const params = route?.params as Record<string, unknown> | undefined;
    return ((key ? params?.[key] : params) || fallback) as T;
  }

  /** Gives a question for later: is the customer still where they are now? */
  static stay(): () => boolean {
    const place = focusedRoutes(rootState()).at(-1)?.key;
    const before = shown;
    const isInFront = () => focusedRoutes(rootState()).some(({ key }) => key === place);
    return () => !place || (shown === before && isInFront());
  }

  /** Tells once when the screen in front has gone, until the result is called. */
  static whenGone(onGone: () => void): () => void {
    return whenGone(focusedRoutes(rootState()).at(-1)?.key, onGone);
  }

  /**
   * Asked for on a form before it is sent: gives the way to the screen that ends it. Only the tabs lie
   * below that one then, and what the customer has opened in the meantime.
   */
  static ending() {
    const way = wayToForm(rootState());
    return <Name extends string>(name: Name, params?: ParamsOf<Name>) => {
      const state = rootState();
      if (state) {
        navigationRef.dispatch(CommonActions.reset(openEnd(state, way, name, params) as never));
      }
    };
  }

  /**
   * The same for a form that leads back to the screen it began on: gives the way to take the form, and
   * what led to it, from wherever the customer is by now.
   */
  static closing(begunOn: PlaceName) {
    const way = wayToForm(rootState(), begunOn);
    return () => {
      const state = rootState();
      if (state) navigationRef.dispatch(CommonActions.reset(closeForm(state, way) as never));
    };
  }

  static setParams(
    navigation: { setParams?: (params: object) => void } | undefined,
    params: object,
  ) {
    try {
      navigation?.setParams?.(params);
    } catch {
      // The screen has gone in the meantime.
    }
  }

  static getCurrentRouteName(): string | undefined {
    return navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;
  }

  /** Whether the customer has opened something above the first screen of a tab. */
  static isAboveTabs(): boolean {
    const [root = 'BottomTabs', tab, screen = tab] = focusedPath(rootState());
    return root !== 'BottomTabs' || screen !== tab;
  }

  /** The first route of the tab in front, also while a screen lies above the tabs. */
  static getCurrentTab(): TabRoot | undefined {
    const tabs = rootState()?.routes.find((route) => route.name === 'BottomTabs');
    return focusedPath(tabs && { routes: [tabs] })[1] as TabRoot | undefined;
  }
}
