import { isTrue, sameId } from '@/data/util/compare';
import type { Id, Numeric } from '@/types/base';
import type { Menu, MenuCategory, PreviousOrderLine } from '@/types/booking';
import type { ReservationProduct } from '@/types/reservation';

import { isCourse, isOption, withBody } from '../choose/menus.rules';
import { productIds } from '../detail/detail.rules';
import type { ChosenMenu } from '../goOn';
import { courseOf, type Course } from '../options/options.rules';

/*
 * One course is chosen with options of its category. The choice stands on the menus themselves, as
 * the lists show it.
 */

export interface ListedMenu extends Menu {
  selected: boolean;
  /** Its switch can't be turned; courses can always be tapped. */
  disable: boolean;
}

export interface ListedCategory extends MenuCategory {
  isExpand: boolean;
  menu: ListedMenu[];
}

export type MenuList = readonly ListedCategory[];

const menusOf = (category: MenuCategory) => category.menu ?? [];

const untouched = (category: MenuCategory, disable: boolean): ListedCategory => ({
  ...category,
  isExpand: false,
  menu: menusOf(category).map((menu) => ({ ...menu, selected: false, disable })),
});

type AddOn = 'if_use_premium_mattress' | 'if_use_university_option';

const itemsBook = ({ menu_items: items = [] }: Menu, key: AddOn) =>
  items.some((item) => isTrue(item[key]));

/** The category that the shop puts forward. */
const firstOffered = (categories: readonly MenuCategory[]) =>
  categories.findLast(({ open }) => Number(open) === 1) ?? categories.at(-1);

/** The first course of the category put forward, with the mattress where that is usual. */
export function listForBooking(
  categories: readonly MenuCategory[],
  withUsualMattress = true,
): MenuList {
  const first = firstOffered(categories);
  return categories.map((category) => {
    if (category !== first) return untouched(category, true);
    const course = menusOf(category).find(isCourse);
    const isUsual = withUsualMattress && isTrue(category.premium_mattress_default);
    return {
      ...category,
      isExpand: !!course,
      menu: menusOf(category).map((menu) => ({
        ...menu,
        selected:
          menu === course ||
          (isUsual && isOption(menu) && itemsBook(menu, 'if_use_premium_mattress')),
        disable: false,
      })),
    };
  });
}

/** Whether the mattress can be offered once more when the booking is made: "1", or "0". */
export function extensionWithMattress(categories: readonly MenuCategory[]): '0' | '1' {
  const first = firstOffered(categories);
  const isSettled = isTrue(first?.premium_mattress_default) || isTrue(first?.is_new_member);
  return first?.menu?.length && isSettled ? '0' : '1';
}

const productsOf = (menu: Menu, bodyCourses: readonly Course[]): Id[] =>
  productIds(withBody(menu, bodyCourses)).map(Number);

const sorted = (ids: readonly (Id | undefined)[]) => String(ids.map(Number).sort());

/** An option goes with others unless the server says that it stands alone. */
const isAlone = ({ is_combined: flag }: Menu) => !isTrue(flag);

/** Options that can't go with the chosen ones are locked; a chosen one can always be left out. */
function withLocks(category: ListedCategory): ListedCategory {
  const chosen = category.menu.filter((menu) => isOption(menu) && menu.selected);
  const isLocked = (menu: ListedMenu) =>
    chosen.length > 0 && !menu.selected && (chosen.some(isAlone) || isAlone(menu));
  return {
    ...category,
    menu: category.menu.map((menu) =>
      isOption(menu) ? { ...menu, disable: isLocked(menu) } : menu,
    ),
  };
}

/** What a person has now; nothing when no menu of the shop is like that. */
export function listForChange(
  categories: readonly MenuCategory[],
  products: readonly ReservationProduct[] = [],
  bodyCourses: readonly Course[] = [],
): MenuList | undefined {
  if (products.length === 0) {
    return categories.map((category) => ({ ...untouched(category, true), isExpand: true }));
  }
  // Minutes that the customer has distributed belong to no menu.
  if (products.some(({ is_course_menu: flag }) => flag === undefined || flag === null)) {
    return undefined;
  }
  const idsOf = (is: (menu: Pick<Menu, 'is_course_menu'>) => boolean) =>
    products.filter((product) => is(product) && product.product_id).map((one) => one.product_id);
  const [courses, options] = [idsOf(isCourse), idsOf(isOption)];

  const bookedCourse = (category: MenuCategory) =>
    menusOf(category).find(
      (menu) =>
        isCourse(menu) &&
        courses.length > 0 &&
        sorted(productsOf(menu, bodyCourses)) === sorted(courses),
    );
  const isBooked = (menu: Menu) =>
    isOption(menu) && productIds(menu).some((id) => options.some((other) => sameId(other, id)));
  const optionsIn = (category: MenuCategory) => menusOf(category).filter(isBooked).length;
  // Categories can offer the same menus: the course tells which one it is, and then the options.
  const withBookedCourse = categories.filter(bookedCourse);
  const [place] = (
    withBookedCourse.length > 0 ? withBookedCourse : categories.filter(optionsIn)
  ).sort((one, other) => optionsIn(other) - optionsIn(one));
  if (!place) return undefined;

  const course = bookedCourse(place);
  return categories.map((category) => {
    const list = untouched(category, category !== place);
    if (category !== place) return list;
    const menu = menusOf(category).map((one) => ({
      ...one,
      selected: one === course || isBooked(one),
      disable: false,
    }));
    return withLocks({ ...list, isExpand: true, menu });
  });
}

/** After a tap on a course: options of another category go with the course they belonged to. */
export const withCourse = (list: MenuList, categoryId: Id, course: Menu): MenuList =>
  list.map((category) => ({
    ...category,
    menu: category.menu.map((menu) => {
      if (category.id !== categoryId) return { ...menu, selected: false, disable: true };
      const selected = isCourse(menu) ? sameId(menu.id, course.id) : menu.selected;
      return { ...menu, selected, disable: false };
    }),
  }));

/** After an option was switched on or off. */
export const withOption = (list: MenuList, categoryId: Id, option: ListedMenu): MenuList =>
  list.map((category) =>
    category.id === categoryId
      ? withLocks({
          ...category,
          menu: category.menu.map((menu) =>
            isOption(menu) && sameId(menu.id, option.id)
              ? { ...menu, selected: option.selected }
              : menu,
          ),
        })
      : category,
  );

export const chosenMenus = (list: MenuList): ListedMenu[] =>
  list.flatMap(({ menu }) => menu.filter(({ selected }) => selected));

export const hasAddOn = (list: MenuList, key: AddOn): 0 | 1 =>
  chosenMenus(list).some((menu) => isTrue(menu[key]) || itemsBook(menu, key)) ? 1 : 0;

/** Everything that is booked; options without a course come with the body course of that length. */
export function chosenProducts(
  list: MenuList,
  minutes: Numeric | undefined,
  bodyCourses: readonly Course[] = [],
): Id[] {
  const menus = chosenMenus(list);
  const products = menus.flatMap((menu) => productsOf(menu, bodyCourses));
  if (menus.some(isCourse) && products.length > 0) return products;
  const body = Number(minutes) > 0 ? courseOf(bodyCourses, Number(minutes)) : undefined;
  return body ? [...products, body.id] : products;
}

export const namesOf = (order: readonly PreviousOrderLine[]): string =>
  order
    .map(({ product_name }) => product_name)
    .filter(Boolean)
    .join('\n');

/** The previous order as it is booked again. */
export function previousMenu(order: readonly PreviousOrderLine[]): ChosenMenu {
  const had = (key: AddOn) => (order.some((line) => sameId(line[key] as Id, 1)) ? 1 : 0);
  return {
    products: order.flatMap(({ mst_product_id: id }) => id || []),
    info: { value: namesOf(order), isLastOrder: true },
    if_use_premium_mattress: had('if_use_premium_mattress'),
    if_use_university_option: had('if_use_university_option'),
  };
}
