import type { Menu, MenuCategory } from '@/types/booking';

import { isOrderGone, isPreviousOrder, placeMenus, placeOfBooked } from './menus.rules';

const item = (product_id: string, treatment_minutes: string) => ({ product_id, treatment_minutes });
const body60: Menu = {
  id: 1,
  name: 'もみほぐし60分',
  total_price: 3980,
  is_course_menu: 1,
  menu_items: [item('23101060', '60')],
};
const feet: Menu = {
  id: 2,
  name: '足つぼセット',
  image: 'feet.png',
  is_course_menu: '1',
  menu_items: [item('23101045', '45'), item('23102015', '15')],
};
const mattress: Menu = {
  id: 9,
  name: 'マットレス',
  is_course_menu: '0',
  is_combined: '1',
  menu_items: [item('29900001', '0')],
};
const category = (open: MenuCategory['open'], id = 11): MenuCategory => ({
  id,
  open,
  menu: [body60, feet, mattress],
});
const order = [
  { mst_product_id: 23102015, product_name: '足つぼ15分', is_available: '1' },
  { mst_product_id: 23101045, product_name: 'もみほぐし45分', is_available: true },
];
const ownOrder = [{ mst_product_id: 1, product_name: '頭' }, { mst_product_id: 23101060 }];

const idsOf = ([{ menu = [] }]: MenuCategory[]) => menu.map(({ id }) => id).join(' ');

it.each([
  ['nothing of the customer', 0, 60, order, '1 2 9'],
  ['without `open`', undefined, 60, order, '1 2 9'],
  ['the previous order, which is one of its menus', '1', 60, order, '2 1 9 __custom_menu__'],
  ['a previous order of its own', 2, 60, ownOrder, '__order_menu__ 1 2 9'],
  ['minutes to distribute', 3, 60, ownOrder, '1 2 9 __custom_menu__'],
  ['a course too short for that', 3, 15, [], '1 2 9'],
])('places menus: %s', (_, open, minutes, previous, ids) => {
  const placed = placeMenus({ menu_shop: [category(open)], order: previous }, minutes);
  expect(idsOf(placed)).toBe(ids);
});

it('makes a menu of the previous order from what the catalogue knows', () => {
  const [{ menu = [] }] = placeMenus(
    { menu_shop: [category(2)], order: ownOrder, order_last_price: 4200 },
    60,
  );
  expect(menu[0]).toMatchObject({ name: '頭', total_price: 4200, is_order_menu: true });
  expect(menu[0].menu_items?.map((line) => line.treatment_minutes)).toEqual(['0', '60']);
});

it('keeps a previous order that can no longer be had from being chosen', () => {
  expect(isOrderGone(order)).toBe(false);
  expect(isOrderGone(ownOrder)).toBe(true);
  expect(isPreviousOrder(feet, order)).toBe(true);
  expect(isPreviousOrder({ id: 3 }, [])).toBe(false);
});

const booked = (product_id: string, more: object = {}) => ({
  product_id,
  is_course_menu: '1',
  ...more,
});
const option = (product_id: string) =>
  booked(product_id, { is_course_menu: '0', if_use_premium_mattress: '1' });

it.each([
  ['a menu of the shop', [booked('23102015'), booked('23101045')], 12, 2],
  ['with an option of its category', [booked('23101060'), option('29900001')], 12, 1],
  ['with another option', [booked('23101060'), option('29900009')], 11, '__custom_menu__'],
  ['minutes distributed by the customer', [booked('23101030')], 11, '__custom_menu__'],
])('finds what is booked: %s', (_, products, categoryId, menuId) => {
  const categories = placeMenus(
    { menu_shop: [{ ...category(3), menu: [] }, category(0, 12)] },
    60,
    products,
  );
  const place = placeOfBooked(categories, products);
  expect([place.category?.id, place.menuId]).toEqual([categoryId, menuId]);
  expect(placeOfBooked(categories, undefined).category?.id).toBe(11);
});

it('keeps the mattress of a reservation whose minutes are distributed anew', () => {
  const [{ menu }] = placeMenus({ menu_shop: [category(3)] }, 60, [option('29900009')]);
  expect(menu?.at(-1)?.menu_items).toMatchObject([{ if_use_premium_mattress: '1' }]);
});

it('tells a set from its course by an add-on, which has no minutes', () => {
  const set = {
    ...body60,
    id: 5,
    menu_items: [item('23101060', '60'), { product_id: '29900001' }],
  };
  const categories = [{ id: 11, menu: [set, body60] }];
  const course = booked('23101060');
  expect(placeOfBooked(categories, [course]).menuId).toBe(1);
  expect(placeOfBooked(categories, [course, option('29900001')]).menuId).toBe(5);
});
