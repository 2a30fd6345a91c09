import { useCallback, useEffect, useState } from 'react';

import { getTpAvaiableIn6Week } from '@/data/api/booking';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { responseSuccess } from '@/data/util/response';
import { useLoading } from '@/data/util/useLoading';
import { useNewest } from '@/data/util/useNewest';
import { nextStatus, sendFavourite, withFavourite } from '@/features/therapist/favourite';
import type { ShopId } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';

const ignore = () => undefined;

/** The therapists who work at the shop in the coming weeks. */
export function useAvailableTherapists(shopId: ShopId) {
  const customerId = useAppSelector(({ auth }) => getCustomerID(auth));
  const [therapists, setTherapists] = useState<NominationChoice[]>([]);
  const [hasFailed, setFailed] = useState(false);
  const { isLoading, load } = useLoading();
  const begin = useNewest();

  const read = useCallback(
    () =>
      load(async () => {
        const isNewest = begin();
        const answer = await getTpAvaiableIn6Week(shopId, customerId, '').catch(ignore);
        if (!isNewest()) return;
        setFailed(!responseSuccess(answer));
        if (!responseSuccess(answer)) return;
        const list = answer.data.nomination_list ?? [];
        setTherapists(list.filter(({ therapist_type }) => therapist_type === 'PERSONAL'));
      }),
    [load, begin, shopId, customerId],
  );
  useEffect(() => {
    if (shopId) void read();
  }, [read, shopId]);

  /** The heart follows the server; a refusal leaves it as it is. */
  const toggleFavourite = (therapist: NominationChoice) =>
    load(async () => {
      const change = {
        status: nextStatus(therapist.is_favorite),
        therapist_id: therapist.therapist_id ?? 0,
        mst_shop_id: shopId || 0,
      };
      if (await sendFavourite(change, ignore)) setTherapists((list) => withFavourite(list, change));
    });

  return { therapists, setTherapists, isLoading, hasFailed, read, toggleFavourite };
}
