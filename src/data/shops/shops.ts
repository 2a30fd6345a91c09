import { addShopCustomers } from '@/data/api/shops';
import { tellFailure } from '@/data/requests/failure';
import { sameId } from '@/data/util/compare';
import { showError, showSuccess } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { Environment } from '@/resources/environment';
import { t } from '@/resources/translator';
import type { Flag, Id, ShopNo } from '@/types/base';
import type { ShopCommon } from '@/types/shop';

const partnerShops = ['27111', '27112', '2786', '2787'];

/** Shops inside a partner's house, which follow its rules. */
export function checkShopZELVIK(shopNo: Id = 0): boolean {
  return partnerShops.includes(String(shopNo));
}

/** What the server calls shops that come to the customer's house. */
const HOME_VISIT = '出張施術';

export const isHomeVisit = (brand: string | undefined): boolean => brand === HOME_VISIT;

const clockNumber = (time: string | undefined) =>
  time ? Number(time.replace(':', '').slice(0, 4)) : NaN;

/** What a shop's card says of hours, parking and the way from the station. */
export function checkShowShopType(shop: ShopCommon): string[] {
  const end = clockNumber(shop.business_end_time);
  const labels: string[] = [];
  if (clockNumber(shop.business_start_time) <= 900) labels.push(t('Home.condition_9h'));
  if (end >= 2400) labels.push(t('Home.condition_24h'));
  else if (end >= 2300) labels.push(t('Home.condition_23h'));
  else if (end >= 2200) labels.push(t('Home.condition_22h'));
  if (Number(shop.park_num) > 0) labels.push(t('Home.packing_lot'));
  if (Number(shop.bicycle_park_num) > 0) labels.push(t('Home.bicycle_packing_lot'));
  if (parseFloat(String(shop.time_to_station)) <= 5) labels.push(t('Home.fire_minutes_walk'));
  return labels;
}

export function getURIImageShop(shopNo: Id | undefined, image: string | undefined): string {
  return `${Environment.API_IMAGE_HOST}/images/shop/${shopNo}/${image}`;
}

interface FavoriteChange<F, N> {
  /** The state before the change. */
  isFavorite: boolean;
  shopFavorites: F[];
  nearbyShops: N[];
  shopId: Id;
}

/**
 * Both lists after the server has taken a like or an unlike. A new favourite comes with the next load
 * of the favourites.
 */
export function getUpdatedShopFavoriteLists<
  F extends { shop_id?: unknown },
  N extends { id?: unknown; shop_favorite?: Flag },
>({ isFavorite, shopFavorites, nearbyShops, shopId }: FavoriteChange<F, N>) {
  return {
    updatedShopFavorites: isFavorite
      ? shopFavorites.filter((shop) => !sameId(shop.shop_id as Id, shopId))
      : shopFavorites,
    updatedNearbyShops: nearbyShops.map((shop) =>
      sameId(shop.id as Id, shopId) ? { ...shop, shop_favorite: isFavorite ? 0 : 1 } : shop,
    ),
  };
}

/** Makes the customer a member of the shop and tells what came of it. */
export async function createShopCustomers(membership: {
  customer_id: Id;
  shop_no: ShopNo | null;
}): Promise<void> {
  try {
    const answer = await addShopCustomers(membership);
    if (!responseSuccess(answer)) return;
    const message = answer?.data?.data?.message;
    showSuccess(t('popupCommon.title_success'), message);
  } catch (failure) {
    tellFailure(failure, (_, text) => showError(t('popupCommon.title_error'), text));
  }
}
