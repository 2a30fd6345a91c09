import { isTrue } from '@/data/util/compare';
import { openNetworkSettings, openSettings } from '@/platform/links';
import type { Flag } from '@/types/base';

/** The settings that bring the position back: the app's permissions, or the network when it is off. */
export const openLocationSettings = (isConnect: Flag): Promise<void> =>
  (isTrue(isConnect) ? openSettings() : openNetworkSettings()).catch(() => undefined);
