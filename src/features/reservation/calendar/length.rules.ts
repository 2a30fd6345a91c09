import { courseLengths, getTotalTreatmentMinute } from '@/data/util/courses';
import type { ProductIds, UpdateEntry } from '@/data/util/reservationUpdate';
import type { Id, Numeric } from '@/types/base';

/** A length to choose from. Where the shop has not told its courses there is no product. */
export interface Course {
  treatment_minutes: Numeric;
  id?: Id;
}

export const unknownCourses: readonly Course[] = courseLengths.map(({ treatment_minutes }) => ({
  treatment_minutes,
}));

export const productOf = (courses: readonly Course[], minutes: number): Id | undefined =>
  courses.find(({ treatment_minutes }) => Number(treatment_minutes) === minutes)?.id;

const SHORTEST = 15;

/**
 * A person's products for another length: the body course gives or takes the difference, and where it
 * is too short for that, a body course takes the place of the menu. Nothing when the shop has no course
 * of the length that is needed.
 */
export function withLength(
  { reservation_products: booked = [], product_ids }: UpdateEntry,
  minutes: number,
  courses: readonly Course[],
): ProductIds | undefined {
  const before = getTotalTreatmentMinute(booked);
  const body = booked.find(({ category_type }) => category_type === 'BODY');
  const rest = Number(body?.treatment_minutes) + minutes - before;
  const keepsMenu = minutes > SHORTEST && rest > 0;
  const product = productOf(courses, keepsMenu ? rest : Math.max(minutes, SHORTEST));
  if (!product) return undefined;
  const others = keepsMenu
    ? Object.entries(product_ids).filter(([, id]) => id !== String(body?.product_id))
    : [];
  return { ...Object.fromEntries(others), [String(product)]: String(product) };
}
