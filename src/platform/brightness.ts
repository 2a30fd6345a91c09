import * as Brightness from 'expo-brightness';

/** Brightness of the app's window, 0 to 1. */
export function getBrightness(): Promise<number> {
  return Brightness.getBrightnessAsync();
}

export function setBrightness(level: number): Promise<void> {
  return Brightness.setBrightnessAsync(level);
}
