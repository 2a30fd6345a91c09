import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { memo, Suspense, useCallback, useMemo, useState } from 'react';
import { View } from 'react-native';

import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector, useStyles } from '@/data/store/hooks';
import { homeTabs, type HomeTab } from '@/navigation/routeNames';
import { createDynamicStyle } from '@/resources/styles';
import { onlyInFront } from '@/ui/InFront';
import type { Screen } from '@/ui/lazyScreen';
import { ground } from '@/ui/look';
import { LoadingComponent } from '@/ui/UiKit';

import { HomeHeader } from './header/HomeHeader';
import { HighLoadModal } from './highLoad/HighLoadModal';
import {
  CoachComponent,
  ExperienceTab,
  HomeCoupons,
  ModalPoint,
  ModalStoreRegistration,
  QrcodeBooking,
  ReceiveServiceTicket,
  SearchByLocationComponent,
  TicketComboTab,
} from './lazyParts';
import { ReserveTab } from './reserve/ReserveTab';
import { HomeContext } from './top/HomeContext';
import { useCoachMarks } from './top/useCoachMarks';
import { useDevice } from './top/useDevice';
import { useHasBeen } from './top/useHasBeen';
import { useHomeLoad } from './top/useHomeLoad';
import { useIncomingLinks } from './top/useIncomingLinks';
import { useTopTabs } from './top/useTopTabs';

const Tabs = createBottomTabNavigator();

const screens: Record<HomeTab, React.ComponentType<never>> = {
  ReserveTab,
  CouponTab: HomeCoupons,
  ExperienceTab,
  TicketComboTab,
  QrCodeBooking: QrcodeBooking,
};

/** For the tabs that are loaded when they are first opened. */
const layout: typeof onlyInFront = ({ children }) =>
  onlyInFront({ children: <Suspense fallback={<LoadingComponent />}>{children}</Suspense> });

/** Not drawn anew with the home, whose news are not for them. */
const HomeTabs = memo(function HomeTabs({ onFocusTab }: { onFocusTab: (name: string) => void }) {
  return (
    <Tabs.Navigator
      initialRouteName="ReserveTab"
      screenOptions={{ headerShown: false }}
      screenLayout={layout}
      screenListeners={({ route }) => ({ focus: () => onFocusTab(route.name) })}
      tabBar={() => null}
    >
      {homeTabs.map((name) => (
        <Tabs.Screen key={name} name={name} component={screens[name] as Screen} />
      ))}
    </Tabs.Navigator>
  );
});

/** The home: its tabs, the header above them, and what lies over both. */
export function TopScreen() {
  const styles = useStyles(sheet);
  useIncomingLinks();
  useDevice();
  const { getCurrentLocation, getConnectInternet, onRefresh, onRetry, repeat, hasLooked } =
    useHomeLoad();
  const { tabIndex, scrollX, scrollY, showOption, onChangeTab, onFocusTab } = useTopTabs();
  const coach = useCoachMarks();
  const dispatch = useAppDispatch();
  const [placeOpening, setPlaceOpening] = useState(0);
  // What came of a link is told after its request has gone.
  const hasRequest = useHasBeen(useAppSelector(({ stack }) => stack.storeRegistration.show));
  const hasTicket = useHasBeen(
    useAppSelector(({ stack }) => !!stack.receiverServiceTicket.history_id),
  );
  const hasSurvey = useAppSelector(({ stack }) => !!stack.dataSurvey);
  const openPlaces = useCallback(() => setPlaceOpening((count) => count + 1), []);

  const shared = useMemo(
    () => ({
      scrollY,
      onRefresh,
      onRetry,
      getCurrentLocation,
      getConnectInternet,
      onChangeTab,
      hasLooked,
    }),
    [scrollY, onRefresh, onRetry, getCurrentLocation, getConnectInternet, onChangeTab, hasLooked],
  );

  return (
    <HomeContext value={shared}>
      <View style={styles.screen}>
        <HomeHeader
          scrollY={scrollY}
          ticker={coach.ticker}
          tabIndex={tabIndex}
          scrollX={scrollX}
          showOption={showOption}
          onChangeTab={onChangeTab}
          onClickSearchLocation={openPlaces}
        />
        <HomeTabs onFocusTab={onFocusTab} />
        <HighLoadModal loadHome={repeat} />
        <Suspense>
          {hasRequest && <ModalStoreRegistration />}
          {hasTicket && <ReceiveServiceTicket />}
          {hasSurvey && <ModalPoint />}
          {placeOpening > 0 && (
            <SearchByLocationComponent
              opening={placeOpening}
              getCurrentLocation={getCurrentLocation}
              updateParamHome={(place) => dispatch(updateParamsLoadHome(place))}
            />
          )}
          {coach.tickerSlides.length > 0 && (
            <CoachComponent
              data={coach.tickerSlides}
              onClose={coach.ticker.onClose}
              setCoachDisplayed={coach.setCoachDisplayed}
              type={2}
            />
          )}
          {coach.firstRunSlides.length > 0 && (
            <CoachComponent
              data={coach.firstRunSlides}
              onClose={coach.closeFirstRun}
              setCoachDisplayed={coach.setCoachDisplayed}
              type={1}
            />
          )}
        </Suspense>
      </View>
    </HomeContext>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
});
