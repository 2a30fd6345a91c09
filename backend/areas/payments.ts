import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

import { escape, page } from '../html';
import { known, Query } from '../query';
import { Refusal } from '../refusal';
import { hostOf } from '../shopCards';
import { addDays } from '../time';
import type { Customer, World } from '../world';

type Fields = Record<string, any>;
type Card = {
  cardNo: string;
  holderName: string;
  expire: string;
  cardSeq: string;
  cardName: string;
};
type GiftCard = {
  id: number;
  customerId: number;
  gift_card_number: string;
  amount: number;
  /** "0" not sent, "1" sent, "2" charged as points, "3" used, "4" expired. */
  status: string;
  created_at: string;
};
type Ticket = {
  reward_item_id: number;
  customerId: number;
  order_id: number;
  name: string;
  time: string;
};
type Payment = {
  id: string;
  customer: Customer;
  kind: 'gift' | 'point' | 'ticket' | 'order';
  amount: number;
  body: Fields;
  state: 'open' | 'paid' | 'cancelled';
  asked: number;
  result?: Fields;
};

const DAILY_LIMIT = 30000;

/** Gift cards, charge points and service tickets, with the pages of the payment providers. */
export const register = (app: FastifyInstance, world: World): void => {
  const cards = new Map<number, Card>();
  const payments = new Map<string, Payment>();
  const tickets: Ticket[] = [];
  const shares = new Map<string, { tickets: Ticket[]; password: string; wrong: number }>();
  const giftNumber = () => `98${String(world.nextId()).padStart(11, '0')}`;

  const today = world.startDate;
  const giftCards: GiftCard[] = ['0', '1', '2', '3', '4'].map((status, index) => ({
    id: 501 + index,
    customerId: 90001,
    gift_card_number: giftNumber(),
    amount: [10000, 5000, 10000, 3000, 5000][index],
    status,
    created_at: `${addDays(today, -3 - index * 40)} 12:00:00`,
  }));
  giftCards.unshift({
    ...giftCards[0],
    id: 500,
    gift_card_number: '発行準備中',
    created_at: `${today} 09:00:00`,
  });

  const ticketProducts = [60, 90].map((minutes) => ({
    product_id: `880${minutes}`,
    file: `ticket-${minutes}.png`,
    applicable_start_date: addDays(today, -30),
    applicable_end_date: addDays(today, 335),
    sales_price: minutes === 60 ? 17900 : 25900,
    receipt_name: `施術回数券 ${minutes}分×5枚`,
    cautions:
      '【ご購入の注意事項】\n有効期限を過ぎた回数券はご利用いただけません。\nご購入後の返金はできません。',
  }));
  const addTickets = (customer: Customer, name: string, orderId: number) => {
    for (let i = 0; i < 5; i++) {
      tickets.push({
        reward_item_id: world.nextId(),
        customerId: customer.id,
        order_id: orderId,
        name: name.replace(/×.*/, ''),
        time: world.stampNow(),
      });
    }
  };
  addTickets(world.customerById(90001)!, '施術回数券 60分', 8701);

  const payer = (request: FastifyRequest): Customer =>
    known(world.who(request), 'ログインしてください。');
  const ok = (data: unknown = {}) => ({ status: 200, data });

  // Checks before a payment.
  app.get('/api/v2/payments/payment_setting', () => ok({ price_max: 30000, price_min: 1000 }));
  app.get('/api/v2/payments/check_allow_charge_point', (request) =>
    ok({ is_allow: !!world.who(request) }),
  );
  const boughtToday = (customer: Customer) =>
    giftCards
      .filter((one) => one.customerId === customer.id && one.id > 600)
      .reduce((sum, one) => sum + one.amount, 0);
  app.get('/api/v2/gift_cards/check_exprire_date', (request) => {
    const amount = new Query(request, world).number('amount');
    if (boughtToday(payer(request)) + amount > DAILY_LIMIT) {
      throw new Refusal('1日の購入限度額を超えています。');
    }
    return ok();
  });
  app.get('/api/v2/payments/check_allow_payment_amount', (request) => {
    payer(request);
    return ok();
  });
  app.get('/api/v2/payments/check_allow_payment', (request) => {
    const amount = new Query(request, world).number('amount');
    const allowed = boughtToday(payer(request)) + amount <= DAILY_LIMIT;
    return { status: 200, data: { is_allow: allowed }, reason: allowed ? '0' : '1' };
  });
  app.post('/api/v2/payments/update_payment_amount', () => ok({ id: world.nextId() }));

  // The registered card.
  app.get('/api/v2/payments/gmo_search_card', (request) =>
    ok(cards.get(world.who(request)?.id ?? 0) ?? []),
  );

  const start = (request: FastifyRequest, kind: Payment['kind'], amount: unknown): Payment => {
    const payment: Payment = {
      id: `P${world.nextId()}`,
      customer: payer(request),
      kind,
      amount: Number(amount) || 0,
      body: request.body as Fields,
      state: 'open',
      asked: 0,
    };
    payments.set(payment.id, payment);
    return payment;
  };
  const bought = (request: FastifyRequest) => {
    const { charge_type, amount } = request.body as Fields;
    return start(request, String(charge_type) === '0' ? 'gift' : 'point', amount);
  };

  const settle = (payment: Payment): Fields => {
    if (payment.result) return payment.result;
    const { customer, kind, amount, body } = payment;
    const { record } = customer;
    const id = world.nextId();
    if (kind === 'ticket') {
      addTickets(customer, String(body.ticket_name), id);
      payment.result = { id, order_id: id, ticket_name: body.ticket_name, amount };
    } else if (kind === 'order') {
      const used = {
        used_bonus_point: Number(body.used_bonus_point) || 0,
        used_charge_point: Number(body.used_charge_point) || 0,
        used_limited_time_bonus_point: Number(body.used_limited_time_bonus_point) || 0,
      };
      const points = Object.entries(used);
      for (const [name, value] of points) {
        const balance = name.replace('used', 'current');
        record[balance] = Number(record[balance]) - value;
      }
      payment.result = {
        order_id: body.order_id,
        total_amount_of_price: String(points.reduce((sum, [, value]) => sum + value, amount)),
        ...used,
        amount_of_cashless_payment: amount,
        payment_method: body.payment_method ?? 0,
        is_receipt: 1,
      };
    } else {
      const bonus = amount >= 10000 ? amount * 0.05 : 0;
      const card: GiftCard = {
        id,
        customerId: customer.id,
        gift_card_number: giftNumber(),
        amount,
        status: kind === 'gift' ? '0' : '2',
        created_at: world.stampNow(),
      };
      giftCards.unshift(card);
      if (kind === 'point') {
        record.current_charge_point = Number(record.current_charge_point) + amount;
        record.current_bonus_point = Number(record.current_bonus_point) + bonus;
      }
      const { customerId, ...answer } = card;
      payment.result = { ...answer, amount_of_bonus_point_given: bonus };
    }
    return payment.result;
  };

  /** The first question after a payment comes too early, as with the real providers. */
  const outcome = (id: unknown) => {
    const payment = known(payments.get(String(id)), '決済の情報が見つかりませんでした。');
    if (payment.state === 'cancelled') throw new Refusal('決済がキャンセルされました。');
    payment.asked += 1;
    return ok(payment.state === 'open' || payment.asked < 2 ? [] : settle(payment));
  };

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
    const { amount, payment_method } = request.body as Fields;
    const payment = start(request, 'ticket', amount);
    return Number(payment_method) === 1
      ? cardAnswer(request, payment)
      : payPayAnswer(request, payment);
  });
  app.post('/api/v2/payments/service_ticket_gmo_payment_by_member_id', (request) =>
    secureAnswer(request, start(request, 'ticket', (request.body as Fields).amount)),
  );
  app.post('/api/v2/payments/create_paypay_url_payment', (request) =>
    payPayAnswer(request, start(request, 'order', (request.body as Fields).amount)),
  );
  app.post('/api/v2/payments/gmo_member_transaction', (request) =>
    cardAnswer(request, start(request, 'gift', 0)),
  );

  const complete = ['paypay_transaction_complete', 'gmo_transaction_complete'];
  for (const path of [...complete, 'service_ticket_payment_complete']) {
    app.post(`/api/v2/payments/${path}`, (request) =>
      outcome((request.body as Fields).merchant_payment_id),
    );
  }
  const afterSecure = ['get_gift_card_info_after_secure', 'get_info_service_ticket_after_secure'];
  for (const path of [...afterSecure, 'get_info_payment_order_after_secure']) {
    app.post(`/api/v2/payments/${path}`, (request) => {
      const { p, order_id } = request.body as Fields;
      const payment = known(
        payments.get(String(p ?? order_id)),
        '決済の情報が見つかりませんでした。',
      );
      return ok(payment.state === 'paid' ? settle(payment) : []);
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
    if (method === 0) return outcome(body.merchant_payment_id);
    const payment = start(request, 'order', body.amount);
    if (method === 1) return secureAnswer(request, payment);
    payment.state = 'paid';
    return ok(settle(payment));
  });

  // The providers' pages. They end by going to the address that the app has named.
  const html = (reply: FastifyReply, title: string, body: string) =>
    reply.type('text/html; charset=utf-8').send(page(title, `<section>${body}</section>`));
  const button = (href: string, text: string, plain = false) =>
    `<p><a class="button${plain ? ' plain' : ''}" href="${escape(href)}">${text}</a></p>`;
  type Params = { Params: { id: string; step?: string } };

  for (const provider of ['paypay', 'card-payment']) {
    app.get<Params>(`/${provider}/pay/:id`, (request, reply) => {
      const { id } = request.params;
      const payment = known(payments.get(id), '決済の情報が見つかりませんでした。');
      const isCardOnly = payment.amount === 0;
      const title = isCardOnly ? 'クレジットカードの登録' : 'お支払い';
      const sum = `<p>${payment.amount.toLocaleString('en')}円をお支払いします。</p>`;
      return html(
        reply,
        title,
        isCardOnly
          ? button(`/card-payment/do/${id}/register`, 'カードを登録する') +
              button(`/card-payment/do/${id}/delete`, '登録を削除する', true)
          : sum +
              button(`/${provider}/do/${id}/paid`, '支払う') +
              button(`/${provider}/do/${id}/cancelled`, 'キャンセル', true),
      );
    });
    app.get<Params>(`/${provider}/do/:id/:step`, (request, reply) => {
      const payment = known(payments.get(request.params.id), '決済の情報が見つかりませんでした。');
      const { step } = request.params;
      if (step === 'paid' || step === 'cancelled') payment.state = step;
      if (step === 'delete') cards.delete(payment.customer.id);
      if (step === 'register') {
        cards.set(payment.customer.id, {
          cardNo: '************1111',
          holderName: 'VELMORA MEMBER',
          expire: '12/29',
          cardSeq: '0',
          cardName: 'VISA',
        });
      }
      return reply.redirect(String(payment.body.redirect_url ?? '/'));
    });
  }
  app.get<Params>('/card-payment/secure/:id', (request, reply) => {
    const { id } = request.params;
    const payment = known(payments.get(id), '決済の情報が見つかりませんでした。');
    const { status } = request.query as { status?: string };
    if (status) {
      payment.state = status === 'success' ? 'paid' : 'cancelled';
      return html(reply, '本人認証', '<p>アプリに戻ります。</p>');
    }
    const failed = payment.kind === 'order' ? 'error' : 'fail';
    return html(
      reply,
      '本人認証',
      '<p>カード会社の本人認証を行います。</p>' +
        button(`?status=success&p=${id}`, '認証する') +
        button(`?status=${failed}`, '中断する', true),
    );
  });
  for (const path of [
    'gmo_member_transaction_finish',
    'gmo_payment_transaction_finish',
    'gmo_secure_transaction_finish',
    'paypay_transaction_finish',
    'paypay_payment_transaction_finish',
    'payment_service_ticket_transaction_finish',
    'payment_service_ticket_gmo_transaction_finish',
  ]) {
    app.get(`/api/v2/payments/${path}`, (_, reply) =>
      html(reply, 'お手続き', '<p>アプリに戻ります。</p>'),
    );
  }

  // Gift cards.
  const ownCard = (request: FastifyRequest, id: unknown) =>
    known(
      giftCards.find(
        (one) => String(one.id) === String(id) && one.customerId === world.who(request)?.id,
      ),
      'ギフトカードが見つかりませんでした。',
    );
  app.get('/api/v2/gift_cards/list', (request) => {
    const query = new Query(request, world);
    const type = query.text('type');
    const size = query.number('page_size', giftCards.length);
    const own = giftCards.filter(
      (one) => one.customerId === world.who(request)?.id && (!type || one.status === type),
    );
    const from = (query.number('page', 1) - 1) * size;
    return ok(own.slice(from, from + size).map(({ customerId, ...card }) => ({ GiftCards: card })));
  });
  app.get('/api/v2/gift_cards/detail', (request) =>
    ok({
      gift_card_number: ownCard(request, new Query(request, world).text('id')).gift_card_number,
    }),
  );
  app.post('/api/v2/gift_cards/sent', (request) => {
    ownCard(request, (request.body as Fields).id).status = '1';
    return ok();
  });
  app.post('/api/v2/gift_cards/reissue', (request) => {
    const card = ownCard(request, (request.body as Fields).id);
    if (card.status !== '1') throw new Refusal(['このギフトカードは再送付できません。']);
    card.gift_card_number = giftNumber();
    return ok({ gift_card_number: card.gift_card_number });
  });

  // Service tickets.
  app.get('/api/v2/gift_cards/get_list_service_ticket', (request) => {
    const host = hostOf(request);
    return ok(
      ticketProducts.map(({ file, ...product }) => ({
        ...product,
        image: `${host}/images/banners/${file}`,
        image_dark: `${host}/images/banners/${file}`,
      })),
    );
  });
  app.get('/api/v2/payments/get_all_service_ticket', (request) =>
    ok(
      tickets
        .filter((one) => one.customerId === world.who(request)?.id)
        .map(({ customerId, ...ticket }) => ({ ...ticket, flag_give_service_ticket: 1 })),
    ),
  );
  const isShared = (ticket: Ticket) =>
    [...shares.values()].some((share) => share.tickets.includes(ticket));
  const ownTickets = (request: FastifyRequest) =>
    tickets.filter((one) => one.customerId === payer(request).id && !isShared(one));
  const give = (chosen: Ticket[], password: unknown) => {
    if (!chosen.length) throw new Refusal('CANT_SHARE_REWARD_ITEM');
    const key = `share${world.nextId()}`;
    shares.set(key, { tickets: chosen, password: String(password), wrong: 0 });
    return ok({ url_send_ticket: key, url_expire_time: 7 });
  };
  app.get('/api/v2/payments/check_sevice_ticket_shared', (request) => {
    const id = new Query(request, world).text('reward_item_id');
    if (!ownTickets(request).some((one) => String(one.reward_item_id) === id)) {
      throw new Refusal('CANT_SHARE_REWARD_ITEM');
    }
    return ok();
  });
  app.post('/api/v2/payments/give_service_ticket', (request) => {
    const body = request.body as Fields;
    const ids = [body.reward_item_id].flat().map(String);
    const chosen = ownTickets(request).filter((one) => ids.includes(String(one.reward_item_id)));
    return give(chosen, body.password);
  });
  app.post('/api/v2/payments/give_many_service_ticket', (request) => {
    const body = request.body as Fields;
    const order = ownTickets(request).filter(
      (one) => String(one.order_id) === String(body.order_id),
    );
    return give(order.slice(0, Number(body.count) || 1), body.password);
  });
  app.get('/api/v2/payments/get_expire_url', (request) => {
    const share = shares.get(new Query(request, world).text('history_id'));
    if (!share) throw new Refusal('Url is expired time');
    if (share.wrong >= 3) throw new Refusal('Enter the wrong password three times');
    return ok([{ number_wrong_password: share.wrong }]);
  });
  app.put('/api/v2/payments/receive_service_ticket', (request) => {
    const body = request.body as Fields;
    const share = shares.get(String(body.histories_id));
    if (!share) throw new Refusal('RECEIVE_SERVICE_TICKET_FAILED');
    if (share.password !== String(body.password)) {
      share.wrong += 1;
      throw new Refusal(
        share.wrong >= 3 ? 'NUMBER_WRONG_PASSWORD_GREATER_THREE' : 'WRONG_PASSWORD',
      );
    }
    for (const ticket of share.tickets) ticket.customerId = payer(request).id;
    shares.delete(String(body.histories_id));
    return ok();
  });
};
