import '@/data/store/store';
import { badgesOf, chooseShops, type SuggestedShop } from './recommend.rules';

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
  const unknown = shop('d', { distance: undefined, time: ['10:30'] });
  const all = [near, early, late, unknown];
  expect(all.map((one) => badgesOf(one, all))).toEqual([
    { isNearest: true, isEarliest: false },
    { isNearest: false, isEarliest: true },
    { isNearest: true, isEarliest: false },
    { isNearest: false, isEarliest: false },
  ]);
});
