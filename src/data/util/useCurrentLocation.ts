import { useEffect, useState } from 'react';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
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

/**
 * Puts the phone's position into the home's search conditions when the component is first shown,
 * without asking for permission, and tells when the notice that location is off is due.
 */
export function useCurrentLocation() {
  const dispatch = useAppDispatch();
  const [isTried, setTried] = useState(false);

  useEffect(() => {
    const locate = async () => {
      const isAllowed = await hasLocationPermissionNotRequest().catch(() => false);
      setTried(true);
      const { latitude, longitude } = await findPosition(isAllowed);
      dispatch(
        updateParamsLoadHome({
          latitude,
          longitude,
          currentLatitude: latitude,
          currentLongitude: longitude,
          location_name: t('SearchLocation.location_name'),
        }),
      );
    };
    void locate();
  }, [dispatch]);

  const isNowhere = useAppSelector(
    ({ stack: { paramsLoadHome: place } }) =>
      place.currentLatitude === 0 && place.currentLongitude === 0,
  );
  const isLoading = useAppSelector(({ stack }) => stack.dataHome.loading === LoadingType.Loading);
  return { shouldShowLocationPermissionPopup: isTried && isNowhere && !isLoading };
}
