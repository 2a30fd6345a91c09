import { Colors } from '@/resources/colors';

import { timeButton } from './timeButton.rules';

it.each([
  ['gray', 60, false, Colors.gray44, undefined],
  ['red', 45, true, Colors.persimmon, undefined],
  ['red', 30, true, Colors.persimmon, '45分'],
  ['yellow', 60, true, Colors.turboColor, '45分OK'],
  [undefined, undefined, true, Colors.turboColor, undefined],
])('a start time marked %s, after a search for %s', (color, searched, isFree, background, note) => {
  const slot = { color, treatment_minutes: '45' };
  expect(timeButton(slot, searched)).toEqual({ isFree, background, note });
});

it('takes half an hour where a shorter course has no length', () => {
  expect(timeButton({ color: 'yellow' }, 60).note).toBe('30分OK');
});
