import type { Flag, Numeric, Payload, ShopId, ShopNo } from '@/types/base';
import type {
  CalendarWeek,
  FirstReservationTime,
  ReservableTimeGroup,
  SlotDay,
  VerifiedTime,
  WatchableTimes,
} from '@/types/booking';

import { type Ids, joined, query, type QueryPair, reservationsQuery } from './query';
import { get } from './request';

/** The half-hour course, which the modification screens probe beside the chosen one. */
const HALF_HOUR_BODY = '23101030';

/** What every question about the free times of a shop tells. */
export interface TimesQuestion {
  date: string;
  treatmentMinutes: Numeric;
  persons: Numeric;
  nominationType: string;
  therapistId: Ids;
}

/** The free times of a day. */
export const getReservableTimes = ({
  shopId,
  shopNo,
  date,
  minutesInterval = 5,
  treatmentMinutes,
  persons,
  nominationType,
  therapistId,
  startTime = '',
  businessStartTime = '',
  maleIds = '',
  femaleIds = '',
}: TimesQuestion & {
  shopId: ShopId;
  shopNo: ShopNo | undefined;
  minutesInterval?: number;
  startTime?: string;
  businessStartTime?: string;
  maleIds?: Ids;
  femaleIds?: Ids;
}) =>
  get<Payload<ReservableTimeGroup[]>>(
    query('/api/v2/treatment_menu/get_all_times_of_shop', [
      ['shop_id', shopId],
      ['shop_no', shopNo],
      ['target_date', date],
      ['minutes_interval', minutesInterval],
      ['treatment_minutes', treatmentMinutes],
      ...reservationsQuery(0, {
        if_use_premium_mattress: 0,
        nomination_type: nominationType,
        therapist_id: joined(therapistId),
      }),
      ['number_of_customers', persons],
      ['reservation_start_time', startTime],
      ['business_start_time', businessStartTime],
      ['therapist_male_ids', joined(maleIds)],
      ['therapist_female_ids', joined(femaleIds)],
    ]),
  );

interface CourseQuestion extends TimesQuestion {
  shopId: ShopId;
  productId: Ids;
  startTime: string;
  businessStartTime: string;
}

function timesOfCourse(course: CourseQuestion): QueryPair[] {
  const nomination = {
    if_use_premium_mattress: 0,
    nomination_type: course.nominationType,
    therapist_id: joined(course.therapistId),
  };
  return [
    ['shop_id', course.shopId],
    ['target_date', course.date],
    ['minutes_interval', 5],
    ['treatment_minutes', course.treatmentMinutes],
    ...reservationsQuery(0, { product_ids: [joined(course.productId)], ...nomination }),
    ['number_of_customers', course.persons],
    ['reservation_start_time', course.startTime],
    ['business_start_time', course.businessStartTime],
    ...reservationsQuery(
      0,
      { product_ids: [HALF_HOUR_BODY], ...nomination },
      'reservations_thirty_minutes',
    ),
  ];
}

/** The times to which a reservation can move; `replaced` names its records. */
export const getReservableTimesModify = (replaced: QueryPair[], course: CourseQuestion) =>
  get<Payload<ReservableTimeGroup[]>>(
    query('/api/v2/treatment_menu/get_reservable_times_of_shop', [
      ...timesOfCourse(course),
      ...replaced,
    ]),
  );

/** Takes the query from "?" on. */
export const getReservableTimesModifyMultiTP = (conditions: string) =>
  get<Payload<ReservableTimeGroup[]>>(
    `/api/v2/treatment_menu/get_reservable_times_when_modify${conditions}`,
  );

/** The times that a cancel-waiting request can watch. */
export const getReservableTimesWarning = (course: CourseQuestion) =>
  get<WatchableTimes>(query('/api/v2/reservations/available/get_times', timesOfCourse(course)));

export const getDataCalendarShop = ({
  shopNo,
  startDate,
  endDate,
  minutesInterval,
  treatmentMinutes,
  persons,
  nominationType,
  therapistId,
  now,
  today,
  isFavouriteScreen = false,
  isBannerShown = false,
}: Omit<TimesQuestion, 'date'> & {
  shopNo: ShopNo;
  startDate: string;
  endDate: string;
  minutesInterval: number;
  /** "YYYY-MM-DD HH:mm". */
  now: string;
  /** The business date. */
  today: string;
  isFavouriteScreen?: boolean;
  isBannerShown?: Flag;
}) =>
  get<Payload<CalendarWeek>>(
    query('api/v2/reservations/get_data_calendar', [
      ['minutes_interval', minutesInterval],
      ['treatment_minutes', treatmentMinutes],
      ['shop_id', shopNo],
      ['start_date', startDate],
      ['end_date', endDate],
      ['reservation_start_time', now],
      ['if_use_premium_mattress', 0],
      ['nomination_type', nominationType],
      ['therapist_id', joined(therapistId)],
      ['number_of_customers', persons],
      ['current_date', today],
      ['is_tp_favorite_screen', isFavouriteScreen],
      ['is_display_banner_calendar', isBannerShown],
    ]),
  );

/** The five-minute grid of a day; the suffix (from "&" on) tells of each person. */
export const getDataTimeCalendarV2 = ({
  shopId,
  shopNo,
  date,
  treatmentMinutes,
  productId,
  persons,
  suffix,
  startTime,
  endTime,
  isBannerShown = false,
}: {
  shopId: ShopId;
  shopNo: ShopNo | undefined;
  date: string;
  treatmentMinutes: Numeric;
  productId: Ids;
  persons: Numeric;
  suffix: string;
  startTime: string;
  endTime: string;
  isBannerShown?: Flag;
}) =>
  get<Payload<SlotDay>>(
    query('api/v2/reservations/get_all_slot_time_in_day', [
      ['reserved_from', 'APP'],
      ['minutes_interval', 5],
      ['treatment_minutes', treatmentMinutes],
      ['shop_id', shopId],
      ['target_date', date],
      ['product_id', joined(productId)],
      ['number_of_customers', persons],
      ['shop_no', shopNo],
      ['start_time', startTime],
      ['end_time', endTime],
      ['is_display_banner_calendar', isBannerShown],
    ]) + suffix,
  );

const FIRST_TIME = '/api/v2/treatment_menu/get_first_reservation_time_of_shop';

export const getFirstReservationTimeOfShop = ({
  shopId,
  date,
  discountStartDate,
  discountEndDate,
  startTime,
  treatmentMinutes,
  persons,
  nominationType,
}: Omit<TimesQuestion, 'therapistId'> & {
  shopId: ShopId;
  discountStartDate: string;
  discountEndDate: string;
  startTime: string;
}) =>
  get<Payload<FirstReservationTime[]>>(
    query(FIRST_TIME, [
      ['shop_id', shopId],
      ['target_date', date],
      ['shop_discount_start_date', discountStartDate],
      ['shop_discount_end_date', discountEndDate],
      ['reservation_start_time', startTime],
      ['treatment_minutes', treatmentMinutes],
      ['number_of_customers', persons],
      ...reservationsQuery(0, {
        if_use_premium_mattress: 0,
        nomination_type: nominationType,
        therapist_id: '',
      }),
    ]),
  );

export const getFirstReservationTimeOfShopMulti = (conditions: string) =>
  get<Payload<FirstReservationTime[]>>(`${FIRST_TIME}?${conditions}`);

/** Fails when the time has gone. */
export const verifyReservationTime = ({
  shopId,
  shopNo,
  date,
  startTime,
  treatmentMinutes,
  productIds,
  persons,
  nominationType,
  therapistId,
}: TimesQuestion & {
  shopId: ShopId;
  shopNo: ShopNo;
  startTime: string;
  productIds: Ids;
}) =>
  get<Payload<VerifiedTime>>(
    query('/api/v2/reservations/verify_reservation_time', [
      ['number_of_customers', persons],
      ['treatment_minutes', treatmentMinutes],
      ['product_ids', joined(productIds)],
      ['therapist_id', joined(therapistId)],
      ['reservation_start_time', startTime],
      ['shop_id', shopId],
      ['nomination_type', nominationType],
      ['target_date', date],
      ['shop_no', shopNo],
    ]),
  );
