export type EventParams = Record<string, unknown>;

/** Sends one event. Builds without a services file have no analytics: nothing is sent there. */
export async function sendEvent(name: string, params: EventParams): Promise<void> {
  const { getApps } = await import('@react-native-firebase/app');
  if (getApps().length === 0) return;
  const { getAnalytics, logEvent } = await import('@react-native-firebase/analytics');
  await logEvent(getAnalytics(), name, params);
}
