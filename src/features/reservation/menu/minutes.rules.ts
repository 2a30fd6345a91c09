import { getTotalTreatmentMinute, sortedCategories } from '@/data/booking/courses';
import { isTrue, sameId } from '@/data/util/compare';
import type { Id, Numeric } from '@/types/base';
import type { CustomiseCategory } from '@/types/booking';
import type { ReservationProduct } from '@/types/reservation';

import {
  packageOfCourses,
  parts,
  type MenuPackage,
  type Part,
  type PartByCategory,
} from './packages.rules';

/*
 * A person's minutes, distributed over parts of the body. Every part but the body is chosen, and the
 * body gets what they leave, so that the treatment keeps its length.
 */

export interface Course {
  id: Id;
  treatment_minutes?: Numeric | null;
}

/** Leaves a part out. */
const none: Course = { id: 'default', treatment_minutes: 0 };

interface Choice extends Course {
  category_id: Id | undefined;
}

type OtherPart = Exclude<Part, 'body'>;

export interface Distribution {
  /** The person's minutes. */
  total: number;
  /** What the shop offers. */
  categories: Readonly<Record<string, CustomiseCategory>>;
  partByCategory: PartByCategory;
  /** The kind of body course. */
  body: Id | undefined;
  choices: Partial<Record<OtherPart, Choice>>;
}

const others = ['foot', 'head', 'hand', 'neck', 'calf'] as const;

const lengthOf = (course: Course | undefined) => Number(course?.treatment_minutes) || 0;

/** The course that fills the time which the other parts leave, if there is one of that length. */
export function bodyCourse({ total, categories, body, choices }: Distribution): Choice | undefined {
  const left = total - others.reduce((sum, part) => sum + lengthOf(choices[part]), 0);
  const category = Object.values(categories).find(({ category_id }) => sameId(category_id, body));
  const course = category?.products?.find((one) => lengthOf(one) === left);
  return course && { ...course, category_id: category?.category_id };
}

export interface Row {
  category: CustomiseCategory;
  items: readonly Course[];
}

export const rowsOf = ({ categories }: Distribution): Row[] =>
  sortedCategories(categories).map((category) => {
    const courses = category.products ?? [];
    return { category, items: isTrue(category.is_body) ? courses : [none, ...courses] };
  });

export interface ItemStatus {
  isSelected: boolean;
  isDisabled: boolean;
  /** What a tap makes of it; nothing where it does nothing. */
  next?: Distribution;
}

/** Whether the body and what the part has now can't give these minutes. */
function checkDisable(distribution: Distribution, item: Course, part: OtherPart): boolean {
  const { total, choices } = distribution;
  const minutes = lengthOf(item);
  const body = lengthOf(bodyCourse(distribution));
  if (total === 15 || minutes > body + lengthOf(choices[part])) return true;
  // A short treatment doesn't fall apart into quarters of an hour without the body.
  const taken = others.filter((other) => lengthOf(choices[other]) > 0).length;
  const isLastQuarter = (total === 30 && taken === 1) || (total === 45 && taken === 2);
  return minutes === 15 && body === 15 && isLastQuarter;
}

export function getItemStatus(
  distribution: Distribution,
  { category_id }: CustomiseCategory,
  item: Course,
): ItemStatus {
  const { partByCategory, choices } = distribution;
  const part = parts.find(({ key }) => key === partByCategory[String(category_id)])?.part;
  if (!part) return { isSelected: false, isDisabled: false };
  if (part === 'body') {
    const course = bodyCourse(distribution);
    const isSelected = !!course && sameId(course.id, item.id);
    return {
      isSelected,
      isDisabled: !isSelected && (!course || lengthOf(item) !== lengthOf(course)),
      next: isSelected ? undefined : { ...distribution, body: category_id },
    };
  }
  const chosen = choices[part];
  const isSelected = !!chosen && sameId(chosen.id, item.id);
  const isDisabled = checkDisable(distribution, item, part);
  const choose = (choice?: Choice) => ({
    ...distribution,
    choices: { ...choices, [part]: choice },
  });
  if (isSelected) return { isSelected, isDisabled, next: choose() };
  return {
    isSelected,
    isDisabled,
    next: isDisabled ? undefined : choose({ ...item, category_id }),
  };
}

/** The chosen courses by the part that they are for. */
function coursesOf(distribution: Distribution): Partial<Record<Part, ReservationProduct>> {
  const chosen = { ...distribution.choices, body: bodyCourse(distribution) };
  return Object.fromEntries(
    parts.flatMap(({ part }) => {
      const course = chosen[part];
      if (!course || course.id === none.id) return [];
      const { id: product_id, ...rest } = course;
      return [[part, { product_id, ...rest }]];
    }),
  );
}

/** Whether the shop has a body course for what the other parts leave. */
export const isWhole = (distribution: Distribution): boolean =>
  distribution.total > 0 &&
  getTotalTreatmentMinute(Object.values(coursesOf(distribution))) === distribution.total;

export const distributedPackage = (distribution: Distribution): MenuPackage =>
  packageOfCourses(coursesOf(distribution));

/** In the order in which the price is asked for. */
export const chosenProducts = (distribution: Distribution): Id[] => {
  const courses = coursesOf(distribution);
  return (['foot', 'head', 'hand', 'body', 'neck', 'calf'] as const).flatMap(
    (part) => courses[part]?.product_id ?? [],
  );
};
