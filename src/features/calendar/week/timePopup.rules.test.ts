import { addMinutes } from '@/data/util/businessTime';
import { setNow } from '@/platform/clock';

import { timeBlocks, withPassed } from './timePopup.rules';

const from = (first: string, count: number, color = 'red') =>
  Array.from({ length: count }, (_, index) => ({ time: addMinutes(first, index * 5), color }));

it.each([
  ['free all the time', '13:30', from('13:00', 19), ['13:00 ... 13:25', '13:30 ... 13:55']],
  ['free a little later', '10:00', from('10:15', 9), ['10:00 . 10:05 . 10:10 . 10:15 ... 10:25']],
  [
    'free a little later, across the hour',
    '12:15',
    from('12:00', 9),
    ['11:45 . 11:50 . 11:55 . 12:00 ... 12:10', '12:15 ... 12:40'],
  ],
  ['after midnight', '24:30', from('24:00', 12), ['24:00 ... 24:25', '24:30 ... 24:55']],
  ['long before the first one', '10:00', from('10:30', 9), []],
  ['without any', '10:00', [], []],
])('the times around a half hour: %s', (_, start, slots, expected) => {
  const drawn = timeBlocks(slots, start).map((block) => {
    const taken = block.slots.filter(({ color }) => color === 'gray').map(({ time }) => time);
    const free = block.slots.filter(({ color }) => color !== 'gray');
    return [...taken, `${free[0].time} ... ${free.at(-1)?.time}`].join(' . ');
  });
  expect(drawn).toEqual(expected);
});

it('closes the times that pass while they are in sight', () => {
  setNow('2027-01-06T13:07');
  const colours = (date: string) => withPassed(from('13:00', 3), date).map(({ color }) => color);
  expect(colours('2027-01-06')).toEqual(['gray', 'gray', 'red']);
  expect(colours('2027-01-07')).toEqual(['red', 'red', 'red']);
});
