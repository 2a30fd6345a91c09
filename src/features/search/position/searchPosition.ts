import { dispatch, getState } from '@/data/access';
import {
  findPosition,
  followPhone,
  hasPickedPlace,
  isNowhere,
  isWithoutPosition,
  NEAR_POSITION,
} from '@/data/shops/position';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import type { PositionOptions } from '@/platform/location';

/**
 * Takes the phone's position as the place to search around, without asking for permission. The
 * phone's own position in the home's conditions is left to the home, and a picked place stays.
 */
export async function getCurrentLocation(config?: PositionOptions): Promise<void> {
  const place = await findPosition(config);
  if (hasPickedPlace()) return;
  dispatch(updateParamsLoadHome({ ...place, location_name: NEAR_POSITION }));
}

/** Looks again where there was no position, in case location has been switched on since. */
export async function findMissingPosition(): Promise<void> {
  if (!isWithoutPosition(getState())) return;
  const position = await findPosition();
  if (!isNowhere(position)) followPhone(position);
}
