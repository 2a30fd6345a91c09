import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { CheckInReservations, ReservationUpdateAnswer } from '../appTypes';
import { couponsOf, detailsOf, productIdsOf, TAKEN } from '../bookingRequest';
import { bodyCourse } from '../catalogue';
import { businessMinutes, known, Query, wishOf } from '../query';
import { Refusal } from '../refusal';
import { detail, partyOf, startOf, summary } from '../reservations';
import { assign, dayOf } from '../rules';
import { hostOf } from '../shopCards';
import { instantOf, stamp, toTime } from '../time';
import type { Booking, World } from '../world';

type Entry = Record<string, unknown>;

/** Reservations that exist: reading, changing, checking in. */
export const register = (app: FastifyInstance, world: World): void => {
  const find = (id: unknown): Booking =>
    known(
      world.bookings.find((one) => String(one.id) === String(id) && one.status === 'RESERVED'),
      '予約が見つかりませんでした。',
    );

  /** Groups of the customer that are not over, the next one first. */
  const ahead = (
    request: FastifyRequest,
    isAhead = (one: Booking) => !one.payment && !world.isOver(one),
  ): Booking[][] => {
    const id = world.who(request)?.id;
    const groups = new Map<number, Booking[]>();
    for (const one of world.bookings) {
      if (!id || one.customerId !== id || one.status !== 'RESERVED' || !isAhead(one)) continue;
      groups.set(one.group, [...(groups.get(one.group) ?? []), one]);
    }
    return [...groups.values()].sort((a, b) => startOf(a[0]).localeCompare(startOf(b[0])));
  };

  for (const path of ['tm_get_reservation_detail', 'tm_get_reservation_detail_v2']) {
    app.get(`/api/v2/treatment_menu/${path}`, (request) => {
      const booking = find(new Query(request, world).text('reservation_id'));
      if (booking.customerId && booking.customerId !== world.who(request)?.id) {
        throw new Refusal('予約が見つかりませんでした。');
      }
      return detail(world, partyOf(world, booking), hostOf(request));
    });
  }

  app.get('/api/v2/reservations/get_booking_history', (request) =>
    ahead(request).map((party) => summary(world, party, hostOf(request))),
  );
  app.get('/api/v2/reservations/get_nearest_reservation', (request) => ({
    status: 200,
    data: ahead(request).map((party) => ({ reservation_id: party[0].id })),
  }));

  app.get('/api/v2/reservations/get_reservation_checkin', (request): CheckInReservations => {
    const host = hostOf(request);
    const isOpen = (one: Booking) => !one.payment && (one.isCheckedIn || !world.isOver(one));
    return {
      reservation_data: ahead(request, isOpen).map((party) => {
        const [first] = party;
        const shop = world.shopById(first.shopId)!;
        return {
          ...summary(world, party, host),
          reservation_no: `R${first.group}`,
          reservation_status: first.isCheckedIn ? 'CHECKED_IN' : 'RESERVED',
          // By the calendar: the night of the 4th is here the 5th.
          start_datetime: stamp(instantOf(first.date, first.start)),
          shop_id: shop.id,
          shop_no: shop.no,
          is_sco: 1,
        };
      }),
    };
  });

  app.get('/api/v2/reservations/get_history_default.json', (request) => {
    const last = world.visitsOf(world.who(request))[0];
    const minutes = last?.minutes ?? 60;
    return {
      status: 200,
      data: last
        ? {
            available_time: toTime(last.start),
            courses_minutes: { id: bodyCourse(minutes), treatment_minutes: minutes },
          }
        : {},
    };
  });

  // Guests look their reservation up by what they gave with it.
  app.get('/api/v2/reservations/get_future_reservation_list', (request, reply) => {
    const query = new Query(request, world);
    const [phone, email, birth] = ['phone_no', 'email', 'birth_date'].map((one) => query.text(one));
    const found = world.bookings.filter(
      ({ person, status, ...one }) =>
        status === 'RESERVED' &&
        !world.isOver({ person, status, ...one }) &&
        (phone || email) &&
        (!phone || person.phone_no === phone) &&
        (!email || person.email_address === email) &&
        (!birth || String(person.birth_date).startsWith(birth.slice(0, 7))),
    );
    if (!found.length) {
      reply.code(404);
      return { ErrorTitle: '', ErrorDetail: '該当する予約が見つかりませんでした。' };
    }
    return { status_code: 200, data: found.map((one) => ({ reservation_id: one.id })) };
  });

  app.post('/api/v2/reservations/reservation_update', (request): ReservationUpdateAnswer => {
    const body = request.body as Entry & { reservations?: Entry[] };
    const entries = body.reservations ?? [];
    const refuse = (text: string): never => {
      throw new Refusal(text, { title: '予約エラー' });
    };
    if (!entries.length) refuse('予約の内容が正しくありません。');
    const bookings = entries.map((one) => find(one.reservation_id));
    const [first] = bookings;
    if (first.customerId && first.customerId !== world.who(request)?.id) {
      refuse('この予約は変更できません。');
    }
    if (bookings.some((one, i) => one.modified !== String(entries[i].modified))) {
      refuse('予約の内容がほかの画面で変更されています。もう一度開き直してください。');
    }

    const shop = known(world.shopById(first.shopId));
    const date = String(body.target_date || first.date).slice(0, 10);
    const time = String(body.reservation_start_time || toTime(first.start));
    const start = businessMinutes(time.slice(0, 5));
    const minutes = Number(body.treatment_minutes) || first.minutes;
    const wishes = entries.map((one) => wishOf(one.nomination_type, one.therapist_id));
    const moved = date !== first.date || start !== first.start || minutes !== first.minutes;
    const now = world.businessNow();
    if (date < now.date || (date === now.date && start <= now.minutes)) refuse(TAKEN.past);
    if (start < shop.open || start + minutes > shop.close) refuse(TAKEN.closed);

    // Who keeps time and wish keeps the therapist as well.
    const same = (i: number) =>
      !moved && JSON.stringify(wishes[i]) === JSON.stringify(bookings[i].nomination);
    const all = entries.every((_, i) => same(i));
    const days = dayOf(
      world,
      shop,
      date,
      bookings.map((one) => one.id),
    );
    const therapists = all
      ? bookings.map((one) => world.therapistById(one.therapistId)!)
      : assign(days, start, minutes, wishes);
    if (!therapists) return refuse(TAKEN.taken);

    const details = entries.map((one, i) => {
      const products = productIdsOf(one.product_ids);
      return detailsOf(
        shop,
        { ...one, product_ids: products.length ? one.product_ids : { 0: bookings[i].productIds } },
        minutes,
        wishes[i],
      );
    });
    return {
      data: bookings.map((booking, i) => {
        const items = entries[i].reward_items ?? booking.coupons;
        const { kept, dropped } = couponsOf(world, items, minutes, date);
        const { mattress, productIds, price } = details[i];
        Object.assign(booking, {
          date,
          start,
          minutes,
          nomination: wishes[i],
          therapistId: therapists[i].id,
          productIds,
          mattress,
          price,
          coupons: kept,
          message: i === 0 ? String(body.comment ?? booking.message) : booking.message,
          modified: world.changeStamp(),
          person: { ...booking.person, ...entries[i] },
        } satisfies Partial<Booking>);
        return {
          reservation_id: booking.id,
          modified: booking.modified,
          ...(dropped > 0 && { reward_error: true }),
        };
      }),
    };
  });
};
