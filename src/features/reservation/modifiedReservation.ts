import { getTotalTreatmentMinute } from '@/data/booking/courses';
import { feeOf, nobodyNamed } from '@/data/booking/nomination';
import {
  accountFields,
  productsById,
  updateBody,
  updateEntry,
  type ProductIds,
  type UpdateBody,
} from '@/data/booking/reservationUpdate';
import { isTrue } from '@/data/util/compare';
import { losesProducts, productsAt, type Course } from '@/features/menu/length.rules';
import type { Id, Numeric } from '@/types/base';
import type { MenuHistoryEntry } from '@/types/booking';
import type { RewardItem } from '@/types/coupon';
import type { ReservationDetail, ReservationEntry } from '@/types/reservation';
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
  /** For everybody; without it each keeps what is booked. */
  withMattress?: boolean;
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
  menus?: readonly MenuHistoryEntry[] | null;
  bodyCourses?: readonly Course[];
  /** What the first person has chosen beside the times, where menus have no screens of their own. */
  options?: { products: ProductIds; withMattress?: boolean; losesMenu?: boolean };
}

const otherParts = ['foot', 'hand', 'head', 'neck', 'calf'] as const;

/** The course of the first menu that treats the body alone. */
function plainCourse(menus: Offered['menus']): ProductIds | undefined {
  const menu = menus?.find(
    (one) => one.product_id_body && otherParts.every((part) => !one[`product_id_${part}`]),
  );
  return menu && { [String(menu.category_id_body)]: String(menu.product_id_body) };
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
  const slot = slotProduct && { [String(main?.category_id ?? slotProduct)]: String(slotProduct) };
  const plain = plainCourse(offered.menus);

  const mattressOf = (person: ReservationEntry, index: number): boolean =>
    (index === 0 ? options?.withMattress : undefined) ??
    wanted.withMattress ??
    isTrue(person.if_use_premium_mattress);

  const productsOf = (person: ReservationEntry, index: number): ProductIds => {
    if (index === 0 && options && Object.keys(options.products).length > 0) return options.products;
    const booked = (person.reservation_products ?? []).filter(
      (product) => mattressOf(person, index) || !isTrue(product.if_use_premium_mattress),
    );
    const instead = index === 0 ? slot || plain : plain || slot;
    return productsAt(booked, minutes, bodyCourses, instead || productsById(booked));
  };

  const nomination = wanted.nomination ?? nobodyNamed;
  const entries = persons.map((person, index) =>
    updateEntry(person, {
      nomination_type: nomination.therapist_type,
      nomination_name: `${nomination.therapist_name ?? ''} (${feeOf(nomination)}円)`,
      therapist_id: nomination.therapist_type === 'PERSONAL' ? nomination.therapist_id : null,
      if_use_premium_mattress: Number(mattressOf(person, index)),
      if_use_university_option: Number(isTrue(person.if_use_university_option)),
      ...accountFields(person),
      product_ids: productsOf(person, index),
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
  const losesMenu =
    getTotalTreatmentMinute(persons[0]?.reservation_products) !== minutes &&
    persons.some(({ reservation_products }, index) =>
      losesProducts(reservation_products, entries[index].product_ids, bodyCourses),
    );
  return updateBody(detail, entries, {
    comment: wanted.comment ?? persons[0]?.message_to_shop,
    target_date: wanted.date,
    max_pax: wanted.persons || '1',
    treatment_minutes: wanted.minutes,
    reservation_start_time: wanted.time,
    target_search: searchedMinutes,
    isModifyTreatment: losesMenu || !!options?.losesMenu,
  });
}
