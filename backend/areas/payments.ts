import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { Fields, Payment } from '../purse';
import { known, Query } from '../query';
import { Refusal } from '../refusal';
import { hostOf } from '../shopCards';
import type { Customer, World } from '../world';
import { bankQuestion } from './paymentPages';

const DAILY_LIMIT = 30000;

/** PayPay is told in words, the card provider by a number. */
const isGift = ({ charge_type, order_description }: Fields) =>
  String(charge_type) === '0' || order_description === 'GiftCard';

/** Paying for gift cards, charge points and service tickets. */
export const register = (app: FastifyInstance, world: World): void => {
  const { purse } = world;
  const ok = (data: unknown = {}) => ({ status: 200, data });

  // Checks before a payment.
  app.get('/api/v2/payments/payment_setting', () => ok({ price_max: 30000, price_min: 10000 }));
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
    start(request, isGift(request.body as Fields) ? 'gift' : 'point');

  const payPayAnswer = (request: FastifyRequest, payment: Payment) =>
    ok({
      merchantPaymentId: payment.id,
      codeId: `C${payment.id}`,
      redirectType: payment.body.redirect_type,
      deeplink: `paypay://pay/${payment.id}`,
      url: `${hostOf(request)}/paypay/pay/${payment.id}`,
    });
  const cardAnswer = (request: FastifyRequest, payment: Payment) =>
    ok({ OrderID: payment.id, LinkUrl: `${hostOf(request)}/card-payment/pay/${payment.id}` });
  /** The registered card. Its bank may want to ask its holder first. */
  const charge = (request: FastifyRequest, payment: Payment) => {
    known(purse.cards.get(payment.customer.id), 'クレジットカードが登録されていません。');
    const page = `${hostOf(request)}/card-payment/secure/${payment.id}`;
    if (purse.providers.bank === 'page') {
      return ok({ acs: '2', redirectUrl: page, order_id: payment.id });
    }
    if (purse.providers.bank === 'html') {
      return ok({ paReq: '1', merchantPaymentId: payment.id, html: bankQuestion(payment, page) });
    }
    purse.pay(payment);
    if (payment.state === 'refused') throw new Refusal('カードが承認されませんでした。');
    return ok(purse.settle(payment));
  };

  app.post('/api/v2/payments/paypay_transaction', (request) =>
    payPayAnswer(request, bought(request)),
  );
  app.post('/api/v2/payments/gmo_payment_transaction', (request) =>
    cardAnswer(request, bought(request)),
  );
  app.post('/api/v2/payments/gmo_payment_by_member_id', (request) => {
    const before = purse.charged(request.body as Fields);
    return before ? ok(purse.settle(before)) : charge(request, bought(request));
  });
  app.post('/api/v2/payments/create_url_payment_service_ticket', (request) => {
    const payment = start(request, 'ticket');
    return Number(payment.body.payment_method) === 1
      ? cardAnswer(request, payment)
      : payPayAnswer(request, payment);
  });
  app.post('/api/v2/payments/service_ticket_gmo_payment_by_member_id', (request) =>
    charge(request, start(request, 'ticket')),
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
  for (const path of afterSecure) {
    app.post(`/api/v2/payments/${path}`, (request) =>
      ok(purse.outcome((request.body as Fields).order_id)),
    );
  }
};
