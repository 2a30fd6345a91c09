import type { FastifyInstance, FastifyRequest } from 'fastify';

import { checkedOrder, checkedPayment, checkOutOf, unpaidVisit } from '../checkOut';
import type { Fields } from '../purse';
import { Query } from '../query';
import { Refusal } from '../refusal';
import { hostOf } from '../shopCards';
import type { World } from '../world';

/** From this amount on the bank asks the holder of a card. */
const ASKED_FROM = 3000;

const method = { payPay: 0, card: 1, points: 2 };

/** Paying for a finished treatment in the app. */
export const register = (app: FastifyInstance, world: World): void => {
  const { purse } = world;
  const ok = (data: unknown = {}) => ({ status: 200, data });
  const fields = (request: FastifyRequest) => request.body as Fields;

  app.get('/api/v2/orders/get_order_checkout', (request) => {
    const id = new Query(request, world).text('reservation_id');
    return ok(checkOutOf(world, unpaidVisit(world, world.who(request), id)));
  });

  app.get('/api/v2/payments/get_point_payment', (request) => {
    const record = world.who(request)?.record;
    if (!record) return ok();
    return ok({
      current_charge_point: String(record.current_charge_point),
      current_bonus_point: record.current_bonus_point,
      current_limited_time_bonus_point: record.current_limited_time_bonus_point,
    });
  });

  for (const path of ['payments/check_data_order_to_payment', 'sco_validate_coupons']) {
    app.post(`/api/v2/${path}`, (request) => {
      checkedOrder(world, world.member(request), fields(request));
      return ok();
    });
  }

  const start = (request: FastifyRequest) => {
    const customer = world.member(request);
    checkedPayment(world, customer, fields(request));
    return purse.start(customer, 'order', fields(request));
  };

  app.post('/api/v2/payments/create_paypay_url_payment', (request) => {
    const { id, body } = start(request);
    return ok({
      merchantPaymentId: id,
      codeId: `C${id}`,
      redirectType: body.redirect_type,
      deeplink: `paypay://pay/${id}`,
      url: `${hostOf(request)}/paypay/pay/${id}`,
    });
  });

  app.post('/api/v2/payments/payment_order', (request) => {
    const body = fields(request);
    const paidBy = Number(body.payment_method);
    if (paidBy === method.payPay) return ok(purse.outcome(body.merchant_payment_id));
    const payment = start(request);
    if (paidBy === method.card) {
      if (purse.providers.bank !== 'none' && payment.amount >= ASKED_FROM) {
        const redirectUrl = `${hostOf(request)}/card-payment/secure/${payment.id}`;
        return ok({ acs: '2', redirectUrl, order_id: payment.id });
      }
      purse.pay(payment);
      if (payment.state === 'refused') throw new Refusal('お支払いが承認されませんでした。');
    }
    return ok(purse.settle(payment));
  });

  app.post('/api/v2/payments/get_info_payment_order_after_secure', (request) => {
    const payment = purse.payment(fields(request).p);
    return ok(payment.state === 'paid' ? purse.settle(payment) : []);
  });
};
