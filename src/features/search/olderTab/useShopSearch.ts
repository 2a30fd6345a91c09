import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';

import { dispatch } from '@/data/access';
import { NEAR_POSITION } from '@/data/shops/position';
import {
  getDataFilter,
  getDataSearchDetail,
  updateParamSeachShopDetail,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { selectDataSearchDetail, selectParamSearchDetail } from '@/data/store/selectors';
import {
  after5Minute,
  businessNow,
  getCurrentTimeJP,
  isDataReservationHistory,
  searchKey,
} from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { useVisit } from '@/data/util/useClock';
import { DataHistoy } from '@/resources/constants/booking';
import { configGeoLocation } from '@/resources/searchDefaults';

import { noConditions } from '../filter/filter.rules';
import { getCurrentLocation } from '../position/searchPosition';
import { keywordPage } from '../word/word.rules';

/** Searches for whatever the conditions are, also while the map or another tab is in front. */
export function useShopSearch() {
  const condition = useAppSelector(selectParamSearchDetail);
  const home = useAppSelector(({ stack }) => searchKey(stack.paramsLoadHome));
  const searchedAt = useRef(getCurrentTimeJP());

  const search = useCallback(() => {
    searchedAt.current = getCurrentTimeJP();
    dispatch(getDataSearchDetail());
  }, []);

  // Before anything is drawn, which would be the empty answer of no search.
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  useLayoutEffect(search, [condition, customer, home, search]);

  const latitude = useAppSelector(({ stack }) => stack.paramsLoadHome.latitude);
  const longitude = useAppSelector(({ stack }) => stack.paramsLoadHome.longitude);
  useEffect(() => void dispatch(getDataFilter()), [latitude, longitude]);

  const visit = useVisit();
  useEffect(() => {
    if (!visit) return;
    // A search for a time that has passed goes on as one for now.
    if (isDataReservationHistory()) dispatch(updateParamsLoadHome(businessNow()));
    if (after5Minute(searchedAt.current)) search();
  }, [search, visit]);

  return { ...useShownResult(), hasPosition: latitude !== 0, search };
}

/** While the shops are read again, those of before stay; also when that fails for the same search. */
function useShownResult() {
  const condition = useAppSelector(selectParamSearchDetail);
  const search = useAppSelector(({ stack }) => searchKey(stack.paramsLoadHome));
  const result = useAppSelector(selectDataSearchDetail);
  const [shown, setShown] = useState({ result, condition, search });
  const isSame = shown.condition === condition && shown.search === search;
  const isKept = !!result.loading || (!!result.failed && !!shown.result.shops && isSame);
  if (!isKept && result !== shown.result) setShown({ result, condition, search });
  return {
    shops: shown.result.shops,
    /** Changes with the search that the shops answer. */
    condition: shown.condition,
    isLoading: !!result.loading,
    hasFailed: !!result.failed,
  };
}

/** Back to everything around the customer, now. */
export function resetSearch(): void {
  dispatch(
    updateParamsLoadHome({
      ...businessNow(),
      treatment_minutes: DataHistoy.TREATMENT_DEFAULT,
      number_of_customers: DataHistoy.NUMPBER_PERSON_DEFAULT,
      location_name: NEAR_POSITION,
    }),
  );
  dispatch(updateParamSeachShopDetail({ ...noConditions, ...keywordPage }));
  void getCurrentLocation(configGeoLocation);
}
