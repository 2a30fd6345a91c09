import { createSelector } from '@reduxjs/toolkit';

import { hasSameTimes } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { isServedAt } from '@/data/util/serviceLevel';
import { Constant } from '@/resources/constants';
import type { IncomingReservation } from '@/types/reservation';
import type { FilterChoices, FlagHighLoad, RootState, StackState } from '@/types/state';

/**
 * A logout leaves most fields of the slice without a value. Each default is one object for good, so
 * that nothing is drawn again without a change.
 */
const field =
  <Field extends keyof StackState>(name: Field, fallback: NonNullable<StackState[Field]>) =>
  ({ stack }: RootState): NonNullable<StackState[Field]> =>
    stack[name] ?? fallback;

const noFlags: FlagHighLoad = {};

/**
 * The server's display flags. A home load empties `dataHome` at its start, but the flags of the last
 * load hold until the new ones are there.
 */
export const selectHighload = ({ stack }: RootState): FlagHighLoad =>
  stack.dataHome.highload ?? stack.flagHighLoad ?? noFlags;

/** Which of the two generations of screens the server has switched on. */
export const selectIsNewer = ({ stack }: RootState): boolean => stack.featureFlags?.status === 1;

/**
 * Which generation the tabs and the home show. Until the server has said so it is the newer one, as it
 * is when the server can't be asked: the first picture then is the one that stays.
 */
export const selectShowsNewer = (state: RootState): boolean =>
  selectIsNewer(state) ||
  (state.stack.featureFlags?.status === undefined &&
    state.stack.dataHome.loading !== Constant.LoadingType.Done);

/** The circle is for those who have pulled, or asked for another try. */
export const selectIsRefreshing = ({ stack: { dataHome } }: RootState): boolean =>
  dataHome.loading === Constant.LoadingType.Refreshing && !dataHome.isUnasked;

/** Whether the free times of the home's shops are those of the search as it stands. */
export const selectIsAnswered = ({ stack: { dataHome, paramsLoadHome } }: RootState): boolean =>
  !dataHome.search || hasSameTimes(dataHome.search, paramsLoadHome);

const noReservations: IncomingReservation[] = [];

/** The customer's next reservations, as far as they are known. */
export const selectIncoming = ({ stack }: RootState): IncomingReservation[] =>
  stack.dataHome.reservations?.reservation_data ?? noReservations;

/** Of a guest it is known that there are none. */
export const selectIsIncomingKnown = ({ auth, stack }: RootState): boolean =>
  !getCustomerID(auth) || !!stack.dataHome.reservations;

export const selectBookingConfig = field('bookingConfig', {});
export const selectHighloadFlag = field('highloadFlag', {});

export const selectIsServed = ({ stack }: RootState): boolean =>
  isServedAt(stack.highloadFlag?.app_status);

export const selectAccountSetting = field('accountSetting', []);
export const selectTherapistsSuggest = field('therapistsSuggest', []);
export const selectReservationDetail = field('dataReservationDetail', {});
export const selectCoursesMinutes = field('coursesMinutes', {});
export const selectCoursesMinutesId = field('coursesMinutesIDType', {});
export const selectRwgToken = field('rwgToken', '');

export const selectParamSearchDetail = field('paramSearchDetail', {
  distance: 0,
  shop_type: '',
  freeword: '',
  area_name: '',
  favorite_shop: '',
});
export const selectDataSearchDetail = field('dataSearchDetail', {});

/** The options whose value stands in a condition, which has them in one text. */
const chosenIn = <Option extends object>(
  condition: string | null | undefined,
  options: readonly Option[],
  valueOf: (option: Option) => unknown,
) => {
  const values = condition ? condition.split(',') : [];
  return options.map((option) => ({
    ...option,
    isSelected: values.includes(String(valueOf(option))),
  }));
};

/** The filter always shows what the search goes by, whichever screen has set it. */
export const selectFilterSearch = createSelector(
  [field('dataFilterSearch', {}), selectParamSearchDetail],
  (
    { dataAreaReduce = [], dataProvinceJp = [] },
    { distance = 0, shop_type, area_name, pref_ids },
  ): FilterChoices => ({
    dataAreaReduce: chosenIn(area_name, dataAreaReduce, ({ title }) => title),
    dataProvinceJp: chosenIn(pref_ids, dataProvinceJp, ({ api_pref_id }) => api_pref_id),
    dataNarrowingReduce: chosenIn(shop_type, Constant.SEARCH_BY_CONDITION_LIST, ({ id }) => id),
    selectedDistanceReduce: Math.max(0, Constant.distanceData.indexOf(distance)),
  }),
);
