import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { getTpAvaiableIn6Week } from '@/data/api/booking';
import { getState } from '@/data/store/access';
import { getCustomerID } from '@/data/util/customer';
import { keepOffered, nobodyNamed } from '@/data/util/nomination';
import { showError } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { NominationChoice, NominationList } from '@/types/therapist';

import { firstChoices, type Wanted } from './nomination.rules';

const tellReset = () => showError(t('DayCalendar.notice'), t('DayCalendar.nominationReset'));

const NOBODY: readonly NominationChoice[] = [];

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

  const latest = useRef({ choices, persons, wanted });
  useEffect(() => {
    latest.current = { choices, persons, wanted };
  });

  const load = (day: string, isDateChange: boolean) => {
    const isNewest = begin();
    return getTpAvaiableIn6Week(shopId, getCustomerID(getState().auth), day)
      .catch(() => undefined)
      .then((answer) => {
        if (!isNewest()) return;
        if (!responseSuccess(answer)) return setState('failed');
        const list = answer.data?.nomination_list ?? NOBODY;
        const before = latest.current;
        const next =
          before.choices && isDateChange
            ? keepOffered(before.choices, list)
            : firstChoices(list, before.wanted, before.choices, before.persons);
        setOffer(answer.data ?? {});
        setChoices(next.choices);
        setState('ready');
        if (next.isReset) tellReset();
      });
  };

  const open = useEffectEvent(() => load(date, false));
  useEffect(() => {
    if (visit) void open();
  }, [visit]);

  const loadAgain = (day: string, isDateChange: boolean) => {
    setState('loading');
    return load(day, isDateChange);
  };

  return {
    offer,
    choices,
    state,
    /** The therapists of another day may not be those who were asked for. */
    changeDate: (day: string) => loadAgain(day, true),
    reload: () => loadAgain(date, false),
    choose: (person: number, choice: NominationChoice) =>
      setChoices(choices?.map((other, index) => (index === person ? choice : other))),
    /** Persons who come no longer nominate nobody. */
    limit: (count: number) =>
      setChoices(choices?.map((choice, index) => (index < count ? choice : nobodyNamed))),
  };
}
