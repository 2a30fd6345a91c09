import { losesProducts, productsAt, unknownCourses } from './length.rules';

const product = (
  product_id: number,
  treatment_minutes: number | null,
  category_type = 'OTHER',
) => ({
  product_id,
  treatment_minutes,
  category_type,
});
const body = (minutes: number) => product(23101000 + minutes, minutes, 'BODY');
const head = product(23103030, 30);
const foot = product(23102060, 60);
const mask = product(29900002, null);
const courses = [15, 30, 45, 60, 90, 120].map((treatment_minutes) => ({
  id: 23101000 + treatment_minutes,
  treatment_minutes,
}));
const plain = { plain: '1' };

test.each([
  ['the same length', [body(60), head], 90, [23101060, 23103030], false],
  ['longer', [body(60)], 90, [23101090], false],
  ['shorter, the rest stays', [body(60), head, mask], 60, [23101030, 23103030, 29900002], false],
  ['more than the body course has to give', [body(30), foot], 45, [1], true],
  ['all of the body course', [body(30), foot], 60, [1], true],
  ['the shortest, which has room for nothing else', [body(60), mask], 15, [1], true],
  ['without a body course', [foot], 120, [1], true],
  ['no such course', [body(60), head], 105, [1], true],
  [
    'a body course that is told by the shop alone',
    [{ ...body(60), category_type: '' }],
    45,
    [23101045],
    false,
  ],
])('products for another length: %s', (_, booked, minutes, ids, isLess) => {
  const kept = productsAt(booked, minutes, courses, plain);
  expect(Object.values(kept).map(Number).sort()).toEqual(ids);
  // Options come with numbers.
  const numbers = Object.fromEntries(Object.values(kept).map((id) => [id, Number(id)]));
  expect(losesProducts(booked, kept, courses)).toBe(isLess);
  expect(losesProducts(booked, numbers, courses)).toBe(isLess);
  const isSame = minutes === 90 && booked.includes(head);
  expect(productsAt(booked, minutes, unknownCourses, undefined) === undefined).toBe(!isSame);
});
