import { useImperativeHandle } from 'react';
import { Pressable, View } from 'react-native';

import type { MapAreaProps, MapMarkerProps } from '@/platform/map';

/** What the map's camera was told. */
export const camera = { showPoints: jest.fn(), showRegion: jest.fn(), centre: jest.fn() };

/** In place of `@/platform/map`. */
export function MapArea({ ref, children }: MapAreaProps) {
  useImperativeHandle(ref, () => camera);
  return <View>{children}</View>;
}

export const MapMarker = ({ name, onPress, children }: MapMarkerProps) => (
  <Pressable accessibilityLabel={name} onPress={onPress}>
    {children}
  </Pressable>
);
