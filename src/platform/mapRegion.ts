export interface MapPoint {
  latitude: number;
  longitude: number;
}

export interface MapRegion extends MapPoint {
  latitudeDelta: number;
  longitudeDelta: number;
}

/** The least that is shown, about a kilometre: a single point has no width. */
const LEAST = 0.01;

/** Wide enough for all points, with the centre moved down so that they stay clear of the cards. */
export function regionAround(points: readonly MapPoint[]): MapRegion {
  const latitudes = points.map((point) => point.latitude);
  const longitudes = points.map((point) => point.longitude);
  const [south, north] = [Math.min(...latitudes), Math.max(...latitudes)];
  const [west, east] = [Math.min(...longitudes), Math.max(...longitudes)];
  const latitudeDelta = Math.max((north - south) * 2.5, LEAST);
  return {
    latitude: (north + south - latitudeDelta / 2) / 2,
    longitude: (east + west) / 2,
    latitudeDelta,
    longitudeDelta: Math.max((east - west) * 2, LEAST),
  };
}
