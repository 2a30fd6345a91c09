import { setNow } from '@/platform/clock';

import {
  comingGroups,
  getDurationTimeBooking,
  indexNearTimeSelected,
  mapTimesAvailable,
  slotMinutes,
} from './slots';

const slots = (...times: string[]) => times.map((time) => ({ time }));

it('puts the times of all groups into one list, the hours after midnight last', () => {
  const groups = [
    { time: ['24:10', '10:00'], color: 'red' },
    { time: ['23:50'], color: 'blue' },
    { color: 'none' } as never,
  ];
  expect(mapTimesAvailable(groups)).toEqual([
    { time: '10:00', color: 'red' },
    { time: '23:50', color: 'blue' },
    { time: '24:10', color: 'red' },
  ]);
});

it('offers no time that has passed, nor a group that has no other', () => {
  setNow('2027-01-07T00:05');
  const groups = [{ time: ['10:00', '24:10'], color: 'red' }, { time: ['24:05'] }];
  expect(comingGroups(groups, '2027-01-06')).toEqual([{ time: ['24:10'], color: 'red' }]);
});

it('scrolls to the last time before the chosen one', () => {
  const list = slots('10:00', '10:15', '10:15', '10:30');
  expect(indexNearTimeSelected('10:20', list)).toBe(1);
  expect(indexNearTimeSelected('09:00', list)).toBe(0);
});

it.each([
  ['starts in the list', '10:15', ['10:15', '10:20']],
  ['is filled up to a first slot that follows shortly', '10:00', ['10:00', '10:05', '10:10']],
  ['starts where nothing is free', '10:17', []],
  ['starts half an hour before the first slot', '09:45', []],
])('a booking that %s', (_, start, times) => {
  const taken = getDurationTimeBooking(slots('10:15', '10:20'), start, 3);
  expect(taken.map(({ time }) => time)).toEqual(times);
});

it.each([
  [{ treatment_minutes: '45', color: 'yellow' }, 45],
  [{ color: 'yellow' }, 30],
  [{ color: 'red', treatment_minutes: 0 }, 60],
  [null, 60],
])('%j lasts %i minutes', (slot, minutes) => {
  expect(slotMinutes(slot, 60)).toBe(minutes);
});
