import { useEffect, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, type ScrollView } from 'react-native';

import { scale } from '@/resources/metrics';
import { nativeDriver } from '@/ui/motion';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';

import { scrollTarget, tabAt, type Layout, type Tab } from './sections.rules';

/** The tabs over a long page: a press scrolls to a section, scrolling marks the one in view. */
export function useSections(hasRanking: boolean) {
  const page = useRef<ScrollView>(null);
  const scroll = useAnimatedNumber(0);
  const layout = useRef<Layout>({});
  const [tabIndex, setTabIndex] = useState<Tab>(0);
  const [barHeight, setBarHeight] = useState(0);

  useEffect(() => {
    const listener = scroll.addListener(({ value }) =>
      setTabIndex(tabAt(value, layout.current, hasRanking)),
    );
    return () => scroll.removeListener(listener);
  }, [scroll, hasRanking]);

  const begins =
    (section: 'section_1' | 'section_2' | 'section_3') =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      layout.current[section] = nativeEvent.layout.y;
    };

  return {
    tabIndex,
    barHeight,
    begins,
    measureBar: ({ nativeEvent: { layout: bar } }: LayoutChangeEvent) => {
      layout.current.bar = bar.height;
      setBarHeight(bar.height);
    },
    measureStrip: ({ nativeEvent: { layout: strip } }: LayoutChangeEvent) => {
      layout.current.strip = strip.height;
    },
    goTo: (tab: Tab) => {
      const y = scrollTarget(tab, layout.current, scale);
      if (y !== undefined) page.current?.scrollTo({ y, animated: true });
    },
    scroll,
    /** For the scroll view. */
    page: {
      ref: page,
      scrollEventThrottle: 16,
      onScroll: Animated.event([{ nativeEvent: { contentOffset: { y: scroll } } }], {
        useNativeDriver: nativeDriver,
      }),
    },
  };
}
