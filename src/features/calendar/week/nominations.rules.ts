import { findChoice, nobodyNamed, nominationName } from '@/data/booking/nomination';
import type { NominationChoice } from '@/types/therapist';

type Choices = readonly NominationChoice[];

/** What is offered while the server keeps the therapists to itself. */
export const anybody: Choices = [
  nobodyNamed,
  {
    therapist_id: null,
    therapist_type: 'MALE',
    therapist_name: nominationName('MALE'),
    nomination_fee: 100,
  },
  {
    therapist_id: null,
    therapist_type: 'FEMALE',
    therapist_name: nominationName('FEMALE'),
    nomination_fee: 100,
  },
];

const onlyNobody: Choices = [nobodyNamed];

/** Without anybody to name the shop can still be booked. */
export const offered = (list: Choices | null | undefined): Choices =>
  list?.length ? list : onlyNobody;

/** The server's `flag_display_therapist`. */
export type NominationMode = 'all' | 'anybody' | 'hidden';

export function nominationMode(flag: unknown): NominationMode {
  return ({ 2: 'anybody', 3: 'hidden' } as const)[Number(flag) as 2 | 3] ?? 'all';
}

/**
 * The entry in front when a list arrives: the first of the wishes that it has, else its own first.
 * Therapists can't be named for a group here; the wish is kept for when one person is left.
 */
export function entryToBegin(list: Choices, wishes: Choices, persons: number) {
  const wish = wishes.map((one) => findChoice(list, one)).find(Boolean);
  return { wish, chosen: persons > 1 || !wish ? list[0] : wish };
}

/** Whether the customer wants somebody whom this list doesn't have. */
export const isWishLost = (list: Choices, wishes: Choices): boolean =>
  wishes.length > 0 && !list.some((entry) => findChoice(wishes, entry));
