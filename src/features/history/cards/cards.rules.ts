import { getTotalTreatmentMinute } from '@/data/util/courses';
import { isArray } from '@/data/util/lists';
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

/** Whom each person has asked for. */
export function wishedNames(reservation: FutureReservation): string[] {
  const { therapists } = reservation;
  const persons: Pick<ReservationTherapist, 'nomination_type' | 'therapist_name'>[] = isArray(
    therapists,
  )
    ? therapists
    : [reservation];
  return persons.map(
    ({ nomination_type: type, therapist_name: name }) =>
      labels[type ?? ''] ?? (name || t('HistoryCard.unknown')),
  );
}

/** One for each person, also for those without an entry. */
const treated = ({ Therapists }: Order): ReservationTherapist[] =>
  (Therapists ?? []).map((one) => one ?? {});

/** Whom each person had, and why: "個人指名(山田 花子)". */
export const treatedBy = (order: Order): string[] =>
  treated(order).map(({ nomination_type: type, therapist_name: name }) => {
    const label = type === 'PERSONAL' ? t('HistoryCard.personal') : (labels[type ?? ''] ?? '');
    return `${label}(${(name ?? '').trim()})`;
  });

export interface Face {
  image?: string | null;
  gender?: Numeric;
}

export const wishedFaces = ({ therapists }: FutureReservation): Face[] =>
  (therapists ?? []).map(({ nomination_type: type, therapist_image: image, gender }) => {
    if (type === 'NONE') return {};
    return { image: type === 'PERSONAL' ? image : undefined, gender };
  });

export const treatedFaces = (order: Order): Face[] =>
  treated(order).map(({ nomination_type: type, therapist_image: image, gender }) => ({
    image: type === 'MALE' || type === 'FEMALE' ? undefined : image,
    gender,
  }));

export const plannedMinutes = ({ reservation_products }: FutureReservation): number =>
  getTotalTreatmentMinute(reservation_products);
