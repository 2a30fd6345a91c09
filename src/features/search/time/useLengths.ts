import { courseLengths, getTimeForShopInfoObj } from '@/data/booking/courses';
import { useRead } from '@/data/requests/useRead';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';

/** The lengths of treatment to choose from. Home-visit shops have their own, day by day. */
export function useLengths(brand: string | undefined, shopId: ShopId | undefined, date: string) {
  const hasOwn = brand === t('TopScreen.shop_check_brand') && !!shopId;
  const { data, status } = useRead(hasOwn ? `${shopId} ${date}` : undefined, () =>
    getTimeForShopInfoObj(shopId!, date),
  );
  return { lengths: data || courseLengths, isLoading: status === 'loading' };
}
