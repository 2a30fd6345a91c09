import type { FastifyInstance } from 'fastify';

import type {
  FavoriteTherapistSlot,
  FavouriteChange,
  SuggestedTherapist,
  TherapistDetail,
  TherapistItem,
  TherapistRankRow,
  TherapistReviews,
} from '../appTypes';
import { bodyCourse } from '../catalogue';
import { portraitOf } from '../nominations';
import { known, Query } from '../query';
import { free, shiftOf } from '../rules';
import { distanceKm, hostOf, lengthAt, remarksOf } from '../shopCards';
import { addDays, toTime } from '../time';
import { fans, likes, treatmentsAt, type Treatment } from '../treatments';
import type { Customer, Shop, Therapist, World } from '../world';

/** A therapist at one of their shops. */
type Post = Pick<Treatment, 'therapist' | 'shop'>;

const isSamePost = (one: Post, other: Post) =>
  one.therapist === other.therapist && one.shop === other.shop;

const onlyOnce = <P extends Post>(posts: P[]): P[] =>
  posts.filter((one, index) => posts.findIndex((other) => isSamePost(one, other)) === index);

/** Favourites, cards, reviews, schedules and rankings of therapists. */
export const register = (app: FastifyInstance, world: World): void => {
  const post = (therapistId: number, shopId: number): Post => ({
    therapist: world.therapistById(therapistId)!,
    shop: world.shopById(shopId)!,
  });

  const item = ({ therapist, shop }: Post, host: string, customer?: Customer): TherapistItem => ({
    therapist_id: therapist.id,
    therapist_name: therapist.name,
    therapist_image: portraitOf(host, therapist),
    gender: therapist.sex,
    card_public_info_flag: therapist.id % 5 === 0 ? 0 : 1,
    is_favorite: likes(customer, therapist, shop),
    mst_shop_id: shop.id,
    shop_no: shop.no,
    shop_name: shop.name,
  });

  const favourites = (customer?: Customer) =>
    (customer?.favouriteTherapists ?? []).map((one) => post(one.therapistId, one.shopId));

  const slot = (one: Post, host: string, customer: Customer | undefined): FavoriteTherapistSlot => {
    const { therapist, shop } = one;
    const wasNamed = world
      .visitsOf(customer)
      .some((visit) => visit.therapistId === therapist.id && visit.nomination.type === 'PERSONAL');
    return {
      ...item(one, host, customer),
      nomination_type: wasNamed ? 'PERSONAL' : '',
      fee: 300,
      shop_business_start_time: toTime(shop.open),
      remarks: remarksOf(shop),
      twilio_number: shop.phone,
      url_type: shop.urlType,
      url_for_booking_online_sp: shop.urlType === 2 ? `${host}/usr/shop/detail/${shop.no}` : '',
      brand: shop.brand,
    };
  };

  app.get('/api/v2/therapists/get_all_therapist_favorites', (request) => {
    const customer = world.who(request);
    const data = favourites(customer).map((one) => slot(one, hostOf(request), customer));
    return { status: 200, data };
  });

  app.get('/api/v2/therapists/get_therapist_favorites.json', (request) => {
    const query = new Query(request, world);
    const customer = world.who(request);
    const data = favourites(customer).map((one) => {
      const { therapist, shop } = one;
      const minutes = lengthAt(shop, query.number('treatment_minutes', 60));
      const times = free(world, {
        shop,
        date: query.date(),
        minutes,
        from: query.time(),
        nominations: [{ type: 'PERSONAL', choices: [String(therapist.id)] }],
      });
      return {
        ...slot(one, hostOf(request), customer),
        time: [...times.slice(0, 5).map(toTime), ...(times.length > 5 ? ['その他'] : [])],
        current_treatment_minutes: minutes,
        product_ids: bodyCourse(minutes),
        start_time: toTime(shop.open),
        end_time: toTime(shop.close),
      };
    });
    return { status: 200, data };
  });

  app.post('/api/v2/therapists/add_therapist_favorite', (request) => {
    const customer = world.member(request);
    for (const change of [request.body as FavouriteChange[]].flat()) {
      const therapist = known(
        world.therapistById(change.therapist_id),
        'セラピストが見つかりませんでした。',
      );
      const shop = known(world.shopById(change.mst_shop_id));
      const others = customer.favouriteTherapists.filter(
        (one) => one.therapistId !== therapist.id || one.shopId !== shop.id,
      );
      customer.favouriteTherapists =
        Number(change.status) === 1
          ? [{ therapistId: therapist.id, shopId: shop.id }, ...others]
          : others;
    }
    return { status: 200 };
  });

  app.get('/api/v2/therapists/get_therapist_history', (request) => {
    const customer = world.who(request);
    const visits = world.visitsOf(customer).map((one) => post(one.therapistId, one.shopId));
    return {
      status: 200,
      data: onlyOnce(visits).map((one, index) => ({
        ...item(one, hostOf(request), customer),
        last_order: index ? '0' : '1',
      })),
    };
  });

  app.get('/api/v2/therapists/get_therapist_suggest', (request) => {
    const customer = world.who(request);
    const last = world.visitsOf(customer)[0];
    const shop = world.shopById(last?.shopId) ?? world.shops[0];
    const data = world
      .therapistsOf(shop)
      .filter((one) => one.rating >= 4.2 && !likes(customer, one, shop))
      .slice(0, 5)
      .map((therapist): SuggestedTherapist => ({
        ...item({ therapist, shop }, hostOf(request), customer),
        id: therapist.id,
        shop_business_start_time: toTime(shop.open),
      }));
    return { status_code: 200, data: customer ? data : [] };
  });

  app.get('/api/v2/therapist_card_detail.json', (request) => {
    const query = new Query(request, world);
    const therapist = known(
      world.therapistById(query.text('therapist_id')),
      'セラピストが見つかりませんでした。',
    );
    const shop = world.shopByNo(query.text('shop_no')) ?? world.shopById(therapist.shopId)!;
    const awards = therapist.rating >= 4.6 ? 2 : therapist.rating >= 4.3 ? 1 : 0;
    const has = (point: string) => therapist.strong.includes(point);
    const host = hostOf(request);
    const data: TherapistDetail = {
      ...item({ therapist, shop }, host, world.who(request)),
      star_rating: therapist.rating,
      awards: Array.from({ length: awards }, (_, index) => ({
        badge_image_url: `${host}/images/badges/${index + 3}.png`,
        ranking_name: '指名ランキング',
        awarded_year: Number(world.startDate.slice(0, 4)) - 1 - index,
        badge_description: '指名部門 ',
        rank_position: index + 3,
      })),
      active_awards_count: awards,
      shop_id: shop.id,
      twilio_number: shop.phone,
      business_start_time: toTime(shop.open),
      nomination_fee: 300,
      time_of_contract: { total_years: therapist.years, total_months: therapist.id % 12 },
      card_comment: `${therapist.comment}はじめての方も、どうぞお気軽にお声がけください。`,
      foot_massage: has('足'),
      hand_massage: has('やさしめ'),
      head_massage: has('頭・目のつかれ'),
      neck_massage: has('肩・首'),
      calf_massage: has('足'),
      total_treatments: therapist.years * 610 + (therapist.id % 97),
      ranking_by_pref: {
        pref_name: shop.pref,
        ranking_index: rankOf(therapist, shop),
      },
    };
    return { status: 200, data };
  });

  const shopsOf = ({ shopId, secondShopId }: Therapist) =>
    [shopId, secondShopId].flatMap((id) => world.shopById(id) ?? []);

  const reviewsOf = (therapist: Therapist) =>
    shopsOf(therapist)
      .flatMap((shop) => treatmentsAt(world, shop))
      .filter((one) => one.therapist === therapist)
      .flatMap(({ review }) => review ?? [])
      .sort((one, other) => String(other.treatment_date).localeCompare(String(one.treatment_date)));

  app.get('/api/v2/therapists/get_info_feature_therapist_step3', (request) => {
    const query = new Query(request, world);
    const therapist = world.therapistById(query.text('therapist_id'));
    const all = therapist ? reviewsOf(therapist) : [];
    const offset = query.number('offset');
    const count = (star: number) =>
      all.filter((one) => Math.round(Number(one.avg_score)) === star).length;
    const data: TherapistReviews = {
      total_star: {
        total: all.length,
        star_1: count(1),
        star_2: count(2),
        star_3: count(3),
        star_4: count(4),
        star_5: count(5),
      },
      data_reviews_detail: all.slice(offset, offset + query.number('limit', 10)),
    };
    return { status: 200, data };
  });

  app.get('/api/v2/therapists/get_therapist_calendar_entry', (request) => {
    const query = new Query(request, world);
    const therapist = world.therapistById(query.text('therapist_id'));
    const shop = world.shopById(query.text('shop_id')) ?? world.shopById(therapist?.shopId);
    const today = world.businessNow().date;
    const days = Array.from({ length: 42 }, (_, index) => addDays(today, index));
    return {
      status: 200,
      data:
        therapist && shop
          ? days.map((date) => ({ date, is_entry: !!shiftOf(world, therapist, date, shop) }))
          : [],
    };
  });

  app.get('/api/v2/shops/get_shops_by_therapist_id.json', (request) => {
    const query = new Query(request, world);
    const therapist = world.therapistById(query.text('therapist_id'));
    const shops = therapist ? shopsOf(therapist) : [];
    return {
      status: 200,
      data: shops.map((shop) => ({
        shop_no: shop.no,
        shop_id: String(shop.id),
        shop_name: shop.name,
        url_type: shop.urlType,
        url_for_booking_online_sp: '',
        business_start_time: toTime(shop.open),
      })),
    };
  });

  /**
   * Type 1 counts nominations, 2 favourites, 3 treatments, each over all the given shops. Equal sums
   * share a place; whoever works at several of the shops has a row for each.
   */
  const ranking = (shops: Shop[], type: string) => {
    const count = (shop: Shop): { therapist: Therapist; sum: number }[] => {
      const treatments = treatmentsAt(world, shop);
      return world.therapistsOf(shop).map((therapist) => ({
        therapist,
        sum:
          type === '2'
            ? fans(world, therapist, shop)
            : treatments.filter(
                (one) => one.therapist === therapist && (type === '3' || one.isNamed),
              ).length,
      }));
    };
    const sums = new Map<Therapist, { sum: number; shops: Shop[] }>();
    for (const shop of shops) {
      for (const { therapist, sum } of count(shop)) {
        const before = sums.get(therapist);
        sums.set(therapist, {
          sum: (before?.sum ?? 0) + sum,
          shops: [...(before?.shops ?? []), shop],
        });
      }
    }
    const rows = [...sums]
      .filter(([, { sum }]) => sum > 0)
      .sort(([, one], [, other]) => other.sum - one.sum);
    return rows.map(([therapist, { sum, shops: places }]) => ({
      therapist,
      sum,
      places,
      index: rows.findIndex(([, one]) => one.sum === sum) + 1,
    }));
  };

  const inPref = (shop: Shop | undefined) =>
    world.shops.filter((one) => one.prefId === shop?.prefId);
  const rankOf = (therapist: Therapist, shop: Shop) => {
    const rows = ranking(inPref(shop), '1');
    return rows.find((one) => one.therapist === therapist)?.index ?? rows.length + 1;
  };

  const nearest = (query: Query) => {
    const place = { latitude: query.number('latitude'), longitude: query.number('longitude') };
    const far = (shop: Shop) => distanceKm(shop, place) ?? Infinity;
    return place.latitude ? [...world.shops].sort((a, b) => far(a) - far(b)) : world.shops;
  };
  const rankings: [path: string, shops: (query: Query) => Shop[]][] = [
    ['all_shops', () => world.shops],
    ['for_first_shop', (query) => nearest(query).slice(0, 1)],
    ['for_near_shops', (query) => nearest(query).slice(0, 8)],
    ['by_pref', (query) => inPref(nearest(query)[0])],
    ['shop_detail', (query) => [known(world.shopByNo(query.text('shop_no')) ?? query.shop())]],
  ];
  for (const [name, shops] of rankings) {
    app.get(`/api/v2/therapist_rank_${name}.json`, (request) => {
      const query = new Query(request, world);
      const customer = world.who(request);
      const rows = ranking(shops(query), query.text('type') || '1').slice(0, 30);
      return {
        status: 200,
        data: rows.flatMap(({ therapist, sum, places, index }) =>
          places.map((shop, place): TherapistRankRow => ({
            ...item({ therapist, shop }, hostOf(request), customer),
            appoint_sum: sum,
            index,
            is_duplicate: place ? 1 : 0,
            shop_id: shop.id,
            pref_name: shop.pref,
            business_start_time: toTime(shop.open),
          })),
        ),
      };
    });
  }
};
