import { getState } from '@/data/access';
import { gmoMemberTransaction, gmoMemberTransactionFinish, listCardGMO } from '@/data/api/payments';
import { getMemberCardNo } from '@/data/util/customer';
import { payloadOf, responseSuccess } from '@/data/util/response';
import type { StoredCard } from '@/types/payment';

import { nameForCard } from './methods.rules';
import { openPage } from './page';
import { payOnce } from './payOnce';

/** The card that the payment provider keeps for the customer; null without one. */
export async function readStoredCard(): Promise<StoredCard | null | undefined> {
  const answer = await listCardGMO(getMemberCardNo(getState().auth));
  if (!answer) return undefined;
  if (!responseSuccess(answer)) throw answer;
  const { data } = answer.data;
  return (Array.isArray(data) ? data[0] : data) || null;
}

/** Opens the provider's page on which a card is registered or deleted. Afterwards `onBack` runs. */
export const changeStoredCard = (onBack: () => void): Promise<void> =>
  payOnce(async () => {
    const { auth } = getState();
    const step = await payloadOf(
      gmoMemberTransaction({
        redirect_url: gmoMemberTransactionFinish(),
        customer_name: nameForCard(auth.userInfo),
        members_card_no: getMemberCardNo(auth),
      }),
    );
    if (!step?.LinkUrl) return;
    const { close } = await openPage({
      screen: 'WebViewScreen',
      uri: step.LinkUrl,
      finish: gmoMemberTransactionFinish(),
      statuses: ['success'],
    });
    close();
    onBack();
  });
