import { Platform } from 'react-native';

import { Environment } from '@/resources/environment';

import { applicationId } from './device';

export interface UpdateSource {
  /** The server keeps a version for each. */
  platform: 'android' | 'ios';
  /** Where the customer gets a newer version. */
  find: (version: string) => string | undefined;
}

/** None for iPhones until the app's page in their store is known: nobody could follow the question. */
export const updateSource: UpdateSource | undefined = Platform.select({
  android: { platform: 'android' as const, find: () => `market://details?id=${applicationId}` },
  ios: Environment.APP_STORE_PAGE
    ? { platform: 'ios' as const, find: () => Environment.APP_STORE_PAGE }
    : undefined,
});
