import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { Fields } from '../purse';
import { known, Query } from '../query';
import { Refusal } from '../refusal';
import type { World } from '../world';

export const register = (app: FastifyInstance, world: World): void => {
  const { purse } = world;
  const ok = (data: unknown = {}) => ({ status: 200, data });

  const ownCard = (request: FastifyRequest, id: unknown) =>
    known(
      purse.giftCards.find(
        (one) => String(one.id) === String(id) && one.customerId === world.who(request)?.id,
      ),
      'ギフトカードが見つかりませんでした。',
    );
  app.get('/api/v2/gift_cards/list', (request) => {
    const query = new Query(request, world);
    const type = query.text('type');
    const size = query.number('page_size', purse.giftCards.length);
    const own = purse.giftCards.filter(
      (one) => one.customerId === world.who(request)?.id && (!type || one.status === type),
    );
    const from = (query.number('page', 1) - 1) * size;
    return ok(own.slice(from, from + size).map(({ customerId, ...card }) => ({ GiftCards: card })));
  });
  // The whole card stands in place of its number.
  app.get('/api/v2/gift_cards/detail', (request) => {
    const { customerId, ...card } = ownCard(request, new Query(request, world).text('id'));
    return ok({ gift_card_number: card });
  });
  app.post('/api/v2/gift_cards/sent', (request) => {
    ownCard(request, (request.body as Fields).id).status = '1';
    return ok();
  });
  app.post('/api/v2/gift_cards/reissue', (request) => {
    const card = ownCard(request, (request.body as Fields).id);
    if (card.status !== '1') throw new Refusal(['このギフトカードは再送付できません。']);
    card.gift_card_number = purse.giftNumber();
    return ok({ gift_card_number: card.gift_card_number });
  });
};
