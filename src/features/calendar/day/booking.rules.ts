import dayjs from 'dayjs';

import { dataBooking } from '@/data/util/booking';
import { getCurrentTimeJP, getSortDayJP } from '@/data/util/businessTime';
import { getAccessToken } from '@/data/util/customer';
import { nobodyNamed, withNominations } from '@/data/util/nomination';
import type { UpdateBody, UpdateEntry } from '@/data/util/reservationUpdate';
import { BODY_COURSE } from '@/resources/constants/booking';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import type { Id, Numeric, ShopId, ShopNo } from '@/types/base';
import type { SlotPoint } from '@/types/booking';
import type { AuthState } from '@/types/state';
import type { NominationChoice, NominationType } from '@/types/therapist';

import { usesSuggestion } from './slots.rules';

/*
 * What the day calendar hands to the menu, the confirmation and the server. The names of the fields
 * are those that are read there, with their spelling.
 */

/** A course length on offer. Without an id the shop has not told its courses. */
export interface MinutesOption {
  label: string;
  value: string;
  product_id?: Id;
}

export interface CalendarShop {
  id?: ShopId;
  shop_id?: ShopNo;
  shop_name?: string;
  business_start_time?: string;
  business_end_time?: string;
  remarks?: string;
  twilio_number?: string;
}

/** What was chosen on the calendar. */
export interface Choice {
  /** "YYYY-MM-DD" */
  date: string;
  persons: number;
  option: MinutesOption;
  /** One for each person. */
  nominations: readonly NominationChoice[];
}

const HOUR = 60;

/** The course that a start time is booked with: the chosen one, or the one that still fits. */
export function courseOf(point: SlotPoint | undefined, option: MinutesOption) {
  const other = point && usesSuggestion(point) ? point.slot_time_suggest : undefined;
  return {
    productId: (other ? other.product_id : option.product_id) ?? '',
    minutes: Number(other ? other.treatment_minutes : option.value) || HOUR,
  };
}

/** The search condition as the next screens read it, with the start time if there is one. */
function searchConditionOf(
  { date, persons, option, nominations: [first = nobodyNamed] }: Choice,
  point?: SlotPoint,
) {
  const { productId, minutes } = courseOf(point, option);
  const course = { id: productId, treatment_minutes: minutes };
  return {
    searchConditonObj: {
      targetDate: { targetDateEN: date },
      // Readers know the course by either name.
      courseMinutes: course,
      coursesMinutes: course,
      listTherapist: [],
      numberOfCustomers: persons || 1,
      haveTherapist: first.therapist_type === 'NONE' ? 'なし' : 0,
    },
    reservableTimeItem: {
      time: point?.point_time,
      treatment_minutes: minutes,
      product_ids: productId,
      nomination_type: first.therapist_type,
      therapist_id: first.therapist_id,
      therapist_name: first.therapist_name,
    },
    currentDate: getCurrentTimeJP().date,
  };
}

/** The booking request, as far as it is known before the confirmation. */
export function bookingRequest(
  choice: Choice,
  shop: CalendarShop,
  auth: AuthState,
  point?: SlotPoint,
  reward?: object | null,
) {
  const condition = searchConditionOf(choice, point);
  const { id, shop_id, shop_name } = shop;
  const request = dataBooking({
    ...auth.userInfo,
    id,
    shop_id,
    shop_name,
    ...condition,
    reservableTimeItem: { ...condition.reservableTimeItem, time: point?.point_time ?? '' },
    product_ids: condition.reservableTimeItem.product_ids,
  });
  const reservations = withNominations(request.reservations, choice.nominations);
  return {
    ...request,
    reservations: reservations.map((person, index) =>
      reward && index === 0 ? { ...person, reward_items: [reward] } : person,
    ),
  };
}

interface Origin {
  shop: CalendarShop;
  auth: AuthState;
  /** Of a visit offer, for the person who books. */
  reward?: object | null;
  eventTrackingType?: string;
  eventTrackingParam?: object;
}

/** The parameters of the menu screens and the confirmation. */
export const bookingRoad = (choice: Choice, point: SlotPoint, origin: Origin) => ({
  dataDetail: origin.shop,
  searchCondition: searchConditionOf(choice, point),
  target_time_confirm: choice.date,
  dataApiConfirmBooking: bookingRequest(choice, origin.shop, origin.auth, point, origin.reward),
  loginAnonymous: true,
  loginAction: KEY_LOGIN_ACTION.CALENDAR_CONFIRM,
  formShopDetail: !!getAccessToken(origin.auth),
  eventTrackingType: origin.eventTrackingType,
  eventTrackingParam: origin.eventTrackingParam ?? {},
  // Each person has a nomination of their own, which the confirmation shows one by one.
  ...(choice.persons > 1 && { fromMultiTP: true }),
});

/** A reservation as it is sent to be changed; what is not named here goes back as it came. */
export interface ReservationUpdate extends UpdateBody {
  max_pax?: Numeric;
  treatment_minutes?: Numeric;
  target_date?: string;
  shop_name?: string;
  reservations: ReservedPerson[];
}

interface ReservedPerson extends UpdateEntry {
  nomination_type?: NominationType;
  nomination_fee?: Numeric;
  nomination_name?: string;
  therapist_id?: Id | null;
}

const hasProduct = (person: ReservedPerson | undefined, product: string) =>
  !!person?.product_ids && product in person.product_ids;

const bodyProductId = (minutes: number) => BODY_COURSE + String(minutes).padStart(3, '0');

/**
 * The reservation at its new time, and whether its menus give way to the plain body course. The
 * record that came stays as it is: after a refusal the next change starts from it again.
 */
export function movedReservation(before: ReservationUpdate, choice: Choice, point: SlotPoint) {
  const { productId, minutes } = courseOf(point, choice.option);
  const product = String(productId || bodyProductId(minutes));
  const hasOtherLength = Number(before.treatment_minutes) !== minutes;
  const persons = before.reservations.map((person) =>
    hasOtherLength ? { ...person, product_ids: { [product]: product } } : person,
  );
  return {
    update: {
      ...before,
      target_date: choice.date,
      max_pax: choice.persons,
      reservation_start_time: point.point_time,
      treatment_minutes: minutes,
      reservations: withNominations(persons, choice.nominations),
    },
    resetsMenu: hasOtherLength && !hasProduct(before.reservations[0], product),
  };
}

/** "2027/01/06 (水)" */
export const dateLabel = (date: string) =>
  `${dayjs(date).format('YYYY/MM/DD')} (${getSortDayJP(date)})`;
