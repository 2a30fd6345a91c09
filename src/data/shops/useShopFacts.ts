import { useMemo } from 'react';

import { useRead } from '@/data/requests/useRead';
import type { BookedShop, Shop } from '@/types/shop';

import { bookedShop, isWhole, wholeShop, type KnownShop, type ShopFact } from './bookedShop';

const noShop: KnownShop = {};

/**
 * For a screen that shows or decides on a shop's facts: reads those that the screen before has not
 * handed over, and the id where only the number is known. `status` and `reload` are for the place
 * where the facts stand.
 *
 *     const { shop, status, reload } = useShopFacts(params.dataShop, ['remarks']);
 */
export function useShopFacts(known: KnownShop = noShop, facts: readonly ShopFact[]) {
  const needsRead = !!known.shop_no && !isWhole(known, facts);
  const { data, status, reload } = useRead(needsRead ? String(known.shop_no) : undefined, () =>
    wholeShop(known, facts),
  );
  const shop = useMemo<BookedShop & Shop>(
    () => data ?? bookedShop({ id: known.id, no: known.shop_no, record: known }),
    [data, known],
  );
  return { shop, status: needsRead ? status : ('ready' as const), reload };
}
