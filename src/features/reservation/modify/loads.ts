import { getState } from '@/data/access';
import { getHistoryMenu, getPremiumMattress } from '@/data/api/menus';
import { queryText, reservationsQuery, type QueryPair } from '@/data/api/query';
import { getReservableTimesModify, getReservableTimesModifyMultiTP } from '@/data/api/times';
import { isChosenByEach, therapistIdToString, therapistTypeStr } from '@/data/booking/nomination';
import { mapTimesAvailable, type Slot } from '@/data/booking/slots';
import { fieldsOf, listOf, recordOf } from '@/data/util/response';
import type { Id, Numeric } from '@/types/base';
import type { SearchCondition } from '@/types/booking';
import type { ReservationEntry } from '@/types/reservation';

import { menuRequest, type Reservation } from '../detail/reservation.rules';

/** Names the records that the change replaces, so that their places count as free. */
const replaced = ({ reservation_id, modified, status }: ReservationEntry) => ({
  reservation_id: reservation_id ?? '',
  modified: modified ?? '',
  reservation_status: status ?? '',
});

/** With the nominations that the persons have so far. */
function readGroupTimes(reservation: Reservation, condition: SearchCondition) {
  const { reservations, first, shop } = reservation;
  const question: QueryPair[] = [
    ['shop_id', first.mst_shop_id],
    ['shop_no', shop.shop_id],
    ['target_date', condition.targetDate.targetDateEN],
    ['reservation_start_time', condition.availableTime],
    ['treatment_minutes', condition.coursesMinutes.treatment_minutes],
    ['number_of_customers', condition.numberOfCustomers],
    ...reservations.flatMap((person, index) =>
      reservationsQuery(index, {
        if_use_premium_mattress: (person.if_use_premium_mattress ?? '') as string,
        nomination_type: person.nomination_type ?? '',
        therapist_id: person.therapist_id ?? '',
        ...replaced(person),
      }),
    ),
  ];
  return getReservableTimesModifyMultiTP(`?${queryText(question)}`);
}

function readSingleTimes(reservation: Reservation, condition: SearchCondition) {
  const { reservations, first, shop } = reservation;
  const { coursesMinutes, listTherapist } = condition;
  const records = reservations.flatMap((person, index) =>
    reservationsQuery(index, replaced(person)),
  );
  return getReservableTimesModify(records, {
    shopId: first.mst_shop_id ?? '',
    date: condition.targetDate.targetDateEN,
    treatmentMinutes: coursesMinutes.treatment_minutes,
    productId: coursesMinutes.id,
    persons: condition.numberOfCustomers,
    nominationType: therapistTypeStr(listTherapist),
    therapistId: therapistIdToString(listTherapist),
    startTime: condition.availableTime ?? '',
    businessStartTime: shop.shop_business_start_time ?? '',
  });
}

/** The start times to which the reservation can move. */
export async function readTimes(
  reservation: Reservation,
  condition: SearchCondition,
): Promise<Slot[] | undefined> {
  const read = isChosenByEach(condition) ? readGroupTimes : readSingleTimes;
  const groups = await listOf(read(reservation, condition));
  return groups && mapTimesAvailable(groups);
}

/** The customer's menus of another length. */
export const readMenus = (reservation: Reservation, treatment_minutes: Numeric) =>
  fieldsOf(
    getHistoryMenu({
      ...menuRequest(reservation, reservation.first, getState().auth.userInfo),
      treatment_minutes,
      reservation_id: undefined,
    }),
  );

/** Asks whether the premium mattress can be had; nothing to ask without its product. */
export const mattressQuestion = (
  { reservations, first }: Reservation,
  condition: SearchCondition,
  productId: Id | null | undefined,
): string | undefined =>
  productId
    ? queryText([
        ['product_id_premium_mattress', productId],
        ['number_of_customers', condition.numberOfCustomers],
        ['treatment_minutes', condition.coursesMinutes.treatment_minutes],
        ['shop_id', first.mst_shop_id],
        ['reservation_start_time', condition.availableTime],
        ['target_date', condition.targetDate.targetDateEN],
        ...reservations.flatMap(({ nomination_type, therapist_id }, index) =>
          reservationsQuery(index, {
            nomination_type: nomination_type ?? '',
            therapist_id: therapist_id ?? '',
          }),
        ),
      ])
    : undefined;

export const readMattress = (question: string) => recordOf(getPremiumMattress(question));
