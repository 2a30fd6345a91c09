import type { MenuHistoryEntry } from './appTypes';
import { categories, menusFor, personPrice, product } from './catalogue';
import type { Shop } from './world';

const parts = ['body', 'foot', 'head', 'hand', 'neck', 'calf'] as const;

/** A menu by parts of the body; options that belong to none add to the price only. */
const historyEntry = (shop: Shop, productIds: string[]): MenuHistoryEntry => {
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
  const total_price = personPrice(shop, productIds, { type: 'NONE' }, false);
  return { ...Object.fromEntries(fields), total_price } as MenuHistoryEntry;
};

/** Body alone and with the feet, and what the customer had before if it takes as long. */
export const menuPackages = (shop: Shop, minutes: number, before: string[][] = []) => {
  const lists = [
    ...menusFor(minutes)
      .slice(0, 3)
      .map((menu) => menu.productIds),
    ...before,
  ];
  const keys = lists.map((ids) => [...ids].sort().join());
  return lists.filter((_, i) => keys.indexOf(keys[i]) === i).map((ids) => historyEntry(shop, ids));
};
