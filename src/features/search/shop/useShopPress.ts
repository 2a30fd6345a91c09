import { onPressShopDetail } from '@/data/shops/openShop';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import type { ShopListItem } from '@/types/shop';

import { longestTreatment } from './shop.rules';

/** What a press on a row of a shop list does. In these answers `shop_id` is the shop's number. */
export function useShopPress(shop: ShopListItem) {
  const asked = useAppSelector(({ stack }) => stack.paramsLoadHome.treatment_minutes);
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  const { shop_id: shop_no, url_type, url_for_booking_online_sp } = shop;
  return {
    eventParam: { customer_id, shop_no },
    onPress: () =>
      onPressShopDetail({
        shop_no,
        url_type,
        url_for_booking_online_sp,
        customer_id,
        showTreatmentMinutes: longestTreatment(shop, asked),
      }),
  };
}
