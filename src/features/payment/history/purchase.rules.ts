import dayjs from 'dayjs';

import type { ReceiptType } from '@/data/booking/receipts';
import { t } from '@/resources/translator';
import type { GiftCardHistoryEntry } from '@/types/payment';

export type Purchase = GiftCardHistoryEntry['GiftCards'];

/** Everything, the gift cards that are still to be sent, or those that somebody has. */
export type ListKind = 'all' | 'unsent' | 'sent';

export const UNSENT = '0';
export const SENT = '1';
const CHARGED = '2';

/** In place of a number until there is one. */
const BEING_ISSUED = t('BuyGiftCardChargePoint.beingIssued');

interface Kind {
  status: string;
  /** What can be done with the card. */
  action?: 'send' | 'resend';
  /** Points, which nobody holds out at a counter. */
  isPoints?: boolean;
}

const kinds: Partial<Record<string, Kind>> = {
  [UNSENT]: { status: t('BuyGiftCardChargePoint.statusSend'), action: 'send' },
  [SENT]: { status: t('BuyGiftCardChargePoint.statusResend'), action: 'resend' },
  [CHARGED]: { status: t('BuyGiftCardChargePoint.statusPoint'), isPoints: true },
  3: { status: t('BuyGiftCardChargePoint.actionUsed') },
  4: { status: t('BuyGiftCardChargePoint.status_expired') },
};
const unknown: Kind = { status: t('BuyGiftCardChargePoint.actionUsed'), action: 'resend' };

export const isUnsent = ({ status }: Purchase): boolean => String(status) === UNSENT;

/** Without a number there is nothing yet that could be sent to somebody. */
export const isIssued = ({ gift_card_number: number }: Pick<Purchase, 'gift_card_number'>) =>
  !!number && number !== BEING_ISSUED;

/** What is shown of a purchase, and what can be done with it. */
export function describePurchase(purchase: Purchase) {
  const { status, created_at } = purchase;
  const kind = kinds[String(status)] ?? unknown;
  const day = dayjs(created_at ?? '');
  const receipt: ReceiptType = kind.isPoints ? 2 : 1;
  return {
    ...kind,
    receipt,
    isIssued: isIssued(purchase),
    bought: day.isValid() ? day.format('YYYY-MM-DD') : '',
  };
}
