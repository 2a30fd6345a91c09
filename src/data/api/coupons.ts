import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { TABLE_FIRESTORE } from '@/resources/constants/app';
import type { Flag, Id, Numeric, Payload, ShopId } from '@/types/base';
import type {
  ChargePointBatch,
  CheckoutCoupon,
  CouponListEntry,
  PointHistoryRow,
} from '@/types/coupon';
import type { ReservationProduct } from '@/types/reservation';
import type { CouponShopGroup } from '@/types/shop';
import type { CouponNotice } from '@/types/state';

import { encodeValue, query, type QueryPair } from './query';
import { get, post } from './request';
import { customerId, hostFor, memberCardNo, withCustomer } from './signedIn';

const ifSignedIn = (): QueryPair[] => (customerId() ? [['customer_id', customerId()]] : []);

export const getCoupons = (level?: Id) =>
  get<CouponListEntry[]>(query('/api/v2/coupons.json', ifSignedIn()), {
    baseURL: hostFor(level),
    isLog: RuntimeFlags.app_coupon_logs_flag,
    collectionLog: TABLE_FIRESTORE.TABLE_LOG_API_COUPONS_LIST,
    paramsLog: { customer_id: customerId() },
  });

/** A list of one coupon, for links. */
export const getCouponItemDetail = (customer?: Id, couponId?: Id) =>
  get<CouponListEntry[]>(
    '/api/v2/coupons.json?' +
      (customer ? `customer_id=${encodeValue(customer)}` : '') +
      (couponId ? `&coupon_id=${encodeValue(couponId)}` : ''),
  );

/** The coupon notices. */
export const getCouponDetail = () =>
  get<CouponNotice[]>(query('/api/v2/coupons/coupon_notify.json', ifSignedIn()));

/** Adds a coupon; a status code other than 200 comes with a message. */
export const insertQRCoupon = (customer: Id, rewardItemId: Id, password = '') =>
  post<Payload<{ reward_name?: string } | { message?: string }[]>>(
    '/api/v2/coupon_item_customer.json',
    { reward_item_id: rewardItemId, customer_id: customer, password },
  );

/** Takes a scanned coupon for a booking. */
export const scoQRCoupon = (shopId: ShopId, rewardItemId: Id, customer: Id, productIds: Id[]) =>
  post<Payload<CheckoutCoupon[] | { message?: string }>>('/api/v2/sco_coupon_item_shop', {
    reward_item_id: rewardItemId,
    mst_shop_id: shopId,
    customer_id: customer,
    list_mst_product_id: productIds,
  });

/** Whether a coupon asks for a password. */
export const checkCouponAuthen = (rewardItemId: Id) =>
  get<Payload<Flag>>(query('api/v2/coupon/check_coupons.json', [['reward_item_id', rewardItemId]]));

export const verifyCoupon = (rewardItemId: Id, password: string) =>
  get<Payload<Flag>>(
    query('api/v2/coupon/verify_coupons.json', [
      ['reward_item_id', rewardItemId],
      ['password', password],
    ]),
  );

/** An empty payload: a chosen coupon no longer applies. */
export const validateCoupon = (conditions: string) =>
  get<Payload<Flag>>(`/api/v2/coupon/validate_reward.json?${conditions}`);

export const couponByShop = (rewardItemId: Id) =>
  get<Payload<CouponShopGroup[]>>(
    query('/api/v2/shops/get_available_shops_use_coupon', [
      ['reward_item_id', rewardItemId],
      ...ifSignedIn(),
    ]),
  );

export interface UsableCouponParams {
  mst_shop_id?: ShopId;
  customer_id?: Id;
  product_id?: Id[];
  /** "YYYY-MM-DD HH:mm" of the booking. */
  target_date?: string;
  is_booking?: 1;
  is_get_offer?: 0 | 1;
  use_mattress?: 1;
  use_university_option?: 1;
}

export const getScoListCoupon = (params: UsableCouponParams) =>
  get<Payload<{ rewards?: CheckoutCoupon[]; products?: ReservationProduct[] }>>(
    '/api/v2/sco_list_coupons',
    { params },
  );

export const getFlagDisplayCouponByShop = (shopId: ShopId) =>
  get<Payload<{ display_button_add_coupon?: Flag }>>(
    query('api/v2/reservations/available/display_button_add_coupon', [['shop_id', shopId]]),
  );

export const getHistoryPoint = (customerNo: string, limit = 1000, page = 1) =>
  get<PointHistoryRow[]>(
    query('/api/v2/points/history_include_private0', [
      ['customer_no', customerNo],
      ['limit', limit],
      ['page', page],
    ]),
  );

export const getNewChargePoint = () =>
  get<Payload<ChargePointBatch[]>>(
    query('api/v2/points/get_new_charge_point', [
      ['is_new_or_old', 'NEW'],
      ['point_type', 'CHARGE_POINT'],
      ['customer_no', memberCardNo()],
    ]),
  );

/** What an answer earns: 1 for surveys, 2 for reviews. */
export const getRewardPoints = (targetType: 1 | 2) =>
  get<{ RewardPoint?: { point?: Numeric } }>(
    query('/api/v2/reward_points.json', [['target_type', targetType]]),
  );

export const registerPoint = (point: Numeric, targetId: Id) =>
  post(
    '/api/v2/points.json',
    withCustomer('Point', { point, target_id: targetId, target_type: 1 }),
  );
