import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import type { TabRoot } from '@/navigation/routeNames';
import { useKeyboardShown } from '@/platform/keyboard';
import { createDynamicStyle } from '@/resources/styles';
import { page } from '@/ui/look';

import type { TabDescriptor } from '../navigators';
import { BottomTabBarItem } from './BottomTabBarItem';

/** Places that need the whole height. */
const withoutTabBar = ['SearchMapScreen', 'MapScreen'];

export function BottomTabBar({
  state,
  navigation,
  insets,
  tabs,
}: BottomTabBarProps & { tabs: TabDescriptor[] }) {
  const styles = useStyles(sheet);
  const typing = useKeyboardShown();
  // Lasts as long as the navigator, so that a tab is drawn anew for its own news only.
  const press = useCallback(
    (name: string) => {
      const { routes, index } = navigation.getState();
      const route = routes.find((each) => each.name === name);
      if (!route) return;
      const event = navigation.emit({
        type: 'tabPress',
        target: route.key,
        canPreventDefault: true,
      });
      const isInFront = routes[index] === route;
      if (!isInFront && !event.defaultPrevented) navigation.navigate(name, route.params);
    },
    [navigation],
  );
  const place = getFocusedRouteNameFromRoute(state.routes[state.index]) ?? '';
  // Where one writes to a shop, only the room for the phone's own buttons is kept.
  if (place === 'ChatDetailScreen') {
    return <View style={[styles.buttons, { height: insets.bottom }]} />;
  }
  if (typing || withoutTabBar.includes(place)) return null;

  return (
    <View style={[styles.bar, { paddingBottom: insets.bottom }]} accessibilityRole="tablist">
      {state.routes.map((route, index) => (
        <BottomTabBarItem
          key={route.key}
          routeName={route.name as TabRoot}
          tab={tabs.find((tab) => tab.route === route.name)}
          focused={index === state.index}
          onPress={press}
        />
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: {
    flexDirection: 'row',
    backgroundColor: page,
  },
  buttons: { backgroundColor: page },
});
