import { isTrue } from '@/data/util/compare';
import { Environment } from '@/resources/environment';
import { t } from '@/resources/translator';
import type { Id, Numeric } from '@/types/base';
import type { Menu, MenuCategory, PreviousOrderLine, ShopMenu } from '@/types/booking';
import type { ReservationProduct } from '@/types/reservation';

import { courseOf, type Course } from '../options/options.rules';

export const ORDER_MENU = '__order_menu__';
export const CUSTOM_MENU = '__custom_menu__';

const BODY_COURSE_NAME = 'もみほぐし';
/** A course as short as this can't be distributed. */
const SHORTEST = 15;
const noImage = () =>
  `${Environment.API_IMAGE_HOST}/images/menu_customize/default_menu_customize.png`;

const texts = (ids: readonly (Id | null | undefined)[]) => ids.map(String);
export const itemIds = ({ menu_items: items = [] }: Menu) =>
  texts(items.map(({ product_id }) => product_id));
const orderIds = (order: readonly PreviousOrderLine[]) =>
  texts(order.map(({ mst_product_id }) => mst_product_id));

/** The same products, in whatever order; no products are not the same as no products. */
export function hasSameIds(one: readonly string[], other: readonly string[]): boolean {
  const [first, second] = [new Set(one), new Set(other)];
  return first.size > 0 && first.size === second.size && [...first].every((id) => second.has(id));
}

export const isCourse = ({ is_course_menu: flag }: Pick<Menu, 'is_course_menu'>) =>
  String(flag) === '1';
const isCombined = ({ is_combined: flag }: Pick<Menu, 'is_combined'>) => String(flag) === '1';
export const isOption = ({ is_course_menu: flag }: Pick<Menu, 'is_course_menu'>) =>
  String(flag) === '0';
export const optionsOf = ({ menu = [] }: MenuCategory): Menu[] => menu.filter(isOption);

const allMenus = (categories: readonly MenuCategory[]) =>
  categories.flatMap(({ menu }) => menu ?? []);

/** Minutes that the products of a course leave. */
function minutesLeft(menu: Menu): number {
  if (!isCourse(menu)) return 0;
  const taken = (menu.menu_items ?? []).map((item) => Number(item.treatment_minutes) || 0);
  return taken.reduce((left, minutes) => left - minutes, Number(menu.treatment_minutes) || 0);
}

export const leavesMinutes = ({ menu_shop = [] }: ShopMenu): boolean =>
  allMenus(menu_shop).some((menu) => minutesLeft(menu) > 0);

/** Only the menus that can be booked without the shop's courses. */
export const wholeMenus = ({ menu_shop = [], ...catalogue }: ShopMenu): ShopMenu => ({
  ...catalogue,
  menu_shop: menu_shop
    .map((category) => ({
      ...category,
      menu: category.menu?.filter((menu) => minutesLeft(menu) <= 0),
    }))
    .filter(({ menu }) => menu?.some(isCourse)),
});

/** The body gets what a course leaves, where the shop has a course of that length for it. */
export function withBody(menu: Menu, bodyCourses: readonly Course[]): Menu {
  const minutes = minutesLeft(menu);
  const body = minutes > 0 ? courseOf(bodyCourses, minutes) : undefined;
  if (!body) return menu;
  const item = { product_id: body.id, treatment_minutes: minutes };
  return { ...menu, menu_items: [...(menu.menu_items ?? []), item] };
}

export const withBodies = (catalogue: ShopMenu, bodyCourses: readonly Course[]): ShopMenu => ({
  ...catalogue,
  menu_shop: catalogue.menu_shop?.map((category) => ({
    ...category,
    menu: category.menu?.map((menu) => withBody(menu, bodyCourses)),
  })),
});

/** The previous order as a menu of its own, with what the catalogue knows of its products. */
function orderMenu({ order = [], order_last_price, menu_shop = [] }: ShopMenu): Menu {
  const menus = allMenus(menu_shop);
  const lines = menus.flatMap(({ menu_items }) => menu_items ?? []);
  const minutesOf = (id: Id | undefined) =>
    lines.find((line) => String(line.product_id) === String(id) && line.treatment_minutes)
      ?.treatment_minutes ?? '0';
  const pictured = menus.find((menu) => menu.image && hasSameIds(itemIds(menu), orderIds(order)));
  return {
    id: ORDER_MENU,
    name: order
      .map(({ product_name }) => product_name)
      .filter(Boolean)
      .join(' ＋ '),
    image: pictured?.image ?? noImage(),
    total_price: order_last_price,
    is_course_menu: '1',
    is_combined: '0',
    is_order_menu: true,
    menu_items: order.map((line) => ({
      product_id: String(line.mst_product_id),
      price: String(line.price),
      treatment_minutes: String(minutesOf(line.mst_product_id)),
      if_use_premium_mattress: String(line.if_use_premium_mattress ?? '0'),
      if_use_university_option: String(line.if_use_university_option ?? '0'),
    })),
  };
}

/** The shop's menus with the previous order in front, which one of them may be. */
function withPreviousOrder(menus: Menu[], catalogue: ShopMenu): Menu[] {
  const order = catalogue.order ?? [];
  if (order.length === 0) return menus;
  const same = menus.find((menu) => hasSameIds(itemIds(menu), orderIds(order)));
  return [same ?? orderMenu(catalogue), ...menus.filter((menu) => menu !== same)];
}

/** Starts from the body course of that length, or from what a reservation has now. */
function customMenu(
  { menu_shop = [] }: ShopMenu,
  minutes: Numeric,
  booked: readonly ReservationProduct[],
): Menu {
  const body = allMenus(menu_shop).find(({ name }) => name === `${BODY_COURSE_NAME}${minutes}分`);
  return {
    id: CUSTOM_MENU,
    name: t('MenuChoice.custom'),
    image: noImage(),
    total_price: body?.total_price,
    is_course_menu: '1',
    is_custom_menu: true,
    menu_items:
      booked.length > 0
        ? booked.map((product) => ({
            ...product,
            name: product.product_name,
            treatment_minutes: product.treatment_minutes ?? 0,
          }))
        : (body?.menu_items ?? []),
  };
}

/** A category's `open` says which menus of the customer's own it gets. */
const WITH_ORDER = [1, 2];
const WITH_CUSTOM = [1, 3];

/** The categories with the customer's own menus among those of the shop. */
export function placeMenus(
  catalogue: ShopMenu,
  minutes: Numeric,
  booked: readonly ReservationProduct[] = [],
): MenuCategory[] {
  const custom = Number(minutes) > SHORTEST ? [customMenu(catalogue, minutes, booked)] : [];
  return (catalogue.menu_shop ?? []).map((category) => {
    const open = Number(category.open ?? 0);
    const menus = category.menu ?? [];
    return {
      ...category,
      menu: [
        ...(WITH_ORDER.includes(open) ? withPreviousOrder(menus, catalogue) : menus),
        ...(WITH_CUSTOM.includes(open) ? custom : []),
      ],
    };
  });
}

/** Without all of its products the previous order can't be had again. */
export const isOrderGone = (order: readonly PreviousOrderLine[]): boolean =>
  order.some(({ is_available }) => !isTrue(is_available));

export const isPreviousOrder = (menu: Menu, order: readonly PreviousOrderLine[]): boolean =>
  !!menu.is_order_menu || hasSameIds(itemIds(menu), orderIds(order));

interface MenuPlace {
  category: MenuCategory | undefined;
  menuId?: Id;
}

const timedIds = ({ menu_items: items = [] }: Menu) =>
  texts(items.filter((item) => Number(item.treatment_minutes)).map((item) => item.product_id));
const addOnIds = ({ menu_items: items = [] }: Menu) =>
  texts(items.filter((item) => !Number(item.treatment_minutes)).map((item) => item.product_id));

/** The shop's own menu that a person has booked, with no more options than go with it. */
function bookedMenu(
  categories: readonly MenuCategory[],
  products: readonly ReservationProduct[],
): MenuPlace | undefined {
  const isAddOn = (product: ReservationProduct) =>
    product.if_use_premium_mattress != null || product.if_use_university_option != null;
  const idsOf = (is: (product: ReservationProduct) => boolean) =>
    texts(products.filter(is).map(({ product_id }) => product_id));
  const courses = idsOf((product) => !isAddOn(product) && isCourse(product)).sort();
  const options = idsOf((product) => isAddOn(product) || isCombined(product));
  if (courses.length === 0) return undefined;

  for (const category of categories) {
    const menus = (category.menu ?? []).filter(({ id }) => id !== CUSTOM_MENU);
    const combined = menus.filter(isCombined).flatMap(itemIds);
    const found = menus.filter(isCourse).find((menu) => {
      if (String(timedIds(menu).sort()) !== String(courses)) return false;
      const own = addOnIds(menu);
      if (options.length === 0) return own.length === 0;
      return options.every((id) => [...courses, ...own, ...combined].includes(id));
    });
    if (found) return { category, menuId: found.id };
  }
  return undefined;
}

/** The category to begin with, and the menu in it that is booked now. */
export function placeOfBooked(
  categories: readonly MenuCategory[],
  products: readonly ReservationProduct[] | undefined,
): MenuPlace {
  if (products) {
    const find = (is: (menu: Menu) => unknown): MenuPlace | undefined => {
      const category = categories.find(({ menu }) => menu?.some(is));
      return category && { category, menuId: category.menu?.find(is)?.id };
    };
    const ids = texts(products.map(({ product_id }) => product_id));
    const place =
      bookedMenu(categories, products) ??
      find((menu) => menu.is_order_menu && hasSameIds(itemIds(menu), ids)) ??
      find(({ id }) => id === CUSTOM_MENU);
    if (place) return place;
  }
  return { category: categories[0] };
}
