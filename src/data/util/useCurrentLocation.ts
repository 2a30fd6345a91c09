import { useEffect, useState } from 'react';

import { dispatch } from '@/data/store/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { getPosition, type Position } from '@/platform/location';
import { LoadingType } from '@/resources/constants/app';
import { configGeoLocationNotShowPopup } from '@/resources/searchDefaults';
import { t } from '@/resources/translator';

import { hasLocationPermissionNotRequest } from './permissions';

const nowhere: Position = { latitude: 0, longitude: 0 };

async function findPosition(isAllowed: boolean): Promise<Position> {
  if (!isAllowed) return nowhere;
  try {
    return await getPosition(configGeoLocationNotShowPopup);
  } catch {
    return nowhere;
  }
}

interface Attempt {
  permission: Promise<boolean>;
}

let running: Attempt | undefined;

/** Components that are shown together share one look for the position, and its one outcome. */
function locate(): Attempt {
  const permission = hasLocationPermissionNotRequest().catch(() => false);
  void permission.then(findPosition).then(({ latitude, longitude }) => {
    running = undefined;
    dispatch(
      updateParamsLoadHome({
        latitude,
        longitude,
        currentLatitude: latitude,
        currentLongitude: longitude,
        location_name: t('SearchLocation.location_name'),
      }),
    );
  });
  return { permission };
}

/**
 * Puts the phone's position into the home's search conditions when the component is first shown,
 * without asking for permission, and tells when the notice that location is off is due.
 */
export function useCurrentLocation() {
  const [isTried, setTried] = useState(false);

  useEffect(() => {
    running ??= locate();
    void running.permission.then(() => setTried(true));
  }, []);

  const isNowhere = useAppSelector(
    ({ stack: { paramsLoadHome: place } }) =>
      place.currentLatitude === 0 && place.currentLongitude === 0,
  );
  const isLoading = useAppSelector(({ stack }) => stack.dataHome.loading === LoadingType.Loading);
  return { shouldShowLocationPermissionPopup: isTried && isNowhere && !isLoading };
}
