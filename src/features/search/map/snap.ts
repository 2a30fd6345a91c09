import type { ScrollViewProps, ViewStyle } from 'react-native';

/** One card a swipe. */
export const snapProps = (interval: number): ScrollViewProps => ({
  pagingEnabled: true,
  snapToInterval: interval,
  decelerationRate: 'fast',
  disableIntervalMomentum: true,
});
export const snapCard: ViewStyle = {};
