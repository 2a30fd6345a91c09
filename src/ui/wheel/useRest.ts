import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** Snapping is done by the list itself here. */
export const snapList = {};
export const snapRow = {};

/** Calls back with the offset at which the list has come to rest. */
export function useRest(onRest: (offset: number) => void, _rowHeight: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const stop = () => clearTimeout(timer.current);
  return {
    props: {
      onMomentumScrollBegin: stop,
      onMomentumScrollEnd: (event: ScrollEvent) => {
        stop();
        onRest(event.nativeEvent.contentOffset.y);
      },
      // Let go exactly on a row, the list has no momentum to end.
      onScrollEndDrag: (event: ScrollEvent) => {
        const { y } = event.nativeEvent.contentOffset;
        stop();
        timer.current = setTimeout(() => onRest(y), 100);
      },
    },
    /** Announces a movement to a choice. */
    choose: (_offset: number) => undefined,
    /** Announces a jump that is nobody's choice. */
    jump: () => undefined,
  };
}
