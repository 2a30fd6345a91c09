import { courseLengths, getTimeForShopInfoObj } from '@/data/booking/courses';
import { useRead } from '@/data/requests/useRead';
import { isHomeVisit } from '@/data/shops/shops';
import type { ShopId } from '@/types/base';

/** The lengths of treatment to choose from. Home-visit shops have their own, day by day. */
export function useLengths(brand: string | undefined, shopId: ShopId | undefined, date: string) {
  const hasOwn = isHomeVisit(brand) && !!shopId;
  const { data, status } = useRead(hasOwn ? `${shopId} ${date}` : undefined, () =>
    getTimeForShopInfoObj(shopId!, date),
  );
  return { lengths: data || courseLengths, isLoading: status === 'loading' };
}
