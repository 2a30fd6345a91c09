import { dispatch, getState } from '@/data/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import {
  askForLocation,
  getPosition,
  isLocationAllowed,
  type Position,
  type PositionOptions,
} from '@/platform/location';
import { configGeoLocationNotShowPopup } from '@/resources/searchDefaults';
import { t } from '@/resources/translator';
import type { RootState } from '@/types/state';

/** What the search conditions hold where the phone's position can't be had. */
export const nowhere: Position = { latitude: 0, longitude: 0 };

export const isNowhere = ({ latitude, longitude }: Position) => latitude === 0 && longitude === 0;

export const isWithoutPosition = ({ stack: { paramsLoadHome: home } }: RootState) =>
  home.currentLatitude === 0 && home.currentLongitude === 0;

/** Metres within which a phone that lies still tells of ever new places. */
const STILL = 100;
const METRES_PER_DEGREE = 111_320;

export function metresBetween(one: Position, other: Position): number {
  const north = one.latitude - other.latitude;
  const east = (one.longitude - other.longitude) * Math.cos((one.latitude * Math.PI) / 180);
  return Math.hypot(north, east) * METRES_PER_DEGREE;
}

/** Whether the app may read the position already. */
export const hasLocationPermissionNotRequest = (): Promise<boolean> => isLocationAllowed();

/** Asks the customer where the system has no answer yet. */
export const hasLocationPermission = async (): Promise<boolean> =>
  (await isLocationAllowed()) || askForLocation();

/**
 * Where the phone is: the place known before if it hasn't left it, since another one would be another
 * search, and also if it can't be found now.
 */
export async function readPosition(config: PositionOptions): Promise<Position> {
  const found = await getPosition(config).catch(() => undefined);
  const { currentLatitude, currentLongitude } = getState().stack.paramsLoadHome;
  const known = { latitude: currentLatitude, longitude: currentLongitude };
  return found && metresBetween(found, known) > STILL ? found : known;
}

/** The phone's position, if it may be read already. Nobody is asked for permission. */
export async function findPosition(
  config: PositionOptions = configGeoLocationNotShowPopup,
): Promise<Position> {
  const isAllowed = await hasLocationPermissionNotRequest().catch(() => false);
  return isAllowed ? readPosition(config) : nowhere;
}

/** The name of the search's place where it is the phone's, or none. */
export const NEAR_POSITION = t('SearchLocation.near');
export const WITHOUT_POSITION = t('SearchLocation.nearSomewhere');

export const hasPickedPlace = () =>
  ![NEAR_POSITION, WITHOUT_POSITION].includes(getState().stack.paramsLoadHome.location_name);

/** Searches around the phone, as the customer has asked for. */
export function searchAroundPhone({ latitude, longitude }: Position): void {
  dispatch(
    updateParamsLoadHome({
      latitude,
      longitude,
      currentLatitude: latitude,
      currentLongitude: longitude,
      location_name: NEAR_POSITION,
    }),
  );
}

/** Keeps where the phone is. The search follows it unless the customer has picked a place. */
export function followPhone(position: Position): void {
  if (!hasPickedPlace()) return searchAroundPhone(position);
  const { latitude: currentLatitude, longitude: currentLongitude } = position;
  dispatch(updateParamsLoadHome({ currentLatitude, currentLongitude }));
}
