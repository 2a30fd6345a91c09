import { useEffect, useState } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { LoadingType } from '@/resources/constants/app';

import { findPosition, followPhone, isWithoutPosition } from './position';

let permissionChecked: Promise<void> | undefined;

/** Components that are shown together share one look for the position, and its one outcome. */
const locate = () =>
  new Promise<void>((onChecked) => {
    void findPosition(onChecked).then((position) => {
      permissionChecked = undefined;
      followPhone(position);
    });
  });

/**
 * Puts the phone's position into the home's search conditions when the component is first shown,
 * without asking for permission, and tells when the notice that location is off is due.
 */
export function useCurrentLocation() {
  const [isTried, setTried] = useState(false);

  useEffect(() => {
    permissionChecked ??= locate();
    void permissionChecked.then(() => setTried(true));
  }, []);

  const isNowhere = useAppSelector(isWithoutPosition);
  const isLoading = useAppSelector(({ stack }) => stack.dataHome.loading === LoadingType.Loading);
  return { shouldShowLocationPermissionPopup: isTried && isNowhere && !isLoading };
}
