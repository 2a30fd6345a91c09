import { addReservationWaiting, getReservationWaitingByShop } from '@/data/api/reservations';
import { responseSuccess } from '@/data/util/response';
import { sendOnce } from '@/data/util/sendOnce';
import { t } from '@/resources/translator';

import { newRequest, type WaitingCondition } from './records';

const ACCEPTED = 200;

/** A customer waits once at each shop. Nothing when nothing was sent, as during maintenance. */
export const registerWaiting = (condition: WaitingCondition): Promise<true | undefined> =>
  sendOnce<true>(`waiting ${condition.shop_id}`, {
    send: async () => {
      const answer = await addReservationWaiting(newRequest(condition));
      if (!answer) return undefined;
      // A refusal comes as a success with a status of its own.
      const isAccepted = Number(answer.data?.status_code) === ACCEPTED;
      if (!responseSuccess(answer) || !isAccepted) throw answer;
      return true;
    },
    find: async () => {
      const answer = await getReservationWaitingByShop(condition.shop_id ?? '');
      return answer && (answer.data.data?.id ? true : null);
    },
    texts: { undone: t('WaitingCondition.undone'), unknown: t('WaitingCondition.unknown') },
  });
