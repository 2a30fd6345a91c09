import { courseLengths, getTotalTreatmentMinute } from '@/data/booking/courses';
import { productsById, type ProductIds } from '@/data/booking/reservationUpdate';
import { isTrue, sameId } from '@/data/util/compare';
import type { Id, Numeric } from '@/types/base';
import type { ReservationProduct } from '@/types/reservation';

/** A length to choose from. Where the shop has not told its courses there is no product. */
export interface Course {
  treatment_minutes?: Numeric | null;
  id?: Id;
}

export const unknownCourses: readonly Course[] = courseLengths.map(({ treatment_minutes }) => ({
  treatment_minutes,
}));

export const productOf = (courses: readonly Course[], minutes: number): Id | undefined =>
  courses.find(({ treatment_minutes }) => Number(treatment_minutes) === minutes)?.id;

const SHORTEST = 15;

const bodyOf = (booked: readonly ReservationProduct[], courses: readonly Course[]) =>
  booked.find(({ category_type }) => category_type === 'BODY') ??
  booked.find(({ product_id }) => product_id && courses.some(({ id }) => sameId(id, product_id)));

/**
 * What a person of a reservation keeps when the treatment gets so many minutes: the body course gives
 * or takes the difference, and whatever else is booked stays. Where the shop has no body course for
 * that, a plain course takes the place of the menu.
 */
export function productsAt<Plain>(
  booked: readonly ReservationProduct[],
  minutes: number,
  courses: readonly Course[],
  plain: Plain,
): ProductIds | Plain {
  const before = getTotalTreatmentMinute(booked);
  if (before === minutes) return productsById(booked);
  const body = bodyOf(booked, courses);
  const rest = Number(body?.treatment_minutes) + minutes - before;
  const product = minutes > SHORTEST && rest > 0 ? productOf(courses, rest) : undefined;
  if (!product) return plain;
  return productsById(booked.map((one) => (one === body ? { product_id: product } : one)));
}

/** Whether a person loses something that is neither the body course nor the mattress of a switch. */
export function losesProducts(
  booked: readonly ReservationProduct[] = [],
  kept: ProductIds | '',
  courses: readonly Course[],
): boolean {
  const body = bodyOf(booked, courses);
  const ids = Object.values(kept).map(String);
  return booked.some(
    (one) =>
      one !== body && !isTrue(one.if_use_premium_mattress) && !ids.includes(String(one.product_id)),
  );
}
