import { checkCustomerDeleted } from '@/data/api/account';
import { getScoListCoupon } from '@/data/api/coupons';
import {
  getAvailableCoursesMinutes,
  getHistoryMenu,
  getPremimumMatressAndMgsFootV2,
} from '@/data/api/menus';
import { queryText, reservationsQuery, type QueryPair } from '@/data/api/query';
import { getListInfoTherapistAvaiable } from '@/data/api/therapists';
import { getOverallCouponAndSingleCoupon } from '@/data/booking/coupons';
import { firstCategory } from '@/data/booking/courses';
import { nominationName } from '@/data/booking/nomination';
import { failureOf } from '@/data/requests/failure';
import { isTrue, sameId } from '@/data/util/compare';
import { bodyOf, fieldsOf, recordOf, responseSuccess } from '@/data/util/response';
import { courseOf, FOOT_MINUTES } from '@/features/menu/options/options.rules';
import type { UserInfo } from '@/types/state';

import {
  type BookingChoices,
  effectiveMinutes,
  finishedBody,
  hasMattress,
  productsOf,
} from './body.rules';
import type { BookingEntry } from './entry';

/*
 * What the confirmation reads. None of it is needed to book. What would be missed, as price, add-ons
 * and coupons, fails visibly; any other read that fails gives nothing.
 */

type Signed = UserInfo | null;

const cardOf = (entry: BookingEntry, user: Signed) =>
  user?.members_card_no || entry.members_card_no;

/** Only an answer can say that the account has gone, not a lost connection. */
export async function readIsDeleted(): Promise<boolean> {
  try {
    const answer = await checkCustomerDeleted();
    return !!answer && !responseSuccess(answer);
  } catch (failure) {
    return failureOf(failure).kind === 'refused';
  }
}

/** The shop's courses for body and feet. Not every shop has both. */
export async function readCourses({ shopId, date }: Pick<BookingEntry, 'shopId' | 'date'>) {
  const categories = await fieldsOf(getAvailableCoursesMinutes(shopId, date));
  if (!categories) return undefined;
  return {
    bodyCourses: firstCategory(categories, 'is_body')?.products ?? [],
    footCourses: firstCategory(categories, 'is_foot')?.products ?? [],
  };
}

/** The therapists of the day, and whether the shop takes coupons. */
export async function readNominations({ shopId, date }: BookingEntry) {
  const answer = await fieldsOf(getListInfoTherapistAvaiable(shopId, date));
  if (!answer) return undefined;
  const { nomination_list: list = [], display_button_add_coupon: flag } = answer;
  return {
    nominations: list.map((choice) => ({
      ...choice,
      therapist_name: nominationName(choice.therapist_type, choice.therapist_name),
    })),
    canAddCoupons: isTrue(flag),
  };
}

/** Whether feet and premium mattress can be had at that time. */
export async function readOptions(
  entry: BookingEntry,
  { footCourses }: Pick<BookingChoices, 'footCourses'>,
  user: Signed,
) {
  const { slot, shopId, request } = entry;
  const minutes = effectiveMinutes(entry);
  const foot = courseOf(footCourses, FOOT_MINUTES);
  const answer = await recordOf(
    getPremimumMatressAndMgsFootV2(
      queryText([
        ['product_id_premium_mattress', slot?.product_ids ?? ''],
        ['product_id_massage_foot', foot?.id ?? ''],
        ['number_of_customers', entry.persons],
        ['treatment_minutes', minutes],
        ['shop_id', shopId],
        ['reservation_start_time', entry.time],
        ['target_date', entry.date],
        ['members_card_no', cardOf(entry, user)],
        ['shop_id', shopId],
        ['is_confirm_booking_screen', true],
        ...request.reservations.flatMap(({ nomination_type, therapist_id }, person) =>
          reservationsQuery(person, { nomination_type, therapist_id: therapist_id ?? '' }),
        ),
      ]),
    ),
  );
  if (!answer) return undefined;
  const { premium_mattress, massage_foot, massage_foot_default } = answer;
  const isDefault = sameId(massage_foot_default as string, 1) && sameId(massage_foot as string, 1);
  return {
    hasMattress: isTrue(premium_mattress),
    hasFoot: isTrue(massage_foot),
    isFootUsual: isDefault && minutes > FOOT_MINUTES,
  };
}

/** Menus that the customer has had before. */
export async function readHistory(entry: BookingEntry, user: Signed) {
  const { slot, request } = entry;
  const type = slot?.nomination_type;
  const answer = await bodyOf(
    getHistoryMenu({
      shop_id: entry.shopId,
      target_date: entry.date,
      treatment_minutes: effectiveMinutes(entry),
      phone_no: user?.phone_no || entry.phone_no,
      email: user?.email || entry.email_address,
      birth_date: user?.birth_date || entry.birth_date,
      customer_name: user?.name || entry.last_name_furigana + entry.first_name_furigana,
      nomination_type: type,
      therapist_id: type === 'PERSONAL' ? request.reservations[0]?.therapist_id : '',
      if_use_premium_mattress: 0,
      reservation_start_time: entry.time,
      members_card_no: user?.members_card_no || null,
    }),
  );
  return answer?.menu_common ?? [];
}

/** Asks for the price before coupons of what would be booked. */
export function priceQuestion(entry: BookingEntry, choices: BookingChoices, user: Signed): string {
  const { withFoot, options } = choices;
  const { menuShopInfo: menu } = entry.params;
  const byProducts = menu?.isLastOrder || menu?.useProductIds;
  const conditions = queryText([
    ['shop_id', entry.shopId],
    ['target_date', entry.date],
    ['reservation_start_time', entry.time],
    ['treatment_minutes', effectiveMinutes(entry)],
    ['massage_foot', withFoot ? FOOT_MINUTES : 0],
    ['number_of_customers', entry.persons],
  ]);
  const persons = queryText([
    ...finishedBody(entry, choices).reservations.flatMap((person, index): QueryPair[] => [
      ...reservationsQuery(index, {
        members_card_no: cardOf(entry, user),
        // One that is a product or a chosen option is asked for as such.
        if_use_premium_mattress: Number(
          !byProducts && !options.mattressDefault && hasMattress(person),
        ),
        nomination_type: person.nomination_type,
        therapist_id: person.therapist_id ?? '',
      }),
      ...(byProducts
        ? Object.values(person.product_ids ?? {}).map((id): QueryPair => ['product_ids[]', id])
        : []),
    ]),
    ...(menu?.menuIds ?? []).map((id): QueryPair => ['menu_ids[]', id]),
  ]);
  return `?${conditions}${options.query}&${persons}`;
}

export async function readCoupons(entry: BookingEntry, choices: BookingChoices) {
  const body = finishedBody(entry, choices);
  const offered = await fieldsOf(
    getScoListCoupon({
      mst_shop_id: entry.shopId,
      customer_id: choices.customerId,
      product_id: productsOf(body),
      target_date: `${entry.date} ${entry.time}`,
      is_booking: 1,
      is_get_offer: entry.isOffer ? 1 : 0,
      ...(hasMattress(body.reservations[0]) && { use_mattress: 1 }),
    }),
    'data',
  );
  return offered && getOverallCouponAndSingleCoupon(offered.rewards);
}
