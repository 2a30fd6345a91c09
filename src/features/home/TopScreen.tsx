import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useMemo } from 'react';
import { View } from 'react-native';
import { useStyles } from '@/data/store/hooks';
import { homeTabs } from '@/navigation/routeNames';
import { Colors } from '@/resources/colors';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { PlaceholderScreen } from '@/ui/PlaceholderScreen';
import { HomeContext } from './top/HomeContext';
import { useDevice } from './top/useDevice';
import { useHomeLoad } from './top/useHomeLoad';
import { useIncomingLinks } from './top/useIncomingLinks';
import { useTopTabs } from './top/useTopTabs';

const Tabs = createBottomTabNavigator();

export function TopScreen() {
  const styles = useStyles(sheet);
  useIncomingLinks();
  useDevice();
  const { getCurrentLocation, getConnectInternet, onRefresh, requestedPermissionRef } =
    useHomeLoad();
  const { onChangeTab, scrollY } = useTopTabs();

  const shared = useMemo(
    () => ({
      scrollY,
      onRefresh,
      getCurrentLocation,
      getConnectInternet,
      onChangeTab,
      requestedPermissionRef,
    }),
    [
      scrollY,
      onRefresh,
      getCurrentLocation,
      getConnectInternet,
      onChangeTab,
      requestedPermissionRef,
    ],
  );

  return (
    <HomeContext value={shared}>
      <View style={styles.screen}>
        <Tabs.Navigator
          initialRouteName="ReserveTab"
          screenOptions={{ headerShown: false }}
          tabBar={() => null}
        >
          {homeTabs.map((name) => (
            <Tabs.Screen key={name} name={name} component={PlaceholderScreen as never} />
          ))}
        </Tabs.Navigator>
      </View>
    </HomeContext>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: createDynamicValue(Colors.white, Colors.blackRussian) },
});
