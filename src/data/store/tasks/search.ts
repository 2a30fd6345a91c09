import { call, put, select } from 'typed-redux-saga';

import { getAreaByShop, getProvinceJp, getShopDetail } from '@/data/api/shops';
import { getCurrentTimeJP, isDataReservationHistory } from '@/data/util/businessTime';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import type { RootState } from '@/types/state';

import { updateDataSearchDetail, updateFilterSearchData } from '../actions/stack';
import { selectParamSearchDetail } from '../selectors';
import { asList, read, asRecord } from './read';

const whole = (state: RootState) => state;

/** Shops for the conditions of the search screens. */
export function* sagaGetDataShopDetail() {
  yield* put(updateDataSearchDetail({ loading: true }));
  const { auth, stack } = yield* select(whole);
  const home = stack.paramsLoadHome;
  const { date, timeFomat } = getCurrentTimeJP();
  const isPast = isDataReservationHistory();
  const conditions = {
    ...stack.paramSearchDetail,
    customer_id: getCustomerID(auth),
    members_card_no: getMemberCardNo(auth),
    latitude: home.latitude,
    longitude: home.longitude,
    treatment_minutes: home.treatment_minutes,
    number_of_customers: home.number_of_customers,
    target_date: isPast ? date : home.target_date,
    reservation_start_time: isPast ? timeFomat : home.reservation_start_time,
  };
  yield* put(updateDataSearchDetail(asRecord(yield* read(() => getShopDetail(conditions)))));
}

/** Areas and prefectures to choose from; those that the search filters by stay chosen. */
export function* sagaGetAreaByShopAvailableAndProvinceJp() {
  try {
    const areas = asList((yield* call(getAreaByShop))?.data.area_list);
    const prefectures = asList((yield* call(getProvinceJp))?.data);
    const { area_name, pref_ids } = yield* select(selectParamSearchDetail);
    const chosenAreas = (area_name ?? '').split(',');
    const chosenPrefectures = (pref_ids ?? '').split(',');
    yield* put(
      updateFilterSearchData({
        dataAreaReduce: areas.map((title, index) => ({
          title,
          isSelected: chosenAreas.includes(title),
          id: index + 1,
        })),
        dataProvinceJp: prefectures.map(({ Pref }) => ({
          title: Pref.name,
          isSelected: chosenPrefectures.includes(String(Pref.api_pref_id)),
          id: Pref.id,
          api_pref_id: Pref.api_pref_id,
        })),
      }),
    );
  } catch {
    // The lists of the last load stay.
  }
}
