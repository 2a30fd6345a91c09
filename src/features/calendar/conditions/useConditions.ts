import { useState } from 'react';

import { getListInfoTherapistAvaiable } from '@/data/api/therapists';
import { tellFailure } from '@/data/requests/failure';
import { useLoading } from '@/data/requests/useLoading';
import { fieldsOf } from '@/data/util/response';
import { useLengths } from '@/features/search/time/useLengths';
import { useTimeWheels } from '@/features/search/time/useTimeWheels';
import type { Id, ShopId } from '@/types/base';
import type { Shop } from '@/types/shop';
import type { SearchTime } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

export interface Conditions extends SearchTime {
  isNominated: boolean;
}

/** Whom one customer wants, and the ids of all men and women among whom they chose. */
export interface Nomination {
  choices: NominationChoice[];
  maleIds: Id[];
  femaleIds: Id[];
}

interface Options {
  shopId: ShopId | undefined;
  shop: Shop;
  /** What the page opens with; `timesOf` gives the start times of a date. */
  begin: () => Conditions;
  timesOf: (date: string) => readonly string[];
  /** Chosen at the start where nobody was wanted so far. */
  preferred?: NominationChoice | null;
  /** Several persons choose their therapists later; without a nomination there is nothing to choose. */
  onDone: (chosen: Conditions, nomination?: Nomination) => void;
}

const NOBODY: readonly NominationChoice[] = [];

/** The conditions of a search at one shop. */
export function useConditions({ shopId, shop, begin, timesOf, preferred, onDone }: Options) {
  const { latest, ...wheels } = useTimeWheels(begin, timesOf);
  const { lengths, isLoading: isReading } = useLengths(
    shop.brand,
    shopId,
    wheels.chosen.target_date,
  );
  const { isLoading, load } = useLoading();
  const [therapists, setTherapists] = useState(NOBODY);
  const [isNominating, setNominating] = useState(false);

  const nominate = async (date: string) => {
    try {
      const list = await load(() => fieldsOf(getListInfoTherapistAvaiable(shopId ?? '', date)));
      if (!list) return;
      setTherapists(list.nomination_list ?? NOBODY);
      setNominating(true);
    } catch (failure) {
      tellFailure(failure);
    }
  };

  /** The time may have passed since it was chosen. */
  const current = (): Conditions => {
    const { target_date, reservation_start_time: time } = latest.current;
    const times = timesOf(target_date);
    const isOffered = times.length === 0 || times.includes(time);
    return isOffered ? latest.current : { ...latest.current, reservation_start_time: times[0] };
  };

  return {
    ...wheels,
    lengths,
    isLoading: isReading || isLoading,
    search: () => {
      const chosen = current();
      if (!chosen.isNominated || chosen.number_of_customers > 1) return onDone(chosen);
      // Nobody works on a day without start times.
      if (timesOf(chosen.target_date).length === 0) return undefined;
      return nominate(chosen.target_date);
    },
    /** The sheet on which one customer nominates. */
    picker: {
      modalIsVisible: isNominating,
      setModalIsVisible: setNominating,
      listTherapist: therapists,
      dataTPDefault: preferred,
      shopDetail: shop,
      shopId,
      callBackSelectTherapist: (choices: NominationChoice[], maleIds: Id[], femaleIds: Id[]) => {
        setNominating(false);
        onDone(current(), { choices, maleIds, femaleIds });
      },
    },
  };
}

export type ConditionsState = ReturnType<typeof useConditions>;
