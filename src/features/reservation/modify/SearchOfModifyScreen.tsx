import { haveTherapist } from '@/data/booking/nomination';
import { comingTimes, getCurrentTimeJP } from '@/data/util/businessTime';
import { sameId } from '@/data/util/compare';
import { ConditionPage } from '@/features/calendar/conditions/ConditionPage';
import {
  useConditions,
  type Conditions,
  type Nomination,
} from '@/features/calendar/conditions/useConditions';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { ChoosePerson } from '@/resources/constants/booking';
import type { ShopId } from '@/types/base';
import type { SearchCondition } from '@/types/booking';
import type { ReservationShop } from '@/types/reservation';
import type { ScreenProps } from '@/types/routes';

import { startTimes } from './startTimes.rules';

interface SearchOfModifyParams {
  shopId: ShopId;
  searchConditonObj: SearchCondition;
  shopStartTime: string;
  shopEndTime: string;
  dataShop: ReservationShop;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    SearchOfModifyScreen: SearchOfModifyParams;
  }
}

type Times = ReturnType<typeof startTimes>;

/** What has passed gives way to the first time of today. */
function conditionsOf(before: SearchCondition, timesOf: (date: string) => Times): Conditions {
  const { targetDate, availableTime = '', coursesMinutes } = before;
  const today = getCurrentTimeJP().date;
  const hasPassed = targetDate.targetDateEN < today;
  const target_date = hasPassed ? today : targetDate.targetDateEN;
  const times = timesOf(target_date);
  const isOffered = !hasPassed && times.includes(availableTime);
  return {
    target_date,
    reservation_start_time: isOffered ? availableTime : (times[0] ?? ''),
    treatment_minutes: Number(coursesMinutes.treatment_minutes),
    number_of_customers: Number(before.numberOfCustomers),
    isNominated: before.haveTherapist !== ChoosePerson.THERAPIST_NOMINATION_NO,
  };
}

const noCondition: SearchCondition = {
  targetDate: { targetDateEN: '' },
  coursesMinutes: { treatment_minutes: 60 },
  listTherapist: [],
  numberOfCustomers: 1,
};

/** Searches anew for a reservation that is being changed. */
export function SearchOfModifyScreen({ route }: ScreenProps<SearchOfModifyParams>) {
  const {
    shopId,
    searchConditonObj: before = noCondition,
    dataShop = {},
    ...hours
  } = route.params ?? {};
  /** With the time so far, which need not be a half hour: another length alone moves nothing. */
  const timesOf = (date: string) => {
    const { targetDate, availableTime: time } = before;
    const own = time && date === targetDate.targetDateEN ? [time] : [];
    const times = startTimes(hours.shopStartTime, hours.shopEndTime, date);
    return [...new Set([...times, ...comingTimes(own, date)])].sort();
  };

  const search = (chosen: Conditions, nomination?: Nomination) => {
    const { isNominated, treatment_minutes } = chosen;
    // Nothing can be searched for on a day without start times.
    if (!isNominated && timesOf(chosen.target_date).length === 0) return;
    const choices = nomination?.choices ?? (isNominated ? before.listTherapist : []);
    const searchDetail: SearchCondition = {
      targetDate: { targetDateEN: chosen.target_date },
      coursesMinutes: conditions.lengths.find((length) =>
        sameId(length.treatment_minutes, treatment_minutes),
      ) ?? { treatment_minutes },
      listTherapist: choices,
      numberOfCustomers: chosen.number_of_customers,
      availableTime: chosen.reservation_start_time,
      haveTherapist:
        isNominated && !nomination ? ChoosePerson.THERAPIST_NOMINATION_YES : haveTherapist(choices),
    };
    NavigationHelper.navigate('ModifyBooking', { searchDetail }, { merge: true, pop: true });
  };

  const conditions = useConditions({
    shopId,
    shop: dataShop,
    begin: () => conditionsOf(before, timesOf),
    timesOf,
    onDone: search,
  });
  return (
    <ConditionPage
      conditions={conditions}
      persons={[conditions.chosen.number_of_customers]}
      nominated={before.listTherapist}
      isChange
    />
  );
}
