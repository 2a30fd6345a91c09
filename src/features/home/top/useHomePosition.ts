import { useCallback, useRef, useState } from 'react';

import { getState } from '@/data/access';
import {
  findPosition,
  followPhone,
  hasPickedPlace,
  isNowhere,
  isWithoutPosition,
  NEAR_POSITION,
  readPosition,
  WITHOUT_POSITION,
  hasLocationPermission,
} from '@/data/shops/position';
import { setNotiByLocation } from '@/data/store/actions/auth';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { useAppDispatch } from '@/data/store/hooks';
import { after5Minute, getCurrentTimeJP } from '@/data/util/businessTime';
import { addNetworkListener } from '@/platform/network';
import { configGeoLocation } from '@/resources/searchDefaults';
import type { ParamsLoadHome } from '@/types/state';

/** Indoors a phone can look for itself for a long time. The home doesn't wait for all of it. */
const PATIENCE = 3000;

const nowhere = {
  latitude: 0,
  longitude: 0,
  currentLatitude: 0,
  currentLongitude: 0,
  location_name: WITHOUT_POSITION,
};

const locationName = () => getState().stack.paramsLoadHome.location_name;

/** Brings the phone's position and network state into the home's search conditions. */
export function useHomePosition() {
  const dispatch = useAppDispatch();
  /** The phone has told where it is or that it can't, or takes too long: the home can load. */
  const [isLocated, setLocated] = useState(false);
  /** The phone no longer looks for itself for the first time. */
  const [hasLooked, setLooked] = useState(false);

  const getCurrentLocation = useCallback(
    async (silent = false) => {
      const nameBefore = locationName();
      const search = (place: Partial<ParamsLoadHome>) => {
        setLocated(true);
        // A fix can take a while; a place the customer has picked meanwhile stays.
        const pickedMeanwhile = locationName() !== nameBefore && hasPickedPlace();
        if (!silent && !pickedMeanwhile) dispatch(updateParamsLoadHome(place));
      };
      try {
        const allowed = await hasLocationPermission();
        if (!allowed) {
          dispatch(setNotiByLocation(false));
          return search(nowhere);
        }
        const isKnown = !isWithoutPosition(getState());
        if (isKnown) setLocated(true);
        const meanwhile = isKnown ? undefined : setTimeout(search, PATIENCE, nowhere);
        const place = await readPosition(configGeoLocation).finally(() => clearTimeout(meanwhile));
        if (isNowhere(place)) return search(nowhere);
        dispatch(setNotiByLocation(true));
        const { latitude, longitude } = place;
        search({
          latitude,
          longitude,
          currentLatitude: latitude,
          currentLongitude: longitude,
          location_name: NEAR_POSITION,
        });
      } catch {
        search(nowhere);
      } finally {
        setLooked(true);
      }
    },
    [dispatch],
  );

  const lookedAt = useRef(getCurrentTimeJP());
  /** After a while the phone may lie elsewhere, and location may have been switched on in the settings. */
  const lookAgain = async () => {
    const isMissing = isLocated && isWithoutPosition(getState());
    if (!isMissing && !after5Minute(lookedAt.current)) return;
    lookedAt.current = getCurrentTimeJP();
    const place = await findPosition();
    if (!isNowhere(place)) followPhone(place);
  };

  const getConnectInternet = useCallback(
    () => addNetworkListener((isConnect) => dispatch(updateParamsLoadHome({ isConnect }))),
    [dispatch],
  );

  return {
    isLocated,
    hasLooked,
    getCurrentLocation,
    lookAgain,
    getConnectInternet,
  };
}
