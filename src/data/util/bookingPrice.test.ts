import { confirmBooking } from '@/data/api/booking';
import { getReservationDetail } from '@/data/api/reservations';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import '@/data/store/store';

import { changePriceQuestion, priceText, readBookingPrice } from './bookingPrice';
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
    reservations: [{ ...first, if_use_premium_mattress: 1 }, second],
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
  expect(priceText(price, {}, 0)).toBe(`${(paid[0] + paid[1]).toLocaleString('en')} 円`);
});
