import { signIns } from './customers';
import { ask } from './testClient';

const DATE = '2027-01-08';

beforeEach(() => ask('POST', '/__/reset'));

const call = (
  method: 'GET' | 'POST',
  path: string,
  values: Record<string, any> = {},
  token = '',
) =>
  method === 'GET'
    ? ask<any>(method, `/api/v2/${path}?${new URLSearchParams(values)}`, undefined, token)
    : ask<any>(method, `/api/v2/${path}`, values, token);

const signIn = async ({ email, password } = signIns.plain): Promise<string> => {
  const { body } = await call('POST', 'customers/login.json', { Customer: { email, password } });
  return body.AuthCustomer.access_token;
};

const shop = { shop_id: '41', target_date: DATE, treatment_minutes: '60' };
const person = {
  nomination_type: 'MALE',
  therapist_id: '',
  if_use_premium_mattress: 1,
  product_ids: { 23101: '23101045', 23102: '23102015' },
};
const order = (values = {}) => ({
  ...shop,
  reservation_start_time: '15:00',
  max_pax: 1,
  reservations: [person],
  ...values,
});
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
  expect(before.total_amount_of_price.toLocaleString('en')).toBe(price.body.data);

  const change = {
    ...order({ reservation_start_time, comment: '右肩をお願いします。' }),
    reservations: [{ ...person, reservation_id: id, modified: before.modified }],
  };
  const update = () => call('POST', 'reservations/reservation_update', change, token);
  expect((await update()).status).toBe(200);
  expect((await update()).body.ErrorDetail).toContain('ほかの画面で変更されています');
  expect((await read()).body.reservations[0].message_to_shop).toBe('右肩をお願いします。');
});

it('shows a reservation only to its customer', async () => {
  const token = await signIn();
  const reservation_start_time = await firstTime();
  const path = 'reservations/confirm_booking.json';
  const { body } = await call('POST', path, order({ reservation_start_time }), token);
  const reservation_id = String(body.reservations[0].id);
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

it.each([
  ['a guest', '', 200, []],
  ['a dead token', 'at-90001-1', 401, { ErrorTitle: 'エラー', ErrorDetail: 'Unauthorized' }],
])('answers %s with %s', async (_who, token, status, body) => {
  expect(await call('GET', 'coupons.json', {}, token)).toEqual({ status, body });
});
