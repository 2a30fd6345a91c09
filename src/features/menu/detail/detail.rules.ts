import { isTrue, sameId } from '@/data/util/compare';
import type { Flag, Id, Numeric } from '@/types/base';
import type { Menu, MenuProduct } from '@/types/booking';
import type { ReservationProduct } from '@/types/reservation';

import type { PartMinutes, SplitRow } from '../customise/split.rules';

/*
 * A chosen menu: its own products, and the options beside it. Menus may bring options along, which
 * the customer can do without; they are then shown and priced among the options.
 */

export interface MenuChoice {
  /** Without the options. */
  products: readonly string[];
  options: readonly Menu[];
  /** For the menu alone; unknown where it could not be read. */
  price: Numeric | undefined;
  /** How the customer has distributed the minutes. */
  rows: readonly SplitRow[];
  minutes: PartMinutes;
  /** What belongs to the menu beside the distributed minutes. */
  addOns: readonly string[];
}

export const productIds = ({ menu_items: items = [] }: Menu): string[] =>
  items.flatMap(({ product_id: id }) => (isTrue(id) ? String(id) : []));

export const takesNoTime = ({ menu_items: items = [] }: Menu): boolean =>
  items.every(({ treatment_minutes }) => !Number(treatment_minutes));

/** The products of a menu apart from the options that it brings along. */
export function withoutOptions(products: readonly string[], options: readonly Menu[]) {
  const contained = options.filter((option) =>
    productIds(option).some((id) => products.includes(id)),
  );
  const ids = contained.flatMap(productIds);
  return { products: products.filter((id) => !ids.includes(id)), contained };
}

const priceOf = (menus: readonly Menu[]) =>
  menus.reduce((sum, menu) => sum + (Number(menu.total_price) || 0), 0);

export function choiceToBegin(
  menu: Menu,
  options: readonly Menu[],
  booked: readonly ReservationProduct[] = [],
): MenuChoice {
  const { products, contained } = withoutOptions(productIds(menu), options);
  const reserved = options.filter((option) =>
    productIds(option).some((id) => booked.some((product) => sameId(product.product_id, id))),
  );
  const total = Number(menu.total_price) || 0;
  return {
    products,
    options: [...reserved, ...contained.filter((option) => !reserved.includes(option))],
    // That of distributed minutes never has the options in it.
    price: menu.is_custom_menu ? menu.total_price : Math.max(0, total - priceOf(contained)),
    rows: [],
    minutes: {},
    addOns: [],
  };
}

/** Everything that is booked with the choice. */
export function chosenProducts(menu: Menu, { products, options }: MenuChoice): string[] {
  const main = products.length > 0 ? products : productIds(menu);
  return [...new Set([...main, ...options.flatMap(productIds)])];
}

type AddOn = 'if_use_premium_mattress' | 'if_use_university_option';

/** Where options offer an add-on they decide about it, else the menu does. */
export function hasAddOn(
  key: AddOn,
  menu: Menu,
  offered: readonly Menu[],
  { options, rows }: MenuChoice,
): 0 | 1 {
  const books = (items: readonly MenuProduct[] = []) => items.some((item) => isTrue(item[key]));
  const isOffered = offered.some(({ menu_items }) => books(menu_items));
  const isChosen = isOffered
    ? options.some(({ menu_items }) => books(menu_items)) ||
      rows.some((row) => isTrue((row as { [Key in AddOn]?: Flag })[key]))
    : books(menu.menu_items);
  return isChosen ? 1 : 0;
}

/**
 * A menu's name names its products with "＋" between them; that of distributed minutes doesn't. Those
 * of options are left out.
 */
export function menuLines(menu: Menu, offered: readonly Menu[]): string[] {
  const { contained } = withoutOptions(productIds(menu), offered);
  const ids = contained.flatMap(productIds);
  const names = contained.map(({ name }) => name);
  const items = menu.menu_items ?? [];
  if (menu.is_custom_menu && items.some(({ name }) => name)) {
    return items.flatMap(({ product_id, name }) =>
      ids.includes(String(product_id)) ? [] : name || [],
    );
  }
  const isOption = (name: string, index: number) =>
    menu.is_order_menu ? ids.includes(String(items[index]?.product_id)) : names.includes(name);
  return (menu.name ?? '')
    .split('＋')
    .map((name) => name.trim())
    .filter(Boolean)
    .filter((name, index) => !isOption(name, index));
}

export const splitLines = (rows: readonly SplitRow[]): string[] =>
  rows.filter(({ value }) => value > 0).map(({ name, value }) => `${name}${value}分`);

/** The choice in words, as the confirmation and the reservation show it. */
export function menuText(menu: Menu, offered: readonly Menu[], choice: MenuChoice): string {
  const { rows, addOns, options } = choice;
  return [
    splitLines(rows).join(' + ') || menuLines(menu, offered).join('＋') || menu.name,
    addOns.join(' + '),
    ...options.map(({ name }) => name),
  ]
    .filter(Boolean)
    .join('\n');
}

/** The choice after the minutes were distributed anew. */
export function withSplit(
  choice: MenuChoice,
  offered: readonly Menu[],
  split: Pick<MenuChoice, 'products' | 'price' | 'rows' | 'minutes' | 'addOns'>,
): MenuChoice {
  const { products, contained } = withoutOptions(split.products, offered);
  const others = choice.options.filter((option) => !contained.includes(option));
  return {
    ...choice,
    ...split,
    products,
    options: [...others, ...contained],
    price: split.price ?? choice.price,
  };
}

export const toggled = (options: readonly Menu[], option: Menu): readonly Menu[] => {
  const isSame = ({ id }: { id: Id }) => sameId(id, option.id);
  return options.some(isSame) ? options.filter((other) => !isSame(other)) : [...options, option];
};
