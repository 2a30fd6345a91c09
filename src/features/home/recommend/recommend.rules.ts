import { dataBooking, type BookingContext } from '@/data/util/booking';
import { comingTimes } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { isArray } from '@/data/util/lists';
import { usualFee } from '@/data/util/nomination';
import type { Flag, Id, Numeric } from '@/types/base';
import type { ShopListItem } from '@/types/shop';
import type { UserInfo } from '@/types/state';

/** A shop with the time, course and nomination that the server proposes. */
export interface SuggestedShop extends ShopListItem {
  is_suggest?: Flag;
  treatment_minutes?: Numeric;
  nomination_type?: string;
  therapist_id?: Id | null;
  therapist_name?: string;
  nomination_fee?: Numeric;
  /** Set on proposals made from earlier visits. */
  type?: Id;
}

export interface Proposal extends SuggestedShop {
  tracking_value: 1 | 2;
}

export interface Search {
  target_date: string;
  number_of_customers: number;
}

/** The first free time; some answers carry a single one. */
export const getTimeStart = ({ time }: SuggestedShop): string =>
  (Array.isArray(time) ? time[0] : time) || '';

/** "14:30" as 1430. */
const clockNumber = (shop: SuggestedShop) => Number(getTimeStart(shop).replace(':', ''));

const kilometres = (distance: Numeric | undefined) => parseFloat(String(distance || 0));

export const minutesOf = (shop: SuggestedShop): Numeric =>
  Number(shop.current_treatment_minutes)
    ? shop.current_treatment_minutes!
    : shop.treatment_minutes || 0;

const isSuggestible = (shop: SuggestedShop | undefined, limit: Numeric): shop is SuggestedShop =>
  !!shop?.product_ids &&
  isArray(shop.time) &&
  isTrue(shop.is_suggest) &&
  kilometres(limit) >= kilometres(shop.distance);

/** The nearest shop, and one from earlier visits or else the second nearest; the earliest first. */
export function chooseShops(
  nearby: readonly SuggestedShop[],
  visited: readonly SuggestedShop[],
  limit: Numeric = 0,
): Proposal[] {
  const second = visited.length > 0 ? visited[0] : nearby[1];
  return [nearby[0], second]
    .map((shop, index) => isSuggestible(shop, limit) && { ...shop, tracking_value: index + 1 })
    .filter((shop): shop is Proposal => !!shop)
    .sort((one, other) => clockNumber(one) - clockNumber(other));
}

/** As time passes a proposal moves on to its next free time, and goes with its last one. */
export const stillFree = (proposals: readonly Proposal[], date: string): Proposal[] =>
  proposals
    .map((shop) => ({ ...shop, time: [...comingTimes(shop.time, date)] }))
    .filter(({ time }) => time.length > 0);

/** Which of the proposals are the nearest and the earliest; several may share the place. */
export function badgesOf(shop: SuggestedShop, all: readonly SuggestedShop[]) {
  const distances = all.map((one) => kilometres(one.distance)).filter((distance) => distance >= 0);
  return {
    isNearest: kilometres(shop.distance) === Math.min(...distances),
    isEarliest: clockNumber(shop) === Math.min(...all.map(clockNumber)),
  };
}

const NOMINATIONS = ['PERSONAL', 'FEMALE', 'MALE'];

/** What the server doesn't know as a nomination is none. */
export const nominationOf = ({ nomination_type = '', therapist_id }: SuggestedShop) =>
  NOMINATIONS.includes(nomination_type)
    ? { nomination_type, therapist_id: therapist_id || '' }
    : { nomination_type: 'NONE', therapist_id: '' };

/** The booking request for a proposal, for as many persons as are searched for. */
export function bookingOf(shop: SuggestedShop, search: Search, customer: UserInfo | null) {
  const nomination = nominationOf(shop);
  const context = {
    ...customer,
    id: undefined,
    shop_id: shop.id || '',
    shop_no: shop.shop_no || '',
    shop_name: shop.shop_name || '',
    product_ids: shop.product_ids,
    searchConditonObj: {
      numberOfCustomers: search.number_of_customers,
      targetDate: { targetDateEN: search.target_date },
    },
    reservableTimeItem: {
      ...nomination,
      time: getTimeStart(shop),
      treatment_minutes: minutesOf(shop),
      therapist_name: shop.therapist_name,
      nomination_fee: usualFee(shop.nomination_fee, nomination.nomination_type),
    },
  } as BookingContext;
  const booking = dataBooking(context, true);
  return {
    ...booking,
    reservations: booking.reservations.map(({ therapist_name, ...person }) => ({
      ...person,
      nomination_name: therapist_name,
    })),
  };
}
