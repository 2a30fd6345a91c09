import type { Menu } from '@/types/booking';

import {
  canTakeMore,
  hasCourses,
  isTreatment,
  partMinutes,
  rowsToBegin,
  splitMenu,
  splitProducts,
  stepped,
} from './split.rules';

const category = (key: string, part: string, order: number, lengths: number[]) => ({
  category_id: key,
  name: part,
  display_order_1: String(order),
  [`is_${part}`]: '1',
  products: lengths.map((minutes) => ({
    id: Number(`${key}${String(minutes).padStart(3, '0')}`),
    treatment_minutes: minutes,
    price: minutes * 60,
  })),
});
const courses = {
  23102: category('23102', 'foot', 2, [45, 15, 30]),
  23101: category('23101', 'body', 1, [15, 30, 45, 60]),
  23103: category('23103', 'head', 3, [10, 20]),
};
const menu: Menu = {
  id: 1,
  menu_items: [
    { product_id: '23101060', treatment_minutes: '60' },
    { product_id: '29900001', treatment_minutes: '0', name: 'マットレス' },
  ],
};
const rows = rowsToBegin(courses, menu, {}, 60);

/** The rows after some presses, such as "foot+ foot+ head-". */
const after = (presses: string) =>
  presses
    .split(' ')
    .filter(Boolean)
    .reduce(
      (before, press) => {
        const row = before.find(({ name }) => name === press.slice(0, -1))!;
        return stepped(before, row, press.endsWith('+') ? 1 : -1);
      },
      rows as ReturnType<typeof stepped>,
    );

it.each([
  ['', { body: 60, foot: 0, head: 0 }, true],
  ['foot+ foot+', { body: 30, foot: 30, head: 0 }, true],
  ['foot+ foot+ foot+ foot+', { body: 15, foot: 45, head: 0 }, true],
  ['foot+ foot-', { body: 60, foot: 0, head: 0 }, true],
  // Between nothing and a quarter of an hour the body can't be treated.
  ['foot+ foot+ foot+ head+', { body: 5, foot: 45, head: 10 }, false],
  // More than the body has left is refused.
  ['foot+ foot+ foot+ head+ head+', { body: 5, foot: 45, head: 10 }, false],
])('distributes the minutes: "%s"', (presses, minutes, isValid) => {
  const split = after(presses);
  expect(partMinutes(split)).toMatchObject(minutes);
  expect(isTreatment(split)).toBe(isValid);
});

it('ends at the longest course, and without a body it has to be worth a visit', () => {
  const full = after('foot+ foot+ foot+');
  expect(canTakeMore(full, full[1])).toBe(false);
  const alone = (foot: number, head: number) =>
    isTreatment(rowsToBegin(courses, menu, { foot, head }, 60));
  expect([alone(30, 0), alone(15, 15)]).toEqual([true, false]);
});

it('knows when a day has no course for what is left to the body', () => {
  const fewer = { ...courses, 23101: category('23101', 'body', 1, [15, 30, 60]) };
  const isOffered = (body: number, foot: number) =>
    hasCourses(rowsToBegin(fewer, menu, { body, foot }, 60));
  expect([isOffered(60, 0), isOffered(45, 15), isOffered(30, 30)]).toEqual([true, false, true]);
});

it('takes the minutes that a previous order doesn’t know from the courses', () => {
  const order: Menu = {
    id: 2,
    menu_items: ['23101045', '23102015', '29900001'].map((product_id) => ({
      product_id,
      treatment_minutes: product_id === '23101045' ? '45' : '0',
    })),
  };
  const split = rowsToBegin(courses, order, {}, 60);
  expect(partMinutes(split)).toMatchObject({ body: 45, foot: 15 });
  expect(splitProducts(split, order, [])).toEqual(['23101045', '23102015', '29900001']);
});

it.each([
  ['an option that takes time', '29900003'],
  ['a treatment of no part', '23108030'],
])('keeps in a menu what can’t be distributed: %s', (_, product_id) => {
  const more = {
    ...courses,
    23107: category('23107', 'foot', 4, [15]),
    23108: category('23108', 'all', 5, [30]),
  };
  const own = { product_id, treatment_minutes: '30' };
  const body = { product_id: '23101030', treatment_minutes: '30' };
  const products = [own, body].map((item) => item.product_id).reverse();
  for (const menu_items of [[own], [own, body]]) {
    const split = rowsToBegin(more, { id: 3, menu_items }, {}, 60);
    expect(split.flatMap(({ part }) => part ?? [])).toEqual(['body', 'head', 'foot']);
    expect(splitProducts(split, { id: 3, menu_items }, [])).toEqual(products);
    const [, ...kept] = splitMenu({ id: 3, menu_items }, split, 0).menu_items!;
    expect(kept).toEqual([own]);
  }
});

it.each(['23101060', '23107060'])('of two courses for the body a menu has its own: %s', (id) => {
  const two = { ...courses, 23107: category('23107', 'body', 4, [30, 45, 60]) };
  const menu = { id: 3, menu_items: [{ product_id: id, treatment_minutes: '60' }] };
  const split = rowsToBegin(two, menu, {}, 60);
  expect(partMinutes(split)).toMatchObject({ body: 60 });
  expect(splitProducts(split, menu, [])).toEqual([id]);
});

it('books the products of the parts, and the options that are not shown beside it', () => {
  const split = after('foot+');
  expect(splitProducts(split, menu, [])).toEqual(['23101045', '23102015', '29900001']);
  expect(splitProducts(split, menu, ['29900001'])).toEqual(['23101045', '23102015']);
  const { menu_items, total_price } = splitMenu({ ...menu, total_price: 3980 }, split, undefined);
  expect(total_price).toBe(3980);
  expect(menu_items?.map((line) => [line.product_id, line.treatment_minutes])).toEqual([
    ['23101045', '45'],
    ['23102015', '15'],
    ['29900001', '0'],
  ]);
});
