import * as Location from 'expo-location';

export interface Position {
  latitude: number;
  longitude: number;
}

export interface PositionOptions {
  enableHighAccuracy?: boolean;
  /** Milliseconds until the request fails. */
  timeout: number;
  /** Milliseconds that an earlier position may be old. */
  maximumAge?: number;
  /** Offer to switch location services on when they are off. */
  showLocationDialog?: boolean;
}

/** Whether the app may read the position, without asking. */
export async function isLocationAllowed(): Promise<boolean> {
  return (await Location.getForegroundPermissionsAsync()).granted;
}

export async function askForLocation(): Promise<boolean> {
  return (await Location.requestForegroundPermissionsAsync()).granted;
}

function failAfter(ms: number): { failure: Promise<never>; stop: () => void } {
  let timer: ReturnType<typeof setTimeout>;
  const failure = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No position in time')), ms);
  });
  return { failure, stop: () => clearTimeout(timer) };
}

export async function getPosition({
  enableHighAccuracy = true,
  timeout,
  maximumAge = 0,
  showLocationDialog = true,
}: PositionOptions): Promise<Position> {
  const limit = failAfter(timeout);
  const search = async () =>
    (maximumAge > 0 && (await Location.getLastKnownPositionAsync({ maxAge: maximumAge }))) ||
    Location.getCurrentPositionAsync({
      accuracy: enableHighAccuracy ? Location.Accuracy.High : Location.Accuracy.Low,
      mayShowUserSettingsDialog: showLocationDialog,
    });
  try {
    const { coords } = await Promise.race([search(), limit.failure]);
    return { latitude: coords.latitude, longitude: coords.longitude };
  } finally {
    limit.stop();
  }
}
