import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { Platform, View, type StyleProp, type ViewStyle } from 'react-native';
import MapView, { Marker } from 'react-native-maps';

import { mapDarkStyle, type MapStyleRule } from '@/resources/searchDefaults';

import { regionAround, type MapPoint, type MapRegion } from './mapRegion';

export type { MapPoint, MapRegion } from './mapRegion';

/** Space in points that the camera keeps free at the edges. */
export interface MapEdges {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export interface MapHandle {
  /** Brings the points into view. */
  showPoints(points: readonly MapPoint[], edges: MapEdges): void;
  showRegion(region: MapRegion): void;
  /** Keeps the zoom. */
  centre(point: MapPoint): void;
}

export interface MapAreaProps {
  ref?: Ref<MapHandle>;
  /** Where the map starts. */
  region: MapRegion;
  theme: 'light' | 'dark';
  /** Each touch that begins on the map. */
  onTouch?: () => void;
  style?: StyleProp<ViewStyle>;
  /** `MapMarker`s. */
  children?: ReactNode;
}

export interface MapMarkerProps {
  point: MapPoint;
  name: string;
  onPress?: () => void;
  /** What of the content stands on the point. */
  anchor?: 'bottom' | 'center';
  children: ReactNode;
}

export function MapArea({ ref, region, theme, onTouch, style, children }: MapAreaProps) {
  const map = useRef<MapView>(null);
  /** Android's map takes a while to come, and lets all moves until then pass. */
  const lastMove = useRef<() => void>(undefined);
  const move = (run: () => void) => {
    lastMove.current = run;
    run();
  };
  useImperativeHandle(ref, () => ({
    showPoints: (points, edges) =>
      move(() => {
        const isFitted = Platform.OS === 'ios' && points.length > 1;
        if (isFitted)
          map.current?.fitToCoordinates([...points], { edgePadding: edges, animated: true });
        else map.current?.animateToRegion(regionAround(points));
      }),
    showRegion: (next) => move(() => map.current?.animateToRegion(next)),
    centre: (center) => move(() => map.current?.animateCamera({ center })),
  }));
  const isStyled = Platform.OS === 'android' && theme === 'dark';
  return (
    <MapView
      ref={map}
      initialRegion={region}
      customMapStyle={isStyled ? (mapDarkStyle as MapStyleRule[]) : undefined}
      toolbarEnabled={false}
      onMapReady={() => lastMove.current?.()}
      onTouchStart={onTouch}
      style={style}
    >
      {children}
    </MapView>
  );
}

export function MapMarker({ point, name, onPress, anchor = 'bottom', children }: MapMarkerProps) {
  const [height, setHeight] = useState(0);
  return (
    <Marker
      coordinate={point}
      identifier={name}
      anchor={{ x: 0.5, y: anchor === 'bottom' ? 1 : 0.5 }}
      // iPhones know no anchor: there the middle of the content stands on the point.
      centerOffset={{ x: 0, y: anchor === 'bottom' ? -height / 2 : 0 }}
      // Numbers are drawn at once, a picture comes a moment later.
      tracksViewChanges={!onPress}
      onPress={onPress}
    >
      {/* Android draws the marker as large as this view, which has to be there for that. */}
      <View
        collapsable={false}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {children}
      </View>
    </Marker>
  );
}
