import type { ComponentProps } from 'react';

import { openReceipt, type ReceiptType } from '@/data/booking/receipts';
import type { useLoading } from '@/data/requests/useLoading';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { SecondaryButton } from '@/ui/UiKit';

interface Props extends Partial<Omit<ComponentProps<typeof SecondaryButton>, 'onPress' | 'icon'>> {
  /** The gift card's or order's. */
  number: Id | undefined;
  type: ReceiptType;
  /** The screen shows its loading layer meanwhile, which also keeps a second press away. */
  load: ReturnType<typeof useLoading>['load'];
}

/** Has the server write a receipt, and opens it. */
export const ReceiptButton = ({
  number = '',
  type,
  load,
  label = t('BuyGiftCardChargePoint.receipt'),
  ...button
}: Props) => (
  <SecondaryButton
    {...button}
    icon="download"
    label={label}
    onPress={() => void load(() => openReceipt(number, type))}
  />
);
