import type { FlatList, ScrollViewProps, ViewStyle } from 'react-native';

/** One card a swipe. */
export const snapProps = (interval: number): ScrollViewProps => ({
  pagingEnabled: true,
  snapToInterval: interval,
  decelerationRate: 'fast',
  disableIntervalMomentum: true,
});
export const snapCard: ViewStyle = {};

/** Switched off while the list is moved by a marker. */
export const setSnapping = (_list: FlatList | null, _isOn: boolean): void => undefined;
