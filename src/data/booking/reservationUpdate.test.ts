import { dispatch, getState } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { getReservationDetail } from '@/data/api/reservations';
import {
  clearAllDataStack,
  getDataReservationDetail,
  updateAccountSettingAction,
} from '@/data/store/actions/stack';
import { selectReservationDetail } from '@/data/store/selectors';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import type { ReservationDetail } from '@/types/reservation';
import '@/data/store/store';

import {
  accountFields,
  afterUpdate,
  changeReservation,
  couponsFor,
  productsByCategory,
  sendUpdate,
  updateBody,
  updateEntry,
} from './reservationUpdate';

const DETAIL = 'treatment_menu/tm_get_reservation_detail';
const UPDATE = 'reservations/reservation_update';

test.each([
  [
    'by category, in its order',
    [
      [23102, 23102015],
      ['23101', 23101060],
    ],
    { 23101: '23101060', 23102: '23102015' },
  ],
  [
    'a second option of a category stays',
    [
      [299, 29900001],
      [299, 29900002],
    ],
    { 299: '29900001', 29900002: '29900002' },
  ],
  ['without a category', [[undefined, 29900003]], { 29900003: '29900003' }],
])('products: %s', (_, lines, ids) => {
  const products = lines.map(([category_id, product_id]) => ({ category_id, product_id }));
  expect(productsByCategory(products)).toEqual(ids);
});

test('the body says of a reservation what the server said', () => {
  const detail: ReservationDetail = {
    reservations: [
      {
        reservation_id: '7',
        mst_shop_id: 41 as never,
        treatment_start_datetime: '2024-05-01 25:30:00',
        reservation_products: [
          { product_id: 23101060, category_id: 23101, treatment_minutes: 60 },
          { product_id: 29900001, category_id: 299, treatment_minutes: null },
        ],
        is_subscriber: 'true',
        if_receive_mail_magazine: 'false',
        if_use_premium_mattress: true,
        reward_items: [
          { reward_item_id: 1, is_applicable_to_total_number_of_treatment_minutes: '0' },
          { reward_item_id: 2, is_applicable_to_total_number_of_treatment_minutes: 1 },
        ],
      },
    ],
  };
  const entries = (detail.reservations ?? []).map((person) => updateEntry(person));
  const body = updateBody(detail, entries);
  expect(body).toMatchObject({
    target_date: '2024-05-01',
    reservation_start_time: '25:30',
    max_pax: '1',
    treatment_minutes: 60,
    reservations: [{ is_subscriber: 1, if_receive_mail_magazine: 0, if_use_premium_mattress: 0 }],
  });
  const items = body.reservations[0].reward_items ?? [];
  expect(items.map(({ product_id }) => product_id)).toEqual([['29900001', '23101060'], undefined]);

  const updated = afterUpdate(detail, body, { data: [{ reservation_id: 7, modified: 'new' }] });
  expect(updated.reservations?.[0].modified).toBe('new');
  expect(couponsFor([], '')).toEqual([]);
});

test('a wish for quiet stays until the account says something else', () => {
  const wish = () => accountFields({ if_want_to_have_conversation: 'LEAST' });
  dispatch(clearAllDataStack());
  expect(wish()).toMatchObject({ if_want_to_have_conversation: 'LEAST' });
  dispatch(updateAccountSettingAction([]));
  expect(wish()).toMatchObject({ if_want_to_have_conversation: 'DOES_NOT_MATTER' });
});

describe('a change', () => {
  const stored = () => selectReservationDetail(getState()).reservations ?? [];
  let id: number | string;

  beforeEach(async () => {
    await signIn();
    const answer = await confirmBooking(chosenTime(2).dataApiConfirmBooking);
    id = answer!.data.reservations![0].id;
    dispatch(getDataReservationDetail({}));
  });

  test('is stored with the stamps that the next one needs', async () => {
    await changeReservation(id, {
      person: () => ({ strength_of_pressure: 'SOFTEST' }),
      body: () => ({ comment: '腰を中心に' }),
    });
    await changeReservation(id, { person: () => ({ strength_of_pressure: 'HARDEST' }) });
    expect(stored().map((person) => person.strength_of_pressure)).toEqual(['HARDEST', 'HARDEST']);

    const { data } = (await getReservationDetail(id))!;
    expect(data.reservations?.map(({ modified }) => modified)).toEqual(
      stored().map(({ modified }) => modified),
    );
    expect(data.reservations?.[0]).toMatchObject({
      message_to_shop: '腰を中心に',
      strength_of_pressure: 'HARDEST',
    });
  });

  test('keeps the menus that the screen has read, and sends the coupons that are chosen there', async () => {
    const { data } = (await getReservationDetail(id))!;
    const menus = [{ total_price: 3980 }];
    const reward_items = [{ reward_item_id: 3000101 }];
    const reservations = data.reservations?.map((one) => ({
      ...one,
      menu_common: menus,
      reward_items,
    }));
    dispatch(getDataReservationDetail({ ...data, reservations }));
    await backend.next(DETAIL, {
      body: { ...data, reservations: data.reservations?.map(({ menu_common, ...one }) => one) },
    });
    await changeReservation(id, { person: () => ({}) });
    expect(stored()[0].menu_common).toEqual(menus);
    const [{ body }] = await backend.requests(UPDATE);
    expect(body).toMatchObject({ reservations: [{ reward_items }, { reward_items: [] }] });
  });

  test('keeps the coupon that the server has not dropped', async () => {
    const { data } = (await getReservationDetail(id))!;
    const reward_items = [{ reward_item_id: 3000101 }, { reward_item_id: 3000107 }];
    const reservations = data.reservations?.map((one) => ({ ...one, reward_items }));
    dispatch(getDataReservationDetail({ ...data, reservations }));
    await backend.next(UPDATE, { body: { data: [{ reservation_id: id, reward_error: true }] } });
    const rewards = reward_items.map(({ reward_item_id }, usable) => ({
      id: reward_item_id,
      usable,
      is_applicable_to_total_number_of_treatment_minutes: 0,
    }));
    await backend.next('sco_list_coupons', { body: { data: { rewards } } });
    await changeReservation(id, { person: () => ({}) });
    expect(stored()[0].reward_items).toEqual([{ reward_item_id: 3000107 }]);
  });

  test('whose answer is lost is looked up, and never told as done when it is not', async () => {
    const move = () =>
      changeReservation(id, {
        person: () => ({}),
        body: () => ({ reservation_start_time: '16:00' }),
      });
    // The request doesn't reach the server.
    await backend.next(UPDATE, { fail: 'cut' });
    await expect(move()).rejects.toThrow('予約は変更されていません');
    // The server does it, and its answer doesn't reach the phone.
    await backend.next(UPDATE, { fail: 'cut', isDone: true });
    expect(await move()).not.toHaveProperty('droppedCoupons');
    expect(await backend.requests(UPDATE)).toHaveLength(2);
    const { data } = (await getReservationDetail(id))!;
    expect(data.reservations?.[0].treatment_start_datetime).toContain('16:00');
    expect(stored()[0].modified).toBe(data.reservations?.[0].modified);
  });

  test('that the browser has sent twice is done, though the second one was refused', async () => {
    const refused = { status: 400, body: { ErrorDetail: 'ほかの画面で変更されています。' } };
    await backend.next(UPDATE, { ...refused, isDone: true });
    const strength = { person: () => ({ strength_of_pressure: 'HARDEST' }) };
    expect(await changeReservation(id, strength)).not.toHaveProperty('droppedCoupons');

    // Somebody else's change comes between the read and the update.
    const { data } = (await getReservationDetail(id))!;
    await changeReservation(id, { person: () => ({}), body: () => ({ comment: '静かに' }) });
    const [first, second] = data.reservations!.map((person) => updateEntry(person));
    const reward_items = [{ reward_item_id: 3000101 }];
    await expect(
      sendUpdate(updateBody(data, [{ ...first, reward_items }, second])),
    ).rejects.toMatchObject({ status: 400 });
  });

  test("of somebody else's is not taken for the one whose answer is lost", async () => {
    const { data } = (await getReservationDetail(id))!;
    const reservations = data.reservations?.map((one) => ({ ...one, modified: 'by the shop' }));
    await backend.next(DETAIL, { body: data });
    await backend.next(DETAIL, { body: { ...data, reservations } });
    await backend.next(UPDATE, { fail: 'cut' });
    const product_ids = { 23101: '23101045', 23102: '23102015' };
    await expect(changeReservation(id, { person: () => ({ product_ids }) })).rejects.toThrow(
      '予約は変更されていません',
    );
  });

  test('sends nothing when the reservation cannot be read', async () => {
    await backend.next(DETAIL, { status: 500, body: {} });
    await expect(changeReservation(id, { person: () => ({}) })).rejects.toMatchObject({
      status: 500,
    });
    expect(await backend.requests(UPDATE)).toEqual([]);
    expect(stored()).toEqual([]);
  });
});
