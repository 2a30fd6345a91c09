import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { HomeShops, ShopList, ShopSearchResult } from '../appTypes';
import { prefectures } from '../data/shops';
import { Query } from '../query';
import {
  distanceKm,
  minutesToStation,
  type Search,
  searchOf,
  shopCard,
  shopCommon,
  visited,
  wards,
} from '../shopCards';
import { addDays, toMinutes } from '../time';
import type { Nomination, Shop, World } from '../world';

/** The kinds of shop one can search for. */
const kinds: Record<string, (shop: Shop) => boolean> = {
  1: (shop) => shop.open <= toMinutes('09:00'),
  2: (shop) => shop.close >= toMinutes('22:00'),
  9: (shop) => shop.close >= toMinutes('23:00'),
  3: (shop) => shop.close >= toMinutes('24:00'),
  4: (shop) => shop.carPark > 0,
  5: (shop) => shop.bicyclePark > 0,
  6: (shop) => minutesToStation(shop) <= 5,
};

const hasWords = (shop: Shop, text: string) => {
  const words = text.split(/\s+/);
  return words.every((word) =>
    `${shop.name}${shop.address}${shop.access}${shop.brand}`.includes(word),
  );
};

export const register = (app: FastifyInstance, world: World): void => {
  const near = (search: Search): Shop[] => {
    const shops = world.shops.filter((shop) => !shop.membersOnly);
    if (!search.latitude) return shops;
    const far = (shop: Shop) => distanceKm(shop, search) ?? Infinity;
    return shops.sort((a, b) => far(a) - far(b));
  };
  const isNew = (shop: Shop) => shop.openedOn > addDays(world.businessNow().date, -90);

  const choose = (request: FastifyRequest, pick: (shops: Shop[], search: Search) => Shop[]) => {
    const search = searchOf(world, request, new Query(request, world));
    const shops = pick(near(search), search);
    return {
      number_shops: shops.length,
      shops: shops.slice(0, 20).map((shop) => shopCard(world, shop, search)),
    };
  };
  const past = (shops: Shop[], { customer }: Search) =>
    shops.filter((shop) => visited(world, customer, shop));
  const recommended = (shops: Shop[]) => shops.filter((shop) => shop.noticeKind === '1');

  app.get('/api/v2/reservations/get_reservation_shops', (request): HomeShops => {
    const suggested = choose(request, (shops) => shops.filter((one) => one.online).slice(0, 3));
    return {
      top_flag_high_load: world.level,
      available_shops: choose(request, (shops) => shops.slice(0, 12)),
      part_shops: choose(request, past),
      suggest_shops: {
        ...suggested,
        shops: suggested.shops.map((shop) => ({ ...shop, is_suggest: 1, nomination_type: 'NONE' })),
      },
      recommended_shops: choose(request, recommended),
      newly_opened_shops: choose(request, (shops) => shops.filter(isNew)),
      area_list: [],
    };
  });

  app.get('/api/v2/reservations/get_available_shops', (request): ShopList => {
    const query = new Query(request, world);
    const area = query.text('area_name');
    const kind = kinds[query.text('shop_type')];
    return choose(request, (shops) =>
      shops.filter(
        (shop) => (!area || shop.pref === area || wards(shop) === area) && (!kind || kind(shop)),
      ),
    );
  });
  app.get('/api/v2/reservations/get_newly_opened_shops', (request): ShopList =>
    choose(request, (shops) => shops.filter(isNew)),
  );
  app.get('/api/v2/reservations/get_past_shops', (request): ShopList => choose(request, past));
  app.get('/api/v2/reservations/get_recommended_shops', (request): ShopList =>
    choose(request, recommended),
  );

  app.get('/api/v2/reservations/search_shop', (request): ShopSearchResult => {
    const query = new Query(request, world);
    const search = searchOf(world, request, query);
    const prefIds = query.list('pref_ids').flatMap((ids) => ids.split(','));
    const wanted = query.text('shop_type').split(',').filter(Boolean);
    const areas = query.text('area_name').split(',').filter(Boolean);
    const distance = query.number('distance');
    const favourites = ['1', 'true'].includes(query.text('favorite_shop'));
    const found = near(search).filter(
      (shop) =>
        hasWords(shop, query.text('freeword')) &&
        (!prefIds.length || prefIds.includes(String(shop.prefId))) &&
        wanted.every((kind) => kinds[kind]?.(shop) ?? true) &&
        (!areas.length || areas.includes(shop.pref) || areas.includes(wards(shop))) &&
        (!distance || !search.latitude || (distanceKm(shop, search) ?? Infinity) <= distance) &&
        (!favourites || search.customer?.favouriteShops.includes(shop.no)),
    );
    const offset = query.number('offset');
    const limit = query.number('limit', found.length);
    return {
      shops: found.slice(offset, offset + limit).map((shop) => shopCard(world, shop, search)),
      total_number_shops: found.length,
    };
  });

  app.get('/api/v2/reservations/get_suggested_search', (request) => {
    const query = new Query(request, world);
    const word = query.text('freeword').trim();
    const search = searchOf(world, request, query);
    return world.shops
      .filter((shop) => word && hasWords(shop, word))
      .slice(0, 10)
      .map((shop) => ({
        Shop: {
          ...shopCommon(shop, search),
          // Here without the prefecture.
          address: shop.address.replace(shop.pref, ''),
          shop_id: shop.no,
          latitude: shop.latitude,
          longitude: shop.longitude,
          image: { shop_no: shop.no, image: shop.photos[0] },
        },
      }));
  });

  app.get('/api/v2/reservations/get_suggest_past_shops', (request) => {
    const search = searchOf(world, request, new Query(request, world));
    const last = world.visitsOf(search.customer)[0];
    const therapist = last && world.therapistById(last.therapistId);
    const propose = (shop: Shop) => {
      const card = { ...shopCard(world, shop, search), type: 1 };
      if (therapist?.shopId !== shop.id) return card;
      const wish: Nomination = { type: 'PERSONAL', choices: [String(therapist.id)] };
      const nominations = [wish, ...search.nominations.slice(1)];
      const { time, is_suggest } = shopCard(world, shop, { ...search, nominations });
      // Without a free time of the therapist, that of anybody.
      if (!is_suggest) return card;
      return {
        ...card,
        time,
        time_available: time,
        nomination_type: wish.type,
        therapist_id: therapist.id,
        therapist_name: therapist.name,
        nomination_fee: 300,
      };
    };
    return { status: 200, data: past(near(search), search).slice(0, 2).map(propose) };
  });

  app.get('/api/v2/shops/get_shops_by_location', (request) => ({
    status: 200,
    data: choose(request, (shops, search) =>
      shops.filter((shop) => (distanceKm(shop, search) ?? Infinity) < 3),
    ).shops,
  }));

  app.get('/api/v2/reservations/get_shop_near', (request) => {
    const query = new Query(request, world);
    const from = world.shopById(query.text('shop_id')) ?? world.shopByNo(query.text('shop_id'));
    if (!from) return [];
    const search = searchOf(world, request, query);
    return near({ ...search, latitude: from.latitude, longitude: from.longitude })
      .filter((shop) => shop !== from)
      .slice(0, 5)
      .map((shop, index) => ({
        Shop: {
          ...shopCommon(shop, search),
          id: shop.no,
          budget: `${shop.price.toLocaleString('en')}円~`,
        },
        // The last one has no photo.
        ...(index < 4 && { ShopImage: { shop_no: shop.no, image: shop.photos[0] } }),
        Area: { name: wards(shop) },
      }));
  });

  app.get('/api/v2/reservations/get_area_by_shops', (request) => {
    const search = searchOf(world, request, new Query(request, world));
    const areas = near(search)
      .filter((shop) => !search.latitude || (distanceKm(shop, search) ?? Infinity) < 30)
      .map(wards);
    return { area_list: [...new Set(areas)].slice(0, 20) };
  });
  app.get('/api/v2/prefs.json', () =>
    prefectures.map(([id, name]) => ({ Pref: { id, name, api_pref_id: String(id) } })),
  );
  app.get('/api/v2/mst_areas/areas', () =>
    [...new Set(prefectures.map(([, , area]) => area))].map((area) => ({
      area_name: area,
      prefs: prefectures
        .filter((pref) => pref[2] === area)
        .map(([id, name]) => ({ pref_name: name, api_pref_id: id })),
    })),
  );
};
