import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import type { ImageSourcePropType } from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { selectShowsNewer } from '@/data/store/selectors';
import { renameSearchTab } from '@/navigation/paths';
import {
  historyRoutes,
  homeRoutes,
  mainRoutes,
  messageRoutes,
  notificationRoutes,
  screenKeyOf,
  searchRoutes,
  withoutBackGesture,
  type RouteName,
  type TabRoot,
} from '@/navigation/routeNames';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import { onlyInFront } from '@/ui/InFront';

import { BottomInset } from './Insets';
import { ScreenRegistry } from './ScreenRegistry';
import { BottomTabBar } from './tabBar/BottomTabBar';

export interface TabDescriptor {
  title: string;
  route: TabRoot;
  icon: ImageSourcePropType;
  component: () => React.JSX.Element;
}

const Stack = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();

type Layout = React.ComponentProps<typeof Stack.Navigator>['screenLayout'];

function stackOf(
  routes: readonly RouteName[],
  initial: RouteName,
  screenLayout: Layout = onlyInFront,
) {
  return (
    <Stack.Navigator
      initialRouteName={initial}
      screenLayout={screenLayout}
      screenOptions={{ headerShown: false, gestureEnabled: true, gestureDirection: 'horizontal' }}
    >
      {routes.map((name) => (
        <Stack.Screen
          key={name}
          name={name}
          component={name === 'BottomTabs' ? BottomTabs : ScreenRegistry[screenKeyOf(name)]}
          options={{ gestureEnabled: !withoutBackGesture.includes(name) }}
        />
      ))}
    </Stack.Navigator>
  );
}

const HomeStack = () => stackOf(homeRoutes, 'TopScreen');
const HistoryBookingStack = () => stackOf(historyRoutes, 'HistoryBookingScreen');
const NotificationStack = () => stackOf(notificationRoutes, 'NotificationScreen');
const MessageStack = () => stackOf(messageRoutes, 'ChatListScreen');

/** The generation of the search is settled when the tab is first shown. */
function SearchStack() {
  const [initial] = useState<RouteName>(
    useAppSelector(selectShowsNewer) ? 'SearchShopsTabScreen' : 'SearchScreen',
  );
  return stackOf(searchRoutes, initial);
}

const tab = (
  title: string,
  route: TabRoot,
  icon: ImageSourcePropType,
  component: () => React.JSX.Element,
): TabDescriptor => ({ title, route, icon, component });

const firstGeneration = [
  tab(t('TabBottom.home'), 'TopScreen', Images.ICON_TOVAKU, HomeStack),
  tab(t('TabBottom.search'), 'SearchScreen', Images.IC_SEARCH, SearchStack),
  tab(t('TabBottom.reservations'), 'HistoryBookingScreen', Images.IC_CLOCK, HistoryBookingStack),
  tab(t('TabBottom.notification'), 'NotificationScreen', Images.IC_NOTIFICATION, NotificationStack),
  tab(t('TabBottom.chat'), 'ChatListScreen', Images.IC_CHAT, MessageStack),
];

const secondGeneration = [
  tab(t('TabBottom.home'), 'TopScreen', Images.IC_HOME_221, HomeStack),
  tab(t('TabBottom.shops'), 'SearchShopsTabScreen', Images.IC_SHOP_221, SearchStack),
  tab(
    t('TabBottom.reservations'),
    'HistoryBookingScreen',
    Images.IC_CLOCK_221,
    HistoryBookingStack,
  ),
  tab(
    t('TabBottom.notification'),
    'NotificationScreen',
    Images.IC_NOTIFICATION_221,
    NotificationStack,
  ),
  tab(t('TabBottom.chat'), 'ChatListScreen', Images.IC_CHAT_221, MessageStack),
];

type Routing = NonNullable<React.ComponentProps<typeof Tabs.Navigator>['UNSTABLE_router']>;

const keepSearchTab: Routing = (original) => ({
  getStateForRouteNamesChange: (state, options) =>
    original.getStateForRouteNamesChange(renameSearchTab(state, options.routeNames), options),
});

export function BottomTabs() {
  const tabs = useAppSelector(selectShowsNewer) ? secondGeneration : firstGeneration;
  return (
    <Tabs.Navigator
      initialRouteName="TopScreen"
      screenOptions={{ headerShown: false }}
      screenLayout={onlyInFront}
      UNSTABLE_router={keepSearchTab}
      tabBar={(props) => <BottomTabBar {...props} tabs={tabs} />}
    >
      {tabs.map(({ route, component }) => (
        <Tabs.Screen key={route} name={route} component={component} />
      ))}
    </Tabs.Navigator>
  );
}

/** The tab bar keeps clear of the phone's buttons itself. */
const aboveButtons: Layout = ({ route, children }) =>
  onlyInFront({
    children: route.name === 'BottomTabs' ? children : <BottomInset>{children}</BottomInset>,
  });

export const MainStack = () => stackOf(mainRoutes, 'BottomTabs', aboveButtons);
