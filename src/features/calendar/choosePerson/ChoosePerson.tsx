import { getState } from '@/data/access';
import { haveTherapist } from '@/data/booking/nomination';
import { logEvent } from '@/data/util/analytics';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { ChoosePerson as choices } from '@/resources/constants/booking';
import type { ShopId } from '@/types/base';
import type { SearchCondition } from '@/types/booking';
import type { ScreenProps } from '@/types/routes';
import type { Shop } from '@/types/shop';
import type { NominationChoice } from '@/types/therapist';

import { ConditionPage } from '../conditions/ConditionPage';
import { useConditions, type Conditions, type Nomination } from '../conditions/useConditions';
import { halfHours } from './halfHours.rules';

interface ChoosePersonParams {
  shopId: ShopId;
  shopDetail: Shop;
  searchConditionObj: SearchCondition;
  /** Gets the new condition. */
  callBackUpdateParam: (condition: SearchCondition) => void;
  /** Chosen at the start where nobody was wanted yet. */
  dataTPDefault: NominationChoice | null;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ChoosePerson: ChoosePersonParams;
  }
}

/** The page's search; a day that has passed is today. */
function conditionsOf(
  before: SearchCondition | undefined,
  timesOf: (date: string) => string[],
): Conditions {
  const home = getState().stack.paramsLoadHome;
  const target_date = before?.targetDate.targetDateEN || home.target_date;
  const reservation_start_time = before?.availableTime || home.reservation_start_time;
  const today = getCurrentTimeJP().date;
  const date = target_date < today ? today : target_date;
  const times = timesOf(date);
  const isOffered = times.length === 0 || times.includes(reservation_start_time);
  return {
    target_date: date,
    reservation_start_time: isOffered ? reservation_start_time : times[0],
    treatment_minutes: Number(before?.coursesMinutes.treatment_minutes ?? home.treatment_minutes),
    number_of_customers: Number(before?.numberOfCustomers ?? home.number_of_customers),
    isNominated: [before?.haveTherapist, haveTherapist(before?.listTherapist)].includes(
      choices.THERAPIST_NOMINATION_YES,
    ),
  };
}

const events = AnalyticsName.ChoosePersonScreen;

function report({
  number_of_customers: persons,
  isNominated,
  treatment_minutes,
}: Partial<Conditions>) {
  const customer_id = getCustomerID(getState().auth);
  if (persons && persons > 1) {
    logEvent(events.choosePerson.replace('{{item}}', String(persons)), { customer_id });
  }
  if (isNominated) logEvent(events.nomination, { customer_id });
  if (treatment_minutes) {
    logEvent(AnalyticsName.qzn3243.r_treatment_minutes, { customer_id, treatment_minutes });
  }
}

/** Sets what a shop's free times are searched with. */
export function ChoosePerson({ route }: ScreenProps<ChoosePersonParams>) {
  const { shopId, shopDetail: shop = {}, searchConditionObj: before } = route.params ?? {};
  const timesOf = (date: string) =>
    halfHours(shop.business_start_time, shop.business_end_time, date);

  const search = (chosen: Conditions, nomination?: Nomination) => {
    const isByEach = chosen.isNominated && !nomination;
    route.params?.callBackUpdateParam?.({
      targetDate: { targetDateEN: chosen.target_date },
      coursesMinutes: { treatment_minutes: chosen.treatment_minutes },
      numberOfCustomers: chosen.number_of_customers,
      availableTime: chosen.reservation_start_time,
      haveTherapist: isByEach
        ? choices.THERAPIST_NOMINATION_YES
        : haveTherapist(nomination?.choices),
      listTherapist: nomination?.choices ?? [],
      ...(nomination && {
        listMaleTherapistIds: nomination.maleIds.join(','),
        listFemaleTherapistIds: nomination.femaleIds.join(','),
      }),
    });
    NavigationHelper.goBack();
  };

  const conditions = useConditions({
    shopId,
    shop,
    begin: () => conditionsOf(before, timesOf),
    timesOf,
    preferred: route.params?.dataTPDefault,
    onDone: search,
  });
  return (
    <ConditionPage
      conditions={{
        ...conditions,
        choose: (values) => {
          report(values);
          conditions.choose(values);
        },
      }}
      nominated={before?.listTherapist}
      backEvent={events.backBtn}
    />
  );
}
