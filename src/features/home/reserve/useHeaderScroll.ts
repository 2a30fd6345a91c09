import { useIsFocused, useScrollToTop } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { Dimens } from '@/resources/metrics';
import { nativeDriver } from '@/ui/motion';

import { useHomeShared } from '../top/HomeContext';

const REST = 0;
/** A list that stands this near to its top has the whole header above it. */
const NEAR_TOP = 90;

/** Writes the list's offset into the header's value and remembers it, without any drawing. */
function followList(scrollY: Animated.Value) {
  let offset = REST;
  return {
    onScroll: Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], {
      useNativeDriver: nativeDriver,
      listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset = nativeEvent.contentOffset.y;
      },
    }),
    restart: () => (offset = Dimens.paddingTopScrollTab),
    isNearTop: () => offset < REST + NEAR_TOP,
  };
}

/**
 * Lets the home's header follow the list. The list starts at its top each time the tab is opened
 * by another screen; `opening` is a new record then.
 */
export function useHeaderScroll(opening: object | undefined) {
  const { scrollY } = useHomeShared();
  const list = useRef<ScrollView>(null);
  const [follower] = useState(() => followList(scrollY));
  const focused = useIsFocused();
  const isLoaded = useAppSelector(({ stack }) => !stack.dataHome.loading);

  useEffect(() => {
    if (!isLoaded) return;
    list.current?.scrollTo({ y: REST, animated: false });
    follower.restart();
  }, [follower, isLoaded]);

  useEffect(() => {
    if (focused && follower.isNearTop()) scrollY.setValue(REST);
  }, [focused, follower, scrollY]);

  // A press on the tab in front.
  useScrollToTop(list);

  const opened = useRef(opening);
  useEffect(() => {
    if (!focused || opened.current === opening) return;
    opened.current = opening;
    list.current?.scrollTo({ y: REST, animated: false });
  }, [focused, opening]);

  return { ref: list, onScroll: follower.onScroll };
}
