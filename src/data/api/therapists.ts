import type { Id, Numeric, Payload, ShopId, ShopNo } from '@/types/base';
import type { VerifiedTime } from '@/types/booking';
import type { Shop } from '@/types/shop';
import type {
  AvailableTherapistSummary,
  FavoriteTherapistSlot,
  FavouriteChange,
  LastTherapist,
  NominationList,
  ScheduleDay,
  SuggestedTherapist,
  TherapistDetail,
  TherapistItem,
  TherapistRankRow,
  TherapistReviews,
} from '@/types/therapist';

import { query, type QueryPair, shopAndDate } from './query';
import { get, post } from './request';
import { customerId, memberCardNo } from './signedIn';

export interface FavouriteParams {
  target_date: string;
  number_of_customers: Numeric;
  treatment_minutes: Numeric;
  reservation_start_time: string;
  is_apply_220?: number | boolean;
}

/** The customer's favourites with their free times. */
export const getTherapistFavourite = (params: FavouriteParams) =>
  get<Payload<FavoriteTherapistSlot[]>>(
    query('api/v2/therapists/get_therapist_favorites.json', [
      ['target_date', params.target_date],
      ['number_of_customers', params.number_of_customers],
      ['treatment_minutes', params.treatment_minutes],
      ['reservation_start_time', params.reservation_start_time],
      ['is_new_app', 1],
      ['is_apply_220', params.is_apply_220],
    ]),
  );

export const getDataAllTp = (date: string) =>
  get<Payload<FavoriteTherapistSlot[]>>(
    query('api/v2/therapists/get_all_therapist_favorites', [['target_date', date]]),
  );

export const getTherapistHistory = ({ target_date }: { target_date: string }) =>
  get<Payload<TherapistItem[]>>(
    query('api/v2/therapists/get_therapist_history', [['target_date', target_date]]),
  );

export const getTherapistSuggest = () =>
  get<Payload<SuggestedTherapist[]>>('api/v2/therapists/get_therapist_suggest');

export const getTherapistDetail = (therapistId: Id, shopNo: ShopNo) =>
  get<Payload<TherapistDetail>>(
    query('api/v2/therapist_card_detail.json', [
      ['therapist_id', therapistId],
      ['shop_no', shopNo],
    ]),
  );

export const getReviewTherapist = (therapistId: Id, limit: number, offset: number) =>
  get<Payload<TherapistReviews>>(
    query('api/v2/therapists/get_info_feature_therapist_step3', [
      ['therapist_id', therapistId],
      ['limit', limit],
      ['offset', offset],
    ]),
  );

/** The days on which a therapist works at a shop. */
export const fetchDataCalendarEntry = (shopId: ShopId, therapistId: Id) =>
  get<Payload<ScheduleDay[]>>(
    query('api/v2/therapists/get_therapist_calendar_entry', [
      ['therapist_id', therapistId],
      ['shop_id', shopId],
    ]),
  );

/** The shops where a therapist works; here their `shop_id` is the id inside the backend. */
export const getDataShopByTp = (
  shopId: ShopId | '',
  startDate: string,
  endDate: string,
  therapistId: Id,
  customer: Id,
  cardNo: string,
) =>
  get<Payload<(Omit<Shop, 'shop_id'> & { shop_id?: ShopId })[]>>(
    query('api/v2/shops/get_shops_by_therapist_id.json', [
      ['shop_id', shopId],
      ['start_date', startDate],
      ['end_date', endDate],
      ['therapist_id', therapistId],
      ['customer_id', customer],
      ['members_card_no', cardNo],
    ]),
  );

export const getLastTreatmentTherapist = (shopId: ShopId, date?: string) =>
  get<Payload<LastTherapist | undefined>>(
    query('api/v2/therapists/get_last_treatment_therapist.json', [
      ['shop_id', shopId],
      ['target_date', date],
    ]),
  );

/** The time with the nomination of the customer's last reservation at the shop. */
export const getTherapistTop = (
  treatmentMinutes: Numeric,
  shopId: ShopId,
  startTime: string,
  date: string,
  productIds: Id,
) =>
  get<Payload<VerifiedTime>>(
    query('/api/v2/reservations/get_last_therapist_reservation', [
      ['treatment_minutes', treatmentMinutes],
      ['shop_id', shopId],
      ['reservation_start_time', startTime],
      ['target_date', date],
      ['members_card_no', memberCardNo()],
      ['product_ids', productIds],
    ]),
  );

export const addTherapistFavourite = (changes: FavouriteChange[]) =>
  post('api/v2/therapists/add_therapist_favorite', changes);

const ranking = (name: string, pairs: QueryPair[]) =>
  get<Payload<TherapistRankRow[]>>(query(`api/v2/${name}.json`, pairs));

export const getTpRankAllShop = (type: Id) => ranking('therapist_rank_all_shops', [['type', type]]);

/** Rankings around a position. Mind the order: the longitude comes first. */
const rankingAround = (name: string) => (type: Id, longitude: number, latitude: number) =>
  ranking(name, [
    ['type', type],
    ['latitude', latitude],
    ['longitude', longitude],
  ]);

export const getTpRankOfFirstShop = rankingAround('therapist_rank_for_first_shop');

export const getTpRankOfNearShop = rankingAround('therapist_rank_for_near_shops');

export const getTherapistRankByPref = rankingAround('therapist_rank_by_pref');

export const getTherapistRankShopDetail = (shopNo: ShopNo, shopId: ShopId, type: Id) =>
  ranking('therapist_rank_shop_detail', [
    ['shop_no', shopNo],
    ['shop_id', shopId],
    ['type', type],
  ]);

/** For queries that end with the customer, if there is one. */
const signedInPair = (): QueryPair[] => (customerId() ? [['customer_id', customerId()]] : []);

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
