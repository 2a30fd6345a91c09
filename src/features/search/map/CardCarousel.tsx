import { useImperativeHandle, useRef, type ReactElement, type Ref } from 'react';
import {
  FlatList,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { keyExtractor } from '@/data/util/lists';
import { widthPercentageToDP } from '@/resources/metrics';

import { setSnapping, snapCard, snapProps } from './snap';

const CARD_WIDTH = widthPercentageToDP(90);
const GAP = 10;
const INTERVAL = CARD_WIDTH + GAP;
/** A list that has stood still for so long has come to rest. */
const STILL = 120;

export interface CarouselHandle {
  /** Slides to the card; from farther away it jumps to just before it. */
  show(index: number, from: number): void;
}

interface Props<Item> {
  items: readonly Item[];
  renderCard: (item: Item, index: number) => ReactElement;
  /** A swipe has brought the card into view. */
  onRest: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CarouselHandle>;
}

export function CardCarousel<Item>({ items, renderCard, onRest, style, ref }: Props<Item>) {
  const list = useRef<FlatList<Item>>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isJumping = useRef(false);

  useImperativeHandle(ref, () => ({
    show: (index, from) => {
      const offset = index * INTERVAL;
      setSnapping(list.current, false);
      if (Math.abs(index - from) > 1) {
        isJumping.current = true;
        list.current?.scrollToOffset({ offset: offset - CARD_WIDTH / 2, animated: false });
        isJumping.current = false;
      }
      list.current?.scrollToOffset({ offset, animated: true });
    },
  }));

  const scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    clearTimeout(timer.current);
    if (isJumping.current) return;
    const index = Math.round(nativeEvent.contentOffset.x / INTERVAL);
    timer.current = setTimeout(() => {
      setSnapping(list.current, true);
      onRest(index);
    }, STILL);
  };

  return (
    <View style={style}>
      <FlatList
        ref={list}
        horizontal
        data={items}
        keyExtractor={keyExtractor}
        getItemLayout={(_, index) => ({ length: INTERVAL, offset: GAP + index * INTERVAL, index })}
        renderItem={({ item, index }) => (
          <View style={[{ width: CARD_WIDTH, marginRight: GAP }, snapCard]}>
            {renderCard(item, index)}
          </View>
        )}
        initialNumToRender={3}
        windowSize={5}
        showsHorizontalScrollIndicator={false}
        onScroll={scrolled}
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingHorizontal: GAP, alignItems: 'flex-end' }}
        {...snapProps(INTERVAL)}
      />
    </View>
  );
}
