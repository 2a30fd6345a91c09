import { listGifCard } from '@/data/api/payments';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { PAGE, usePages } from '@/features/history/usePages';

import { useCardChanges } from './cardChanges';

/** What the customer has bought as gift cards and charge points, the newest first. */
export function usePurchases(status = '') {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const pages = usePages(
    customer ? String(customer) : undefined,
    async (offset) => {
      const rows = await listOf(listGifCard(offset / PAGE + 1, PAGE, status));
      return (
        rows && {
          items: rows.map(({ GiftCards: purchase }) => purchase),
          isLast: rows.length < PAGE,
        }
      );
    },
    ({ id }) => id,
  );
  useCardChanges((change) => {
    pages.changeItems(change);
    void pages.reload();
  });
  return pages;
}
