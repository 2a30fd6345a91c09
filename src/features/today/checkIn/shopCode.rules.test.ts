import { setNow } from '@/platform/clock';
import type { IncomingReservation } from '@/types/reservation';

import { arrivalAt, shopNoOf } from './shopCode.rules';

test.each([
  ['https://shop.example/?shop=1301', '1301'],
  ['https://shop.example/?shop=1301&x=1', '1301'],
  ['velmora://launch_app?from_shop=0041#counter', '0041'],
  // A second "?" or another address inside could carry the customer's token away.
  ['https://shop.example/?shop=13/../x', undefined],
  ['https://shop.example/?shop=%31301', undefined],
  ['https://shop.example/?shop=', undefined],
  ['https://shop.example/1301', undefined],
  ['4901234567894', undefined],
  ['', undefined],
])('the shop of the code "%s" is %s', (text, shopNo) => {
  expect(shopNoOf(text)).toBe(shopNo);
});

const at = (shop_no: string | number, time: string, more: Partial<IncomingReservation> = {}) => ({
  shop_no: shop_no as string,
  start_datetime: time,
  reservation_status: 'RESERVED',
  ...more,
});
const here = (time: string) => at('1301', `2027-01-06 ${time}:00`);
const there = (time: string) => at('1302', `2027-01-06 ${time}:00`);

test.each<[string, IncomingReservation[], string]>([
  ['in ten minutes', [here('10:12')], 'open'],
  ['nine minutes late', [here('09:53')], 'open'],
  ['in twenty minutes', [here('10:22')], 'early'],
  ['after midnight', [at('1301', '2027-01-07 01:30:00')], 'early'],
  ['twenty minutes late', [here('09:42')], 'late'],
  ['late, and again in the evening', [here('09:42'), here('18:00')], 'early'],
  ['tomorrow', [at('1301', '2027-01-07 10:00:00')], 'none'],
  ['checked in already', [{ ...here('10:00'), reservation_status: 'CHECKED_IN' }], 'none'],
  ['at another shop now', [there('10:12')], 'elsewhere'],
  ['at another shop now, here later', [there('10:12'), here('12:00')], 'elsewhere'],
  ['at both shops now', [there('10:05'), at(1301, '2027-01-06 10:12:00')], 'open'],
  ['at another shop later', [there('12:00')], 'none'],
  ['nowhere', [], 'none'],
])('reserved %s', (_, reservations, kind) => {
  setNow('2027-01-06T10:02:00');
  expect(arrivalAt('1301', reservations).kind).toBe(kind);
});
