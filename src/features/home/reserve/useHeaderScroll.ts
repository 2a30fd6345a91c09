import { useIsFocused, useScrollToTop } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { followList } from '@/ui/followList';

import { useHomeShared } from '../top/HomeContext';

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
    list.current?.scrollTo({ y: 0, animated: false });
    follower.restart();
  }, [follower, isLoaded]);

  useEffect(() => {
    if (focused && follower.isNearTop()) scrollY.setValue(0);
  }, [focused, follower, scrollY]);

  // A press on the tab in front.
  useScrollToTop(list);

  const opened = useRef(opening);
  useEffect(() => {
    if (!focused || opened.current === opening) return;
    opened.current = opening;
    list.current?.scrollTo({ y: 0, animated: false });
  }, [focused, opening]);

  return { ref: list, onScroll: follower.onScroll };
}
