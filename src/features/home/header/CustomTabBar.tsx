import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type Animated, type LayoutRectangle } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { HomeTab } from '@/navigation/routeNames';
import { AnalyticsName } from '@/resources/analyticsName';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { accentText, hairline, page } from '@/ui/look';
import { TabIndicator } from '@/ui/TabIndicator';
import { Text, Touchable } from '@/ui/UiKit';

import { SearchRow } from './SearchRow';
import { topTabs } from './tabs';

interface Props {
  tabIndex: number;
  /** Follows the selected index. */
  scrollX: Animated.Value;
  /** 0 shows the search row, 1 hides it. */
  showOption: Animated.Value;
  onChangeTab: (index: number, routeName: HomeTab) => void;
  onClickSearchLocation: () => void;
}

/** The camera of the last tab needs a moment. */
const WALK_IN_DELAY = 500;
const WALK_IN = 3;
const TICKETS = 2;

const TEXT_LEFT = 3;
const TEXT_RIGHT = 17;

const labelIn = (tab: LayoutRectangle | undefined) =>
  tab && { x: tab.x + TEXT_LEFT, width: tab.width - TEXT_LEFT - TEXT_RIGHT };

/** The home's own tabs, with the search conditions below the first one. */
export function CustomTabBar({
  tabIndex,
  scrollX,
  showOption,
  onChangeTab,
  onClickSearchLocation,
}: Props) {
  const styles = useStyles(sheet);
  const [places, setPlaces] = useState<Record<number, LayoutRectangle>>({});
  const measured = useRef(places);
  const measure = (index: number, layout: LayoutRectangle) => {
    measured.current = { ...measured.current, [index]: layout };
    // Each tab reports by itself; drawing waits for the last one.
    if (Object.keys(measured.current).length === topTabs.length) setPlaces(measured.current);
  };
  const strip = useRef<ScrollView>(null);
  const pending = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pending.current), []);

  const place = places[tabIndex];
  useEffect(() => {
    if (place) strip.current?.scrollTo({ x: Math.max(0, place.x - 60), animated: true });
  }, [place]);

  const press = (index: number) => {
    clearTimeout(pending.current);
    const change = () => onChangeTab(index, topTabs[index].route);
    if (index === WALK_IN) {
      // Whoever has opened something else by then stays there.
      const isHere = NavigationHelper.stay();
      pending.current = setTimeout(() => isHere() && change(), WALK_IN_DELAY);
      return;
    }
    if (index === TICKETS) {
      logEvent(AnalyticsName.ServiceTicket.topTicket, {
        customer_id: getCustomerID(getState().auth),
      });
    }
    change();
  };

  return (
    <View style={styles.bar}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        accessibilityRole="tablist"
        style={styles.strip}
        contentContainerStyle={styles.tabs}
      >
        {topTabs.map(({ route, label }, index) => (
          <Touchable
            key={route}
            accessibilityRole="tab"
            accessibilityState={{ selected: index === tabIndex }}
            onPress={() => press(index)}
            onLayout={({ nativeEvent }) => measure(index, nativeEvent.layout)}
            style={styles.tab}
          >
            <Text style={[styles.label, index === tabIndex && styles.selected]}>{label}</Text>
          </Touchable>
        ))}
        <TabIndicator labels={topTabs.map((_, index) => labelIn(places[index]))} index={scrollX} />
      </ScrollView>
      <SearchRow
        shown={tabIndex === 0}
        showOption={showOption}
        onClickSearchLocation={onClickSearchLocation}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: { backgroundColor: page },
  strip: {
    height: 44,
    flexGrow: 0,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: hairline,
  },
  tabs: { height: 44, paddingLeft: 16 - TEXT_LEFT },
  tab: {
    height: 44,
    justifyContent: 'center',
    paddingLeft: TEXT_LEFT,
    paddingRight: TEXT_RIGHT,
  },
  label: { fontSize: textSize(12) },
  selected: { fontSize: textSize(15), fontWeight: 'bold', color: accentText },
});
