import {
  canTake,
  feeOf,
  findChoice,
  keepOffered,
  nobodyNamed,
  nominationName,
  sexOf,
} from '@/data/booking/nomination';
import { sameId } from '@/data/util/compare';
import type { NominationChoice, NominationList } from '@/types/therapist';

import type { ReservationUpdate } from './booking.rules';

/** Whom the opener of the calendar wants, at most one of these. */
export interface Wanted {
  /** One choice for each person. */
  each?: readonly NominationChoice[] | null;
  /** For the first person only. */
  first?: NominationChoice | null;
  /** The reservation that is being changed. */
  update?: ReservationUpdate | null;
}

/** Whom one of the persons, counted from 0, would like on another day. */
export interface Wish {
  person: number;
  therapist: NominationChoice;
}

const PERSONS = [0, 1, 2];

type List = readonly NominationChoice[];
export type Chosen = { choices: readonly NominationChoice[]; isReset: boolean };

/** The shop's own entries for the wanted ones; whoever is not there is replaced by nobody. */
function offered(list: List, wanted: List): Chosen {
  const choices = PERSONS.map((person) => findChoice(list, wanted[person]) ?? nobodyNamed);
  const isReset = choices.some(
    ({ therapist_type }, person) =>
      therapist_type === 'NONE' && (wanted[person]?.therapist_type ?? 'NONE') !== 'NONE',
  );
  return { choices, isReset };
}

/** The nominations of a reservation hold even when the therapist is no longer in the list. */
function reserved(list: List, update: ReservationUpdate): readonly NominationChoice[] {
  return PERSONS.map((person) => {
    const entry = update.reservations?.[person];
    const type = entry?.nomination_type ?? 'NONE';
    if (!entry || type === 'NONE') return nobodyNamed;
    const isNamed = type === 'PERSONAL';
    const choice: NominationChoice = {
      therapist_type: type,
      therapist_id: isNamed ? entry.therapist_id : null,
      therapist_name: nominationName(type, entry.nomination_name),
      nomination_fee: entry.nomination_fee,
    };
    const inList = list.find(({ therapist_id: id }) => id && sameId(id, entry.therapist_id));
    return { ...choice, therapist_gender: isNamed ? inList?.therapist_gender : sexOf(choice) };
  });
}

/** Every person's nomination when the calendar opens. */
export function firstChoices(list: List, { update, each, first }: Wanted): Chosen {
  if (update) return { choices: reserved(list, update), isReset: false };
  return offered(list, each?.length ? each : [first ?? nobodyNamed]);
}

/**
 * What is left of the choices on a day. On its own a reservation keeps its therapists, listed or not.
 * Whom a person has just wished for may have to give way to others'.
 */
export function choicesOfDay(
  { update }: Wanted,
  day: string,
  offer: NominationList,
  current: List,
  wish?: Wish,
): Chosen {
  const list = offer.nomination_list ?? [];
  const isOwn = update?.target_date === day;
  const kept = keepOffered(current, isOwn ? [...list, ...reserved(list, update)] : list);
  if (!wish) return kept;
  const { person, therapist } = wish;
  const without = kept.choices.map((choice, index) => (index === person ? nobodyNamed : choice));
  return canTake(therapist, person, without, offer) ? kept : { choices: without, isReset: true };
}

const MAX_NAME = 7;

export function shortName(name: string | null | undefined): string {
  const letters = [...(name ?? '')];
  return letters.slice(0, MAX_NAME).join('') + (letters.length < MAX_NAME ? '' : '...');
}

/** "指名しない" or "男性 (100円)". */
export const choiceLabel = (choice: NominationChoice): string =>
  shortName(choice.therapist_name) +
  (choice.therapist_type === 'NONE' ? '' : ` (${feeOf(choice)}円)`);
