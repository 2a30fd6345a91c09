import { dispatch, getState } from '@/data/access';
import { sendGifCard, urlBarcodeDetail } from '@/data/api/payments';
import { tellFailure } from '@/data/requests/failure';
import type { useLoading } from '@/data/requests/useLoading';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { updateTitleTabView } from '@/data/store/actions/stack';
import { askFirst, showError } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { shareText } from '@/platform/share';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

import { changeCard } from './cardChanges';
import { SENT } from './purchase.rules';

interface GiftCard {
  id?: Id;
  gift_card_number?: string;
}

/** Cards that somebody has got although the server doesn't know it yet. */
const untold = new Set<string>();

function countAsSent() {
  const { nameTabView } = getState().stack;
  if (!nameTabView) return;
  const { resValueAll, resValuePurchased: unsent } = nameTabView;
  dispatch(updateTitleTabView({ resValueAll, resValuePurchased: unsent && unsent - 1 }));
}

/**
 * Sends a gift card on as a link, through the share sheet. A card that has gone out is never shared
 * again: when the server couldn't be told, the next press only tells it.
 */
export function useGiftCardSending(load: ReturnType<typeof useLoading>['load']) {
  const { send } = useSendingLock();

  const tellServer = async (card: GiftCard, number: string) => {
    untold.add(number);
    try {
      const answer = await load(() => sendGifCard(card.id ?? ''));
      if (!answer) return;
      if (!responseSuccess(answer)) throw answer;
    } catch (failure) {
      tellFailure(failure, (title) => showError(title, t('GiftCardSending.notRecorded')));
      return;
    }
    untold.delete(number);
    countAsSent();
    changeCard(card.id, { status: SENT });
  };

  return (card: GiftCard) =>
    send(async () => {
      const number = card.gift_card_number ?? '';
      if (untold.has(number)) return tellServer(card, number);

      const url = urlBarcodeDetail(number);
      const outcome = await shareText(t('BuyGiftCardChargePoint.textMessageSend', { url }));
      if (outcome === 'dismissed') return undefined;
      if (outcome === 'failed') return showError(t('NoticeError'), t('GiftCardSending.notShared'));
      if (outcome === 'shared') return tellServer(card, number);
      return askFirst(
        {
          title: t('GiftCardSending.isSent'),
          message: t(`GiftCardSending.${outcome}`),
          no: t('GiftCardSending.no'),
          yes: t('GiftCardSending.yes'),
          mustAnswer: true,
        },
        () => send(() => tellServer(card, number)),
      );
    });
}
