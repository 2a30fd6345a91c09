import type { Id } from '@/types/base';
import type { ReservationDetail, ReservationEntry } from '@/types/reservation';
import '@/data/store/store';

import { modifiedReservation, type Offered } from './modifiedReservation';

const product = (product_id: number, treatment_minutes: number | null) => ({
  product_id,
  category_id: String(product_id).slice(0, 5),
  treatment_minutes,
});
const withFoot = [product(23101060, 60), product(23102015, 15)];
const plain = [product(23101075, 75)];

const person = (reservation_id: Id, more: ReservationEntry): ReservationEntry => ({
  reservation_id,
  modified: `stamp ${reservation_id}`,
  mst_shop_id: 41 as never,
  treatment_start_datetime: '2027-01-07 15:00:00',
  nomination_type: 'NONE',
  therapist_name: '指名しない',
  therapist_id: null,
  ...more,
});

const detail: ReservationDetail = {
  number_of_customers: '2',
  reservations: [
    person(1, {
      customer_name: 'ハナコ',
      phone_no: '09011112222',
      gender: 'FEMALE',
      is_subscriber: 'false',
      if_receive_mail_magazine: 'true',
      if_use_premium_mattress: 'false',
      if_use_university_option: 'false',
      reservation_products: withFoot,
      reward_items: [
        { reward_item_id: 301, is_applicable_to_total_number_of_treatment_minutes: 0 },
      ],
    }),
    person(2, {
      customer_name: 'タロウ',
      phone_no: '0000001234',
      gender: 'MALE',
      if_use_premium_mattress: 'true',
      nomination_type: 'PERSONAL',
      therapist_id: 5,
      therapist_name: '佐藤',
      nomination_fee: 300,
      reservation_products: plain,
    }),
  ],
};
const bodyCourses = [30, 45, 60, 75, 90].map((treatment_minutes) => ({
  id: `231010${treatment_minutes}`,
  treatment_minutes,
}));
const menus = [
  { product_id_body: 23101030, category_id_body: '23101', product_id_foot: 23102015 },
  { product_id_body: 23101045, category_id_body: '23101', product_id_foot: null },
];

const change = (minutes: number | undefined, offered: Offered = {}) =>
  modifiedReservation(detail, { date: '2027-01-08', time: '25:30', minutes, persons: 2 }, offered);
const products = (...args: Parameters<typeof change>) =>
  change(...args).reservations.map(({ product_ids }) => Object.values(product_ids).map(Number));

test.each<[string, number | undefined, Offered, number[][]]>([
  ['the same length', 75, { bodyCourses }, [[23101060, 23102015], [23101075]]],
  ['longer: the rest of the menu stays', 90, { bodyCourses }, [[23101075, 23102015], [23101090]]],
  ['shorter', 60, { bodyCourses }, [[23101045, 23102015], [23101060]]],
  [
    'as long as was searched for',
    undefined,
    { bodyCourses, searchedMinutes: 60 },
    [[23101045, 23102015], [23101060]],
  ],
  [
    'no course of that length',
    120,
    { bodyCourses, slotProduct: '23101120' },
    [[23101120], [23101120]],
  ],
  [
    'courses unknown: companions get the usual menu',
    45,
    { menus, slotProduct: 23101045 },
    [[23101045], [23101045]],
  ],
  [
    'options are for the first person, companions keep their own course',
    90,
    { bodyCourses, options: { products: { 299: '29900002' } } },
    [[29900002], [23101090]],
  ],
  ['no option chosen', 75, { options: { products: {} } }, [[23101060, 23102015], [23101075]]],
  [
    'no option chosen, other length',
    60,
    { bodyCourses, slotProduct: 23101060, options: { products: {} } },
    [[23101045, 23102015], [23101060]],
  ],
])('products: %s', (_, minutes, offered, ids) => {
  expect(products(minutes, offered)).toEqual(ids);
});

test('each person keeps what is their own', () => {
  const body = change(75, { searchedMinutes: 75 });
  expect(body).toMatchObject({
    shop_id: 41,
    target_date: '2027-01-08',
    reservation_start_time: '25:30',
    max_pax: 2,
    treatment_minutes: 75,
    target_search: 75,
  });
  expect(body.reservations).toMatchObject([
    {
      reservation_id: 1,
      modified: 'stamp 1',
      customer_name: 'ハナコ',
      phone_no: '09011112222',
      gender: 'FEMALE',
      // The texts "false" are a no.
      is_subscriber: 0,
      if_receive_mail_magazine: 1,
      if_use_premium_mattress: 0,
      if_use_university_option: 0,
      nomination_type: 'NONE',
      nomination_name: '指名しない (0円)',
      therapist_id: null,
      reward_items: [{ reward_item_id: 301, product_id: ['23101060', '23102015'] }],
    },
    {
      reservation_id: 2,
      modified: 'stamp 2',
      customer_name: 'タロウ',
      phone_no: '0000001234',
      gender: 'MALE',
      if_use_premium_mattress: 1,
      nomination_type: 'NONE',
      therapist_id: null,
      therapist_type_modify: 'PERSONAL',
      therapist_id_modify: 5,
      nomination_fee_modify: 300,
    },
  ]);
});

test.each([
  ['untouched', {}, undefined, [0, 1]],
  ['switched on for all', { withMattress: true }, undefined, [1, 1]],
  ['switched off for all', { withMattress: false }, undefined, [0, 0]],
  ['an option of the first person', {}, { products: {}, withMattress: true }, [1, 1]],
  ['no option of the first person', {}, { products: {}, withMattress: false }, [0, 1]],
])('the mattress: %s', (_, wanted, options, flags) => {
  const { reservations } = modifiedReservation(
    detail,
    { date: '2027-01-08', minutes: 75, ...wanted },
    { options },
  );
  expect(reservations.map((person) => person.if_use_premium_mattress)).toEqual(flags);
});

test('what the customer has entered and chosen goes with the first person', () => {
  const coupon = { reward_item_id: 9, is_applicable_to_total_number_of_treatment_minutes: 1 };
  const { comment, reservations } = modifiedReservation(
    detail,
    {
      date: '2027-01-08',
      minutes: 75,
      nomination: {
        therapist_type: 'PERSONAL',
        therapist_id: 57,
        therapist_name: '鈴木',
        nomination_fee: 300,
      },
      comment: '腰を中心に',
      phoneNo: '0312345678',
      coupons: [{ ...coupon, product_id: null }],
    },
    {},
  );
  expect(comment).toBe('腰を中心に');
  expect(reservations[0]).toMatchObject({
    phone_no: '0312345678',
    therapist_id: 57,
    nomination_name: '鈴木 (300円)',
    reward_items: [{ reward_item_id: 9, product_id: null }],
  });
  expect(reservations[1]).toMatchObject({ phone_no: '0000001234', reward_items: [] });
});
