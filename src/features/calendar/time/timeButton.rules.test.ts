import { Colors } from '@/resources/colors';

import { timeButton } from './timeButton.rules';

it.each([
  ['gray', false, Colors.gray44, undefined],
  ['red', true, Colors.persimmon, undefined],
  ['yellow', true, Colors.turboColor, '45分OK'],
  [undefined, true, Colors.turboColor, undefined],
])('a start time marked %s', (color, isFree, background, note) => {
  expect(timeButton({ color, treatment_minutes: 45 })).toEqual({ isFree, background, note });
});

it('takes half an hour where a shorter course has no length', () => {
  expect(timeButton({ color: 'yellow' }).note).toBe('30分OK');
});
