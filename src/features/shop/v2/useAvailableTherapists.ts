import { getTpAvaiableIn6Week } from '@/data/api/booking';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { useRead } from '@/data/util/useRead';
import { useSendingLock } from '@/data/util/useSendingLock';
import { nextStatus, sendFavourite, withFavourite } from '@/features/therapist/favourite';
import type { ShopId } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';

/** The therapists who work at the shop in the coming weeks. */
export function useAvailableTherapists(shopId: ShopId) {
  const customerId = useAppSelector(({ auth }) => getCustomerID(auth));
  const { isSending, send } = useSendingLock();
  const key = shopId ? `${shopId} ${customerId}` : undefined;
  const { data, status, reload, change } = useRead(key, async () => {
    const list = await listOf(getTpAvaiableIn6Week(shopId, customerId, ''), 'nomination_list');
    return list?.filter(({ therapist_type }) => therapist_type === 'PERSONAL');
  });

  /** The heart follows the server; a refusal leaves it as it is. */
  const toggleFavourite = (therapist: NominationChoice) =>
    send(async () => {
      const favourite = {
        status: nextStatus(therapist.is_favorite),
        therapist_id: therapist.therapist_id ?? 0,
        mst_shop_id: shopId || 0,
      };
      if (await sendFavourite(favourite)) change((list) => withFavourite(list, favourite));
    });

  return { therapists: data, status, reload, change, isSending, toggleFavourite };
}
