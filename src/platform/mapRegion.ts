export interface MapPoint {
  latitude: number;
  longitude: number;
}

export interface MapRegion extends MapPoint {
  latitudeDelta: number;
  longitudeDelta: number;
}

/** Wide enough for all points, with the centre moved down so that they stay clear of the cards. */
export function regionAround(points: readonly MapPoint[]): MapRegion {
  const latitudes = points.map((point) => point.latitude);
  const longitudes = points.map((point) => point.longitude);
  const [south, north] = [Math.min(...latitudes), Math.max(...latitudes)];
  const [west, east] = [Math.min(...longitudes), Math.max(...longitudes)];
  const latitudeDelta = (north - south) * 2.5;
  return {
    latitude: (north + south - latitudeDelta / 2) / 2,
    longitude: (east + west) / 2,
    latitudeDelta,
    longitudeDelta: (east - west) * 2,
  };
}
