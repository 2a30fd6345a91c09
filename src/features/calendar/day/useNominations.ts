import { useEffect, useRef, useState } from 'react';

import { getState } from '@/data/access';
import { getTpAvaiableIn6Week } from '@/data/api/therapists';
import { nobodyNamed } from '@/data/booking/nomination';
import { getCustomerID } from '@/data/util/customer';
import { showError } from '@/data/util/popups';
import { fieldsOf } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { NominationChoice, NominationList } from '@/types/therapist';

import {
  choicesOfDay,
  firstChoices,
  type Chosen,
  type Wanted,
  type Wish,
} from './nomination.rules';

const tellReset = () => showError(t('DayCalendar.notice'), t('DayCalendar.nominationReset'));

const NOBODY: readonly NominationChoice[] = [];

/** Whom each person nominates, out of the therapists who work on the date. */
export function useNominations(shopId: ShopId, date: string, visit: number, wanted: Wanted) {
  const [offer, setOffer] = useState<NominationList>({});
  /** Always three; none until the therapists are known. */
  const [choices, setChoices] = useState<readonly NominationChoice[]>();
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const begin = useNewest();

  /** `choose` is given what was chosen by the time of the answer. */
  const load = async (
    day: string,
    choose: (offer: NominationList, current: readonly NominationChoice[]) => Chosen,
  ) => {
    const isNewest = begin();
    const customer = getCustomerID(getState().auth);
    const found = await fieldsOf(getTpAvaiableIn6Week(shopId, customer, day)).catch(
      () => undefined,
    );
    if (!isNewest()) return;
    const { choices: current } = latest.current;
    // What the calendar was opened with counts once; from then on the choices made here do.
    const first = firstChoices(found?.nomination_list ?? NOBODY, wanted);
    if (!found) {
      setState('failed');
      // Who wants nobody that would have to be in the list can book all the same.
      if (!current && !first.isReset) setChoices(first.choices);
      return;
    }
    const next = current ? choose(found, current) : first;
    setOffer(found);
    setChoices(next.choices);
    setState('ready');
    if (next.isReset) tellReset();
  };

  const open = () => load(date, (offered, current) => choicesOfDay(wanted, date, offered, current));

  const latest = useRef({ choices, open });
  useEffect(() => {
    latest.current = { choices, open };
  });
  useEffect(() => {
    if (visit) void latest.current.open();
  }, [visit]);

  const choose = (person: number, choice: NominationChoice) =>
    setChoices(choices?.map((other, index) => (index === person ? choice : other)));

  return {
    offer,
    choices,
    state,
    /** The therapists of another day may not be those who were asked for. */
    changeDate: (day: string, wish?: Wish) => {
      setState('loading');
      // Chosen at once: should the list of that day not be read, the wish still stands.
      if (wish) choose(wish.person, wish.therapist);
      return load(day, (offered, current) => choicesOfDay(wanted, day, offered, current, wish));
    },
    reload: () => {
      setState('loading');
      return open();
    },
    choose,
    /** Persons who come no longer nominate nobody. */
    limit: (count: number) =>
      setChoices(choices?.map((choice, index) => (index < count ? choice : nobodyNamed))),
  };
}
