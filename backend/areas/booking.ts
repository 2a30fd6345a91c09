/*
 * Answers the requests around a reservation, from checking a time to booking and cancelling it.
 * All state lives in the world object that register is given; the handlers keep nothing between
 * calls. The checking routes turn the query into a shop, a start in minutes and wishes, ask assign
 * whether these fit into the day, and describe the result through verified. A time that was
 * checked can still be refused later, because confirm_booking tests its own input and then goes
 * through book, which has the last word. Cancelling works on the group that was booked together.
 */
import type { FastifyInstance } from 'fastify';

import type { DuplicateReservation, VerifiedTime } from '../appTypes';
import { couponsOf, detailsOf, TAKEN } from '../bookingRequest';
import { bodyCourse, nominationFee } from '../catalogue';
import { businessMinutes, known, Query, wishOf } from '../query';
import { Refusal } from '../refusal';
import { nominationName, partyOf, startOf } from '../reservations';
import { assign, book, cancel, dayOf } from '../rules';
import { lengthAt, remarksOf } from '../shopCards';
import { isDate, japaneseDate, toTime } from '../time';
import type { Booking, Customer, Nomination, Shop, World } from '../world';

/**
 * The values are unknown on purpose of the type: each one has to go through String, Number or a
 * lookup before use.
 */
type Entry = Record<string, unknown>;

/**
 * A length is accepted when lengthAt gives back the very same number; any other result means that
 * the shop doesn't do this length, and the request ends here.
 */
const refuseLength = (shop: Shop, minutes: number): void => {
  if (lengthAt(shop, minutes) === minutes) return;
  throw new Refusal(`この店舗では${minutes}分の施術をご予約いただけません。`, {
    title: '予約エラー',
  });
};

/** Checks a time, warns of a second reservation, and books. */
export const register = (app: FastifyInstance, world: World): void => {
  // Describes one possible reservation in the two forms that the app reads. Just the first wish of
  // a party is passed in, so name and fee are that person's, while people carries the size of the
  // party.
  const verified = (
    shop: Shop,
    date: string,
    start: number,
    minutes: number,
    people: number,
    wish: Nomination,
  ): VerifiedTime => {
    // A name is looked up for a PERSONAL wish alone, and for its first choice. The id below joins
    // all choices, so the choices 12 and 15 become "12,15".
    const therapist = wish.type === 'PERSONAL' ? world.therapistById(wish.choices?.[0]) : undefined;
    const id = wish.choices?.join(',') ?? '';
    // Without a choice the id is null in the search conditions but an empty text in the time item.
    // The name differs as well: undefined, which JSON leaves out, against an empty text.
    return {
      searchConditonObj: {
        targetDate: { targetDateEN: date, targetDateJP: japaneseDate(date) },
        coursesMinutes: { id: bodyCourse(minutes), treatment_minutes: minutes },
        listTherapist: [
          {
            therapist_id: id || null,
            therapist_type: wish.type,
            therapist_name: therapist?.name,
            nomination_fee: nominationFee(wish),
          },
        ],
        numberOfCustomers: people,
        availableTime: toTime(start),
        haveTherapist: wish.type === 'NONE' ? 'なし' : 'あり',
      },
      reservableTimeItem: {
        time: toTime(start),
        treatment_minutes: minutes,
        nomination_type: wish.type,
        therapist_id: id,
        therapist_name: therapist?.name ?? '',
        nomination_fee: nominationFee(wish),
        product_ids: bodyCourse(minutes),
        shop_id: shop.id,
      },
      remarks: remarksOf(shop),
    };
  };

  /** The customer's own reservation at that time, if there is one. */
  const sameTime = (customer: Customer | undefined, date: string, start: number, except = 0) => {
    // The whole group of the excepted reservation is passed over, not just the one booking, so
    // that a party being changed doesn't clash with its own members.
    const moved = world.bookings.find((one) => one.id === except)?.group;
    // Two spans overlap when each starts before the other ends. The new one is taken as 60 minutes
    // long: with a start of 600, a booking at 630 clashes, one at 660 doesn't, and neither does
    // one from 540 to 600. Without a customer nothing matches.
    return world.bookings.find(
      (one) =>
        customer &&
        one.customerId === customer.id &&
        one.status === 'RESERVED' &&
        one.group !== moved &&
        one.date === date &&
        one.start < start + 60 &&
        start < one.start + one.minutes,
    );
  };
  const spanText = (one: Booking) =>
    `${japaneseDate(one.date)} ${toTime(one.start)} ～${toTime(one.start + one.minutes)}`;

  app.get('/api/v2/reservations/verify_reservation_time', (request) => {
    const query = new Query(request, world);
    const shop = query.shop();
    const persons = query.persons();
    // A missing time counts as minute 0, which for today ends in the refusal for past times.
    const start = query.time() ?? 0;
    // Who asks for less than the shop does is told what it has.
    const minutes = Math.max(query.number('treatment_minutes', 60), shop.shortest);
    // Comes after the raise to the shop's shortest length: where that is 60, a wish for 30 is
    // tested as 60 instead of being turned away.
    refuseLength(shop, minutes);
    const date = query.date();
    const now = world.businessNow();
    // Dates are compared as texts, which works as long as both have the year first and padded
    // numbers. The current minute is already too late.
    if (date < now.date || (date === now.date && start <= now.minutes)) {
      throw new Refusal(TAKEN.past);
    }
    const wishes = persons.map((person) => person.wish);
    // The wishes of all persons go in together, since each may fit alone while the party doesn't.
    if (!assign(dayOf(world, shop, date), start, minutes, wishes)) throw new Refusal(TAKEN.taken);
    const data = verified(shop, date, start, minutes, persons.length, wishes[0]);
    return { status: 200, data };
  });

  // An overlap is a normal answer here, not a refusal. Passing reservation_id keeps a reservation
  // that is being changed from being reported as its own duplicate.
  app.get('/api/v2/reservations/check_duplicate_reservations', (request) => {
    const query = new Query(request, world);
    const other = sameTime(
      world.who(request),
      query.date(),
      query.time() ?? 0,
      query.number('reservation_id'),
    );
    const data: DuplicateReservation = {
      isMessage: !!other,
      message: other ? spanText(other) : '',
      reservation_id: other?.id,
      isConfirm: !!other,
    };
    return { status: 200, data };
  });

  // Takes the first match, so it gives the latest visit only as long as visitsOf lists the newest
  // first.
  const lastAt = (customer: Customer | undefined, shop: Shop) =>
    world
      .visitsOf(customer)
      .find((one) => one.shopId === shop.id && one.nomination.type === 'PERSONAL');

  app.get('/api/v2/reservations/get_last_therapist_reservation', (request) => {
    const query = new Query(request, world);
    const [shop, customer] = [query.shop(), world.who(request)];
    const [date, start] = [query.date(), query.time() ?? 0];
    const minutes = query.number('treatment_minutes', 60);
    const last = lastAt(customer, shop);
    const wish = wishOf('PERSONAL', last?.therapistId);
    // Without an earlier visit this stops before assign. If there is none, or the therapist
    // doesn't fit in, the answer falls back to a wish of type NONE.
    const free = last && assign(dayOf(world, shop, date), start, minutes, [wish]);
    const data = verified(shop, date, start, minutes, 1, free ? wish : { type: 'NONE' });
    const other = sameTime(customer, date, start);
    // The refusal carries the checked time too, which is why data is built before the overlap is
    // looked for.
    if (other) throw new Refusal({ data, data_duplicate: spanText(other) });
    return { status: 200, data };
  });

  app.get('/api/v2/therapists/get_last_treatment_therapist.json', (request) => {
    const last = lastAt(world.who(request), new Query(request, world).shop());
    const therapist = world.therapistById(last?.therapistId);
    return {
      status: 200,
      data: therapist
        ? {
            therapist_id: therapist.id,
            therapist_name: therapist.name,
            nomination_fee: 300,
            therapist_image: '',
            therapist_gender: therapist.sex,
          }
        : null,
    };
  });

  app.get('/api/v2/customers/check_customer_confirm', (request) => {
    const customer = world.who(request);
    // Somebody unknown gets an empty id and counts as confirmed; 0 goes out only while termsOpen
    // is set.
    const data = { customer: { id: customer?.id ?? '', is_confirm: customer?.termsOpen ? 0 : 1 } };
    return { status: 200, data };
  });
  app.post('/api/v2/customers/add_customer_confirm', (request) => {
    const { id } = request.body as Entry;
    // Clearing termsOpen is what makes check_customer_confirm answer 1 from now on.
    known(world.customerById(id), 'お客様の情報が見つかりませんでした。').termsOpen = false;
    return { status: 200 };
  });

  // Hands out a fresh id and stores nothing about the action.
  app.post('/api/v2/reservations/reservation_app_action', () => ({
    status: 200,
    data: { id: world.nextId() },
  }));
  app.post('/api/v2/reservations/push_notification_batch', () => ({ status: 200 }));

  app.post('/api/v2/reservations/confirm_booking.json', (request) => {
    const body = request.body as Entry & { reservations?: Entry[] };
    const shop = known(world.shopById(body.shop_id));
    const customer = world.who(request);
    const entries = body.reservations ?? [];
    const date = String(body.target_date ?? '').slice(0, 10);
    const time = String(body.reservation_start_time ?? '');
    const minutes = Number(body.treatment_minutes);
    // A missing length becomes NaN, which is caught here together with 0. The time needs a colon
    // but may go on after the minutes: "9:30" and "10:00:00" pass, "930" doesn't.
    if (!entries.length || !isDate(date) || !/^\d{1,2}:\d{2}/.test(time) || !minutes) {
      throw new Refusal('予約の内容が正しくありません。', { title: '予約エラー' });
    }
    // A guest has no customer and so passes the first test; the two tests of the shop hold for
    // everybody.
    if (customer?.state === 'blacklisted' || !shop.online || shop.urlType !== 1) {
      throw new Refusal('この店舗はアプリからご予約いただけません。', { title: '予約エラー' });
    }
    refuseLength(shop, minutes);
    // Nominations and details run in the order of the entries, one per person; book gets them as
    // parallel lists, so neither may be filtered or sorted alone.
    const nominations = entries.map((one) => wishOf(one.nomination_type, one.therapist_id));
    const details = entries.map((one, person) =>
      detailsOf(shop, one, minutes, nominations[person], customer),
    );
    // Coupons are read from the first entry. If one of them can't be used, the whole booking is
    // refused, so nobody is booked at another price than expected.
    const { kept, dropped } = couponsOf(world, entries[0].reward_items, minutes, date);
    if (dropped) {
      throw new Refusal('選択したクーポンはご利用いただけません。', { title: '予約エラー' });
    }
    details[0].coupons = kept;
    details[0].message = String(body.comment ?? '');

    const start = businessMinutes(time);
    const result = book(world, { shop, date, start, minutes, nominations, details });
    // book answers either with bookings or with a reason, which is a key of TAKEN. The mail comes
    // after this line, so that a refused booking sends none.
    if ('refused' in result) throw new Refusal(TAKEN[result.refused], { title: '予約エラー' });
    world.mails.push({
      to: String(entries[0].email_address || customer?.record.email || ''),
      title: 'ご予約を承りました',
      text: `${shop.name} ${startOf(result.bookings[0]).slice(0, 16)} ${minutes}分 ${nominationName(world, result.bookings[0])}`,
      at: world.stampNow(),
    });
    return { status: 200, reservations: result.bookings.map(({ id }) => ({ id })) };
  });

  app.post('/api/v2/reservations/reservation_cancel', (request) => {
    const { reservation_id } = request.body as Entry;
    // Compared as texts, so the id may arrive as a number or as a text.
    const booking = known(
      world.bookings.find((one) => String(one.id) === String(reservation_id)),
      '予約が見つかりませんでした。',
    );
    if (booking.customerId && booking.customerId !== world.who(request)?.id) {
      throw new Refusal('この予約はキャンセルできません。');
    }
    if (booking.status === 'CANCELLED') {
      throw new Refusal('この予約はすでにキャンセルされています。');
    }
    if (world.isOver(booking)) throw new Refusal('終了した予約はキャンセルできません。');
    // Who booked takes the others along; they can stay away one by one.
    const group = partyOf(world, booking);
    // Compares objects, so partyOf has to give the world's own bookings with the booker first. In
    // a party of three, cancelling the first ends all three, cancelling the second just that one.
    const party = booking === group[0] ? group : [booking];
    for (const one of party) cancel(world, one);
    return {
      status: 200,
      data: {
        reservations: party.map((one) => ({
          mst_shop_id: one.shopId,
          shop_name: world.shopById(one.shopId)?.name,
          treatment_start_datetime: startOf(one),
          reservation_products: [{ treatment_minutes: one.minutes }],
          therapist_id: one.therapistId,
          therapist_gender: world.therapistById(one.therapistId)?.sex,
        })),
      },
    };
  });
};
