import { confirmBooking } from '@/data/api/booking';
import { getReservationDetail } from '@/data/api/reservations';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import '@/data/store/store';

import { changePriceQuestion, priceText, readBookingPrice, runnersNote } from './bookingPrice';
import { productsById, sendUpdate, updateBody, updateEntry } from './reservationUpdate';

test.each([
  ['as it is', 60, {}],
  ['longer, with the mattress that was booked', 90, { product_ids: { 1: '23101090' } }],
])('what a change is said to cost is what it costs: %s', async (_, treatment_minutes, changes) => {
  await signIn();
  const { dataApiConfirmBooking: body } = chosenTime(2);
  const [first, second] = body.reservations;
  const made = await confirmBooking({
    ...body,
    reservations: [
      { ...first, if_use_premium_mattress: 1 },
      { ...second, if_use_university_option: 1 },
    ],
  });
  const read = async () => (await getReservationDetail(made!.data.reservations![0].id))!.data;
  const detail = await read();
  const entries = detail.reservations!.map((person) =>
    updateEntry(person, {
      reservation_products: person.reservation_products,
      product_ids: productsById(person.reservation_products),
      ...changes,
    }),
  );
  const update = updateBody(detail, entries, { treatment_minutes });
  const price = await readBookingPrice(changePriceQuestion(update));
  await sendUpdate(update);
  const paid = (await read()).reservations!.map((one) => Number(one.total_amount_of_price));
  expect(runnersNote(update.reservations)).toContain('に380円');
  const withoutNote = paid[0] + paid[1] - 380;
  expect(priceText(price, {}, 0)).toBe(`${withoutNote.toLocaleString('en')} 円`);
});

test('foot care for runners that is a product is in the price already', () => {
  const line = { product_id: 29900009, if_use_university_option: 1 };
  const entry = { if_use_university_option: 1, reservation_products: [line] };
  const noteFor = (product_ids: Record<string, string>) => runnersNote([{ ...entry, product_ids }]);
  expect(noteFor({ 1: '23101060', 2: '29900009' })).toBeUndefined();
  expect(noteFor({ 1: '23101060' })).toContain('に380円');
});
