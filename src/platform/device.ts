import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

/** The installed version, such as "3.12.1"; empty when the system does not tell. */
export const appVersion: string =
  Application.nativeApplicationVersion ?? Constants.expoConfig?.version ?? '';

export const applicationId: string = Application.applicationId ?? '';

export function isTablet(): boolean {
  return Device.deviceType === Device.DeviceType.TABLET;
}

/** Fails when the system has no id to give. */
export async function readUniqueId(): Promise<string> {
  const id =
    Platform.OS === 'ios' ? await Application.getIosIdForVendorAsync() : Application.getAndroidId();
  if (!id) throw new Error('The device has no id');
  return id;
}
