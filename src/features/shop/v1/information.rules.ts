import { checkShopZELVIK } from '@/data/shops/shops';
import { isTrue } from '@/data/util/compare';
import { formatNumberToMoney } from '@/data/util/format';
import { t } from '@/resources/translator';
import type { ShopNo } from '@/types/base';
import type { DefaultPrice } from '@/types/booking';
import type { Shop } from '@/types/shop';
import { type IconName } from '@/ui/UiKit';

import { hoursOf } from '../page/shopPage.rules';

/** Shops that come to the customer have no place to show. */
export const hasPlace = ({ brand }: Shop): boolean => brand !== t('ShopDetail.brandVip');

export const hasRanking = ({ CSV_path, shop_brand }: Shop): boolean =>
  !CSV_path && shop_brand !== '05';

/** "3,980円（もみほぐし60分)"; nothing for a shop without a price. */
export function budget(price: DefaultPrice, shopNo: ShopNo): string | undefined {
  if (Number(price.current_member_price) === 0) return undefined;
  const amount = isTrue(price.setting_price_display)
    ? t('txtHidePrice')
    : formatNumberToMoney(price.sales_price ?? 0);
  const unit = checkShopZELVIK(shopNo) ? 'ShopDetail.cost2_zelvik' : 'ShopDetail.cost2';
  return amount + t(unit, { minutes: price.current_treatment_minutes ?? 0 });
}

interface Fact {
  icon: IconName;
  label: string;
  value: string;
}

/** What else is to be known of a shop; what it leaves open is left out. */
export function factsOf(shop: Shop, shopNo: ShopNo): Fact[] {
  const parking = Number(shop.park_num) > 0 ? 'ShopPage.available' : 'ShopPage.unavailable';
  const menu = checkShopZELVIK(shopNo)
    ? 'ShopDetail.menu_content_zelvik'
    : 'ShopDetail.menu_content';
  const mattress = isTrue(shop.premium_mattress) ? String(shop.premium_mattress) : '';
  const facts: [IconName, string, string | undefined][] = [
    ['house', t('ShopDetail.brand'), shop.brand],
    ['clock', t('ShopDetail.time'), `${hoursOf(shop)}\n${t('ShopPage.hoursNote')}`],
    ['ticket', t('ShopDetail.pay'), shop.payment_type],
    ['location-arrow', t('ShopDetail.parknum'), t(parking, { name: t('ShopDetail.parking') })],
    ['list', t('ShopDetail.menu'), t(menu)],
    ['check-circle', t('ShopDetail.mattress'), mattress],
    ['pin', t('ShopDetail.station'), shop.station],
  ];
  return facts.flatMap(([icon, label, value]) => (value ? { icon, label, value } : []));
}

export type Answer = '1' | '2' | '3';

/**
 * Whether the customer would go there: what each button sets. Both are there until one was pressed,
 * and that one takes its answer back.
 */
export function likeButtons(like: unknown): { isAsked: boolean; yes?: Answer; no?: Answer } {
  if (like === '3' || like === 0) return { isAsked: true, yes: '1', no: '2' };
  if (like === '1') return { isAsked: false, yes: '3' };
  if (like === '2') return { isAsked: false, no: '3' };
  return { isAsked: false };
}
