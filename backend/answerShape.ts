import type { FastifyInstance } from 'fastify';

import { otherFlags } from './data/flags';
import { isYes } from './query';
import { chance } from './random';
import type { World } from './world';

/** What is missing here is null in one answer and left out of another. */
const nullable = new Set(
  `members_card_no reward_items TherapistNomination OrderDetails therapist_image banner_url
  url_for_booking_online_sp`.split(/\s+/),
);

/** Numbers that come as texts in one answer and as numbers in another. */
const mixed: Record<string, string> = {
  'coupons.json': 'id unit',
  'reservations/get_available_shops': 'shop_favorite latitude longitude',
  'reservations/get_reservation_shops': 'shop_favorite latitude longitude',
  'reservations/reservation_update': 'reservation_id',
  'reservations/search_shop': 'shop_favorite latitude longitude',
  'shops/get_available_shops_use_coupon': 'shop_no is_available',
  'therapists/get_info_feature_therapist_step3':
    'answer_review_1 answer_review_2 answer_review_3 answer_review_4',
  'therapists/get_therapist_favorites.json': 'therapist_id shop_no url_type',
  'therapists/get_therapist_history': 'therapist_id shop_no',
  'treatment_menu/get_menu_of_shop.json':
    'id open total_price order_last_price treatment_minutes product_id mst_product_id price',
  'treatment_menu/get_trial_option_of_shop.json': 'id is_combined pm_displayed',
  'treatment_menu/tm_get_reservation_detail':
    'reservation_id category_id latitude longitude members_card_no',
  'treatment_menu/tm_get_reservation_detail_v2': 'reservation_id category_id latitude longitude',
};

const isMissing = (value: unknown) =>
  value === undefined ||
  value === null ||
  value === '' ||
  (Array.isArray(value) && value.length === 0);

const isNumber = (value: unknown) =>
  typeof value === 'number' || (typeof value === 'string' && /^-?\d+(\.\d+)?$/.test(value));

/** Lacks what is null or has nothing in it; null when nothing is left. */
const withoutEmpty = (answer: unknown): unknown =>
  JSON.parse(JSON.stringify(answer), (_, value) =>
    value === null || (typeof value === 'object' && !Object.keys(value).length) ? undefined : value,
  ) ?? null;

/** Gives all successful answers the loose forms of the real ones, the same in each run. */
export const loosenAnswers = (app: FastifyInstance, { seed, flags }: World): void => {
  app.addHook('preSerialization', async (request, reply, payload) => {
    if (!request.url.startsWith('/api/v2/') || reply.statusCode >= 300) return payload;
    const path = request.url.split('?')[0].replace(/^\/api\/v2\/|\/+$/g, '');
    const isMixed = new Set(mixed[path]?.split(' '));
    const heads = (field: string) => chance(seed, path, field) < 0.5;

    const loose = (value: unknown): unknown => {
      if (Array.isArray(value)) return value.map(loose);
      if (!value || typeof value !== 'object') return value;
      return Object.fromEntries(
        Object.entries(value).map(([field, one]) => {
          if (nullable.has(field) && isMissing(one))
            return [field, heads(field) ? null : undefined];
          if (!isMixed.has(field) || !isNumber(one)) return [field, loose(one)];
          return [field, heads(field) ? String(one) : Number(one)];
        }),
      );
    };

    // Where only the success counts, the status line may be all there is.
    const saysNothing = JSON.stringify(payload) === '{"status":200}';
    if (saysNothing && heads('body')) reply.serializer(() => '');
    const answer = loose(payload);
    return isYes({ ...otherFlags, ...flags }.leavesOutEmpty) ? withoutEmpty(answer) : answer;
  });
};
