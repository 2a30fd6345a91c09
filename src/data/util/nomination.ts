import { ChoosePerson } from '@/resources/constants/booking';
import type { Id } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';
import { sameId } from './compare';

/*
 * One customer's nomination is a list of up to three choices. An empty list, or one that begins with
 * "NONE", nominates nobody.
 */

type Choices = readonly NominationChoice[] | null | undefined;

export const isSameChoice = (one: NominationChoice, other: NominationChoice): boolean =>
  one.therapist_type === other.therapist_type && sameId(one.therapist_id, other.therapist_id);

/** The list as the `nomination_type` of a request. */
export function therapistTypeStr(choices: Choices): NominationChoice['therapist_type'] {
  if (!choices?.length) return 'NONE';
  return choices.length === 1 ? choices[0].therapist_type : 'PERSONAL';
}

/** The list as the `therapist_id` of a request, such as 12 or "12,MALE". */
export function therapistIdToString(choices: Choices): Id {
  if (!choices?.length) return '';
  if (choices.length === 1) return choices[0].therapist_id ?? '';
  return choices.map((choice) => choice.therapist_id ?? choice.therapist_type).join(',');
}

/** "あり" or "なし", as search conditions tell whether somebody is nominated. */
export function haveTherapist(choices: Choices): string {
  return !choices?.length || choices[0].therapist_type === 'NONE'
    ? ChoosePerson.THERAPIST_NOMINATION_NO
    : ChoosePerson.THERAPIST_NOMINATION_YES;
}

const requestNames: Partial<Record<string, string>> = {
  NONE: ChoosePerson.THERAPIST_NAME_NONE,
  MALE: ChoosePerson.THERAPIST_NAME_MALE,
  FEMALE: ChoosePerson.THERAPIST_NAME_FEMALE,
};

/** "指名しない", "男性", "女性", or the name of a therapist. */
export function nominationName(type: string | undefined, therapistName = ''): string {
  return requestNames[type ?? ''] ?? therapistName;
}

const labels: Partial<Record<string, string>> = {
  NONE: '指名しない',
  MALE: '男性指名',
  FEMALE: '女性指名',
};

/** The longer labels: "指名しない", "男性指名", "女性指名", or the name of a therapist. */
export function getNameNominationType(type: string | undefined, therapistName = ''): string {
  return labels[type ?? ''] ?? therapistName;
}
