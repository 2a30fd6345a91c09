import type { Flag, Id, Numeric, ShopId } from '@/types/base';
import type { FavouriteChange } from '@/types/therapist';

import { sameId } from './compare';

/** 1 adds the therapist to the favourites, 0 takes them out. */
type FavouriteStatus = FavouriteChange['status'];

export const isFavourite = (flag: Flag): boolean => flag === true || sameId(Number(flag), 1);

/** How many customers have the therapist among their favourites after one has changed it. */
export function countNumberFavorite(
  status: FavouriteStatus,
  count: Numeric | null | undefined,
): number {
  const before = parseInt(String(count ?? 0), 10) || 0;
  return status === 1 ? before + 1 : Math.max(0, before - 1);
}

/** An entry of any list that holds therapists. */
interface Entry {
  therapist_id?: Id | null;
  mst_shop_id?: ShopId;
  shop_id?: ShopId;
  is_favorite?: Flag;
  number_of_favorite?: Numeric;
}

/**
 * The list with the new state on the entry of that therapist at that shop; `ofShop` is the shop of a
 * list whose entries don't name one. The count moves only when the state does.
 */
export function withFavourite<E extends Entry>(
  list: readonly E[],
  { status, therapist_id, mst_shop_id }: FavouriteChange,
  ofShop?: ShopId,
): readonly E[] {
  const index = list.findIndex((entry) => {
    const shop = entry.mst_shop_id ?? entry.shop_id ?? ofShop;
    const isHere = shop === undefined || sameId(shop, mst_shop_id);
    return isHere && sameId(entry.therapist_id, therapist_id);
  });
  if (index < 0 || isFavourite(list[index].is_favorite) === (status === 1)) return list;
  return list.map((entry, place) => {
    if (place !== index) return entry;
    const { number_of_favorite: count } = entry;
    return {
      ...entry,
      is_favorite: status,
      ...(count !== undefined && { number_of_favorite: countNumberFavorite(status, count) }),
    };
  });
}
