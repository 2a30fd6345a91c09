import { useCallback, useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { HomeTab } from '@/navigation/routeNames';
import { AnalyticsName } from '@/resources/analyticsName';
import { Constant } from '@/resources/constants';
import { Dimens } from '@/resources/metrics';
import { nativeDriver } from '@/ui/motion';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';

import { topTabs } from '../header/tabs';

const move = (value: Animated.Value, toValue: number, duration: number, useNativeDriver = false) =>
  Animated.timing(value, { toValue, duration, useNativeDriver }).start();

/** Which of the home's tabs is in front, and the movement of the header above them. */
export function useTopTabs() {
  const [tabIndex, setTabIndex] = useState(0);
  const scrollX = useAnimatedNumber(0);
  const showOption = useAnimatedNumber(0);
  const scrollY = useAnimatedNumber(-Dimens.paddingTopScrollTab);

  const onChangeTab = useCallback((_index: number, routeName: HomeTab) => {
    if (routeName === 'QrCodeBooking') {
      logEvent(AnalyticsName.qzn3243.onfocus_scan_qr_code_screen);
    }
    NavigationHelper.open(['BottomTabs', 'TopScreen', routeName]);
  }, []);

  /** The strip follows the tab in front, which the phone's back key and links change too. */
  const onFocusTab = useCallback(
    (routeName: string) => {
      const place = topTabs.findIndex(({ route }) => route === routeName);
      const index = place < 0 ? topTabs.length - 1 : place;
      setTabIndex(index);
      move(scrollX, index, 350);
      move(showOption, index === 0 ? 0 : 1, 500);
    },
    [scrollX, showOption],
  );

  // A home that loads anew shows its whole header.
  const loading = useAppSelector(
    (state) => state.stack.dataHome.loading === Constant.LoadingType.Loading,
  );
  useEffect(() => {
    if (!loading) return;
    const timer = setTimeout(() => move(scrollY, 0, 200, nativeDriver), 200);
    return () => clearTimeout(timer);
  }, [loading, scrollY]);

  return { tabIndex, scrollX, scrollY, showOption, onChangeTab, onFocusTab };
}
