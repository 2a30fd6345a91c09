import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ViewStyle } from 'react-native';

export const snapList = { scrollSnapType: 'y mandatory' } as ViewStyle;
export const snapRow = { scrollSnapAlign: 'start' } as ViewStyle;

const STILL = 120;

/** A browser reports no end of a scroll: the list rests when it has stood still on a row. */
export function useRest(onRest: (offset: number) => void, rowHeight: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const jumping = useRef(false);
  return {
    props: {
      onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
        const { y } = event.nativeEvent.contentOffset;
        const isOnRow = Math.abs(y - Math.round(y / rowHeight) * rowHeight) < 2;
        clearTimeout(timer.current);
        timer.current = setTimeout(() => {
          if (isOnRow && !jumping.current) onRest(y);
          jumping.current = false;
        }, STILL);
      },
    },
    jump: () => void (jumping.current = true),
  };
}
