import type { ReactNode } from 'react';
import { Animated, Pressable, StyleSheet } from 'react-native';

import { Colors } from '@/resources/colors';
import type { TherapistCardData } from '@/types/therapist';
import { radius } from '@/ui/look';

export interface FaceProps {
  data: TherapistCardData;
  /** 0 shows the front, 1 the back. */
  rotate: Animated.Value;
  isSeen: boolean;
  width: number;
  height: number;
  /** Turns the card over. */
  onPress: () => void;
}

interface Props extends Omit<FaceProps, 'data'> {
  /** Where it stands while the front is up. */
  from: number;
  children: ReactNode;
}

/** One side of the card. It is white in both themes. */
export function Face({ rotate, isSeen, width, height, onPress, from, children }: Props) {
  const rotateY = rotate.interpolate({
    inputRange: [0, 1],
    outputRange: [`${from}deg`, `${from + 180}deg`],
  });
  return (
    <Animated.View
      aria-hidden={!isSeen}
      style={[
        styles.face,
        { width, height, pointerEvents: isSeen ? 'auto' : 'none' },
        { transform: [{ perspective: 1000 }, { rotateY }] },
      ]}
    >
      <Pressable accessible={false} onPress={onPress} style={styles.content}>
        {children}
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  face: {
    overflow: 'hidden',
    backfaceVisibility: 'hidden',
    borderWidth: 2,
    borderColor: Colors.persimmon,
    borderRadius: radius.card,
    backgroundColor: Colors.white,
  },
  content: { flex: 1, padding: 12 },
});
