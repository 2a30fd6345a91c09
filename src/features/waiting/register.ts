import {
  addReservationWaiting,
  deleteReservationWaitingByShop,
  getReservationWaitingByShop,
  updateReservationWaitingByShop,
} from '@/data/api/reservations';
import { sameId } from '@/data/util/compare';
import { showNotifyMessage } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { sendOnce } from '@/data/util/sendOnce';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { CancelWaitingRecord } from '@/types/booking';

import { changedRequest, isSameRequest, newRequest, type WaitingCondition } from './records';

const ACCEPTED = 200;

/** Whether the request that stands at a shop is as it should be. A customer has one at each. */
const lookUp =
  (shopId: ShopId | undefined, isDone: (standing: CancelWaitingRecord) => boolean) => async () => {
    const answer = await getReservationWaitingByShop(shopId ?? '');
    return answer && (isDone(answer.data.data ?? {}) ? true : null);
  };

/** For whoever has gone on before the request was taken. */
export const tellThatItIsSet = (): void =>
  showNotifyMessage(t('AppName'), t('SpecialWarning.txtCompleteSettingWaitBooking'));

/** Nothing when nothing was sent, as during maintenance. The same holds for the others. */
export function registerWaiting(condition: WaitingCondition): Promise<true | undefined> {
  const request = newRequest(condition);
  return sendOnce<true>(`waiting ${JSON.stringify(condition)}`, {
    send: async () => {
      const answer = await addReservationWaiting(request);
      if (!answer) return undefined;
      // A refusal comes as a success with a status of its own.
      const isAccepted = Number(answer.data?.status_code) === ACCEPTED;
      if (!responseSuccess(answer) || !isAccepted) throw answer;
      return true;
    },
    find: lookUp(condition.shop_id, (standing) => isSameRequest(standing, request)),
    texts: { undone: t('WaitingCondition.undone'), unknown: t('WaitingCondition.unknown') },
  });
}

export function changeWaiting(
  old: CancelWaitingRecord,
  condition: WaitingCondition,
): Promise<true | undefined> {
  const request = changedRequest(old, condition);
  return sendOnce<true>(`changed waiting ${JSON.stringify(request)}`, {
    send: async () => {
      const answer = await updateReservationWaitingByShop(request);
      if (!answer) return undefined;
      if (!responseSuccess(answer)) throw answer;
      return true;
    },
    find: lookUp(condition.shop_id, (standing) => isSameRequest(standing, request)),
    texts: { undone: t('WaitingCondition.undone'), unknown: t('WaitingCondition.unknown') },
  });
}

export const removeWaiting = ({
  id = '',
  shop_id,
}: CancelWaitingRecord): Promise<true | undefined> =>
  sendOnce<true>(`removed waiting ${id}`, {
    send: async () => {
      const answer = await deleteReservationWaitingByShop({ id, shop_id });
      if (!answer) return undefined;
      if (!responseSuccess(answer)) throw answer;
      return true;
    },
    find: lookUp(shop_id, (standing) => !sameId(standing.id, id)),
    texts: {
      undone: t('WaitingCondition.notRemoved'),
      unknown: t('WaitingCondition.removalUnknown'),
    },
  });
