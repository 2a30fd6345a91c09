/*
 * Plays whole booking stories through the HTTP API: booking, changing, cancelling, waiting for a
 * time, coupons, password codes and access. The helpers build requests for one shop and day, and
 * tests override only what matters to them. Start times are asked from the server instead of being
 * fixed, so most stories run sign-in, free time, booking and then the step under test. Ids and
 * modified stamps from one answer feed the next request, which makes the order of calls essential.
 */
import { signIns } from './customers';
import { ask } from './testClient';

/**
 * The shared day of the stories. Shop 41 needs at least one red time on it, or firstTime finds no
 * group and fails.
 */
const DATE = '2027-01-08';

/**
 * GET puts the values into the query string, where they all become text; POST sends them as the
 * body. An empty token means a guest. URLSearchParams would join an array with commas, so lists
 * need a query built by hand.
 */
const call = (method: 'GET' | 'POST', path: string, values: Record<string, any> = {}, token = '') =>
  method === 'GET'
    ? ask<any>(method, `/api/v2/${path}?${new URLSearchParams(values)}`, undefined, token)
    : ask<any>(method, `/api/v2/${path}`, values, token);

/**
 * Signs in as the plain customer unless another one is passed, and returns the token that call
 * expects last.
 */
const signIn = async ({ email, password } = signIns.plain): Promise<string> => {
  const { body } = await call('POST', 'customers/login.json', { Customer: { email, password } });
  return body.AuthCustomer.access_token;
};

const shop = { shop_id: '41', target_date: DATE, treatment_minutes: '60' };
/**
 * The choices of one guest. The products belong to the 60 minutes in shop, so a test that changes
 * the length changes them as well.
 */
const person = {
  nomination_type: 'MALE',
  therapist_id: '',
  if_use_premium_mattress: 1,
  product_ids: { 23101: '23101045', 23102: '23102015' },
};
/**
 * A booking for one person at 15:00 unless overridden. For a group, max_pax and reservations have
 * to be changed together.
 */
const order = (values = {}) => ({
  ...shop,
  reservation_start_time: '15:00',
  max_pax: 1,
  reservations: [person],
  ...values,
});
/**
 * Takes the first start where the full 60 minutes fit with a male therapist; red stands for the
 * chosen length, and the times in a group ascend. It asks for one person only, and the group tests
 * use the same start.
 */
const firstTime = async () => {
  const { body } = await call('GET', 'treatment_menu/get_all_times_of_shop', {
    ...shop,
    'reservations[0][nomination_type]': 'MALE',
  });
  return body.data.find((one: any) => one.color === 'red').time[0] as string;
};

it('books at the price of the confirmation and refuses a stale change', async () => {
  const token = await signIn();
  const reservation_start_time = await firstTime();
  // The same choices as in person, in the form the price route reads. If one side changes, the
  // other has to follow, or the totals compared below differ.
  const price = await call('GET', 'reservations/get_total_price_booking', {
    ...shop,
    massage_foot: '15',
    'reservations[0][if_use_premium_mattress]': '1',
    'reservations[0][nomination_type]': 'MALE',
  });
  const booked = await call(
    'POST',
    'reservations/confirm_booking.json',
    order({ reservation_start_time }),
    token,
  );
  const { id } = booked.body.reservations[0];
  const read = () =>
    call('GET', 'treatment_menu/tm_get_reservation_detail', { reservation_id: String(id) }, token);
  const [before] = (await read()).body.reservations;
  // The price route answers with finished text, so the stored number is formatted the same way,
  // with a comma for thousands and the currency after it.
  expect(`${before.total_amount_of_price.toLocaleString('en')} 円`).toBe(price.body.data);

  // Carries the modified stamp read before the change, which the server uses to tell whether the
  // reservation is still as the customer saw it.
  const change = {
    ...order({ reservation_start_time, comment: '右肩をお願いします。' }),
    reservations: [{ ...person, reservation_id: id, modified: before.modified }],
  };
  const update = () => call('POST', 'reservations/reservation_update', change, token);
  // The same body is sent twice. The first update goes through and renews the stamp, so the second
  // one arrives with an old stamp and is refused.
  expect((await update()).status).toBe(200);
  expect((await update()).body.ErrorDetail).toContain('ほかの画面で変更されています');
  expect((await read()).body.reservations[0].message_to_shop).toBe('右肩をお願いします。');
});

it('tells home visits their own length and refuses one that is too long', async () => {
  const { body: found } = await call('GET', 'shops/get_pos_shop.json', { shop_no: '1390' });
  const visit = { ...shop, shop_id: found.PosMstShop.id, nomination_type: 'NONE' };
  const { body: times } = await call('GET', 'treatment_menu/get_all_times_of_shop', visit);
  // Red compares with the length after the shop's own rule has been applied, so a red group can
  // have 90 minutes although 60 were requested.
  const [group] = times.data.filter((one: any) => one.color === 'red');
  const verify = (treatment_minutes: string) =>
    call('GET', 'reservations/verify_reservation_time', {
      ...visit,
      treatment_minutes,
      reservation_start_time: group.time[0],
    });

  expect(group.treatment_minutes).toBe(90);
  // A request for 60 is raised to the 90 of this shop, while 120 is refused instead of being cut
  // down.
  expect((await verify('60')).body.data.reservableTimeItem.treatment_minutes).toBe(90);
  expect(await verify('120')).toMatchObject({ status: 400 });
});

it('accepts a code once for each mail', async () => {
  const { email } = signIns.plain;
  const send = () => call('POST', 'customers/reissue_password.json', { Customer: { email } });
  const check = async () => {
    const Customer = { email, reset_password_key: '1234' };
    return (await call('POST', 'customers/code_auth.json', { Customer })).status;
  };
  // No mail has been sent yet, so even the right code is refused.
  expect(await check()).toBe(400);
  await send();
  // The calls run one after the other: the first check uses the code up and the second fails. A
  // new mail makes the same code valid again.
  expect([await check(), await check()]).toEqual([200, 400]);
  await send();
  expect(await check()).toBe(200);
});

it('offers a waiting customer the time that another one gives back', async () => {
  const [booker, waiter] = [await signIn(), await signIn(signIns.royal)];
  const { body: list } = await call('GET', 'reservations/available/therapists.json', shop);
  // One named therapist is needed, because only then does a single booking fill the time for the
  // waiting customer.
  const therapist_id = list.nomination_list.at(-1).therapist_id;
  const nomination = { nomination_type: 'PERSONAL', therapist_id };
  const { body: times } = await call('GET', 'treatment_menu/get_all_times_of_shop', {
    ...shop,
    'reservations[0][nomination_type]': 'PERSONAL',
    'reservations[0][therapist_id]': therapist_id,
  });
  const reservation_start_time = times.data.find((one: any) => one.color === 'red').time[0];
  const booked = await call(
    'POST',
    'reservations/confirm_booking.json',
    order({ reservation_start_time, reservations: [{ ...person, ...nomination }] }),
    booker,
  );
  // therapist_id has to follow the spread of nomination to replace the single id with a list. With
  // no end time, the wish is for exactly the booked start.
  const wish = {
    ...shop,
    ...nomination,
    therapist_id: `${therapist_id},1`,
    reservation_start_time,
    number_of_customers: 1,
  };
  await call('POST', 'reservations/add_reservation_waiting.json', wish, waiter);
  const offers = async () =>
    (await call('GET', 'reservations/get_popup_reservation_waiting/', {}, waiter)).body.data;
  // Shows that the offer below comes from the cancellation. It also needs therapist 1 to be
  // unavailable at this start.
  expect(await offers()).toEqual([]);

  const { id } = booked.body.reservations[0];
  await call('POST', 'reservations/reservation_cancel', { reservation_id: id }, booker);
  // The offer names the time given back and repeats the list of therapists as it was wished.
  expect(await offers()).toMatchObject([
    { reservation_start_time, therapist_id: `${therapist_id},1` },
  ]);
});

it('lets companions stay away one by one, and cancels all with the one who booked', async () => {
  const token = await signIn();
  const reservation_start_time = await firstTime();
  // Without a nomination, so that three people do not all need a male therapist at the same time.
  const persons = [person, person, person].map((one) => ({ ...one, nomination_type: 'NONE' }));
  const group = order({ reservation_start_time, max_pax: 3, reservations: persons });
  const { body } = await call('POST', 'reservations/confirm_booking.json', group, token);
  const [first, second] = body.reservations;
  const cancel = async ({ id }: { id: number }) =>
    (await call('POST', 'reservations/reservation_cancel', { reservation_id: id }, token)).body.data
      .reservations;
  const left = async () =>
    (await call('GET', 'reservations/get_booking_history', {}, token)).body.map(
      (one: any) => one.number_of_customers,
    );
  // Cancelling a companion removes one reservation and leaves a party of 2. Cancelling the first
  // person then takes the remaining two, and the history is empty.
  expect(await cancel(second)).toHaveLength(1);
  expect(await left()).toEqual([2]);
  expect(await cancel(first)).toHaveLength(2);
  expect(await left()).toEqual([]);
});

it('releases a coupon when the treatment becomes too short for it', async () => {
  const token = await signIn();
  const reservation_start_time = await firstTime();
  const reward_items = [{ reward_item_id: 3000101 }];
  const path = 'reservations/confirm_booking.json';
  const first = order({ reservation_start_time, reservations: [{ ...person, reward_items }] });
  const { id } = (await call('POST', path, first, token)).body.reservations[0];
  const detail = { reservation_id: String(id) };
  const read = async () =>
    (await call('GET', 'treatment_menu/tm_get_reservation_detail', detail, token)).body
      .reservations[0];
  const before = await read();
  expect(before.reward_items).toMatchObject([{ unit: 2, value: 500 }]);

  // Drops the second product along with 15 of the 60 minutes but still sends the coupon. modified
  // has to come from the last read, or the change would be refused as stale before the coupon
  // matters.
  const shorter = {
    ...person,
    product_ids: { 23101: '23101045' },
    reservation_id: id,
    modified: before.modified,
    reward_items: before.reward_items,
  };
  const change = order({
    reservation_start_time,
    treatment_minutes: 45,
    reservations: [shorter],
  });
  const { body } = await call('POST', 'reservations/reservation_update', change, token);
  // The change itself succeeds; the lost coupon is reported by a flag on the reservation.
  expect(body.data[0].reward_error).toBe(true);
  // Accepts a missing list as well as an empty one.
  expect((await read()).reward_items ?? []).toEqual([]);
});

it('takes at the counter the coupons that it offers to two who come together', async () => {
  const token = await signIn();
  const reservation_start_time = await firstTime();
  const reservations = [person, { ...person, nomination_type: 'NONE' }];
  const booking = order({ reservation_start_time, max_pax: 2, reservations });
  const { body } = await call('POST', 'reservations/confirm_booking.json', booking, token);
  const reservation_id = String(body.reservations[0].id);
  const { body: checkOut } = await call(
    'GET',
    'orders/get_order_checkout',
    { reservation_id },
    token,
  );
  const { order_id, product_id } = checkOut.data;
  // Repeats product_id[] once per product, which call cannot do from a plain object.
  const products = product_id.map((product: string) => `product_id[]=${product}`).join('&');
  const list = await ask<any>(
    'GET',
    `/api/v2/sco_list_coupons?${products}&target_date=${DATE}`,
    undefined,
    token,
  );
  const offered = list.body.data.rewards.filter((one: any) => one.usable);
  // Each person has 60 minutes, too short alone for a coupon from 90 minutes. It is offered
  // because the two together make 120.
  expect(offered.map((one: any) => one.name)).toContain('90分以上で1,000円引き');
  // All usable coupons are sent at once, so the check has to accept the whole offer, not just one
  // of them.
  const rewards = offered.map((one: any) => ({ reward_item_id: one.id }));
  expect(await call('POST', 'sco_validate_coupons', { order_id, rewards }, token)).toMatchObject({
    status: 200,
  });
});

it('shows a reservation only to its customer', async () => {
  const token = await signIn();
  const reservation_start_time = await firstTime();
  const path = 'reservations/confirm_booking.json';
  const { body } = await call('POST', path, order({ reservation_start_time }), token);
  const reservation_id = String(body.reservations[0].id);
  // Tried as a guest and as another signed-in customer. Both get 400 for reading and for
  // cancelling, the same status for either kind of stranger.
  for (const other of ['', await signIn(signIns.royal)]) {
    const read = await call(
      'GET',
      'treatment_menu/tm_get_reservation_detail',
      { reservation_id },
      other,
    );
    const cancel = await call('POST', 'reservations/reservation_cancel', { reservation_id }, other);
    expect([read.status, cancel.status]).toEqual([400, 400]);
  }
});

// No token and a dead token are different cases: a guest gets an empty list, while a token that no
// longer works gets 401, so the app can notice that the session is over.
it.each([
  ['a guest', '', 200, []],
  ['a dead token', 'at-90001-1', 401, { ErrorTitle: 'エラー', ErrorDetail: 'Unauthorized' }],
])('answers %s with %s', async (_who, token, status, body) => {
  expect(await call('GET', 'coupons.json', {}, token)).toEqual({ status, body });
});
