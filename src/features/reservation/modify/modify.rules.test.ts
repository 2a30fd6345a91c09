import { inOne } from '@/data/booking/nomination';
import { setNow } from '@/platform/clock';
import type { SearchCondition } from '@/types/booking';
import type { ReservationEntry } from '@/types/reservation';
import type { NominationChoice } from '@/types/therapist';
import '@/data/store/store';

import { readReservation } from '../detail/reservation.rules';
import {
  atSlot,
  conditionOf,
  isChanged,
  isPhoneWrong,
  edited,
  offeredBy,
  shortStart,
  slotOf,
  therapistLabel,
  type Edits,
} from './condition.rules';
import { startTimes } from './startTimes.rules';

test.each([
  ['another day', '2027-01-06T10:00', '10:00', '22:00', 23, '10:00', '21:00'],
  ['closing at half past', '2027-01-06T10:00', '10:00:00', '22:30:00', 24, '10:00', '21:30'],
  ['opening at a quarter past', '2027-01-06T10:00', '10:15', '22:00', 23, '10:15', '21:00'],
  ['today before opening', '2027-01-07T08:00', '10:00', '22:00', 22, '10:30', '21:00'],
  ['today at one', '2027-01-07T13:00', '10:00', '22:00', 16, '13:30', '21:00'],
  ['today at half past one', '2027-01-07T13:30', '10:00', '22:00', 15, '14:00', '21:00'],
  ['the last half hour', '2027-01-07T21:10', '10:00', '22:30', 1, '21:30', '21:30'],
  ['after it', '2027-01-07T21:40', '10:00', '22:30', 0, undefined, undefined],
  ['nothing begins at closing', '2027-01-07T22:10', '10:00', '22:30', 0, undefined, undefined],
  ['after midnight', '2027-01-08T01:10', '10:00', '26:00', 1, '25:30', '25:30'],
  ['hours unknown', '2027-01-06T10:00', '10:00', undefined, 0, undefined, undefined],
])('start times: %s', (_, now, opening, closing, count, first, last) => {
  setNow(now);
  const times = startTimes(opening, closing, '2027-01-07');
  expect([times.length, times[0], times.at(-1)]).toEqual([count, first, last]);
});

const sato: ReservationEntry = {
  nomination_type: 'PERSONAL',
  therapist_id: 5,
  therapist_name: '佐藤',
  nomination_fee: 300,
};
const reservationOf = (...persons: ReservationEntry[]) =>
  readReservation({
    number_of_customers: String(persons.length),
    reservations: persons.map((person) => ({
      treatment_start_datetime: '2027-01-07 14:00:00',
      reservation_products: [{ treatment_minutes: '60' }],
      phone_no: '0312345',
      nomination_type: 'NONE' as const,
      ...person,
    })),
  })!;

const slot = (time: string, more: object = {}) => ({
  time,
  color: 'red',
  treatment_minutes: 60,
  nomination_type: 'NONE' as const,
  therapist_id: '',
  ...more,
});

test('only a start time for the whole length is that of the conditions', () => {
  const before = { ...conditionOf(reservationOf({})), availableTime: '9:30' };
  const short = slot('09:30', { color: 'yellow', treatment_minutes: '45' });
  const whole = slot('09:30');
  expect(slotOf([slot('09:00'), short], before)).toBeUndefined();
  expect(slotOf([short, whole], before)).toBe(whole);
  // A tap takes the shorter one.
  const tapped = atSlot(before, short);
  expect(slotOf([whole, short], tapped)).toBe(short);
  expect(tapped.coursesMinutes.treatment_minutes).toBe(45);
});

test('a start time is offered with a nomination of its own', () => {
  const mori: NominationChoice = {
    therapist_type: 'PERSONAL',
    therapist_id: 6,
    therapist_name: '森',
  };
  const before = conditionOf(reservationOf(sato));
  const both = { ...before, listTherapist: [...before.listTherapist, mori] };
  const personal = { nomination_type: 'PERSONAL' };
  const label = (more: object, condition: SearchCondition = both) => {
    const offered = offeredBy(slot('14:00', more), condition);
    return [
      therapistLabel(offered),
      inOne(offered.listTherapist).therapist_id,
      offered.haveTherapist,
    ];
  };
  expect(label({ ...personal, therapist_id: '5,6' })).toEqual(['佐藤、森', '5,6', 'あり']);
  expect(label({ ...personal, therapist_id: '6' })).toEqual(['森', '6', 'あり']);
  expect(label({})).toEqual(['指名しない', null, 'なし']);
  expect(inOne(offeredBy(slot('14:00'), both).listTherapist).nomination_fee).toBe(0);
  expect(label({ nomination_type: 'MALE' })).toEqual(['男性', null, 'あり']);
  const group = conditionOf(reservationOf({}, sato));
  expect(label({}, group)).toEqual(['指名あり', null, 'あり']);
  // Who has just taken it back in the list of therapists.
  const none: NominationChoice = { therapist_type: 'NONE', therapist_id: null };
  expect(label({}, { ...before, listTherapist: [none] })[0]).toBe('指名しない');
});

const nobody = { listTherapist: [], haveTherapist: 'なし' };
test.each<[string, ReservationEntry[], Partial<SearchCondition>, Edits, boolean]>([
  ['nothing', [{}], {}, {}, false],
  ['as many minutes, as a text', [{}], { coursesMinutes: { treatment_minutes: '60' } }, {}, false],
  ['other minutes', [{}], { coursesMinutes: { treatment_minutes: 75 } }, {}, true],
  ['another time', [{}], { availableTime: '14:05' }, {}, true],
  ['another day', [{}], { targetDate: { targetDateEN: '2027-01-08' } }, {}, true],
  ['a message', [{}], {}, { comment: '腰を中心に' }, true],
  ['a message taken back', [{}], {}, { comment: '' }, false],
  ['the mattress', [{ if_use_premium_mattress: 'false' }], {}, { withMattress: true }, true],
  ['the therapist', [sato], {}, {}, false],
  ['no therapist any more', [sato], nobody, {}, true],
  ['a group where each chooses', [{}, sato], {}, {}, true],
  ['a group without wishes any more', [{}, sato], nobody, {}, true],
  ['a group without wishes', [{}, {}], nobody, {}, false],
])('changed: %s', (_, persons, search, edits, expected) => {
  const reservation = reservationOf(...persons);
  expect(isChanged(reservation, { ...conditionOf(reservation), ...search }, edits)).toBe(expected);
});

test('a new phone number needs ten or eleven digits; the booked one counts as it is', () => {
  const reservation = reservationOf({});
  const isWrong = (phoneNo?: string) => isPhoneWrong(reservation, edited(reservation, { phoneNo }));
  expect([undefined, '0312345', '', '031234567', '0312345678', '09012345678'].map(isWrong)).toEqual(
    [false, false, true, true, false, false],
  );
});

test.each([
  ['2027-01-07T10:00', '14:00 今日(1月07日)'],
  ['2027-01-08T01:30', '14:00 今日(1月07日)'],
  ['2027-01-06T10:00', '14:00 明日(1月07日)'],
  ['2027-01-05T10:00', '14:00 木'],
  ['2026-12-31T10:00', '14:00 01/07 木'],
])('at %s the conditions read %s', (now, text) => {
  setNow(now);
  expect(shortStart(conditionOf(reservationOf({})))).toBe(text);
});
