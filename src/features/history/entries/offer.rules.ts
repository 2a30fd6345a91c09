import { isTrue, sameId } from '@/data/util/compare';
import { isFavourite } from '@/data/util/favouriteTherapists';
import type { Order, TherapistNomination } from '@/types/reservation';

import { therapistLines } from '../order.rules';

/** Contracts of therapists who are not shown as favourites. */
const NEVER_OFFERED = 5;

/** Whom the customer may make a favourite after a good visit. */
export const offeredTherapists = (order: Order): TherapistNomination[] =>
  therapistLines(order).flatMap(({ TherapistNomination: one }) =>
    one?.mst_therapist_id &&
    isTrue(one.show_web) &&
    !sameId(one.contract_type, NEVER_OFFERED) &&
    !isFavourite(one.is_favorite)
      ? [one]
      : [],
  );
