import { getState } from '@/data/access';
import { bookedShop } from '@/data/shops/bookedShop';
import { selectAccountSetting, selectHighload } from '@/data/store/selectors';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { isTrue, sameId } from '@/data/util/compare';
import { getAccessToken } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Constant } from '@/resources/constants';
import { ACCOUNT_SETTING } from '@/resources/constants/account';
import { BODY_COURSE } from '@/resources/constants/booking';
import type { Flag, Id } from '@/types/base';
import type { SearchCondition } from '@/types/booking';
import type {
  BookingParams,
  BookingPerson,
  BookingRequest,
  ChosenTime,
  MenuShopInfo,
  BookingMarks,
} from '@/types/bookingRequest';
import type { RewardItem } from '@/types/coupon';
import type { NominationChoice } from '@/types/therapist';

import { bodyProductId } from './courses';
import { haveTherapist, nobodyNamed, nominationFields, nominationName } from './nomination';
import { slotMinutes } from './slots';

/*
 * Every way to a booking goes through here: what was chosen becomes the parameters of the menu
 * screens and the confirmation, and with them the request that the server gets.
 */

type Named = Pick<
  BookingPerson,
  'nomination_type' | 'therapist_id' | 'therapist_name' | 'nomination_name' | 'nomination_fee'
>;

/** Whom a start time was found with, or a person of a booking has named. */
export const choiceOf = (named: Named = {}): NominationChoice => ({
  therapist_type: named.nomination_type || 'NONE',
  therapist_id: named.therapist_id,
  therapist_name: named.therapist_name || named.nomination_name,
  nomination_fee: named.nomination_fee,
});

function choicesOf({ persons, slot, nominations }: ChosenTime): NominationChoice[] {
  const given = nominations?.length ? nominations : [choiceOf(slot)];
  const others = given[0].therapist_type === 'PERSONAL' ? nobodyNamed : given[0];
  const count = Math.max(0, Math.floor(Number(persons) || 0));
  return Array.from({ length: count }, (_, person) => {
    const choice = given[person] ?? (given.length > 1 ? nobodyNamed : others);
    const { therapist_type: type, therapist_name: name } = choice;
    return { ...choice, therapist_name: name || nominationName(type) };
  });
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

/** The request with everything that is known before the confirmation. */
export function dataBooking(chosen: ChosenTime) {
  const { shop, date, slot, persons, reward } = chosen;
  const minutes = slotMinutes(slot, chosen.searchedMinutes) || undefined;
  const customer = getState().auth.userInfo;
  const product = slot?.product_ids || bodyProductId(minutes);
  return {
    is_checkin: 0,
    target_date: date,
    shop_id: shop.id,
    shop_name: shop.record?.shop_name,
    shop_no: shop.no,
    reservation_start_time: slot?.time,
    accepted_cancellation: true,
    accepted_terms: true,
    treatment_minutes: minutes,
    max_pax: persons,
    reserved_from: 'APP',
    reservations: choicesOf(chosen).map((choice, person): BookingPerson => ({
      is_subscriber: 0,
      if_use_premium_mattress: 0,
      ...nominationFields(choice),
      last_name_kanji: customer?.last_name_kanji || '',
      first_name_kanji: customer?.first_name_kanji || '',
      customer_name: customer?.name || '',
      gender: customer?.gender || '',
      phone_no: customer?.phone_no || '',
      birth_date: customer?.birth_date || '',
      email_address: customer?.email || '',
      members_card_no: customer?.members_card_no || '',
      strength_of_pressure: 'NORMAL',
      if_want_to_have_conversation: getVoiceStatusInAccountSetting(),
      if_receive_mail_magazine: 0,
      product_ids: { [BODY_COURSE]: product },
      ...(reward && person === 0 && { reward_items: [reward as RewardItem] }),
    })),
    comment: '',
  } satisfies BookingRequest;
}

/** The search and the chosen time, as the next screens read them. */
export function searchConditionOf(chosen: ChosenTime) {
  const { date, persons, slot, searchedMinutes } = chosen;
  const [first = nobodyNamed] = choicesOf(chosen);
  const { therapist_type, therapist_id, therapist_name, nomination_fee } = first;
  return {
    searchConditonObj: {
      targetDate: { targetDateEN: date },
      coursesMinutes: {
        id: slot?.product_ids,
        treatment_minutes: searchedMinutes ?? slot?.treatment_minutes ?? '',
      },
      listTherapist: therapist_type === 'NONE' ? [] : [first],
      numberOfCustomers: persons,
      haveTherapist: haveTherapist([first]),
    },
    reservableTimeItem: {
      ...slot,
      nomination_type: therapist_type,
      therapist_id,
      therapist_name,
      nomination_fee,
    },
    currentDate: getCurrentTimeJP().date,
  };
}

/** The server may have checked the time with another length than was asked for: that one is booked. */
function withVerifiedLength(chosen: ChosenTime): ChosenTime {
  const { slot, searchedMinutes, verified } = chosen;
  const { treatment_minutes, product_ids } = verified?.reservableTimeItem ?? {};
  const minutes = Number(treatment_minutes);
  if (!minutes || minutes === slotMinutes(slot, searchedMinutes)) return chosen;
  return { ...chosen, slot: { ...slot, treatment_minutes: minutes, product_ids } };
}

/** The parameters of the menu screens and the confirmation. */
export function bookingParams(asked: ChosenTime, marks: BookingMarks = {}) {
  const chosen = withVerifiedLength(asked);
  const { shop, date, persons, nominations = [], verified } = chosen;
  const { remarks } = verified ?? {};
  const request = dataBooking(chosen);
  const isNamed = request.reservations[0]?.nomination_type === 'PERSONAL';
  return {
    dataDetail: { ...bookedShop(shop), ...(remarks && { remarks }) },
    searchCondition: { ...searchConditionOf(chosen), ...verified },
    target_time_confirm: date,
    dataApiConfirmBooking: request,
    formShopDetail: !!getAccessToken(getState().auth),
    // The confirmation then shows the persons' nominations one by one.
    ...(Number(persons) > 1 && (isNamed || nominations.length > 1) && { fromMultiTP: true }),
    ...marks,
  } satisfies BookingParams;
}

/** What a time that can't be booked was searched with, for the shop's page to go on with. */
export function searchOf(booking: BookingParams): SearchCondition | undefined {
  const { dataApiConfirmBooking: request, searchCondition } = booking;
  const searched = searchCondition?.searchConditonObj?.coursesMinutes?.treatment_minutes;
  const minutes = searched || request?.target_search || request?.treatment_minutes;
  if (!request?.target_date || !minutes) return undefined;
  const wishes = (request.reservations ?? []).map(choiceOf).filter(
    // A freed time may have been for one of several therapists.
    ({ therapist_type, therapist_id }) =>
      therapist_type !== 'NONE' && !String(therapist_id).includes(','),
  );
  return {
    targetDate: { targetDateEN: request.target_date },
    coursesMinutes: { treatment_minutes: minutes },
    numberOfCustomers: request.max_pax || 1,
    availableTime: request.reservation_start_time,
    // Groups choose one by one again.
    listTherapist: Number(request.max_pax) > 1 ? [] : wishes,
    haveTherapist: haveTherapist(wishes),
  };
}

/** On from a chosen time: to the menu where the server asks for one, else to the confirmation. */
export function continueBooking(paramConfim: BookingParams): void {
  const { flag_show_menu_shop, menu_ui_version } = selectHighload(getState());
  if (!isTrue(flag_show_menu_shop) || paramConfim.menuShopInfo) {
    NavigationHelper.navigate('ConfirmBooking', { ...paramConfim });
    return;
  }
  const menu =
    menu_ui_version === Constant.MENU_UI_VERSION.CHOOSE_MENU ? 'ChooseMenuScreen' : 'MenuShop';
  NavigationHelper.navigate(menu, { ...paramConfim, paramConfim, dataModify: null });
}

interface ChosenMenu extends Pick<BookingParams, 'totalPrice' | 'showExtendPremium'> {
  menuShopInfo: MenuShopInfo;
  productIds: readonly Id[];
  if_use_premium_mattress: Flag;
  if_use_university_option: Flag;
}

/** On from the menu screens, with the same menu for every person. */
export function confirmMenu(
  { dataApiConfirmBooking: request, ...paramConfim }: BookingParams,
  { productIds, if_use_premium_mattress, if_use_university_option, ...menu }: ChosenMenu,
): void {
  const flags = { if_use_premium_mattress, if_use_university_option };
  const product_ids = Object.fromEntries(productIds.entries());
  continueBooking({
    ...paramConfim,
    // A price that was shown with another menu must not stay.
    totalPrice: undefined,
    ...menu,
    dataApiConfirmBooking: {
      ...request,
      reservations: request?.reservations?.map((person) => ({ ...person, ...flags, product_ids })),
    },
  });
}
