import { useEffect } from 'react';

import { dispatch } from '@/data/access';
import { getFavoriteList, updateShopFavorite } from '@/data/api/shops';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { getShopFavoritesAction } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { listOf, responseSuccess } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { SHOP_FAVORITE_TYPE } from '@/resources/constants/shops';
import type { ShopNo } from '@/types/base';

export function useFavoriteList() {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth) || '0');
  const { change, reload, ...list } = useRead(customer ? String(customer) : undefined, () =>
    listOf(getFavoriteList(customer, cardNo)),
  );

  const visit = useVisit();
  useEffect(() => {
    if (visit > 1) void reload();
  }, [reload, visit]);

  const remove = async (id: ShopNo = '') => {
    try {
      const answer = await withOverlay(() => updateShopFavorite(id, SHOP_FAVORITE_TYPE.NOT_LIKE));
      // The hearts elsewhere follow.
      dispatch(getShopFavoritesAction());
      if (responseSuccess(answer)) {
        change((shops) => shops.filter(({ Shop }) => !sameId(Shop.id, id)));
      } else if (answer) throw answer;
    } catch (failure) {
      tellFailure(failure);
    }
  };

  return { ...list, reload, remove, customer };
}
