/*
 * Answers over HTTP when a shop can take a booking, how many places are left and who is on duty.
 * The routes about times turn the request into an Asked, load the day with dayOf and then try one
 * start after another. Lists with colours go through starts and groups, while the slot and
 * calendar routes count places themselves. Nothing is kept between requests, so an answer reflects
 * world and its business clock at that moment.
 */
import type { FastifyInstance } from 'fastify';

import type {
  CalendarWeek,
  FirstReservationTime,
  ReservableTimeGroup,
  SlotDay,
  WatchableTimes,
} from '../appTypes';
import { bodyCourse, nominationFee } from '../catalogue';
import { nominationList } from '../nominations';
import { isYes, known, Query } from '../query';
import { assign, type Day, dayOf, isClosed, places } from '../rules';
import { hostOf, lengthAt } from '../shopCards';
import { addDays, toTime } from '../time';
import type { Nomination, Shop, World } from '../world';

/** Shorter courses that are offered where the chosen one does not fit. */
const shorter = (shop: Shop, minutes: number): number[] =>
  [minutes - 15, minutes - 30, 30].filter(
    (one, i, all) => one >= Math.max(30, shop.shortest) && all.indexOf(one) === i,
  );

/**
 * A question about times once the query is read. asked passes minutes through lengthAt, so the
 * value may differ from the one requested, and colours are judged against this value. wishes holds
 * one entry per person.
 */
type Asked = {
  shop: Shop;
  date: string;
  minutes: number;
  wishes: Nomination[];
  except?: number[];
  step: number;
};

export const register = (app: FastifyInstance, world: World): void => {
  // Dates compare as text, which follows the calendar in year-month-day form. The current minute
  // already counts as past: at 600 a start at 600 is gone, and 605 can still be taken.
  const isPast = (date: string, at: number) => {
    const now = world.businessNow();
    return date < now.date || (date === now.date && at <= now.minutes);
  };

  const asked = (query: Query, shop: Shop): Asked => ({
    shop,
    date: query.date(),
    minutes: lengthAt(shop, query.number('treatment_minutes', 60)),
    wishes: query.persons().map((person) => person.wish),
    except: query.replaced(),
    step: query.number('minutes_interval', 5),
  });

  /** Every start time of a day with the longest course that fits, if any does. */
  const starts = ({ shop, date, minutes, wishes, except, step }: Asked) => {
    // Loaded once, because all starts and lengths below are tried against the same day.
    const days = dayOf(world, shop, date, except);
    // A treatment has to end by closing time, and assign has to find an arrangement for all wishes
    // together.
    const fits = (at: number, length: number) =>
      at + length <= shop.close && !!assign(days, at, length, wishes);
    const found: { at: number; minutes?: number }[] = [];
    // The last start tried lies at least 30 minutes before closing, since shorter offers nothing
    // below 30. With closing at 1200 that is 1170.
    for (let at = shop.open; at <= shop.close - 30; at += step) {
      if (isPast(date, at)) continue;
      // The chosen length goes first, so it wins wherever it fits. For 60 the order is 60, 45, 30,
      // or just 60, 45 in a shop whose shortest is 45. A start where none fits is still recorded,
      // with minutes undefined, and ends up in the gray group.
      const length = [minutes, ...shorter(shop, minutes)].find((one) => fits(at, one));
      found.push({ at, minutes: length });
    }
    return found;
  };

  /** Red times take the chosen course, yellow ones a shorter one, gray ones are full. */
  const groups = (question: Asked, withFull = true): ReservableTimeGroup[] => {
    // The first person's wish fills the nomination fields for the whole party; the other wishes
    // count only in the search. This needs at least one person in the question.
    const [wish] = question.wishes;
    const all = starts(question);
    // One group per length, in the order in which the lengths first appear in the day, so no
    // colour has a fixed position. Asked for 60, starts of 45 and 30 make two separate yellow
    // groups, and the gray group reports 60.
    const lengths = [...new Set(all.map((one) => one.minutes))];
    return lengths
      .filter((length) => length || withFull)
      .map((length) => ({
        time: all.filter((one) => one.minutes === length).map((one) => toTime(one.at)),
        color: !length ? 'gray' : length === question.minutes ? 'red' : 'yellow',
        treatment_minutes: length ?? question.minutes,
        product_ids: bodyCourse(length ?? question.minutes),
        nomination_type: wish.type,
        therapist_id: wish.choices?.join(',') ?? '',
        nomination_fee: nominationFee(wish),
      }));
  };

  app.get('/api/v2/treatment_menu/get_all_times_of_shop', (request) => {
    const query = new Query(request, world);
    return { status: 200, data: groups(asked(query, query.shop())) };
  });
  for (const path of ['get_reservable_times_of_shop', 'get_reservable_times_when_modify']) {
    app.get(`/api/v2/treatment_menu/${path}`, (request) => {
      const query = new Query(request, world);
      return { status: 200, data: groups(asked(query, query.shop()), false) };
    });
  }
  app.get('/api/v2/reservations/available/get_times', (request): WatchableTimes => {
    const query = new Query(request, world);
    const question = asked(query, query.shop());
    // The second search asks for 30 as the chosen length, so groups would call its starts red; the
    // colour is overwritten to keep them apart from the first list.
    return {
      data_treatment_minutes: groups(question, false).filter((one) => one.color === 'red'),
      data_thirty_minutes: groups({ ...question, minutes: 30 }, false).map((one) => ({
        ...one,
        color: 'yellow',
      })),
    };
  });

  app.get('/api/v2/treatment_menu/get_first_reservation_time_of_shop', (request) => {
    const query = new Query(request, world);
    const question = asked(query, query.shop());
    const from = query.time() ?? 0;
    // Full starts have no minutes and are passed over. The earliest start wins even if only a
    // shorter course fits there and the chosen one would fit later. If nothing is found, the time
    // is empty and the product is that of the asked length.
    const first = starts(question).find((one) => one.minutes && one.at >= from);
    const answer: FirstReservationTime = {
      time: first ? toTime(first.at) : '',
      is_online: question.shop.online,
      product_id: bodyCourse(first?.minutes ?? question.minutes),
      color: first?.minutes === question.minutes ? 'red' : 'yellow',
    };
    return { status: 200, data: [answer] };
  });

  app.get('/api/v2/reservations/get_all_slot_time_in_day', (request) => {
    const query = new Query(request, world);
    const { shop, date, minutes, wishes, except, step } = asked(query, query.shop());
    const days = dayOf(world, shop, date, except);
    const closed = isClosed(world, shop, date);
    // Reports at most 5 places, and 0 for a length that would run past closing.
    const count = (at: number, length: number) =>
      at + length <= shop.close ? Math.min(5, places(days, at, length, wishes)) : 0;
    const list_time: SlotDay['list_time'] = [];
    // Closing time itself is listed too, although nothing can start there and its counts are 0.
    for (let at = shop.open; at <= shop.close; at += step) {
      const past = closed || isPast(date, at);
      const free = past ? 0 : count(at, minutes);
      // Shorter courses are looked up only where the chosen one has no place left.
      const other = free || past ? undefined : shorter(shop, minutes).find((one) => count(at, one));
      // cancel_waiting depends on the clock and the opening hours, not on free places: with
      // closing at 1200 and 60 minutes, 1140 gets 1 and 1145 gets 0.
      list_time.push({
        point_time: toTime(at),
        slot_time: free,
        slot_time_suggest: {
          slot_time: other ? count(at, other) : 0,
          treatment_minutes: other ?? minutes,
          product_id: bodyCourse(other ?? minutes),
        },
        is_booking: free > 0 || !!other,
        cancel_waiting: !past && at + minutes <= shop.close ? 1 : 0,
        is_disable: past,
      });
    }
    const answer: SlotDay = {
      business_hour_start: toTime(shop.open),
      business_hour_end: toTime(shop.close),
      list_time,
      ...(isYes(query.text('is_display_banner_calendar')) && {
        banner_url: `${hostOf(request)}/images/banners/winter-foot.png`,
      }),
    };
    return { status: 200, data: answer };
  });

  app.get('/api/v2/reservations/get_data_calendar', (request) => {
    const query = new Query(request, world);
    // The week calendar names the shop by its number, the change of a reservation by its id.
    const name = query.text('shop_id');
    const shop = known(world.shopByNo(name) ?? world.shopById(name));
    const { minutes, wishes, except } = asked(query, shop);
    const first = query.date('start_date');
    const last = query.date('end_date');
    const reservable_time: CalendarWeek['reservable_time'] = [];
    // Both end dates are included, and the limit of 45 days bounds the work for a long range.
    for (let date = first; date <= last && reservable_time.length < 45; date = addDays(date, 1)) {
      const days = dayOf(world, shop, date, except);
      const times = [];
      // The calendar has a fixed grid of 5 minutes and does not use the step of the question.
      for (let at = shop.open; at < shop.close; at += 5) {
        const free = at + minutes <= shop.close && !isPast(date, at);
        times.push({
          time: toTime(at),
          book_count: free ? Math.min(3, places(days, at, minutes, wishes)) : 0,
        });
      }
      reservable_time.push({ date, productId: bodyCourse(minutes), times });
    }
    const hours = [];
    for (let at = shop.open; at < shop.close; at += 30) hours.push(toTime(at));
    const answer: CalendarWeek = {
      nomination_list: nominationList(world, request, shop, world.therapistsOf(shop))
        .nomination_list,
      time_shop_open: hours,
      reservable_time,
      setting_text: shop.noticeKind === '3' ? shop.notice : '',
      banner_url: isYes(query.text('is_display_banner_calendar'))
        ? `${hostOf(request)}/images/banners/winter-foot.png`
        : '',
    };
    return { status: 200, data: answer };
  });

  const onDuty = (days: Day[]) => days.map((day) => day.therapist);

  app.get('/api/v2/shops/get_available_therapists', (request) => {
    const query = new Query(request, world);
    const therapists = onDuty(dayOf(world, query.shop(), query.date()));
    // In sex, 1 is counted as male and 2 as female.
    const ids = (sex: 1 | 2) => therapists.filter((one) => one.sex === sex).map((one) => one.id);
    return {
      status: 200,
      data: {
        male_therapist_count: ids(1).length,
        female_therapist_count: ids(2).length,
        therapist_male_ids: ids(1),
        therapist_female_ids: ids(2),
      },
    };
  });
};
