import type { BookingParams } from '@/types/bookingRequest';
import type { NominationChoice } from '@/types/therapist';

import {
  checkQuery,
  conflictLines,
  factsOfBooking,
  nominatedUpdate,
  reservedChoices,
  type GroupUpdate,
} from './group.rules';

const nobody: NominationChoice = {
  therapist_type: 'NONE',
  therapist_id: null,
  therapist_name: '指名しない',
  nomination_fee: 0,
};
const man: NominationChoice = {
  therapist_type: 'MALE',
  therapist_id: null,
  therapist_name: '男性',
  nomination_fee: 500,
};
const named = (therapist_id: number | string, therapist_name: string): NominationChoice => ({
  therapist_type: 'PERSONAL',
  therapist_id,
  therapist_name,
  nomination_fee: 300,
});
const sato = named(57, '佐藤');
const mori = named(58, '森');
const list = [nobody, man, sato, mori];

const slot = (reservableTimeItem: object): BookingParams => ({
  dataApiConfirmBooking: {
    shop_id: 43,
    target_date: '2027-01-08',
    reservation_start_time: '25:05',
    max_pax: 2,
  },
  searchCondition: {
    reservableTimeItem: { product_ids: '23101060', ...reservableTimeItem },
    searchConditonObj: { coursesMinutes: { treatment_minutes: 90 } },
  },
});

it.each([
  [{ treatment_minutes: 60, color: 'yellow' }, 60],
  [{ color: 'yellow' }, 30],
  [{ color: 'red' }, 90],
])('the minutes of a start time %j', (time, minutes) => {
  expect(factsOfBooking(slot(time)).minutes).toBe(minutes);
});

it('asks for everybody in their order, and names a reservation that is being changed', () => {
  const facts = factsOfBooking(slot({ treatment_minutes: 60 }));
  const start =
    'shop_id=43&target_date=2027-01-08&reservation_start_time=25:05&treatment_minutes=60' +
    '&product_ids[]=23101060&number_of_customers=2';
  expect(checkQuery(facts, [nobody, sato])).toBe(`${start}&therapist_ids[]=&therapist_ids[]=57`);
  expect(checkQuery(facts, [man, sato], 900)).toBe(
    `${start}&reservation_id=900&therapist_ids[]=MALE&therapist_ids[]=57`,
  );
});

it('finds the nominations of a reservation, unless name or fee have changed', () => {
  const before = ({
    therapist_type,
    therapist_id,
    therapist_name,
    nomination_fee,
  }: NominationChoice) => ({
    product_ids: {},
    therapist_type_modify: therapist_type,
    therapist_id_modify: therapist_id && String(therapist_id),
    therapist_name_modify: therapist_name,
    nomination_fee_modify: nomination_fee && String(nomination_fee),
  });
  const update: GroupUpdate = {
    query: 'shop_id=43',
    reservations: [sato, man, nobody, { ...mori, nomination_fee: 200 }, named(99, '辞めた人')].map(
      before,
    ),
  };
  expect(reservedChoices(update, list)).toEqual([sato, man, nobody, undefined, undefined]);

  const sent = nominatedUpdate({ ...update, reservations: update.reservations.slice(0, 2) }, [
    man,
    mori,
  ]);
  expect(sent).not.toHaveProperty('query');
  expect(sent.reservations).toEqual([
    expect.objectContaining({
      nomination_type: 'MALE',
      therapist_id: '',
      nomination_name: '男性 (500円)',
    }),
    expect.objectContaining({
      nomination_type: 'PERSONAL',
      therapist_id: 58,
      nomination_name: '森 (300円)',
    }),
  ]);
});

describe('who has to choose again', () => {
  const taken = (one: NominationChoice, nomination_fee?: number) => ({
    therapist_id: String(one.therapist_id),
    therapist_name: one.therapist_name,
    nomination_fee,
  });
  it.each([
    [
      'by person, with the fee if there is one',
      [taken(sato, 500), taken(mori)],
      [sato, nobody, mori],
      ['1人目: 佐藤(+500円)', '3人目: 森'],
    ],
    ['a therapist listed twice', [taken(sato), taken(sato)], [sato, mori], ['1人目: 佐藤']],
    ['nobody whom anybody chose', [taken(named(1, '他'))], [sato, mori], []],
  ])('%s', (_, therapists, choices, lines) => {
    expect(conflictLines(therapists, choices)).toEqual(lines);
  });
});
