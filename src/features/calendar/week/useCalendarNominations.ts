import dayjs from 'dayjs';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';

import { getDataCalendarShop } from '@/data/api/times';
import { useRead } from '@/data/requests/useRead';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { showError } from '@/data/util/popups';
import { payloadOf } from '@/data/util/response';
import { now } from '@/platform/clock';
import { t } from '@/resources/translator';
import type { Flag } from '@/types/base';
import type { ParamsLoadHome } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

import { anybody, entryToBegin, isWishLost, offered } from './nominations.rules';
import type { WeekCalendarParams } from './params';
import { useNominationMode } from './useNominationMode';
import type { ShownWeek } from './useWeekGrid';

/** The nominations that the shop offers in the week in sight, and the one the grid is drawn for. */
export function useCalendarNominations(
  params: Partial<WeekCalendarParams>,
  search: Pick<ParamsLoadHome, 'treatment_minutes' | 'number_of_customers'>,
  { days }: ShownWeek,
  isBannerShown: Flag = false,
) {
  const { flagShowListShop = false, tpDefault, shop_no, forceShowTpNotAvailable } = params;
  const persons = search.number_of_customers;

  const mode = useNominationMode();

  const wish = mode !== 'hidden' && tpDefault?.therapist_id ? tpDefault : undefined;
  const question = [shop_no, days.from, days.to, search.treatment_minutes, persons].join(' ');
  const isAsked = !flagShowListShop && !!shop_no && (mode === 'all' || mode === 'hidden');
  const read = useRead(isAsked ? question : undefined, () =>
    payloadOf(
      getDataCalendarShop({
        shopNo: shop_no!,
        startDate: days.from,
        endDate: days.to,
        minutesInterval: Number(params.paramReservation?.minutes_interval) || 5,
        treatmentMinutes: search.treatment_minutes,
        persons,
        nominationType: wish?.therapist_type ?? 'NONE',
        therapistId: wish?.therapist_id ?? '',
        now: dayjs(now()).format('YYYY-MM-DD HH:mm'),
        today: getCurrentTimeJP().date,
        isBannerShown,
      }),
    ),
  );

  // A list that arrives keeps the choice of the one before, as far as it has it.
  const [held, setHeld] = useState<{
    list?: readonly NominationChoice[];
    persons?: number;
    chosen?: NominationChoice;
    /** Whom the customer came with or has tapped; kept over weeks that can't fulfil it. */
    wishes: readonly NominationChoice[];
  }>(() => {
    const given = params.paramReservation?.listTherapist;
    return { wishes: given?.length ? given : tpDefault ? [tpDefault] : [] };
  });
  // Until then the one before stays, so that the grid of another week need not wait for its list.
  const before = held.persons === persons && read.status !== 'error' ? held.list : undefined;
  const answered = read.data ? offered(read.data.nomination_list) : before;
  const list = mode === 'anybody' ? anybody : answered;
  if (list && (held.list !== list || held.persons !== persons)) {
    const { wishes } = held;
    const { wish, chosen } = entryToBegin(list, mode === 'hidden' ? [] : wishes, persons);
    setHeld({ list, persons, chosen, wishes: wish ? [wish] : wishes });
  }

  const choose = useCallback(
    (chosen: NominationChoice) => setHeld((last) => ({ ...last, chosen, wishes: [chosen] })),
    [],
  );

  // It is told when it happens, and not in each further week that can't fulfil the wish.
  const wasLost = useRef<boolean>(undefined);
  const tellLostWish = useEffectEvent(() => {
    if (flagShowListShop || !list) return;
    // A group can't nominate here. It is told only of the nomination that it came with.
    if (persons > 1 && wasLost.current !== undefined) return;
    const isLost =
      persons === 1
        ? // The hidden list still has the therapists, but nobody can be named.
          isWishLost(mode === 'hidden' ? offered([]) : list, held.wishes)
        : mode !== 'anybody' &&
          (forceShowTpNotAvailable || (!!tpDefault && isWishLost(list, [tpDefault])));
    if (isLost && !wasLost.current) showError(t('AppName'), t('WeekCalendar.nominationReset'));
    wasLost.current = isLost;
  });
  useEffect(() => {
    tellLostWish();
  }, [list, mode, persons, held.wishes]);

  return {
    list,
    /** Where the server hides the therapists there is nothing to choose. */
    isHidden: mode === 'hidden',
    nomination: flagShowListShop ? (tpDefault ?? undefined) : list && held.chosen,
    /** Whom one customer wants, also while it isn't known whether they can be had. */
    wish: persons > 1 ? undefined : held.wishes[0],
    choose,
    hasFailed: read.status === 'error',
    reload: read.reload,
  };
}
