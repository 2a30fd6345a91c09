import { useEffect } from 'react';

import { getState } from '@/data/access';
import { getDataAllTp } from '@/data/api/therapists';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector } from '@/data/store/hooks';
import { getDateJP } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { withFavourite } from '@/data/util/favouriteTherapists';
import { listOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import type { FavoriteTherapistSlot } from '@/types/therapist';

import { useFavouriteChanges } from '../favourite';

type Favourites = readonly FavoriteTherapistSlot[];

/**
 * The customer's favourites, read for each visit: others may have been added on the screens above. One
 * that is taken out here stays until then, so that it can be put back.
 */
export function useFavourites() {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const visit = useVisit();
  const read: ReturnType<typeof useRead<Favourites>> = useRead<Favourites>(
    customer ? String(customer) : undefined,
    async () => {
      const { target_date, reservation_start_time = '' } = getState().stack.paramsLoadHome;
      const { targetDate } = getDateJP(target_date, reservation_start_time);
      const list = await listOf(getDataAllTp(targetDate));
      // The last one that was taken out is still there to be put back.
      return list?.length === 0 ? (read.data ?? list) : list;
    },
  );
  const { data, status, reload, isRefreshing, change } = read;
  useFavouriteChanges((favourite) => change((list) => withFavourite(list, favourite)));
  useEffect(() => {
    if (visit > 1) void reload();
  }, [reload, visit]);

  return { therapists: data, status: customer ? status : 'empty', reload, isRefreshing } as const;
}

export const keyOf = ({ therapist_id, mst_shop_id }: FavoriteTherapistSlot, index: number) =>
  `${therapist_id} ${mst_shop_id} ${index}`;
