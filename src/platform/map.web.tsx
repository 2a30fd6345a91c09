import type { Map as BrowserMap } from 'maplibre-gl';
import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';

import type { MapAreaProps, MapMarkerProps } from './map';
import type { MapPoint, MapRegion } from './mapRegion';

/** Nearer, the plain map would be empty. */
const NEAREST = 14;

type Library = typeof import('maplibre-gl');
type Corner = [number, number];

/** The library comes when the first map is opened. */
async function loadLibrary(): Promise<[Library, typeof import('./baseMap/style')]> {
  const [library, base] = await Promise.all([import('maplibre-gl'), import('./baseMap/style')]);
  // The ending tells the library that the bundler's file is no module.
  library.setWorkerUrl(`${workerUrl()}#.cjs`);
  return [library, base];
}

declare const require: { unstable_resolveWorker(name: string): string };
const workerUrl = () =>
  new URL(require.unstable_resolveWorker('maplibre-gl/dist/maplibre-gl-worker.mjs'), location.href)
    .href;

/** What a map needs of the library's own style sheet. */
const css = `
.maplibregl-map{overflow:hidden;position:relative}
.maplibregl-canvas{position:absolute;left:0;top:0;outline:0}
.maplibregl-canvas-container{cursor:grab;user-select:none;touch-action:none}
.maplibregl-canvas-container .maplibregl-canvas{touch-action:none}
.maplibregl-canary{background-color:salmon}
`;

const corners = (points: readonly MapPoint[]): [Corner, Corner] => {
  const longitudes = points.map((point) => point.longitude);
  const latitudes = points.map((point) => point.latitude);
  return [
    [Math.min(...longitudes), Math.min(...latitudes)],
    [Math.max(...longitudes), Math.max(...latitudes)],
  ];
};

const cornersOf = ({ latitude, longitude, latitudeDelta, longitudeDelta }: MapRegion) =>
  corners([
    { latitude: latitude - latitudeDelta / 2, longitude: longitude - longitudeDelta / 2 },
    { latitude: latitude + latitudeDelta / 2, longitude: longitude + longitudeDelta / 2 },
  ]);

const MapContext = createContext<BrowserMap | undefined>(undefined);

export function MapArea({ ref, region, theme, onTouch, style, children }: MapAreaProps) {
  const frame = useRef<HTMLDivElement>(null);
  const [open, setOpen] = useState<BrowserMap>();
  // For a map that is still loading, or drawn anew in another theme.
  const lastMove = useRef<(map: BrowserMap) => void>(undefined);
  const makeMove = (map: BrowserMap): void => {
    // Below another screen a map has no size to fit anything into, and it notices late that it has one.
    if (map.getContainer().clientWidth > 0) lastMove.current?.(map.resize());
    else map.once('resize', () => makeMove(map));
  };
  const move = (action: (map: BrowserMap) => void) => {
    lastMove.current = action;
    if (open) makeMove(open);
  };

  useImperativeHandle(ref, () => ({
    showPoints: (points, padding) =>
      move((map) => map.fitBounds(corners(points), { padding, maxZoom: NEAREST })),
    showRegion: (next) => move((map) => map.fitBounds(cornersOf(next), { maxZoom: NEAREST })),
    centre: ({ latitude, longitude }) =>
      move((map) => {
        // A little above the middle, since cards lie over the lower part.
        const offset: Corner = [0, -map.getContainer().clientHeight / 10];
        map.easeTo({ center: [longitude, latitude], offset });
      }),
  }));

  const start = useEffectEvent(
    ([library, { baseMapStyle }]: Awaited<ReturnType<typeof loadLibrary>>) => {
      const map = new library.Map({
        container: frame.current!,
        style: baseMapStyle(theme),
        bounds: cornersOf(region),
        maxZoom: 17,
        attributionControl: false,
        dragRotate: false,
        pitchWithRotate: false,
        touchPitch: false,
      });
      map.touchZoomRotate.disableRotation();
      setOpen(map);
      makeMove(map);
      return map;
    },
  );

  useEffect(() => {
    let isGone = false;
    let map: BrowserMap | undefined;
    loadLibrary().then(
      (loaded) => {
        if (!isGone) map = start(loaded);
      },
      (failure) => console.warn('The map could not be loaded', failure),
    );
    return () => {
      isGone = true;
      map?.remove();
    };
  }, [theme]);

  return (
    <View style={style}>
      <style>{css}</style>
      <div ref={frame} onPointerDown={onTouch} style={StyleSheet.flatten(styles.map) as object} />
      <MapContext value={open}>{open && children}</MapContext>
    </View>
  );
}

const shifts = { bottom: '-100%', center: '-50%' };

/** An element over the map that follows it; the library's own markers know nothing of React. */
export function MapMarker({ point, name, onPress, anchor = 'bottom', children }: MapMarkerProps) {
  const map = useContext(MapContext);
  const element = useRef<HTMLDivElement>(null);
  const { latitude, longitude } = point;

  useLayoutEffect(() => {
    if (!map) return;
    const place = () => {
      const { x, y } = map.project([longitude, latitude]);
      element.current!.style.transform = `translate(${x}px, ${y}px) translate(-50%, ${shifts[anchor]})`;
    };
    place();
    map.on('move', place);
    return () => void map.off('move', place);
  }, [map, anchor, latitude, longitude]);

  return (
    <div
      ref={element}
      role={onPress ? 'button' : 'img'}
      aria-label={name}
      onClick={onPress}
      style={{
        position: 'absolute',
        top: 0,
        left: 0,
        // What stands farther south is nearer to the eye.
        zIndex: onPress ? Math.round((90 - latitude) * 1000) : 0,
        pointerEvents: onPress ? 'auto' : 'none',
        cursor: 'pointer',
      }}
    >
      {children}
    </div>
  );
}

const styles = StyleSheet.create({ map: { width: '100%', height: '100%' } });
