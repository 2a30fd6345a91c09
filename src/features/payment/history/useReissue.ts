import { resendGifCard, urlBarcodeDetail } from '@/data/api/payments';
import type { useLoading } from '@/data/requests/useLoading';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { showError, showNotifyMessage } from '@/data/util/popups';
import { BrokenAnswer, payloadOf } from '@/data/util/response';
import { shareText } from '@/platform/share';
import { t } from '@/resources/translator';

import { changeCard } from './cardChanges';
import type { Purchase } from './purchase.rules';

interface Options {
  load: ReturnType<typeof useLoading>['load'];
  onFailure: (failure: unknown) => void;
}

/** Gives a card that was sent before a new number, and shares that one. */
export function useReissue({ load, onFailure }: Options) {
  const { send } = useSendingLock();
  return (purchase: Purchase) =>
    send(async () => {
      let number: string | undefined;
      try {
        const card = await load(() => payloadOf(resendGifCard(purchase.id)));
        if (!card) return;
        number = card.gift_card_number;
        if (!number) throw new BrokenAnswer(card);
      } catch (failure) {
        onFailure(failure);
        return;
      }
      // The old one is worthless from here on, whether the new one is shared or not.
      changeCard(purchase.id, { gift_card_number: number });
      const urlResend = urlBarcodeDetail(number);
      const outcome = await shareText(t('BuyGiftCardChargePoint.textMessageResend', { urlResend }));
      if (outcome === 'copied') showNotifyMessage(t('GiftCardSending.urlCopied'));
      if (outcome === 'failed') showError(t('NoticeError'), t('GiftCardSending.notShared'));
    });
}
