import { queryText, type QueryPair } from '@/data/api/query';
import { feeOf, findChoice, withNominations } from '@/data/booking/nomination';
import type { UpdateBody, UpdateEntry } from '@/data/booking/reservationUpdate';
import { slotMinutes } from '@/data/booking/slots';
import { sameId } from '@/data/util/compare';
import { t } from '@/resources/translator';
import type { Id, Numeric, ShopId, ShopNo } from '@/types/base';
import type { BookingParams } from '@/types/bookingRequest';
import type { NominationChoice, NominationType } from '@/types/therapist';

/** A person of the reservation that is being changed, with the nomination it had so far. */
interface GroupUpdateEntry extends UpdateEntry {
  therapist_type_modify?: NominationType;
  therapist_id_modify?: Id | null;
  therapist_name_modify?: string;
  nomination_fee_modify?: Numeric;
}

export interface GroupUpdate extends UpdateBody {
  shop_id?: ShopId;
  shop_no?: ShopNo;
  target_date?: string;
  reservation_start_time?: string;
  max_pax?: Numeric;
  product_ids?: Id;
  treatment_minutes?: Numeric;
  reservations: GroupUpdateEntry[];
}

interface GroupFacts {
  shopId: ShopId;
  shopNo?: ShopNo;
  date?: string;
  time?: string;
  persons: number;
  productIds?: Id;
  minutes?: Numeric;
}

export type Choices = readonly (NominationChoice | undefined)[];

function minutesOf({ searchCondition = {} }: BookingParams) {
  const { reservableTimeItem: slot, searchConditonObj: search } = searchCondition;
  return slotMinutes(slot, search?.coursesMinutes?.treatment_minutes);
}

export function factsOfBooking(data: BookingParams): GroupFacts {
  const { dataApiConfirmBooking: request = {} } = data;
  return {
    shopId: request.shop_id ?? '',
    shopNo: request.shop_no,
    date: request.target_date,
    time: request.reservation_start_time,
    persons: Number(request.max_pax) || 0,
    productIds: data.searchCondition?.reservableTimeItem?.product_ids,
    minutes: minutesOf(data),
  };
}

export const factsOfUpdate = (data: GroupUpdate): GroupFacts => ({
  shopId: data.shop_id ?? '',
  shopNo: data.shop_no,
  date: data.target_date,
  time: data.reservation_start_time,
  persons: Number(data.max_pax) || 0,
  productIds: data.product_ids,
  minutes: data.treatment_minutes,
});

/** The entry of the list that a person of the reservation had; none when it is no longer there. */
function reservedChoice(person: GroupUpdateEntry, list: readonly NominationChoice[]) {
  const type = person.therapist_type_modify;
  return list.find((entry) => {
    if (entry.therapist_type !== type) return false;
    if (feeOf(entry) !== (Number(person.nomination_fee_modify) || 0)) return false;
    return (
      type !== 'PERSONAL' ||
      (sameId(entry.therapist_id, person.therapist_id_modify) &&
        sameId(entry.therapist_name, person.therapist_name_modify))
    );
  });
}

export const reservedChoices = (
  { reservations }: GroupUpdate,
  list: readonly NominationChoice[],
): Choices => reservations.map((person) => reservedChoice(person, list));

export const isComplete = (choices: Choices): choices is readonly NominationChoice[] =>
  choices.length > 0 && choices.every((choice) => !!choice?.therapist_name);

const wishOf = ({ therapist_type: type, therapist_id }: NominationChoice) =>
  type === 'NONE' ? '' : type === 'PERSONAL' ? (therapist_id ?? '') : type;

/** Asks whether these therapists can work at the same time. */
export const checkQuery = (
  facts: GroupFacts,
  choices: readonly NominationChoice[],
  reservationId?: Id,
): string =>
  queryText([
    ['shop_id', facts.shopId],
    ['target_date', facts.date],
    ['reservation_start_time', facts.time],
    ['treatment_minutes', facts.minutes],
    ['product_ids[]', facts.productIds ?? ''],
    ['number_of_customers', facts.persons],
    ...(reservationId ? ([['reservation_id', reservationId]] satisfies QueryPair[]) : []),
    ...choices.map((choice): QueryPair => ['therapist_ids[]', wishOf(choice)]),
  ]);

/** The booking with everybody's nomination, to go on with. */
export function nominatedBooking(
  { query: _, ...data }: BookingParams & { query?: string },
  choices: readonly NominationChoice[],
): BookingParams {
  const request = data.dataApiConfirmBooking;
  const persons = request?.reservations ?? [];
  return {
    ...data,
    // The confirmation shows each person's nomination with its fee.
    fromMultiTP: true,
    dataApiConfirmBooking: {
      ...request,
      reservations: persons.length === choices.length ? withNominations(persons, choices) : persons,
    },
  };
}

/** The reservation with everybody's nomination, to be sent. */
export function nominatedUpdate(
  { query: _, data_therapist: __, ...data }: GroupUpdate,
  choices: readonly NominationChoice[],
): UpdateBody {
  const persons = data.reservations as UpdateEntry[];
  return {
    ...data,
    reservations:
      persons.length === choices.length
        ? withNominations(persons, choices).map((person) => ({
            ...person,
            nomination_name: `${person.therapist_name} (${person.nomination_fee}円)`,
          }))
        : persons,
  };
}

/** What the server says of therapists whom somebody else has booked in the meantime. */
export interface TakenTherapist {
  therapist_id?: Id;
  therapist_name?: string;
  nomination_fee?: Numeric;
}

/** "1人目: 佐藤(+300円)" for each person who has to choose again. */
export function conflictLines(taken: readonly TakenTherapist[], choices: Choices): string[] {
  const told = new Set<number>();
  return taken.flatMap((therapist) => {
    const person = choices.findIndex(
      (choice, index) =>
        !told.has(index) &&
        sameId(choice?.therapist_id, therapist.therapist_id) &&
        sameId(choice?.therapist_name, therapist.therapist_name),
    );
    if (person < 0) return [];
    told.add(person);
    const fee = Number(therapist.nomination_fee) ? `(+${therapist.nomination_fee}円)` : '';
    return [`${person + 1}人目: ${therapist.therapist_name ?? ''}${fee}`];
  });
}

/** "佐藤 (+300円)"; nothing for somebody who has not chosen. */
export function choiceText(choice: NominationChoice | undefined): string {
  if (!choice) return '';
  if (choice.therapist_type === 'NONE') return t('GroupNomination.notNominated');
  return `${choice.therapist_name ?? ''} (+${feeOf(choice)}円)`;
}

export const isChosen = (entry: NominationChoice, choice: NominationChoice | undefined) =>
  !!choice && !!findChoice([choice], entry);
