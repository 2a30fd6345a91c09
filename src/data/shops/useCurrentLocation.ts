import { useEffect, useState } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { LoadingType } from '@/resources/constants/app';

import { findPosition, followPhone, isWithoutPosition } from './position';

/** Components that are shown together share one look for the position, and its one outcome. */
let look: Promise<void> | undefined;

const locate = () =>
  findPosition().then((position) => {
    look = undefined;
    followPhone(position);
  });

/**
 * Puts the phone's position into the home's search conditions when the component is first shown,
 * without asking for permission, and tells when the notice that location is off is due.
 */
export function useCurrentLocation() {
  const [hasLooked, setLooked] = useState(false);

  useEffect(() => {
    look ??= locate();
    void look.then(() => setLooked(true));
  }, []);

  const isNowhere = useAppSelector(isWithoutPosition);
  const isLoading = useAppSelector(({ stack }) => stack.dataHome.loading === LoadingType.Loading);
  return {
    hasLooked,
    shouldShowLocationPermissionPopup: hasLooked && isNowhere && !isLoading,
  };
}
