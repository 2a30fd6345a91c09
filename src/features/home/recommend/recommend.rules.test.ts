import '@/data/store/store';

import { badgesOf, bookingOf, chooseShops, type SuggestedShop } from './recommend.rules';

const shop = (shop_name: string, more: Partial<SuggestedShop> = {}): SuggestedShop => ({
  id: 41,
  shop_no: '1301',
  shop_name,
  distance: '1.2',
  is_suggest: 1,
  product_ids: '23101060',
  time: ['14:30'],
  ...more,
});
const names = (shops: SuggestedShop[]) => shops.map((one) => one.shop_name);

test.each<[string, SuggestedShop[], SuggestedShop[], number | undefined, string[]]>([
  [
    'the two nearest, the earlier first',
    [shop('a'), shop('b', { time: ['9:50'] })],
    [],
    5,
    ['b', 'a'],
  ],
  [
    'one from earlier visits before the second nearest',
    [shop('a'), shop('b')],
    [shop('v')],
    5,
    ['a', 'v'],
  ],
  [
    'not the second nearest for a past one that is full',
    [shop('a'), shop('b')],
    [shop('v', { time: [] })],
    5,
    ['a'],
  ],
  ['only what the server allows', [shop('a', { is_suggest: '0' }), shop('b')], [], 5, ['b']],
  [
    'nothing too far away',
    [shop('a', { distance: 5 }), shop('b', { distance: 5.1 })],
    [],
    5,
    ['a'],
  ],
  [
    'without a limit only what is here',
    [shop('a'), shop('b', { distance: undefined })],
    [],
    undefined,
    ['b'],
  ],
])('proposes %s', (_, nearby, visited, limit, expected) => {
  expect(names(chooseShops(nearby, visited, limit))).toEqual(expected);
});

test('badges go to the nearest and the earliest, to all that share the place', () => {
  const near = shop('a', { distance: 0.3, time: ['10:30'] });
  const early = shop('b', { distance: '2', time: ['10:15'] });
  const late = shop('c', { distance: 0.3, time: ['10:30'] });
  const all = [near, early, late];
  expect(all.map((one) => badgesOf(one, all))).toEqual([
    { isNearest: true, isEarliest: false },
    { isNearest: false, isEarliest: true },
    { isNearest: true, isEarliest: false },
  ]);
});

const search = { target_date: '2027-01-06', number_of_customers: 3 };
const customer = { customer_id: 7, id: 99, name: 'ヤマダ', gender: 2, email: 'a@example.com' };

test.each([
  [{ nomination_type: 'MALE' }, { nomination_type: 'MALE', therapist_id: '', nomination_fee: 100 }],
  [{ nomination_type: 'MALE', nomination_fee: 200 }, { nomination_fee: 200 }],
  [
    { nomination_type: 'PERSONAL', therapist_id: 12, therapist_name: '石田', nomination_fee: 300 },
    { nomination_type: 'PERSONAL', therapist_id: 12, nomination_name: '石田', nomination_fee: 300 },
  ],
  [
    { nomination_type: 'LAST', therapist_id: 12 },
    { nomination_type: 'NONE', therapist_id: '', nomination_fee: 0 },
  ],
])('books %j for everybody', (nomination, expected) => {
  const booking = bookingOf(shop('a', nomination), search, customer);
  expect(booking).toMatchObject({
    shop_id: 41,
    shop_no: '1301',
    reservation_start_time: '14:30',
    max_pax: 3,
  });
  expect(booking.reservations).toHaveLength(3);
  expect(booking.reservations[2]).toMatchObject({
    ...expected,
    customer_name: 'ヤマダ',
    gender: 2,
    email_address: 'a@example.com',
    product_ids: { 23101: '23101060' },
  });
});
