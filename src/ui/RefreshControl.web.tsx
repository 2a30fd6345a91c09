import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View, type RefreshControlProps } from 'react-native';

import { Colors } from '@/resources/colors';

import { Spinner } from './Spinner';
import { useFollowingNumber } from './useAnimatedNumber';

const SIZE = 40;
/** Where the circle stands while the list loads. */
const REST = 104;
/** How far it has to be pulled for that. */
const FAR = 76;
/** By then the screen has begun to load. */
const SETTLED = 400;

/** Browsers have no such control: a scroll view puts itself into this one. */
export function RefreshControl({
  refreshing,
  onRefresh,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps) {
  const frame = useRef<View>(null);
  const pull = useFollowingNumber(refreshing ? REST : 0, 200);
  const latest = useRef({ refreshing, onRefresh });
  useEffect(() => {
    latest.current = { refreshing, onRefresh };
  });

  useEffect(() => {
    const list = (frame.current as unknown as HTMLElement | null)?.firstElementChild;
    if (!(list instanceof HTMLElement)) return;
    // The browser's own pull would load the whole page.
    list.style.overscrollBehaviorY = 'contain';
    let from: number | undefined;
    let distance = 0;
    const hide = () => {
      if (latest.current.refreshing) return;
      Animated.timing(pull, { toValue: 0, duration: 200, useNativeDriver: false }).start();
    };
    const start = (event: TouchEvent) => {
      const isFree = list.scrollTop <= 0 && !latest.current.refreshing;
      from = isFree && event.touches.length === 1 ? event.touches[0].clientY : undefined;
      distance = 0;
    };
    const move = (event: TouchEvent) => {
      if (from === undefined || list.scrollTop > 0) return;
      distance = Math.max(0, event.touches[0].clientY - from) / 2;
      pull.setValue(Math.min(distance, REST + 16));
    };
    const end = () => {
      if (from === undefined) return;
      from = undefined;
      if (distance >= FAR) latest.current.onRefresh?.();
      setTimeout(hide, distance >= FAR ? SETTLED : 0);
    };
    list.addEventListener('touchstart', start, { passive: true });
    list.addEventListener('touchmove', move, { passive: true });
    list.addEventListener('touchend', end);
    list.addEventListener('touchcancel', end);
    return () => {
      list.removeEventListener('touchstart', start);
      list.removeEventListener('touchmove', move);
      list.removeEventListener('touchend', end);
      list.removeEventListener('touchcancel', end);
    };
  }, [pull]);

  return (
    <View ref={frame} style={[style, styles.frame]}>
      {children}
      <Animated.View
        aria-hidden={!refreshing}
        style={[
          styles.circle,
          {
            top: progressViewOffset - SIZE,
            opacity: pull.interpolate({ inputRange: [0, SIZE], outputRange: [0, 1] }),
            transform: [{ translateY: pull }],
          },
        ]}
      >
        <Spinner animating={refreshing} hidesWhenStopped={false} color={Colors.persimmon} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  circle: {
    position: 'absolute',
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: Colors.white,
    boxShadow: '0 1px 6px rgba(0,0,0,0.25)',
    pointerEvents: 'none',
  },
});
