import { formatNumberToMoney, formatPhoneNumber, getNumber } from './format';

test.each([
  [1234567, '1,234,567'],
  [1234.5, '1,235'],
  [-2.5, '-3'],
  [-1234, '-1,234'],
  [0.4, '0'],
  ['980', '980'],
  ['12,300', '12,300'],
  [0, 0],
  ['', 0],
  ['none', 0],
  [undefined, 0],
])('%p is written as %p', (amount, text) => {
  expect(formatNumberToMoney(amount)).toBe(text);
});

test('separator and fallback can be chosen', () => {
  expect(formatNumberToMoney(1000000, '.')).toBe('1.000.000');
  expect(formatNumberToMoney(null, ',', '-')).toBe('-');
});

test('formatted texts are read back', () => {
  expect(getNumber('-1,200')).toBe(1200);
  expect(getNumber(undefined)).toBe(0);
  expect(formatPhoneNumber('09012345678')).toBe('09 012 345 678');
  expect(formatPhoneNumber('03-1234-5678')).toBe('03-1234-5678');
});
