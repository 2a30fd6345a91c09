import type { Menu, MenuCategory } from '@/types/booking';

import {
  chosenProducts,
  extensionWithMattress,
  hasAddOn,
  listForBooking,
  listForChange,
  previousMenu,
  withCourse,
  withOption,
  type MenuList,
} from './selection.rules';

const BODY = '23101';
const bodyCourses = [20, 40, 45, 60].map((minutes) => ({
  id: `${BODY}0${minutes}`,
  treatment_minutes: minutes,
}));
const item = (product_id: string, treatment_minutes: number, more: object = {}) => ({
  product_id,
  treatment_minutes,
  ...more,
});
const course = (id: string, ...menu_items: object[]): Menu => ({
  id,
  name: id,
  is_course_menu: '1',
  treatment_minutes: 60,
  menu_items,
});
const option = (id: string, is_combined: string | undefined, ...menu_items: object[]): Menu => ({
  id,
  is_course_menu: '0',
  is_combined,
  menu_items,
});

const body = course('body', item(`${BODY}060`, 60));
const head = course('head', item('23103020', 20));
const feet = course('feet', item(`${BODY}045`, 45), item('23102015', 15));
const mask = option('mask', '1', item('29900002', 0));
const mattress = option('mattress', '1', item('29900001', 0, { if_use_premium_mattress: '1' }));
const alone = option('alone', undefined, item('29900003', 0));
const options = [mask, mattress, alone];

const category = (id: string, open: number, menu: Menu[], more = {}): MenuCategory => ({
  id,
  open,
  menu: [...menu, ...options],
  ...more,
});
const shop = [category('A', 1, [head]), category('B', 1, [body, feet]), category('C', 0, [feet])];

const chosen = (list: MenuList) =>
  list.flatMap(({ id, menu }) =>
    menu.filter(({ selected }) => selected).map((menuOf) => `${id} ${menuOf.id}`),
  );
const free = (list: MenuList, id: string) =>
  list
    .find((one) => one.id === id)!
    .menu.filter((menu) => menu.is_course_menu === '0' && !menu.disable)
    .map((menu) => menu.id);
const turn = (list: MenuList, id: string, menu: Menu, selected = true) =>
  withOption(list, id, { ...menu, selected, disable: false });

it('begins with the first course of the last category that is put forward', () => {
  const list = listForBooking(shop);
  expect(chosen(list)).toEqual(['B body']);
  expect(list.map(({ isExpand }) => isExpand)).toEqual([false, true, false]);
  expect([free(list, 'A'), free(list, 'B')]).toEqual([[], ['mask', 'mattress', 'alone']]);

  const hidden = shop.map((one) => ({ ...one, open: 0 }));
  expect(chosen(listForBooking(hidden))).toEqual(['C feet']);
});

it('takes the mattress along where that is usual, and does not offer it again later', () => {
  const usual = [category('A', 1, [body], { premium_mattress_default: '1' })];
  const list = listForBooking(usual);
  expect(chosen(list)).toEqual(['A body', 'A mattress']);
  expect(hasAddOn(list, 'if_use_premium_mattress')).toBe(1);
  expect([extensionWithMattress(usual), extensionWithMattress(shop)]).toEqual(['0', '1']);
  expect(chosen(listForBooking(usual, false))).toEqual(['A body']);
});

it.each([
  ['nothing', [], ['mask', 'mattress', 'alone']],
  ['one that goes with others', [mask], ['mask', 'mattress']],
  ['one that stands alone', [alone], ['alone']],
])('leaves the options that go with %s', (_, on, left) => {
  const list = on.reduce((before, one) => turn(before, 'B', one), listForBooking(shop));
  expect(free(list, 'B')).toEqual(left);
  const off = on.reduce((before, one) => turn(before, 'B', one, false), list);
  expect(free(off, 'B')).toEqual(['mask', 'mattress', 'alone']);
});

it('drops the options with their category, and keeps them beside another course of it', () => {
  const list = turn(listForBooking(shop), 'B', mask);
  expect(chosen(withCourse(list, 'B', feet))).toEqual(['B feet', 'B mask']);
  const other = withCourse(list, 'A', head);
  expect(chosen(other)).toEqual(['A head']);
  expect([free(other, 'A').length, free(other, 'B').length]).toEqual([3, 0]);
});

it('books the body for the minutes that a choice leaves', () => {
  const list = listForBooking(shop);
  const products = (of: MenuList, courses = bodyCourses) => chosenProducts(of, 60, courses).join();
  expect(products(list)).toBe('23101060');
  expect(products(withCourse(list, 'A', head))).toBe('23103020,23101040');
  expect(products(withCourse(list, 'A', head), [])).toBe('23103020');
  const none = listForChange(shop)!;
  expect(products(none)).toBe('23101060');
  expect(products(turn(none, 'A', mask))).toBe('29900002,23101060');
});

const had = (product_id: number | string, is_course_menu: string | undefined = '1') => ({
  product_id,
  is_course_menu,
});

it.each([
  ['a course', [had(23102015), had('23101045')], ['B feet']],
  ['a course that the body fills', [had(23103020), had(23101040)], ['A head']],
  // All categories have the mattress, only one of them the course.
  ['a course with an option', [had(23101060), had(29900001, '0')], ['B body', 'B mattress']],
  ['an option of a course that is gone', [had(1), had(29900002, '0')], ['A mask']],
  ['nothing that the shop has', [had(1)], undefined],
  ['distributed minutes', [{ product_id: 23101060 }], undefined],
  ['nothing at all', [], []],
])('finds what is reserved: %s', (_, products, found) => {
  const list = listForChange(shop, products, bodyCourses);
  expect(list && chosen(list)).toEqual(found);
});

it('finds a reserved course where its options are offered as well', () => {
  const products = [had(23101060), had(29900001, '0')];
  const list = listForChange([{ id: 'A', menu: [body, mask] }, category('B', 0, [body])], products);
  expect(chosen(list!)).toEqual(['B body', 'B mattress']);
});

it('repeats the previous order with all that belonged to it', () => {
  const order = [
    { mst_product_id: 23101060, product_name: 'もみほぐし60分', if_use_premium_mattress: '1' },
    { mst_product_id: '', product_name: '' },
  ];
  expect(previousMenu(order)).toEqual({
    products: [23101060],
    info: { value: 'もみほぐし60分', isLastOrder: true },
    if_use_premium_mattress: 1,
    if_use_university_option: 0,
  });
});
