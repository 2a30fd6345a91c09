import { useState } from 'react';

import { getListInfoTherapistAvaiable } from '@/data/api/booking';
import { tellFailure } from '@/data/util/failure';
import { recordOf } from '@/data/util/response';
import { useClock } from '@/data/util/useClock';
import { useLoading } from '@/data/util/useLoading';
import type { SearchTime } from '@/features/search/time/useSearchTime';
import { useLengths } from '@/features/search/time/useLengths';
import { useTimeWheels } from '@/features/search/time/useTimeWheels';
import type { Id, ShopId } from '@/types/base';
import type { Shop } from '@/types/shop';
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
  /** Several persons choose their therapists later; without a nomination there is nothing to choose. */
  onDone: (chosen: Conditions, nomination?: Nomination) => void;
}

const NOBODY: readonly NominationChoice[] = [];

/** The conditions of a search at one shop. */
export function useConditions({ shopId, shop, begin, timesOf, onDone }: Options) {
  useClock();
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
      const list = await load(() => recordOf(getListInfoTherapistAvaiable(shopId ?? '', date)));
      if (!list) return;
      setTherapists(list.nomination_list ?? NOBODY);
      setNominating(true);
    } catch (failure) {
      tellFailure(failure);
    }
  };

  return {
    ...wheels,
    lengths,
    isLoading: isReading || isLoading,
    search: () => {
      const { current } = latest;
      const isGroup = current.number_of_customers > 1;
      if (current.isNominated && isGroup) return onDone(current);
      // Nothing can be searched for on a day without start times.
      if (timesOf(current.target_date).length === 0) return undefined;
      return current.isNominated ? nominate(current.target_date) : onDone(current);
    },
    /** The sheet on which one customer nominates. */
    picker: {
      modalIsVisible: isNominating,
      setModalIsVisible: setNominating,
      listTherapist: therapists,
      shopDetail: shop,
      shopId,
      callBackSelectTherapist: (choices: NominationChoice[], maleIds: Id[], femaleIds: Id[]) => {
        setNominating(false);
        onDone(latest.current, { choices, maleIds, femaleIds });
      },
    },
  };
}

export type ConditionsState = ReturnType<typeof useConditions>;
