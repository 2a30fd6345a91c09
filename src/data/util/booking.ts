import { verifyReservationTime } from '@/data/api/booking';
import { getState } from '@/data/store/access';
import { selectAccountSetting } from '@/data/store/selectors';
import { now } from '@/platform/clock';
import { ACCOUNT_SETTING } from '@/resources/constants/account';
import {
  BODY_60_MINUTES,
  BODY_COURSE,
  TIME_RESERVATION_CHECK_IN,
} from '@/resources/constants/booking';
import type { Id, Numeric, ShopId, ShopNo } from '@/types/base';
import type { ReservableTimeItem, VerifiedTime } from '@/types/booking';
import type { IncomingReservation } from '@/types/reservation';
import type { UserInfo } from '@/types/state';

import { sameId } from './compare';
import { failureOf, tellFailure } from './failure';
import { nominationName } from './nomination';
import { onPressShopDetail } from './shops';

/** Search condition, customer and shop laid over each other, in this order. */
export interface BookingContext extends Partial<
  Pick<
    UserInfo,
    | 'last_name_kanji'
    | 'first_name_kanji'
    | 'name'
    | 'gender'
    | 'phone_no'
    | 'birth_date'
    | 'email'
    | 'members_card_no'
  >
> {
  searchConditonObj?: {
    numberOfCustomers?: Numeric;
    targetDate?: { targetDateEN?: string };
  };
  reservableTimeItem?: Partial<ReservableTimeItem>;
  id?: Id;
  shop_id?: Id;
  shop_no?: Id;
  shop_name?: string;
  product_ids?: Id;
}

/** One person's part of a booking request. */
export function bookingPerson(context: BookingContext, isShopRecord = false) {
  const { reservableTimeItem: slot, product_ids: product } = context;
  return {
    is_subscriber: 0,
    if_use_premium_mattress: 0,
    nomination_type: slot?.nomination_type || '',
    therapist_id: slot?.therapist_id || '',
    therapist_name: slot?.therapist_name || '',
    last_name_kanji: context.last_name_kanji || '',
    first_name_kanji: context.first_name_kanji || '',
    customer_name: context.name || '',
    gender: context.gender || '',
    phone_no: context.phone_no || '',
    birth_date: context.birth_date || '',
    nomination_name: nominationName(slot?.nomination_type),
    nomination_fee: slot?.nomination_fee || 0,
    strength_of_pressure: 'NORMAL',
    if_want_to_have_conversation: getVoiceStatusInAccountSetting(),
    email_address: context.email || '',
    if_receive_mail_magazine: 0,
    product_ids: { [BODY_COURSE]: isShopRecord ? product || BODY_60_MINUTES : product },
    members_card_no: context.members_card_no || '',
  };
}

/**
 * The booking request with everything that is known before the confirmation. Shops of lists carry
 * their id as `id` and their number as `shop_id`; `isShopRecord` is for a record that has both under
 * their own names.
 */
export function dataBooking(context: BookingContext, isShopRecord = false) {
  const { searchConditonObj: search, reservableTimeItem: slot } = context;
  const count = Math.max(0, Math.floor(Number(search?.numberOfCustomers) || 0));
  return {
    is_checkin: 0,
    target_date: search?.targetDate?.targetDateEN,
    shop_id: isShopRecord ? context.shop_id : context.id,
    shop_name: context.shop_name,
    shop_no: isShopRecord ? context.shop_no : context.shop_id,
    reservation_start_time: slot?.time,
    accepted_cancellation: true,
    accepted_terms: true,
    treatment_minutes: slot?.treatment_minutes,
    max_pax: search?.numberOfCustomers,
    reserved_from: 'APP',
    reservations: Array.from({ length: count }, () => bookingPerson(context, isShopRecord)),
    comment: '',
  };
}

export type BookingRequest = ReturnType<typeof dataBooking>;
export type BookingPerson = ReturnType<typeof bookingPerson>;

/**
 * Asks the server whether a chosen time can still be booked. Gives the condition to go on with, or
 * false after a refusal, which is told here while the shop's page opens again.
 */
export async function validateReservation(
  numberOfCustomers: Numeric,
  treatmentMinutes: Numeric,
  productIds: Id | undefined,
  therapistId: Id | null | undefined,
  startTime: string,
  shopId: ShopId,
  nominationType: string,
  targetDate: string,
  shopNo: ShopNo,
  urlType?: Id,
  bookingPage?: string,
): Promise<VerifiedTime | null | false> {
  try {
    const answer = await verifyReservationTime(
      numberOfCustomers,
      treatmentMinutes,
      productIds,
      therapistId,
      startTime,
      shopId,
      nominationType,
      targetDate,
      shopNo,
    );
    // Nothing was asked during maintenance or after the session has ended.
    return answer ? (answer.data?.data ?? null) : false;
  } catch (failure) {
    const { kind } = failureOf(failure);
    // Without a connection the shop's page couldn't be loaded either.
    if (kind === 'refused' || kind === 'broken') {
      void onPressShopDetail({
        shop_no: shopNo,
        url_type: urlType,
        url_for_booking_online_sp: bookingPage,
      });
    }
    tellFailure(failure);
    return false;
  }
}

/** Whether the customer likes to talk during the treatment, as the request words it. */
export function getVoiceStatusInAccountSetting(): string {
  const setting = selectAccountSetting(getState()).findLast((entry) =>
    sameId(entry?.AccountSetting?.setting_id, ACCOUNT_SETTING.VOICE),
  )?.AccountSetting;
  if (sameId(setting?.setting_value, 1)) return 'LEAST';
  if (sameId(setting?.setting_value, 2)) return 'ASK_STRENGTH_WHENEVER_BODY_PART_IS_CHANGED';
  return 'DOES_NOT_MATTER';
}

/** Reads "YYYY-MM-DD HH:mm:ss" by its parts, since engines differ on the blank. */
export function readDateTime(text = ''): number {
  const [year, month, ...rest] = (text.match(/\d+/g) ?? []).map(Number);
  return new Date(year, month - 1, ...rest).getTime();
}

/**
 * The live reservations around now: those that can check in, or without `isWindowed` all that have
 * not begun long ago.
 */
export function getListInComing(
  reservations: IncomingReservation[] | null = [],
  isWindowed = true,
  isAll = false,
): IncomingReservation[] {
  const all = Array.isArray(reservations) ? reservations : [];
  if (isAll) return all;
  const { DEFAULT_BEFORE_MINUTES, DEFAULT_AFTER_MINUTES } = TIME_RESERVATION_CHECK_IN;
  const earliest = isWindowed ? -DEFAULT_BEFORE_MINUTES : -Infinity;
  const time = now().getTime();
  return all.filter((reservation) => {
    if (reservation?.reservation_status !== 'RESERVED') return false;
    const minutes = Math.trunc((time - readDateTime(reservation.start_datetime)) / 60000);
    return minutes >= earliest && minutes <= DEFAULT_AFTER_MINUTES;
  });
}
