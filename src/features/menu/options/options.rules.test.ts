import type { TrialOption } from '@/types/booking';

import {
  canSwitch,
  outcomeOf,
  reservedOptions,
  type ReservedPerson,
  type Treatment,
} from './options.rules';

const option = (
  id: number,
  items: [product_id: string, treatment_minutes: number | null][],
  more: Partial<TrialOption> = {},
): TrialOption => ({
  id,
  is_combined: 1,
  pm_displayed: 1,
  select_items: items.map(([product_id, treatment_minutes]) => ({ product_id, treatment_minutes })),
  ...more,
});

const mask = option(1, [['1', null]]);
const oil = option(2, [['2', null]], { is_combined: '1' });
const head = option(3, [['3', 30]]);
const twin = option(4, [['3', 30]]);
const full = option(5, [['5', 60]]);
const alone = option(6, [['6', 30]], { is_combined: undefined });
const mattress = option(7, [['7', null]], { pm_displayed: '0' });
const all = [mask, oil, head, twin, full, alone, mattress];

const courses = (category: string, ...minutes: number[]) =>
  minutes.map((treatment_minutes) => ({
    id: `${category}0${treatment_minutes}`,
    treatment_minutes: `${treatment_minutes}`,
  }));
const booking: Treatment = {
  minutes: 60,
  bodyCourses: courses('23101', 15, 30, 45, 60),
  footCourses: courses('23102', 15, 30),
  withFoot: false,
  isModifying: false,
};
const unknown = { ...booking, bodyCourses: [], footCourses: [] };
const withFoot = { ...booking, withFoot: true };
const change = { ...booking, isModifying: true };
const changeWithFoot = { ...change, withFoot: true };

const BODY = { 15: 23101015, 30: 23101030, 45: 23101045, 60: 23101060 };
const FOOT = 23102015;

it.each([
  ['nothing', [], booking, []],
  ['nothing, with the feet', [], withFoot, []],
  ['an add-on is laid over the course', [mask], booking, [1]],
  ['two add-ons take its place and bring it along', [mask, oil], booking, [1, 2, BODY[60]]],
  ['an add-on with the feet', [mask], withFoot, [1, BODY[45], FOOT]],
  ['half an hour', [head], booking, [3, BODY[30]]],
  ['half an hour with the feet', [head, mask], withFoot, [1, 3, BODY[15], FOOT]],
  ['the whole course', [full], booking, [5]],
  ['two add-ons where no courses are known', [mask, oil], unknown, [1, 2, BODY[60]]],
  ['half an hour where no courses are known', [head], unknown, [3, BODY[30]]],
  ['an add-on to a reservation', [mask], change, [1, BODY[60]]],
  ['an add-on to a reservation with the feet', [mask], changeWithFoot, [1, BODY[45], FOOT]],
])('products of %s', (_, chosen, treatment, ids) => {
  const { products, isFootBlocked } = outcomeOf(all, chosen, treatment);
  expect(Object.values(products).sort()).toEqual([...ids].sort());
  expect(Object.keys(products)).toEqual(Object.values(products).map(String));
  expect(isFootBlocked).toBe(chosen[0] === full);
});

it('tells of the price, the mattress and an exclusive choice', () => {
  expect(outcomeOf(all, [mask, mattress], booking)).toMatchObject({
    query: '&option_ids[]=1&option_ids[]=7',
    isMattressShown: false,
    mattressDefault: 1,
    isExclusive: false,
  });
  const unmarked = option(8, [['8', null]], { pm_displayed: undefined });
  expect(outcomeOf([unmarked, alone], [unmarked, alone], booking)).toMatchObject({
    isMattressShown: true,
    mattressDefault: 0,
    isExclusive: true,
  });
});

describe('what can be switched', () => {
  const every = all.map(({ id }) => id);
  it.each([
    ['with nothing chosen', [], booking, every],
    ['beside a combinable one', [mask], booking, [1, 2, 3, 4, 5, 7]],
    ['beside an exclusive one', [alone], booking, [6]],
    ['with the feet', [], withFoot, [1, 2, 3, 4, 7]],
    ['with the feet, a chosen one that does not go with them', [alone], changeWithFoot, [6]],
    [
      'in a reservation with the feet, what leaves them their time',
      [],
      changeWithFoot,
      [1, 2, 3, 4, 6, 7],
    ],
  ])('%s', (_, chosen, treatment, ids) => {
    const free = all.filter((one) => canSwitch(one, chosen, treatment));
    expect(free.map(({ id }) => id)).toEqual(ids);
  });
});

describe('the options of a reservation', () => {
  const minutesOf: Record<string, number> = { 3: 30, 5: 60, 6: 30, [FOOT]: 15 };
  for (const [minutes, id] of Object.entries(BODY)) minutesOf[id] = Number(minutes);
  const person = (ids: (string | number)[], more: ReservedPerson = {}) => ({
    reservation_products: ids.map((product_id) => ({
      product_id,
      treatment_minutes: minutesOf[product_id] ?? null,
    })),
    ...more,
  });
  const at = (minutes: number, treatment = change) => ({ ...treatment, minutes });
  it.each([
    ['none', person([BODY[60]]), change, []],
    ['add-ons', person([1, '2', BODY[60]]), change, [1, 2]],
    ['the first of two that are alike', person(['3', BODY[30]]), change, [3]],
    ['a timed one beside the feet', person([3, BODY[15], FOOT]), changeWithFoot, [3]],
    ['a timed one and an add-on', person([3, 1, BODY[30]]), change, [1, 3]],
    ['two timed ones', person([3, 6]), change, [3, 6]],
    ['a timed one at another length', person([3, BODY[30]]), at(45), [3]],
    ['one that has no room in a shorter one', person([3, BODY[30]]), at(15), []],
    ['nor beside the feet', person([3, BODY[15], FOOT]), at(30, changeWithFoot), []],
    [
      'the mattress by its flag',
      person([BODY[60]], { if_use_premium_mattress: 'true' }),
      change,
      [7],
    ],
    ['no mattress', person([BODY[60]], { if_use_premium_mattress: 'false' }), change, []],
    ['no products at all', person([]), change, []],
  ])('%s', (_, reserved, treatment, ids) => {
    expect(reservedOptions(all, reserved, treatment)).toEqual(ids);
  });
});
