import '@/data/store/store';
import { setNow } from '@/platform/clock';
import type { NominationChoice } from '@/types/therapist';

import {
  buildFirstReservationQueryString,
  calendarParams,
  chosenTime,
  firstConditions,
  processTherapistDefault,
  readShop,
  resultOf,
  withLastTherapist,
  withListed,
  withPersons,
  withTherapist,
  type Conditions,
} from './earliest.rules';

const shop = readShop({
  id: 41,
  shop_no: '1301',
  shop_name: '新宿西口店',
  business_end_time: '23:00',
});

const none = { therapist_id: null, therapist_type: 'NONE', therapist_name: '指名しない' } as const;
const man = { therapist_id: null, therapist_type: 'MALE', therapist_name: '男性' } as const;
const named = (therapist_id: number, therapist_name = '石田'): NominationChoice => ({
  therapist_id,
  therapist_type: 'PERSONAL',
  therapist_name,
  nomination_fee: 300,
});

const conditions = (...choices: NominationChoice[]): Conditions =>
  choices.reduce(
    (before, choice, person) => withTherapist(before, person, choice),
    withPersons(firstConditions(null), choices.length),
  );

test('asks for every person who comes, and for a therapist by id only', () => {
  const asked = buildFirstReservationQueryString(shop, conditions(named(77), man), '10:02');
  expect(decodeURIComponent(asked)).toBe(
    'shop_id=41&target_date=2027-01-06&shop_discount_start_date=&shop_discount_end_date=' +
      '&reservation_start_time=10:02&treatment_minutes=60&number_of_customers=2' +
      '&reservations[0][nomination_type]=PERSONAL&reservations[0][therapist_id]=77' +
      '&reservations[0][if_use_premium_mattress]=0' +
      '&reservations[1][nomination_type]=MALE&reservations[1][therapist_id]=' +
      '&reservations[1][if_use_premium_mattress]=0',
  );
});

describe('the therapist whom the customer came for', () => {
  const list = [none, man, named(5), named(6), named(7)];
  const ids = (entries: readonly NominationChoice[]) =>
    entries.map(({ therapist_id, therapist_type }) => therapist_id ?? therapist_type);

  test.each([
    [
      'stands first among the named ones',
      { therapist_id: '7' },
      list,
      ['NONE', 'MALE', 7, 5, 6],
      7,
    ],
    ['is added', { therapist_id: 9 }, list, ['NONE', 'MALE', 9, 5, 6, 7], 9],
    ['comes last without general choices', { therapist_id: 9 }, [named(5)], [5, 9], 9],
    ['may be any man', { therapist_type: 'MALE' as const }, list, ids(list), 'MALE'],
    ['may be nobody', null, list, ids(list), 'NONE'],
    [
      'may be a kind that is not there',
      { therapist_type: 'MALE' as const },
      [none],
      ['NONE'],
      'NONE',
    ],
  ])('%s', (_, wanted, offered, order, chosen) => {
    const { updatedNominationList, dataTherapistSelected } = processTherapistDefault(
      wanted,
      offered,
    );
    expect(ids(updatedNominationList)).toEqual(order);
    expect(ids(dataTherapistSelected)).toEqual([chosen, 'NONE', 'NONE']);
  });

  test('voids the found time only when it was found for somebody else', () => {
    const select = (wanted: Partial<NominationChoice>) =>
      withListed(
        firstConditions(wanted),
        processTherapistDefault(wanted, list).dataTherapistSelected,
      ).change;
    expect(select({ therapist_id: '7' })).toBe(0);
    expect(select({ therapist_type: 'MALE' })).toBe(0);
    expect(select({ therapist_type: 'FEMALE' })).toBe(1);
  });

  test('may be any man also before the list is there', () => {
    const [first] = firstConditions({ therapist_type: 'MALE' }).therapistSelected;
    expect(first).toMatchObject({ therapist_name: '男性', nomination_fee: 100 });
  });

  test('is not joined by themselves from the last visit', () => {
    expect(ids(withLastTherapist(list, { therapist_id: '5' }))).toEqual(ids(list));
    expect(ids(withLastTherapist(list, { therapist_id: 8 })).at(-1)).toBe(8);
    expect(withLastTherapist(list, null)).toBe(list);
    expect(ids(withLastTherapist([], { therapist_id: 8 }))).toEqual(['NONE', 8]);
  });
});

test('whoever does not come any more nominates nobody, also when coming back', () => {
  const before = conditions(named(5), named(6), man);
  const after = withPersons(withPersons(before, 1), 3);
  expect(after.therapistSelected.map((choice) => choice.therapist_type)).toEqual([
    'PERSONAL',
    'NONE',
    'NONE',
  ]);
});

test.each([
  // [first entry, asked for the conditions now chosen, last request failed] → [state, time, main, update]
  ['before the first answer', undefined, true, false, 'checking', undefined, false, false],
  ['a first request that failed', undefined, true, true, 'failed', undefined, false, true],
  ['a time', { is_online: 1, time: '25:30' }, true, false, 'found', '25:30', true, false],
  [
    'a time with room for less',
    { is_online: 1, time: '22:25', color: 'yellow', product_id: 23101030 },
    true,
    false,
    'shorter',
    '22:25',
    true,
    false,
  ],
  ['no time', { is_online: true, time: '' }, true, false, 'full', '', true, false],
  [
    'closed, with a time',
    { is_online: '0', time: '11:00' },
    true,
    false,
    'closed',
    '',
    false,
    false,
  ],
  ['no entry', {}, true, false, 'closed', '', false, false],
  ['changed', { is_online: 1, time: '11:00' }, false, false, 'changed', undefined, false, true],
  ['changed at a closed shop', {}, false, false, 'closed', undefined, false, false],
  ['a failed update', { is_online: 1 }, false, true, 'failed', undefined, false, true],
])('%s', (_, first, isCurrent, hasFailed, state, time, canBook, canUpdate) => {
  const answer = first && { change: 3, first };
  expect(resultOf(answer, isCurrent ? 3 : 4, hasFailed)).toMatchObject({
    state,
    time,
    isBookingBlocked: !canBook,
    isUpdateDisabled: !canUpdate,
  });
});

test('a time with room for less is booked with the course that fits', () => {
  const short = { time: '11:10', product_id: '23101045', color: 'yellow' };
  expect(chosenTime(shop, conditions(none), short)).toMatchObject({
    slot: { treatment_minutes: 45, product_ids: '23101045' },
    searchedMinutes: 60,
  });
});

test.each([
  ['one person', [named(77)], { tpDefault: { therapist_id: 77, therapist_type: 'PERSONAL' } }, 77],
  ['any man', [man], { tpDefault: { therapist_type: 'MALE' } }, ''],
  ['two persons', [named(77), none], { forceShowTpNotAvailable: true, tpDefault: undefined }, 77],
  ['the second', [none, named(77)], { forceShowTpNotAvailable: true, tpDefault: undefined }, ''],
  ['nobody', [none, none], { forceShowTpNotAvailable: undefined, tpDefault: undefined }, ''],
])('the week calendar hears of the nomination of %s', (_, choices, told, therapist_id) => {
  setNow('2027-01-07T01:30');
  const params = {
    forceShowTpNotAvailable: undefined,
    ...calendarParams(shop, conditions(...choices)),
  };
  expect({ tpDefault: undefined, ...params }).toMatchObject({
    ...told,
    shop_no: '1301',
    dataDetail: { mst_shop_id: 41, shop_id: '1301', business_end_time: '23:00' },
    paramReservation: {
      target_date: '2027-01-06',
      reservation_start_time: '25:30',
      number_of_customers: choices.length,
      therapist_id,
    },
  });
});
