import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

import { scale } from '@/resources/metrics';
import { nativeDriver } from '@/ui/motion';

const SLIDE = 500;
const HIDE_DELAY = 800;

/** The cards make room while the customer looks at the map. */
export function useHiding(isFilled: boolean) {
  const [offset] = useState(() => new Animated.Value(0));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const slide = (toValue: number) =>
    Animated.timing(offset, { toValue, duration: SLIDE, useNativeDriver: nativeDriver }).start();

  return {
    translateY: offset.interpolate({ inputRange: [0, 1], outputRange: [0, scale(195)] }),
    hideAllFocus: () => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => isFilled && slide(1), HIDE_DELAY);
    },
    showCards: () => {
      clearTimeout(timer.current);
      if (isFilled) slide(0);
    },
  };
}
