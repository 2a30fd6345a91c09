import {
  addReservationWaiting,
  deleteReservationWaitingByShop,
  getReservationWaitingByShop,
  updateReservationWaitingByShop,
} from '@/data/api/reservations';
import { dropOffers } from '@/data/booking/waitingOffers';
import { sendOnce } from '@/data/requests/sendOnce';
import { sameId } from '@/data/util/compare';
import { showNotifyMessage } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Answer, ShopId } from '@/types/base';
import type { CancelWaitingRecord } from '@/types/booking';

import { changedRequest, isSameRequest, newRequest, type WaitingCondition } from './records';

const ACCEPTED = 200;

/** For whoever has gone on before the request was taken. */
export const tellThatItIsSet = (): void =>
  showNotifyMessage(t('AppName'), t('SpecialWarning.txtCompleteSettingWaitBooking'));

interface Deed {
  name: string;
  shopId: ShopId | undefined;
  send: () => Promise<Answer<unknown> | undefined>;
  /** Whether the request that stands at the shop is as it should be. A customer has one at each. */
  isDone: (standing: CancelWaitingRecord) => boolean;
  texts: Parameters<typeof sendOnce>[1]['texts'];
}

/** Nothing when nothing was sent, as during maintenance. */
function settle({ name, shopId, send, isDone, texts }: Deed): Promise<true | undefined> {
  const find = async () => {
    const answer = await getReservationWaitingByShop(shopId ?? '');
    return answer && (isDone(answer.data.data ?? {}) ? true : null);
  };
  return sendOnce<true>(name, {
    send: async () => {
      const answer = await send();
      if (answer && !responseSuccess(answer)) throw answer;
      return answer && true;
    },
    find,
    findRefused: find,
    texts,
  });
}

const changeTexts = {
  undone: t('WaitingCondition.undone'),
  unknown: t('WaitingCondition.unknown'),
};

export function registerWaiting(condition: WaitingCondition) {
  const request = newRequest(condition);
  return settle({
    name: `waiting ${JSON.stringify(condition)}`,
    shopId: condition.shop_id,
    send: async () => {
      const answer = await addReservationWaiting(request);
      // A refusal comes as a success with a status of its own.
      if (answer && Number(answer.data?.status_code) !== ACCEPTED) throw answer;
      return answer;
    },
    isDone: (standing) => isSameRequest(standing, request),
    texts: changeTexts,
  });
}

export async function changeWaiting(old: CancelWaitingRecord, condition: WaitingCondition) {
  const request = changedRequest(old, condition);
  const isChanged = await settle({
    name: `changed waiting ${JSON.stringify(request)}`,
    shopId: condition.shop_id,
    send: () => updateReservationWaitingByShop(request),
    isDone: (standing) => isSameRequest(standing, request),
    texts: changeTexts,
  });
  if (isChanged) dropOffers(old.id ?? '');
  return isChanged;
}

export async function removeWaiting({ id = '', shop_id }: CancelWaitingRecord) {
  const isRemoved = await settle({
    name: `removed waiting ${id}`,
    shopId: shop_id,
    send: () => deleteReservationWaitingByShop({ id, shop_id }),
    isDone: (standing) => !sameId(standing.id, id),
    texts: {
      undone: t('WaitingCondition.notRemoved'),
      unknown: t('WaitingCondition.removalUnknown'),
    },
  });
  if (isRemoved) dropOffers(id);
  return isRemoved;
}
