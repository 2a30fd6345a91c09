import { getShopById, shopDetail } from '@/data/api/shops';
import { BrokenAnswer, listOf, recordOf } from '@/data/util/response';
import type { NamedShop } from '@/types/bookingRequest';
import type { BookedShop, Shop, ShopListItem } from '@/types/shop';

/** A shop as the booking screens hand it on, whatever its own record calls its id and its number. */
export const bookedShop = ({ id = '', no = '', record }: NamedShop): BookedShop => ({
  ...record,
  id,
  shop_no: no,
  shop_id: no,
});

/** A shop of the home and search lists, where `shop_id` is the number. */
export const listedShop = (shop: ShopListItem): NamedShop => ({
  id: shop.id,
  no: shop.shop_no ?? shop.shop_id,
  record: shop,
});

export type KnownShop = Partial<BookedShop>;
export type ShopFact = Exclude<keyof Shop, 'id' | 'shop_id' | 'shop_no'>;

/** An empty text is a fact as well; an id is not. */
export const isWhole = (shop: KnownShop & Shop, facts: readonly ShopFact[]) =>
  !!shop.id && facts.every((fact) => shop[fact] !== undefined);

/**
 * The shop with what the screens before have left out: its id and the given facts. What they have
 * handed over stays. Fails when the shop can't be read.
 */
export async function wholeShop(
  shop: KnownShop,
  facts: readonly ShopFact[],
): Promise<(BookedShop & Shop) | undefined> {
  const { shop_no: no = '' } = shop;
  if (isWhole(shop, facts)) return bookedShop({ id: shop.id, no, record: shop });
  const [found, pos] = await Promise.all([
    listOf(shopDetail(no)),
    shop.id ? { PosMstShop: shop } : recordOf(getShopById(no)),
  ]);
  if (!found || !pos) return undefined;
  const id = pos.PosMstShop?.id;
  if (!id) throw new BrokenAnswer(pos);
  const known = Object.entries(shop).filter(([, value]) => value !== undefined);
  return bookedShop({ id, no, record: { ...found[0]?.Shop, ...Object.fromEntries(known) } });
}
