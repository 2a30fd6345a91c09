import { useEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useAnimatedNumber } from './useAnimatedNumber';

export const REVEAL_TIME = 250;

interface Props {
  /** What the list leaves free below each of its parts. */
  gap: number;
  children: ReactNode;
}

/** Makes room for what arrives late, so that nothing jumps away under a finger. */
export function Reveal({ gap, children }: Props) {
  const [height, setHeight] = useState(0);
  const [isOpen, setOpen] = useState(false);
  const progress = useAnimatedNumber(0);

  useEffect(() => {
    if (!height || isOpen) return;
    const opening = Animated.timing(progress, {
      toValue: 1,
      duration: REVEAL_TIME,
      useNativeDriver: false,
    });
    opening.start(({ finished }) => finished && setOpen(true));
    return () => opening.stop();
  }, [height, isOpen, progress]);

  // Only the styles go in the end: at another place in the tree a press under way would be lost.
  return (
    <Animated.View
      style={
        !isOpen && [
          styles.window,
          {
            height: Animated.multiply(progress, height),
            marginBottom: progress.interpolate({ inputRange: [0, 1], outputRange: [-gap, 0] }),
            opacity: progress,
          },
        ]
      }
    >
      <View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={!isOpen && styles.content}
      >
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
});
