import { setNow } from '@/platform/clock';
import type { ReservationEntry } from '@/types/reservation';

import {
  getTherapistName,
  isPast,
  mainProduct,
  mapPushWarningData,
  premiumMattressProduct,
  readReservation,
  startText,
  withBookedOptions,
} from './reservation.rules';
import { calendarEntry, shareMessage } from './sharing';

const body = { product_id: 23101060, category_type: 'BODY', treatment_minutes: '60' };
const option = { product_id: 29901, treatment_minutes: null, sales_price: 380 };

const person = (rest: Partial<ReservationEntry> = {}): ReservationEntry => ({
  nomination_type: 'NONE',
  treatment_start_datetime: '2027-01-06 25:30:00',
  reservation_products: [body, option],
  shop_name: '新宿西口店',
  ...rest,
});
const read = (reservations = [person()]) =>
  readReservation({
    reservations,
    number_of_customers: String(reservations.length),
    shop: [{ shop_id: '1301', shop_name: '新宿西口店', latitude: '35.6', longitude: '139.6' }],
  })!;

it('reads nothing from a record without persons or without a start', () => {
  expect(readReservation({})).toBeUndefined();
  expect(readReservation({ reservations: [{ shop_name: '銀座' }] })).toBeUndefined();
});

it.each([
  [[person({ nomination_type: 'PERSONAL', therapist_name: '山田' })], '山田'],
  [[person(), person(), person()], '指名しない'],
  [[person(), person({ nomination_type: 'FEMALE' })], '1人目   指名しない\n2人目  女性'],
])('names whom the persons get', (reservations, text) => {
  expect(getTherapistName(read(reservations))).toBe(text);
});

it('keeps to the business day', () => {
  const feet = { product_id: 23102015, treatment_minutes: '15' };
  const reservation = read([
    person({ reservation_products: [{ ...body, treatment_minutes: '45' }, feet, option] }),
  ]);
  expect(startText(reservation)).toBe('01月06日 (水) 25:30');
  setNow('2027-01-07T01:29');
  expect(isPast(reservation)).toBe(false);
  setNow('2027-01-07T01:31');
  expect(isPast(reservation)).toBe(true);

  const { startDate, endDate, title, notes } = calendarEntry(reservation);
  expect(startDate).toEqual(new Date('2027-01-07T01:30+09:00'));
  expect(endDate).toEqual(new Date('2027-01-07T02:30+09:00'));
  expect(title).toBe('べるもら 新宿西口店 ご予約 (1名)');
  expect(notes).toMatch(/\/maps\?q=35\.6,139\.6&hl=es&z=15&amp;output=embed$/);

  const [freed] = mapPushWarningData({ reservations: reservation.reservations });
  expect(freed.end_datetime).toBe('2027-01-06 26:30:00');
  expect(mapPushWarningData({})).toEqual([]);
});

it('finds the course, and the price of a menu with the options that stay', () => {
  const menus = [
    { treatment_time_body: 45, product_id_body: 1, total_price: 3000 },
    { treatment_time_body: '60', product_id_body: 2, total_price: '3980' },
  ];
  expect(mainProduct(person({ reservation_products: [option, body] }))).toBe(23101060);
  expect(premiumMattressProduct([person()], [menus])).toBe(2);
  expect(premiumMattressProduct([person()], [])).toBeNull();
  expect(withBookedOptions(menus, person()).map((menu) => menu.total_price)).toEqual([3380, 4360]);
});

it('shares the page of the shop', () => {
  expect(shareMessage(read().shop)).toMatch(
    /^べるもら「 {2}新宿西口店 」の情報をべるもらHPでチェック http.*\/usr\/shop\/detail\/1301$/,
  );
});
