import { productsById } from '@/data/util/reservationUpdate';

import { unknownCourses, withLength } from './length.rules';

const product = (product_id: number, treatment_minutes: number, category_type = 'OTHER') => ({
  product_id,
  treatment_minutes,
  category_type,
});
const body = (minutes: number) => product(23101000 + minutes, minutes, 'BODY');
const head = product(23103030, 30);
const foot = product(23102060, 60);
const courses = [15, 30, 45, 60, 90, 120].map((treatment_minutes) => ({
  id: 23101000 + treatment_minutes,
  treatment_minutes,
}));

test.each([
  ['longer', [body(60)], 90, [23101090]],
  ['shorter, the rest stays', [body(60), head], 60, [23103030, 23101030]],
  ['more than the body course has to give', [body(30), foot], 45, [23101045]],
  ['all of the body course', [body(30), foot], 60, [23101060]],
  ['the shortest', [body(60), head], 15, [23101015]],
  ['without a body course', [foot], 120, [23101120]],
  ['no such course', [body(60), head], 105, undefined],
])('products for another length: %s', (_, reservation_products, minutes, ids) => {
  const person = { reservation_products, product_ids: productsById(reservation_products) };
  const changed = withLength(person, minutes, courses);
  expect(changed && Object.values(changed).map(Number).sort()).toEqual(ids?.sort());
  // The next try starts from the same menu.
  expect(person.product_ids).toEqual(productsById(reservation_products));
  expect(withLength(person, minutes, unknownCourses)).toBeUndefined();
});
