import { useCallback, useEffect, useMemo, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { getShopFavoritesAction } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';

/** Ends at once for a visitor, who has no favourites. */
function load(callback: () => void) {
  if (getCustomerID(getState().auth)) dispatch(getShopFavoritesAction({ callback }));
  else callback();
}

export function useFavoriteShops() {
  const stored = useAppSelector(({ stack }) => stack.shopFavorites);
  const [isLoading, setLoading] = useState(() => !!getCustomerID(getState().auth));
  const [isRefreshing, setRefreshing] = useState(false);

  // Also for whoever signs in while this screen lies below.
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  useEffect(() => load(() => setLoading(false)), [customer]);
  const refresh = useCallback(() => {
    setRefreshing(true);
    load(() => setRefreshing(false));
  }, []);

  // These records may have their id only under `shop_id`.
  const favorites = useMemo(
    () => stored.map((shop) => ({ ...shop, id: shop.id ?? shop.shop_id })),
    [stored],
  );
  return { favorites, isLoading, isRefreshing, refresh };
}
