import '@/data/store/store';
import { backend } from '@/testing/backend';

import {
  getCoursesMinutesId,
  getDataCoursesMinutes,
  getTimeForShopInfo,
  getTmMenuHistoryId,
  getTypesCoursesMinutes,
  mappingTypeIdService,
  mappingTypeService,
} from './courses';

const categories = [
  { category_id: 23101, is_body: 1, is_foot: '1', is_head: '0' },
  { category_id: '23102', is_head: 1, is_hand: 1 },
  { category_id: 23103, is_calf: 1 },
];

test('a category stands under each part of the body that it treats', () => {
  const ids = getCoursesMinutesId(categories);
  expect(ids).toEqual({
    BODY_ID: [23101],
    FOOT_ID: [23101],
    HEAD_ID: ['23102'],
    HAND_ID: ['23102'],
    NECK_ID: [],
    CALF_ID: [23103],
  });
  expect(mappingTypeIdService(ids)).toEqual({
    23101: 'FOOT_ID',
    23102: 'HAND_ID',
    23103: 'CALF_ID',
  });
});

test('as a type it counts for the first of them, and the last category wins', () => {
  expect(getTypesCoursesMinutes(categories)).toEqual({ BODY_ID: '0', HEAD_ID: '1', CALF_ID: '2' });
  expect(getTypesCoursesMinutes({ a: { is_neck: '1' }, b: { is_neck: 1, is_calf: 1 } })).toEqual({
    NECK_ID: 'b',
  });
});

test('menus name the hand before the head', () => {
  const parts = { HEAD_ID: 'head', HAND_ID: 'hand', BODY_ID: 'body', CALF_ID: 'calf' };
  expect(mappingTypeService(parts)).toEqual(['body', undefined, 'hand', 'head', undefined]);
});

test('a previous menu gives its products by category', () => {
  const menu = [
    { product_id_body: '23101060', category_id_body: 23101, product_id_foot: 23102030 },
    { product_id_calf: 0, category_id_calf: 23103, product_id_neck: 5, category_id_neck: '7' },
  ];
  expect(getTmMenuHistoryId(menu)).toEqual({ 23101: '23101060', 7: 5 });
});

test.each([
  [
    'the courses of the day',
    { body: { data: [{ treatment_minutes: '60' }, { treatment_minutes: 45 }] } },
    [60, 45],
  ],
  ['every length when there are none', { body: { data: [] } }, getDataCoursesMinutes()],
  ['every length when they cannot be read', { status: 500 }, getDataCoursesMinutes()],
])('a shop offers %s', async (_case, answer, minutes) => {
  await backend.next('api/v2/treatment_menu/tm_available_body_courses_minutes', answer);
  expect(await getTimeForShopInfo(1, '2027-01-06')).toEqual(minutes);
});
