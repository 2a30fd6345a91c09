import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { Fields, Payment } from '../purse';
import { Query } from '../query';
import { Refusal } from '../refusal';
import { hostOf } from '../shopCards';
import type { Customer, World } from '../world';

const DAILY_LIMIT = 30000;

/** Paying for gift cards, charge points, service tickets and treatments. */
export const register = (app: FastifyInstance, world: World): void => {
  const { purse } = world;
  const ok = (data: unknown = {}) => ({ status: 200, data });

  // Checks before a payment.
  app.get('/api/v2/payments/payment_setting', () => ok({ price_max: 30000, price_min: 1000 }));
  app.get('/api/v2/payments/check_allow_charge_point', (request) =>
    ok({ is_allow: !!world.who(request) }),
  );
  const boughtToday = (customer: Customer) =>
    purse.giftCards
      .filter((one) => one.customerId === customer.id && one.id > 600)
      .reduce((sum, one) => sum + one.amount, 0);
  app.get('/api/v2/gift_cards/check_exprire_date', (request) => {
    const amount = new Query(request, world).number('amount');
    if (boughtToday(world.member(request)) + amount > DAILY_LIMIT) {
      throw new Refusal('1日の購入限度額を超えています。');
    }
    return ok();
  });
  app.get('/api/v2/payments/check_allow_payment_amount', (request) => {
    world.member(request);
    return ok();
  });
  app.get('/api/v2/payments/check_allow_payment', (request) => {
    const amount = new Query(request, world).number('amount');
    const allowed = boughtToday(world.member(request)) + amount <= DAILY_LIMIT;
    return { status: 200, data: { is_allow: allowed }, reason: allowed ? '0' : '1' };
  });
  app.post('/api/v2/payments/update_payment_amount', () => ok({ id: world.nextId() }));

  // The registered card.
  app.get('/api/v2/payments/gmo_search_card', (request) =>
    ok(purse.cards.get(world.who(request)?.id ?? 0) ?? []),
  );

  const start = (request: FastifyRequest, kind: Payment['kind']): Payment =>
    purse.start(world.member(request), kind, request.body as Fields);
  const bought = (request: FastifyRequest) =>
    start(request, String((request.body as Fields).charge_type) === '0' ? 'gift' : 'point');

  const payPayAnswer = (request: FastifyRequest, payment: Payment) =>
    ok({
      merchantPaymentId: payment.id,
      codeId: `C${payment.id}`,
      redirectType: 'WEB_LINK',
      deeplink: '',
      url: `${hostOf(request)}/paypay/pay/${payment.id}`,
    });
  const cardAnswer = (request: FastifyRequest, payment: Payment) =>
    ok({ OrderID: payment.id, LinkUrl: `${hostOf(request)}/card-payment/pay/${payment.id}` });
  const secureAnswer = (request: FastifyRequest, payment: Payment) =>
    ok({
      acs: '2',
      redirectUrl: `${hostOf(request)}/card-payment/secure/${payment.id}`,
      order_id: payment.id,
    });

  app.post('/api/v2/payments/paypay_transaction', (request) =>
    payPayAnswer(request, bought(request)),
  );
  app.post('/api/v2/payments/gmo_payment_transaction', (request) =>
    cardAnswer(request, bought(request)),
  );
  app.post('/api/v2/payments/gmo_payment_by_member_id', (request) =>
    secureAnswer(request, bought(request)),
  );
  app.post('/api/v2/payments/create_url_payment_service_ticket', (request) => {
    const payment = start(request, 'ticket');
    return Number(payment.body.payment_method) === 1
      ? cardAnswer(request, payment)
      : payPayAnswer(request, payment);
  });
  app.post('/api/v2/payments/service_ticket_gmo_payment_by_member_id', (request) =>
    secureAnswer(request, start(request, 'ticket')),
  );
  app.post('/api/v2/payments/create_paypay_url_payment', (request) =>
    payPayAnswer(request, start(request, 'order')),
  );
  // Only registers a card.
  app.post('/api/v2/payments/gmo_member_transaction', (request) => {
    const body = { ...(request.body as Fields), amount: 0 };
    return cardAnswer(request, purse.start(world.member(request), 'gift', body));
  });

  const complete = ['paypay_transaction_complete', 'gmo_transaction_complete'];
  for (const path of [...complete, 'service_ticket_payment_complete']) {
    app.post(`/api/v2/payments/${path}`, (request) =>
      ok(purse.outcome((request.body as Fields).merchant_payment_id)),
    );
  }
  const afterSecure = ['get_gift_card_info_after_secure', 'get_info_service_ticket_after_secure'];
  for (const path of [...afterSecure, 'get_info_payment_order_after_secure']) {
    app.post(`/api/v2/payments/${path}`, (request) => {
      const { p, order_id } = request.body as Fields;
      const payment = purse.payment(p ?? order_id);
      return ok(payment.state === 'paid' ? purse.settle(payment) : []);
    });
  }

  // A finished treatment.
  app.get('/api/v2/payments/get_point_payment', (request) => {
    const record = world.who(request)?.record;
    if (!record) return ok();
    return ok({
      current_charge_point: String(record.current_charge_point),
      current_bonus_point: record.current_bonus_point,
      current_limited_time_bonus_point: record.current_limited_time_bonus_point,
    });
  });
  const checkOrder = (request: FastifyRequest) => {
    const { order_id, modified } = request.body as Fields;
    const order = world.bookings.find((one) => String(one.id) === String(order_id));
    if (!order || (modified && order.modified !== modified)) {
      throw new Refusal('お会計の内容が変更されました。もう一度ご確認ください。');
    }
    return ok();
  };
  app.post('/api/v2/payments/check_data_order_to_payment', checkOrder);
  app.post('/api/v2/sco_validate_coupons', checkOrder);
  app.post('/api/v2/payments/payment_order', (request) => {
    const body = request.body as Fields;
    const method = Number(body.payment_method);
    if (method === 0) return ok(purse.outcome(body.merchant_payment_id));
    const payment = start(request, 'order');
    if (method === 1) return secureAnswer(request, payment);
    payment.state = 'paid';
    return ok(purse.settle(payment));
  });
};
