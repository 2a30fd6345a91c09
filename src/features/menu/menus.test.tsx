import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { getMenuOfShop } from '@/data/api/menus';
import { getReservationDetail } from '@/data/api/reservations';
import { bookingParams } from '@/data/booking/bookingParams';
import { changePriceQuestion } from '@/data/booking/bookingPrice';
import { updateBody, updateEntry, type UpdateBody } from '@/data/booking/reservationUpdate';
import { setTingHighLoadFlag } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App, openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { Id } from '@/types/base';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ChooseMenuScreen: jest.requireActual('./choose/ChooseMenuScreen').ChooseMenuScreen,
    MenuDetailScreen: jest.requireActual('./detail/MenuDetailScreen').MenuDetailScreen,
    MenuShop: jest.requireActual('./menuShop/MenuShop').MenuShop,
  }),
);

const FEET = 'もみほぐし45分＋足つぼ15分';
const FOR_ALL = /^同行者様含め皆様同じメニューが予約されます/;
const PRODUCTS = [23101045, 23102015];
const MENUS = 'treatment_menu/get_menu_of_shop.json';
const COURSES = 'treatment_menu/tm_available_courses_minutes';
const VERIFY = 'reservations/verify_menu_select_when_reservation';
const UPDATE = 'reservations/reservation_update';

/** Both generations of screens, with what they ask for the price. */
const generations = [
  ['ChooseMenuScreen', 'reservations/compute_total_prices.json'],
  ['MenuShop', 'reservations/get_total_price_booking'],
] as const;
type Generation = (typeof generations)[number][0];

const booking = () =>
  bookingParams({
    shop: { id: 41, no: '1301', record: { shop_name: '新宿西口店' } },
    date: '2027-01-08',
    persons: 2,
    slot: { time: '15:00', treatment_minutes: 60, nomination_type: 'FEMALE', nomination_fee: 100 },
  });

async function openMenus(name: Generation) {
  const paramConfim = booking();
  await openScreen(name, { ...paramConfim, paramConfim, dataModify: null });
}

/** The update of a reservation for two as it stands. */
async function reservation(products = [23101060]) {
  const { dataApiConfirmBooking: request } = chosenTime(2);
  const product_ids = Object.fromEntries(products.map((id) => [id, String(id)]));
  const [first, second] = request.reservations;
  const reservations = [{ ...first, product_ids }, second];
  const made = await confirmBooking({ ...request, reservations });
  const id = made!.data.reservations![0].id;
  const { data: detail } = (await getReservationDetail(id))!;
  const entries = detail.reservations!.map((person) =>
    updateEntry(person, { reservation_products: person.reservation_products }),
  );
  return { ...updateBody(detail, entries), reservationsID: { id } };
}

async function booked(id: Id) {
  const { data } = (await getReservationDetail(id))!;
  return data.reservations!.map((one) =>
    one.reservation_products!.map(({ product_id }) => product_id),
  );
}

beforeEach(async () => {
  await signIn();
  await render(<App />);
});

describe.each(generations)('%s', (name, price) => {
  test('books a menu for everybody at the price that was shown', async () => {
    const answer = await getMenuOfShop('shop_id=41&target_date=2027-01-08&treatment_minutes=60');
    await backend.next(MENUS, { body: { ...answer!.data, status_code: '200' } });
    // Not every shop has a list of courses.
    await backend.next(COURSES, { body: {}, times: 9 });
    await openMenus(name);
    await press(FEET);
    await idle();
    expect(screen.getByText(FOR_ALL)).toBeOnTheScreen();
    await screen.findAllByText('8,360 円');
    await press('進む');
    await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
    expect(front().params).toMatchObject({
      totalPrice: '8,360 円',
      menuShopInfo: { value: expect.stringMatching(/^もみほぐし45分＋足つぼ15分$/) },
    });
    const person = { product_ids: { 0: PRODUCTS[0], 1: PRODUCTS[1] }, if_use_premium_mattress: 0 };
    const request = front().params.dataApiConfirmBooking;
    expect(request).toMatchObject({ reservations: [person, person] });
    const [{ query }] = await backend.requests(VERIFY);
    expect(query['therapist_ids[]']).toEqual(['FEMALE', 'FEMALE']);
  });

  test('hands on no price that could not be read, nor a menu that is refused', async () => {
    await backend.next(price, { body: { data: null }, times: 9 });
    const ErrorDetail = 'この店舗ではご利用いただけません。';
    await backend.next(VERIFY, { status: 400, body: { ErrorTitle: '予約エラー', ErrorDetail } });
    await openMenus(name);
    await press(FEET);
    expect((await screen.findAllByText('読み込めませんでした')).length).toBeGreaterThan(0);
    await press('進む');
    await screen.findByText(ErrorDetail);
    expect(screen.getByText('エラー')).toBeOnTheScreen();
    await press('OK');
    await press('進む');
    await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
    expect(front().params.totalPrice).toBeUndefined();
  });

  test('leaves a customer alone who goes back while the menu is checked', async () => {
    await openMenus(name);
    await press(FEET);
    await idle();
    const release = await backend.hold(VERIFY, { body: { status: 200 } });
    await press('進む');
    await waitFor(async () => expect(await backend.requests(VERIFY)).toHaveLength(1));
    await act(async () => NavigationHelper.goBack());
    const { place } = front();
    await act(release);
    expect(front().place).toBe(place);
  });

  test('gives the body what a course leaves', async () => {
    const answer = await getMenuOfShop('shop_id=41&target_date=2027-01-08&treatment_minutes=60');
    const { data } = answer!;
    for (const { menu = [] } of data.data.menu_shop!) {
      for (const one of menu) if (one.name === FEET) one.menu_items!.shift();
    }
    await backend.next(MENUS, { body: data, times: 2 });
    // Not from an empty list: it would be booked for the feet alone.
    await backend.next(COURSES, { body: {} });
    await openMenus(name);
    if (name === 'ChooseMenuScreen') {
      expect(screen.getByText('もみほぐし60分')).toBeOnTheScreen();
      expect(screen.queryByText(FEET)).toBeNull();
      await openMenus(name);
    }
    await press(FEET);
    await press('進む');
    await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
    const person = { product_ids: { 0: PRODUCTS[1], 1: PRODUCTS[0] } };
    expect(front().params.dataApiConfirmBooking).toMatchObject({ reservations: [person, person] });
  });

  test("changes one person's menu and nobody else's", async () => {
    const dataModify = { ...(await reservation()), indexTP: 1 };
    await openScreen(name, { paramConfim: null, dataModify });
    expect(screen.queryByText(FOR_ALL)).toBeNull();
    await press(FEET);
    await press('進む');
    await waitFor(() => expect(front().place).toBe('CompleteBooking'));
    expect(front().params).toMatchObject({ reservationsID: dataModify.reservationsID });
    expect(await booked(dataModify.reservationsID.id)).toEqual([[23101060], PRODUCTS]);
  });

  test('shows a change for everybody before it is made', async () => {
    const dataModify = await reservation();
    const runner = { if_use_university_option: 1 as const };
    Object.assign(dataModify.reservations[1], runner);
    await openScreen(name, { paramConfim: null, dataModify, toConfirmUpdate: true });
    await press(FEET);
    await press('プレミアムマットレス');
    await idle();
    await press('進む');
    await waitFor(() => expect(front().place).toBe('ConfirmUpdateBooking'));
    const person = {
      product_ids: { 0: PRODUCTS[0], 1: PRODUCTS[1], 2: 29900001 },
      menu_name: `${FEET}\nプレミアムマットレス`,
      if_use_premium_mattress: 1,
    };
    const dataUpdate = front().params.dataUpdate as UpdateBody;
    expect(dataUpdate).toMatchObject({ reservations: [person, { ...person, ...runner }] });
    // Should the price have been late, it is asked for there: the mattress once.
    expect(changePriceQuestion(dataUpdate)).toContain('reservations[0][if_use_premium_mattress]=0');
    expect(await backend.requests(UPDATE)).toEqual([]);
  });
});

test.each([
  ['ChooseMenuScreen', 'tab', 'セット', 'おすすめ'],
  ['MenuShop', 'radio', /^もみほぐし45分＋足つぼ15分/, /^もみほぐし60分/],
] as const)(
  '%s begins anew when another booking takes its place',
  async (name, role, other, first) => {
    await openMenus(name);
    await pressOn((await screen.findAllByRole(role, { name: other }))[0]);
    await openMenus(name);
    const state = role === 'tab' ? { selected: true } : { checked: true };
    expect(screen.getByRole(role, state)).toHaveAccessibleName(first);
  },
);

test('an option that was given up stays so when the minutes are distributed', async () => {
  const dataModify = { ...(await reservation([23101060, 29900002])), indexTP: 0 };
  await openScreen('ChooseMenuScreen', { paramConfim: null, dataModify });
  const release = await backend.hold('reservations/compute_total_prices.json');
  await press(/^カスタマイズ/);
  await screen.findByText('※このメニューは分数が自動調整されます');
  await pressOn(screen.getByLabelText('閉じる'));
  expect(screen.getByText('もみほぐし60分')).toBeOnTheScreen();
  await act(release);

  await press('温熱アイマスク');
  await press('メニューのカスタマイズ');
  await press('設定する');
  await press('進む');
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
  expect((await booked(dataModify.reservationsID.id))[0]).toEqual([23101060]);
});

test('minutes can be distributed in a shop that has other names for its menus', async () => {
  const answer = await getMenuOfShop('shop_id=41&target_date=2027-01-08&treatment_minutes=60');
  const body = JSON.parse(JSON.stringify(answer!.data).replaceAll('もみほぐし', 'ボディケア'));
  await backend.next(MENUS, { body });
  await openMenus('ChooseMenuScreen');
  await press(/^カスタマイズ/);
  await pressOn(await screen.findByLabelText('足つぼ 増やす'));
  // It waits for the price.
  await waitFor(() => expect(screen.getByRole('button', { name: '設定する' })).toBeEnabled());
  await press('設定する');
  await press('進む');
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  const person = { product_ids: { 0: PRODUCTS[0], 1: PRODUCTS[1] } };
  const request = front().params.dataApiConfirmBooking;
  expect(request).toMatchObject({ reservations: [person, person] });
});

test('the previous order comes back without the discount of that day', async () => {
  const answer = await getMenuOfShop('shop_id=41&target_date=2027-01-08&treatment_minutes=60');
  const { data } = answer!;
  const course = {
    mst_product_id: PRODUCTS[0],
    product_name: 'もみほぐし45分',
    is_available: true,
  };
  const feet = { mst_product_id: PRODUCTS[1], product_name: '足つぼ15分', is_available: true };
  data.data.order = [course, feet, { product_name: '会員割引', price: -300 }];
  await backend.next(MENUS, { body: data });
  await openMenus('ChooseMenuScreen');
  await press(/前回利用/);
  await press('進む');
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  expect(front().params.menuShopInfo).toMatchObject({ value: FEET });
});

test('whoever has a menu that is not listed is told so, also where its mattress is', async () => {
  const dataModify = await reservation([23101045, 23104015, 29900001]);
  await openScreen('MenuShop', { paramConfim: null, dataModify, toConfirmUpdate: true });
  await screen.findByText(/^個別で選択したメニューが解除されます/);
});

test('who comes back to the older screen chooses anew', async () => {
  await openMenus('MenuShop');
  expect(screen.getByText(FOR_ALL)).toBeOnTheScreen();
  await press(FEET);
  // The service has a pause, which reads the menus again.
  for (const app_status of [3, 0]) {
    await act(async () => void dispatch(setTingHighLoadFlag({ app_status })));
  }
  await idle();
  expect(screen.getByRole('radio', { name: new RegExp(`^${FEET}`) })).toBeChecked();
  await press('進む');
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  await act(async () => NavigationHelper.goBack());
  await waitFor(() => expect(screen.getByRole('radio', { name: /^もみほぐし60分/ })).toBeChecked());
});
