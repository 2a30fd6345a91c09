import { computeTotalPrices } from '@/data/api/prices';
import { queryText, reservationsQuery } from '@/data/api/query';
import { readTotal } from '@/data/booking/bookingPrice';
import type { Id } from '@/types/base';
import type { BookingPerson } from '@/types/bookingRequest';

import type { MenuOrder } from './order';

const personQuery = (person: BookingPerson, index: number, products: readonly Id[]) =>
  reservationsQuery(index, {
    nomination_type: person.nomination_type || 'NONE',
    therapist_id: person.therapist_id ?? '',
    members_card_no: person.members_card_no ?? '',
    product_ids: products,
  });

/** The question what these products cost the given persons; a text, to tell it from others. */
export const priceQuestion = (
  order: MenuOrder,
  persons: readonly BookingPerson[],
  products: readonly Id[],
): string =>
  `?${queryText([
    ['shop_id', order.shop_id ?? ''],
    ['target_date', order.target_date ?? ''],
    ['reservation_start_time', order.reservation_start_time ?? ''],
    ['treatment_minutes', order.treatment_minutes ?? 0],
    ['reservation_id', ''],
    ...persons.flatMap((person, index) => personQuery(person, index, products)),
  ])}`;

export const readPrice = (question: string) => readTotal(computeTotalPrices(question));
