import { priceText } from '@/data/booking/bookingPrice';
import { noOptions } from '@/features/menu/options/options.rules';
import type { BookingParams, BookingPerson } from '@/types/bookingRequest';
import type { CheckoutCoupon } from '@/types/coupon';
import type { NominationChoice } from '@/types/therapist';

import { type BookingChoices, effectiveMinutes, finishedBody } from './body.rules';
import { couponCheck, offeredCoupon, rewardItems, stillListed, stillUsable } from './coupons.rules';
import { readEntry } from './entry';
import { therapistRow } from './price.rules';

const person: BookingPerson = {
  nomination_type: 'NONE',
  nomination_name: '指名しない',
  product_ids: { 23101: '23101090' },
  if_use_premium_mattress: 0,
};

type Slot = NonNullable<BookingParams['searchCondition']>['reservableTimeItem'];

const entryOf = (params: BookingParams = {}, slot: Slot = {}, persons = [person]) =>
  readEntry(
    {
      formShopDetail: true,
      dataApiConfirmBooking: { max_pax: persons.length, reservations: persons },
      searchCondition: {
        searchConditonObj: { coursesMinutes: { treatment_minutes: 90 } },
        reservableTimeItem: { time: '14:00', nomination_type: 'NONE', ...slot },
      },
      ...params,
    },
    {
      phone_no: '09011112222',
      birth_date: '1985-03-15',
      name: 'ヤマダ ハナコ',
      email: 'h@example.com',
    },
  );

const choices: BookingChoices = {
  nominations: [],
  history: [],
  bodyCourses: [60, 75, 90].map((minutes) => ({
    id: `231010${minutes}`,
    treatment_minutes: String(minutes),
  })),
  footCourses: [{ id: 23102015, treatment_minutes: 15 }],
  withFoot: false,
  withMattress: false,
  options: noOptions,
  comment: '',
  conversation: 'LEAST',
  customerId: 90001,
};

const bodyMenu = { product_id_body: 23101090, category_id_body: '23101' };
const footMenu = {
  product_id_body: 23101060,
  category_id_body: '23101',
  product_id_foot: 23102030,
  category_id_foot: '23102',
  treatment_time_foot: 30,
};
const shortFootMenu = {
  ...footMenu,
  product_id_body: 23101074,
  product_id_foot: 23102014,
  treatment_time_foot: '15',
};
const withOptions = (products: Record<string, string>) => ({
  options: { ...noOptions, products },
});

it.each<[string, Partial<BookingChoices>, Record<string, unknown>]>([
  ['its own course', {}, { 23101: '23101090' }],
  ['the course as it was booked before', { history: [footMenu, bodyMenu] }, { 23101: 23101090 }],
  ['15 minutes for the feet', { withFoot: true }, { 23101: '23101075', 23102: 23102015 }],
  [
    'body and feet as before, where they had 15 minutes',
    { withFoot: true, history: [bodyMenu, footMenu, shortFootMenu] },
    { 23101: 23101074, 23102: 23102014 },
  ],
  ['no feet where the shop has none', { withFoot: true, footCourses: [] }, { 23101: '23101090' }],
  ['an option beside the course', withOptions({ 299: '1' }), { 23101: '23101090', 299: '1' }],
  [
    'several options, which bring their course',
    { withFoot: true, ...withOptions({ 299: '1', 23101: '23101060' }) },
    { 299: '1', 23101: '23101060' },
  ],
])('books %s', (_, held, products) => {
  const body = finishedBody(entryOf(), { ...choices, ...held });
  expect(body.reservations[0].product_ids).toEqual(products);
});

it('leaves a chosen menu as it is', () => {
  const held = { ...choices, withFoot: true, withMattress: true, history: [bodyMenu] };
  const body = finishedBody(entryOf({ menuShopInfo: { value: '肩' } }), held);
  expect(body.reservations).toMatchObject([
    { product_ids: person.product_ids, if_use_premium_mattress: 0 },
  ]);
});

it('gives contact and card only to the one who books', () => {
  const entry = entryOf({ members_card_no: '278', gender: '1', formShopDetail: false }, {}, [
    person,
    person,
  ]);
  const { reservations } = finishedBody(entry, choices, { phone_no: '08099998888' });
  // What the screen before doesn't know is taken from the account.
  const named = { gender: 'MALE', customer_name: 'ヤマダ ハナコ', email_address: 'h@example.com' };
  expect(reservations).toMatchObject([
    { ...named, members_card_no: '278', phone_no: '08099998888', birth_date: '1985-03-15' },
    { ...named, members_card_no: null, phone_no: null, birth_date: null },
  ]);
});

const yamada: NominationChoice = {
  therapist_type: 'PERSONAL',
  therapist_id: 9001,
  therapist_name: '山田',
  nomination_fee: 300,
};
const named = { nomination_type: 'PERSONAL', therapist_id: '9001', nomination_fee: 500 } as const;
const listed = (listTherapist: NominationChoice[] | undefined) => ({
  searchCondition: {
    searchConditonObj: { listTherapist },
    reservableTimeItem: { ...named, therapist_name: '佐藤' },
  },
});

it.each<[string, BookingParams, NominationChoice[], string]>([
  ['of the day’s list', listed([]), [yamada], '山田 (300円)'],
  ['of the search, while there is no list', listed([yamada]), [], '山田 (500円)'],
  ['of the chosen time', listed(undefined), [], '佐藤 (500円)'],
  ['nobody', { searchCondition: undefined }, [yamada], ' (0円)'],
])('names the therapist %s', (_, params, nominations, text) => {
  const body = finishedBody(entryOf(params), { ...choices, nominations });
  expect(body.reservations[0].nomination_name).toBe(text);
});

it('names each person’s own therapist in a group', () => {
  const others = [
    { ...person, nomination_name: '一二三四五六七八九十百千', nomination_fee: 300 },
    { ...person, nomination_name: '女性', nomination_fee: '100' },
  ];
  const entry = entryOf({ fromMultiTP: true }, {}, others);
  const names = finishedBody(entry, choices).reservations.map((one) => one.nomination_name);
  expect(names).toEqual(['一二三四五六七八九十百千 (300円)', '女性 (100円)']);
  expect(therapistRow(entry, [])).toBe('1人目 一二三四五六七八九十...\n2人目 女性');
});

it('takes the length of the slot, 30 minutes for another one than asked, or what was asked', () => {
  const lengths = [{ treatment_minutes: '45' }, { color: 'yellow' }, {}];
  expect(lengths.map((slot) => effectiveMinutes(entryOf({}, slot)))).toEqual([45, 30, 90]);
  const searchConditonObj = { coursesMinutes: { treatment_minutes: 120 } };
  expect(effectiveMinutes(entryOf({ searchCondition: { searchConditonObj } }))).toBe(120);
});

const coupon = (id: number, product: number, rest: Partial<CheckoutCoupon> = {}) => ({
  id,
  unit: 2,
  value: 500,
  name: `c${id}`,
  MstProducts: { id: product },
  ...rest,
});

it.each([
  ['6,500 円', [coupon(1, 1)], 0, '6,000 円'],
  [6500, [coupon(1, 1), coupon(2, 1, { unit: 1, value: 100 })], '0', '6,000 円'],
  ['400', [coupon(1, 1)], undefined, '0 円'],
  [undefined, [], 0, ''],
  ['6,500', [coupon(1, 1)], '1', '**** 円'],
])('shows a price of %s as it is paid', (price, singleCoupon, hidden, text) => {
  expect(priceText(price, { singleCoupon, overallCoupon: null }, hidden)).toBe(text);
});

it('keeps of the chosen coupons what a new list still has', () => {
  const chosen = { singleCoupon: [coupon(1, 1), coupon(1, 2)], overallCoupon: coupon(3, 0) };
  const list = { singleCoupon: [coupon(1, 2)], overallCoupon: [coupon(4, 0)] };
  const kept = { singleCoupon: [coupon(1, 2, { select: 1 })], overallCoupon: null };
  expect(stillListed(chosen, list)).toEqual(kept);
  // Chosen for a course that has become shorter, it would else be taken twice.
  const before = { singleCoupon: [coupon(1, 1)], overallCoupon: null };
  expect(stillListed(before, list)).toEqual(kept);
  // Two that were for different products may now be for the same one, which takes one of them.
  const both = { singleCoupon: [coupon(1, 1), coupon(2, 3)], overallCoupon: null };
  const longer = { ...list, singleCoupon: [coupon(1, 2), coupon(2, 2)] };
  expect(stillListed(both, longer)).toEqual(kept);
  // Chosen for another time, it may have run out by this one.
  expect(stillUsable(before, list)).toEqual(kept);
  const over = { ...list, singleCoupon: [coupon(1, 1, { usable: 0 })] };
  expect(stillUsable(before, over)).toEqual({ singleCoupon: [], overallCoupon: null });
  expect(offeredCoupon(list, '4')).toEqual({ singleCoupon: [], overallCoupon: coupon(4, 0) });
});

it('sends single coupons for all products and the overall one for its own', () => {
  const chosen = { singleCoupon: [coupon(1, 1)], overallCoupon: coupon(3, 0) };
  const body = finishedBody(entryOf(), { ...choices, withFoot: true, withMattress: true });
  expect(rewardItems(chosen, ['23101075', 23102015])).toMatchObject([
    { reward_item_id: 1, product_id: ['23101075', 23102015], unit: 2, name: 'c1', value: 500 },
    { reward_item_id: 3, product_id: null },
  ]);
  expect(decodeURIComponent(couponCheck(chosen, body)).split('&')).toEqual([
    'total_treatment_minutes=90',
    'reward_items[0][reward_item_id]=1',
    'reward_items[0][use_mattress]=1',
    'reward_items[0][product_id][0]=23101075',
    'reward_items[0][product_id][1]=23102015',
    'reward_items[1][reward_item_id]=3',
    'reward_items[1][use_mattress]=0',
  ]);
});
