import { getState } from '@/data/access';
import type { Id, Payload, ShopId, ShopNo } from '@/types/base';
import type {
  AreaGroup,
  FavoriteShopEntry,
  FavoriteShopItem,
  HomeShops,
  NearShopEntry,
  PartnerMembership,
  PosShop,
  Prefecture,
  ShopEntry,
  ShopList,
  ShopListItem,
  ShopOnline,
  ShopSearchResult,
} from '@/types/shop';
import type { ParamsLoadHome } from '@/types/state';

import { query, type QueryPair, type QueryValue } from './query';
import { get, post } from './request';
import { customerId, hostFor, memberCardNo, storedCardNo, withCustomer } from './signedIn';

type SearchPlace = Pick<ParamsLoadHome, 'latitude' | 'longitude'>;
type HomeSearch = SearchPlace &
  Pick<
    ParamsLoadHome,
    'treatment_minutes' | 'number_of_customers' | 'target_date' | 'reservation_start_time'
  >;

function homeConditions(search: HomeSearch): QueryPair[] {
  return [
    ['latitude', search.latitude],
    ['longitude', search.longitude],
    ['treatment_minutes', search.treatment_minutes],
    ['number_of_customers', search.number_of_customers],
    ['target_date', search.target_date],
    ['reservation_start_time', search.reservation_start_time],
  ];
}

/** The home screen's conditions and the customer, by which all its shop lists are asked. */
export function homeSearchQuery(): QueryPair[] {
  return [
    ...homeConditions(getState().stack.paramsLoadHome),
    ['members_card_no', storedCardNo()],
    ['customer_id', customerId()],
  ];
}

export interface HomeDataParams extends HomeSearch {
  members_card_no: string;
  customer_id: Id;
  /** The generation of screens. */
  is_apply_220?: number;
}

export const getAllDataHome = (params: HomeDataParams) =>
  get<HomeShops>(
    query('/api/v2/reservations/get_reservation_shops/', [
      ...homeConditions(params),
      ['members_card_no', params.members_card_no],
      ['customer_id', params.customer_id],
      ['is_apply_220', params.is_apply_220],
      ['is_new_app', 1],
    ]),
  );

const shopList = (name: string, further: QueryPair[] = []) =>
  get<ShopList>(query(`/api/v2/reservations/${name}`, [...homeSearchQuery(), ...further]));

export const getShopAvailable = () => shopList('get_available_shops');

export const getShopByArea = (areaName: string) =>
  shopList('get_available_shops', [['area_name', areaName]]);

export const getShopByCondition = (shopType: Id) =>
  shopList('get_available_shops', [['shop_type', shopType]]);

export const getShopNewOpen = () => shopList('get_newly_opened_shops');

/** Shops where the customer has been. */
export const getShopPart = () => shopList('get_past_shops');

export const getShopRecommend = () => shopList('get_recommended_shops');

/** The shop search; a condition without a value is sent empty. */
export const getShopDetail = (conditions: Record<string, QueryValue>) =>
  get<ShopSearchResult>(
    query(
      '/api/v2/reservations/search_shop',
      Object.entries(conditions).map(([name, value]): QueryPair => [name, value ?? '']),
    ),
  );

export const getShopsByCurrentLocation = (
  latitude: number,
  longitude: number,
  customer: Id,
  cardNo: string,
) =>
  get<Payload<ShopListItem[]>>(
    query('api/v2/shops/get_shops_by_location', [
      ['latitude', latitude],
      ['longitude', longitude],
      ['customer_id', customer],
      ['members_card_no', cardNo],
    ]),
  );

export const getListShopNear = (zipCode: string | undefined, shopId: ShopNo | undefined) =>
  get<NearShopEntry[]>(
    query('/api/v2/reservations/get_shop_near', [
      ['zip_code', zipCode],
      ['shop_id', shopId],
    ]),
  );

export const getSuggestShop = (freeword: string, customer?: Id) =>
  get<ShopEntry[]>(
    query('/api/v2/reservations/get_suggested_search', [
      ['freeword', freeword],
      ['customer_id', customer || ''],
    ]),
  );

export interface PastShopParams extends SearchPlace {
  target_date: string;
  treatment_minutes: number;
  number_of_customers: number;
  customer_id: Id;
  members_card_no: string;
}

export const getSuggestPastShop = (params: PastShopParams) =>
  get<Payload<ShopListItem[]>>('api/v2/reservations/get_suggest_past_shops', { params });

export function getAreaByShop() {
  const { latitude, longitude } = getState().stack.paramsLoadHome;
  return get<{ area_list?: string[] }>(
    query('api/v2/reservations/get_area_by_shops', [
      ['latitude', latitude],
      ['longitude', longitude],
      ['is_search', 1],
      ['customer_id', customerId()],
    ]),
  );
}

export const getListArea = () => get<AreaGroup[]>('api/v2/mst_areas/areas');

export const getProvinceJp = () => get<Prefecture[]>('api/v2/prefs.json');

/** The same prefectures, for addresses. */
export const getStreetsList = getProvinceJp;

/** The record that the shop's page shows. */
export const shopDetail = (shop: ShopNo) =>
  get<ShopEntry[]>(query('/api/v2/shops/get_shop_detail.json', [['shop_id', shop]]));

/** From a shop's number to its id. */
export const getShopById = (shopNo: ShopNo) =>
  get<PosShop>(query('/api/v2/shops/get_pos_shop.json', [['shop_no', shopNo]]));

/** The same for the check-in page. */
export const getShopMstId = (shopNo: ShopNo, level?: Id) =>
  get<PosShop>(query('/api/v2/shops/search_mst_shop.json', [['shop_no', shopNo]]), {
    baseURL: hostFor(level),
  });

export const getShopContent = (shop: ShopNo, customer?: Id, cardNo?: string) =>
  get<ShopEntry[]>(
    query('/api/v2/shops.json', [
      ['shop_id', shop],
      ['customer_id', customer],
      ['members_card_no', cardNo],
    ]),
  );

export const getShopOnline = (shopNo: ShopNo, customer?: Id) =>
  get<ShopOnline>(
    query('/api/v2/shops/get_shop_online', [
      ['shop_no', shopNo],
      ['shop_customer', customer || ''],
    ]),
  );

/** Type 2: the shop serves only customers who are registered there. */
export const getShopCustomerByShopId = (shop: ShopNo) =>
  get<Payload<{ type?: Id }>>(query('/api/v2/shops/get_customer_by_shop_id', [['shop_id', shop]]));

/** Fails when the customer is not registered at the shop. */
export const getShopCustomerId = (shop: ShopNo, customer?: Id) =>
  get(
    query('/api/v2/shops/get_shop_customer_id', [
      ['shop_id', shop],
      ['customer_id', customer || ''],
    ]),
    { mayBeEmpty: true },
  );

export const addShopCustomers = (body: { customer_id: Id; shop_no: ShopNo | null }) =>
  post<Payload<{ message?: string }>>('/api/v2/shops/add_shop_customer', body);

/** Asks only for a signed-in customer. */
export async function getShopLike(shop: ShopNo) {
  if (!customerId()) return undefined;
  return get<{ shop_like?: Id }>(
    query('/api/v2/shops/get_shop_like', [
      ['customer_id', customerId()],
      ['shop_id', shop],
    ]),
  );
}

export const updateShopLike = (shop: ShopNo, isLike: Id) =>
  post('/api/v2/shops/update_shop_like', withCustomer('Shop', { shop_id: shop, is_like: isLike }));

/** Takes a value of `SHOP_FAVORITE_TYPE`. */
export const updateShopFavorite = (shop: Id, isLike: 1 | 2) =>
  post(
    '/api/v2/customers/update_shop_favorite.json',
    withCustomer('Customer', { shop_id: shop, is_like: isLike }),
  );

export const addFavoriteShop = (body: { is_like: 0 | 1; shop_id: ShopNo }) =>
  post('api/v2/shops/add_favorite_shop', body);

export const getShopFavorites = (params: SearchPlace) =>
  get<Payload<FavoriteShopItem[]>>('api/v2/shops/get_favorite_shop', { params });

export const getFavoriteList = (customer: Id, cardNo: string) =>
  get<FavoriteShopEntry[]>(
    query('/api/v2/shops/get_shop_favorite_by_user', [
      ['customer_id', customer],
      ['members_card_no', cardNo],
    ]),
  );

/** Some partner shops take only members whom they have let in. */
const partnerMember = (name: string, fields: object) =>
  post<PartnerMembership>(`/api/v2/shops/${name}`, {
    CorporateCustomers: { customer_id: customerId(), members_card_no: memberCardNo(), ...fields },
  });

export interface PartnerVisit {
  shop_id: ShopId;
  start_date: string;
}

export const checkMemberSAT = (visit: PartnerVisit) => partnerMember('check_member_sat', visit);

export const addMemberSat = ({
  customer_no,
  name,
  ...visit
}: PartnerVisit & { customer_no: string; name: string }) =>
  partnerMember('add_member_sat', {
    customer_no,
    name: name.trim().replace(/\s+/g, ' '),
    ...visit,
  });
