import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

/** Turns by itself, but not under a finger or right after it. */
const TURN = 5000;
const REST = 1000;
/** No more scroll events for so long: the list stands still. */
const SETTLED = 80;

/**
 * Pages of a horizontal scroll view that come round again, also by themselves unless `turns` is off. The
 * caller draws a copy of the last page before the first one, and one of the first behind the last.
 */
export function useEndlessPages(count: number, width: number, turns = true) {
  const list = useRef<ScrollView>(null);
  const page = useRef(1);
  const hasSlid = useRef(false);
  const [index, setIndex] = useState(0);
  const [inSight, setInSight] = useState(0);
  const [isTouched, setTouched] = useState(false);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const focused = useIsFocused();

  const placeAt = (at: number) => (at - 1 + count) % count;
  const go = (to: number, animated = true) => {
    page.current = to;
    setIndex(placeAt(to));
    list.current?.scrollTo({ x: to * width, animated });
  };
  const turn = useRef(go);
  useEffect(() => {
    turn.current = go;
  });

  useEffect(() => {
    turn.current(page.current, false);
  }, [width]);
  // Other pages begin with the first.
  useEffect(() => {
    turn.current(1, false);
  }, [count]);

  useEffect(() => {
    if (!turns || isTouched || !focused || count < 2) return;
    let timer = setTimeout(function step() {
      timer = setTimeout(() => {
        turn.current(page.current + 1);
        step();
      }, TURN);
    }, REST);
    return () => clearTimeout(timer);
  }, [focused, isTouched, count, turns]);
  useEffect(() => () => clearTimeout(settling.current), []);

  const settle = (x: number) => {
    const at = Math.round(x / width);
    const isNobodysScroll = !hasSlid.current && at !== page.current;
    hasSlid.current = false;
    // A list that was hidden or drawn anew starts at its left end.
    if (isNobodysScroll) return go(page.current, false);
    // From a copy to the banner itself, which looks the same.
    if (at === 0) go(count, false);
    else if (at === count + 1) go(1, false);
    else {
      page.current = at;
      setIndex(at - 1);
    }
  };

  return {
    list,
    index,
    /** The place in the window while the list moves: several swipes may follow without a rest. */
    inSight,
    /** Brings a place to the front; the one after the last is the first again. */
    show: (place: number) => go(place + 1),
    scrollProps: {
      onLayout: () => turn.current(page.current, false),
      onContentSizeChange: () => turn.current(page.current, false),
      onTouchStart: () => setTouched(true),
      onTouchEnd: () => setTouched(false),
      onTouchCancel: () => setTouched(false),
      onScroll: ({ nativeEvent }: { nativeEvent: { contentOffset: { x: number } } }) => {
        const { x } = nativeEvent.contentOffset;
        const at = Math.round(x / width);
        setInSight(placeAt(at));
        if (Math.abs(x - at * width) > 1) hasSlid.current = true;
        clearTimeout(settling.current);
        settling.current = setTimeout(() => settle(x), SETTLED);
      },
    },
  };
}
