import type { FastifyInstance } from 'fastify';

import type { CouponListEntry, CouponShopGroup, PointHistoryRow } from '../appTypes';
import { spentPoints } from '../checkOut';
import { applies, checkoutCoupon, couponById, minutesOf, owns, validity } from '../coupons';
import { couponKinds, type CouponKind } from '../data/coupons';
import { isYes, known, Query } from '../query';
import { between, pick } from '../random';
import { addDays } from '../time';
import { REVIEW_POINTS } from '../treatments';
import type { Customer, World } from '../world';

const valueText = ({ unit, value }: CouponKind) =>
  unit === 1 ? `${value}p付与` : unit === 2 ? `${value.toLocaleString('en')}円引き` : `${value}倍`;

const dayMonth = (date: string) => date.replace(/^\d+-0?(\d+)-0?(\d+)$/, '$1/$2');

/** Coupons and points. */
export const register = (app: FastifyInstance, world: World): void => {
  const entry = (kind: CouponKind, customer: Customer): CouponListEntry => {
    const { from, until } = validity(world, kind);
    const today = world.businessNow().date;
    const used = customer.coupons[kind.id];
    return {
      Coupon: {
        id: kind.id,
        name: kind.name,
        image: kind.image,
        unit: String(kind.unit),
        value_coupon: kind.value.toLocaleString('en'),
        value: valueText(kind),
        start_date: from,
        end_date: until,
        expiration_date: until,
        is_apply: from <= today ? 1 : 0,
        apply_text: from <= today ? '' : `${dayMonth(from)}より利用可能`,
        is_expired: until < today,
        already_used: !!used,
        used_date: used,
        remarks: kind.remarks,
        title: kind.notice?.[0] ?? '',
        content: kind.notice?.[1] ?? '',
        max_number_of_uses_txt: '●お一人様1回限り',
        total_treatment_minutes_txt: `●合計${kind.minMinutes}分以上のご利用`,
        combo_txt: kind.combinable ? '●他のクーポンと併用できます' : '●他のクーポンとの併用不可',
      },
      PosRewardItem: {
        name: kind.name,
        image_file_name: kind.image,
        end_date_of_validity: until,
        sort_order_coupon: couponKinds.indexOf(kind) + 1,
      },
    };
  };
  const wallet = (customer?: Customer) => couponKinds.filter((kind) => owns(customer, kind));

  app.get('/api/v2/coupons.json', (request) => {
    const customer = world.who(request);
    const id = new Query(request, world).text('coupon_id');
    // A link can show a coupon to someone who doesn't have it yet.
    const kinds = id ? couponKinds.filter((kind) => String(kind.id) === id) : wallet(customer);
    return kinds.map((kind) => entry(kind, customer ?? ({ coupons: {} } as Customer)));
  });

  app.get('/api/v2/coupon/check_coupons.json', (request) => {
    const kind = couponById(new Query(request, world).text('reward_item_id'));
    return { status: 200, data: !!known(kind, 'クーポンが見つかりませんでした。').password };
  });
  app.get('/api/v2/coupon/verify_coupons.json', (request) => {
    const query = new Query(request, world);
    const kind = couponById(query.text('reward_item_id'));
    return { status: 200, data: kind?.password === query.text('password') };
  });

  /** Why a coupon can't be added by its code, with HTTP 200 as everywhere on this way. */
  const obstacle = (kind: CouponKind | undefined, customer?: Customer): string | undefined => {
    if (!kind) return 'このQRではクーポンを\n追加することができません';
    if (owns(customer, kind)) return 'このクーポンは\n追加済みです';
    const expired = validity(world, kind).until < world.businessNow().date;
    return expired ? 'このクーポンは\n有効期限が切れています' : undefined;
  };

  app.post('/api/v2/coupon_item_customer.json', (request) => {
    const body = request.body as Record<string, unknown>;
    const customer = world.member(request);
    const kind = couponById(body.reward_item_id);
    const wrong = kind?.password && kind.password !== String(body.password ?? '');
    const message = obstacle(kind, customer) ?? (wrong ? 'パスワードが\n正しくありません' : '');
    if (!kind || message) return { status_code: 400, data: [{ message }] };
    customer.coupons[kind.id] = '';
    return { status_code: 200, data: { reward_name: kind.name } };
  });

  app.post('/api/v2/sco_coupon_item_shop', (request) => {
    const body = request.body as Record<string, unknown>;
    const customer = world.who(request);
    const kind = couponById(body.reward_item_id);
    const message = obstacle(kind, customer);
    if (!kind || message) return { status_code: 400, data: { message } };
    if (customer) customer.coupons[kind.id] = '';
    const products = [body.list_mst_product_id].flat().map(String);
    const { date } = world.businessNow();
    const coupon = checkoutCoupon(world, kind, minutesOf(products), date, products[0]);
    return {
      status_code: 200,
      data: [{ ...coupon, usable: 1 }],
    };
  });

  app.get('/api/v2/sco_list_coupons', (request) => {
    const query = new Query(request, world);
    const products = query.list('product_id');
    const minutes = minutesOf(products);
    const customer = world.who(request);
    const date = query.date();
    const rewards = wallet(customer)
      .filter((kind) => !customer?.coupons[kind.id] && validity(world, kind).until >= date)
      .map((kind) => checkoutCoupon(world, kind, minutes, date, products[0]));
    return { status: 200, data: { rewards, products: [] } };
  });

  app.get('/api/v2/coupon/validate_reward.json', (request) => {
    const query = new Query(request, world);
    const minutes = query.number('total_treatment_minutes');
    const ids = Object.entries(request.query as Record<string, string>)
      .filter(([key]) => /^reward_items\[\d+\]\[reward_item_id\]$/.test(key))
      .map(([, id]) => id);
    const { date } = world.businessNow();
    const valid = ids.every((id) => {
      const kind = couponById(id);
      // The day of the treatment isn't known here, only that the coupon has not run out.
      return (
        kind && applies(world, kind, minutes, kind.from > 0 ? validity(world, kind).from : date)
      );
    });
    return { status: 200, data: valid };
  });

  app.get('/api/v2/reservations/available/display_button_add_coupon', () => ({
    status: 200,
    data: { display_button_add_coupon: true },
  }));

  app.get('/api/v2/shops/get_available_shops_use_coupon', (request) => {
    const kind = couponById(new Query(request, world).text('reward_item_id'));
    const groups = new Map<number, CouponShopGroup>();
    for (const shop of world.shops.filter((one) => !one.membersOnly && one.urlType === 1)) {
      const group: CouponShopGroup = groups.get(shop.prefId) ?? {
        pref_id: shop.prefId,
        pref_name: shop.pref,
        shops: [],
      };
      group.shops?.push({
        shop_name: shop.name,
        shop_no: shop.no,
        is_available: shop.online ? 1 : 0,
        url_type: shop.urlType,
        url_for_booking_online_sp: '',
      });
      groups.set(shop.prefId, group);
    }
    return { status: 200, data: kind ? [...groups.values()] : [] };
  });

  // The balances of the account follow from their own numbers; these rows tell a likely story.
  app.get('/api/v2/points/history_include_private0', (request): PointHistoryRow[] => {
    const customer = world.who(request);
    if (!customer) return [];
    const { record } = customer;
    const limited = Number(record.current_limited_time_bonus_point) || 0;
    const given: PointHistoryRow = {
      registered_business_date: addDays(world.startDate, -4),
      status: 'EVENT',
      point_type: 'LIMITED_TIME_BONUS_POINT',
      amount_of_point_increased_or_decreased: limited,
      expiration_date: String(record.expiration_date_of_limited_time_bonus_point),
      created_date_time: `${addDays(world.startDate, -4)} 12:00:00`,
    };
    const bought = world.purse.giftCards
      .filter((card) => card.customerId === customer.id && card.status === '2')
      .map((card): PointHistoryRow => ({
        registered_business_date: card.created_at.slice(0, 10),
        status: 'GIVENT_BY_GIFT_CARD',
        point_type: 'CHARGE_POINT',
        amount_of_point_increased_or_decreased: card.amount,
        expiration_date: String(record.expiration_date_of_charge_point),
        created_date_time: card.created_at,
      }));
    const visits = world.visitsOf(customer).flatMap((visit, index): PointHistoryRow[] => {
      const row = (status: string, type: string, amount: number, lasts: number) => ({
        registered_business_date: visit.date,
        status,
        point_type: type,
        amount_of_point_increased_or_decreased: amount,
        expiration_date: addDays(visit.date, lasts),
        created_date_time: `${visit.date} 20:${10 + index}:00`,
      });
      const points = visit.earned ?? Math.round(visit.price / 100);
      const earned = row('PURCHASING', 'BONUS_POINT', points, 365);
      if (visit.payment) {
        const spent = spentPoints(visit.payment);
        return [earned, ...spent.map(([type, amount]) => row('PURCHASING', type, -amount, 365))];
      }
      const others = [
        row('PURCHASING', 'CHARGE_POINT', -between(1, 4, 'spent', visit.id) * 500, 365),
        row('EVENT', 'LIMITED_TIME_BONUS_POINT', 100, 8),
      ];
      return index % 2 ? [earned] : [earned, pick(others, 'row', visit.id)];
    });
    const rows = [...(limited ? [given] : []), ...bought, ...visits].sort((a, b) =>
      String(b.created_date_time).localeCompare(String(a.created_date_time)),
    );
    const query = new Query(request, world);
    const limit = query.number('limit', 1000);
    return rows.slice((query.number('page', 1) - 1) * limit).slice(0, limit);
  });
  app.get('/api/v2/points/get_new_charge_point', (request) => {
    const record = world.who(request)?.record;
    const balance = Number(record?.current_charge_point) || 0;
    return {
      status: 200,
      data: balance
        ? [
            {
              expiration_date: record?.expiration_date_of_charge_point,
              balance_of_point: String(balance - 1000),
            },
            { expiration_date: addDays(world.startDate, 320), balance_of_point: '1000' },
          ]
        : [],
    };
  });
  app.get('/api/v2/reward_points.json', () => ({ RewardPoint: { point: REVIEW_POINTS } }));
  app.post('/api/v2/points.json', (request) => {
    const { point = 0 } = (request.body as { Point?: { point?: number } }).Point ?? {};
    const customer = world.member(request);
    const { record } = customer;
    record.current_bonus_point = Number(record.current_bonus_point) + Number(point);
    return { status: 200 };
  });

  app.post('/api/v2/customers/check_privilege.json', (request) => {
    const customer = world.who(request);
    const { is_login } = (request.body as { Customer?: Record<string, unknown> }).Customer ?? {};
    return customer && isYes(is_login) ? { Customer: customer.record } : {};
  });
};
