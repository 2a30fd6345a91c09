import { queryText, reservationsQuery } from '@/data/api/query';
import { isSameChoice, nobodyNamed } from '@/data/booking/nomination';
import { weekCalendarReservation } from '@/data/booking/weekCalendar';
import { getCurrentTimeJP, hasPassed } from '@/data/util/businessTime';
import { isTrue, sameId } from '@/data/util/compare';
import { anybody } from '@/features/calendar/week/nominations.rules';
import { BODY_60_MINUTES } from '@/resources/constants/booking';
import type { ServerRecord } from '@/types/base';
import type { FirstReservationTime, SearchCondition } from '@/types/booking';
import type { ChosenTime } from '@/types/bookingRequest';
import type { BookedShop } from '@/types/shop';
import type { LastTherapist, NominationChoice } from '@/types/therapist';

/*
 * What the booking for today asks the server and hands to the next screens. The names of the fields
 * are those that are read there, with their spelling.
 */

export interface BookingTodayParams {
  dataShop: BookedShop;
  /** For the first person. */
  tpDefault: Partial<NominationChoice> | null;
  /** Reported by the confirmation when the booking has been made. */
  eventTrackingType: string;
  eventTrackingParam: ServerRecord;
  /** Takes what was chosen here back to the shop's page. */
  callBackUpdateParam: (changed: Partial<SearchCondition>) => void;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    BookingToday: BookingTodayParams;
  }
}

export const readShop = (dataShop: Partial<BookingTodayParams['dataShop']> = {}) => ({
  record: dataShop,
  shopId: dataShop.id ?? '',
  shopNo: dataShop.shop_no ?? '',
});

export type TodayShop = ReturnType<typeof readShop>;

export interface Conditions {
  treatmentMinutes: number;
  numberOfCustomers: number;
  /** Always three, one for each person who could come. */
  therapistSelected: readonly NominationChoice[];
  /** Counts the changes, which tells for which conditions an answer came. */
  change: number;
}

type Default = BookingTodayParams['tpDefault'] | undefined;

const buildTherapistFromDefault = (wanted: Default): NominationChoice =>
  wanted
    ? {
        therapist_id: wanted.therapist_id,
        therapist_name: wanted.therapist_name || '',
        therapist_type: 'PERSONAL',
        nomination_fee: wanted.nomination_fee || 0,
        therapist_image: wanted.therapist_image || null,
        therapist_gender: wanted.therapist_gender,
        card_public_info_flag: wanted.card_public_info_flag,
      }
    : nobodyNamed;

const choicesOf = (first: NominationChoice = nobodyNamed) => [first, nobodyNamed, nobodyNamed];

/** Puts the wanted therapist before all others, also one who is not in the list, and chooses them. */
export function processTherapistDefault(wanted: Default, list: readonly NominationChoice[]) {
  const find = (isWanted: (entry: NominationChoice) => boolean) => list.find(isWanted);
  if (!wanted?.therapist_id) {
    const sameType = find(({ therapist_type: type }) => type === wanted?.therapist_type);
    return { updatedNominationList: list, dataTherapistSelected: choicesOf(sameType) };
  }
  const listed = find(({ therapist_id: id }) => sameId(id, wanted.therapist_id));
  const chosen = listed ?? buildTherapistFromDefault(wanted);
  const others = list.filter((entry) => entry !== listed);
  const lastOfAnybody = others.findLastIndex(({ therapist_id: id }) => !id);
  const place = lastOfAnybody < 0 ? others.length : lastOfAnybody + 1;
  return {
    updatedNominationList: [...others.slice(0, place), chosen, ...others.slice(place)],
    dataTherapistSelected: choicesOf(chosen),
  };
}

/** Before the shop has told who works there is only whom the customer came for, or nobody. */
export const firstOffer = (wanted: Default) =>
  processTherapistDefault(
    wanted,
    anybody.filter(({ therapist_type: type }) => ['NONE', wanted?.therapist_type].includes(type)),
  );

export const firstConditions = (wanted: Default): Conditions => ({
  treatmentMinutes: 60,
  numberOfCustomers: 1,
  therapistSelected: firstOffer(wanted).dataTherapistSelected,
  change: 0,
});

/** Whoever treated the customer last is offered too. */
export function withLastTherapist(
  list: readonly NominationChoice[],
  last: LastTherapist | null | undefined,
): readonly NominationChoice[] {
  if (!last?.therapist_id) return list;
  if (list.some(({ therapist_id: id }) => sameId(id, last.therapist_id))) return list;
  const { therapist_id, therapist_name, nomination_fee, therapist_image, therapist_gender } = last;
  const entry: NominationChoice = {
    therapist_id,
    therapist_name: therapist_name || '',
    therapist_type: 'PERSONAL',
    nomination_fee: nomination_fee || 0,
    therapist_image,
    therapist_gender,
  };
  // Who has chosen them can also name nobody again.
  return [...(list.length > 0 ? list : [nobodyNamed]), entry];
}

/** The list's choices; another one than was asked for makes the found time void. */
export const withListed = (
  conditions: Conditions,
  therapistSelected: readonly NominationChoice[],
): Conditions => ({
  ...conditions,
  therapistSelected,
  change:
    conditions.change +
    Number(!isSameChoice(conditions.therapistSelected[0], therapistSelected[0])),
});

/** Whoever doesn't come any more nominates nobody. */
export const withPersons = (conditions: Conditions, numberOfCustomers: number): Conditions => ({
  ...conditions,
  numberOfCustomers,
  therapistSelected: conditions.therapistSelected.map((choice, person) =>
    person < numberOfCustomers ? choice : nobodyNamed,
  ),
  change: conditions.change + 1,
});

export const withTherapist = (
  conditions: Conditions,
  person: number,
  entry: NominationChoice,
): Conditions => ({
  ...conditions,
  therapistSelected: conditions.therapistSelected.map((choice, index) =>
    index === person ? entry : choice,
  ),
  change: conditions.change + 1,
});

const idOf = ({ therapist_type, therapist_id }: NominationChoice) =>
  (therapist_type === 'PERSONAL' && therapist_id) || '';

export function buildFirstReservationQueryString(
  { shopId, record }: TodayShop,
  { treatmentMinutes, numberOfCustomers, therapistSelected }: Conditions,
  reservationStartTime: string,
): string {
  return queryText([
    ['shop_id', shopId],
    ['target_date', getCurrentTimeJP().date],
    ['shop_discount_start_date', record.shop_discount_start_date ?? ''],
    ['shop_discount_end_date', record.shop_discount_end_date ?? ''],
    ['reservation_start_time', reservationStartTime],
    ['treatment_minutes', treatmentMinutes],
    ['number_of_customers', numberOfCustomers],
    ...therapistSelected.slice(0, numberOfCustomers).flatMap((choice, person) =>
      reservationsQuery(person, {
        nomination_type: choice.therapist_type,
        therapist_id: idOf(choice),
        if_use_premium_mattress: 0,
      }),
    ),
  ]);
}

/** An answer for the earliest time; without an entry the shop has none to give. */
export interface Answer {
  /** Number of the change of conditions after which it was asked for. */
  change: number;
  /** The business date it was asked for. */
  date?: string;
  first?: FirstReservationTime;
}

/** "yellow" times have room for a shorter course only, whose id ends with its minutes. */
const shorterCourse = ({ color, product_id }: FirstReservationTime): number =>
  color === 'yellow' ? Number(String(product_id).slice(-3)) || 0 : 0;

/** Its time has come while the screen was open. */
export const isOver = ({ date, first }: Answer): boolean =>
  !!date && !!first?.time && hasPassed(date, first.time);

type ResultState = 'checking' | 'failed' | 'changed' | 'closed' | 'full' | 'found' | 'shorter';

/** What the screen may say about the earliest time, and what can be pressed. */
export function resultOf(answer: Answer | undefined, change: number, hasFailed: boolean) {
  const isCurrent = answer?.change === change && !isOver(answer);
  const isOnline = isTrue(answer?.first?.is_online);
  const minutes = answer?.first ? shorterCourse(answer.first) : 0;
  const stateOf = (): ResultState => {
    if (isCurrent && isOnline) {
      if (!answer.first?.time) return 'full';
      return minutes ? 'shorter' : 'found';
    }
    if (hasFailed) return 'failed';
    if (!answer) return 'checking';
    return isOnline ? 'changed' : 'closed';
  };
  return {
    state: stateOf(),
    /** The length that fits, when it is not the chosen one. */
    minutes,
    /** Nothing for conditions that nobody has asked about. */
    time: isCurrent ? (isOnline && answer.first?.time) || '' : undefined,
    isBookingBlocked: !isCurrent || !isOnline,
    isUpdateDisabled: isCurrent || !(isOnline || hasFailed),
  };
}

/** The earliest time with everybody's nomination. */
export const chosenTime = (
  { record, shopId, shopNo }: TodayShop,
  { treatmentMinutes, numberOfCustomers, therapistSelected }: Conditions,
  found: FirstReservationTime,
): ChosenTime => ({
  shop: { id: shopId, no: shopNo, record },
  date: getCurrentTimeJP().date,
  persons: numberOfCustomers,
  slot: {
    time: found.time,
    treatment_minutes: shorterCourse(found) || treatmentMinutes,
    product_ids: found.product_id,
    color: found.color,
  },
  searchedMinutes: treatmentMinutes,
  nominations: therapistSelected.slice(0, numberOfCustomers),
});

/** What is no longer as it began here, as the shop's page keeps it. All else stays there as it is. */
export function changesOf(
  { treatmentMinutes, numberOfCustomers, therapistSelected }: Conditions,
  wanted: Default,
): Partial<SearchCondition> {
  const first = firstConditions(wanted);
  const isNominationNew = therapistSelected.some(
    (choice, person) => !isSameChoice(choice, first.therapistSelected[person]),
  );
  return {
    ...(treatmentMinutes !== first.treatmentMinutes && {
      coursesMinutes: { treatment_minutes: treatmentMinutes },
    }),
    ...(numberOfCustomers !== first.numberOfCustomers && { numberOfCustomers }),
    ...(isNominationNew && { listTherapist: therapistSelected.slice(0, numberOfCustomers) }),
  };
}

/** The parameters of the week calendar, which knows the nomination of the first person only. */
export function calendarParams(
  { record, shopId, shopNo }: TodayShop,
  { treatmentMinutes, numberOfCustomers, therapistSelected }: Conditions,
) {
  const { date, timeFomat } = getCurrentTimeJP();
  const [first] = therapistSelected;
  const { therapist_type, therapist_name = '' } = first;
  const therapist_id = idOf(first) || undefined;
  const listTherapist = therapist_type === 'NONE' ? [] : [{ therapist_id, therapist_type }];
  const isNominated = therapistSelected.some(({ therapist_type: type }) => type !== 'NONE');
  const condition = {
    targetDate: { targetDateEN: date },
    coursesMinutes: { id: BODY_60_MINUTES, treatment_minutes: treatmentMinutes },
    listTherapist,
    numberOfCustomers,
    availableTime: timeFomat,
  };
  return {
    dataDetail: {
      id: shopId,
      mst_shop_id: shopId,
      shop_id: shopNo,
      shop_name: record.shop_name,
      business_start_time: record.business_start_time,
      business_end_time: record.business_end_time,
      remarks: record.remarks,
      twilio_number: record.twilio_number,
    },
    shop_no: shopNo,
    paramReservation: weekCalendarReservation(condition, shopId, record.business_start_time),
    ...(isNominated &&
      (numberOfCustomers === 1
        ? { tpDefault: { therapist_id, therapist_type, therapist_name } }
        : // The calendar then says that the nomination was dropped.
          { forceShowTpNotAvailable: true })),
  };
}
