import { queryText } from '@/data/api/query';
import { bodyProductId } from '@/data/booking/courses';
import { sameId } from '@/data/util/compare';
import type { Id, Numeric, ShopId } from '@/types/base';
import type { CourseMinutes } from '@/types/booking';
import type { ShopListItem } from '@/types/shop';
import type { NominationChoice, NominationList } from '@/types/therapist';

const USUAL_MINUTES = 60;

export interface MinutesOption {
  minutes: number;
  product_id?: Id;
}

/** What the customer has set in the modal. */
export interface Condition {
  /** "YYYY-MM-DD" */
  date: string;
  course: MinutesOption;
  isNominated: boolean;
  persons: 1 | 2 | 3;
}

/** A shop of the home's lists, or a favourite therapist's record with the shop's fields. */
export type ModalShop = Omit<ShopListItem, 'time'> & { start_time?: string; end_time?: string };

/** Every quarter of an hour up to three, when the shop's own lengths can't be had. */
const quarters: MinutesOption[] = Array.from({ length: 12 }, (_, index) => ({
  minutes: (index + 1) * 15,
}));

export const minutesOptions = (courses: readonly CourseMinutes[] | null | undefined) =>
  courses?.length
    ? courses.map(({ treatment_minutes, id }) => ({
        minutes: Number(treatment_minutes),
        product_id: id,
      }))
    : quarters;

/** The customer's last length if it is offered, else an hour, else the first. */
export const startCourse = (options: readonly MinutesOption[], last: Numeric | undefined) =>
  options.find(({ minutes }) => minutes === Number(last)) ??
  options.find(({ minutes }) => minutes === USUAL_MINUTES) ??
  options[0];

export const productOf = ({ course }: Condition): Id =>
  course.product_id ?? bodyProductId(course.minutes);

/** Whether the therapists of a time are enough for the persons, and the wanted one among them. */
export function isAvailable(
  list: NominationList['nomination_list'],
  persons: number,
  wanted: readonly NominationChoice[] | undefined,
): boolean {
  const named = (list ?? []).filter(({ therapist_type: type }) => type === 'PERSONAL');
  const hasWanted = !!list?.some((one) => sameId(one.therapist_id, wanted?.[0]?.therapist_id));
  return named.length >= Math.max(1, persons) && (!wanted || hasWanted);
}

/** The question for the therapists of a time. */
export const therapistQuery = (shopId: ShopId | undefined, time: string, condition: Condition) =>
  queryText([
    ['shop_id', shopId ?? ''],
    ['target_date', condition.date],
    ['reservation_start_time', time],
    ['treatment_minutes', condition.course.minutes],
    ['product_ids[]', productOf(condition)],
    ['number_of_customers', condition.persons],
  ]);
