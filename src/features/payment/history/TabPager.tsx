import { useRef, useState, type ReactNode } from 'react';
import {
  ScrollView,
  useWindowDimensions,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { InFront } from '@/ui/InFront';
import { accentText, font, hairline, page, quietText, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

interface Props {
  tabs: readonly { title: string; content: ReactNode }[];
}

/** Contents side by side under their titles, turned by a press or a swipe. */
export function TabPager({ tabs }: Props) {
  const styles = useStyles(sheet);
  const { width } = useWindowDimensions();
  const pages = useRef<ScrollView>(null);
  const [shown, setShown] = useState(0);
  /** On the way there the pages in between don't count. */
  const target = useRef<number>(undefined);

  const show = (place: number) => {
    target.current = place;
    setShown(place);
    pages.current?.scrollTo({ x: place * width, animated: true });
  };
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const place = Math.round(nativeEvent.contentOffset.x / width);
    if (target.current !== undefined && target.current !== place) return;
    target.current = undefined;
    setShown(place);
  };

  return (
    <>
      <View accessibilityRole="tablist" style={styles.titles}>
        {tabs.map(({ title }, place) => (
          <Touchable
            key={title}
            accessibilityRole="tab"
            accessibilityState={{ selected: place === shown }}
            onPress={() => show(place)}
            style={[styles.tab, place === shown && styles.shownTab]}
          >
            <Text style={[styles.title, place === shown && styles.shownTitle]}>{title}</Text>
          </Touchable>
        ))}
      </View>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={follow}
        onTouchStart={() => (target.current = undefined)}
        contentContainerStyle={styles.pages}
      >
        {tabs.map(({ title, content }, place) => (
          <View key={title} aria-hidden={place !== shown} style={[styles.page, { width }]}>
            <InFront isShown={place === shown}>{content}</InFront>
          </View>
        ))}
      </ScrollView>
    </>
  );
}

const sheet = createDynamicStyle({
  titles: {
    flexDirection: 'row',
    paddingHorizontal: 8,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
    backgroundColor: page,
  },
  tab: {
    minHeight: TARGET,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingTop: 4,
    borderBottomWidth: 4,
    borderBottomColor: 'transparent',
  },
  shownTab: { borderBottomColor: accentText },
  title: { fontSize: font.body, color: quietText },
  shownTitle: { fontWeight: 'bold', color: accentText },
  pages: { height: '100%' },
  page: { height: '100%' },
});
