import type { FastifyInstance } from 'fastify';

import type {
  FavoriteTherapistSlot,
  FavouriteChange,
  SuggestedTherapist,
  TherapistDetail,
  TherapistItem,
  TherapistRankRow,
  TherapistReview,
  TherapistReviews,
} from '../appTypes';
import { bodyCourse } from '../catalogue';
import { fans, portraitOf } from '../nominations';
import { known, Query } from '../query';
import { between, chance, pick } from '../random';
import { free, shiftOf } from '../rules';
import { distanceKm, hostOf, remarksOf } from '../shopCards';
import { addDays, toTime } from '../time';
import type { Customer, Shop, Therapist, World } from '../world';

const opinions = [
  '力加減がちょうどよく、肩がとても軽くなりました。',
  '話しやすい雰囲気で、リラックスできました。またお願いします。',
  '腰のつらいところをじっくりほぐしてもらえました。',
  '',
  '少し強めでお願いしたら、ていねいに合わせてくれました。',
];

/** Favourites, cards, reviews, schedules and rankings of therapists. */
export const register = (app: FastifyInstance, world: World): void => {
  const shopOf = (therapist: Therapist) => world.shopById(therapist.shopId)!;
  const likes = (customer: Customer | undefined, therapist: Therapist) =>
    customer?.favouriteTherapists.includes(therapist.id) ? 1 : 0;

  const item = (therapist: Therapist, host: string, customer?: Customer): TherapistItem => ({
    therapist_id: therapist.id,
    therapist_name: therapist.name,
    therapist_image: portraitOf(host, therapist),
    gender: therapist.sex,
    card_public_info_flag: therapist.id % 5 === 0 ? 0 : 1,
    is_favorite: likes(customer, therapist),
    mst_shop_id: therapist.shopId,
    shop_no: shopOf(therapist).no,
    shop_name: shopOf(therapist).name,
  });

  const favourites = (customer?: Customer) =>
    (customer?.favouriteTherapists ?? []).flatMap((id) => world.therapistById(id) ?? []);

  const slot = (
    therapist: Therapist,
    host: string,
    customer: Customer | undefined,
  ): FavoriteTherapistSlot => {
    const shop = shopOf(therapist);
    const known = world.visitsOf(customer).some((one) => one.therapistId === therapist.id);
    return {
      ...item(therapist, host, customer),
      nomination_type: known ? 'PERSONAL' : '',
      fee: 300,
      shop_business_start_time: toTime(shop.open),
      remarks: remarksOf(shop),
      twilio_number: shop.phone,
      url_type: shop.urlType,
      url_for_booking_online_sp: '',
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
    const minutes = query.number('treatment_minutes', 60);
    const data = favourites(customer).map((therapist) => {
      const shop = shopOf(therapist);
      const times = free(world, {
        shop,
        date: query.date(),
        minutes,
        from: query.time(),
        nominations: [{ type: 'PERSONAL', choices: [String(therapist.id)] }],
      });
      return {
        ...slot(therapist, hostOf(request), customer),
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
    for (const { status, therapist_id } of [request.body as FavouriteChange[]].flat()) {
      const { id } = known(world.therapistById(therapist_id), 'セラピストが見つかりませんでした。');
      const others = customer.favouriteTherapists.filter((one) => one !== id);
      customer.favouriteTherapists = Number(status) === 1 ? [id, ...others] : others;
    }
    return { status: 200 };
  });

  app.get('/api/v2/therapists/get_therapist_history', (request) => {
    const customer = world.who(request);
    const ids = [...new Set(world.visitsOf(customer).map((one) => one.therapistId))];
    return {
      status: 200,
      data: ids.map((id, index) => ({
        ...item(world.therapistById(id)!, hostOf(request), customer),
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
      .filter((one) => one.rating >= 4.2 && !likes(customer, one))
      .slice(0, 5)
      .map((one): SuggestedTherapist => ({
        ...item(one, hostOf(request), customer),
        id: one.id,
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
    const shop = shopOf(therapist);
    const awards = therapist.rating >= 4.6 ? 2 : therapist.rating >= 4.3 ? 1 : 0;
    const has = (point: string) => therapist.strong.includes(point);
    const host = hostOf(request);
    const data: TherapistDetail = {
      ...item(therapist, host, world.who(request)),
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
        ranking_index: between(1, 40, 'rank', therapist.id),
      },
    };
    return { status: 200, data };
  });

  const reviewsOf = (therapist: Therapist): TherapistReview[] =>
    Array.from({ length: between(0, 28, 'reviews', therapist.id) }, (_, index) => {
      const score = (question: number) => between(3, 5, 'score', therapist.id, index, question);
      const scores = [1, 2, 3, 4].map(score);
      const comment = pick(opinions, 'opinion', therapist.id, index);
      return {
        id: therapist.id * 100 + index,
        customer_name: pick(['A', 'K', 'M', 'S', 'T', 'Y'], 'by', therapist.id, index) + 'さん',
        gender: chance('sex', therapist.id, index) < 0.4 ? 1 : 2,
        age: between(2, 6, 'age', therapist.id, index) * 10,
        treatment_date: addDays(world.startDate, -3 - index * 9),
        avg_score: scores.reduce((sum, one) => sum + one, 0) / 4,
        answer_review_1: scores[0],
        answer_review_2: scores[1],
        answer_review_3: scores[2],
        answer_review_4: scores[3],
        comment,
        enable_comment: comment ? 1 : 0,
      };
    });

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
    const therapist = world.therapistById(new Query(request, world).text('therapist_id'));
    const today = world.businessNow().date;
    const days = Array.from({ length: 42 }, (_, index) => addDays(today, index));
    return {
      status: 200,
      data: therapist
        ? days.map((date) => ({ date, is_entry: !!shiftOf(world, therapist, date) }))
        : [],
    };
  });

  app.get('/api/v2/shops/get_shops_by_therapist_id.json', (request) => {
    const therapist = world.therapistById(new Query(request, world).text('therapist_id'));
    const shop = therapist && shopOf(therapist);
    return {
      status: 200,
      data: shop
        ? [
            {
              shop_no: shop.no,
              shop_id: String(shop.id),
              shop_name: shop.name,
              url_type: shop.urlType,
              url_for_booking_online_sp: '',
              business_start_time: toTime(shop.open),
            },
          ]
        : [],
    };
  });

  /** Type 1 counts nominations, the others favourites and reviews. Equal sums share a place. */
  const ranking = (therapists: Therapist[], type: string, host: string, customer?: Customer) => {
    const sum = (one: Therapist) =>
      type === '1' ? Math.round(fans(one) / 2) + 5 : type === '2' ? fans(one) : one.years * 3;
    const rows = therapists
      .map((therapist) => ({ therapist, appoint_sum: sum(therapist) }))
      .sort((a, b) => b.appoint_sum - a.appoint_sum)
      .slice(0, 20);
    return rows.map(({ therapist, appoint_sum }): TherapistRankRow => {
      const shop = shopOf(therapist);
      return {
        ...item(therapist, host, customer),
        appoint_sum,
        index: rows.findIndex((one) => one.appoint_sum === appoint_sum) + 1,
        is_duplicate: 0,
        shop_id: shop.id,
        pref_name: shop.pref,
        business_start_time: toTime(shop.open),
      };
    });
  };

  const rankings: [path: string, shops: (query: Query) => Shop[]][] = [
    ['all_shops', () => world.shops],
    ['for_first_shop', (query) => nearest(query).slice(0, 1)],
    ['for_near_shops', (query) => nearest(query).slice(0, 8)],
    ['by_pref', (query) => world.shops.filter((shop) => shop.prefId === nearest(query)[0]?.prefId)],
    ['shop_detail', (query) => [known(world.shopByNo(query.text('shop_no')) ?? query.shop())]],
  ];
  const nearest = (query: Query) => {
    const place = { latitude: query.number('latitude'), longitude: query.number('longitude') };
    const far = (shop: Shop) => distanceKm(shop, place) || Infinity;
    return place.latitude ? [...world.shops].sort((a, b) => far(a) - far(b)) : world.shops;
  };
  for (const [name, shops] of rankings) {
    app.get(`/api/v2/therapist_rank_${name}.json`, (request) => {
      const query = new Query(request, world);
      const therapists = shops(query).flatMap((shop) => world.therapistsOf(shop));
      return {
        status: 200,
        data: ranking(therapists, query.text('type') || '1', hostOf(request), world.who(request)),
      };
    });
  }
};
