import { getState } from '@/data/access';
import { checkTargetDate, formatTime } from '@/data/util/businessTime';
import { BODY_60_MINUTES } from '@/resources/constants/booking';
import type { Id, Numeric, ServerRecord, ShopId, ShopNo } from '@/types/base';
import type { SearchCondition } from '@/types/booking';
import type { SearchTime } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

import { therapistIdToString, therapistTypeStr } from './nomination';

/** The week calendar's own record of a condition; the therapists in it are chosen there. */
export const weekCalendarReservation = (
  condition: SearchCondition,
  shopId: ShopId | undefined,
  businessStartTime: string | undefined,
  listTherapist: readonly NominationChoice[] = condition.listTherapist ?? [],
) => ({
  shop_id: shopId,
  target_date: condition.targetDate.targetDateEN,
  minutes_interval: 5,
  treatment_minutes: condition.coursesMinutes.treatment_minutes,
  product_ids: condition.coursesMinutes.id,
  nomination_type: therapistTypeStr(condition.listTherapist),
  therapist_id: therapistIdToString(condition.listTherapist),
  number_of_customers: condition.numberOfCustomers,
  reservation_start_time: condition.availableTime,
  business_start_time: businessStartTime,
  listTherapist,
});

interface TherapistOfShop {
  therapist_id: Id;
  therapist_name?: string;
  nomination_fee?: Numeric;
  /** The shop's id inside the backend. */
  shopId: ShopId | undefined;
  shopNo: ShopNo;
  businessStartTime?: string;
  /** The caller's record of the therapist at the shop. */
  record: object;
}

interface CalendarOptions {
  /** True: all shops where the therapist works. Else the calendar of this one. */
  flagShowListShop?: boolean;
  /** "0" leaves out the number of persons. */
  showChoosePerson?: '0' | '1';
  /** The event to be reported when the booking succeeds. */
  eventTrackingType?: string;
  eventTrackingParam?: ServerRecord;
  /** Where a login on the way goes on. */
  topAction?: string;
  /** Moves the start time of the home's search back onto the grid of five minutes. */
  onGrid?: boolean;
  /** What to begin with instead of the home's search. */
  search?: SearchTime;
}

/** The week calendar with this therapist, for one person unless a group is searched for. */
export function therapistCalendar(
  { therapist_id, therapist_name, nomination_fee, ...shop }: TherapistOfShop,
  {
    onGrid = false,
    topAction,
    search = { ...getState().stack.paramsLoadHome, number_of_customers: 1 },
    ...options
  }: CalendarOptions = {},
) {
  const start = search.reservation_start_time;
  const { targetDate, avaiableTime } = checkTargetDate(
    search.target_date,
    onGrid ? formatTime(start) : start,
  );
  const choice: NominationChoice = { therapist_id, therapist_type: 'PERSONAL' };
  const condition = {
    targetDate: { targetDateEN: targetDate },
    coursesMinutes: { id: BODY_60_MINUTES, treatment_minutes: search.treatment_minutes },
    numberOfCustomers: search.number_of_customers,
    availableTime: avaiableTime,
    listTherapist: [choice],
  };
  return {
    paramReservation: {
      ...weekCalendarReservation(condition, shop.shopId, shop.businessStartTime),
      ...(topAction && { topAction }),
    },
    tpDefault: { ...choice, therapist_name, nomination_fee },
    dataDetail: { ...shop.record, therapist_id, mst_shop_id: shop.shopId },
    shop_no: shop.shopNo,
    // A group can't nominate there, which it is then told.
    ...(search.number_of_customers > 1 && { forceShowTpNotAvailable: true }),
    ...options,
  };
}
