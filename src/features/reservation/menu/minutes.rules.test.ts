import { getCoursesMinutesId, mappingTypeIdService } from '@/data/booking/courses';
import type { CustomiseCategory } from '@/types/booking';

import {
  chosenProducts,
  distributedPackage,
  getItemStatus,
  isWhole,
  rowsOf,
  type Distribution,
} from './minutes.rules';

const category = (id: number, flag: string, lengths: number[]): CustomiseCategory => ({
  category_id: id,
  name: flag,
  display_order_1: String(id),
  [`is_${flag}`]: '1',
  products: lengths.map((minutes) => ({
    id: `${id}${String(minutes).padStart(3, '0')}`,
    treatment_minutes: minutes,
  })),
});

const quarters = [15, 30, 45, 60];
const categories = Object.fromEntries(
  [
    category(23101, 'body', quarters),
    category(23102, 'foot', quarters),
    category(23103, 'head', [15, 30]),
    category(23104, 'hand', [15, 30]),
    category(23105, 'neck', [15, 30]),
    category(23106, 'calf', [15, 30]),
    // Another kind of body course, and something for no part.
    category(23107, 'body', [30, 60]),
    category(23108, 'stretch', [30]),
  ].map((one) => [one.category_id, one]),
);

const begin = (total: number): Distribution => ({
  total,
  categories,
  partByCategory: mappingTypeIdService(getCoursesMinutesId(Object.values(categories))),
  body: 23101,
  choices: {},
});

const itemOf = (distribution: Distribution, name: string, minutes: number) => {
  const row = rowsOf(distribution).find(({ category: { category_id, name: own } }) =>
    [String(category_id), own].includes(name),
  )!;
  const item = row.items.find(({ treatment_minutes }) => treatment_minutes === minutes)!;
  return getItemStatus(distribution, row.category, item);
};

/** Taps in the order given, such as "foot 15"; what can't be chosen changes nothing. */
const after = (total: number, taps: string[]) =>
  taps.reduce((distribution, tap) => {
    const [name, minutes] = tap.split(' ');
    return itemOf(distribution, name, Number(minutes)).next ?? distribution;
  }, begin(total));

test.each<[number, string[], string[]]>([
  [60, [], ['23101060']],
  [60, ['foot 15', 'calf 15'], ['23102015', '23101030', '23106015']],
  // The second tap takes it back, as does the first item of a row.
  [60, ['foot 15', 'foot 15'], ['23101060']],
  [60, ['foot 15', 'foot 0'], ['23101060']],
  [60, ['foot 60'], ['23102060']],
  [60, ['foot 45', 'head 30'], ['23102045', '23101015']],
  [
    60,
    ['foot 15', 'head 15', 'hand 15', 'neck 15'],
    ['23102015', '23103015', '23104015', '23105015'],
  ],
  [15, ['foot 15'], ['23101015']],
  [30, ['foot 15', 'head 15'], ['23102015', '23101015']],
  [30, ['foot 15', 'foot 30'], ['23102030']],
  [45, ['foot 15', 'head 15', 'hand 15'], ['23102015', '23103015', '23101015']],
  // The body course changes its kind, but never its length.
  [60, ['body 30'], ['23101060']],
  [60, ['23107 30', 'foot 30'], ['23102030', '23107030']],
  // There is no such course of a quarter of an hour.
  [30, ['23107 30', 'foot 15'], ['23102015']],
  [60, ['stretch 30'], ['23101060']],
])('%i minutes with %j', (total, taps, products) => {
  expect(chosenProducts(after(total, taps))).toEqual(products);
});

test('what has no body course for the rest can be booked by nobody', () => {
  const isOffered = (taps: string[]) => isWhole(after(30, taps));
  expect([isOffered([]), isOffered(['foot 15']), isOffered(['23107 30', 'foot 15'])]).toEqual([
    true,
    true,
    false,
  ]);
});

test.each<[number, string[], string, { isSelected: boolean; isDisabled: boolean }]>([
  [15, [], 'foot 0', { isSelected: false, isDisabled: true }],
  [15, [], 'body 15', { isSelected: true, isDisabled: false }],
  [30, ['foot 15'], 'foot 15', { isSelected: true, isDisabled: true }],
  [30, ['foot 15'], 'foot 30', { isSelected: false, isDisabled: false }],
  [30, ['foot 15'], 'head 15', { isSelected: false, isDisabled: true }],
  [30, ['foot 15'], 'head 0', { isSelected: false, isDisabled: false }],
  [60, ['foot 0'], 'foot 0', { isSelected: true, isDisabled: false }],
  [60, ['foot 15'], 'body 60', { isSelected: false, isDisabled: true }],
  [60, [], '23107 60', { isSelected: false, isDisabled: false }],
  [60, [], 'stretch 30', { isSelected: false, isDisabled: false }],
])('%i minutes with %j: %s is %j', (total, taps, place, status) => {
  const [name, minutes] = place.split(' ');
  expect(itemOf(after(total, taps), name, Number(minutes))).toMatchObject(status);
});

test('it becomes a menu of the reservation', () => {
  expect(distributedPackage(after(60, ['foot 15', 'head 0']))).toMatchObject({
    product_id_body: '23101045',
    treatment_time_body: 45,
    category_id_body: 23101,
    product_id_foot: '23102015',
    treatment_time_foot: 15,
    category_id_foot: 23102,
    product_id_head: null,
    treatment_time_head: 0,
    category_id_head: null,
  });
});
