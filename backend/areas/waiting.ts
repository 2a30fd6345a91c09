/*
 * Keeps customers' wishes for times that were full and works out, when the app asks, whether one
 * has opened. Wishes live in an array in memory and are added, changed and deleted through the
 * routes. Nothing watches the bookings: the popup route runs opened over the customer's unhandled
 * wishes on each call. An offer keeps coming back until its wish is flagged as handled, and
 * changing the wish makes it eligible again.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { CancelWaitingOffer, CancelWaitingRecord } from '../appTypes';
import { bodyCourse, nominationFee } from '../catalogue';
import { businessMinutes, known, Query, wishOf } from '../query';
import { free } from '../rules';
import { hostOf, shopCommon } from '../shopCards';
import { toTime } from '../time';
import type { Nomination, World } from '../world';

/**
 * A stored wish: the record the app sends, plus its owner and whether its offer has been dealt
 * with.
 */
type Request = CancelWaitingRecord & { customer_id?: unknown; handled?: boolean };

/** Wishes for times that were full, and the offers that follow when one of them opens. */
export const register = (app: FastifyInstance, world: World): void => {
  const requests: Request[] = [];
  const ownerOf = (request: FastifyRequest) => world.who(request)?.id;

  // Returns the stored object itself, not a copy, so callers can change it in place or locate it
  // by identity. Ids are compared as text because the body may carry either form.
  const find = (request: FastifyRequest) => {
    const { id } = request.body as Request;
    return known(
      requests.find((one) => String(one.id) === String(id)),
      'キャンセル待ちの設定が見つかりませんでした。',
    );
  };
  // Suffixes of the three time windows a wish can hold, in order of preference.
  const keys = ['', '_2', '_3'] as const;

  app.post('/api/v2/reservations/add_reservation_waiting.json', (request) => {
    const body = request.body as Request;
    const owner = ownerOf(request);
    const same = requests.some(
      (one) => one.customer_id === owner && String(one.shop_id) === String(body.shop_id),
    );
    // One wish per customer and shop; the outcome is told by status_code in the body.
    if (same) return { status_code: 400, message: 'この店舗にはすでにキャンセル待ちがあります。' };
    // The server's values come after the spread so that they win over fields of the same name in
    // the body.
    requests.push({
      ...body,
      id: world.nextId(),
      customer_id: owner,
      modified: world.changeStamp(),
    });
    return { status_code: 200 };
  });
  app.post('/api/v2/reservations/update_reservation_waiting_by_shop', (request) => {
    const old = find(request);
    // Fields that are not sent keep their old values. The id is put back after the body, and
    // handled is cleared so that the changed wish can bring an offer again.
    Object.assign(old, request.body, { id: old.id, modified: world.changeStamp(), handled: false });
    return { status: 200 };
  });
  app.post('/api/v2/reservations/delete_reservation_waiting_by_shop', (request) => {
    requests.splice(requests.indexOf(find(request)), 1);
    return { status: 200 };
  });
  app.get('/api/v2/reservations/get_reservation_waiting_by_shop', (request) => {
    const shop = new Query(request, world).text('shop_id');
    const owner = ownerOf(request);
    // The check on owner keeps a guest, whose id is undefined, from matching a wish stored without
    // an owner.
    const own = requests.find(
      (one) => owner && one.customer_id === owner && String(one.shop_id) === shop,
    );
    return { status: 200, data: own ?? null };
  });

  /** The first wished time that has become free. */
  const opened = (one: Request): number | undefined => {
    const shop = world.shopById(one.shop_id);
    if (!shop || !one.target_date) return undefined;
    // A list of therapists such as '12,15' is searched as a personal nomination, whatever type was
    // stored.
    const several = String(one.therapist_id ?? '').includes(',');
    const wish = wishOf(several ? 'PERSONAL' : one.nomination_type, one.therapist_id);
    // A missing, zero or unreadable number counts as one person. The wish applies to the first;
    // companions take anybody.
    const people = Math.max(1, Number(one.number_of_customers) || 1);
    const nominations = Array.from({ length: people }, (_, i): Nomination =>
      i ? { type: 'NONE' } : wish,
    );
    const times = free(world, {
      shop,
      date: String(one.target_date).slice(0, 10),
      minutes: Number(one.treatment_minutes) || 60,
      nominations,
      step: 5,
    });
    // An earlier window beats an earlier time: with windows 18:00–19:00 and then 12:00–13:00, and
    // 12:30 and 18:30 free, the result is 18:30.
    return keys
      .flatMap((key) => {
        const from = one[`reservation_start_time${key}`];
        // Without an end the window is the single start time.
        const until = one[`reservation_end_time${key}`] ?? from;
        if (!from || !until) return [];
        return times.filter((at) => businessMinutes(from) <= at && at <= businessMinutes(until));
      })
      .at(0);
  };

  app.get('/api/v2/reservations/get_popup_reservation_waiting', (request) => {
    const owner = ownerOf(request);
    const data = requests.flatMap((one): CancelWaitingOffer[] => {
      const start = owner && one.customer_id === owner && !one.handled ? opened(one) : undefined;
      const shop = world.shopById(one.shop_id);
      // Compared with undefined because a start is a number, and 0 would also be falsy.
      if (start === undefined || !shop) return [];
      const minutes = Number(one.treatment_minutes) || 60;
      const type = one.nomination_type ?? 'NONE';
      const wish = wishOf(type, one.therapist_id);
      // Therapists that world no longer knows are left out of the names. For PERSONAL these names
      // also serve as the label of the nomination.
      const therapists = wish.choices?.flatMap((id) => world.therapistById(id)?.name ?? []) ?? [];
      return [
        {
          id: one.id!,
          shop_id: shop.id,
          shop_name: shop.name,
          shop_detail: {
            ...shopCommon(shop, { host: hostOf(request) }),
            id: shop.id,
            shop_id: shop.no,
          },
          target_date: one.target_date,
          reservation_start_time: toTime(start),
          treatment_minutes: minutes,
          number_of_customers: one.number_of_customers,
          nomination_type: type,
          nomination_type_name:
            { NONE: '指名しない', MALE: '男性', FEMALE: '女性', PERSONAL: '' }[type] ||
            therapists.join('、'),
          nomination_fee: nominationFee(wish),
          therapist_id: one.therapist_id || null,
          therapist_name: therapists.join('、'),
          product_ids: bodyCourse(minutes),
        },
      ];
    });
    return { status: 200, data };
  });
  app.post('/api/v2/reservations/update_flag_reservation_waiting', (request) => {
    find(request).handled = true;
    return { status: 200 };
  });
};
