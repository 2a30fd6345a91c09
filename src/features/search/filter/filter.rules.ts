import { getProvinceIds, getShopTypeID } from '@/data/util/searchFilter';
import { distanceData, PRAM_SEARCH_DETAIL } from '@/resources/searchDefaults';
import { t } from '@/resources/translator';
import type { FilterChoices, ParamSearchDetail } from '@/types/state';

type NoFilter = 'pref_ids' | 'favorite_shop' | 'offset' | 'limit';

/** A search by nothing but time and place. What is missing here outlives a reset. */
export const noConditions: Required<Omit<ParamSearchDetail, NoFilter>> = {
  distance: PRAM_SEARCH_DETAIL.DISTANCE_DEFAULT,
  shop_type: PRAM_SEARCH_DETAIL.SHOP_TYPE_DEFAULT,
  area_name: PRAM_SEARCH_DETAIL.AREA_DEFAULT,
  freeword: PRAM_SEARCH_DETAIL.FREE_WORD,
};

export const typeAndDistance = (choices: FilterChoices): ParamSearchDetail => ({
  shop_type: getShopTypeID(choices.dataNarrowingReduce),
  distance: distanceData[choices.selectedDistanceReduce],
});

/** The choices of the search tab's filter as conditions of the search. */
export const tabConditions = (choices: FilterChoices): ParamSearchDetail => ({
  ...typeAndDistance(choices),
  pref_ids: getProvinceIds(choices.dataProvinceJp),
});

/** For the button that applies a filter. */
export const applyLabel = (count: number): string =>
  `${t('SearchScreen.specify')} ${count > 0 ? ` (${count})` : ''}`;
