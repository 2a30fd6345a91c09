import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { backend } from '@/testing/backend';
import { press } from '@/testing/hands';

import { ListAdditionalOptions } from './ListAdditionalOptions';
import type { OptionsProps } from './useTrialOptions';

const PATH = 'treatment_menu/get_trial_option_of_shop.json';
const bodyCourses = [30, 45, 60, 90].map((minutes) => ({
  id: `231010${minutes}`,
  treatment_minutes: minutes,
}));
const footCourses = [{ id: '23102015', treatment_minutes: 15 }];

const onChange = jest.fn();
const list = (props: Partial<OptionsProps> = {}) => (
  <Provider store={store}>
    <ListAdditionalOptions
      from="Booking"
      params={{ shop_id: 43, target_date: '2027-01-08', treatment_minutes: 60 }}
      listAvailableCoursesMinutes={bodyCourses}
      listAvailableCoursesMinutesFoot={footCourses}
      onChange={onChange}
      {...props}
    />
  </Provider>
);
const MASK = '温熱アイマスク';
const HEAD = 'ヘッドほぐし 15分';
const STRETCH = '全身ストレッチ体験 30分';
const turn = (name: string, isOn: boolean) =>
  fireEvent(screen.getByLabelText(name), 'valueChange', isOn);
const last = () => onChange.mock.lastCall?.[0];

beforeEach(() => onChange.mockClear());

test('each switch tells what the choice means, and covers what does not go with it', async () => {
  const { rerender } = await render(list());
  await screen.findByText(MASK);
  expect(last()).toMatchObject({ isMattressShown: false, products: {} });

  await turn(HEAD, true);
  expect(last()).toMatchObject({
    products: { 23103015: 23103015, 23101045: 23101045 },
    query: '&option_ids[]=7',
  });
  expect(screen.getByLabelText(STRETCH)).toBeDisabled();
  expect(screen.getByLabelText(MASK)).toBeEnabled();

  await rerender(list({ useMassageFoot: true }));
  expect(last().products).toEqual({ 23103015: 23103015, 23101030: 23101030, 23102015: 23102015 });
  expect(await backend.requests(PATH)).toHaveLength(1);
});

test('nothing is chosen while the options for another length cannot be had', async () => {
  const { rerender } = await render(list());
  await screen.findByText(MASK);
  await turn(HEAD, true);
  await backend.next(PATH, { status: 500 });
  await rerender(
    list({ params: { shop_id: 43, target_date: '2027-01-08', treatment_minutes: 90 } }),
  );
  await waitFor(async () => expect(await backend.requests(PATH)).toHaveLength(2));
  expect(last()).toMatchObject({ products: {}, query: '', isMattressShown: true });
  expect(screen.getByText('追加オプション')).toBeOnTheScreen();
  expect(screen.queryByText(MASK)).toBeNull();

  // A shop without options has no list of them.
  await backend.next(PATH, { body: { data: null } });
  await press('もう一度読み込む');
  await waitFor(() => expect(last()).toMatchObject({ isKnown: true }));
});

const option = (id: number, treatment_minutes: number | null) => ({
  id,
  name: `${id}`,
  is_combined: 1,
  select_items: [{ product_id: id, treatment_minutes }],
});

test('of what was chosen for a longer treatment stays what there is time for', async () => {
  const data = [option(1, 15), option(2, 15), option(3, 15), option(4, null)];
  await backend.next(PATH, { body: { data } });
  const params = { shop_id: 43, target_date: '2027-01-08', treatment_minutes: 30 };
  await render(list({ params, chosenBefore: [1, 2, 3, 4] }));
  await screen.findByText('1');
  expect(last()).toMatchObject({ chosenIds: [1, 2, 4] });
});

test('a reservation shows its own options, and keeps what else is booked when they are changed', async () => {
  const lines = { 29900002: null, 23101045: 45, 23104015: 15 };
  const reservation_products = Object.entries(lines).map(([product_id, treatment_minutes]) => ({
    product_id,
    treatment_minutes,
  }));
  await render(list({ from: 'Modify', reservations: { reservation_products } }));
  await screen.findByText(MASK);
  expect(screen.getByLabelText(MASK).props.value).toBe(true);
  expect(last()).toMatchObject({ isChanged: false, products: {} });
  await turn(MASK, false);
  expect(last()).toMatchObject({ isChanged: true });
  expect(Object.keys(last().products)).toEqual(['23101045', '23104015']);
  await turn(HEAD, true);
  expect(Object.keys(last().products)).toEqual(['23101030', '23103015', '23104015']);
  await turn(HEAD, false);
  await turn(MASK, true);
  expect(last()).toMatchObject({ isChanged: false });
});

test('what was switched holds for another length, and says so when it has no room there', async () => {
  const reservation_products = [
    { product_id: 23101045, treatment_minutes: 45 },
    { product_id: 23103015, treatment_minutes: 15 },
  ];
  const at = (treatment_minutes: number) =>
    list({
      from: 'Modify',
      reservations: { reservation_products },
      params: { shop_id: 43, target_date: '2027-01-08', treatment_minutes },
    });
  const { rerender } = await render(at(60));
  await screen.findByText(MASK);
  await turn(HEAD, false);
  await turn(MASK, true);
  await rerender(at(30));
  await waitFor(() =>
    expect(last()).toMatchObject({
      products: { 23101030: '23101030', 29900002: '29900002' },
      losesMenu: false,
    }),
  );

  await rerender(at(60));
  await screen.findByText(STRETCH);
  await turn(MASK, false);
  await turn(STRETCH, true);
  expect(last()).toMatchObject({ losesMenu: false });
  await rerender(at(30));
  await waitFor(() => expect(last()).toMatchObject({ isKnown: true, losesMenu: true }));
});

test('no press switches another option on, also where one had no room', async () => {
  await backend.next(PATH, { body: { data: [option(1, 15), option(2, 30)] }, times: 3 });
  const at = (treatment_minutes: number) =>
    list({
      from: 'Modify',
      reservations: { reservation_products: [{ product_id: 23101060, treatment_minutes: 60 }] },
      params: { shop_id: 43, target_date: '2027-01-08', treatment_minutes },
    });
  const { rerender } = await render(at(60));
  await screen.findByText('1');
  await turn('1', true);
  await turn('2', true);
  await rerender(at(30));
  await waitFor(() => expect(last()).toMatchObject({ isKnown: true, chosenIds: [1] }));
  await turn('1', false);
  expect(last()).toMatchObject({ chosenIds: [] });
  await rerender(at(60));
  await waitFor(() => expect(last()).toMatchObject({ isKnown: true, chosenIds: [] }));
});

test('an option that leaves no time for the feet says so', async () => {
  const reservation_products = [23101030, 23102030].map((product_id) => ({
    product_id,
    treatment_minutes: 30,
  }));
  await render(list({ from: 'Modify', reservations: { reservation_products } }));
  await screen.findByText(MASK);
  await turn(MASK, true);
  expect(last()).toMatchObject({ losesMenu: false });
  await turn(MASK, false);
  await turn(STRETCH, true);
  expect(last()).toMatchObject({ losesMenu: true });
});

test('in the shortest treatment the feet give way to the body, and the options stay', async () => {
  const reservation_products = [
    { product_id: 23101045, treatment_minutes: 45 },
    { product_id: 23102015, treatment_minutes: 15 },
    { product_id: 29900002, treatment_minutes: null },
  ];
  const params = { shop_id: 43, target_date: '2027-01-08', treatment_minutes: 15 };
  await render(list({ from: 'Modify', reservations: { reservation_products }, params }));
  await screen.findByText(MASK);
  const products = { 23101015: 23101015, 29900002: 29900002 };
  expect(last()).toMatchObject({ isChanged: false, losesMenu: true });
  expect(last().products).toEqual(products);
  await turn(MASK, false);
  expect(last().products).toEqual({ 23101015: 23101015 });
});
