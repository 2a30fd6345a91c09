import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { getTpAvaiableIn6Week } from '@/data/api/booking';
import { getState } from '@/data/store/access';
import { getCustomerID } from '@/data/util/customer';
import { nobodyNamed } from '@/data/util/nomination';
import { showError } from '@/data/util/popups';
import { recordOf } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { NominationChoice, NominationList } from '@/types/therapist';

import {
  choicesOfDay,
  firstChoices,
  stillOffered,
  type Chosen,
  type Wanted,
  type Wish,
} from './nomination.rules';

const tellReset = () => showError(t('DayCalendar.notice'), t('DayCalendar.nominationReset'));

const NOBODY: readonly NominationChoice[] = [];

interface Latest {
  choices: readonly NominationChoice[] | undefined;
  persons: number;
  wanted: Wanted;
}

/** Whom each person nominates, out of the therapists who work on the date. */
export function useNominations(
  shopId: ShopId,
  date: string,
  visit: number,
  persons: number,
  wanted: Wanted,
) {
  const [offer, setOffer] = useState<NominationList>({});
  /** Always three; none until the therapists are known. */
  const [choices, setChoices] = useState<readonly NominationChoice[]>();
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const begin = useNewest();

  const latest = useRef<Latest>({ choices, persons, wanted });
  useEffect(() => {
    latest.current = { choices, persons, wanted };
  });

  /** `choose` is given what was chosen by the time of the answer. */
  const load = async (day: string, choose: (offer: NominationList, now: Latest) => Chosen) => {
    const isNewest = begin();
    const customer = getCustomerID(getState().auth);
    const found = await recordOf(getTpAvaiableIn6Week(shopId, customer, day)).catch(
      () => undefined,
    );
    if (!isNewest()) return;
    if (!found) {
      setState('failed');
      // Who wants nobody that would have to be in the list can book all the same.
      const { choices: known, wanted: wishes, persons: count } = latest.current;
      const unlisted = firstChoices(NOBODY, wishes, known, count);
      if (!known && !unlisted.isReset) setChoices(unlisted.choices);
      return;
    }
    const next = choose(found, latest.current);
    setOffer(found);
    setChoices(next.choices);
    setState('ready');
    if (next.isReset) tellReset();
  };

  const open = (isBack: boolean) =>
    load(date, ({ nomination_list: list }, { choices: current, wanted: wishes, persons: count }) =>
      isBack && current
        ? stillOffered(list ?? NOBODY, wishes, current)
        : firstChoices(list ?? NOBODY, wishes, current, count),
    );

  const choose = (person: number, choice: NominationChoice) =>
    setChoices(choices?.map((other, index) => (index === person ? choice : other)));

  const lastVisit = useRef(0);
  const enter = useEffectEvent(() => {
    // Without a screen in between the app was away, and what is chosen here holds.
    const isBack = lastVisit.current > 0;
    lastVisit.current = visit;
    if (visit) void open(isBack);
  });
  useEffect(() => enter(), [visit]);

  return {
    offer,
    choices,
    state,
    /** The therapists of another day may not be those who were asked for. */
    changeDate: (day: string, wish?: Wish) => {
      setState('loading');
      // Chosen at once: should the list of that day not be read, the wish still stands.
      if (wish) choose(wish.person, wish.therapist);
      return load(day, (offered, { choices: current, wanted: wishes, persons: count }) =>
        current
          ? choicesOfDay(offered, current, wish)
          : firstChoices(offered.nomination_list ?? NOBODY, wishes, current, count),
      );
    },
    reload: () => {
      setState('loading');
      return open(true);
    },
    choose,
    /** Persons who come no longer nominate nobody. */
    limit: (count: number) =>
      setChoices(choices?.map((choice, index) => (index < count ? choice : nobodyNamed))),
  };
}
