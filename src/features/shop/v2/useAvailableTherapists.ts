import { useCallback, useEffect, useState } from 'react';

import { getTpAvaiableIn6Week } from '@/data/api/booking';
import { useAppSelector } from '@/data/store/hooks';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { responseSuccess } from '@/data/util/response';
import { useLoading } from '@/data/util/useLoading';
import { useNewest } from '@/data/util/useNewest';
import { sendFavourite } from '@/features/therapist/favourite';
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
      const { therapist_id } = therapist;
      const isFavourite = isTrue(therapist.is_favorite);
      const status = isFavourite ? 0 : 1;
      const change = { status, therapist_id: therapist_id ?? 0, mst_shop_id: shopId || 0 } as const;
      if (!(await sendFavourite(change, ignore))) return;
      setTherapists((list) =>
        list.map((entry) =>
          sameId(entry.therapist_id, therapist_id)
            ? { ...entry, is_favorite: !isFavourite }
            : entry,
        ),
      );
    });

  return { therapists, setTherapists, isLoading, hasFailed, read, toggleFavourite };
}
