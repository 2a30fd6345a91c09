import { isTrue, sameId } from '@/data/util/compare';
import { getTotalTreatmentMinute } from '@/data/util/courses';
import { feeOf, nobodyNamed } from '@/data/util/nomination';
import {
  accountFields,
  productsById,
  updateBody,
  updateEntry,
  type ProductIds,
  type UpdateBody,
} from '@/data/util/reservationUpdate';
import type { Course } from '@/features/menu/options/options.rules';
import type { Id, Numeric } from '@/types/base';
import type { MenuHistoryEntry } from '@/types/booking';
import type { RewardItem } from '@/types/coupon';
import type { ReservationDetail, ReservationProduct } from '@/types/reservation';
import type { NominationChoice } from '@/types/therapist';

/** What a reservation is to become. */
export interface Wanted {
  date: string;
  time?: string;
  minutes?: Numeric;
  persons?: Numeric;
  /** For everybody; persons of a group choose for themselves on a screen of their own. */
  nomination?: NominationChoice;
  comment?: string;
  phoneNo?: string;
  /** Newly chosen coupons; without them the reservation keeps its own. */
  coupons?: RewardItem[];
}

/** What the shop offers for it. */
export interface Offered {
  /** The course of the chosen start time, once there is one. */
  slotProduct?: Id;
  /** The length that the start times were last asked for with. */
  searchedMinutes?: Numeric;
  /** Menus for the wanted length. */
  menus?: readonly MenuHistoryEntry[];
  bodyCourses?: readonly Course[];
  /** Chosen beside the times, where menus have no screens of their own. */
  options?: { products: ProductIds; withMattress: boolean };
}

const otherParts = ['foot', 'hand', 'head', 'neck', 'calf'] as const;

/** The course of the first menu that treats the body alone. */
function plainCourse(menus: readonly MenuHistoryEntry[] = []): ProductIds | undefined {
  const menu = menus.find(
    (one) => one.product_id_body && otherParts.every((part) => !one[`product_id_${part}`]),
  );
  return menu && { [String(menu.category_id_body)]: String(menu.product_id_body) };
}

/** The body course gives or takes the minutes; whatever else is booked stays. */
function withOtherCourse(
  products: readonly ReservationProduct[],
  minutes: number,
  courses: readonly Course[],
): ProductIds | undefined {
  const ids = Object.keys(productsById(products));
  const booked = ids.find((id) => courses.some((course) => sameId(course.id, id)));
  const before = courses.find((course) => sameId(course.id, booked));
  if (!before) return undefined;
  const length = Number(before.treatment_minutes) + minutes - getTotalTreatmentMinute(products);
  const after = courses.find(({ treatment_minutes }) => Number(treatment_minutes) === length);
  if (!after) return undefined;
  const changed = ids.map((id) => (id === booked ? String(after.id) : id));
  return Object.fromEntries(changed.map((id) => [id, id]));
}

/** The update that makes a reservation what is wanted. */
export function modifiedReservation(
  detail: ReservationDetail,
  wanted: Wanted,
  offered: Offered,
): UpdateBody {
  const { reservations: persons = [] } = detail;
  const { slotProduct, searchedMinutes, options, bodyCourses = [] } = offered;
  const minutes = Number(wanted.minutes || searchedMinutes);
  const [main] = persons[0]?.reservation_products ?? [];
  const slot: ProductIds = slotProduct
    ? { [String(main?.category_id ?? slotProduct)]: String(slotProduct) }
    : productsById(persons[0]?.reservation_products);
  const plain = plainCourse(offered.menus) ?? slot;

  const productsOf = (products: readonly ReservationProduct[] = [], index: number): ProductIds => {
    const hasLength = getTotalTreatmentMinute(products) === minutes;
    if (options) {
      if (Object.keys(options.products).length > 0) return options.products;
      return hasLength ? productsById(products) : plain;
    }
    if (hasLength) return productsById(products);
    return withOtherCourse(products, minutes, bodyCourses) ?? (index === 0 ? slot : plain);
  };

  const nomination = wanted.nomination ?? nobodyNamed;
  const entries = persons.map((person, index) =>
    updateEntry(person, {
      nomination_type: nomination.therapist_type,
      nomination_name: `${nomination.therapist_name ?? ''} (${feeOf(nomination)}円)`,
      therapist_id: nomination.therapist_type === 'PERSONAL' ? nomination.therapist_id : null,
      if_use_premium_mattress: Number(
        options ? options.withMattress : isTrue(person.if_use_premium_mattress),
      ),
      if_use_university_option: Number(isTrue(person.if_use_university_option)),
      ...accountFields(person),
      product_ids: productsOf(person.reservation_products, index),
      // What each had so far: the server and the screen for groups compare with it.
      therapist_id_modify: person.therapist_id,
      therapist_type_modify: person.nomination_type,
      therapist_name_modify: person.therapist_name,
      nomination_fee_modify: person.nomination_fee,
      ...(index === 0 && {
        phone_no: wanted.phoneNo ?? person.phone_no,
        reward_items: wanted.coupons ?? person.reward_items,
      }),
    }),
  );
  return updateBody(detail, entries, {
    comment: wanted.comment ?? persons[0]?.message_to_shop,
    target_date: wanted.date,
    max_pax: wanted.persons || '1',
    treatment_minutes: wanted.minutes,
    reservation_start_time: wanted.time,
    target_search: searchedMinutes,
  });
}
