import * as SplashScreen from 'expo-splash-screen';

/** Keeps the start picture until `hideSplash`; call it before anything is drawn. */
export function keepSplash(): void {
  SplashScreen.preventAutoHideAsync().catch(() => undefined);
}

export function hideSplash(): void {
  SplashScreen.hideAsync().catch(() => undefined);
}
