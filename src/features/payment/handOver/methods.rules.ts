import type { PaymentMethod } from '@/resources/constants/payments';
import { t } from '@/resources/translator';
import type { StoredCard } from '@/types/payment';

/** The methods with the customer's card below them. Purchases and treatments number it differently. */
export const withCard = (
  methods: readonly PaymentMethod[],
  id: number,
  card: StoredCard | undefined,
): readonly PaymentMethod[] =>
  card
    ? [
        ...methods,
        {
          id,
          namePayment: t('BuyGiftCardChargePoint.registerCreditCard'),
          status: 1,
          selected: false,
          infor: true,
          numberCard: card.cardNo,
          textInfor: card.expire && t('BuyGiftCardChargePoint.inforCard', { exp: card.expire }),
        },
      ]
    : methods;

export const choose = (methods: readonly PaymentMethod[], id: number): PaymentMethod[] =>
  methods.map((method) => ({ ...method, selected: method.id === id }));

interface Named {
  last_name_kanji?: string;
  first_name_kanji?: string;
  name?: string;
}

/** The name that goes with a new card. */
export function nameForCard(customer: Named | null | undefined): string {
  const { last_name_kanji: last, first_name_kanji: first, name } = customer ?? {};
  return last || first ? `${last || ''} ${first || ''}` : name || '';
}
