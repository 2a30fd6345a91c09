import { getState } from '@/data/access';
import { appVersion } from '@/platform/device';
import { BODY_60_MINUTES } from '@/resources/constants/booking';
import { Environment } from '@/resources/environment';
import type { Flag, Id, Numeric, Payload, ShopId, ShopNo } from '@/types/base';
import type {
  AppAction,
  BookingOptions,
  CalendarWeek,
  CourseMinutes,
  CustomiseCategory,
  DefaultPrice,
  DuplicateReservation,
  FirstReservationTime,
  ReservableTimeGroup,
  SlotDay,
  VerifiedTime,
  WatchableTimes,
} from '@/types/booking';
import type { BookingRequest } from '@/types/bookingRequest';
import type { CustomerConfirm } from '@/types/customer';
import type { AvailableTherapistSummary, NominationList } from '@/types/therapist';

import { query, type QueryPair, reservationsQuery } from './query';
import { get, post, request } from './request';
import { customerId, storedCardNo } from './signedIn';

/** Several therapists stand with commas between them. */
type Ids = Id | Id[] | null | undefined;

const joined = (ids: Ids) => (Array.isArray(ids) ? ids.join(',') : ids);

/** The half-hour course, which the modification screens probe beside the chosen one. */
const HALF_HOUR_BODY = '23101030';

/** For queries that end with the customer, if there is one. */
const signedInPair = (): QueryPair[] => (customerId() ? [['customer_id', customerId()]] : []);

/** What every question about the free times of a shop tells. */
interface TimesQuestion {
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

const shopAndDate = (shopId: ShopId, date: string): QueryPair[] => [
  ['shop_id', shopId],
  ['target_date', date],
];

/** The kinds of treatment that a shop gives on a day, by category. */
export const getAvailableCoursesMinutes = (shopId: ShopId, date: string) =>
  get<Record<string, CustomiseCategory>>(
    query('/api/v2/treatment_menu/tm_available_courses_minutes', shopAndDate(shopId, date)),
  );

export const getTimeBody = (shopId: ShopId, date: string) =>
  get<Payload<CourseMinutes[]>>(
    query('/api/v2/treatment_menu/tm_available_body_courses_minutes', shopAndDate(shopId, date)),
  );

export const getListInfoTherapistAvaiable = (shopId: ShopId, date: string) =>
  get<NominationList>(
    query('/api/v2/reservations/available/therapists.json', [
      ...shopAndDate(shopId, date),
      ...signedInPair(),
    ]),
  );

export const getListTherapistAvaiable = (conditions: string) =>
  get<NominationList>(
    `api/v2/reservations/get_reservable_therapists?${conditions}` +
      (customerId() ? `&customer_id=${customerId()}` : ''),
  );

/** Fails when the chosen therapists can't work together at that time. */
export const verifyChooseMultipleTP = (conditions: string) =>
  get(`api/v2/reservations/verify_reservable_therapists?${conditions}`, { mayBeEmpty: true });

export const getTpAvaiableIn6Week = (shopId: ShopId, customer: Id, date: string) =>
  get<NominationList>(
    query('/api/v2/reservations/get_therapists_available', [
      ['shop_id', shopId],
      ['customer_id', customer],
      ['target_date', date],
    ]),
  );

export const getTherapistOfShop = (shopId: ShopId, date: string) =>
  get<Payload<AvailableTherapistSummary>>(
    query('api/v2/shops/get_available_therapists', shopAndDate(shopId, date)),
  );

export const getDefaultPrice = (shopId: ShopId, date: string, startTime: string) =>
  get<DefaultPrice[]>(
    query('/api/v2/reservations/total_price.json', [
      ...shopAndDate(shopId, date),
      ...reservationsQuery(0, {
        product_ids: [BODY_60_MINUTES],
        members_card_no: storedCardNo(),
        nomination_type: 'NONE',
      }),
      ['reservation_start_time', startTime],
    ]),
  );

const TOTAL_PRICES = '/api/v2/reservations/compute_total_prices.json';

interface TotalPrice {
  representative_total?: Numeric;
}

export const getTotalPrices = ({
  shopId,
  date,
  startTime,
  productIds,
  treatmentMinutes,
  nominationType,
  therapistId,
  mattress,
  reservationId,
  cardNo,
}: Omit<TimesQuestion, 'persons'> & {
  shopId: ShopId;
  startTime: string;
  productIds: Id[];
  mattress: 0 | 1;
  reservationId: Id | undefined;
  cardNo: Id | undefined;
}) =>
  get<TotalPrice>(
    query(TOTAL_PRICES, [
      ...reservationsQuery(0, {
        nomination_type: nominationType,
        therapist_id: joined(therapistId),
      }),
      ...shopAndDate(shopId, date),
      ...reservationsQuery(0, { if_use_premium_mattress: mattress, members_card_no: cardNo }),
      ['reservation_start_time', startTime],
      ['reservation_id', reservationId],
      ['treatment_minutes', treatmentMinutes],
      ...reservationsQuery(0, { product_ids: productIds }),
    ]),
  );

/** Takes the query from "?" on. */
export const computeTotalPrices = (conditions: string) =>
  get<TotalPrice>(TOTAL_PRICES + conditions);

/** Takes the query from "?" on; gives the price as it is shown. */
export const getTotalPriceBookingV2 = (conditions: string) =>
  get<Payload<Numeric>>(`/api/v2/reservations/get_total_price_booking${conditions}`);

export const getPremimumMatressAndMgsFootV2 = (conditions: string) =>
  get<BookingOptions>(`/api/v2/reservations/get_premium_mattress_and_msg_foot?${conditions}`);

export const getPremiumMattress = (conditions: string) =>
  get<Pick<BookingOptions, 'premium_mattress'>>(
    `/api/v2/reservations/get_premium_mattress?${conditions}`,
  );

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

/** Whether the customer has another reservation then; one that is being changed does not count. */
export const checkReservationDuplicate = (startTime: string, date: string, reservationId?: Id) =>
  get<Payload<DuplicateReservation>>(
    query('/api/v2/reservations/check_duplicate_reservations', [
      ['members_card_no', storedCardNo()],
      ['target_date', date],
      ['reservation_start_time', startTime],
      ['customer_id', getState().auth.userInfo?.customer_id],
      ...(reservationId ? [['reservation_id', reservationId] as const] : []),
    ]),
  );

export const checkCustomerConfirm = () =>
  get<Payload<CustomerConfirm>>(
    query('api/v2/customers/check_customer_confirm', [['customer_id', customerId()]]),
  );

export const addCustomerConfirm = (body: { id: Id }) =>
  post('api/v2/customers/add_customer_confirm', body);

export const getDataTerm = () =>
  get<{ terms_of_services?: string }>('api/v2/terms/terms_and_policies');

export const confirmBooking = (booking: BookingRequest) =>
  post<{ reservations?: { id: Id }[] }>('/api/v2/reservations/confirm_booking.json', {
    ...booking,
    version: appVersion,
  });

/** Has the server send the messages that a booking or cancellation sets off. */
export const pushNotificationBatch = (body: object) =>
  post('api/v2/reservations/push_notification_batch', body);

export const trackingClickTime = (body: AppAction) =>
  post<Payload<{ id?: Id }>>('/api/v2/reservations/reservation_app_action', body);

export interface Conversion {
  conversion_partner_id: string;
  rwg_token: string;
  merchant_changed: string;
}

/** Reports a booking that came from the map service; only the production backend's are real. */
export function trackingGoogleActions(body: Conversion) {
  const { API_HOST, PRODUCTION_API_HOST, CONVERSION_ENDPOINT, CONVERSION_DEBUG_ENDPOINT } =
    Environment;
  const isProduction = API_HOST === PRODUCTION_API_HOST;
  return request.call({
    baseURL: isProduction ? CONVERSION_ENDPOINT : CONVERSION_DEBUG_ENDPOINT,
    method: 'POST',
    data: body,
  });
}
