import { getTotalTreatmentMinute } from '@/data/booking/courses';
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
  /** The products of whoever has the options; none while nothing is chosen, or a reservation keeps its own. */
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

/** The body course of that length, also where the shop's courses are not known. */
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

/**
 * Whether a reservation needs no other products for its options: at its own length, or where it has
 * none, but courses alone, which can follow any length.
 */
export function keepsProducts(
  { reservation_products: booked = [] }: ReservedPerson,
  { minutes, bodyCourses, footCourses }: Treatment,
): boolean {
  const courses = [...bodyCourses, ...footCourses];
  return (
    getTotalTreatmentMinute(booked) === minutes ||
    booked.every(({ product_id }) => courses.some(({ id }) => sameId(id, product_id)))
  );
}

/**
 * What is booked once other options take the place of the reserved ones. The mattress comes with its option,
 * or by its flag.
 */
export function linesWith(
  chosen: readonly TrialOption[],
  reserved: readonly TrialOption[],
  { reservation_products: booked = [] }: ReservedPerson,
): ReservationProduct[] {
  const ofOptions = reserved.flatMap(itemsOf);
  const others = booked.filter(
    (line) =>
      !isTrue(line.if_use_premium_mattress) &&
      !ofOptions.some(({ product_id }) => sameId(product_id, line.product_id)),
  );
  return [...others, ...chosen.flatMap(itemsOf)];
}

/**
 * The timed options that the products of a reservation come from: the one that explains all of them,
 * or else those whose products are among them, the largest first.
 */
function reservedTimes(
  options: readonly TrialOption[],
  { reservation_products = [] }: ReservedPerson,
  treatment: Treatment,
): readonly TrialOption[] {
  const reserved = productMap(reservation_products.map((one) => one.product_id));
  const keyOf = (products: ProductMap) => Object.keys(products).sort().join();
  const foot = footBeside(treatment)?.id;
  // The reservation may be about to get another length.
  const booked = { ...treatment, minutes: getTotalTreatmentMinute(reservation_products) };
  const productsOf = (option: TrialOption) =>
    itemsOf(option).flatMap(({ product_id: id }) => (sameId(id, foot) ? [] : String(id)));

  const explainsAll = (option: TrialOption) => {
    const minutes = minutesOf([option]);
    const items = itemsOf(option).map(({ product_id }) => product_id);
    const products = minutes > 0 ? [...items, bodyBeside(minutes, booked)?.id] : [];
    const expected = keyOf(productMap([...products, foot]));
    return expected !== '' && expected === keyOf(reserved);
  };
  // Two options of the same products can't be told apart: the first one counts.
  const whole = options.find(explainsAll);
  if (whole) return [whole];

  const left = new Set(Object.keys(reserved));
  return [...options]
    .sort((one, other) => productsOf(other).length - productsOf(one).length)
    .filter((option) => {
      const products = productsOf(option);
      const isReserved = products.length > 0 && products.every((id) => left.has(id));
      if (isReserved) products.forEach((id) => left.delete(id));
      return isReserved;
    });
}

/** Those for which the treatment has time, one after the other. In a new booking the feet give way. */
export function thatFit(
  options: readonly TrialOption[],
  { minutes, withFoot, isModifying }: Treatment,
): readonly TrialOption[] {
  let left = minutes - (isModifying && withFoot ? FOOT_MINUTES : 0);
  return options.filter((option) => {
    const fits = minutesOf([option]) <= left;
    if (fits) left -= minutesOf([option]);
    return fits;
  });
}

/** The options that a reservation has and can keep in the length that it is to get. */
export function reservedOptions(
  options: readonly TrialOption[],
  person: ReservedPerson,
  treatment: Treatment,
): Id[] {
  const { reservation_products: booked = [], if_use_premium_mattress: mattress } = person;
  const isReserved = (option: TrialOption) =>
    (isMattress(option) && isTrue(mattress)) ||
    (isAddOn(option) &&
      booked.some(({ product_id }) => sameId(product_id, itemsOf(option)[0].product_id)));
  const timed = options.filter((option) => !isAddOn(option) && !isReserved(option));
  const kept = thatFit(reservedTimes(timed, person, treatment), treatment);
  return options.filter((one) => isReserved(one) || kept.includes(one)).map(({ id }) => id);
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
  treatment: Treatment,
): boolean {
  const { minutes, withFoot, isModifying } = treatment;
  if (chosen.includes(option)) return true;
  if (!thatFit([...chosen, option], treatment).includes(option)) return false;
  if (isModifying && chosen.length === 0) return true;
  const isCombinable = isTrue(option.is_combined);
  const fitsChoice =
    chosen.length === 0 || (isCombinable && chosen.every(({ is_combined }) => isTrue(is_combined)));
  const fitsFoot =
    !withFoot || (isCombinable && (isAddOn(option) || minutesOf([option]) < minutes));
  return fitsChoice && fitsFoot;
}
