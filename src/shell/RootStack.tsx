import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';
import { StatusBar } from 'react-native';

import { useAppSelector, useTheme } from '@/data/store/hooks';
import { navigationRef } from '@/navigation/navigationRef';
import { addBackKeyListener } from '@/platform/backKey';
import { Colors } from '@/resources/colors';
import { BannerHost } from '@/ui/BannerHost';
import { Popup } from '@/ui/popup/Popup';

import { BottomInset, TopInset } from './Insets';
import { IntroScreen } from './intro/IntroScreen';
import { MaintenanceNotice } from './MaintenanceNotice';
import { MainStack } from './navigators';
import { openSample } from './openSample';
import { SessionPopups } from './SessionPopups';
import { useCurrentTab } from './useCurrentTab';
import { useForcedUpdate } from './useForcedUpdate';
import { useStartUp } from './useStartUp';

const themes = {
  light: { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: Colors.white } },
  dark: { ...DarkTheme, colors: { ...DarkTheme.colors, background: Colors.blackRussian } },
};

/** On the back key, where the screen in front has no way of its own. */
function leaveScreen(): boolean {
  const canLeave = navigationRef.isReady() && navigationRef.canGoBack();
  if (canLeave) navigationRef.goBack();
  return canLeave;
}

/** What stands between start and screens: the status of the service, then the intro, then the tabs. */
export function RootStack() {
  const theme = useTheme();
  const firstOpen = useAppSelector((state) => state.auth.firstOpen);
  const { maintenanceChecked } = useStartUp();
  const followTab = useCurrentTab();
  useForcedUpdate(maintenanceChecked);
  useEffect(() => addBackKeyListener(leaveScreen), []);
  const hasTabs = maintenanceChecked && !firstOpen;
  useEffect(() => {
    if (hasTabs) void openSample();
  }, [hasTabs]);

  return (
    <>
      <StatusBar barStyle={theme === 'dark' ? 'light-content' : 'dark-content'} />
      <NavigationContainer
        ref={navigationRef}
        theme={theme === 'dark' ? themes.dark : themes.light}
        documentTitle={{ enabled: false }}
        onReady={followTab}
        onStateChange={followTab}
      >
        {maintenanceChecked && (
          <TopInset>
            {firstOpen ? (
              <BottomInset>
                <IntroScreen />
              </BottomInset>
            ) : (
              <MainStack />
            )}
          </TopInset>
        )}
      </NavigationContainer>
      {hasTabs && <SessionPopups />}
      <Popup />
      <BannerHost />
      <MaintenanceNotice />
    </>
  );
}
