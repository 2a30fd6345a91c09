import '@/data/store/store';
import type { ReservationProduct } from '@/types/reservation';

import { chipsOf, packagesFor, packageText, withPackage, type MenuPackage } from './packages.rules';

const partByCategory = {
  23101: 'BODY_ID',
  23102: 'FOOT_ID',
  23105: 'NECK_ID',
  23106: 'CALF_ID',
} as const;

const line = (id: number, minutes: number | null = id % 1000): ReservationProduct => ({
  product_id: id,
  category_id: Math.floor(id / 1000),
  treatment_minutes: minutes,
});

/** As the server writes it: ids as numbers or texts, absent parts in every way. */
const body60: MenuPackage = { product_id_body: '23101060', treatment_time_body: '60' };
const withNeck: MenuPackage = {
  product_id_body: 23101045,
  treatment_time_body: 45,
  product_id_neck: 23105015,
  treatment_time_neck: 15,
  product_id_foot: null,
  product_id_hand: 0,
};
const withCalf: MenuPackage = {
  product_id_body: 23101045,
  treatment_time_body: 45,
  product_id_calf: 23106015,
  treatment_time_calf: 15,
};
const withFoot: MenuPackage = {
  product_id_body: 23101030,
  treatment_time_body: 30,
  product_id_foot: 23102030,
  treatment_time_foot: 30,
};
const names = new Map([
  ['23101060', 'body'],
  ['2310104523105015', 'neck'],
  ['2310104523106015', 'calf'],
  ['2310103023102030', 'foot'],
]);
const nameOf = (menu: MenuPackage) =>
  names.get(
    [menu.product_id_body, menu.product_id_foot, menu.product_id_neck, menu.product_id_calf]
      .map((id) => id || '')
      .join(''),
  );

const booked = { body: [line(23101060)], neck: [line(23101045), line(23105015)] };
const offered = [body60, withCalf, withNeck];

test.each<[string, Parameters<typeof packagesFor>, string[]]>([
  [
    'six parts tell one menu from another',
    [{ reservation_products: booked.neck }, offered, partByCategory],
    ['body', 'calf', '*neck'],
  ],
  [
    'options count for none of them',
    [{ reservation_products: [...booked.body, line(29900002, null)] }, offered, partByCategory],
    ['*body', 'calf', 'neck'],
  ],
  [
    'what the reservation has had beside them comes first',
    [
      { reservation_products: booked.neck, menu_common: [body60, withNeck] },
      [body60],
      partByCategory,
    ],
    ['*neck', 'body'],
  ],
  [
    'a menu of one’s own comes before that',
    [
      { reservation_products: [line(23101030), line(23102030)], menu_common: [withNeck] },
      [body60],
      partByCategory,
      withFoot,
    ],
    ['*foot', 'neck', 'body'],
  ],
  [
    'and stands there once when it is among the others',
    [
      { reservation_products: booked.body, menu_common: [withNeck] },
      offered,
      partByCategory,
      body60,
    ],
    ['*body', 'calf', 'neck'],
  ],
  [
    'nothing is marked while the shop’s courses are not known',
    [{ reservation_products: booked.body }, offered, {}],
    ['body', 'calf', 'neck'],
  ],
])('menus of a person: %s', (_, given, menus) => {
  const found = packagesFor(...given);
  expect(found.map((menu) => `${menu.selected ? '*' : ''}${nameOf(menu)}`)).toEqual(menus);
});

test('another menu replaces the courses and leaves the options', () => {
  const mask = { ...line(29900002, null), sales_price: 220 };
  const mattress = line(29900001, null);
  const person = { reservation_products: [line(23101060), mask, mattress] };
  const { product_ids, reservation_products } = withPackage(person, withNeck);
  expect(product_ids).toEqual({
    23101: '23101045',
    23105: '23105015',
    29900: '29900002',
    29900001: '29900001',
  });
  expect(reservation_products).toContain(mask);
});

test('a menu in chips and in words', () => {
  const categories = {
    23101: { character: '体', color: 'ED4901' },
    23102: { character: '足' },
  };
  const menu: MenuPackage = {
    ...withFoot,
    category_id_body: 23101,
    category_id_foot: '23102',
    category_character_foot: '裏',
    // Neither of these is in the menu.
    product_id_neck: null,
    treatment_time_neck: 15,
    product_id_calf: 23106015,
    treatment_time_calf: 0,
  };
  expect(chipsOf(menu, categories)).toEqual([
    { part: 'body', minutes: 30, character: '体', color: '#ED4901' },
    { part: 'foot', minutes: 30, character: '裏', color: undefined },
  ]);
  expect(packageText(withFoot, false)).toBe('もみほぐし30分\n足つぼ30分');
  expect(packageText(withFoot, true)).toBe('アフターケア30分\n足つぼ30分');
  expect(packageText({}, false)).toBe('');
});
