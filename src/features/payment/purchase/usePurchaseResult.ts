import { useCallback, useState } from 'react';

import { detailGifCard } from '@/data/api/payments';
import { useLoading } from '@/data/requests/useLoading';
import { sameId } from '@/data/util/compare';
import { bodyOf } from '@/data/util/response';
import type { PurchaseResult } from '@/types/payment';

import { useCardChanges } from '../history/cardChanges';
import { isIssued, SENT } from '../history/purchase.rules';
import { useGiftCardSending } from '../history/useGiftCardSending';

/** What was bought, up to the moment when it is sent on to somebody. */
export function usePurchaseResult(bought: PurchaseResult = {}) {
  const [result, setResult] = useState(bought);
  const { id = '' } = result;
  const { isLoading, load } = useLoading();
  const send = useGiftCardSending(load);
  useCardChanges(setResult);

  /** In the list of purchases the card may have been sent, or have got a new number. */
  const reload = useCallback(
    () =>
      load(async () => {
        const card = (await bodyOf(detailGifCard(id)))?.data;
        if (!card) return;
        // The whole card may stand in place of its number.
        const { gift_card_number: number, ...fields } = card;
        const changed =
          typeof number === 'object'
            ? number
            : { ...fields, ...(number && { gift_card_number: number }) };
        setResult((shown) => ({ ...shown, ...changed }));
      }),
    [id, load],
  );

  return {
    result,
    canSend: isIssued(result) && !sameId(result.status, SENT),
    isLoading,
    load,
    send: () => send(result),
    reload,
  };
}
