import { setNow } from '@/platform/clock';

import { dateChips, dayColor } from './dateChips.rules';

const line = (today: string, chosen: string, own?: string) =>
  dateChips(today, chosen, own)
    .map(({ day_name = '', date, selected }) => `${day_name}${date.slice(5)}${selected ? '*' : ''}`)
    .join(' ');

test.each([
  ['Wednesday', '2027-01-06T10:00', '2027-01-06', '今日01-06* 明日01-07 土曜01-09 '],
  ['Wednesday after midnight', '2027-01-07T00:30', '2027-01-06', '今日01-06* 木曜01-07 土曜01-09 '],
  ['Friday', '2027-01-08T10:00', '2027-01-08', '今日01-08* 明日01-09 日曜01-10 '],
  ['Saturday', '2027-01-09T10:00', '2027-01-09', '今日01-09* 明日01-10 土曜01-16 '],
  ['Sunday', '2027-01-10T10:00', '2027-01-10', '今日01-10* 明日01-11 土曜01-16 '],
])('%s offers the next weekend day after tomorrow', (_, now, today, expected) => {
  setNow(now);
  expect(line(today, today)).toBe(expected);
});

test('another date goes to the last chip, which keeps it when a nearer day is chosen', () => {
  expect(line('2027-01-06', '2027-01-16')).toBe('今日01-06 明日01-07 土曜01-09 01-16*');
  expect(line('2027-01-06', '2027-01-07', '2027-01-16')).toBe(
    '今日01-06 明日01-07* 土曜01-09 01-16',
  );
  expect(line('2027-01-06', '2027-01-05', '2027-01-05')).toBe('今日01-06* 明日01-07 土曜01-09 ');
});

test('holidays are red, also on a Saturday', () => {
  const colors = ['2027-01-07', '2027-01-08', '2027-01-09', '2027-01-10'].map((date) =>
    dayColor(date, ['2027-01-07']),
  );
  expect(colors).toEqual(['#FF0000', undefined, '#346CCB', '#FF0000']);
  expect(dayColor('2027-01-09', ['2027-01-09'])).toBe('#FF0000');
});
