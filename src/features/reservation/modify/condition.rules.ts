import dayjs from 'dayjs';

import {
  haveTherapist,
  inOne,
  isChosenByEach,
  nobodyNamed,
  nominationName,
} from '@/data/booking/nomination';
import { slotMinutes, type Slot } from '@/data/booking/slots';
import {
  generateDayString,
  getSortDayJP,
  hasPassed,
  nearDay,
  padded,
} from '@/data/util/businessTime';
import { isTrue, sameId } from '@/data/util/compare';
import { ChoosePerson } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { SearchCondition } from '@/types/booking';
import type { RewardItem } from '@/types/coupon';
import type { NominationChoice } from '@/types/therapist';

import { areSameCoupons } from '../coupons';
import { isNominated, type Reservation } from '../detail/reservation.rules';

/*
 * What a reservation is to become, as the conditions of a search: those of the reservation itself, or
 * those that the customer has searched with, and then the start time that is tapped.
 */

/** Stands for the course where no length was chosen from the list. */
const ANY = '1';

export function conditionOf(reservation: Reservation): SearchCondition {
  const { first, reservations, numberOfCustomers, date, time, minutes } = reservation;
  const therapist_type = first.nomination_type ?? 'NONE';
  return {
    targetDate: { targetDateEN: date, targetDateJP: date },
    coursesMinutes: { id: ANY, treatment_minutes: minutes },
    listTherapist: [
      {
        therapist_id: therapist_type === 'PERSONAL' ? first.therapist_id : null,
        therapist_type,
        therapist_name: nominationName(therapist_type, first.therapist_name),
        nomination_fee: first.nomination_fee,
      },
    ],
    numberOfCustomers,
    availableTime: time,
    haveTherapist: reservations.some(isNominated)
      ? ChoosePerson.THERAPIST_NOMINATION_YES
      : ChoosePerson.THERAPIST_NOMINATION_NO,
  };
}

const isGroup = ({ numberOfCustomers }: SearchCondition) => Number(numberOfCustomers) > 1;

/** The same conditions at a start time of the row, for as long as a treatment can take there. */
export const atSlot = (condition: SearchCondition, slot: Slot): SearchCondition => ({
  ...condition,
  availableTime: slot.time,
  coursesMinutes: {
    id: ANY,
    treatment_minutes: slotMinutes(slot, condition.coursesMinutes.treatment_minutes),
  },
});

/** The start time of the row that the conditions name. One for a shorter treatment is another. */
export function slotOf(slots: readonly Slot[], condition: SearchCondition): Slot | undefined {
  const minutes = Number(condition.coursesMinutes.treatment_minutes);
  const time = padded(condition.availableTime);
  return slots.find((slot) => slot.time === time && slotMinutes(slot, minutes) === minutes);
}

/** The conditions with the nomination that their start time is offered with. */
export function offeredBy(slot: Slot, condition: SearchCondition): SearchCondition {
  const { nomination_type: therapist_type = 'NONE' } = slot;
  const therapist_id = therapist_type === 'PERSONAL' ? slot.therapist_id : null;
  const asked = inOne(condition.listTherapist);
  if (asked.therapist_type === therapist_type && sameId(asked.therapist_id, therapist_id)) {
    return condition;
  }
  const known = condition.listTherapist.find((one) => sameId(one.therapist_id, therapist_id));
  const choice: NominationChoice = {
    therapist_id,
    therapist_type,
    therapist_name: nominationName(therapist_type, known?.therapist_name),
    nomination_fee: asked.nomination_fee,
  };
  const listTherapist = [therapist_type === 'NONE' ? nobodyNamed : choice];
  return {
    ...condition,
    listTherapist,
    haveTherapist: isGroup(condition) ? condition.haveTherapist : haveTherapist(listTherapist),
  };
}

export const therapistLabel = (condition: SearchCondition): string =>
  isChosenByEach(condition)
    ? t('modifyBooking.nominated')
    : (inOne(condition.listTherapist).therapist_name ?? '');

/** "10月5日 木曜日 14:00" */
export const startText = ({ targetDate: { targetDateEN: date }, availableTime }: SearchCondition) =>
  `${dayjs(date).format('M月D日')} ${getSortDayJP(date)}曜日 ${availableTime ?? ''}`;

/** The same in short: "14:00 今日(10月05日)", "14:00 木", "14:00 10/20 金". */
export function shortStart({
  targetDate: { targetDateEN: date },
  availableTime = '',
}: SearchCondition) {
  const text = generateDayString(date, availableTime);
  return nearDay(date, availableTime) ? `${text}(${dayjs(date).format('M月DD日')})` : text;
}

/** What the customer has entered beside the conditions; what is left alone stays as it is booked. */
export interface Edits {
  comment?: string;
  phoneNo?: string;
  withMattress?: boolean;
  /** Sent as soon as they are chosen, and again with whatever is sent after a refusal. */
  coupons?: RewardItem[];
}

export const edited = ({ first }: Reservation, edits: Edits): Required<Edits> => ({
  comment: edits.comment ?? first.message_to_shop ?? '',
  phoneNo: edits.phoneNo ?? first.phone_no ?? '',
  withMattress: edits.withMattress ?? isTrue(first.if_use_premium_mattress),
  coupons: edits.coupons ?? first.reward_items ?? [],
});

/** A number that was booked with counts, however long it is. */
export const isPhoneWrong = ({ first }: Reservation, { phoneNo }: Required<Edits>): boolean =>
  phoneNo !== (first.phone_no ?? '') && !/^\d{10,11}$/.test(phoneNo);

function hasOtherNomination(reservation: Reservation, condition: SearchCondition): boolean {
  // Who of a group wants whom is only known on their own screen.
  if (isGroup(condition)) {
    return isChosenByEach(condition) || reservation.reservations.some(isNominated);
  }
  const { nomination_type = 'NONE', therapist_id } = reservation.first;
  const choice = inOne(condition.listTherapist);
  return (
    choice.therapist_type !== nomination_type ||
    (nomination_type === 'PERSONAL' && !sameId(choice.therapist_id, therapist_id))
  );
}

/** Whether there is anything to send. */
export function isChanged(
  reservation: Reservation,
  condition: SearchCondition,
  edits: Edits,
): boolean {
  const before = edited(reservation, {});
  const now = edited(reservation, edits);
  return (
    hasOtherNomination(reservation, condition) ||
    condition.targetDate.targetDateEN !== reservation.date ||
    padded(condition.availableTime) !== reservation.time ||
    Number(condition.coursesMinutes.treatment_minutes) !== reservation.minutes ||
    now.comment !== before.comment ||
    now.phoneNo !== before.phoneNo ||
    now.withMattress !== before.withMattress ||
    !areSameCoupons(now.coupons, before.coupons)
  );
}

export const isOver = ({ targetDate, availableTime = '' }: SearchCondition): boolean =>
  hasPassed(targetDate.targetDateEN, availableTime);
