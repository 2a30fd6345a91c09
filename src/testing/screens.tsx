import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ComponentType } from 'react';

import { navigationRef } from '@/navigation/navigationRef';
import type { PlaceState } from '@/navigation/paths';
import { homeTabs, screenKeys, type ScreenKey } from '@/navigation/routeNames';

const Tabs = createBottomTabNavigator();
const Empty = () => null;
const Home = () => (
  <Tabs.Navigator screenOptions={{ headerShown: false }} tabBar={Empty}>
    {homeTabs.map((name) => (
      <Tabs.Screen key={name} name={name} component={Empty} />
    ))}
  </Tabs.Navigator>
);

/**
 * In place of the app's screens, for a test that follows the way between a few of them:
 * `jest.mock('@/shell/ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({...}))`
 */
export const registryOf = (screens: Partial<Record<ScreenKey, ComponentType<never>>>) => ({
  ScreenRegistry: {
    ...Object.fromEntries(screenKeys.map((key) => [key, Empty])),
    TopScreen: Home,
    ...screens,
  },
});

/**
 * In place of a module with lazy parts: those that the test doesn't name draw nothing.
 * `jest.mock('./lazyParts', () => jest.requireActual('@/testing/screens').partsOf({...}))`
 */
export const partsOf = (parts: Record<string, unknown>) =>
  new Proxy(parts, { get: (named, name: string) => named[name] ?? Empty });

/** The names from the tab inward to the screen in front, and that screen's parameters. */
export function front() {
  const names: string[] = [];
  let params: Record<string, unknown> = {};
  let state = navigationRef.getRootState() as PlaceState | undefined;
  while (state) {
    const route = state.routes[state.index ?? state.routes.length - 1];
    if (route.name !== 'BottomTabs' && route.name !== names.at(-1)) names.push(route.name);
    params = (route.params ?? {}) as typeof params;
    state = route.state;
  }
  return { place: names.join(' › '), params };
}
