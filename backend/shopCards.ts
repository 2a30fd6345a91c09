/*
 * Builds the shop data that the app shows in lists and beside reservations. A request is read into
 * a search once, and each shop is then turned into a card from that search: the common fields, the
 * distance, and the start times that the booking rules find free. The common fields need only the
 * host, so the reservation answers use them too.
 */
import type { FastifyRequest } from 'fastify';

import type { ShopCommon, ShopListItem } from './appTypes';
import { bodyCourse } from './catalogue';
import type { Query } from './query';
import { free } from './rules';
import { toTime } from './time';
import type { Customer, Nomination, Shop, World } from './world';

/** Where, when, how long and for how many a customer searches. */
export type Search = {
  /**
   * Zero in the latitude stands for an unknown position; distanceKm then gives nothing.
   */
  latitude: number;
  longitude: number;
  date: string;
  /**
   * Minutes after midnight of the business date; 0 sets no lower bound.
   */
  from: number;
  minutes: number;
  /**
   * One entry for each person, so the length is the size of the party and a time counts as free
   * only if all of them can be served.
   */
  nominations: Nomination[];
  host: string;
  customer?: Customer;
};

/** The address under which the app has reached the server. */
export const hostOf = (request: FastifyRequest) => `${request.protocol}://${request.headers.host}`;

export const searchOf = (world: World, request: FastifyRequest, query: Query): Search => ({
  latitude: query.number('latitude'),
  longitude: query.number('longitude'),
  date: query.date(),
  from: query.time() ?? 0,
  minutes: query.number('treatment_minutes', 60),
  nominations: query.persons().map((person) => person.wish),
  host: hostOf(request),
  customer: world.who(request),
});

/** Kilometres with one digit; nothing without the position of both. */
export const distanceKm = (
  shop: { latitude: number; longitude: number },
  { latitude, longitude }: { latitude: number; longitude: number },
): number | undefined => {
  if (!shop.latitude || !latitude) return undefined;
  const rad = Math.PI / 180;
  // Treats the ground as flat, which will do for short ways. Degrees of longitude shrink towards
  // the poles, hence the cosine of the middle latitude.
  const x = (shop.longitude - longitude) * rad * Math.cos(((shop.latitude + latitude) / 2) * rad);
  const y = (shop.latitude - latitude) * rad;
  // The earth's radius of 6371 km times ten, rounded and divided by ten, leaves one digit: 0.01
  // degrees of latitude give 11.1, then 11, then 1.1 km.
  return Math.round(Math.hypot(x, y) * 63710) / 10;
};

/**
 * The longer pattern stands first so that a city with wards keeps both: 大阪府大阪市北区梅田 gives 大阪市北区,
 * not just 大阪市. An address that doesn't match gives the prefecture.
 */
export const wards = (shop: Shop): string =>
  /^.+?[都道府県](.+?市.+?区|.+?[市区])/.exec(shop.address)?.[1] ?? shop.pref;

/**
 * Reads the first walking time in the access text, so 徒歩5分 gives 5; without one the result is 0.
 */
export const minutesToStation = (shop: Shop): number =>
  Number(/徒歩(\d+)分/.exec(shop.access)?.[1] ?? 0);

/**
 * Visits are matched by the shop's id, whereas favourites in shopCard are matched by its number.
 */
export const visited = (world: World, customer: Customer | undefined, shop: Shop): boolean =>
  world.visitsOf(customer).some((one) => one.shopId === shop.id);

export const remarksOf = (shop: Shop): string =>
  `<strong>ご来店前にご確認ください</strong><br>${shop.access}です。開始時刻の5分前までにお越しください。<br>体調がすぐれない場合は、無理をせずお電話でご相談ください。`;

/**
 * A coordinate of 0 is sent as empty text, in line with distanceKm. The booking address is filled
 * for urlType 2 alone.
 */
export const shopCommon = (shop: Shop, { host }: { host: string }): ShopCommon => ({
  shop_no: shop.no,
  shop_name: shop.name,
  address: shop.address,
  pref_name: shop.pref,
  area_name: wards(shop),
  brand: shop.brand,
  latitude: shop.latitude ? String(shop.latitude) : '',
  longitude: shop.longitude ? String(shop.longitude) : '',
  remarks: remarksOf(shop),
  twilio_number: shop.phone,
  business_start_time: toTime(shop.open),
  business_end_time: `${toTime(shop.close)}:00`,
  shop_business_start_time: toTime(shop.open),
  shop_business_end_time: toTime(shop.close),
  shop_discount_start_date: '',
  shop_discount_end_date: '',
  park_num: shop.carPark,
  bicycle_park_num: shop.bicyclePark,
  time_to_station: minutesToStation(shop),
  setting_price_display: shop.hidePrice ? 1 : 0,
  url_type: shop.urlType,
  url_for_booking_online_sp: shop.urlType === 2 ? `${host}/usr/shop/detail/${shop.no}` : '',
  store_information_status: shop.noticeKind,
  store_information_content: shop.notice,
  store_information_enable: shop.notice ? 1 : 0,
  store_information_link: '',
});

/** The wished length, or the nearest that the shop has. */
export const lengthAt = ({ shortest, longest }: Shop, minutes: number): number =>
  Math.min(Math.max(minutes, shortest), longest);

/** A shop of the home and search lists; here `shop_id` is the number. */
export const shopCard = (
  world: World,
  shop: Shop,
  search: Search,
): ShopListItem & Record<string, unknown> => {
  // A wish for 60 minutes at a shop whose shortest course is 90 becomes 90, and times, courses and
  // minutes of the card all use that length.
  const minutes = lengthAt(shop, search.minutes);
  // Only shops with urlType 1 are searched for times; the others get an empty list and is_suggest
  // 0. Shop and minutes stand after the spread so that the adjusted length replaces the wished
  // one.
  const times = shop.urlType === 1 ? free(world, { ...search, shop, minutes }).map(toTime) : [];
  return {
    ...shopCommon(shop, search),
    id: shop.id,
    shop_id: shop.no,
    image: { shop_no: shop.no, image: shop.photos[0] },
    distance: distanceKm(shop, search) ?? 0,
    sales_price: shop.price,
    current_member_price: shop.price,
    treatment_default: 60,
    treatment_minutes: minutes,
    current_treatment_minutes: minutes,
    time: times.slice(0, 6),
    time_available: times.slice(0, 6),
    start_time: toTime(shop.open),
    end_time: toTime(shop.close),
    product_ids: bodyCourse(minutes),
    is_suggest: times.length > 0 ? 1 : 0,
    nomination_type: 'NONE',
    shop_favorite: search.customer?.favouriteShops.includes(shop.no) ? 1 : 0,
    is_past_shop: visited(world, search.customer, shop) ? 1 : 0,
  };
};
