import type { FastifyInstance } from 'fastify';

import type { ExtensionOffer } from '../appTypes';
import { bodyCourse, categories, MATTRESS, product } from '../catalogue';
import { isYes, known, Query } from '../query';
import { partyOf, productLines } from '../reservations';
import { assign, dayOf } from '../rules';
import { hostOf } from '../shopCards';
import { toTime } from '../time';
import type { Booking, World } from '../world';

const LONGER = 30;

const bodyOf = ({ productIds }: Booking) =>
  productIds.find((id) => id.startsWith(categories[0].id)) ?? '';

/** What a treatment that was just booked could have more: half an hour, or the premium mattress. */
export const register = (app: FastifyInstance, world: World): void => {
  app.get('/api/v2/treatment_menu/tm_get_booking_extend', (request) => {
    const query = new Query(request, world);
    const id = query.text('reservation_id');
    const booking = known(
      world.bookings.find((one) => String(one.id) === id && one.status === 'RESERVED'),
      '予約が見つかりませんでした。',
    );
    const party = partyOf(world, booking);
    const shop = known(world.shopById(booking.shopId));
    const { date, start, minutes, productIds } = booking;
    const priceOf = (product_id: string) => product(shop, product_id)?.price ?? 0;
    const before = party.reduce((sum, one) => sum + one.price, 0);
    const common = {
      current_time_end: toTime(start + minutes),
      total_price_before: before,
      reservation_products_before: productLines(shop, booking),
      target_date: date,
    };
    const span = (at: number | undefined, length: number) =>
      at === undefined ? ['', ''] : [toTime(at), toTime(at + length)];

    const extension = (): ExtensionOffer | null => {
      const body = bodyOf(booking);
      const longer = bodyCourse(Number(body.slice(5)) + LONGER);
      const length = minutes + LONGER;
      // Everybody of a group gets the same course.
      if (!body || length > shop.longest || party.some((one) => bodyOf(one) !== body)) return null;
      const now = world.businessNow();
      const ids = party.map((one) => one.id);
      const days = dayOf(world, shop, date, ids);
      const wishes = party.map((one) => one.nomination);
      const ifFree = (at: number) => {
        const isAhead = date > now.date || at > now.minutes;
        const isOpen = at >= shop.open && at + length <= shop.close;
        return isAhead && isOpen && assign(days, at, length, wishes) ? at : undefined;
      };
      const [earlier, later] = [ifFree(start - LONGER), ifFree(start)];
      if (earlier === undefined && later === undefined) return null;
      const [extend_start_time_before, extend_end_time_before] = span(earlier, length);
      const [extend_start_time_after, extend_end_time_after] = span(later, length);
      return {
        ...common,
        images: `${hostOf(request)}/images/offers/longer.png`,
        extend_minutes: LONGER,
        extend_start_time_before,
        extend_end_time_before,
        extend_start_time_after,
        extend_end_time_after,
        total_price_after: before + party.length * (priceOf(longer) - priceOf(body)),
        reservation_products_after: productLines(shop, {
          ...booking,
          productIds: productIds.map((one) => (one === body ? longer : one)),
        }),
        treatment_minutes: length,
      };
    };

    const mattress = (): ExtensionOffer | null => {
      const without = party.filter((one) => !one.mattress).length;
      if (!isYes(query.text('extend_premium_mattress')) || !without) return null;
      const [first, last] = span(start, minutes);
      return {
        ...common,
        images: `${hostOf(request)}/images/offers/mattress.png`,
        is_applicable_premium_mattresses: true,
        extend_start_time_before: first,
        extend_end_time_before: last,
        extend_start_time_after: first,
        extend_end_time_after: last,
        total_price_after: before + without * priceOf(MATTRESS),
        reservation_products_after: productLines(shop, { ...booking, mattress: true }),
        treatment_minutes: minutes,
      };
    };

    return { status: 200, data: extension(), data_premium_mattress: mattress() };
  });

  app.post('/api/v2/treatment_menu/tm_update_booking_extend', () => ({ status: 200 }));
};
