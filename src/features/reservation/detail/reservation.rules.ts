import dayjs from 'dayjs';

import { getTotalTreatmentMinute } from '@/data/booking/courses';
import { groupLabel, nominationName } from '@/data/booking/nomination';
import { addMinutes, dayText, getSortDayJP, toInstant } from '@/data/util/businessTime';
import { isTrue, sameId } from '@/data/util/compare';
import { now } from '@/platform/clock';
import type { Id } from '@/types/base';
import type { MenuHistoryEntry } from '@/types/booking';
import type {
  ReservationDetail,
  ReservationEntry,
  ReservationProduct,
  ReservationShop,
} from '@/types/reservation';
import type { UserInfo } from '@/types/state';

/** A reservation whose record has been read; `reservations` has at least the one who booked. */
export interface Reservation {
  reservations: ReservationEntry[];
  first: ReservationEntry;
  shop: ReservationShop;
  numberOfCustomers: number;
  /** Business date and time: hours after midnight go up to 29. */
  date: string;
  time: string;
  /** How long the first person's treatment takes. */
  minutes: number;
}

/** Business date and "HH:mm" of a start such as "2027-01-06 25:30:00"; empty without either. */
export function readStart(start: string | undefined) {
  const [, date = '', time = ''] = /^(\d{4}-\d\d-\d\d) (\d\d:\d\d)/.exec(start ?? '') ?? [];
  return { date, time };
}

const minutesOf = (person: ReservationEntry): number =>
  getTotalTreatmentMinute(person.reservation_products);

/** Nothing for a record that can't be shown: without persons or without a start. */
export function readReservation(detail: ReservationDetail): Reservation | undefined {
  // Whoever has no coupons may have null for them.
  const reservations = (detail.reservations ?? []).map((person) => ({
    ...person,
    reward_items: person.reward_items ?? [],
  }));
  const [first] = reservations;
  const start = readStart(first?.treatment_start_datetime);
  if (!start.date) return undefined;
  return {
    reservations,
    first,
    shop: detail.shop?.[0] ?? {},
    numberOfCustomers: Number(detail.number_of_customers) || reservations.length,
    ...start,
    minutes: minutesOf(first),
  };
}

export const isOfReservation = ({ reservations }: ReservationDetail, id: Id | undefined) =>
  !!id && !!reservations?.some((person) => sameId(person.reservation_id, id));

export const isPast = ({ date, time }: Pick<Reservation, 'date' | 'time'>): boolean =>
  toInstant(date, time) < now();

/** "01月06日 (水) 14:30" */
export const startText = ({ date, time }: Pick<Reservation, 'date' | 'time'>): string =>
  `${dayjs(date).format('MM月DD日')} (${getSortDayJP(date)}) ${time}`;

export const isNominated = ({ nomination_type: type }: ReservationEntry): boolean =>
  type === 'PERSONAL' || type === 'MALE' || type === 'FEMALE';

/** Whom the customers get. */
export const getTherapistName = ({ reservations, numberOfCustomers }: Reservation): string =>
  groupLabel(
    reservations,
    numberOfCustomers,
    (person) => nominationName(person?.nomination_type, person?.therapist_name),
    '   ',
  );

/** What the customer is asked about before it is cancelled. */
export const cancelledText = ({ first, date, time }: Reservation): string =>
  `${first.shop_name ?? ''}\n${dayText(date)} ${time}`;

/** The course that a new booking begins with. */
export function mainProduct({ reservation_products: products = [] }: ReservationEntry) {
  const main =
    products.find((product) => product.category_type === 'BODY') ??
    products.find((product) => Number(product.treatment_minutes));
  return main?.product_id;
}

function endOf(start: string, products: ReservationProduct[] = []) {
  const { date, time } = readStart(start);
  if (!date || products.length === 0) return '';
  // As the start is written: 25:30 and an hour are 26:30 of the same date.
  return `${date} ${addMinutes(time, getTotalTreatmentMinute(products))}:00`;
}

/** Whom the server tells that a time has become free. */
export const mapPushWarningData = ({ reservations = [] }: { reservations?: ReservationEntry[] }) =>
  reservations.map((cancelled) => ({
    mst_shop_id: cancelled.mst_shop_id ?? '',
    shop_name: cancelled.shop_name ?? '',
    therapist_id: cancelled.therapist_id ?? '',
    gender: cancelled.therapist_gender ?? '',
    start_datetime: cancelled.treatment_start_datetime ?? '',
    end_datetime: endOf(cancelled.treatment_start_datetime ?? '', cancelled.reservation_products),
  }));

/** Asks for the menus that a person can change to; companions go by the first person's phone. */
export function menuRequest(
  { reservations, date, time }: Reservation,
  person: ReservationEntry,
  user: UserInfo | null,
) {
  const isFirst = person === reservations[0];
  const type = person.nomination_type;
  return {
    shop_id: person.mst_shop_id,
    target_date: date,
    reservation_start_time: time,
    treatment_minutes: minutesOf(person),
    phone_no: reservations[0].phone_no,
    email: person.email_address || user?.email,
    birth_date: person.birth_date,
    customer_name: person.customer_name,
    nomination_type: type,
    therapist_id: type === 'PERSONAL' ? person.therapist_id : '',
    if_use_premium_mattress: Number(person.if_use_premium_mattress === 'true'),
    members_card_no: isFirst ? person.members_card_no : null,
    reservation_id: person.reservation_id,
  };
}

/** The menus with what the person's options without minutes cost on top. */
export function withBookedOptions(menus: MenuHistoryEntry[], person: ReservationEntry) {
  const options = (person.reservation_products ?? [])
    .filter((product) => !Number(product.treatment_minutes))
    .reduce((sum, product) => sum + (Number(product.sales_price) || 0), 0);
  return menus.map((menu) => ({ ...menu, total_price: Number(menu.total_price ?? 0) + options }));
}

/** The body course that fills a person's whole time; the last one found counts. */
export const premiumMattressProduct = (
  reservations: ReservationEntry[],
  menusByPerson: (MenuHistoryEntry[] | undefined)[],
): Id | null =>
  reservations
    .flatMap((person, index) =>
      (menusByPerson[index] ?? [])
        .filter((menu) => Number(menu.treatment_time_body ?? 0) === minutesOf(person))
        .map((menu) => menu.product_id_body ?? 0),
    )
    .at(-1) ?? null;

/** A reservation bound to a therapist's offer keeps its time and menu. */
export const isOfferBound = ({ first }: Reservation): boolean =>
  isTrue(first.is_apply_therapist_offer);
