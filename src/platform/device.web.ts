import Constants from 'expo-constants';

import type * as Phone from './device';

export const appVersion: typeof Phone.appVersion = Constants.expoConfig?.version ?? '';

export const applicationId: typeof Phone.applicationId =
  Constants.expoConfig?.android?.package ?? '';

export const isTablet: typeof Phone.isTablet = () =>
  Math.min(window.innerWidth, window.innerHeight) >= 600;

const KEY = 'device-id';

export const readUniqueId: typeof Phone.readUniqueId = async () => {
  const known = localStorage.getItem(KEY);
  if (known) return known;
  const id = Array.from(crypto.getRandomValues(new Uint8Array(8)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('');
  localStorage.setItem(KEY, id);
  return id;
};
