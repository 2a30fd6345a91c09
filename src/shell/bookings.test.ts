import { dispatch } from '@/data/access';
import { bookingParams } from '@/data/booking/bookingParams';
import '@/data/store/store';
import { bookedShop } from '@/data/shops/bookedShop';
import { updateUserInfo } from '@/data/store/actions/auth';
import * as calendar from '@/features/calendar/day/booking.rules';
import * as proposal from '@/features/home/recommend/recommend.rules';
import * as card from '@/features/home/shops/shopCard.rules';
import * as today from '@/features/today/earliest/earliest.rules';
import type { ChosenTime } from '@/types/bookingRequest';
import type { ParamsLoadHome } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

/*
 * All ways to a booking end in the same request: the shop by both its names, the chosen time with its
 * course, and for each person who they want.
 */

const record = { shop_name: '新宿西口店' };
const dataShop = bookedShop({ id: 41, no: '1301', record });
/** A row of the home's lists, where the number goes by two names. */
const listed = { ...record, id: 41, shop_no: '1301', shop_id: '1301', product_ids: '23101060' };

const ishida: NominationChoice = {
  therapist_type: 'PERSONAL',
  therapist_id: 12,
  therapist_name: '石田',
  nomination_fee: 300,
};
const man: NominationChoice = {
  therapist_type: 'MALE',
  therapist_name: '男性',
  nomination_fee: 100,
};
const nobody: NominationChoice = { therapist_type: 'NONE', therapist_name: '指名しない' };

/** "石田 12 300" */
const wishes = (chosen: ChosenTime) =>
  bookingParams(chosen).dataApiConfirmBooking.reservations.map((person) =>
    [person.nomination_name, person.therapist_id, person.nomination_fee].join(' ').trim(),
  );

const onCalendar = (persons: number, ...nominations: NominationChoice[]) =>
  calendar.chosenTime(
    {
      date: '2027-01-06',
      persons,
      option: { label: '60分', value: '60', product_id: '23101060' },
      nominations,
    },
    dataShop,
    { point_time: '14:30', slot_time: 3 },
  );

const forToday = (numberOfCustomers: number, ...therapistSelected: NominationChoice[]) =>
  today.chosenTime(
    today.readShop(dataShop),
    { treatmentMinutes: 60, numberOfCustomers, therapistSelected, change: 0 },
    { time: '14:30', product_id: '23101060', color: 'red', is_online: 1 },
  );

const searched = (number_of_customers: number) =>
  ({ target_date: '2027-01-06', number_of_customers, treatment_minutes: 60 }) as ParamsLoadHome;

const ofCard = (persons: number, { therapist_type, ...therapist }: NominationChoice) =>
  card.chosenTime(
    listed,
    {
      reservableTimeItem: {
        ...therapist,
        nomination_type: therapist_type,
        time: '14:30',
        treatment_minutes: 60,
        shop_id: 41,
      },
    },
    searched(persons),
  );

const proposed = (persons: number, { therapist_type, ...therapist }: NominationChoice) =>
  proposal.proposedTime(
    {
      ...listed,
      ...therapist,
      nomination_type: therapist_type,
      time: ['14:30', '15:00'],
      current_treatment_minutes: 60,
    },
    searched(persons),
  );

test.each<[string, ChosenTime, string[], boolean]>([
  ['the day calendar', onCalendar(2, man, ishida), ['男性  100', '石田 12 300'], true],
  ['the day calendar, alone', onCalendar(1, ishida), ['石田 12 300'], false],
  ['the earliest time today', forToday(2, ishida, man, nobody), ['石田 12 300', '男性  100'], true],
  ['the earliest time today, alone', forToday(1, nobody, nobody), ['指名しない  0'], false],
  ['a card of the home', ofCard(2, nobody), ['指名しない  0', '指名しない  0'], false],
  ['a card of the home, with the last therapist', ofCard(1, ishida), ['石田 12 300'], false],
  // One therapist can't treat two.
  [
    'a proposal with a therapist',
    proposed(3, ishida),
    ['石田 12 300', '指名しない  0', '指名しない  0'],
    true,
  ],
  [
    'a proposal for any man, who costs something',
    proposed(2, { ...man, nomination_fee: undefined }),
    ['男性  100', '男性  100'],
    false,
  ],
])('from %s', (_, chosen, nominations, isEachTheirOwn) => {
  dispatch(updateUserInfo({ access_token: 't', name: '山田花子', email: 'h@example.com' }));
  const params = bookingParams(chosen, { eventTrackingType: 'done' });
  const persons = nominations.length;
  expect(params).toMatchObject({
    dataDetail: { id: 41, shop_no: '1301', shop_name: '新宿西口店' },
    searchCondition: {
      searchConditonObj: {
        targetDate: { targetDateEN: '2027-01-06' },
        coursesMinutes: { treatment_minutes: 60 },
        numberOfCustomers: persons,
      },
      reservableTimeItem: { time: '14:30', treatment_minutes: 60, product_ids: '23101060' },
    },
    target_time_confirm: '2027-01-06',
    dataApiConfirmBooking: {
      shop_id: 41,
      shop_no: '1301',
      shop_name: '新宿西口店',
      target_date: '2027-01-06',
      reservation_start_time: '14:30',
      treatment_minutes: 60,
      max_pax: persons,
    },
    formShopDetail: true,
    eventTrackingType: 'done',
  });
  for (const person of params.dataApiConfirmBooking.reservations) {
    expect(person).toMatchObject({
      customer_name: '山田花子',
      email_address: 'h@example.com',
      product_ids: { 23101: '23101060' },
    });
  }
  expect(wishes(chosen)).toEqual(nominations);
  expect(!!params.fromMultiTP).toBe(isEachTheirOwn);
});
