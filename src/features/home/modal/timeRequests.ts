import { getState } from '@/data/access';
import { trackingClickTime } from '@/data/api/statistics';
import { getListTherapistAvaiable } from '@/data/api/therapists';
import { verifyReservationTime } from '@/data/api/times';
import { getMemberCardNo } from '@/data/util/customer';
import { fieldsOf, payloadOf } from '@/data/util/response';
import type { Id } from '@/types/base';

import { productOf, therapistQuery, type Condition, type ModalShop } from './condition.rules';

/** The condition to go on with, while the time can still be booked. */
export const verifyTime = (shop: ModalShop, time: string, condition: Condition) =>
  payloadOf(
    verifyReservationTime({
      shopId: shop.id ?? '',
      shopNo: shop.shop_no ?? '',
      date: condition.date,
      startTime: time,
      treatmentMinutes: condition.course.minutes,
      productIds: productOf(condition),
      persons: condition.persons,
      nominationType: 'NONE',
      therapistId: '',
    }),
  );

export const readTherapists = (shop: ModalShop, time: string, condition: Condition) =>
  fieldsOf(getListTherapistAvaiable(therapistQuery(shop.id, time, condition)));

/** For the shops' statistics; a booking doesn't wait on their success. */
export async function reportTap(
  shop: ModalShop,
  time: string,
  condition: Condition,
  isFree: boolean,
): Promise<Id | undefined> {
  try {
    const answer = await trackingClickTime({
      members_card_no: getMemberCardNo(getState().auth),
      screen_type: 2,
      select_day: condition.date,
      select_time: time,
      number_of_people: condition.persons,
      treatment_time: condition.course.minutes,
      nominated: condition.isNominated ? 1 : 0,
      is_available: isFree ? 1 : 0,
      shop_id: shop.id,
    });
    return answer?.data.data?.id;
  } catch {
    return undefined;
  }
}
