import type { ReactNode } from 'react';
import type { Animated, StyleProp, ViewProps, ViewStyle } from 'react-native';

export interface PinnedProps extends Pick<ViewProps, 'onLayout'> {
  /** Where it stays, below the upper edge of the scroll view. */
  top: number;
  /** How far the page is scrolled. */
  scroll: Animated.Value;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
