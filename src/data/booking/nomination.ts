import { sameId } from '@/data/util/compare';
import { ChoosePerson } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { Id, Numeric } from '@/types/base';
import type { SearchCondition } from '@/types/booking';
import type { NominationChoice, NominationList } from '@/types/therapist';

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
  if (choices.length === 1) return choices[0].therapist_id || '';
  return choices.map((choice) => choice.therapist_id || choice.therapist_type).join(',');
}

/** "あり" or "なし", as search conditions tell whether somebody is nominated. */
export function haveTherapist(choices: Choices): string {
  return !choices?.length || choices[0].therapist_type === 'NONE'
    ? ChoosePerson.THERAPIST_NOMINATION_NO
    : ChoosePerson.THERAPIST_NOMINATION_YES;
}

/** In a group with nominations each person chooses for themselves, on a screen of its own. */
export const isChosenByEach = (
  condition: Pick<SearchCondition, 'numberOfCustomers' | 'haveTherapist'>,
): boolean =>
  Number(condition.numberOfCustomers) > 1 &&
  condition.haveTherapist === ChoosePerson.THERAPIST_NOMINATION_YES;

const requestNames: Partial<Record<string, string>> = {
  NONE: ChoosePerson.THERAPIST_NAME_NONE,
  MALE: ChoosePerson.THERAPIST_NAME_MALE,
  FEMALE: ChoosePerson.THERAPIST_NAME_FEMALE,
};

/** "指名しない", "男性", "女性", or the name of a therapist. */
export function nominationName(type: string | undefined, therapistName = ''): string {
  return requestNames[type ?? ''] ?? therapistName;
}

/**
 * The label of the first person, or a line for each person of a group in which somebody is nominated.
 * On some screens the first line stands a little apart.
 */
export function groupLabel<P extends { nomination_type?: string }>(
  persons: readonly P[],
  count: Numeric | undefined,
  labelOf: (person: P | undefined) => string,
  firstGap = '  ',
): string {
  const isNominated = persons.some(({ nomination_type: type }) => type && type !== 'NONE');
  if (persons.length < 2 || Number(count) < 2 || !isNominated) return labelOf(persons[0]);
  return persons
    .map((person, index) => `${index + 1}人目${index === 0 ? firstGap : '  '}${labelOf(person)}`)
    .join('\n');
}

const labels: Partial<Record<string, string>> = {
  NONE: t('BlockRecommend.nobody'),
  MALE: t('BlockRecommend.anyMan'),
  FEMALE: t('BlockRecommend.anyWoman'),
};

/** The longer labels: "指名しない", "男性指名", "女性指名", or the name of a therapist. */
export function getNameNominationType(type: string | undefined, therapistName = ''): string {
  return labels[type ?? ''] ?? therapistName;
}

/** What the picker gives when nobody is wanted in particular. */
export const nobody: NominationChoice = { therapist_id: null, therapist_type: 'NONE' };

/** The same as the calendars hold it, with its label. */
export const nobodyNamed: NominationChoice = {
  ...nobody,
  therapist_name: ChoosePerson.THERAPIST_NAME_NONE,
  nomination_fee: 0,
};

/** Several wishes in one, as a reservation carries them. */
export function inOne(choices: readonly NominationChoice[]): NominationChoice {
  if (choices.length === 0) return nobodyNamed;
  return {
    therapist_id: therapistIdToString(choices) || null,
    therapist_type: therapistTypeStr(choices),
    therapist_name: choices
      .map(({ therapist_type: type, therapist_name: name }) => nominationName(type, name))
      .join('、'),
    nomination_fee: choices[0].nomination_fee,
  };
}

/** Which of a customer's wishes a start time fulfils, or all of them where it doesn't tell. */
export const fulfilled = (
  choices: readonly NominationChoice[],
  therapist: Id | null | undefined,
): NominationChoice =>
  choices.find(({ therapist_id: id }) => !!id && sameId(id, therapist)) ?? inOne(choices);

export const findChoice = (choices: Choices, wanted: NominationChoice | null | undefined) =>
  wanted ? choices?.find((choice) => isSameChoice(choice, wanted)) : undefined;

/**
 * Every person's choice after a change of the list: therapists who are not in it any more are
 * replaced by nobody, any man or woman stays.
 */
export function keepOffered(choices: readonly NominationChoice[], list: Choices) {
  const kept = choices.map((choice) =>
    choice.therapist_type !== 'PERSONAL' || findChoice(list, choice) ? choice : nobodyNamed,
  );
  return { choices: kept, isReset: kept.some((choice, person) => choice !== choices[person]) };
}

const MAX_CHOICES = 3;

const isAnyOfSex = ({ therapist_type: type }: NominationChoice) =>
  type === 'MALE' || type === 'FEMALE';

/** One customer's nomination after a tap on an entry of the list. */
export function toggleChoice(
  choices: readonly NominationChoice[],
  tapped: NominationChoice,
): readonly NominationChoice[] {
  const isNobody = choices[0]?.therapist_type === 'NONE';
  if (tapped.therapist_type === 'NONE') return isNobody ? [] : [nobody];
  if (findChoice(choices, tapped)) {
    return choices.filter((choice) => !isSameChoice(choice, tapped));
  }
  const before = isNobody ? [] : choices;
  // "Any man or any woman" would be no nomination at all.
  if (isAnyOfSex(tapped) && before.some(isAnyOfSex)) return choices;
  return [...before.slice(0, MAX_CHOICES - 1), tapped];
}

/** 1 a man, 2 a woman, 0 where it doesn't matter or isn't known. */
export function sexOf(choice: NominationChoice | null | undefined): 0 | 1 | 2 {
  if (choice?.therapist_type === 'MALE') return 1;
  if (choice?.therapist_type === 'FEMALE') return 2;
  const sex = choice?.therapist_type === 'PERSONAL' ? Number(choice.therapist_gender) : 0;
  return sex === 1 || sex === 2 ? sex : 0;
}

/** How many men and women can work at that time; a count that is missing limits nothing. */
export type TherapistCounts = Pick<
  NominationList,
  'male_therapist_count' | 'female_therapist_count'
>;

/**
 * Whether a person of a group can have an entry of the list: a therapist treats one person at a time,
 * and no more persons can ask for a man or a woman than there are. `choices` are those of all persons,
 * `person` counts from 0. A single customer who is to have no limits is asked about without counts.
 */
export function canTake(
  entry: NominationChoice,
  person: number,
  choices: readonly (NominationChoice | null | undefined)[],
  counts: TherapistCounts = {},
): boolean {
  const others = choices.filter((_, index) => index !== person);
  if (entry.therapist_id && others.some((other) => other && isSameChoice(other, entry))) {
    return false;
  }
  const sex = sexOf(entry);
  const count = [undefined, counts.male_therapist_count, counts.female_therapist_count][sex];
  // Whoever has a man already may change to another one.
  if (count === undefined || count === null || sexOf(choices[person]) === sex) return true;
  return others.filter((other) => sexOf(other) === sex).length < Number(count);
}

/** Records of the home's lists call the fee `fee`. */
export const feeOf = (choice: NominationChoice | null | undefined): number =>
  Number(choice?.nomination_fee ?? (choice as { fee?: Numeric } | undefined)?.fee ?? 0) || 0;

/** For any man or any woman. */
const FEE_BY_SEX = 100;

/** The fee of a start time's nomination; not every answer names the one for any man or woman. */
export const usualFee = (fee: Numeric | undefined, type: string | undefined): number =>
  Number(fee) || (type === 'MALE' || type === 'FEMALE' ? FEE_BY_SEX : 0);

/** A person's choice as the fields of their part of a booking. */
export const nominationFields = (choice: NominationChoice) => ({
  nomination_type: choice.therapist_type,
  therapist_id: choice.therapist_type === 'PERSONAL' ? (choice.therapist_id ?? '') : '',
  therapist_name: choice.therapist_name ?? '',
  nomination_name: choice.therapist_name ?? '',
  nomination_fee: feeOf(choice),
});

/** Everybody's part of a booking with their choice; whoever has none nominates nobody. */
export const withNominations = <P extends object>(
  persons: readonly P[],
  choices: readonly NominationChoice[],
) =>
  persons.map((person, index) => ({
    ...person,
    ...nominationFields(choices[index] ?? nobodyNamed),
  }));

/** Whether a therapist has a card to be opened. */
export const hasCard = ({ card_public_info_flag: flag }: { card_public_info_flag?: Numeric }) =>
  [1, 2, 3].includes(Number(flag));

/** The ids of a list's men and women, whether they were chosen or not. */
export function therapistIdsBySex(list: Choices) {
  const idsOf = (sex: number) =>
    (list ?? [])
      .filter(({ gender }) => sameId(gender, sex))
      .flatMap(({ therapist_id: id }) => (id ? [id] : []));
  return { male: idsOf(1), female: idsOf(2) };
}
