import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { useKeyboardShown } from '@/platform/keyboard';
import { createDynamicStyle } from '@/resources/styles';
import { page } from '@/ui/look';

import type { TabDescriptor } from '../navigators';
import { BottomTabBarItem } from './BottomTabBarItem';

/** Places that need the whole height. */
const withoutTabBar = ['ChatDetailScreen', 'SearchMapScreen', 'MapScreen'];

export function BottomTabBar({
  state,
  navigation,
  insets,
  tabs,
}: BottomTabBarProps & { tabs: TabDescriptor[] }) {
  const styles = useStyles(sheet);
  const typing = useKeyboardShown();
  const place = getFocusedRouteNameFromRoute(state.routes[state.index]) ?? '';
  if (typing || withoutTabBar.includes(place)) return null;

  return (
    <View style={[styles.bar, { paddingBottom: insets.bottom }]} accessibilityRole="tablist">
      {state.routes.map((route, index) => {
        const focused = index === state.index;
        const press = () => {
          const event = navigation.emit({
            type: 'tabPress',
            target: route.key,
            canPreventDefault: true,
          });
          if (!focused && !event.defaultPrevented) navigation.navigate(route.name, route.params);
        };
        return (
          <BottomTabBarItem
            key={route.key}
            routeName={route.name}
            tab={tabs.find((tab) => tab.route === route.name)}
            focused={focused}
            onPress={press}
          />
        );
      })}
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: {
    flexDirection: 'row',
    backgroundColor: page,
  },
});
