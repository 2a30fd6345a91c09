import { between, chance, pick } from './random';
import type { Booking, Nomination, Shop, Therapist, World } from './world';

/**
 * Who works when, what is free, and how a place is taken. Shifts and the bookings of passers-by
 * follow from the seed, so they are the same however often they are asked; the bookings of the
 * app's customers stand in `world.bookings`.
 */

export type Span = { start: number; end: number };
export type Party = { shop: Shop; date: string; minutes: number; nominations: Nomination[] };

const overlaps = (a: Span, b: Span) => a.start < b.end && b.start < a.end;

export const shiftOf = (
  world: World,
  therapist: Therapist,
  date: string,
  shop: Shop,
): Span | undefined => {
  if (isClosed(world, shop, date)) return undefined;
  // Whoever works at two shops is at either of them every other day.
  const isAtSecond = therapist.secondShopId !== undefined && Number(date.slice(-2)) % 2 === 1;
  if ((isAtSecond ? therapist.secondShopId : therapist.shopId) !== shop.id) return undefined;
  if (chance(world.seed, 'rest', therapist.id, date) < 0.25) return undefined;
  const length = pick([7, 8, 9], world.seed, 'length', therapist.id, date) * 60;
  const late = chance(world.seed, 'late', therapist.id, date) < 0.5;
  return late
    ? { start: Math.max(shop.open, shop.close - length), end: shop.close }
    : { start: shop.open, end: Math.min(shop.close, shop.open + length) };
};

/** Shops close for maintenance of the building on one day of a season, if at all. */
export const isClosed = (world: World, shop: Shop, date: string): boolean =>
  shop.closedOn.includes(date) || shop.closedUntil > date;

const strangers = (world: World, therapist: Therapist, date: string, shift: Span): Span[] => {
  const spans: Span[] = [];
  let at = shift.start + between(0, 4, world.seed, 'first', therapist.id, date) * 15;
  for (let i = 0; at < shift.end; i++) {
    const minutes = pick([30, 60, 60, 90, 120], world.seed, 'course', therapist.id, date, i);
    if (at + minutes > shift.end) break;
    if (chance(world.seed, 'taken', therapist.id, date, i) < 0.45) {
      spans.push({ start: at, end: at + minutes });
    }
    at += minutes + between(0, 3, world.seed, 'gap', therapist.id, date, i) * 15;
  }
  return spans;
};

export type Day = { therapist: Therapist; shift: Span; taken: Span[] };

const fixedDays = new WeakMap<World, Map<string, Day[]>>();

/** The therapists on duty with the passers-by's bookings; worked out once a shop and day. */
export const fixedDay = (world: World, shop: Shop, date: string): Day[] => {
  let days = fixedDays.get(world);
  if (!days) fixedDays.set(world, (days = new Map()));
  const key = `${shop.id} ${date}`;
  let day = days.get(key);
  if (!day) {
    day = world.therapistsOf(shop).flatMap((therapist) => {
      const shift = shiftOf(world, therapist, date, shop);
      return shift ? [{ therapist, shift, taken: strangers(world, therapist, date, shift) }] : [];
    });
    days.set(key, day);
  }
  return day;
};

/** Bookings listed in `except` count as gone: a customer who moves a booking frees its old place. */
export const dayOf = (
  world: World,
  shop: Shop,
  date: string,
  except: readonly number[] = [],
): Day[] => {
  const own = world.bookings.filter(
    (one) =>
      one.shopId === shop.id &&
      one.date === date &&
      one.status === 'RESERVED' &&
      !except.includes(one.id),
  );
  return fixedDay(world, shop, date).map((day) => ({
    ...day,
    taken: [
      ...day.taken,
      ...own
        .filter((one) => one.therapistId === day.therapist.id)
        .map((one) => ({ start: one.start, end: one.start + one.minutes })),
    ],
  }));
};

const isFreeAt = (day: Day, start: number, minutes: number) => {
  const span = { start, end: start + minutes };
  return (
    day.shift.start <= span.start &&
    span.end <= day.shift.end &&
    !day.taken.some((one) => overlaps(one, span))
  );
};

/** One therapist for each person, in the order of the persons, or undefined when they don't suffice. */
export const assign = (
  days: Day[],
  start: number,
  minutes: number,
  nominations: readonly Nomination[],
): Therapist[] | undefined => {
  const rest = days.filter((day) => isFreeAt(day, start, minutes)).map((day) => day.therapist);
  const chosen: Therapist[] = [];
  // The narrow wishes first, so that "anybody" doesn't take the therapist someone asked for.
  const order = ['PERSONAL', 'MALE', 'FEMALE', 'NONE'];
  const persons = nominations.map((wish, person) => ({ wish, person }));
  persons.sort((a, b) => order.indexOf(a.wish.type) - order.indexOf(b.wish.type));
  for (const { wish, person } of persons) {
    const found = rest.findIndex((one) => suits(one, wish));
    if (found < 0) return undefined;
    chosen[person] = rest.splice(found, 1)[0];
  }
  return chosen;
};

const suits = (therapist: Therapist, { type, choices = [] }: Nomination): boolean => {
  const sex = therapist.sex === 1 ? 'MALE' : 'FEMALE';
  if (type === 'PERSONAL') return choices.includes(String(therapist.id)) || choices.includes(sex);
  return type === 'NONE' || type === sex;
};

type Search = Party & { step?: number; except?: readonly number[]; from?: number; to?: number };

/** Start times in minutes after midnight of the business date; 25:30 is 1530. */
export const free = (world: World, search: Search): number[] => {
  const { shop, date, minutes, nominations, step = 15, except } = search;
  const now = world.businessNow();
  if (date < now.date) return [];
  const first = Math.max(shop.open, search.from ?? 0, date === now.date ? now.minutes + 1 : 0);
  const last = Math.min(shop.close - minutes, search.to ?? Infinity);
  const days = dayOf(world, shop, date, except);
  const times: number[] = [];
  for (let at = Math.ceil(first / step) * step; at <= last; at += step) {
    if (assign(days, at, minutes, nominations)) times.push(at);
  }
  return times;
};

/** How many parties with the same wish could still start at that time. */
export const places = (days: Day[], at: number, minutes: number, wishes: readonly Nomination[]) => {
  let rest = days;
  let count = 0;
  for (;;) {
    const gone = assign(rest, at, minutes, wishes);
    if (!gone) return count;
    count += 1;
    rest = rest.filter((day) => !gone.includes(day.therapist));
  }
};

export type Taken = { bookings: Booking[] } | { refused: 'past' | 'closed' | 'taken' };

export type Details = Pick<
  Booking,
  'customerId' | 'productIds' | 'mattress' | 'price' | 'coupons' | 'message' | 'person'
>;

export type Order = Party & {
  start: number;
  except?: readonly number[];
  /** What the booking carries beside its place: customer, courses, price. */
  details: Details[];
};

/** Checks the place and takes it in one go: of two who want the last one, the second is refused. */
export const book = (world: World, order: Order): Taken => {
  const { shop, date, start, minutes, nominations, except } = order;
  const now = world.businessNow();
  if (date < now.date || (date === now.date && start <= now.minutes)) return { refused: 'past' };
  if (isClosed(world, shop, date) || start < shop.open || start + minutes > shop.close) {
    return { refused: 'closed' };
  }
  const therapists = assign(dayOf(world, shop, date, except), start, minutes, nominations);
  if (!therapists) return { refused: 'taken' };
  const group = world.nextId();
  const bookings = therapists.map((therapist, person): Booking => ({
    ...order.details[person],
    id: world.nextId(),
    group,
    shopId: shop.id,
    date,
    start,
    minutes,
    nomination: nominations[person],
    therapistId: therapist.id,
    status: 'RESERVED',
    modified: world.changeStamp(),
  }));
  world.bookings.push(...bookings);
  return { bookings };
};

export const cancel = (world: World, booking: Booking): void => {
  booking.status = 'CANCELLED';
  booking.modified = world.changeStamp();
};
