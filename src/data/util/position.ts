import { dispatch } from '@/data/store/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { getPosition, type Position, type PositionOptions } from '@/platform/location';
import { configGeoLocationNotShowPopup } from '@/resources/searchDefaults';
import { t } from '@/resources/translator';
import type { RootState } from '@/types/state';

import { hasLocationPermissionNotRequest } from './permissions';

/** What the search conditions hold where the phone's position can't be had. */
export const nowhere: Position = { latitude: 0, longitude: 0 };

export const isWithoutPosition = ({ stack: { paramsLoadHome: home } }: RootState) =>
  home.currentLatitude === 0 && home.currentLongitude === 0;

/** The phone's position, if it may be read already and is found. Nobody is asked for permission. */
export async function findPosition(
  onChecked?: () => void,
  config: PositionOptions = configGeoLocationNotShowPopup,
): Promise<Position | undefined> {
  const isAllowed = await hasLocationPermissionNotRequest().catch(() => false);
  onChecked?.();
  if (!isAllowed) return undefined;
  return getPosition(config).catch(() => undefined);
}

/** Keeps where the phone is, and searches around it. */
export function searchAroundPhone({ latitude, longitude }: Position): void {
  dispatch(
    updateParamsLoadHome({
      latitude,
      longitude,
      currentLatitude: latitude,
      currentLongitude: longitude,
      location_name: t('SearchLocation.location_name'),
    }),
  );
}
