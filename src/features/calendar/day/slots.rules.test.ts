import { setNow } from '@/platform/clock';
import type { SlotDay, SlotPoint } from '@/types/booking';

import { cellOf, slotFace, slotRows, slotType, type SlotConditions } from './slots.rules';

const TODAY = '2027-01-06';
const TOMORROW = '2027-01-07';

const alone: SlotConditions = {
  date: TOMORROW,
  persons: 1,
  isModifying: false,
  leadMinutes: 0,
};
const pair = { ...alone, persons: 2 };

const point = (
  point_time: string,
  slot_time: number,
  more: Partial<SlotPoint> = {},
): SlotPoint => ({
  point_time,
  slot_time,
  slot_time_suggest: { slot_time: 0 },
  is_booking: slot_time > 0,
  cancel_waiting: 1,
  is_disable: false,
  ...more,
});

/** Three start times from 10:00 on, by their places. */
const quarter = (places: number[], more: Partial<SlotPoint> = {}, hour = 10) =>
  places.map((count, index) =>
    point(`${hour}:${index === 0 ? '00' : `0${index * 5}`.slice(-2)}`, count, more),
  );

const other = (slot_time: number) => ({
  slot_time_suggest: { slot_time, treatment_minutes: 45, product_id: '23101045' },
});

/** What the customer sees and the start time behind it. */
function seen(points: SlotPoint[], conditions = alone, isNamed = false) {
  const cell = cellOf(points, conditions);
  const face = slotFace(cell, isNamed);
  const text = face ? `${face.value}${face.unit}` : cell.kind === 'few' ? 'free' : cell.kind;
  return cell.point && text !== 'blank' ? `${text} ${cell.point.point_time}` : text;
}

describe('a quarter of an hour for one person', () => {
  it.each([
    ['the earliest of those with most places', [1, 3, 3], {}, 'free 10:05'],
    ['two places', [0, 2, 1], {}, '2枠 10:05'],
    ['full', [0, 0, 0], {}, 'waiting 10:00'],
    ['full, and nobody can wait', [0, 0, 0], { cancel_waiting: 0 }, 'blank'],
    [
      'full, and the server says nothing of waiting',
      [0, 0, 0],
      { cancel_waiting: undefined },
      'blank',
    ],
    [
      'full, and the server says nothing of other courses',
      [0, 0, 0],
      { slot_time_suggest: undefined },
      'blank',
    ],
    ['free but closed', [3, 3, 3], { cancel_waiting: '0' }, 'blank'],
    [
      'free where the server says nothing of waiting',
      [3, 3, 3],
      { cancel_waiting: undefined },
      'free 10:00',
    ],
    ['not to be chosen', [3, 3, 3], { is_disable: true }, 'blank'],
  ])('%s', (_, places, more, expected) => {
    expect(seen(quarter(places, more))).toBe(expected);
  });

  it('offers a shorter course only where the chosen one never fits', () => {
    const [first, second, third] = quarter([0, 0, 0]);
    const short = [first, { ...second, ...other(2) }, { ...third, ...other(2) }];
    expect(seen(short)).toBe('45分可 10:05');
    expect(seen([...short.slice(0, 2), point('10:10', 1)])).toBe('1枠 10:10');
    expect(slotType(cellOf(short, alone))).toBe('restricted');
  });

  it('shows a ring for a therapist by name, and reports the place all the same', () => {
    expect(seen(quarter([1, 1, 1]), alone, true)).toBe('free 10:00');
    expect(slotType(cellOf(quarter([1, 1, 1]), alone))).toBe('1 left');
  });

  it.each([
    // [now, places at 10:00, 10:05 and 10:10, minutes before]
    ['10:02', [3, 1, 0], 0, '1枠 10:05'],
    ['10:02', [3, 0, 0], 0, 'waiting 10:00'],
    ['10:05', [3, 3, 3], 0, 'free 10:10'],
    ['10:10', [3, 3, 3], 0, 'blank'],
    ['09:50', [3, 3, 1], 15, '1枠 10:10'],
  ])(
    'at %s only what is still to come can be booked: %j',
    (time, places, leadMinutes, expected) => {
      setNow(`${TODAY}T${time}`);
      expect(seen(quarter(places), { ...alone, date: TODAY, leadMinutes })).toBe(expected);
    },
  );

  it('counts the hours after midnight to the evening before', () => {
    const late = quarter([3, 3, 3], {}, 25);
    setNow(`${TOMORROW}T01:02`);
    expect(seen(late, { ...alone, date: TODAY })).toBe('free 25:05');
    setNow(`${TOMORROW}T01:10`);
    expect(seen(late, { ...alone, date: TODAY })).toBe('blank');
  });
});

describe('a quarter of an hour for a group', () => {
  const change = { ...pair, isModifying: true };
  it.each([
    [
      'the first at which all can start',
      [
        [3, false],
        [1, true],
        [3, true],
      ],
      pair,
      'free 10:05',
    ],
    [
      'nobody can start',
      [
        [1, false],
        [1, false],
        [0, false],
      ],
      pair,
      'waiting 10:00',
    ],
    [
      'nobody can start, a reservation is moved',
      [
        [1, false],
        [1, false],
        [0, false],
      ],
      change,
      'blank',
    ],
    [
      'the same with three places',
      [
        [3, false],
        [0, false],
        [0, false],
      ],
      change,
      'free 10:00',
    ],
  ] as const)('%s', (_, starts, conditions, expected) => {
    const points = starts.map(([places, is_booking], index) =>
      point(`10:${['00', '05', '10'][index]}`, places, { is_booking }),
    );
    expect(seen(points, conditions)).toBe(expected);
  });

  it('says that only a shorter course fits, where the chosen one never does', () => {
    const short = quarter([0, 0, 0], { is_booking: true, ...other(2) });
    expect(seen(short, pair)).toBe('45分可 10:00');
    expect(seen([...short.slice(0, 2), point('10:10', 1)], pair)).toBe('free 10:10');
    const apart = short.map((one) => ({ ...one, is_booking: false }));
    expect(seen(apart, change)).toBe('blank');
  });
});

describe('the rows of a day', () => {
  /** Every five minutes from the opening to the closing time, all free. */
  const day = (start: string, end: string): SlotDay => {
    const [from, to] = [start, end].map(
      (time) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3)),
    );
    const list_time = [];
    for (let at = from; at <= to; at += 5) {
      const [hour, minute] = [Math.floor(at / 60), at % 60].map((part) =>
        `${part}`.padStart(2, '0'),
      );
      list_time.push(point(`${hour}:${minute}`, 3));
    }
    return { business_hour_start: start, business_hour_end: end, list_time };
  };
  const drawn = (shop: SlotDay, conditions = alone) =>
    slotRows(shop, conditions).map(
      ({ hour, cells }) =>
        `${hour} ${cells.map(({ kind }) => (kind === 'free' ? 'o' : '-')).join('')}`,
    );

  it('stand at their minutes, whatever the opening time', () => {
    const rows = drawn(day('10:30', '26:00'));
    expect(rows.slice(0, 2)).toEqual(['10 --oo', '11 oooo']);
    expect(rows.at(-1)).toBe('26 o---');
  });

  it('keep their hour when the server leaves one out', () => {
    const shop = day('09:00', '11:45');
    shop.list_time = shop.list_time?.filter(({ point_time }) => !point_time.startsWith('10'));
    expect(drawn(shop)).toEqual(['9 oooo', '10 ----', '11 oooo']);
    expect(drawn({ ...shop, list_time: [] })).toEqual(['9 ----', '10 ----', '11 ----']);
    expect(drawn({ list_time: shop.list_time })).toEqual([]);
    // A closed day may have nulls in place of its hours.
    const closed = { business_hour_start: null, business_hour_end: null, list_time: null };
    expect(drawn(closed as unknown as SlotDay)).toEqual([]);
  });

  it.each([
    ['10:20', 0, '10 -ooo'],
    ['10:55', 0, '10 ----'],
    ['10:56', 0, '11 oooo'],
    ['10:40', 20, '11 oooo'],
    ['08:00', 0, '10 oooo'],
    ['25:30', 0, '25 --oo'],
  ])('begin today at %s, with %i minutes before, at "%s"', (time, leadMinutes, first) => {
    const isNight = time > '24:00';
    setNow(isNight ? `${TOMORROW}T01:30` : `${TODAY}T${time}`);
    expect(drawn(day('10:00', '27:00'), { ...alone, date: TODAY, leadMinutes })[0]).toBe(first);
  });
});
