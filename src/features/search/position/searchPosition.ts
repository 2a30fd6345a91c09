import { dispatch, getState } from '@/data/store/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { hasLocationPermissionNotRequest } from '@/data/util/permissions';
import { getPosition } from '@/platform/location';
import { configGeoLocationNotShowPopup } from '@/resources/searchDefaults';
import { t } from '@/resources/translator';
import type { RootState } from '@/types/state';

const findPosition = async (onChecked?: () => void) => {
  const isAllowed = await hasLocationPermissionNotRequest().catch(() => false);
  onChecked?.();
  if (!isAllowed) return undefined;
  return getPosition(configGeoLocationNotShowPopup).catch(() => undefined);
};

/**
 * Takes the phone's position as the place to search around, without asking for permission. The
 * phone's own position in the home's conditions is left to the home.
 */
export async function getCurrentLocation(onChecked?: () => void): Promise<void> {
  const { latitude, longitude } = (await findPosition(onChecked)) ?? { latitude: 0, longitude: 0 };
  const location_name = t('SearchLocation.location_name');
  dispatch(updateParamsLoadHome({ latitude, longitude, location_name }));
}

/** Looks again where there was no position, in case location has been switched on since. */
export async function findMissingPosition(): Promise<void> {
  if (!isWithoutPosition(getState())) return;
  const position = await findPosition();
  if (!position) return;
  const { latitude, longitude } = position;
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

export const isWithoutPosition = ({ stack: { paramsLoadHome: home } }: RootState) =>
  home.currentLatitude === 0 && home.currentLongitude === 0;
