import { setNow } from '@/platform/clock';

import { timeBlocks } from './timeBlocks.rules';

const day = { startTime: '10:00', endTime: '22:00', date: '2027-01-07', minutes: 60, lead: 0 };
/** First and last time to book, and how many half hours there are. */
const extent = (change: Partial<typeof day>) => {
  const blocks = timeBlocks({ ...day, ...change });
  const free = blocks.flatMap(({ items }) => items.filter(({ active }) => active));
  return [free[0]?.time, free.at(-1)?.time, blocks.length];
};

test.each([
  ['the last start leaves room for the course', {}, ['10:00', '21:00', 23]],
  ['also for an odd closing', { endTime: '22:45' }, ['10:00', '21:45', 24]],
  ['nothing before an odd opening', { startTime: '10:15' }, ['10:15', '21:00', 23]],
  [
    'nothing in a day without hours',
    { startTime: '00:00', endTime: '00:00' },
    [undefined, undefined, 0],
  ],
])('%s', (_, change, expected) => {
  expect(extent(change)).toEqual(expected);
});

test.each([
  ['2027-01-07T14:07', 30, ['14:40', '21:00', 14]],
  ['2027-01-08T01:10', 0, ['25:15', '26:00', 3]],
])('today at %s a time is more than %i minutes ahead', (now, lead, expected) => {
  setNow(now);
  expect(extent({ lead, endTime: lead ? '22:00' : '27:00' })).toEqual(expected);
});
