import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { bookedShop } from '@/data/shops/bookedShop';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import * as analytics from '@/platform/analytics';
import { setNow } from '@/platform/clock';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';

import type { BookingTodayParams } from './earliest.rules';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    BookingTodayScreen: jest.requireActual('./BookingTodayScreen').BookingTodayScreen,
  }),
);

const TIME = 'treatment_menu/get_first_reservation_time_of_shop';
const THERAPISTS = 'reservations/get_therapists_available';
const LAST = 'therapists/get_last_treatment_therapist.json';
const GO_ON = 'メニュー選択画面へ進む';
const TO_CALENDAR = 'カレンダーで空き時間を見る';
const UPDATE = '条件を更新する';

const dataShop = bookedShop({ id: 41, no: '1301', record: { shop_name: '新宿西口店' } });

const anybody = (therapist_type: string, therapist_name: string) => ({
  therapist_id: null,
  therapist_type,
  therapist_name,
  nomination_fee: 100,
});
const therapist = (therapist_id: number, therapist_name: string, therapist_gender: 1 | 2) => ({
  therapist_id,
  therapist_type: 'PERSONAL' as const,
  therapist_name,
  therapist_gender,
  nomination_fee: 300,
});
const answerTherapists = (male_therapist_count = 1) =>
  backend.next(THERAPISTS, {
    body: {
      nomination_list: [
        anybody('NONE', '指名しない'),
        anybody('MALE', '男性'),
        therapist(5, '佐藤', 1),
        therapist(6, '森', 2),
      ],
      male_therapist_count,
      female_therapist_count: 2,
    },
  });
const earliest = (time: string, more: object = {}) => ({
  body: { data: [{ time, is_online: true, product_id: '23101060', color: 'red', ...more }] },
});
const answerTime = (...values: Parameters<typeof earliest>) =>
  backend.next(TIME, earliest(...values));

const open = async (params: Partial<BookingTodayParams> = {}) => {
  await render(<App />);
  await act(async () => NavigationHelper.navigate('BookingToday', { dataShop, ...params }));
};
const button = (name: string) => screen.getAllByRole('button', { name }).at(-1)!;
const choose = (role: 'radio' | 'button', name: string) =>
  pressOn(screen.getAllByRole(role, { name }).at(-1)!);
const asked = async () => (await backend.requests(TIME)).map(({ query }) => query);
const strip = () =>
  screen
    .getAllByRole('button')
    .map((each) => each.props.accessibilityLabel as string | undefined)
    .filter(Boolean);

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await signIn();
});

test('the time for the therapist whom the customer came for leads into the booking', async () => {
  const sent = jest.spyOn(analytics, 'sendEvent').mockResolvedValue();
  await answerTime('11:10');
  await answerTherapists();
  await backend.next(LAST, { body: { data: therapist(8, '森', 2) } });
  await open({
    tpDefault: therapist(6, '森', 2),
    eventTrackingType: 'reserve_today_complete',
    eventTrackingParam: { shop_id: 41 },
  });
  await screen.findByText('11:10');
  await waitFor(() => expect(strip()).toEqual(['指名しない', '男性', '森', '佐藤', '森']));
  const namesakes = screen.getAllByRole('button', { name: '森' });
  expect(namesakes.map((each) => each.props.accessibilityState.selected)).toEqual([true, false]);
  expect(button(UPDATE)).toBeDisabled();
  expect(await asked()).toMatchObject([
    {
      shop_id: '41',
      target_date: '2027-01-06',
      reservation_start_time: '10:02',
      'reservations[0][nomination_type]': 'PERSONAL',
      'reservations[0][therapist_id]': '6',
    },
  ]);

  await press(GO_ON);
  expect(front()).toMatchObject({
    place: 'ConfirmBooking',
    params: {
      dataApiConfirmBooking: {
        reservation_start_time: '11:10',
        reservations: [{ therapist_id: 6, customer_name: getState().auth.userInfo?.name }],
      },
      eventTrackingType: 'reserve_today_complete',
      eventTrackingParam: { shop_id: 41 },
    },
  });
  expect(sent).toHaveBeenCalledWith(
    'reserve_today_select',
    expect.objectContaining({ customer_id: getState().auth.userInfo?.customer_id }),
  );
  sent.mockRestore();
});

test('other conditions void the time until they have been asked for', async () => {
  await answerTime('11:10');
  await answerTherapists(1);
  await open();
  await screen.findByText('11:10');
  await screen.findByText('佐藤');

  await choose('radio', '3名');
  await choose('radio', '90分');
  expect(screen.getByText('--:--')).toBeOnTheScreen();
  expect(button(GO_ON)).toBeDisabled();

  await choose('button', '指名しない');
  await choose('button', '男性');
  // The only man has been asked for.
  await pressOn((await screen.findAllByText('指名しない'))[0]);
  expect(button('佐藤')).toBeDisabled();
  expect(button('森')).toBeEnabled();

  await answerTime('13:00');
  await press(UPDATE);
  await screen.findByText('13:00');
  expect((await asked()).at(-1)).toMatchObject({
    treatment_minutes: '90',
    number_of_customers: '3',
    'reservations[0][nomination_type]': 'NONE',
    'reservations[2][nomination_type]': 'MALE',
  });
  expect(button(GO_ON)).toBeEnabled();
});

test("a day on a therapist's card goes on with what was chosen here", async () => {
  await open();
  await choose('radio', '90分');
  await pressOn(await screen.findByLabelText('石田さんのカードを見る'));
  await pressOn((await screen.findAllByLabelText(/入店予定あり$/))[0]);
  expect(front()).toMatchObject({
    place: 'CalendarScreenV2',
    params: {
      listTpDefault: [{ therapist_name: '石田' }, {}, {}],
      searchCondition: { treatment_minutes: 90, number_of_customers: 1 },
    },
  });
});

test('whoever goes back takes what was chosen to the shop, if anything', async () => {
  const callBackUpdateParam = jest.fn();
  await open({ callBackUpdateParam });
  await act(async () => NavigationHelper.goBack());
  expect(callBackUpdateParam).not.toHaveBeenCalled();
  await act(async () =>
    NavigationHelper.navigate('BookingToday', { dataShop, callBackUpdateParam }),
  );
  await choose('radio', '90分');
  await choose('radio', '2名');
  await act(async () => NavigationHelper.goBack());
  expect(callBackUpdateParam.mock.calls).toEqual([
    [{ coursesMinutes: { treatment_minutes: 90 }, numberOfCustomers: 2 }],
  ]);
});

test('a time that has come is asked for anew, as on each return', async () => {
  await answerTime('11:10');
  await open();
  await screen.findByText('11:10');
  const release = await backend.hold(TIME, earliest('11:20'));
  await act(async () => setNow('2027-01-06T11:10'));
  expect(screen.queryByText('11:10')).toBeNull();
  expect(button(GO_ON)).toBeDisabled();
  await act(release);
  await screen.findByText('11:20');
  await answerTime('11:15');
  await returnToApp();
  await screen.findByText('11:15');
  expect(button(GO_ON)).toBeEnabled();
  expect(await asked()).toHaveLength(3);
});

test('after midnight the earliest time is asked for by the clock on the wall', async () => {
  setNow('2027-01-07T01:30');
  await backend.next(THERAPISTS, { body: { nomination_list: null } });
  await backend.next(LAST, { body: { data: [] } });
  await open();
  await waitFor(async () =>
    expect(await asked()).toMatchObject([
      { target_date: '2027-01-06', reservation_start_time: '01:30' },
    ]),
  );
  await screen.findByText('本日指名できるセラピストはいません');

  // The next morning others work.
  await answerTherapists();
  await act(async () => setNow('2027-01-07T10:00'));
  await screen.findByText('佐藤');
  expect((await asked()).at(-1)).toMatchObject({ target_date: '2027-01-07' });
});

test('one customer may ask for a man though none is counted', async () => {
  await answerTherapists(0);
  await open();
  await screen.findByText('佐藤');
  expect(button('男性')).toBeEnabled();
  await choose('radio', '2名');
  await choose('button', '指名しない');
  expect(button('男性')).toBeDisabled();
});

test('without a connection it claims nothing, keeps the nomination, and tries again', async () => {
  await backend.next(TIME, { fail: 'cut' });
  await backend.next(THERAPISTS, { status: 500 });
  await open({ tpDefault: therapist(6, '森', 2) });
  await screen.findByText('時間を確認できませんでした');
  await screen.findByText('セラピストを読み込めませんでした');
  expect(screen.getByText('--:--')).toBeOnTheScreen();
  expect(screen.queryByText('空きなし')).toBeNull();
  expect(button('森')).toBeSelected();

  await answerTime('11:10');
  await answerTherapists();
  await press(UPDATE);
  await screen.findByText('11:10');
  await screen.findByText('佐藤');
  expect(button('森')).toBeSelected();
  expect((await asked()).at(-1)).toMatchObject({ 'reservations[0][therapist_id]': '6' });
});

test('a full day leads to the calendar of the week, with these conditions', async () => {
  await backend.next(TIME, { body: { data: [] } });
  await open({ tpDefault: therapist(6, '森', 2) });
  await screen.findByText('空きなし');
  await choose('radio', '120分');
  // The server may also leave out the entry.
  await backend.next(TIME, { body: { data: [] } });
  await press(UPDATE);
  await screen.findByText('空きなし');
  await press(TO_CALENDAR);
  expect(front()).toMatchObject({
    place: 'TopScreen › WeekCalendarTopScreen',
    params: {
      shop_no: '1301',
      tpDefault: { therapist_id: 6 },
      paramReservation: { treatment_minutes: 120, number_of_customers: 1 },
    },
  });
});

test('nobody leaves without having heard of the other days, once', async () => {
  await open();
  await press('戻る');
  await screen.findByText('他の日時で検索');
  expect(front().place).toBe('BookingToday');
  await press('カレンダーで空き枠を探す');
  expect(front().place).toBe('TopScreen › WeekCalendarTopScreen');

  await act(async () => NavigationHelper.navigate('BookingToday', { dataShop }));
  await press('戻る');
  await screen.findByText('他の日時で検索');
  await pressOn(await screen.findByLabelText('閉じる'));
  expect(front().place).toBe('TopScreen › WeekCalendarTopScreen');

  await act(async () => NavigationHelper.navigate('BookingToday', { dataShop }));
  await press('戻る');
  await fireEvent(await screen.findByTestId('popup'), 'requestClose');
  expect(front().place).toBe('TopScreen › WeekCalendarTopScreen');
});

test('a guest is not asked about the last visit, a shop without its ids not at all', async () => {
  dispatch(clearAllDataAuth());
  await answerTime('11:10');
  await open();
  await screen.findByText('11:10');
  expect(await backend.requests(LAST)).toEqual([]);

  // A shop whose id can't be read is no full day.
  await backend.next('shops/get_pos_shop.json', { status: 500, body: {} });
  await act(async () =>
    NavigationHelper.navigate('BookingToday', {
      dataShop: bookedShop({ id: undefined, no: '1301' }),
    }),
  );
  await screen.findByText('時間を確認できませんでした');
  expect(screen.queryByText('空きなし')).toBeNull();
  await answerTime('11:20');
  await press('もう一度読み込む');
  await screen.findByText('11:20');
  await act(async () => NavigationHelper.goBack());

  const before = (await asked()).length;
  await act(async () =>
    NavigationHelper.navigate('BookingToday', { dataShop: bookedShop({ id: 41, no: '' }) }),
  );
  await screen.findByText('空きなし');
  expect(await asked()).toHaveLength(before);
  expect(button(TO_CALENDAR)).toBeDisabled();
});
