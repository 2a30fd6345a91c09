import type { FastifyInstance, FastifyRequest } from 'fastify';

import { prefectures } from '../data/shops';
import { free } from '../rules';
import { addDays, isDate, toMinutes, toTime } from '../time';
import type { Customer, Nomination, Shop, World } from '../world';

type Query = Record<string, string | undefined>;

/** Where, when, how long and for how many a customer searches. */
const conditions = (world: World, query: Query) => {
  const now = world.businessNow();
  const people = Math.min(4, Math.max(1, Number(query.number_of_customers) || 1));
  return {
    latitude: Number(query.latitude) || 0,
    longitude: Number(query.longitude) || 0,
    date: isDate(query.target_date) ? query.target_date : now.date,
    from: /^\d+:\d+/.test(query.reservation_start_time ?? '')
      ? toMinutes(query.reservation_start_time!)
      : 0,
    minutes: Number(query.treatment_minutes) || 60,
    nominations: Array.from({ length: people }, (): Nomination => ({ type: 'NONE' })),
  };
};

type Conditions = ReturnType<typeof conditions>;

export const distanceKm = (
  shop: { latitude: number; longitude: number },
  latitude: number,
  longitude: number,
): number => {
  const rad = Math.PI / 180;
  const x = (shop.longitude - longitude) * rad * Math.cos(((shop.latitude + latitude) / 2) * rad);
  const y = (shop.latitude - latitude) * rad;
  return Math.round(Math.hypot(x, y) * 63710) / 10;
};

const shopCard = (world: World, shop: Shop, search: Conditions, customer?: Customer) => {
  const times = free(world, { shop, ...search }).map(toTime);
  return {
    id: shop.id,
    shop_id: shop.no,
    shop_no: shop.no,
    shop_name: shop.name,
    pref_id: String(shop.prefId),
    latitude: String(shop.latitude),
    longitude: String(shop.longitude),
    address: shop.address,
    access_shop: shop.access,
    distance: search.latitude ? distanceKm(shop, search.latitude, search.longitude) : 0,
    image: { shop_no: shop.no, image: shop.photos[0] },
    sales_price: shop.price,
    setting_price_display: 0,
    treatment_default: 60,
    time: times.slice(0, 6),
    time_available: times.slice(0, 6),
    start_time: toTime(shop.open),
    end_time: toTime(shop.close),
    business_start_time: toTime(shop.open),
    business_end_time: toTime(shop.close),
    product_ids: '23101060',
    url_type: 1,
    store_information_status: shop.noticeKind,
    store_information_content: shop.notice,
    store_information_enable: shop.notice ? 1 : 0,
    store_information_link: '',
    shop_favorite: customer?.favouriteShops.includes(shop.no) ? 1 : 0,
  };
};

export const register = (app: FastifyInstance, world: World): void => {
  const near = (search: Conditions): Shop[] => {
    if (!search.latitude) return world.shops;
    const far = (shop: Shop) => distanceKm(shop, search.latitude, search.longitude);
    return [...world.shops].sort((a, b) => far(a) - far(b));
  };

  const past = (customer: Customer | undefined, shops: Shop[]) =>
    customer
      ? shops.filter((shop) =>
          world.bookings.some((one) => one.customerId === customer.id && one.shopId === shop.id),
        )
      : [];
  const isNew = (shop: Shop) => shop.openedOn > addDays(world.businessNow().date, -90);

  const list = (request: FastifyRequest, choose: (near: Shop[], query: Query) => Shop[]) => {
    const query = request.query as Query;
    const search = conditions(world, query);
    const customer = world.who(request);
    const shops = choose(near(search), query);
    return {
      number_shops: shops.length,
      shops: shops.slice(0, 20).map((shop) => shopCard(world, shop, search, customer)),
    };
  };

  app.get('/api/v2/reservations/get_reservation_shops', (request) => {
    const customer = world.who(request);
    return {
      top_flag_high_load: world.level,
      available_shops: list(request, (shops) => shops.slice(0, 12)),
      part_shops: list(request, (shops) => past(customer, shops)),
      suggest_shops: list(request, (shops) => shops.slice(0, 8)),
      recommended_shops: list(request, (shops) => shops.filter((one) => one.noticeKind === '1')),
      newly_opened_shops: list(request, (shops) => shops.filter(isNew)),
      area_list: [],
    };
  });
  app.get('/api/v2/reservations/get_available_shops', (request) =>
    list(request, (shops, query) =>
      query.area_name ? shops.filter((one) => one.pref === query.area_name) : shops,
    ),
  );
  app.get('/api/v2/reservations/get_newly_opened_shops', (request) =>
    list(request, (shops) => shops.filter(isNew)),
  );
  app.get('/api/v2/reservations/get_past_shops', (request) =>
    list(request, (shops) => past(world.who(request), shops)),
  );
  app.get('/api/v2/reservations/get_recommended_shops', (request) =>
    list(request, (shops) => shops.filter((one) => one.noticeKind === '1')),
  );

  app.get('/api/v2/reservations/get_area_by_shops', () => ({
    area_list: [...new Set(world.shops.map((shop) => shop.pref))],
  }));
  app.get('/api/v2/prefs.json', () =>
    prefectures.map(([id, name]) => ({ Pref: { id, name, api_pref_id: String(id) } })),
  );
  app.get('/api/v2/mst_areas/areas', () =>
    [...new Set(prefectures.map(([, , area]) => area))].map((area) => ({
      area_name: area,
      prefs: prefectures
        .filter((pref) => pref[2] === area)
        .map(([id, name]) => ({ pref_name: name, api_pref_id: String(id) })),
    })),
  );
};
