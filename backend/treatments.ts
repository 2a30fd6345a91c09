import type { TherapistReview } from './appTypes';
import { between, chance, pick } from './random';
import { fixedDay } from './rules';
import { addDays } from './time';
import type { Booking, Customer, Shop, Therapist, World } from './world';

/**
 * What the therapists have done in the last four weeks, for passers-by and for the app's customers.
 * Rankings, reviews and the number of favourites follow from it.
 */
export type Treatment = {
  therapist: Therapist;
  shop: Shop;
  date: string;
  start: number;
  /** The customer asked for this therapist. */
  isNamed: boolean;
  /** Passers-by who have the therapist among their favourites since. */
  isFan: boolean;
  review?: TherapistReview;
};

const DAYS = 28;

/** What a customer gets for a review. */
export const REVIEW_POINTS = 10;

const opinions = [
  '力加減がちょうどよく、肩がとても軽くなりました。',
  '話しやすい雰囲気で、リラックスできました。またお願いします。',
  '腰のつらいところをじっくりほぐしてもらえました。',
  '',
  '少し強めでお願いしたら、ていねいに合わせてくれました。',
];

const reviewOf = (therapist: Therapist, date: string, start: number): TherapistReview => {
  const words = [therapist.id, date, start] as const;
  const scores = [1, 2, 3, 4].map((question) => between(3, 5, 'score', question, ...words));
  const comment = pick(opinions, 'opinion', ...words);
  return {
    id: `${therapist.id}-${date}-${start}`,
    customer_name: `${pick(['A', 'K', 'M', 'S', 'T', 'Y'], 'by', ...words)}さん`,
    gender: chance('sex', ...words) < 0.4 ? 1 : 2,
    age: between(2, 6, 'age', ...words) * 10,
    treatment_date: date,
    avg_score: scores.reduce((sum, one) => sum + one, 0) / 4,
    answer_review_1: scores[0],
    answer_review_2: scores[1],
    answer_review_3: scores[2],
    answer_review_4: scores[3],
    comment,
    enable_comment: comment ? 1 : 0,
  };
};

/** What one of the app's customers has said about a visit. */
const reviewOfVisit = (world: World, { id, date, customerId, review }: Booking) => {
  const customer = world.customerById(customerId)?.record;
  const answers = [1, 2, 3, 4].map((question) => Number(review?.[`answer_review_${question}`]));
  const scores = answers.filter((score) => score > 0);
  if (!customer || String(review?.status) !== '1' || scores.length === 0) return undefined;
  const year = Number(customer.birth_date.slice(0, 4));
  return {
    id,
    customer_name: `${String(customer.last_name_kanji).slice(0, 1)}さん`,
    gender: Number(customer.gender),
    age: Math.floor((Number(date.slice(0, 4)) - year) / 10) * 10,
    treatment_date: date,
    avg_score: scores.reduce((sum, one) => sum + one, 0) / scores.length,
    answer_review_1: answers[0] || undefined,
    answer_review_2: answers[1] || undefined,
    answer_review_3: answers[2] || undefined,
    answer_review_4: answers[3] || undefined,
    comment: String(review?.comment ?? ''),
    enable_comment: review?.comment ? 1 : 0,
  };
};

const byShop = new WeakMap<World, Map<Shop, Treatment[]>>();

/** Treatments of passers-by, the newest first; worked out once a shop. */
const ofPassersBy = (world: World, shop: Shop): Treatment[] => {
  let known = byShop.get(world);
  if (!known) byShop.set(world, (known = new Map()));
  let list = known.get(shop);
  if (!list) {
    list = Array.from({ length: DAYS }, (_, ago) => addDays(world.startDate, -1 - ago)).flatMap(
      (date) =>
        fixedDay(world, shop, date).flatMap(({ therapist, taken }) =>
          taken.map(({ start }): Treatment => {
            const words = [therapist.id, date, start] as const;
            const isNamed = chance('named', ...words) < (therapist.rating - 3.6) / 2;
            return {
              therapist,
              shop,
              date,
              start,
              isNamed,
              isFan: isNamed && chance('fan', ...words) < 0.4,
              ...(chance('reviewed', ...words) < 0.2 && {
                review: reviewOf(therapist, date, start),
              }),
            };
          }),
        ),
    );
    known.set(shop, list);
  }
  return list;
};

export const treatmentsAt = (world: World, shop: Shop): Treatment[] => {
  const first = addDays(world.businessNow().date, -DAYS);
  const own = world.bookings
    .filter((one) => one.shopId === shop.id && one.status === 'RESERVED' && world.isOver(one))
    .filter((one) => one.date >= first)
    .map((visit): Treatment => ({
      therapist: world.therapistById(visit.therapistId)!,
      shop,
      date: visit.date,
      start: visit.start,
      isNamed: visit.nomination.type === 'PERSONAL',
      isFan: false,
      review: reviewOfVisit(world, visit),
    }));
  return [...own, ...ofPassersBy(world, shop)];
};

export const likes = (customer: Customer | undefined, therapist: Therapist, shop: Shop): 0 | 1 =>
  customer?.favouriteTherapists.some(
    (one) => one.therapistId === therapist.id && one.shopId === shop.id,
  )
    ? 1
    : 0;

/** How many customers have a therapist among their favourites at a shop. */
export const fans = (world: World, therapist: Therapist, shop: Shop): number =>
  treatmentsAt(world, shop).filter((one) => one.isFan && one.therapist === therapist).length +
  world.customers.filter((customer) => likes(customer, therapist, shop)).length;
