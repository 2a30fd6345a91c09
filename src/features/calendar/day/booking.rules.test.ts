import '@/data/store/store';
import type { SlotPoint } from '@/types/booking';
import type { NominationChoice } from '@/types/therapist';

import { chosenTime, movedReservation, type Choice, type ReservationUpdate } from './booking.rules';

const man: NominationChoice = {
  therapist_type: 'MALE',
  therapist_id: null,
  therapist_name: '男性',
  nomination_fee: 500,
};
const sato: NominationChoice = {
  therapist_type: 'PERSONAL',
  therapist_id: 57,
  therapist_name: '佐藤',
  nomination_fee: 300,
};
const nobody: NominationChoice = { therapist_type: 'NONE', therapist_name: '指名しない' };

const hour: Choice = {
  date: '2027-01-08',
  persons: 2,
  option: { label: '60分', value: '60', product_id: '23101060' },
  nominations: [man, nobody],
};
const free: SlotPoint = { point_time: '10:05', slot_time: 3 };
const short: SlotPoint = {
  point_time: '10:05',
  slot_time: 0,
  slot_time_suggest: { slot_time: 1, treatment_minutes: 45, product_id: '23101045' },
};
test('where only a shorter course fits, it is booked, and the search stays as it was', () => {
  expect(chosenTime(hour, { id: 43, shop_no: '1303' }, short)).toMatchObject({
    slot: { time: '10:05', treatment_minutes: 45, product_ids: '23101045' },
    searchedMinutes: 60,
  });
});

describe('a moved reservation', () => {
  const before: ReservationUpdate = {
    max_pax: 1,
    treatment_minutes: '60',
    target_date: '2027-01-06',
    reservations: [
      {
        reservation_id: 900,
        nomination_type: 'NONE',
        product_ids: { 23102015: '23102015', 23101045: '23101045' },
      },
    ],
  };
  const alone = { ...hour, persons: 1, nominations: [sato] };
  const option = (minutes: number, product_id?: string) => ({
    label: '',
    value: `${minutes}`,
    product_id,
  });

  it.each([
    [
      'of the same length keeps its menu',
      option(60, '23101060'),
      free,
      before.reservations[0].product_ids,
      false,
    ],
    [
      'of another length gets the plain course',
      option(90, '23101090'),
      free,
      { 23101090: '23101090' },
      true,
    ],
    [
      'gets it also when the shop has not told its courses',
      option(90),
      free,
      { 23101090: '23101090' },
      true,
    ],
    [
      'loses what stood beside a course that it had already',
      option(60),
      short,
      { 23101045: '23101045' },
      true,
    ],
  ])('%s', (_, chosen, point, products, resetsMenu) => {
    const untouched = structuredClone(before);
    const moved = movedReservation(before, { ...alone, option: chosen }, point);
    expect(moved.update).toMatchObject({
      target_date: '2027-01-08',
      reservation_start_time: '10:05',
    });
    expect(moved.update.reservations[0]).toEqual({
      reservation_id: 900,
      nomination_type: 'PERSONAL',
      therapist_id: 57,
      therapist_name: '佐藤',
      nomination_name: '佐藤',
      nomination_fee: 300,
      product_ids: products,
    });
    expect(moved.resetsMenu).toBe(resetsMenu);
    // After a refusal the next attempt starts from the reservation as it is.
    expect(before).toEqual(untouched);
  });
});
