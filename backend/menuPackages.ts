import type { MenuHistoryEntry } from './appTypes';
import { categories, menusFor, product } from './catalogue';
import type { Shop } from './world';

const parts = ['body', 'foot', 'head', 'hand', 'neck', 'calf'] as const;

type PriceOf = (productIds: string[]) => number;

/** A menu by parts of the body. */
const historyEntry = (shop: Shop, productIds: string[], priceOf: PriceOf): MenuHistoryEntry => {
  const lines = productIds.flatMap((id) => product(shop, id) ?? []);
  const fields = parts.flatMap((part) => {
    const line = lines.find((one) => one.part === part);
    const category = categories.find((one) => one.id === line?.categoryId);
    return [
      [`product_id_${part}`, line ? Number(line.id) : null],
      [`treatment_time_${part}`, line?.minutes ?? 0],
      [`category_id_${part}`, category?.id ?? null],
      [`category_color_${part}`, category?.color ?? null],
      [`category_character_${part}`, category?.character ?? null],
    ];
  });
  return { ...Object.fromEntries(fields), total_price: priceOf(productIds) } as MenuHistoryEntry;
};

/** Body alone and with the feet, and what the customer had before if it takes as long. */
export const menuPackages = (shop: Shop, minutes: number, before: string[][], priceOf: PriceOf) => {
  // Options are booked beside a menu, whichever it is; those that take time leave none whole.
  const length = (ids: string[]) =>
    ids.reduce((sum, id) => sum + (product(shop, id)?.minutes ?? 0), 0);
  const courses = before
    .map((ids) => ids.filter((id) => product(shop, id)?.part))
    .filter((ids) => length(ids) === minutes);
  const lists = [
    ...menusFor(minutes)
      .slice(0, 3)
      .map((menu) => menu.productIds),
    ...courses,
  ];
  const keys = lists.map((ids) => [...ids].sort().join());
  return lists
    .filter((_, i) => keys.indexOf(keys[i]) === i)
    .map((ids) => historyEntry(shop, ids, priceOf));
};
