import dayjs from 'dayjs';

import { queryText } from '@/data/api/query';
import { bookingParams, dataBooking } from '@/data/booking/bookingParams';
import {
  feeOf,
  fulfilled,
  haveTherapist,
  nominationName,
  therapistTypeStr,
  usualFee,
} from '@/data/booking/nomination';
import { slotMinutes, type Slot } from '@/data/booking/slots';
import { weekCalendarReservation } from '@/data/booking/weekCalendar';
import { sameId } from '@/data/util/compare';
import { getAccessToken } from '@/data/util/customer';
import { waitingNotice, waitingSetting } from '@/features/calendar/waiting/records';
import { now } from '@/platform/clock';
import { BODY_COURSE, ChoosePerson } from '@/resources/constants/booking';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import type { Id, ShopId, ShopNo } from '@/types/base';
import type { CancelWaitingRecord, SearchCondition } from '@/types/booking';
import type { Shop } from '@/types/shop';
import type { AuthState } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

/*
 * What the shop's page hands to the screens that go on with a booking. The names of the fields are
 * those that these screens and the backend read, with their spelling.
 */

/** What a page knows at the moment of a tap. */
export interface ShopFacts {
  condition: SearchCondition;
  shop: Shop;
  /** The id inside the backend. */
  shopId: ShopId;
  shopNo: ShopNo;
  /** Category of the shop's body courses; none while it isn't known. */
  bodyCategory?: Id | null;
}

type Cell = Partial<Slot>;

const today = () => dayjs(now()).format('YYYY-MM-DD');

/** The condition with the chosen time, if one was chosen. */
export const bookingContext = (condition: SearchCondition, cell: Cell | null = null) => ({
  searchConditonObj: condition,
  reservableTimeItem: cell,
  currentDate: today(),
});

function personOf({ condition, bodyCategory }: ShopFacts, auth: AuthState, cell?: Cell) {
  const user = getAccessToken(auth) ? auth.userInfo : null;
  const choices = condition.listTherapist ?? [];
  const choice = fulfilled(choices, cell?.therapist_id);
  const category =
    bodyCategory || String(cell?.product_ids ?? '').slice(0, BODY_COURSE.length) || BODY_COURSE;
  return {
    therapist_name: undefined,
    nomination_type: cell?.nomination_type,
    therapist_id: cell?.therapist_id,
    nomination_fee: usualFee(Number(cell?.nomination_fee) || feeOf(choice), cell?.nomination_type),
    nomination_name: nominationName(
      cell?.nomination_type || therapistTypeStr(choices),
      choice?.therapist_name,
    ),
    last_name_furigana: '',
    first_name_furigana: '',
    customer_name: user?.name ?? '',
    gender: user ? (sameId(user.gender, 1) ? 'MALE' : 'FEMALE') : '',
    phone_no: user?.phone_no ?? '',
    birth_date: user?.birth_date ?? '',
    email_address: user?.email ?? '',
    members_card_no: user?.members_card_no ?? '',
    product_ids: { [category]: cell?.product_ids },
  };
}

/** The booking request, as far as it is known; without a time for the cancel waiting. */
export function bookingRequest(facts: ShopFacts, auth: AuthState, cell?: Cell) {
  const { condition, shop, shopId, shopNo } = facts;
  const request = dataBooking({
    shop: { id: shopId, no: shopNo, record: shop },
    date: condition.targetDate.targetDateEN,
    slot: cell,
    persons: condition.numberOfCustomers,
    searchedMinutes: condition.coursesMinutes.treatment_minutes,
  });
  return {
    ...request,
    reservations: request.reservations.map((person) => ({
      ...person,
      ...personOf(facts, auth, cell),
    })),
  };
}

/** As one, which the next screens name. */
const wishesOf = ({ listTherapist: choices }: SearchCondition, cell: Cell) =>
  choices?.length ? [fulfilled(choices, cell.therapist_id)] : [];

/** The parameters with which a free time is booked. */
export const bookingOf = (facts: ShopFacts, auth: AuthState, cell: Slot) => ({
  ...bookingParams(
    {
      shop: { id: facts.shopId, no: facts.shopNo, record: facts.shop },
      date: facts.condition.targetDate.targetDateEN,
      slot: cell,
      persons: facts.condition.numberOfCustomers,
    },
    { loginAction: KEY_LOGIN_ACTION.SHOP_DETAIL_CONFIRM },
  ),
  searchCondition: bookingContext(
    { ...facts.condition, listTherapist: wishesOf(facts.condition, cell) },
    cell,
  ),
  dataApiConfirmBooking: bookingRequest(facts, auth, cell),
});

/** Asks for the therapists from whom each person of a group chooses at a time. */
export const therapistQuery = ({ condition, shopId }: ShopFacts, cell: Slot): string =>
  queryText([
    ['shop_id', shopId],
    ['target_date', condition.targetDate.targetDateEN],
    ['reservation_start_time', cell.time],
    ['treatment_minutes', slotMinutes(cell, condition.coursesMinutes.treatment_minutes)],
    ['product_ids[]', cell.product_ids],
    ['number_of_customers', condition.numberOfCustomers],
  ]);

/** A therapist from a list, who may have been found through the ranking. */
export type ChosenTherapist = NominationChoice & { from?: string };

/** For the week calendar of the shop, or of all shops where the given therapist works. */
export function weekCalendarParams(
  { condition, shop, shopId, shopNo }: ShopFacts,
  therapist?: ChosenTherapist | null,
) {
  const isRanked = therapist?.from === 'ranking';
  const nominations = [condition.haveTherapist, haveTherapist(condition.listTherapist)];
  return {
    dataDetail: { ...shop, mst_shop_id: shopId, therapist_id: therapist?.therapist_id },
    shop_no: shopNo,
    paramReservation: weekCalendarReservation(
      condition,
      shopId,
      shop.business_start_time,
      isRanked ? [therapist] : condition.listTherapist,
    ),
    tpDefault: therapist ?? null,
    // A group can't nominate there, and is told so.
    forceShowTpNotAvailable: nominations.includes(ChoosePerson.THERAPIST_NOMINATION_YES),
    flagShowListShop: !!therapist,
    showChoosePerson: therapist ? '0' : '1',
  };
}

const waitingAt = (facts: ShopFacts, auth: AuthState, existing?: CancelWaitingRecord | null) => ({
  shop: { id: facts.shopId, no: facts.shopNo, record: facts.shop },
  request: bookingRequest(facts, auth),
  existing,
});

/** For the screen that watches one start time; a request that is there already is changed. */
export const noticeOf = (
  facts: ShopFacts,
  auth: AuthState,
  time: string,
  existing?: CancelWaitingRecord | null,
) => {
  const { condition } = facts;
  const waiting = waitingAt(facts, auth, existing);
  return waitingNotice(waiting, condition.targetDate.targetDateEN, condition, { from: time });
};

/** For the screen on which the conditions of a cancel waiting are set. */
export const settingOf = (
  facts: ShopFacts,
  auth: AuthState,
  time?: string,
  existing?: CancelWaitingRecord | null,
) =>
  waitingSetting(
    waitingAt(facts, auth, existing),
    facts.condition,
    time ? { from: time } : undefined,
  );
