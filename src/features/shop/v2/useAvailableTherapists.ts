import { getTpAvaiableIn6Week } from '@/data/api/therapists';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { withFavourite } from '@/data/util/favouriteTherapists';
import { listOf } from '@/data/util/response';
import { useFavouriteChanges } from '@/features/therapist/favourite';
import type { ShopId } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';

/** The therapists who work at the shop in the coming weeks. */
export function useAvailableTherapists(shopId: ShopId) {
  const customerId = useAppSelector(({ auth }) => getCustomerID(auth));
  const key = shopId ? `${shopId} ${customerId}` : undefined;
  const { data, status, reload, change } = useRead<readonly NominationChoice[]>(key, async () => {
    const list = await listOf(getTpAvaiableIn6Week(shopId, customerId, ''), 'nomination_list');
    return list?.filter(({ therapist_type }) => therapist_type === 'PERSONAL');
  });
  useFavouriteChanges((favourite) => change((list) => withFavourite(list, favourite, shopId)));
  return { therapists: data, status, reload };
}
