import { isTrue, sameId } from './compare';

test('ids and flags compare by value', () => {
  expect(sameId(12, '12')).toBe(true);
  expect(sameId(0, '')).toBe(false);
  expect(sameId(undefined, null)).toBe(true);
  expect([1, '1', 'yes', true].every(isTrue)).toBe(true);
  expect([0, '0', 'false', '', null, undefined, false].some(isTrue)).toBe(false);
});
