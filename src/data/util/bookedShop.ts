import type { RoadShop } from '@/types/bookingRoad';
import type { BookedShop, ShopListItem } from '@/types/shop';

/** A shop as the booking screens hand it on, whatever its own record calls its id and its number. */
export const bookedShop = ({ id = '', no = '', record }: RoadShop): BookedShop => ({
  ...record,
  id,
  shop_no: no,
  shop_id: no,
});

/** A shop of the home and search lists, where `shop_id` is the number. */
export const listedShop = (shop: ShopListItem): RoadShop => ({
  id: shop.id,
  no: shop.shop_no ?? shop.shop_id,
  record: shop,
});
