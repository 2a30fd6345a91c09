import { isTrue, sameId } from '@/data/util/compare';
import { BODY_COURSE } from '@/resources/constants/booking';
import type { Flag, Id, Numeric } from '@/types/base';
import type { TrialOption } from '@/types/booking';
import type { ReservationProduct } from '@/types/reservation';

/*
 * Additional options of a shop. A timed one takes its minutes out of the course, and the body course
 * fills what is left; an add-on only adds its product. An exclusive one goes with nothing else.
 */

export interface Course {
  id: Id;
  treatment_minutes?: Numeric | null;
}

/** The booking that the options are for. */
export interface Treatment {
  minutes: number;
  bodyCourses: readonly Course[];
  footCourses: readonly Course[];
  /** A quarter of an hour for the feet is chosen beside the options, or part of the reservation. */
  withFoot: boolean;
  isModifying: boolean;
}

export interface ReservedPerson {
  reservation_products?: readonly ReservationProduct[];
  if_use_premium_mattress?: Flag;
}

/** An id to itself, as the server wants the products of a person. */
export type ProductMap = Record<string, Id | undefined>;

/** What the options mean for the booking around them. */
export interface OptionsOutcome {
  /** The products of every person; none while nothing is chosen. */
  products: ProductMap;
  /** The chosen ids for the price, as a run of "&option_ids[]=". */
  query: string;
  /** Off when the mattress is one of the options and needs no switch of its own. */
  isMattressShown: boolean;
  mattressDefault: 0 | 1;
  isExclusive: boolean;
  /** The options fill the whole course. */
  isFootBlocked: boolean;
}

export const noOptions: OptionsOutcome = {
  products: {},
  query: '',
  isMattressShown: true,
  mattressDefault: 0,
  isExclusive: false,
  isFootBlocked: false,
};

export const FOOT_MINUTES = 15;

const itemsOf = (option: TrialOption) => option.select_items ?? [];

const isAddOn = (option: TrialOption) =>
  itemsOf(option).length === 1 && itemsOf(option)[0].treatment_minutes == null;

const minutesOf = (options: readonly TrialOption[]) =>
  options
    .flatMap(itemsOf)
    .reduce((sum, { treatment_minutes }) => sum + (Number(treatment_minutes) || 0), 0);

const isMattress = ({ pm_displayed }: TrialOption) => pm_displayed != null && !isTrue(pm_displayed);

const productMap = (ids: readonly (Id | undefined)[]): ProductMap =>
  Object.fromEntries(ids.filter((id) => !!id).map((id) => [String(id), Number(id)]));

export const courseOf = (courses: readonly Course[], minutes: number) =>
  courses.find(({ treatment_minutes }) => Number(treatment_minutes) === minutes);

/** Of the given length, also where the shop's courses are not known. */
const bodyOf = (courses: readonly Course[], minutes: number): Course =>
  courseOf(courses, minutes) ?? { id: BODY_COURSE + String(minutes).padStart(3, '0') };

const footBeside = ({ withFoot, footCourses }: Treatment) =>
  withFoot ? courseOf(footCourses, FOOT_MINUTES) : undefined;

/** The body course beside options of so many minutes; none when they take no time, or all of it. */
function bodyBeside(taken: number, { minutes, bodyCourses, withFoot }: Treatment) {
  const used = taken + (withFoot ? FOOT_MINUTES : 0);
  return used > 0 && used < minutes ? bodyOf(bodyCourses, minutes - used) : undefined;
}

/** The body course when the options take no time of it. */
const wholeBody = ({ minutes, bodyCourses, withFoot }: Treatment) =>
  bodyOf(bodyCourses, withFoot ? minutes - FOOT_MINUTES : minutes);

/** The products of a reservation that gives up its options. */
export const withoutOptions = (treatment: Treatment): ProductMap =>
  productMap([wholeBody(treatment).id, footBeside(treatment)?.id]);

/** Whether the reservation has the foot course of the shop. */
export const hasFootCourse = (
  { reservation_products = [] }: ReservedPerson,
  footCourses: readonly Course[],
): boolean => {
  const foot = courseOf(footCourses, FOOT_MINUTES);
  return !!foot && reservation_products.some(({ product_id }) => sameId(product_id, foot.id));
};

/** The options that the products of a reservation come from. */
export function reservedOptions(
  options: readonly TrialOption[],
  person: ReservedPerson,
  treatment: Treatment,
): Id[] {
  const reserved = productMap((person.reservation_products ?? []).map((one) => one.product_id));
  const keyOf = (products: ProductMap) => Object.keys(products).sort().join();
  let isMatched = false;

  const isReserved = (option: TrialOption) => {
    if (isMattress(option) && isTrue(person.if_use_premium_mattress)) return true;
    const items = itemsOf(option).map(({ product_id }) => product_id);
    if (isAddOn(option)) return String(items[0]) in reserved;
    const minutes = minutesOf([option]);
    const expected = productMap([
      ...(minutes > 0 ? [...items, bodyBeside(minutes, treatment)?.id] : []),
      footBeside(treatment)?.id,
    ]);
    // Two options of the same products can't be told apart: the first one counts.
    if (isMatched || keyOf(expected) === '' || keyOf(expected) !== keyOf(reserved)) return false;
    isMatched = true;
    return true;
  };
  return options.filter(isReserved).map(({ id }) => id);
}

export function outcomeOf(
  options: readonly TrialOption[],
  chosen: readonly TrialOption[],
  treatment: Treatment,
): OptionsOutcome {
  const { minutes, isModifying } = treatment;
  const taken = minutesOf(chosen);
  const isFilled = taken === minutes && chosen.some((option) => !isAddOn(option));
  const own = productMap(chosen.flatMap(itemsOf).map(({ product_id }) => product_id));
  // A single add-on is laid over the booked course; more of them take its place and have to bring it.
  const bringsCourse = isModifying || Object.keys(own).length > 1;
  const body = taken === 0 && bringsCourse ? wholeBody(treatment) : bodyBeside(taken, treatment);
  return {
    products:
      chosen.length === 0 ? {} : { ...own, ...productMap([body?.id, footBeside(treatment)?.id]) },
    query: chosen.map(({ id }) => `&option_ids[]=${id}`).join(''),
    isMattressShown: !options.some(isMattress),
    mattressDefault: chosen.some(isMattress) ? 1 : 0,
    isExclusive: chosen.some(({ is_combined }) => !isTrue(is_combined)),
    isFootBlocked: !isModifying && isFilled,
  };
}

/** Whether an option can be switched. What is chosen can always be given up again. */
export function canSwitch(
  option: TrialOption,
  chosen: readonly TrialOption[],
  { minutes, withFoot, isModifying }: Treatment,
): boolean {
  if (chosen.includes(option) || (isModifying && chosen.length === 0)) return true;
  const isCombinable = isTrue(option.is_combined);
  const fitsChoice =
    chosen.length === 0 || (isCombinable && chosen.every(({ is_combined }) => isTrue(is_combined)));
  const fitsFoot =
    !withFoot || (isCombinable && (isAddOn(option) || minutesOf([option]) < minutes));
  return fitsChoice && fitsFoot;
}
