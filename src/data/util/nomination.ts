import { ChoosePerson } from '@/resources/constants/booking';

const requestNames: Partial<Record<string, string>> = {
  NONE: ChoosePerson.THERAPIST_NAME_NONE,
  MALE: ChoosePerson.THERAPIST_NAME_MALE,
  FEMALE: ChoosePerson.THERAPIST_NAME_FEMALE,
};

/** The name a booking request carries beside its type; a named therapist has one of their own. */
export function nominationName(type: string | undefined): string {
  return requestNames[type ?? ''] ?? '';
}

const labels: Partial<Record<string, string>> = {
  NONE: '指名しない',
  MALE: '男性指名',
  FEMALE: '女性指名',
};

/** What the customer reads of a nomination. */
export function getNameNominationType(type: string | undefined, therapistName = ''): string {
  return labels[type ?? ''] ?? therapistName;
}
