import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { nativeDriver } from './motion';

/** A list that stands this near to its top has the whole header above it. */
const NEAR_TOP = 90;

/** Writes a list's offset into the value that its header goes by, and remembers it, without any drawing. */
export function followList(scrollY: Animated.Value) {
  let offset = 0;
  return {
    onScroll: Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], {
      useNativeDriver: nativeDriver,
      listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset = nativeEvent.contentOffset.y;
      },
    }),
    restart: () => (offset = 0),
    isNearTop: () => offset < NEAR_TOP,
  };
}
