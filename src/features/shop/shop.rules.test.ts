import '@/data/store/store';
import { setNow } from '@/platform/clock';
import type { SearchCondition } from '@/types/booking';
import type { AuthState, ParamsLoadHome } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

import {
  bookingRequest,
  noticeOf,
  weekCalendarParams,
  type ShopFacts,
} from './booking/handOff.rules';
import {
  bodyCategoryOf,
  conditionOfHome,
  shownPhotos,
  withGivenSearch,
} from './page/shopPage.rules';
import { photoGroups, unevenRows } from './photos/photos.rules';
import { isLongNote, startOfNote } from './v2/notes.rules';
import { waitingDate, waitingTimes } from './waiting/waiting.rules';

const condition: SearchCondition = {
  targetDate: { targetDateEN: '2027-01-07' },
  coursesMinutes: { id: '23101060', treatment_minutes: 60 },
  listTherapist: [],
  numberOfCustomers: 2,
  availableTime: '14:00',
  haveTherapist: 'なし',
};
const facts: ShopFacts = {
  condition,
  shop: { shop_id: '1301', shop_name: '新宿西口店', business_start_time: '10:00' },
  shopId: 41,
  shopNo: '1301',
  bodyCategory: '23101',
};
const guest: AuthState = { userInfo: null };
const member: AuthState = {
  userInfo: { access_token: 't', name: '花子', gender: 1, phone_no: '0901', email: 'a@b.c' },
};

const named = (fee?: number): NominationChoice => ({
  therapist_type: 'PERSONAL',
  therapist_id: 12,
  therapist_name: '石田',
  nomination_fee: fee,
});
const withTherapists = (...listTherapist: NominationChoice[]) => ({
  ...facts,
  condition: { ...condition, listTherapist },
});

describe('the booking request', () => {
  it('has a record of its own for each person', () => {
    const cell = { time: '14:00', treatment_minutes: 45, product_ids: '23101045', color: 'yellow' };
    const request = bookingRequest(facts, member, cell);
    expect(request).toMatchObject({
      shop_id: 41,
      shop_no: '1301',
      reservation_start_time: '14:00',
      treatment_minutes: 45,
      max_pax: 2,
    });
    const [first, second] = request.reservations;
    expect(first).toMatchObject({
      customer_name: '花子',
      gender: 'MALE',
      nomination_name: '指名しない',
      product_ids: { 23101: '23101045' },
    });
    expect(second).toEqual(first);
    expect(second).not.toBe(first);
    // A shorter course that isn't named is the shortest that shops promise.
    const short = bookingRequest(facts, member, { ...cell, treatment_minutes: undefined });
    expect(short.treatment_minutes).toBe(30);
  });

  it('tells nothing of a guest, and nobody for no persons', () => {
    const [person] = bookingRequest(facts, guest).reservations;
    expect(person).toMatchObject({ customer_name: '', gender: '', phone_no: '', birth_date: '' });
    const nobody = { ...facts, condition: { ...condition, numberOfCustomers: 0 } };
    expect(bookingRequest(nobody, guest).reservations).toEqual([]);
  });

  it.each([
    ['of the time before that of the therapist', { nomination_fee: 300 }, [named(500)], 300],
    ['of the therapist', { nomination_fee: 0 }, [named(500)], 500],
    ['for any woman', { nomination_type: 'FEMALE' as const }, [], 100],
    ['for nobody', { nomination_type: 'NONE' as const }, [], 0],
  ])('has the fee %s', (_, cell, therapists, fee) => {
    const { reservations } = bookingRequest(withTherapists(...therapists), guest, cell);
    expect(reservations[0].nomination_fee).toBe(fee);
  });

  it.each([
    ['the shop’s', '23109', { product_ids: '23101060' }, '23109'],
    ['that of the product', null, { product_ids: '23102060' }, '23102'],
    ['the usual one', null, {}, '23101'],
  ])('files the course under %s category', (_, bodyCategory, cell, key) => {
    const [person] = bookingRequest({ ...facts, bodyCategory }, guest, cell).reservations;
    expect(Object.keys(person.product_ids)).toEqual([key]);
  });
});

it('opens the week calendar for the shop, or for a therapist of the ranking', () => {
  const chosen = withTherapists(named(), { therapist_type: 'MALE', therapist_id: null });
  expect(weekCalendarParams(chosen)).toMatchObject({
    dataDetail: { shop_id: '1301', mst_shop_id: 41 },
    paramReservation: {
      shop_id: 41,
      nomination_type: 'PERSONAL',
      therapist_id: '12,MALE',
      listTherapist: chosen.condition.listTherapist,
    },
    tpDefault: null,
    forceShowTpNotAvailable: true,
    flagShowListShop: false,
    showChoosePerson: '1',
  });
  const ranked = { ...named(), from: 'ranking' };
  expect(weekCalendarParams(facts, ranked)).toMatchObject({
    dataDetail: { therapist_id: 12 },
    paramReservation: { listTherapist: [ranked] },
    flagShowListShop: true,
    showChoosePerson: '0',
  });
});

it('adds a cancel waiting, or changes the one that is there', () => {
  const added = noticeOf(facts, member, '18:00');
  expect(added).toMatchObject({
    searchConditonObj: { targetDate: '2027-01-07', selectedDate: '18:00', selectedTime: '18:00' },
    flagAddReservationWaiting: true,
  });
  expect(added).not.toHaveProperty('modify');
  const waiting = { id: 5 };
  expect(noticeOf(facts, member, '18:00', waiting)).toMatchObject({
    flagAddReservationWaiting: false,
    modify: true,
    oldReservation: waiting,
  });
});

describe('the search that a page begins with', () => {
  const home = { treatment_minutes: 90, number_of_customers: 2 } as ParamsLoadHome;
  const start = (target_date: string, reservation_start_time: string) =>
    conditionOfHome({ ...home, target_date, reservation_start_time });

  it('moves what has passed on to the business day', () => {
    expect(start('2027-01-08', '18:00')).toMatchObject({
      targetDate: { targetDateEN: '2027-01-08', targetDateJP: '1月08日(金)' },
      coursesMinutes: { id: '23101060', treatment_minutes: 90 },
      availableTime: '18:00',
    });
    setNow('2027-01-06T01:30');
    expect(start('2027-01-05', '23:00')).toMatchObject({
      targetDate: { targetDateEN: '2027-01-05', targetDateJP: '今日' },
      availableTime: '25:30',
    });
  });

  it('takes over what another screen has asked for', () => {
    setNow('2027-01-06T23:45');
    const given = { treatment_minutes: 30, number_of_customers: 1, timeUp: 30 };
    expect(withGivenSearch({ ...condition, listTherapist: [named()] }, given)).toMatchObject({
      coursesMinutes: { id: '23101060', treatment_minutes: 30 },
      numberOfCustomers: 1,
      listTherapist: [named()],
      availableTime: '00:15',
      listMaleTherapistIds: '',
      listFemaleTherapistIds: '',
    });
    expect(withGivenSearch(condition, { ...given, nominations: [] })).toMatchObject({
      listTherapist: [],
      haveTherapist: 'あり',
    });
    const dataTherapistOfShop = { therapist_male_ids: [1, 2], therapist_female_ids: '3' };
    const byMen = { ...given, therapistType: 'MALE' as const, dataTherapistOfShop };
    expect(withGivenSearch(condition, { ...byMen, isShowError: true })).toMatchObject({
      listTherapist: [{ therapist_type: 'MALE' }],
      availableTime: '14:00',
      listMaleTherapistIds: '1,2',
      listFemaleTherapistIds: '3',
    });
  });
});

it('takes the first body category by its number', () => {
  const category = (category_id: string, display_order_1: string, is_body = '1') => ({
    category_id,
    display_order_1,
    is_body,
  });
  const [tenth, ninth, foot] = [category('a', '10'), category('b', '9'), category('c', '1', '0')];
  expect(bodyCategoryOf({ tenth, ninth, foot })).toBe('b');
  expect(bodyCategoryOf({ foot })).toBeNull();
});

it('groups the shown photos by six', () => {
  const photos = Array.from({ length: 7 }, (_, index) => ({
    shop_no: '1',
    image: `${index}.jpg`,
    status: index % 2 ? 0 : '0',
  }));
  const all = [...photos, { image: 'kept-back.jpg', status: '1' }];
  expect(shownPhotos({ image_all: all })).toHaveLength(7);
  expect(photoGroups(all).map((group) => group.map(({ index }) => index))).toEqual([
    [0, 1, 2, 3, 4, 5],
    [6],
  ]);
});

it.each([
  [4, [[10], [4, 6], [10, 4]]],
  [5, [[10], [4, 6], [10], [4, 4]]],
  [6, [[10], [4, 6], [10], [4, 4, 6, 4]]],
  [0, []],
])('lays %i photos out in uneven rows', (count, weights) => {
  const rows = unevenRows(Array.from({ length: count }, () => ({})));
  expect(rows.map((row) => row.map(({ weight }) => weight))).toEqual(weights);
});

describe('a note of the shop', () => {
  const PASTED = `<p><span style="font-family: ${'x'.repeat(150)}">`;
  it('is long from 71 letters on, whatever its tags', () => {
    const text = 'あ'.repeat(70);
    expect(isLongNote(`<p style="color:red">${text}</p>`)).toBe(false);
    expect(isLongNote(`${text}い`)).toBe(true);
  });

  it.each([
    ['plain text', 'あ'.repeat(200), 'あ'.repeat(150)],
    ['a pasted text', `${PASTED}${'あ'.repeat(200)}`, `${PASTED}${'あ'.repeat(150)}`],
    ['a tag', `${'あ'.repeat(145)}<strong>い</strong>`, 'あ'.repeat(145)],
    ['front of a tag’s name', `${'あ'.repeat(149)}<br>い`, 'あ'.repeat(149)],
    ['a sum', `${'あ'.repeat(147)}1<2`, `${'あ'.repeat(147)}1<2`],
    ['an entity', `${'あ'.repeat(147)}&amp;い`, 'あ'.repeat(147)],
    ['a short note of many letters', 'あ'.repeat(80), 'あ'.repeat(80)],
  ])('is cut in %s', (_, note, start) => {
    expect(startOfNote(note)).toBe(`${start}...`);
  });
});

it.each([
  [['10:00', '12:00'], ['18:30', '18:30'], [], '10:00～12:00・18:30'],
  [['18:30', '18:30'], ['10:00', ''], ['', '11:00'], '18:30'],
  [[], ['13:00', '15:00'], ['20:00', '22:00'], '・13:00～15:00・20:00～22:00'],
])('waits %j %j %j', (first, second, third, text) => {
  expect(
    waitingTimes({
      reservation_start_time: first[0],
      reservation_end_time: first[1],
      reservation_start_time_2: second[0],
      reservation_end_time_2: second[1],
      reservation_start_time_3: third[0],
      reservation_end_time_3: third[1],
    }),
  ).toBe(text);
  expect(waitingDate('2024-03-05')).toBe('03月05日 (火)');
});
