import type { NominationChoice, NominationList } from './appTypes';
import { chance } from './random';
import { assign, type Day } from './rules';
import type { Customer, Therapist } from './world';

/** How many customers have a therapist among their favourites. */
export const fans = (therapist: Therapist): number => Math.round(chance('fans', therapist.id) * 60);

export const portraitOf = (host: string, therapist: Therapist): string =>
  // Some have no picture; the app draws one of its own.
  therapist.id % 6 === 0 ? '' : `${host}/images/therapists/${therapist.id}.png`;

export const choiceOf = (
  host: string,
  therapist: Therapist,
  customer?: Customer,
): NominationChoice => ({
  therapist_id: therapist.id,
  therapist_type: 'PERSONAL',
  therapist_name: therapist.name,
  nomination_fee: 300,
  therapist_image: portraitOf(host, therapist),
  therapist_gender: therapist.sex,
  gender: therapist.sex,
  card_public_info_flag: therapist.id % 5 === 0 ? 0 : 1,
  is_favorite: customer?.favouriteTherapists.includes(therapist.id) ? 1 : 0,
  number_of_favorite: String(fans(therapist)),
});

const anybody = (
  type: 'NONE' | 'MALE' | 'FEMALE',
  name: string,
  fee: number,
): NominationChoice => ({
  therapist_id: null,
  therapist_type: type,
  therapist_name: name,
  nomination_fee: fee,
});

/** Whom a customer can choose among: anybody, a man, a woman, or one of the therapists. */
export const nominationList = (
  host: string,
  therapists: Therapist[],
  customer?: Customer,
): Required<Omit<NominationList, 'display_button_add_coupon'>> => {
  const men = therapists.filter((one) => one.sex === 1).length;
  const women = therapists.length - men;
  return {
    nomination_list: therapists.length
      ? [
          anybody('NONE', '指名しない', 0),
          ...(men ? [anybody('MALE', '男性', 100)] : []),
          ...(women ? [anybody('FEMALE', '女性', 100)] : []),
          ...therapists.map((one) => choiceOf(host, one, customer)),
        ]
      : [],
    male_therapist_count: men,
    female_therapist_count: women,
  };
};

export const freeTherapists = (days: Day[], start: number, minutes: number): Therapist[] =>
  days
    .filter((day) => assign([day], start, minutes, [{ type: 'NONE' }]))
    .map((day) => day.therapist);
