import { askForLocation, isLocationAllowed } from '@/platform/location';

/** Whether the app may read the position already. */
export const hasLocationPermissionNotRequest = (): Promise<boolean> => isLocationAllowed();

/** Asks the customer where the system has no answer yet. */
export const hasLocationPermission = async (): Promise<boolean> =>
  (await isLocationAllowed()) || askForLocation();
