import {
  accountFields,
  productsById,
  updateBody,
  updateEntry,
} from '@/data/booking/reservationUpdate';
import type { ReservationUpdate } from '@/features/calendar/day/booking.rules';
import type { ChangedReservation } from '@/features/menu/order';
import type { ReservationProduct } from '@/types/reservation';

import type { Reservation } from '../detail/reservation.rules';

/** A reservation on its way through the screens that change it. */
export interface Change extends ReservationUpdate, ChangedReservation {
  target_date: string;
  reservation_start_time: string;
  reservations: (ReservationUpdate['reservations'][0] & ChangedReservation['reservations'][0])[];
}

/** Each line has a name of its own, or that of the whole menu. */
const menuName = (products: readonly ReservationProduct[] = []) =>
  [...new Set(products.map((product) => product.menu_name || product.product_name))]
    .filter(Boolean)
    .join('＋');

/**
 * The reservation as it stands, to be changed and sent. Each starts from one of its own. Some
 * fields are only for the screens that show it.
 */
export function changeOf({ reservations, numberOfCustomers, ...reservation }: Reservation): Change {
  const detail = { reservations, number_of_customers: numberOfCustomers };
  const entries = reservations.map((person) =>
    updateEntry(person, {
      ...accountFields(person),
      nomination_fee: person.nomination_fee,
      product_ids: productsById(person.reservation_products),
      reservation_products: person.reservation_products,
      reservation_code: person.reservation_code,
      total_amount: person.total_amount_of_price,
      menu_name: menuName(person.reservation_products),
      menu_image: person.menu_image,
      image_width: person.image_width,
      image_height: person.image_height,
    }),
  );
  return updateBody(detail, entries, { treatment_minutes: reservation.minutes }) as Change;
}
