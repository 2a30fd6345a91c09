import { getTotalTreatmentMinute } from '@/data/booking/courses';
import { readStart, startText } from '@/features/reservation/detail/reservation.rules';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import type { FutureReservation, Order, ReservationTherapist } from '@/types/reservation';

/** "05月08日 (水) 14:30~"; empty where the start isn't known. */
export function cardStart(start: string | undefined): string {
  const found = readStart(start);
  return found.date && `${startText(found)}~`;
}

const labels: Partial<Record<string, string>> = {
  NONE: t('HistoryCard.none'),
  MALE: t('HistoryCard.male'),
  FEMALE: t('HistoryCard.female'),
};

/** One for each person, also for those without an entry. */
const personsOf = (therapists: readonly (ReservationTherapist | null)[] | null | undefined) =>
  (therapists ?? []).map((one): ReservationTherapist => one ?? {});

/** Whom each person has asked for. */
export function wishedNames(reservation: FutureReservation): string[] {
  const persons = personsOf(reservation.therapists);
  return (persons.length > 0 ? persons : [reservation]).map(
    ({ nomination_type: type, therapist_name: name }) =>
      labels[type ?? ''] ?? (name || t('HistoryCard.unknown')),
  );
}

/** Whom each person had, and why: "個人指名(山田 花子)". */
export const treatedBy = (order: Order): string[] =>
  personsOf(order.Therapists).map(({ nomination_type: type, therapist_name: name }) => {
    const label = type === 'PERSONAL' ? t('HistoryCard.personal') : (labels[type ?? ''] ?? '');
    return `${label}(${(name ?? '').trim()})`;
  });

export interface Face {
  image?: string | null;
  gender?: Numeric;
}

export const wishedFaces = ({ therapists }: FutureReservation): Face[] =>
  personsOf(therapists).map(({ nomination_type: type, therapist_image: image, gender }) => {
    if (type === 'NONE') return {};
    return { image: type === 'PERSONAL' ? image : undefined, gender };
  });

export const treatedFaces = (order: Order): Face[] =>
  personsOf(order.Therapists).map(({ nomination_type: type, therapist_image: image, gender }) => ({
    image: type === 'MALE' || type === 'FEMALE' ? undefined : image,
    gender,
  }));

export const plannedMinutes = ({ reservation_products }: FutureReservation): number =>
  getTotalTreatmentMinute(reservation_products);
