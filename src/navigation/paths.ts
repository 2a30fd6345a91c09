import { homeTabs, mainRoutes, tabStacks, type TabRoot } from './routeNames';

/**
 * Finds and opens places in the navigator tree. Everything here works on the navigation state as a
 * value, so two openings in a row both count, also before the screens in between have been drawn.
 */
export interface PlaceRoute {
  name: string;
  key?: string;
  params?: object;
  state?: PlaceState;
}

export interface PlaceState {
  routes: PlaceRoute[];
  index?: number;
  routeNames?: readonly string[];
  history?: unknown[];
  [other: string]: unknown;
}

export interface OpenOptions {
  /** Go back to the screen when its stack already holds it. */
  pop?: boolean;
  /** Lay the parameters over those the screen already has. */
  merge?: boolean;
  /** Open another copy, also when the same screen is in front. */
  push?: boolean;
  /** Take the place of the screen in front; the first screen of a stack stays. */
  replace?: boolean;
}

interface Level {
  type: 'stack' | 'tabs';
  names: readonly string[];
  inside: (name: string) => Level | undefined;
}

const topTabs: Level = { type: 'tabs', names: homeTabs, inside: () => undefined };

const stackOfTab = (tab: string): Level => ({
  type: 'stack',
  names: tabStacks[tab as TabRoot],
  inside: (name) => (name === 'TopScreen' ? topTabs : undefined),
});

const bottomTabs: Level = { type: 'tabs', names: Object.keys(tabStacks), inside: stackOfTab };

const main: Level = {
  type: 'stack',
  names: mainRoutes,
  inside: (name) => (name === 'BottomTabs' ? bottomTabs : undefined),
};

const searchTabs = ['SearchScreen', 'SearchShopsTabScreen'];

let opened = 0;
const newRoute = (name: string, params?: object): PlaceRoute => ({
  name,
  key: `${name}-opened${++opened}`,
  ...(params && { params }),
});

const focusedIndex = (level: Level, state: PlaceState) =>
  state.index ?? (level.type === 'stack' ? state.routes.length - 1 : 0);

/** The routes in front, from the main stack inward. */
export function focusedRoutes(root: PlaceState | undefined): PlaceRoute[] {
  const path: PlaceRoute[] = [];
  let state = root;
  let level: Level | undefined = main;
  while (state && level) {
    const route: PlaceRoute = state.routes[focusedIndex(level, state)];
    path.push(route);
    state = route.state;
    level = level.inside(route.name);
  }
  return path;
}

export const focusedPath = (root: PlaceState | undefined) =>
  focusedRoutes(root).map(({ name }) => name);

/**
 * The path to the nearest place of that name: first in and around the screen in front, then, since a
 * screen above the tabs has no way into them, in the tabs, the current one first.
 */
export function pathTo(root: PlaceState | undefined, name: string): string[] | undefined {
  const around = focusedPath(root);
  if (around.length === 0) around.push('BottomTabs', 'TopScreen');
  const levels: Level[] = [main];
  for (const step of around) {
    const inner = levels[levels.length - 1].inside(step);
    if (!inner) break;
    levels.push(inner);
  }
  for (let depth = levels.length - 1; depth >= 0; depth--) {
    if (levels[depth].names.includes(name)) return [...around.slice(0, depth), name];
  }

  const tabs = root?.routes.find((route) => route.name === 'BottomTabs')?.state;
  const current = tabs ? tabs.routes[focusedIndex(bottomTabs, tabs)].name : 'TopScreen';
  if (name in tabStacks) return ['BottomTabs', name];
  const tab = [current, ...bottomTabs.names].find((each) => stackOfTab(each).names.includes(name));
  if (tab) return ['BottomTabs', tab, name];
  return topTabs.names.includes(name) ? ['BottomTabs', 'TopScreen', name] : undefined;
}

/** Opens the place at the end of the path and gives the new state; unknown steps change nothing. */
export function openPath(
  root: PlaceState | undefined,
  path: readonly string[],
  params?: object,
  options: OpenOptions = {},
): PlaceState | undefined {
  return open(main, root, path, params, options);
}

function open(
  level: Level,
  state: PlaceState | undefined,
  path: readonly string[],
  params: object | undefined,
  options: OpenOptions,
): PlaceState | undefined {
  return level.type === 'stack'
    ? openInStack(level, state, path, params, options)
    : openTab(level, state, path, params, options);
}

function openInStack(
  level: Level,
  state: PlaceState | undefined,
  [name, ...rest]: readonly string[],
  params: object | undefined,
  options: OpenOptions,
): PlaceState | undefined {
  const routes = state?.routes.slice(0, focusedIndex(level, state) + 1) ?? [];
  const first = routes[0] ?? newRoute(level.names[0]);
  const done = (next: PlaceRoute[]) => ({ ...state, routes: next, index: next.length - 1 });

  // A tab of a stack's first screen may be named without that screen.
  const inFirst = level.inside(first.name);
  if (!level.names.includes(name) && inFirst?.names.includes(name)) {
    const inner = open(inFirst, first.state, [name, ...rest], params, options);
    return inner && done([{ ...first, state: inner }]);
  }

  if (name === first.name) {
    const inner = level.inside(name);
    if (rest.length === 0 || !inner) return done([withParams(first, params, options)]);
    const next = open(inner, first.state, rest, params, options);
    return next && done([{ ...first, state: next }]);
  }
  if (!level.names.includes(name)) return undefined;

  const stack = routes.length > 0 ? routes : [first];
  const front = stack[stack.length - 1];
  const known = options.pop ? stack.findLastIndex((route) => route.name === name) : -1;
  if (known >= 0) {
    return done([...stack.slice(0, known), withParams(stack[known], params, options)]);
  }
  if (options.replace) {
    return done([...(stack.length > 1 ? stack.slice(0, -1) : stack), newRoute(name, params)]);
  }
  if (front.name === name && !options.push) {
    return done([...stack.slice(0, -1), withParams(front, params, options)]);
  }
  return done([...stack, newRoute(name, params)]);
}

function openTab(
  level: Level,
  state: PlaceState | undefined,
  [asked, ...rest]: readonly string[],
  params: object | undefined,
  options: OpenOptions,
): PlaceState | undefined {
  const names = state?.routeNames ?? level.names;
  // The search tab has one of two names, by the generation of the screens.
  const name = names.includes(asked)
    ? asked
    : searchTabs.includes(asked)
      ? names.find((each) => searchTabs.includes(each))
      : undefined;
  if (!name) return undefined;

  const inner = level.inside(name);
  const old = state?.routes.find((route) => route.name === name) ?? newRoute(name);
  let tab: PlaceRoute;
  if (inner) {
    const next = rest.length > 0 ? rest : [name];
    const within = open(inner, old.state ?? { routes: [newRoute(name)] }, next, params, options);
    if (!within) return undefined;
    tab = { ...old, state: within };
  } else {
    tab = withParams(old, params, options);
  }

  const routes = state?.routes.map((route) => (route.name === name ? tab : route)) ?? [];
  if (!routes.includes(tab)) routes.push(tab);
  const index = routes.indexOf(tab);
  const visited = [...new Set([routes[0].key, tab.key])];
  return {
    ...state,
    routes,
    index,
    ...(state?.history && { history: visited.map((key) => ({ type: 'route', key })) }),
  };
}

/**
 * The screens that lead to the form in front, and the form: those above the tabs, but for the last
 * screen of the name `begunOn`. Without one, also those in the tab below.
 */
export function wayToForm(root: PlaceState | undefined, begunOn?: string): PlaceRoute[] {
  const [tabs, ...above] = root?.routes ?? [];
  const start = above.findLastIndex(({ name }) => name === begunOn);
  const inTab = begunOn ? [] : (focusedRoutes(root && { routes: [tabs] })[1]?.state?.routes ?? []);
  return [...inTab, ...above.filter((_, index) => index !== start)];
}

/** A screen that shows something else by now has been opened anew. */
function withoutWay(state: PlaceState, way: readonly PlaceRoute[]): PlaceState {
  const isDone = ({ key, params }: PlaceRoute) =>
    way.some((done) => done.key === key && done.params === params);
  const routes = state.routes.filter((route, index) => index === 0 || !isDone(route));
  return { ...state, routes, index: routes.length - 1 };
}

/**
 * Takes away a form that has done its work, with the way to it, wherever on it the customer is by now.
 * What was opened since then stays.
 */
export function closeForm(root: PlaceState, way: readonly PlaceRoute[]): PlaceState {
  const { routes, ...rest } = withoutWay(root, way);
  const [tabs, ...above] = routes;
  if (!tabs.state) return { ...rest, routes };
  const inTabs = tabs.state.routes.map((tab) =>
    tab.state ? { ...tab, state: withoutWay(tab.state, way) } : tab,
  );
  return { ...rest, routes: [{ ...tabs, state: { ...tabs.state, routes: inTabs } }, ...above] };
}

/** The same, and opens the screen that ends what was done. No way back leads into the form. */
export function openEnd(
  root: PlaceState,
  way: readonly PlaceRoute[],
  name: string,
  params?: object,
): PlaceState {
  const state = closeForm(root, way);
  return openPath(state, [name], params) ?? state;
}

function withParams(
  route: PlaceRoute,
  params: object | undefined,
  { merge }: OpenOptions,
): PlaceRoute {
  if (!params) return route;
  return { ...route, params: merge ? { ...route.params, ...params } : params };
}

/**
 * The search tab has another name in each generation of the screens. When that changes under the
 * customer's feet the tab stays in front, with what was opened in it.
 */
export function renameSearchTab<State extends { routes: PlaceRoute[] }>(
  state: State,
  names: readonly string[],
): State {
  const name = names.find((each) => searchTabs.includes(each));
  const routes = state.routes.map((route) => {
    if (!name || route.name === name || !searchTabs.includes(route.name)) return route;
    // A tab in which nothing was opened yet has no state here, but may be on the screen.
    const [, ...above] = route.state?.routes ?? [];
    return { ...route, name, state: { ...route.state, routes: [newRoute(name), ...above] } };
  });
  return { ...state, routes };
}
