import { getAreaName, getCountSelectedArr, getShopTypeID } from '@/data/util/lists';
import type { MapPoint } from '@/platform/map';
import { distanceData, PRAM_SEARCH_DETAIL } from '@/resources/searchDefaults';
import type { ShopListItem } from '@/types/shop';
import type { DataFilterSearch, ParamSearchDetail } from '@/types/state';

/** Where the shop stands; some have no position or a broken one. */
export function pointOf({ latitude, longitude }: ShopListItem): MapPoint | undefined {
  const point = { latitude: Number(latitude), longitude: Number(longitude) };
  return point.latitude && point.longitude ? point : undefined;
}

export const isPoint = (point: MapPoint | undefined): point is MapPoint => !!point;

/** How many conditions the filter sets. */
export const countFilters = (choices: DataFilterSearch): number =>
  getCountSelectedArr(choices.dataNarrowingReduce) +
  getCountSelectedArr(choices.dataAreaReduce) +
  (choices.selectedDistanceReduce ? 1 : 0);

/** The filter's choices as conditions of the search. */
export const filterConditions = (choices: DataFilterSearch): ParamSearchDetail => ({
  shop_type: getShopTypeID(choices.dataNarrowingReduce),
  area_name: getAreaName(choices.dataAreaReduce),
  distance: distanceData[choices.selectedDistanceReduce ?? 0],
});

/** An earlier search as a whole: what it did not have replaces what has come since. */
export const restoredSearch = (earlier: ParamSearchDetail | undefined): ParamSearchDetail => ({
  distance: PRAM_SEARCH_DETAIL.DISTANCE_DEFAULT,
  shop_type: PRAM_SEARCH_DETAIL.SHOP_TYPE_DEFAULT,
  area_name: PRAM_SEARCH_DETAIL.AREA_DEFAULT,
  freeword: PRAM_SEARCH_DETAIL.FREE_WORD,
  favorite_shop: PRAM_SEARCH_DETAIL.FAVORITE_DEFAULT,
  ...earlier,
});
