import { useEffect, useReducer } from 'react';
import { Animated, type ViewProps } from 'react-native';

import { nativeDriver } from './motion';

/** No news for so long: the movement has ended. */
const AT_REST = 100;

interface Props extends ViewProps {
  /** What moves it, such as the offset of a list. */
  by: Animated.Value;
  translateY: Animated.AnimatedInterpolation<number> | number;
}

/**
 * Moves with a list. Phones do that beside React, which lets go of a button when the finger on it stirs
 * anywhere but where it has drawn that itself. After a scroll by hand it draws it anew, but not after a
 * jump: here it always does.
 */
export function Shifted({ by, translateY, style, ...rest }: Props) {
  const [, draw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    if (!nativeDriver) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const listener = by.addListener(() => {
      clearTimeout(timer);
      timer = setTimeout(draw, AT_REST);
    });
    return () => {
      clearTimeout(timer);
      by.removeListener(listener);
    };
  }, [by]);
  return <Animated.View {...rest} style={[style, { transform: [{ translateY }] }]} />;
}
