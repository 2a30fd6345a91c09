import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

/** One animated value for the life of the component. */
export const useAnimatedNumber = (initial: number): Animated.Value =>
  useState(() => new Animated.Value(initial))[0];

/**
 * A number that moves to its target whenever that changes. It stands there from the start: browsers
 * draw a component anew for every frame of a movement, also of one that nobody sees.
 */
export function useFollowingNumber(target: number, duration: number): Animated.Value {
  const value = useAnimatedNumber(target);
  const last = useRef(target);
  useEffect(() => {
    if (last.current === target) return;
    last.current = target;
    // Sizes can't be moved beside the JavaScript.
    Animated.timing(value, { toValue: target, duration, useNativeDriver: false }).start();
  }, [duration, target, value]);
  return value;
}
