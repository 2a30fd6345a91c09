import { getAreaName, getCountSelectedArr } from '@/data/util/searchFilter';
import type { MapPoint } from '@/platform/map';
import { PRAM_SEARCH_DETAIL } from '@/resources/searchDefaults';
import type { ShopListItem } from '@/types/shop';
import type { FilterChoices, ParamSearchDetail } from '@/types/state';

import { noConditions, typeAndDistance } from '../filter/filter.rules';

/** Where the shop stands; some have no position or a broken one. */
export function pointOf({ latitude, longitude }: ShopListItem): MapPoint | undefined {
  const point = { latitude: Number(latitude), longitude: Number(longitude) };
  return point.latitude && point.longitude ? point : undefined;
}

export const isPoint = (point: MapPoint | undefined): point is MapPoint => !!point;

/** How many conditions the map's filter sets. */
export const countFilters = (choices: FilterChoices): number =>
  getCountSelectedArr(choices.dataNarrowingReduce) +
  getCountSelectedArr(choices.dataAreaReduce) +
  (choices.selectedDistanceReduce ? 1 : 0);

/** The choices of the map's filter as conditions of the search. */
export const filterConditions = (choices: FilterChoices): ParamSearchDetail => ({
  ...typeAndDistance(choices),
  area_name: getAreaName(choices.dataAreaReduce),
});

/** An earlier search as a whole: what it did not have replaces what has come since. */
export const restoredSearch = (earlier: ParamSearchDetail): ParamSearchDetail => ({
  ...noConditions,
  favorite_shop: PRAM_SEARCH_DETAIL.FAVORITE_DEFAULT,
  ...earlier,
});
