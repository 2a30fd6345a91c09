import { getState } from '@/data/access';
import {
  feeOf,
  findChoice,
  fulfilled,
  therapistIdToString,
  therapistTypeStr,
  usualFee,
} from '@/data/booking/nomination';
import type { Slot } from '@/data/booking/slots';
import { padded } from '@/data/util/businessTime';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import type { Id, Numeric, ShopId, ShopNo } from '@/types/base';
import type { CancelWaitingRecord, CancelWaitingRequest, WaitingRanges } from '@/types/booking';
import type { BookingRequest } from '@/types/bookingRequest';
import type { ShopCommon } from '@/types/shop';
import type { NominationChoice } from '@/types/therapist';

/** What a customer waits for. The names are those that shop pages and calendars hand on. */
export interface WaitingCondition {
  shopName?: string;
  shop_id?: ShopId;
  shop_no?: ShopNo;
  /** "YYYY-MM-DD" */
  targetDate: string;
  coursesMinutes: { id?: Id; treatment_minutes: Numeric };
  numberOfCustomers: Numeric;
  listTherapist: readonly NominationChoice[];
  /** Start and end of the first range of start times. */
  selectedDate?: string;
  selectedTime?: string;
  selectedLeftTimeTwo?: string | null;
  selectedRightTimeTwo?: string | null;
  selectedLeftTimeThree?: string | null;
  selectedRightTimeThree?: string | null;
}

/** What both screens of a cancel waiting are opened with. */
export interface WaitingOrigin {
  dataConfirmBooking: BookingRequest;
  shopInfoDetail: ShopCommon;
  /** The request that stands at this shop is changed. */
  modify: boolean;
  oldReservation: CancelWaitingRecord;
  fromToTabBookingShopNear: boolean;
}

/** A single start time has no end of its own. */
function rangesOf(condition: WaitingCondition): WaitingRanges {
  const { selectedLeftTimeTwo: second = null, selectedLeftTimeThree: third = null } = condition;
  return {
    reservation_start_time: condition.selectedDate,
    reservation_end_time: condition.selectedTime || condition.selectedDate,
    reservation_start_time_2: second,
    reservation_end_time_2: second && (condition.selectedRightTimeTwo || second),
    reservation_start_time_3: third,
    reservation_end_time_3: third && (condition.selectedRightTimeThree || third),
  };
}

const nominationOf = ({ listTherapist }: WaitingCondition) => ({
  nomination_type: therapistTypeStr(listTherapist),
  therapist_id: therapistIdToString(listTherapist),
});

/** For a customer who does not wait at this shop yet. */
export function newRequest(condition: WaitingCondition): CancelWaitingRequest {
  const { auth } = getState();
  const { email, phone_no, name, gender } = auth.userInfo ?? {};
  return {
    number_of_customers: condition.numberOfCustomers,
    treatment_minutes: condition.coursesMinutes.treatment_minutes,
    ...nominationOf(condition),
    target_date: condition.targetDate,
    customer_id: getCustomerID(auth),
    email_address: email,
    phone_no,
    customer_name: name,
    customer_gender: gender,
    shop_id: condition.shop_id,
    ...rangesOf(condition),
  };
}

export function changedRequest(
  { id, modified }: CancelWaitingRecord,
  condition: WaitingCondition,
): CancelWaitingRecord {
  const nomination = nominationOf(condition);
  return {
    id,
    modified,
    number_of_customers: condition.numberOfCustomers,
    treatment_minutes: condition.coursesMinutes.treatment_minutes,
    target_date: condition.targetDate,
    ...nomination,
    // A group can't ask for therapists.
    therapist_id: Number(condition.numberOfCustomers) === 1 ? nomination.therapist_id : '',
    shop_id: condition.shop_id,
    ...rangesOf(condition),
  };
}

const times = [
  'reservation_start_time',
  'reservation_end_time',
  'reservation_start_time_2',
  'reservation_end_time_2',
  'reservation_start_time_3',
  'reservation_end_time_3',
] as const;

/** Whether the server holds what was sent, whoever of the two writes seconds or numbers. */
export const isSameRequest = (standing: CancelWaitingRecord, sent: CancelWaitingRecord): boolean =>
  !!standing.id &&
  standing.target_date?.slice(0, 10) === sent.target_date &&
  standing.nomination_type === sent.nomination_type &&
  sameId(standing.therapist_id, sent.therapist_id) &&
  Number(standing.treatment_minutes) === Number(sent.treatment_minutes) &&
  Number(standing.number_of_customers) === Number(sent.number_of_customers) &&
  times.every((name) => padded(standing[name] ?? '') === padded(sent[name] ?? ''));

/** The nominations of a stored request. */
export function storedNominations({
  nomination_type: type,
  therapist_id,
}: CancelWaitingRecord): NominationChoice[] {
  const wishes = type === 'PERSONAL' ? String(therapist_id ?? '').split(',') : [type ?? ''];
  return wishes.map((part) => {
    const wish = part.trim();
    return wish === 'MALE' || wish === 'FEMALE'
      ? { therapist_type: wish, therapist_id: null }
      : { therapist_type: 'PERSONAL', therapist_id: wish };
  });
}

/** Whom a free time is for, with the name and the fee under which they were wished for. */
export function nominationOfSlot(
  { nomination_type: type, therapist_id }: Slot,
  { listTherapist }: WaitingCondition,
): NominationChoice {
  if (type === 'PERSONAL') return fulfilled(listTherapist, therapist_id);
  const choice = { therapist_type: type || ('NONE' as const), therapist_id };
  const wish = findChoice(listTherapist, choice);
  return { ...wish, ...choice, nomination_fee: usualFee(feeOf(wish), choice.therapist_type) };
}
