import { useState } from 'react';

import { useRead } from '@/data/requests/useRead';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { withFavourite } from '@/data/util/favouriteTherapists';
import type { TherapistRankRow } from '@/types/therapist';

import { useFavouriteChanges } from '../favourite';

type Rows = readonly TherapistRankRow[];

/**
 * The rows for a `key`, nothing while it is undefined. The former ones keep their place until the new
 * ones are there, but they can't be pressed: `isOld`.
 */
export function useRanking(key: string | undefined, read: () => Promise<Rows | undefined>) {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const { data, status, reload, change } = useRead<Rows>(key && `${key} ${customer}`, read);
  useFavouriteChanges((favourite) => change((rows) => withFavourite(rows, favourite)));

  const [last, setLast] = useState(data);
  if (data && data !== last) setLast(data);
  const isOld = !data && status === 'loading' && !!last?.length;
  return { rows: isOld ? last : data, isOld, status: isOld ? 'ready' : status, reload } as const;
}
