import { useIsFocused, useScrollToTop } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { followList } from '@/ui/followList';

import { useHomeShared } from '../top/HomeContext';

/** Counts the loads that have ended, except those that the app makes by itself. */
function useEndedLoads(): number {
  const isLoading = useAppSelector(
    ({ stack: { dataHome } }) => !!dataHome.loading && !dataHome.isUnasked,
  );
  const [seen, setSeen] = useState({ isLoading, count: 0 });
  if (seen.isLoading !== isLoading) {
    setSeen({ isLoading, count: seen.count + Number(!isLoading) });
  }
  return seen.count;
}

/**
 * Lets the home's header follow the list. The list starts at its top when the home has been
 * loaded anew, and each time the tab is opened by another screen; `opening` is a new record then.
 */
export function useHeaderScroll(opening: object | undefined) {
  const { scrollY } = useHomeShared();
  const list = useRef<ScrollView>(null);
  const [follower] = useState(() => followList(scrollY));
  const focused = useIsFocused();

  useEffect(() => {
    if (focused && follower.isNearTop()) scrollY.setValue(0);
  }, [focused, follower, scrollY]);

  // A press on the tab in front.
  useScrollToTop(list);

  const loads = useEndedLoads();
  const shown = useRef({ loads, opening });
  useEffect(() => {
    const last = shown.current;
    if (!focused || (last.loads === loads && last.opening === opening)) return;
    shown.current = { loads, opening };
    // A list that comes back into sight is first given its old place again.
    const frame = requestAnimationFrame(() => {
      list.current?.scrollTo({ y: 0, animated: false });
      follower.restart();
    });
    return () => cancelAnimationFrame(frame);
  }, [focused, follower, loads, opening]);

  return { ref: list, onScroll: follower.onScroll };
}
