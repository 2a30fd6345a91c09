import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

import { passBy } from './focus';
import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { TARGET } from './look';
import type { useEndlessPages } from './useEndlessPages';

interface Props<Item> {
  items: readonly Item[];
  pages: ReturnType<typeof useEndlessPages>;
  /** One page fills the window. */
  width: number;
  height: number;
  /** Places count from 0. */
  renderPage: (item: Item, place: number) => ReactNode;
}

/** A row of pages that goes on behind its ends: a copy of the page at the other end stands there. */
export function EndlessPages<Item>({ items, pages, width, height, renderPage }: Props<Item>) {
  const { list, index, inSight, scrollProps } = pages;
  const last = items.length - 1;
  const places = items.length > 0 ? [last, ...items.keys(), 0] : [];
  /** Only what a swipe can bring into sight is drawn: each page may be a large picture. */
  const isNear = (place: number) =>
    [index, inSight].some((shown) => [0, 1, last].includes(Math.abs(place - shown)));
  return (
    <ScrollView
      ref={list}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      {...scrollProps}
      style={{ height }}
    >
      {places.map((place, page) => (
        <View
          key={page}
          ref={(view) => passBy(view, page !== index + 1)}
          aria-hidden={page !== index + 1}
          style={[styles.page, { width, height }]}
        >
          {isNear(place) && renderPage(items[place], place)}
        </View>
      ))}
    </ScrollView>
  );
}

interface ArrowProps {
  side: 'left' | 'right';
  label: string;
  /** From that side of the window. */
  inset: number;
  height: number;
  onPress: () => void;
}

const ARROW = 30;

export function PageArrow({ side, label, inset, height, onPress }: ArrowProps) {
  return (
    <IconButton
      accessibilityLabel={label}
      onPress={onPress}
      style={[styles.arrow, { [side]: inset - (TARGET - ARROW) / 2, top: (height - TARGET) / 2 }]}
    >
      <View style={styles.round}>
        <Icon name={`angle-${side}`} size={18} color={Colors.textBlack} />
      </View>
    </IconButton>
  );
}

interface DotsProps {
  count: number;
  /** The page in front, from 0. */
  index: number;
  style?: StyleProp<ViewStyle>;
}

export function PageDots({ count, index, style }: DotsProps) {
  const themed = useStyles(sheet);
  return (
    <View style={[styles.dots, style]}>
      {Array.from({ length: count }, (_, place) => (
        <View key={place} style={[themed.dot, place === index && themed.current]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  arrow: { position: 'absolute' },
  round: {
    width: ARROW,
    height: ARROW,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ARROW / 2,
    backgroundColor: 'rgba(255,255,255,0.85)',
  },
  dots: {
    minHeight: scale(7),
    flexDirection: 'row',
    justifyContent: 'center',
    gap: scale(7),
    paddingHorizontal: 16,
  },
});

const sheet = createDynamicStyle({
  dot: {
    // Many share the width of the screen.
    flexShrink: 1,
    width: scale(15),
    height: scale(7),
    borderRadius: scale(3.5),
    backgroundColor: createDynamicValue(Colors.greyBorder, Colors.davyGrey),
  },
  current: { backgroundColor: createDynamicValue(Colors.davyGrey, Colors.greyBorder) },
});
