import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, type ScrollView, type View } from 'react-native';

import { scale } from '@/resources/metrics';
import { nativeDriver } from '@/ui/motion';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';

import { scrollTarget, tabAt, type Layout, type Tab } from './sections.rules';

type Section = 'section_1' | 'section_2' | 'section_3';

/** The tabs over a long page: a press scrolls to a section, scrolling marks the one in view. */
export function useSections(hasRanking: boolean) {
  const page = useRef<ScrollView>(null);
  const scroll = useAnimatedNumber(0);
  const offset = useRef(0);
  const layout = useRef<Layout>({});
  const parts = useRef<Partial<Record<Section, View | null>>>({});
  /** Asked for before the page was laid out. */
  const awaited = useRef<Tab>(undefined);
  const [tabIndex, setTabIndex] = useState<Tab>(0);
  const [barHeight, setBarHeight] = useState(0);

  const mark = useCallback(
    () => setTabIndex(tabAt(offset.current, layout.current, hasRanking)),
    [hasRanking],
  );
  useEffect(() => {
    const listener = scroll.addListener(({ value }) => {
      offset.current = value;
      mark();
    });
    return () => scroll.removeListener(listener);
  }, [scroll, mark]);

  const goTo = (tab: Tab) => {
    const y = scrollTarget(tab, layout.current, scale);
    awaited.current = y === undefined ? tab : undefined;
    if (y !== undefined) page.current?.scrollTo({ y, animated: true });
  };

  /** Sections also move while the page stands still, e.g. when a browser shows it again. */
  const measure = (part: Layout) => {
    Object.assign(layout.current, part);
    mark();
    if (awaited.current !== undefined) goTo(awaited.current);
  };

  /** The ref of a section, which is a direct child of the page. */
  const begins = (section: Section) => (part: View | null) => void (parts.current[section] = part);
  /** What grows moves all below it, of which a browser doesn't tell them. */
  const measureSections = () =>
    Object.entries(parts.current).forEach(([section, part]) =>
      part?.measure((_, y) => measure({ [section]: y })),
    );

  return {
    tabIndex,
    barHeight,
    begins,
    measureBar: ({ nativeEvent: { layout: bar } }: LayoutChangeEvent) => {
      measure({ bar: bar.height });
      setBarHeight(bar.height);
    },
    measureStrip: ({ nativeEvent: { layout: strip } }: LayoutChangeEvent) =>
      measure({ strip: strip.height }),
    goTo,
    scroll,
    /** For the scroll view. */
    page: {
      ref: page,
      scrollEventThrottle: 16,
      onContentSizeChange: measureSections,
      onScroll: Animated.event([{ nativeEvent: { contentOffset: { y: scroll } } }], {
        useNativeDriver: nativeDriver,
      }),
    },
  };
}
