import { getNameNominationType, usualFee } from '@/data/booking/nomination';
import { listedShop } from '@/data/shops/bookedShop';
import { comingTimes } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { isArray } from '@/data/util/lists';
import { t } from '@/resources/translator';
import type { Flag, Id, Numeric } from '@/types/base';
import type { ChosenTime } from '@/types/bookingRequest';
import type { ShopListItem } from '@/types/shop';
import type { NominationType } from '@/types/therapist';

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

/** One from an earlier visit may come without, which doesn't make it near. */
export const hasDistance = ({ distance }: SuggestedShop) => parseFloat(String(distance)) >= 0;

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
  const distances = all.filter(hasDistance).map((one) => kilometres(one.distance));
  return {
    isNearest: hasDistance(shop) && kilometres(shop.distance) === Math.min(...distances),
    isEarliest: clockNumber(shop) === Math.min(...all.map(clockNumber)),
  };
}

const NOMINATIONS: NominationType[] = ['PERSONAL', 'FEMALE', 'MALE'];

/** What the server doesn't know as a nomination is none. */
function nominationOf({ nomination_type: named, therapist_id }: SuggestedShop) {
  const nomination_type = NOMINATIONS.find((type) => type === named);
  return nomination_type
    ? { nomination_type, therapist_id: therapist_id || '' }
    : { nomination_type: 'NONE' as const, therapist_id: '' };
}

/** As it is booked: asking for a man or a woman costs a fee, too. */
export function nominationText(shop: SuggestedShop): string {
  const { nomination_type: type } = nominationOf(shop);
  return type === 'NONE' ? t('Proposals.nobody') : getNameNominationType(type, shop.therapist_name);
}

/** The proposed time, for as many persons as are searched for. */
export const proposedTime = (shop: SuggestedShop, search: Search): ChosenTime => ({
  shop: listedShop(shop),
  date: search.target_date,
  persons: search.number_of_customers,
  slot: {
    ...nominationOf(shop),
    time: getTimeStart(shop),
    treatment_minutes: minutesOf(shop),
    product_ids: shop.product_ids,
    therapist_name: shop.therapist_name,
    nomination_fee: usualFee(shop.nomination_fee, nominationOf(shop).nomination_type),
  },
});
