import * as Brightness from 'expo-brightness';
import { Platform } from 'react-native';

/** Brightness of the app's window, 0 to 1. */
export function getBrightness(): Promise<number> {
  return Brightness.getBrightnessAsync();
}

export function setBrightness(level: number): Promise<void> {
  return Brightness.setBrightnessAsync(level);
}

/**
 * After `setBrightness`. Android has a brightness of its own for each app, which otherwise stays for good;
 * not every Android phone tells its `own`.
 */
export async function restoreBrightness(own: number | undefined): Promise<void> {
  if (Platform.OS === 'android') await Brightness.restoreSystemBrightnessAsync();
  else if (own !== undefined) await setBrightness(own);
}
