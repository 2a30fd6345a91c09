import dayjs from 'dayjs';

import {
  accountFields,
  updateBody,
  updateEntry,
  type UpdateBody,
} from '@/data/booking/reservationUpdate';
import { isTrue } from '@/data/util/compare';
import type { ExtensionOffer, ReservationProduct } from '@/types/reservation';

import type { Reservation } from '../detail/reservation.rules';

/** Begins earlier, ends later, or gets the premium mattress. */
export type Variant = '1' | '2' | '3';

const BODY = 'BODY';

export const isMattress = (offer: ExtensionOffer): boolean =>
  isTrue(offer.is_applicable_premium_mattresses);

export const addedMinutes = ({ extend_minutes }: ExtensionOffer) => extend_minutes || 30;

export const variantsOf = (offer: ExtensionOffer): Variant[] =>
  isMattress(offer) ? ['3'] : ['1', '2'];

/** Without both of its times a variant can't be had. */
export function isOffered(offer: ExtensionOffer, variant: Variant): boolean {
  return variant === '2'
    ? !!offer.extend_start_time_after && !!offer.extend_end_time_after
    : !!offer.extend_start_time_before && !!offer.extend_end_time_before;
}

/** "2027/1/6  15:00~16:00", or without the year. */
export const currentText = (
  { date, time }: Reservation,
  { current_time_end: end = '' }: ExtensionOffer,
  format: 'M/D' | 'YYYY/M/D',
): string => `${dayjs(date).format(format)}  ${time}~${end}`;

/** When the treatment will be. */
export function changedText(reservation: Reservation, offer: ExtensionOffer, variant: Variant) {
  if (variant === '3') return currentText(reservation, offer, 'YYYY/M/D');
  const [start, end] =
    variant === '1'
      ? [offer.extend_start_time_before, offer.extend_end_time_before]
      : [offer.extend_start_time_after, offer.extend_end_time_after];
  return `${dayjs(offer.target_date ?? reservation.date).format('YYYY/MM/DD')} ${start}~${end}`;
}

const mapOf = (products: readonly ReservationProduct[]) =>
  Object.fromEntries(products.map(({ product_id }) => [String(product_id), String(product_id)]));

/** Everybody keeps what else is booked, and takes the offer's body course if it has one. */
function productsOf(own: readonly ReservationProduct[] = [], offer: ExtensionOffer) {
  const isBody = ({ category_type: type }: ReservationProduct) => type === BODY;
  const offered = (offer.reservation_products_after ?? []).filter(isBody);
  const others = own.filter((product) => product.category_type && !isBody(product));
  return mapOf([...others, ...(offered.length > 0 ? offered : own.filter(isBody))]);
}

/** The update that takes up an offer. */
export function extendedReservation(
  { reservations, numberOfCustomers, minutes: booked, time }: Reservation,
  offer: ExtensionOffer,
  variant: Variant,
): UpdateBody {
  const withMattress = isMattress(offer);
  const minutes = offer.treatment_minutes || booked;
  const start = variant === '1' ? offer.extend_start_time_before : offer.extend_start_time_after;
  const entries = reservations.map((person) =>
    updateEntry(person, {
      email_address: accountFields(person).email_address,
      if_use_premium_mattress: Number(withMattress || isTrue(person.if_use_premium_mattress)),
      product_ids: productsOf(person.reservation_products, offer),
      reward_items: person.reward_items ?? [],
    }),
  );
  return updateBody({ reservations, number_of_customers: numberOfCustomers }, entries, {
    treatment_minutes: minutes,
    target_search: minutes,
    reservation_start_time: start || time,
    extend_suggest_popup: true,
    extend_premium_mattress: withMattress,
  });
}
