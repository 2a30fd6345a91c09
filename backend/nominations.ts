import type { FastifyRequest } from 'fastify';

import type { NominationChoice, NominationList } from './appTypes';
import { assign, type Day } from './rules';
import { hostOf } from './shopCards';
import { fans, likes } from './treatments';
import type { Customer, Shop, Therapist, World } from './world';

export const portraitOf = (host: string, therapist: Therapist): string =>
  // Some have no picture; the app draws one of its own.
  therapist.id % 6 === 0 ? '' : `${host}/images/therapists/${therapist.id}.png`;

const choiceOf = (
  world: World,
  shop: Shop,
  therapist: Therapist,
  host: string,
  customer: Customer | undefined,
): NominationChoice => ({
  therapist_id: therapist.id,
  therapist_type: 'PERSONAL',
  therapist_name: therapist.name,
  nomination_fee: 300,
  therapist_image: portraitOf(host, therapist),
  therapist_gender: therapist.sex,
  gender: therapist.sex,
  card_public_info_flag: therapist.id % 5 === 0 ? 0 : 1,
  is_favorite: likes(customer, therapist, shop),
  number_of_favorite: String(fans(world, therapist, shop)),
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
  world: World,
  request: FastifyRequest,
  shop: Shop,
  therapists: Therapist[],
): Required<Omit<NominationList, 'display_button_add_coupon'>> => {
  const host = hostOf(request);
  const customer = world.who(request);
  const men = therapists.filter((one) => one.sex === 1).length;
  const women = therapists.length - men;
  return {
    nomination_list: therapists.length
      ? [
          anybody('NONE', '指名しない', 0),
          ...(men ? [anybody('MALE', '男性', 100)] : []),
          ...(women ? [anybody('FEMALE', '女性', 100)] : []),
          ...therapists.map((one) => choiceOf(world, shop, one, host, customer)),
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
