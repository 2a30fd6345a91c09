import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { HomeTab } from '@/navigation/routeNames';
import { AnalyticsName } from '@/resources/analyticsName';
import { Constant } from '@/resources/constants';
import { Dimens } from '@/resources/metrics';
import { nativeDriver } from '@/ui/motion';
import { useAnimatedNumber, useFollowingNumber } from '@/ui/useAnimatedNumber';

import { topTabs } from '../header/tabs';

/** Which of the home's tabs is in front, and the movement of the header above them. */
export function useTopTabs() {
  const [tabIndex, setTabIndex] = useState(0);
  const scrollX = useFollowingNumber(tabIndex, 350);
  const showOption = useFollowingNumber(tabIndex === 0 ? 0 : 1, 500);
  const scrollY = useAnimatedNumber(-Dimens.paddingTopScrollTab);

  const onChangeTab = useCallback((_index: number, routeName: HomeTab) => {
    if (routeName === 'QrCodeBooking') {
      logEvent(AnalyticsName.qzn3243.onfocus_scan_qr_code_screen);
    }
    NavigationHelper.open(['BottomTabs', 'TopScreen', routeName]);
  }, []);

  /** The strip follows the tab in front, which the phone's back key and links change too. */
  const onFocusTab = useCallback((routeName: string) => {
    const place = topTabs.findIndex(({ route }) => route === routeName);
    setTabIndex(place < 0 ? topTabs.length - 1 : place);
  }, []);

  // A home that loads anew shows its whole header. Nothing has been scrolled before the first time.
  const loading = useAppSelector(
    (state) => state.stack.dataHome.loading === Constant.LoadingType.Loading,
  );
  const hasLoaded = useRef(false);
  useEffect(() => {
    if (!loading) hasLoaded.current = true;
    if (!loading || !hasLoaded.current) return;
    const showHeader = () =>
      Animated.timing(scrollY, {
        toValue: 0,
        duration: 200,
        useNativeDriver: nativeDriver,
      }).start();
    const timer = setTimeout(showHeader, 200);
    return () => clearTimeout(timer);
  }, [loading, scrollY]);

  return { tabIndex, scrollX, scrollY, showOption, onChangeTab, onFocusTab };
}
