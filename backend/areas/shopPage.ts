import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { Shop as ShopRecord, ShopEntry } from '../appTypes';
import { isYes, known, Query } from '../query';
import { Refusal } from '../refusal';
import { hostOf, searchOf, shopCard, shopCommon, wards } from '../shopCards';
import { toTime } from '../time';
import type { Customer, Shop, World } from '../world';

const captions = ['', '店内', '受付', '施術スペース', 'フットスペース', '', '', ''];

const shopRecord = (shop: Shop, host: string, customer?: Customer): ShopRecord => ({
  ...shopCommon(shop, { host }),
  id: shop.id,
  shop_id: shop.no,
  station: shop.access,
  tel: shop.phone,
  shop_brand: '01',
  CSV_path: '',
  url_type: String(shop.urlType),
  is_favorite: customer?.favouriteShops.includes(shop.no) ? 1 : 0,
  shop_favorite: customer?.favouriteShops.includes(shop.no) ? 1 : 0,
  last_reception_time: toTime(shop.close - 30),
  payment_type: '現金, クレジットカード, PayPay',
  premium_mattress: '2台',
  // The last photo is kept back.
  image_all: shop.photos.map((image, index) => ({
    shop_no: shop.no,
    image,
    caption: captions[index],
    status: index === shop.photos.length - 1 ? '1' : '0',
  })),
  image: { shop_no: shop.no, image: shop.photos[0] },
  access_shop: 1,
});

/** One shop, and what a customer thinks of it. */
export const register = (app: FastifyInstance, world: World): void => {
  const members = new Map<string, 'approved' | 'asked'>();

  // Asks with the shop's number under the name of the id.
  app.get('/api/v2/shops/get_shop_detail.json', (request): ShopEntry[] => {
    const shop = new Query(request, world).shopByNo('shop_id');
    return [{ Shop: shopRecord(shop, hostOf(request), world.who(request)) }];
  });

  app.get('/api/v2/shops.json', (request) => {
    const query = new Query(request, world);
    const name = query.text('shop_name');
    if (name) {
      return world.shops
        .filter((shop) => shop.name.includes(name))
        .map((shop) => ({
          Shop: {
            shop_name: shop.name,
            shop_id: shop.no,
            shop_phone: shop.phone,
            shop_adress: shop.address,
          },
        }));
    }
    const shop = world.shopByNo(query.text('shop_id')) ?? query.shop();
    const allowed = !shop.membersOnly || members.get(`${world.who(request)?.id} ${shop.no}`);
    return [
      {
        Shop: {
          ...shopRecord(shop, hostOf(request), world.who(request)),
          access_shop: allowed ? 1 : 0,
        },
      },
    ];
  });

  for (const path of ['get_pos_shop.json', 'search_mst_shop.json']) {
    app.get(`/api/v2/shops/${path}`, (request) => ({
      PosMstShop: { id: new Query(request, world).shopByNo().id },
    }));
  }

  app.get('/api/v2/shops/get_shop_online', (request) => {
    const shop = new Query(request, world).shopByNo();
    return {
      is_online: shop.online,
      is_available_to_book_online: shop.urlType,
      is_web_view: shop.urlType === 2,
    };
  });

  app.get('/api/v2/shops/get_customer_by_shop_id', (request) => {
    const text = new Query(request, world).text('shop_id');
    const shop = known(world.shopById(text) ?? world.shopByNo(text));
    return { status: 200, data: { type: shop.membersOnly ? 2 : 1 } };
  });
  app.get('/api/v2/shops/get_shop_customer_id', (request) => {
    const text = new Query(request, world).text('shop_id');
    const shop = known(world.shopById(text) ?? world.shopByNo(text));
    if (shop.membersOnly && members.get(`${world.who(request)?.id} ${shop.no}`) !== 'approved') {
      throw new Refusal('この店舗は会員の方のみご利用いただけます。');
    }
    return { status: 200 };
  });
  app.post('/api/v2/shops/add_shop_customer', (request) => {
    const body = request.body as { shop_no?: unknown };
    const shop = known(world.shopByNo(body.shop_no));
    members.set(`${world.member(request).id} ${shop.no}`, 'approved');
    return { status: 200, data: { message: '会員登録が完了しました。' } };
  });

  type Corporate = { CorporateCustomers?: Record<string, string> };
  const membership = (request: FastifyRequest) => {
    const { shop_id } = (request.body as Corporate).CorporateCustomers ?? {};
    const shop = known(world.shopByNo(shop_id) ?? world.shopById(shop_id));
    return { shop, key: `${world.member(request).id} ${shop.no}` };
  };
  const answers = {
    approved: { status_code: 400, errors: 'Member is approved' },
    asked: { status_code: 400, errors: 'Member is not approved' },
  };
  app.post('/api/v2/shops/check_member_sat', (request) => {
    const state = members.get(membership(request).key);
    return state ? answers[state] : { status_code: 404, errors: 'Member is not register' };
  });
  app.post('/api/v2/shops/add_member_sat', (request) => {
    const { key } = membership(request);
    const state = members.get(key);
    if (state) return answers[state];
    members.set(key, 'asked');
    return { status_code: 200, errors: '' };
  });

  app.get('/api/v2/shops/get_shop_like', (request) => {
    const shop = new Query(request, world).text('shop_id');
    const no = (world.shopByNo(shop) ?? world.shopById(shop))?.no ?? '';
    return { shop_like: world.who(request)?.likes[no] ?? 0 };
  });
  app.post('/api/v2/shops/update_shop_like', (request) => {
    const { Shop: like = {} } = request.body as { Shop?: Record<string, string> };
    const shop = known(world.shopByNo(like.shop_id) ?? world.shopById(like.shop_id));
    world.member(request).likes[shop.no] = String(like.is_like);
    return { status: 200 };
  });

  const setFavourite = (request: FastifyRequest, shop: Shop, add: boolean) => {
    const owner = world.member(request);
    const others = owner.favouriteShops.filter((no) => no !== shop.no);
    owner.favouriteShops = add ? [shop.no, ...others] : others;
    return { status: 200 };
  };
  app.post('/api/v2/shops/add_favorite_shop', (request) => {
    const { shop_id, is_like } = request.body as Record<string, unknown>;
    return setFavourite(request, known(world.shopByNo(shop_id)), isYes(is_like));
  });
  // Here 1 adds and 2 removes.
  app.post('/api/v2/customers/update_shop_favorite.json', (request) => {
    const { Customer: change = {} } = request.body as { Customer?: Record<string, unknown> };
    const shop = known(world.shopByNo(change.shop_id) ?? world.shopById(change.shop_id));
    return setFavourite(request, shop, String(change.is_like) === '1');
  });

  const favourites = (customer?: Customer) =>
    (customer?.favouriteShops ?? []).flatMap((no) => world.shopByNo(no) ?? []);
  app.get('/api/v2/shops/get_favorite_shop', (request) => {
    const search = searchOf(world, request, new Query(request, world));
    return {
      status: 200,
      data: favourites(search.customer).map((shop) => ({
        ...shopCard(world, shop, search),
        shop_id: shop.id,
      })),
    };
  });
  app.get('/api/v2/shops/get_shop_favorite_by_user', (request) =>
    favourites(world.who(request)).map((shop) => ({
      Shop: {
        ...shopCommon(shop, { host: hostOf(request) }),
        id: shop.no,
        area_name: wards(shop),
        service_name: shop.brand,
        ShopImage: { shop_no: shop.no, image: shop.photos[0] },
      },
    })),
  );
};
