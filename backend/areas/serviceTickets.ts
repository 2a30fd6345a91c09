import type { FastifyInstance, FastifyRequest } from 'fastify';

import { TICKET_COUPON } from '../data/coupons';
import type { Fields, Ticket } from '../purse';
import { Query } from '../query';
import { Refusal } from '../refusal';
import { hostOf } from '../shopCards';
import { addDays } from '../time';
import type { World } from '../world';

/** Tickets for several treatments, which can be given away. */
export const register = (app: FastifyInstance, world: World): void => {
  const { purse, startDate: today } = world;
  const shares = new Map<string, { tickets: Ticket[]; password: string; wrong: number }>();
  const ok = (data: unknown = {}) => ({ status: 200, data });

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
      purse.tickets
        .filter((one) => one.customerId === world.who(request)?.id)
        .map(({ customerId, ...ticket }) => ({ ...ticket, flag_give_service_ticket: 1 })),
    ),
  );
  const isLocked = ({ wrong }: { wrong: number }) => wrong >= 3;
  // A locked link is void, and its ticket can be given once more.
  const isShared = (ticket: Ticket) =>
    [...shares.values()].some((share) => !isLocked(share) && share.tickets.includes(ticket));
  const ownTickets = (request: FastifyRequest) =>
    purse.tickets.filter((one) => one.customerId === world.member(request).id && !isShared(one));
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
    if (isLocked(share)) throw new Refusal('Enter the wrong password three times');
    return ok([{ number_wrong_password: share.wrong }]);
  });
  app.put('/api/v2/payments/receive_service_ticket', (request) => {
    const body = request.body as Fields;
    const share = shares.get(String(body.histories_id));
    if (!share) throw new Refusal('RECEIVE_SERVICE_TICKET_FAILED');
    if (isLocked(share)) throw new Refusal('NUMBER_WRONG_PASSWORD_GREATER_THREE');
    if (share.password !== String(body.password)) {
      share.wrong += 1;
      throw new Refusal(isLocked(share) ? 'NUMBER_WRONG_PASSWORD_GREATER_THREE' : 'WRONG_PASSWORD');
    }
    const receiver = world.member(request);
    for (const ticket of share.tickets) ticket.customerId = receiver.id;
    receiver.coupons[TICKET_COUPON] = '';
    shares.delete(String(body.histories_id));
    return ok();
  });
};
