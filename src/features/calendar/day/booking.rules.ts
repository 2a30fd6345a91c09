import dayjs from 'dayjs';

import { bodyProductId } from '@/data/booking/courses';
import { withNominations } from '@/data/booking/nomination';
import { couponsFor, type UpdateBody, type UpdateEntry } from '@/data/booking/reservationUpdate';
import { getSortDayJP } from '@/data/util/businessTime';
import type { Id, Numeric } from '@/types/base';
import type { SlotPoint } from '@/types/booking';
import type { ChosenTime } from '@/types/bookingRequest';
import type { BookedShop } from '@/types/shop';
import type { NominationChoice, NominationType } from '@/types/therapist';

import { usesSuggestion } from './slots.rules';

/*
 * What the day calendar hands to the menu, the confirmation and the server. The names of the fields
 * are those that are read there, with their spelling.
 */

/** A course length on offer. Without an id the shop has not told its courses. */
export interface MinutesOption {
  label: string;
  value: string;
  product_id?: Id;
}

/** What was chosen on the calendar. */
export interface Choice {
  /** "YYYY-MM-DD" */
  date: string;
  persons: number;
  option: MinutesOption;
  /** One for each person. */
  nominations: readonly NominationChoice[];
}

const HOUR = 60;

/** The course that a start time is booked with: the chosen one, or the one that still fits. */
export function courseOf(point: SlotPoint | undefined, option: MinutesOption) {
  const other = point && usesSuggestion(point) ? point.slot_time_suggest : undefined;
  return {
    productId: (other ? other.product_id : option.product_id) ?? '',
    minutes: Number(other ? other.treatment_minutes : option.value) || HOUR,
  };
}

/** What was chosen, with the start time if there is one. */
export function chosenTime(
  { date, persons, option, nominations }: Choice,
  shop: Partial<BookedShop>,
  point?: SlotPoint,
): ChosenTime {
  const { productId, minutes } = courseOf(point, option);
  return {
    shop: { id: shop.id, no: shop.shop_no, record: shop },
    date,
    persons: persons || 1,
    slot: { time: point?.point_time, treatment_minutes: minutes, product_ids: productId },
    searchedMinutes: Number(option.value),
    nominations,
  };
}

/** A reservation as it is sent to be changed; what is not named here goes back as it came. */
export interface ReservationUpdate extends UpdateBody {
  max_pax?: Numeric;
  treatment_minutes?: Numeric;
  target_date?: string;
  shop_name?: string;
  reservations: ReservedPerson[];
}

interface ReservedPerson extends UpdateEntry {
  nomination_type?: NominationType;
  nomination_fee?: Numeric;
  nomination_name?: string;
  therapist_id?: Id | null;
}

const losesProduct = ({ product_ids }: ReservedPerson, kept: string) =>
  Object.values(product_ids ?? {}).some((id) => String(id) !== kept);

/**
 * The reservation at its new time, and whether its menus give way to the plain body course. The
 * record that came stays as it is: after a refusal the next change starts from it again.
 */
export function movedReservation(before: ReservationUpdate, choice: Choice, point: SlotPoint) {
  const { productId, minutes } = courseOf(point, choice.option);
  const product = String(productId || bodyProductId(minutes));
  const hasOtherLength = Number(before.treatment_minutes) !== minutes;
  const persons = before.reservations.map((person) =>
    hasOtherLength
      ? {
          ...person,
          product_ids: { [product]: product },
          reward_items: person.reward_items && couponsFor(person.reward_items, { product }),
        }
      : person,
  );
  return {
    update: {
      ...before,
      target_date: choice.date,
      max_pax: choice.persons,
      reservation_start_time: point.point_time,
      treatment_minutes: minutes,
      reservations: withNominations(persons, choice.nominations),
    },
    resetsMenu:
      hasOtherLength && before.reservations.some((person) => losesProduct(person, product)),
  };
}

/** "2027/01/06 (水)" */
export const dateLabel = (date: string) =>
  `${dayjs(date).format('YYYY/MM/DD')} (${getSortDayJP(date)})`;
