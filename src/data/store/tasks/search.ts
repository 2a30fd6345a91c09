import { call, put, select } from 'typed-redux-saga';

import { getAreaByShop, getProvinceJp, getShopDetail } from '@/data/api/shops';
import { searchTime } from '@/data/util/businessTime';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { fieldsOf } from '@/data/util/response';
import { prefectureChoices } from '@/data/util/searchFilter';
import type { RootState } from '@/types/state';

import { updateDataSearchDetail, updateFilterSearchData } from '../actions/stack';
import { asList } from './read';

const whole = (state: RootState) => state;

/** Shops for the conditions of the search screens. */
export function* sagaGetDataShopDetail() {
  yield* put(updateDataSearchDetail({ loading: true }));
  const { auth, stack } = yield* select(whole);
  const home = stack.paramsLoadHome;
  const conditions = {
    ...stack.paramSearchDetail,
    customer_id: getCustomerID(auth),
    members_card_no: getMemberCardNo(auth),
    latitude: home.latitude,
    longitude: home.longitude,
    treatment_minutes: home.treatment_minutes,
    number_of_customers: home.number_of_customers,
    ...searchTime(),
  };
  try {
    const result = yield* call(() => fieldsOf(getShopDetail(conditions)));
    yield* put(updateDataSearchDetail(result ? { ...result, shops: result.shops ?? [] } : {}));
  } catch {
    yield* put(updateDataSearchDetail({ failed: true }));
  }
}

/** Areas and prefectures to choose from. */
export function* sagaGetAreaByShopAvailableAndProvinceJp() {
  try {
    const areas = asList((yield* call(getAreaByShop))?.data.area_list);
    const prefectures = asList((yield* call(getProvinceJp))?.data);
    yield* put(
      updateFilterSearchData({
        dataAreaReduce: areas.map((title, index) => ({ title, id: index + 1 })),
        dataProvinceJp: prefectureChoices(prefectures),
      }),
    );
  } catch {
    // The lists of the last load stay.
  }
}
