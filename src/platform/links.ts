import { Linking, Platform } from 'react-native';

/** Opens an address outside the app: a page, "tel:", "mailto:", a store or another app. */
export async function openUrl(url: string): Promise<void> {
  await Linking.openURL(url);
}

/** Whether there is an app for a scheme. `app.config.ts` has to name the scheme. */
export function hasAppFor(scheme: string): Promise<boolean> {
  return Linking.canOpenURL(`${scheme}://`);
}

/** The app's own page in the system settings, where permissions are given. */
export async function openSettings(): Promise<void> {
  await Linking.openSettings();
}

/** An iPhone opens no settings but those of the app. */
export async function openNetworkSettings(): Promise<void> {
  if (Platform.OS === 'android') await Linking.sendIntent('android.settings.WIRELESS_SETTINGS');
  else await openSettings();
}

/** The link whose tap has started the app. */
export function getLaunchLink(): Promise<string | null> {
  return Linking.getInitialURL();
}

/** Calls back for each link that is opened while the app runs. Gives a function that ends it. */
export function addLinkListener(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
