import type { FastifyInstance } from 'fastify';

import type { NominationList } from '../appTypes';
import { freeTherapists, nominationList } from '../nominations';
import { Query, wishOf } from '../query';
import { Refusal } from '../refusal';
import { assign, dayOf } from '../rules';
import type { World } from '../world';

/** Whom a customer can nominate, and whether several nominations go together. */
export const register = (app: FastifyInstance, world: World): void => {
  app.get('/api/v2/reservations/available/therapists.json', (request): NominationList => {
    const query = new Query(request, world);
    const shop = query.shop();
    const therapists = dayOf(world, shop, query.date()).map((day) => day.therapist);
    return {
      ...nominationList(world, request, shop, therapists),
      display_button_add_coupon: 1,
    };
  });

  // Without a date: everybody who works in the next weeks.
  app.get('/api/v2/reservations/get_therapists_available', (request): NominationList => {
    const query = new Query(request, world);
    const shop = query.shop();
    const therapists = query.text('target_date')
      ? dayOf(world, shop, query.date()).map((day) => day.therapist)
      : world.therapistsOf(shop);
    return nominationList(world, request, shop, therapists);
  });

  app.get('/api/v2/reservations/get_reservable_therapists', (request): NominationList => {
    const query = new Query(request, world);
    const shop = query.shop();
    const days = dayOf(world, shop, query.date(), query.replaced());
    const start = query.time();
    const minutes = query.number('treatment_minutes', 60);
    const therapists =
      start === undefined ? days.map((day) => day.therapist) : freeTherapists(days, start, minutes);
    return nominationList(world, request, shop, therapists);
  });

  app.get('/api/v2/reservations/verify_reservable_therapists', (request) => {
    const query = new Query(request, world);
    // One entry for each person: nothing, "MALE", "FEMALE" or a therapist's id.
    const raw = (request.query as Record<string, string | string[]>)['therapist_ids[]'] ?? '';
    const wishes = [raw].flat().map((id) => {
      return /\d/.test(id) ? wishOf('PERSONAL', id) : wishOf(id || 'NONE');
    });
    const days = dayOf(world, query.shop(), query.date(), query.replaced());
    const [start, minutes] = [query.time() ?? 0, query.number('treatment_minutes', 60)];
    if (assign(days, start, minutes, wishes)) return { status: 200 };
    const gone = wishes.filter(
      (wish) => wish.type === 'PERSONAL' && !assign(days, start, minutes, [wish]),
    );
    throw new Refusal({
      message: '選択したセラピストは、ほかのお客様の予約が入りました。',
      therapists: gone.flatMap((wish) => {
        const therapist = world.therapistById(wish.choices?.[0]);
        return therapist
          ? [{ therapist_id: therapist.id, therapist_name: therapist.name, nomination_fee: 300 }]
          : [];
      }),
    });
  });
};
