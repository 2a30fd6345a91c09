import { emptyRegistry, newMemberOf } from './registry.rules';

const sent = (values: object) => newMemberOf({ ...emptyRegistry, ...values });

test.each([
  [1970, '--', '1920-01-01'],
  ['1970', '--', '1920-01-01'],
  ['----', '--', ''],
  [1985, '--', ''],
  [1985, 4, '1985-4-1'],
  [1970, 11, '1970-11-1'],
])('year %s and month %s are sent as "%s"', (value_year, value_month, date) =>
  expect(sent({ value_year, value_month }).posCustomer.birth_date).toBe(date),
);

test('only an empty phone field counts as no phone', () => {
  const phone = (phone_no: string) => sent({ phone_no }).posCustomer.phone_no;
  expect(phone('')).toBe('00000000000');
  expect(phone('０９０-1234-5678')).toBe('09012345678');
  expect(phone('090x')).toBe('090x');
});
