import { bodyCourse, personPrice, product } from './catalogue';
import { between, pick } from './random';
import { assign, fixedDay } from './rules';
import { addDays } from './time';
import type { Booking, Customer, Nomination, Shop, World } from './world';

type Habit = {
  customerId: number;
  visits: number;
  /** The one they like best first. */
  shops: string[];
  /** What they had last, and will have again. */
  last?: string[];
  /** Comes again soon, alone or with a friend. */
  comesWith?: 'nobody' | 'friend';
  /** Has been a customer since before the present system. */
  sinceLong?: true;
};

const habits: Habit[] = [
  {
    customerId: 90001,
    visits: 12,
    shops: ['1301', '1301', '1304', '1303'],
    last: [bodyCourse(60)],
  },
  { customerId: 90002, visits: 31, shops: ['1401', '1402'], comesWith: 'nobody' },
  { customerId: 90004, visits: 2, shops: ['2701'] },
  {
    customerId: 90008,
    visits: 4,
    shops: ['1313'],
    // No menu has the neck any more; head and eye mask were options.
    last: [bodyCourse(90), '23105015', '23103015', '29900002'],
    comesWith: 'friend',
    sinceLong: true,
  },
  { customerId: 90009, visits: 3, shops: ['1310'], last: [bodyCourse(45)] },
  { customerId: 90010, visits: 2, shops: ['1312'], last: [bodyCourse(90)] },
];

/** The visits, counted back from the last one, that were not alone, and that have a posted review. */
const WITH_FRIEND = 1;
const POSTED = 2;

const personOf = ({ record }: Customer): Booking['person'] => ({
  customer_name: record.name,
  phone_no: record.phone_no,
  email_address: record.email,
  birth_date: record.birth_date,
  members_card_no: record.members_card_no,
  gender: record.gender === 1 ? 'MALE' : 'FEMALE',
});

/** A treatment of an hour that ends about now. */
const presentBooking = (world: World): Booking => {
  const customer = world.customerById(90007)!;
  const shop = world.shopByNo('1301')!;
  const { date, minutes: now } = world.businessNow();
  const start = Math.max(shop.open, Math.min(now - (now % 15), shop.close) - 60);
  const id = customer.id * 100;
  const productIds = [bodyCourse(60)];
  const nomination: Nomination = { type: 'NONE' };
  return {
    id,
    group: id,
    customerId: customer.id,
    shopId: shop.id,
    date,
    start,
    minutes: 60,
    nomination,
    therapistId: world.therapistsOf(shop).at(-1)!.id,
    status: 'RESERVED',
    productIds,
    mattress: false,
    price: personPrice(shop, productIds, nomination, false),
    coupons: [],
    message: '',
    modified: `${date} 10:00:00`,
    person: personOf(customer),
    isCheckedIn: true,
  };
};

/** Treatments that the customers have had or are having, and reservations of some. */
export const firstBookings = (world: World): Booking[] => [
  ...pastBookings(world),
  presentBooking(world),
];

const EVENING = 19 * 60;

/** The next evening, or the hours before it, at which two therapists are on duty and free. */
const nextFree = (world: World, shop: Shop, minutes: number) => {
  const anybody: Nomination = { type: 'NONE' };
  for (let days = 2; days < 9; days++) {
    const date = addDays(world.startDate, days);
    for (let start = EVENING; start >= shop.open; start -= 15) {
      const therapists = assign(fixedDay(world, shop, date), start, minutes, [anybody, anybody]);
      if (therapists) return { date, start, therapists };
    }
  }
  return undefined;
};

const pastBookings = (world: World): Booking[] =>
  habits.flatMap(({ customerId, visits, shops, last, comesWith, sinceLong }) => {
    const customer = world.customerById(customerId)!;
    return Array.from({ length: visits + (comesWith ? 1 : 0) }, (_, index) => {
      const ahead = index === visits;
      const shop = world.shopByNo(pick(shops, 'shop', customerId, index))!;
      const usual = pick([60, 60, 90, 45], 'minutes', customerId, index);
      const productIds =
        last && (ahead || index === 0)
          ? last
          : index % 5 === 1
            ? [bodyCourse(usual - 15), '23102015']
            : [bodyCourse(usual)];
      const minutes = productIds.reduce((sum, one) => sum + (product(shop, one)?.minutes ?? 0), 0);
      const days = ahead ? 2 : -(9 + index * 13 + between(0, 4, 'day', customerId, index));
      const { date, start, therapists } = (ahead && nextFree(world, shop, minutes)) || {
        date: addDays(world.startDate, days),
        start: EVENING,
        therapists: world.therapistsOf(shop),
      };
      const therapist = therapists[index % 3 === 2 ? 1 : 0];
      const nomination: Nomination =
        index % 4 === 3 ? { type: 'NONE' } : { type: 'PERSONAL', choices: [String(therapist.id)] };
      const id = customerId * 100 + index;
      const booking: Booking = {
        id,
        group: id,
        customerId,
        shopId: shop.id,
        date,
        start,
        minutes,
        nomination,
        therapistId: therapist.id,
        status: 'RESERVED',
        productIds,
        mattress: false,
        price: personPrice(shop, productIds, nomination, false),
        coupons: [],
        message: '',
        modified: `${date} 10:00:00`,
        person: personOf(customer),
        ...(sinceLong &&
          !ahead &&
          index >= visits - 2 && {
            isOld: index === visits - 1 ? 'visit' : 'courses',
          }),
        ...(index === POSTED && {
          review: { id, created: `${date} 21:00:00`, rate: '1', status: '1', is_review_app: '1' },
        }),
      };
      if (ahead ? comesWith !== 'friend' : index !== WITH_FRIEND) return [booking];
      const friend = therapists.find((one) => one.id !== therapist.id)!;
      const companion: Booking = {
        ...booking,
        id: id + 50,
        therapistId: friend.id,
        nomination: { type: 'NONE' },
        price: personPrice(shop, productIds, { type: 'NONE' }, false),
        person: {},
      };
      return [booking, companion];
    }).flat();
  });

/** Whom customers have asked for again and again is among their favourites. */
export const regularTherapists = (bookings: Booking[], customerId: number) => {
  const named = bookings.filter(
    (one) => one.customerId === customerId && one.nomination.type === 'PERSONAL',
  );
  const isSame = (one: Booking, other: Booking) =>
    one.therapistId === other.therapistId && one.shopId === other.shopId;
  return named
    .filter((one, index) => named.findIndex((other) => isSame(one, other)) === index)
    .filter((one) => named.filter((other) => isSame(one, other)).length > 1)
    .map(({ therapistId, shopId }) => ({ therapistId, shopId }));
};
