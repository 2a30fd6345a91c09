import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ViewStyle } from 'react-native';

export const snapList = { scrollSnapType: 'y mandatory' } as ViewStyle;
export const snapRow = { scrollSnapAlign: 'start' } as ViewStyle;

const STILL = 120;

/** A browser reports no end of a scroll: the list rests when it has stood still on a row. */
export function useRest(onRest: (offset: number) => void, rowHeight: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const jumping = useRef(false);
  const wait = (end: () => void) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      end();
      jumping.current = false;
    }, STILL);
  };
  return {
    props: {
      onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
        const { y } = event.nativeEvent.contentOffset;
        const isOnRow = Math.abs(y - Math.round(y / rowHeight) * rowHeight) < 2;
        wait(() => {
          if (isOnRow && !jumping.current) onRest(y);
        });
      },
    },
    /** Begins a movement to a choice. A list that has just got there causes no more scroll. */
    choose: (offset: number) => {
      jumping.current = false;
      wait(() => onRest(offset));
    },
    /** One to the row where the list stands already causes no scroll that would end it. */
    jump: () => {
      jumping.current = true;
      wait(() => undefined);
    },
  };
}
