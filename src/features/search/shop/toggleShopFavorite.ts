import { dispatch, getState } from '@/data/access';
import { addFavoriteShop } from '@/data/api/shops';
import { tellFailure } from '@/data/requests/failure';
import { getUpdatedShopFavoriteLists } from '@/data/shops/shops';
import {
  getShopFavoritesAction,
  updateDataHomeScreen,
  updateDataSearchDetail,
  updateShopFavoritesAction,
} from '@/data/store/actions/stack';
import { selectDataSearchDetail } from '@/data/store/selectors';
import { createChannel } from '@/data/util/channel';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { responseSuccess } from '@/data/util/response';
import type { Flag, ShopId, ShopNo } from '@/types/base';

interface FavoriteTarget {
  id?: ShopId;
  shop_no?: ShopNo;
  /** The state before the tap. */
  shop_favorite?: Flag;
}

interface Change {
  id: ShopId;
  isLike: 0 | 1;
}

const hearts = createChannel<Change>();

/** Keeps what a screen has read in step with the hearts of all others. */
export const useShopHearts = hearts.useChanges;

interface Options {
  /** Off where the list shows only favourites: they can only be taken out there. */
  reloadsAfterAdd?: boolean;
}

/** The same shops with the new state on one of them. */
export const withFavorite = <S extends { id?: ShopId; shop_favorite?: Flag }>(
  shops: readonly S[],
  { id, isLike }: Change,
): S[] => shops.map((shop) => (sameId(shop.id, id) ? { ...shop, shop_favorite: isLike } : shop));

/** Makes a shop a favourite or takes it out, and brings all lists up to date that show it. */
export async function toggleShopFavorite(
  { id = '', shop_no = '', shop_favorite }: FavoriteTarget,
  { reloadsAfterAdd = true }: Options = {},
): Promise<void> {
  const isFavorite = isTrue(shop_favorite);
  const isLike = isFavorite ? 0 : 1;
  const customer = getCustomerID(getState().auth);
  try {
    const answer = await withOverlay(() => addFavoriteShop({ is_like: isLike, shop_id: shop_no }));
    if (!responseSuccess(answer) || getCustomerID(getState().auth) !== customer) return;

    // The lists as they are now: a home load may have ended during the request.
    const { dataHome, shopFavorites } = getState().stack;
    const nearby = dataHome.available_shops;
    const { updatedShopFavorites, updatedNearbyShops } = getUpdatedShopFavoriteLists({
      isFavorite,
      shopFavorites,
      nearbyShops: nearby?.shops ?? [],
      shopId: id,
    });
    if (nearby?.shops) {
      const available_shops = { ...nearby, shops: updatedNearbyShops };
      dispatch(updateDataHomeScreen({ ...dataHome, available_shops }));
    }
    const found = selectDataSearchDetail(getState());
    if (found.shops) {
      const shops = withFavorite(found.shops, { id, isLike });
      dispatch(updateDataSearchDetail({ ...found, shops }));
    }
    hearts.announce({ id, isLike });
    if (isFavorite || !reloadsAfterAdd) dispatch(updateShopFavoritesAction(updatedShopFavorites));
    else dispatch(getShopFavoritesAction());
  } catch (failure) {
    // The heart stays as it is and can be pressed again.
    tellFailure(failure);
  }
}
