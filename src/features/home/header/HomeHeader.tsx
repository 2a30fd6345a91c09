import { memo } from 'react';
import { View, type Animated } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { HeaderCoach } from '@/ui/HeaderCoach';
import { page } from '@/ui/look';
import { Shifted } from '@/ui/Shifted';

import { CustomTabBar } from './CustomTabBar';
import { greetingHeight } from './heights';
import { HelloSectionComponent } from './HelloSectionComponent';

interface Props extends React.ComponentProps<typeof CustomTabBar> {
  scrollY: Animated.Value;
  ticker: React.ComponentProps<typeof HeaderCoach>;
}

/**
 * Lies over the tabs, but is read before them; the greeting slides out as the list below is
 * scrolled.
 */
export const HomeHeader = memo(function HomeHeader({ scrollY, ticker, ...tabBar }: Props) {
  const styles = useStyles(sheet);
  const greeting = greetingHeight(ticker.show);
  const translateY = scrollY.interpolate({
    inputRange: [0, Dimens.paddingTopScrollTab],
    outputRange: [0, -greeting],
    extrapolate: 'clamp',
  });
  const move = { by: scrollY, translateY };

  return (
    <>
      <View style={styles.edge} />
      <View style={styles.header}>
        <Shifted {...move} style={[styles.greeting, { height: greeting }]}>
          <HelloSectionComponent />
          <View aria-hidden={!ticker.show} style={styles.ticker}>
            <HeaderCoach {...ticker} />
          </View>
        </Shifted>
        <Shifted {...move}>
          <CustomTabBar {...tabBar} />
        </Shifted>
      </View>
    </>
  );
});

const sheet = createDynamicStyle({
  edge: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 0,
    right: 0,
    height: Dimens.statusBarHeight,
    backgroundColor: page,
  },
  header: {
    position: 'absolute',
    zIndex: 1,
    top: Dimens.statusBarHeight,
    left: 0,
    right: 0,
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  greeting: { justifyContent: 'center', backgroundColor: page },
  ticker: { marginHorizontal: 16 },
});
