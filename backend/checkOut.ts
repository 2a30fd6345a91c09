import type { CheckOut } from './appTypes';
import { applies, couponById, minutesOf } from './coupons';
import type { CouponKind } from './data/coupons';
import type { Fields, Payment } from './purse';
import { Refusal } from './refusal';
import { partyOf } from './reservations';
import type { Booking, Customer, World } from './world';

/** What the app does after a refusal: leave the payment, or read the points again. */
const GONE = 2;
const POINTS_CHANGED = 3;

const balances = {
  used_charge_point: 'current_charge_point',
  used_bonus_point: 'current_bonus_point',
  used_limited_time_bonus_point: 'current_limited_time_bonus_point',
};
const points = Object.keys(balances) as (keyof typeof balances)[];

/** What a payment took from each balance, under the names of the history. */
export const spentPoints = (payment: Fields): [type: string, amount: number][] =>
  points
    .map((name): [string, number] => [
      balances[name].replace('current_', '').toUpperCase(),
      Number(payment[name]),
    ])
    .filter(([, amount]) => amount > 0);

const sum = <T>(list: readonly T[], value: (one: T) => unknown): number =>
  list.reduce((total, one) => total + (Number(value(one)) || 0), 0);

const moneyOff = (coupons: readonly { unit?: unknown; value?: unknown }[]) =>
  sum(coupons, ({ unit, value }) => (Number(unit) === 2 ? value : 0));

/** What a visit of one person or several costs, less its coupons. */
export const priceOf = (world: World, visit: Booking) =>
  Math.max(0, sum(partyOf(world, visit), (one) => one.price) - moneyOff(visit.coupons));

const earned = (price: number) => Math.floor(price / 100);

/** The treatment that has just ended, or is about to, and is not paid yet. */
export const unpaidVisit = (world: World, customer: Customer | undefined, id: unknown): Booking => {
  const visit = world.bookings.find((one) => String(one.id) === String(id));
  if (!visit || !customer || visit.customerId !== customer.id || visit.status !== 'RESERVED') {
    throw new Refusal('お会計の情報が見つかりませんでした。');
  }
  if (visit.payment) throw new Refusal('このお会計はお支払い済みです。', { statusId: GONE });
  return visit;
};

/** Of all who come together. */
const productsOf = (world: World, visit: Booking) =>
  partyOf(world, visit).flatMap((one) => one.productIds);

export const checkOutOf = (world: World, visit: Booking): CheckOut => {
  const price = priceOf(world, visit);
  return {
    order_id: visit.id,
    modified: visit.modified,
    total_amount_of_price: price,
    mst_shop_id: visit.shopId,
    product_id: productsOf(world, visit),
    reward_item: visit.coupons as unknown as CheckOut['reward_item'],
    point_product: [],
    point_order: { totalAquiredBonusPoint: earned(price) },
  };
};

const couponsOf = (world: World, customer: Customer, visit: Booking, rewards: unknown) => {
  // The list of them is asked for with the same products.
  const minutes = minutesOf(productsOf(world, visit));
  return ((rewards ?? []) as Fields[]).map(({ reward_item_id: id }): CouponKind => {
    const kind = couponById(id);
    const isOwn = customer.coupons[String(id)] === '';
    if (!kind || !isOwn || !applies(world, kind, minutes, visit.date)) {
      throw new Refusal('選択したクーポンはご利用いただけません。');
    }
    return kind;
  });
};

/** The visit and the coupons that a request of the app is about, if they still are what it thinks. */
export const checkedOrder = (world: World, customer: Customer, body: Fields) => {
  const visit = unpaidVisit(world, customer, body.order_id);
  if (body.modified && body.modified !== visit.modified) {
    throw new Refusal('お会計の内容が変更されました。もう一度ご確認ください。', { statusId: GONE });
  }
  return { visit, coupons: couponsOf(world, customer, visit, body.rewards) };
};

/** The same for a payment, whose parts have to add up to the price. */
export const checkedPayment = (world: World, customer: Customer, body: Fields) => {
  const order = checkedOrder(world, customer, body);
  if (points.some((name) => Number(body[name] || 0) > Number(customer.record[balances[name]]))) {
    const text = 'ポイントの残高が変わりました。もう一度ご入力ください。';
    throw new Refusal(text, { statusId: POINTS_CHANGED });
  }
  const paid = sum(points, (name) => body[name]) + moneyOff(order.coupons) + Number(body.amount);
  if (paid !== priceOf(world, order.visit)) {
    throw new Refusal('お支払い金額がご利用金額と合いません。');
  }
  return order;
};

/** Takes the points and coupons, and puts the visit into the history as paid in the app. */
export const payOrder = (world: World, { customer, amount, body }: Payment): Fields => {
  const { visit, coupons } = checkedPayment(world, customer, body);
  const price = priceOf(world, visit);
  const { record } = customer;
  for (const name of points) {
    record[balances[name]] = Number(record[balances[name]]) - Number(body[name] || 0);
  }
  record.point_expiration_earliest = record.current_limited_time_bonus_point;

  const times = sum(coupons, ({ unit, value }) => (unit === 3 ? value : 0)) || 1;
  const extra = sum(coupons, ({ unit, value }) => (unit === 1 ? value : 0));
  visit.earned = earned(price) * times + extra;
  record.current_bonus_point = Number(record.current_bonus_point) + visit.earned;

  visit.coupons = [
    ...visit.coupons,
    ...coupons.map(({ id, name, unit, value }) => ({ reward_item_id: id, name, unit, value })),
  ];
  // Those that were booked are used up only now, too.
  for (const { reward_item_id: id } of visit.coupons) {
    customer.coupons[String(id)] = world.businessNow().date;
  }
  const payment = {
    order_id: visit.id,
    total_amount_of_price: String(priceOf(world, visit)),
    ...Object.fromEntries(points.map((name) => [name, Number(body[name] || 0)])),
    amount_of_cashless_payment: amount,
    payment_method: Number(body.payment_method) || 0,
    is_receipt: 1,
  };
  for (const one of partyOf(world, visit)) one.payment = payment;
  return payment;
};
