import type { NominationChoice } from '@/types/therapist';

import {
  canTake,
  haveTherapist,
  isSameChoice,
  keepOffered,
  nobody,
  nobodyNamed,
  therapistIdToString,
  therapistTypeStr,
  toggleChoice,
} from './nomination';

const none: NominationChoice = { therapist_type: 'NONE', therapist_id: null };
const male: NominationChoice = { therapist_type: 'MALE', therapist_id: null };
const female: NominationChoice = { therapist_type: 'FEMALE', therapist_id: null };
const named: NominationChoice = { therapist_type: 'PERSONAL', therapist_id: 12 };

const therapist = (therapist_id: number, therapist_gender: 1 | 2): NominationChoice => ({
  therapist_type: 'PERSONAL',
  therapist_id,
  therapist_gender,
});

it.each([
  ['nothing', undefined, 'NONE', '', 'なし'],
  ['an empty list', [], 'NONE', '', 'なし'],
  ['nobody', [none], 'NONE', '', 'なし'],
  ['any man', [male], 'MALE', '', 'あり'],
  ['a therapist', [named], 'PERSONAL', 12, 'あり'],
  ['a therapist or any man', [named, male], 'PERSONAL', '12,MALE', 'あり'],
  [
    'an id that is an empty text',
    [named, { ...male, therapist_id: '' }],
    'PERSONAL',
    '12,MALE',
    'あり',
  ],
])('%s in a request', (_, choices, type, id, have) => {
  expect(therapistTypeStr(choices)).toBe(type);
  expect(therapistIdToString(choices)).toBe(id);
  expect(haveTherapist(choices)).toBe(have);
});

it('a therapist is the same by number or text, and never any man', () => {
  expect(isSameChoice(named, { ...named, therapist_id: '12' })).toBe(true);
  expect(isSameChoice({ therapist_type: 'MALE' }, male)).toBe(true);
  expect(isSameChoice(none, male)).toBe(false);
});

describe('a tap in the picker', () => {
  const [a, b, c, d] = [1, 2, 3, 4].map((id) => therapist(id, 2));

  it.each([
    ['nobody', [], none, [nobody]],
    ['nobody again', [nobody], none, []],
    ['nobody after therapists', [a, b], none, [nobody]],
    ['a therapist after nobody', [nobody], c, [c]],
    ['a fourth therapist takes the last place', [a, b, c], d, [a, b, d]],
    ['a chosen one, by the text of the id', [a, b, d], { ...b, therapist_id: '2' }, [a, d]],
    ['any woman beside any man', [male], female, [male]],
    ['any man again', [male], male, []],
    ['a therapist beside any man', [a, male], b, [a, male, b]],
    ['any woman with three chosen', [a, male, b], female, [a, male, b]],
  ])('%s', (_, before, tapped, after) => {
    expect(toggleChoice(before, tapped)).toEqual(after);
  });
});

describe('who can take whom in a group', () => {
  const man = therapist(1, 1);
  const otherMan = therapist(2, 1);
  const woman = therapist(3, 2);
  const oneMan = { male_therapist_count: 1, female_therapist_count: '2' };

  it.each([
    ['a therapist whom somebody else has', woman, 1, [woman, none], {}, false],
    ['the therapist one has oneself', woman, 0, [woman, none], {}, true],
    ['any man while the only man is taken', male, 1, [man, none], oneMan, false],
    ['a named man while somebody has any man', man, 1, [male, none], oneMan, false],
    ['another man instead of the own one', otherMan, 0, [male, none], oneMan, true],
    ['a woman while one is left', woman, 1, [female, none], oneMan, true],
    ['nobody', none, 1, [man, none], oneMan, true],
    ['any man where none works', male, 0, [none], { male_therapist_count: 0 }, false],
    ['any man without counts', male, 1, [male, undefined], {}, true],
  ])('%s', (_, entry, person, choices, counts, expected) => {
    expect(canTake(entry, person, choices, counts)).toBe(expected);
  });
});

it('keeps therapists only while the list has them, and any man or woman always', () => {
  const list = [male, named];
  expect(keepOffered([female, therapist(9, 1), named], list)).toEqual({
    choices: [female, nobodyNamed, named],
    isReset: true,
  });
  expect(keepOffered([female, named], list).isReset).toBe(false);
});
