import { bodyCourse, FOR_RUNNERS, MATTRESS, personPrice, product } from './catalogue';
import { applies, couponById } from './coupons';
import { isYes, known } from './query';
import { Refusal } from './refusal';
import type { Details } from './rules';
import type { Customer, Nomination, Shop, World } from './world';

export const TAKEN = {
  past: 'この時間はすでに過ぎています。ほかの時間をお選びください。',
  closed: 'この時間は営業時間外です。ほかの時間をお選びください。',
  taken: 'この時間は、ほかのお客様の予約が入りました。ほかの時間をお選びください。',
};

type Entry = Record<string, unknown>;

/** Ids of a map of products; a value can be a list. */
export const productIdsOf = (map: unknown): string[] => [
  ...new Set(
    Object.values((map as Record<string, unknown>) ?? {})
      .flat()
      .filter((id) => id !== null && id !== undefined && id !== '')
      .map(String),
  ),
];

/** What a person of a request books, and what it costs. */
export const detailsOf = (
  shop: Shop,
  entry: Entry,
  minutes: number,
  wish: Nomination,
  customer?: Customer,
): Details => {
  const given = productIdsOf(entry.product_ids);
  const productIds = given.length ? given : [bodyCourse(minutes)];
  const lines = productIds.map((id) =>
    known(product(shop, id), '選択したメニューは、この店舗ではご利用いただけません。'),
  );
  const sum = lines.reduce((total, line) => total + (line.minutes ?? 0), 0);
  if (sum !== minutes) {
    throw new Refusal(`メニューの時間(${sum}分)が、ご予約の時間(${minutes}分)と合いません。`);
  }
  const mattress = isYes(entry.if_use_premium_mattress) || productIds.includes(MATTRESS);
  return {
    customerId: customer?.id ?? null,
    productIds,
    mattress,
    price:
      personPrice(shop, productIds, wish, mattress) +
      (isYes(entry.if_use_university_option) ? FOR_RUNNERS : 0),
    coupons: [],
    message: '',
    person: entry,
  };
};

/** The coupons of a request that can be used, as the reservation carries them. */
export const couponsOf = (world: World, items: unknown, minutes: number, date: string) => {
  const asked = (items as Entry[] | undefined) ?? [];
  const kept = asked.flatMap((one) => {
    const kind = couponById(one.reward_item_id);
    if (!kind || !applies(world, kind, minutes, date)) return [];
    return {
      ...one,
      name: kind.name,
      unit: kind.unit,
      value: kind.value,
      is_applicable_to_total_number_of_treatment_minutes: kind.overall ? 1 : 0,
    };
  });
  return { kept, dropped: asked.length - kept.length };
};
