import type { FeatureCollection, Position } from 'geojson';
import type { ExpressionSpecification, StyleSpecification } from 'maplibre-gl';

import { lake, railways, rivers, roads, stations } from './lines';
import { prefectureOutlines } from './prefectures';

const STEP = 1000;

/** Reads an encoded polyline. */
function decode(text: string): Position[] {
  const points: Position[] = [];
  let place = 0;
  const next = () => {
    let value = 0;
    for (let shift = 0; ; shift += 5) {
      const bits = text.charCodeAt(place++) - 63;
      value |= (bits & 31) << shift;
      if (bits < 32) return value & 1 ? ~(value >> 1) : value >> 1;
    }
  };
  let latitude = 0;
  let longitude = 0;
  while (place < text.length) {
    latitude += next();
    longitude += next();
    points.push([longitude / STEP, latitude / STEP]);
  }
  return points;
}

const turn = ([latitude, longitude]: [number, number]): Position => [longitude, latitude];

/** A soft curve through the points (Catmull-Rom), since only every few kilometres are given. */
function curve(points: Position[]): Position[] {
  const PARTS = 6;
  const at = (index: number) => points[Math.min(Math.max(index, 0), points.length - 1)];
  return points.flatMap((point, index) => {
    if (index === points.length - 1) return [point];
    const [before, from, to, after] = [at(index - 1), point, at(index + 1), at(index + 2)];
    return Array.from({ length: PARTS }, (_, part) => {
      const s = part / PARTS;
      return [0, 1].map(
        (axis) =>
          0.5 *
          (2 * from[axis] +
            (to[axis] - before[axis]) * s +
            (2 * before[axis] - 5 * from[axis] + 4 * to[axis] - after[axis]) * s * s +
            (3 * from[axis] - before[axis] - 3 * to[axis] + after[axis]) * s * s * s),
      );
    });
  });
}

const collection = (
  features: { geometry: FeatureCollection['features'][0]['geometry']; name?: string }[],
): FeatureCollection => ({
  type: 'FeatureCollection',
  features: features.map(({ geometry, name }) => ({
    type: 'Feature',
    geometry,
    properties: { name },
  })),
});

const lines = (all: Position[][]) =>
  collection(
    all.map((points) => ({ geometry: { type: 'LineString', coordinates: curve(points) } })),
  );

const land = collection(
  Object.entries(prefectureOutlines).map(([name, outlines]) => ({
    name,
    geometry: {
      type: 'MultiPolygon',
      coordinates: outlines.map((outline) => [decode(outline)]),
    },
  })),
);

const stationPoints = collection(
  Object.entries(stations).map(([name, place]) => ({
    name,
    geometry: { type: 'Point', coordinates: turn(place) },
  })),
);

const palettes = {
  light: {
    sea: '#BFDDF0',
    land: '#F6F3EC',
    border: '#CFC9BC',
    road: '#FFFFFF',
    roadEdge: '#E3DCCB',
    rail: '#A9A9B4',
    text: '#4A4A55',
    halo: '#FFFFFF',
  },
  dark: {
    sea: '#0E1522',
    land: '#232A38',
    border: '#465066',
    road: '#39435A',
    roadEdge: '#2B3346',
    rail: '#6E7890',
    text: '#C9D0DF',
    halo: '#141A25',
  },
} as const;

/** A plain map of Japan that needs no server: land, prefectures, rivers, main roads and railways. */
export function baseMapStyle(theme: keyof typeof palettes): StyleSpecification {
  const color = palettes[theme];
  const wide = (width: number): ExpressionSpecification => [
    'interpolate',
    ['exponential', 1.5],
    ['zoom'],
    ...[7, width / 8, 11, width / 2, 15, width * 3],
  ];
  return {
    version: 8,
    sources: {
      land: { type: 'geojson', data: land },
      water: { type: 'geojson', data: lines(rivers.map((river) => river.map(turn))) },
      lake: {
        type: 'geojson',
        data: collection([{ geometry: { type: 'Polygon', coordinates: [curve(lake.map(turn))] } }]),
      },
      roads: { type: 'geojson', data: lines(roads.map((road) => road.map(turn))) },
      rails: {
        type: 'geojson',
        data: lines(railways.map((line) => line.split(' ').map((name) => turn(stations[name])))),
      },
      stations: { type: 'geojson', data: stationPoints },
    },
    layers: [
      { id: 'sea', type: 'background', paint: { 'background-color': color.sea } },
      { id: 'land', type: 'fill', source: 'land', paint: { 'fill-color': color.land } },
      { id: 'lake', type: 'fill', source: 'lake', paint: { 'fill-color': color.sea } },
      {
        id: 'border',
        type: 'line',
        source: 'land',
        paint: { 'line-color': color.border, 'line-width': 1 },
      },
      {
        id: 'rivers',
        type: 'line',
        source: 'water',
        layout: { 'line-cap': 'round', 'line-join': 'round' },
        paint: { 'line-color': color.sea, 'line-width': wide(5) },
      },
      {
        id: 'road-edges',
        type: 'line',
        source: 'roads',
        minzoom: 8,
        layout: { 'line-cap': 'round', 'line-join': 'round' },
        paint: { 'line-color': color.roadEdge, 'line-width': wide(6) },
      },
      {
        id: 'roads',
        type: 'line',
        source: 'roads',
        minzoom: 8,
        layout: { 'line-cap': 'round', 'line-join': 'round' },
        paint: { 'line-color': color.road, 'line-width': wide(4) },
      },
      {
        id: 'rails',
        type: 'line',
        source: 'rails',
        minzoom: 5,
        layout: { 'line-join': 'round' },
        paint: { 'line-color': color.rail, 'line-width': 1.4 },
      },
      {
        id: 'station-dots',
        type: 'circle',
        source: 'stations',
        minzoom: 9,
        paint: {
          'circle-radius': 3.5,
          'circle-color': color.halo,
          'circle-stroke-color': color.rail,
          'circle-stroke-width': 1.5,
        },
      },
      {
        id: 'prefecture-names',
        type: 'symbol',
        source: 'land',
        minzoom: 5.5,
        maxzoom: 9,
        layout: { 'text-field': ['get', 'name'], 'text-size': 11 },
        paint: {
          'text-color': color.text,
          'text-opacity': 0.7,
          'text-halo-color': color.halo,
          'text-halo-width': 1,
        },
      },
      {
        id: 'station-names',
        type: 'symbol',
        source: 'stations',
        minzoom: 9,
        layout: {
          'text-field': ['get', 'name'],
          'text-size': 12,
          'text-anchor': 'top',
          'text-offset': [0, 0.4],
        },
        paint: {
          'text-color': color.text,
          'text-halo-color': color.halo,
          'text-halo-width': 1.2,
        },
      },
    ],
  };
}
