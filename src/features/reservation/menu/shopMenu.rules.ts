import { getTotalArray } from '@/data/util/coupons';
import { isTrue } from '@/data/util/compare';
import {
  accountFields,
  productsById,
  updateBody,
  updateEntry,
} from '@/data/util/reservationUpdate';
import { COUPON } from '@/resources/constants/payments';
import type { Id } from '@/types/base';
import type { ReservationDetail, ReservationEntry, ReservationProduct } from '@/types/reservation';
import type { ChangedReservation } from '@/features/menu/order';

/** What everybody pays together, less their coupons in yen. */
export function totalAmount(reservations: readonly ReservationEntry[]): number {
  const price = reservations.reduce(
    (sum, one) => sum + (Number(one.total_amount_of_price) || 0),
    0,
  );
  const discount = getTotalArray(
    reservations.flatMap(({ reward_items = [] }) => reward_items),
    COUPON.money,
  );
  return Math.max(0, price - discount);
}

/** A line for each thing that is booked. The courses of one menu all bear its name. */
export function menuNames({ reservation_products = [] }: ReservationEntry): string {
  const isCourse = ({ is_course_menu }: ReservationProduct) => isTrue(is_course_menu);
  const named = reservation_products.filter((one) => one.menu_name || one.product_name);
  const course = named.find(isCourse);
  return named
    .filter((product) => product === course || !isCourse(product))
    .map(({ menu_name, product_name }) => menu_name || product_name)
    .join('\n');
}

/** The whole reservation, on its way to another menu for one person. */
export function changeRecord(
  detail: ReservationDetail,
  indexTP: number,
  reservationsID: { id: Id },
): ChangedReservation {
  const reservations = (detail.reservations ?? []).map((person) =>
    updateEntry(person, {
      ...accountFields(person),
      if_use_university_option: person.if_use_university_option,
      reservation_products: person.reservation_products,
      product_ids: productsById(person.reservation_products),
    }),
  );
  return {
    ...updateBody(detail, reservations),
    reservations,
    indexTP,
    reservationsID,
  } as ChangedReservation;
}
