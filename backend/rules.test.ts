/*
 * Checks searching, booking and cancelling against worlds whose clock stands still, so the seeded
 * shifts and passers-by come out the same in each run. The helpers build a world at a given
 * Japanese time, an order with defaults, and a booking that must succeed. Each test makes its own
 * world, because book and cancel change it.
 */
import { assign, book, cancel, dayOf, free, places, type Order } from './rules';
import { toMinutes, toTime } from './time';
import { World, type Nomination } from './world';

const NONE: Nomination = { type: 'NONE' };
const details = {
  customerId: null,
  productIds: ['23101060'],
  mattress: false,
  price: 3980,
  coupons: [],
  message: '',
  person: {},
};

const worldAt = (now: string) => new World('velmora', Date.parse(`${now}+09:00`), true);
/**
 * Nominations stand after the spread so that the default survives an explicit undefined. Details
 * get one entry for each person, as book reads them by the person's index.
 */
const order = (world: World, values: Partial<Order> = {}): Order => {
  const nominations = values.nominations ?? [NONE];
  return {
    shop: world.shops[0],
    date: '2027-01-08',
    start: toMinutes('15:00'),
    minutes: 60,
    details: nominations.map(() => details),
    ...values,
    nominations,
  };
};
/**
 * Throws the reason when refused, so a failed preparation shows itself instead of a later
 * expectation.
 */
const taken = (world: World, values?: Partial<Order>) => {
  const result = book(world, order(world, values));
  if ('refused' in result) throw new Error(result.refused);
  return result.bookings;
};

describe('free times', () => {
  it('lose a booked time for everybody and get it back when it is cancelled', () => {
    const world = worldAt('2027-01-06T10:02');
    const { therapist } = dayOf(world, world.shops[0], '2027-01-08')[0];
    // With one therapist as the only choice nobody else can step in, so his bookings alone decide
    // what is free.
    const search = order(world, {
      nominations: [{ type: 'PERSONAL', choices: [String(therapist.id)] }],
    });
    const before = free(world, search);
    const start = before[0];
    const [booking] = taken(world, { ...search, start });

    // The start was the earliest free time, and a start up to 45 minutes later would overlap the
    // hour now booked. So nothing may be left before start + 60.
    expect(free(world, search).filter((at) => at < start + 60)).toEqual([]);
    expect(book(world, { ...search, start: start + 15 })).toEqual({ refused: 'taken' });
    // Whoever moves this booking may still choose a time that overlaps with it.
    expect(free(world, { ...search, except: [booking.id] })).toEqual(before);

    cancel(world, booking);
    expect(free(world, search)).toEqual(before);
  });

  it('give the last place to one of two who want it', () => {
    const world = worldAt('2027-01-06T10:02');
    const days = () => dayOf(world, world.shops[0], '2027-01-08');
    // Looks for a time at which exactly one more party fits, so that the first booking uses up the
    // place.
    const start = free(world, order(world)).find((at) => places(days(), at, 60, [NONE]) === 1)!;

    expect(book(world, order(world, { start }))).toHaveProperty('bookings');
    expect(book(world, order(world, { start }))).toEqual({ refused: 'taken' });
    expect(free(world, order(world))).not.toContain(start);
  });

  it('go on after midnight on the same business date', () => {
    const world = worldAt('2027-01-07T01:30');
    const shop = world.shops.find((one) => one.close === toMinutes('29:00'))!;
    // The clock stands at 1530, so the search begins at 1531 and rounds up to 1545, which is
    // 25:45. The last start is 1740 - 60 = 1680, which is 28:00.
    const times = free(world, order(world, { shop, date: '2027-01-06' })).map(toTime);

    expect(world.businessNow()).toEqual({ date: '2027-01-06', minutes: toMinutes('25:30') });
    expect(times.length).toBeGreaterThan(0);
    expect(times[0] > '25:30').toBe(true);
    expect(times[times.length - 1] <= '28:00').toBe(true);
    // A start equal to the present minute already counts as past.
    expect(book(world, order(world, { shop, date: '2027-01-06', start: 1530 }))).toEqual({
      refused: 'past',
    });
    // This uses the default date, two days on, so the clock plays no part: 1710 + 60 = 1770 lies
    // beyond the close at 1740.
    expect(book(world, order(world, { shop, start: toMinutes('28:30') }))).toEqual({
      refused: 'closed',
    });
  });
});

it('keeps the therapist someone asked for from those who take anybody', () => {
  const world = worldAt('2027-01-06T10:02');
  // Emptying taken on copies leaves the shifts alone to decide and keeps the cached days as they
  // are.
  const days = dayOf(world, world.shops[0], '2027-01-08').map((day) => ({ ...day, taken: [] }));
  // By the latest shift start everybody on duty has begun.
  const start = Math.max(...days.map((day) => day.shift.start));
  const first = assign(days, start, 60, [NONE])![0];
  // The person without a wish comes first on purpose: served in this order, they would get the
  // very therapist the third person asks for.
  const chosen = assign(days, start, 60, [
    NONE,
    { type: first.sex === 1 ? 'MALE' : 'FEMALE' },
    { type: 'PERSONAL', choices: [String(first.id)] },
  ])!;

  expect(chosen[2]).toBe(first);
  expect(chosen[1].sex).toBe(first.sex);
  expect(new Set(chosen).size).toBe(3);
});
