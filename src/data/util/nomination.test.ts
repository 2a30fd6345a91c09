import type { NominationChoice } from '@/types/therapist';
import { haveTherapist, isSameChoice, therapistIdToString, therapistTypeStr } from './nomination';

const none: NominationChoice = { therapist_type: 'NONE', therapist_id: null };
const male: NominationChoice = { therapist_type: 'MALE', therapist_id: null };
const named: NominationChoice = { therapist_type: 'PERSONAL', therapist_id: 12 };

it.each([
  ['nothing', undefined, 'NONE', '', 'なし'],
  ['an empty list', [], 'NONE', '', 'なし'],
  ['nobody', [none], 'NONE', '', 'なし'],
  ['any man', [male], 'MALE', '', 'あり'],
  ['a therapist', [named], 'PERSONAL', 12, 'あり'],
  ['a therapist or any man', [named, male], 'PERSONAL', '12,MALE', 'あり'],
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
