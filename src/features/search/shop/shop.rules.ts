import { isHomeVisit, checkShopZELVIK } from '@/data/shops/shops';
import { isTrue } from '@/data/util/compare';
import { formatNumberToMoney } from '@/data/util/format';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import type { ShopListItem } from '@/types/shop';

/** "もみほぐし60分 2,980円～"; nothing for a shop without a price. */
export function priceLine(shop: ShopListItem): string | undefined {
  if (!Number(shop.sales_price)) return undefined;
  const value = isTrue(shop.setting_price_display)
    ? t('txtHidePrice')
    : formatNumberToMoney(shop.sales_price);
  const key = checkShopZELVIK(shop.shop_id)
    ? 'TopScreen.loosening_minutes_zelvik'
    : 'TopScreen.loosening_minutes';
  return t(key, { minutes: shop.treatment_default ?? 0, value });
}

export const distanceText = (distance: Numeric | undefined): string =>
  `${(Number(distance) || 0).toFixed(1)}km`;

/** The longest treatment of a home-visit shop, when the search asks for another length. */
export function longestTreatment(
  { brand, current_treatment_minutes: longest }: ShopListItem,
  asked: number,
): Numeric | undefined {
  const differs = isHomeVisit(brand) && Number(longest) !== asked;
  return differs ? longest : undefined;
}

/** By the status of a shop's news; "0" is none. */
export const newsLabels: Partial<Record<string, string>> = {
  '1': t('ShopNews.bargain'),
  '2': t('ShopNews.notice'),
  '3': t('ShopNews.closed'),
};
