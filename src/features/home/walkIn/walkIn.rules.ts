import { nominationName, usualFee } from '@/data/booking/nomination';
import { sameId } from '@/data/util/compare';
import {
  chosenTime,
  firstConditions,
  type Conditions,
  type TodayShop,
} from '@/features/today/earliest/earliest.rules';
import { t } from '@/resources/translator';
import type { FirstReservationTime } from '@/types/booking';
import type { ChosenTime } from '@/types/bookingRequest';
import type { AvailableTherapistSummary, NominationChoice } from '@/types/therapist';

/** What a customer who stands at a shop can choose; `delay` is in how many minutes they come in. */
export interface WalkInConditions extends Omit<Conditions, 'therapistSelected'> {
  nomination: 'NONE' | 'MALE' | 'FEMALE';
  delay: number;
}

export const usualConditions: WalkInConditions = {
  treatmentMinutes: firstConditions(null).treatmentMinutes,
  numberOfCustomers: 1,
  nomination: 'NONE',
  delay: 0,
  change: 0,
};

interface Option<Value> {
  title: string;
  value: Value;
}

export const courses: Option<number>[] = [45, 60, 90, 120].map((value) => ({
  title: `${value}分`,
  value,
}));
export const persons: Option<number>[] = [1, 2, 3].map((value) => ({ title: `${value}名`, value }));
export const nominations: Option<WalkInConditions['nomination']>[] = [
  { title: t('qrCodeBooking.no'), value: 'NONE' },
  { title: t('qrCodeBooking.male'), value: 'MALE' },
  { title: t('qrCodeBooking.female'), value: 'FEMALE' },
];
export const delays: Option<number>[] = [
  { title: t('qrCodeBooking.now'), value: 0 },
  { title: t('qrCodeBooking.inMinutes', { value: 15 }), value: 15 },
  { title: t('qrCodeBooking.inMinutes', { value: 30 }), value: 30 },
  { title: t('qrCodeBooking.inHours', { value: 1 }), value: 60 },
];

/** Nobody of that sex works today. */
export const isAbsent = (
  type: WalkInConditions['nomination'],
  therapists: AvailableTherapistSummary | undefined,
): boolean => {
  const count = {
    NONE: undefined,
    MALE: therapists?.male_therapist_count,
    FEMALE: therapists?.female_therapist_count,
  }[type];
  // Where it isn't told, there may be somebody.
  return sameId(count, 0);
};

/** What was found, or what to wait for where nothing was. The same nomination is for everybody. */
export function walkInTime(
  shop: TodayShop,
  { nomination, ...conditions }: WalkInConditions,
  found: FirstReservationTime,
): ChosenTime {
  const choice: NominationChoice = {
    therapist_id: null,
    therapist_type: nomination,
    therapist_name: nominationName(nomination),
    // Whoever waits pays for nobody yet.
    nomination_fee: found.time ? usualFee(0, nomination) : 0,
  };
  return {
    ...chosenTime(shop, { ...conditions, therapistSelected: [choice] }, found),
    nominations: [choice],
  };
}
