import { StackActions } from '@react-navigation/native';
import { act, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { therapistCalendar } from '@/data/booking/weekCalendar';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { updateFeatureFlags, updateParamsLoadHome } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { BookingParams } from '@/types/bookingRequest';

import type { WeekCalendarParams } from './params';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    WeekCalendar: jest.requireActual('./CalendarBooking').CalendarBooking,
  }),
);

const CALENDAR = 'reservations/get_data_calendar';
const TIMES = 'treatment_menu/get_all_times_of_shop';

const shop = { shopId: 41, shopNo: '1301', record: { shop_name: '新宿西口店' } };
const search = { target_date: '2027-01-06', treatment_minutes: 60, number_of_customers: 1 };

const open = (params: Partial<WeekCalendarParams> = {}) =>
  openScreen('WeekCalendarTopScreen', {
    dataDetail: shop.record,
    shop_no: shop.shopNo,
    paramReservation: { shop_id: shop.shopId, minutes_interval: 5, listTherapist: [] },
    ...params,
  });

const searchFor = async (choice: string) => {
  await press('変更');
  await press(choice);
  await press('検索');
  // The closing sheet has a way back of its own.
  await waitFor(() => expect(screen.queryByText('検索')).toBeNull());
};

const pressCell = async (name: string) =>
  pressOn(await screen.findByLabelText(new RegExp(`^${name}`)));
beforeEach(async () => {
  await act(async () => {
    dispatch(updateFeatureFlags({ status: 0 }));
    dispatch(updateParamsLoadHome(search));
  });
});

it('books a free time of another week, with the therapist who is chosen there', async () => {
  await signIn();
  // The shop's page had not found out its id.
  const callBackUpdateParam = jest.fn();
  await open({ paramReservation: { shop_id: '' }, callBackUpdateParam });
  await press('次の週 ');
  await screen.findAllByLabelText(/^1月13日/);
  await idle();
  await press(/^男性/);
  await waitFor(async () =>
    expect((await backend.requests(CALENDAR)).at(-1)?.query.nomination_type).toBe('MALE'),
  );
  await idle();
  const [cell] = await screen.findAllByLabelText(/^1月14日/);
  const [, time] = cell.props.accessibilityLabel.split(' ');
  const shorter = { time: [time], color: 'yellow', treatment_minutes: 45 };
  await backend.next(TIMES, { body: { data: [shorter] } });
  await pressOn(cell);
  await pressOn(await screen.findByRole('button', { name: /45分/ }));
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  expect(front().params).toMatchObject({
    // Whoever has to choose again goes on with the length they wanted.
    searchCondition: { searchConditonObj: { coursesMinutes: { treatment_minutes: 60 } } },
    fromScreen: 'CalendarScreen',
    callBackUpdateParam,
    loginAction: 'CALENDAR_CONFIRM',
    dataApiConfirmBooking: {
      shop_id: 41,
      shop_no: '1301',
      target_date: '2027-01-14',
      reservation_start_time: time,
      treatment_minutes: 45,
      reservations: [{ nomination_type: 'MALE', nomination_fee: 100 }],
    },
  });
  const [times] = await backend.requests(TIMES);
  expect(times.query).toMatchObject({ shop_id: '41', shop_no: '1301', target_date: '2027-01-14' });
});

it('turns the week without waiting for its nominations, and reads it again for other ones', async () => {
  await open();
  await screen.findAllByLabelText(/^1月7日/);
  await idle();
  const male = { therapist_id: null, therapist_type: 'MALE', therapist_name: '男性' };
  const release = await backend.hold(CALENDAR, { body: { data: { nomination_list: [male] } } });
  await press('次の週 ');
  await screen.findAllByLabelText(/^1月13日/);
  expect(screen.getByRole('radio', { name: '指名しない' })).toBeChecked();

  await act(release);
  await waitFor(() => expect(screen.getByRole('radio', { name: '男性' })).toBeChecked());
  await waitFor(async () =>
    expect((await backend.requests(CALENDAR)).at(-1)?.query.nomination_type).toBe('MALE'),
  );
  await idle();
});

const sato = {
  therapist_id: 4401,
  therapist_type: 'PERSONAL' as const,
  therapist_name: '佐藤',
};

it('keeps a nomination over a week in which the therapist is off, and says so each time', async () => {
  await open();
  await press(/^石田/);
  const nobody = { therapist_id: null, therapist_type: 'NONE', therapist_name: '指名しない' };
  const turnToTheirWeekOff = async () => {
    await backend.next(CALENDAR, { body: { data: { nomination_list: [nobody] } } });
    await press('次の週 ');
    await screen.findByText(/検索条件を解除しました/);
    await press('OK');
    expect(screen.getByRole('radio', { name: '指名しない' })).toBeChecked();
    await idle();
  };
  await turnToTheirWeekOff();
  await pressCell('前の週');
  expect(await screen.findByRole('radio', { name: /^石田/, checked: true })).toBeOnTheScreen();
  await idle();
  await turnToTheirWeekOff();
});

it.each([
  ['by a swipe', () => act(async () => NavigationHelper.dispatch(StackActions.pop()))],
  ['by its link', () => press('戻る')],
])('hands a new search back to the shop when it is left %s', async (_, leave) => {
  const callBackUpdateParam = jest.fn();
  await act(async () => void dispatch(updateIndexBottom('HistoryBookingScreen')));
  await openScreen('CompleteBooking');
  await open({ callBackUpdateParam });
  await searchFor('90分');
  await press(/^石田/);
  await leave();
  // What lay below is still there.
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
  expect(callBackUpdateParam).toHaveBeenCalledTimes(1);
  expect(callBackUpdateParam.mock.lastCall?.[0]).toMatchObject({
    coursesMinutes: { treatment_minutes: 90 },
    listTherapist: [{ therapist_name: '石田' }],
  });
  expect(getState().stack.paramsLoadHome.treatment_minutes).toBe(60);
});

/** Whom the shop searches for. */
const listTherapist = [4101, 4102].map((therapist_id) => ({
  therapist_id,
  therapist_type: 'PERSONAL' as const,
}));

it('hands back all whom the shop searches for, unless one was chosen here', async () => {
  const callBackUpdateParam = jest.fn();
  await open({ paramReservation: { shop_id: 41, listTherapist }, callBackUpdateParam });
  await searchFor('90分');
  await press('戻る');
  expect(callBackUpdateParam.mock.lastCall?.[0]).toMatchObject({ listTherapist });
});

it('hands back whom the customer wants also where the therapists could not be read again', async () => {
  const callBackUpdateParam = jest.fn();
  const failAfter = async (step: () => Promise<unknown>) => {
    await idle();
    await backend.next(CALENDAR, { status: 500 });
    await step();
    await screen.findByText('もう一度読み込む');
    await press('戻る');
    return callBackUpdateParam.mock.lastCall?.[0].listTherapist;
  };
  await open({ paramReservation: { shop_id: 41, listTherapist }, callBackUpdateParam });
  await screen.findByRole('radio', { name: /^石田/, checked: true });
  expect(await failAfter(() => searchFor('90分'))).toEqual(listTherapist);

  await open({ callBackUpdateParam });
  await press(/^上野/);
  expect(await failAfter(() => press('次の週 '))).toMatchObject([{ therapist_name: '上野' }]);
});

it('begins anew when it is opened for somebody else while it was still there', async () => {
  await open();
  await searchFor('90分');
  await press(/^石田/);
  const ueno = { therapist_id: 4102, therapist_type: 'PERSONAL' as const };
  const man = { therapist_id: null, therapist_type: 'MALE' as const };
  await open({ paramReservation: { shop_id: 41, listTherapist: [ueno, man] } });
  expect(await screen.findByRole('radio', { name: /^上野/ })).toBeChecked();
  expect(screen.getByText('60分')).toBeOnTheScreen();
});

it('begins with today when the day of the search has gone by', async () => {
  const evening = { target_date: '2027-01-05', reservation_start_time: '21:40' };
  await act(async () => void dispatch(updateParamsLoadHome(evening)));
  const callBackUpdateParam = jest.fn();
  await open({ callBackUpdateParam });
  expect(screen.getByText('2027/1/06')).toBeOnTheScreen();
  const [first] = await backend.requests(CALENDAR);
  expect(first.query).toMatchObject({ start_date: '2027-01-06', end_date: '2027-01-12' });
  // Nor does the shop go on at yesterday's time of day.
  await press(/^上野/);
  await press('戻る');
  expect(callBackUpdateParam.mock.lastCall?.[0]).toMatchObject({
    targetDate: { targetDateEN: '2027-01-06' },
    availableTime: '10:02',
  });
});

it('says once that a nomination was dropped, and again lets choose', async () => {
  await open({ tpDefault: { ...sato, therapist_id: 1 } });
  await press('OK');
  await press('次の週 ');
  await screen.findAllByLabelText(/^1月13日/);
  // A group has nobody to lose.
  await press('指名しない');
  await searchFor('2');
  await idle();
  expect(screen.queryByText(/検索条件を解除しました/)).toBeNull();
  expect(screen.getByRole('radio', { name: '指名しない' })).toBeChecked();
});

it.each([2, 3])('says so too where nobody can be named (%d), but to no group', async (flag) => {
  await backend.switch({ flags: { flag_display_therapist: flag } });
  const ishida = { ...sato, therapist_id: 4101, therapist_name: '石田' };
  await act(async () => void dispatch(updateParamsLoadHome({ number_of_customers: 2 })));
  await open({ tpDefault: ishida, showChoosePerson: '1' });
  await screen.findAllByLabelText(/^1月7日/);
  expect(screen.queryByText(/検索条件を解除しました/)).toBeNull();
  await searchFor('1');
  await screen.findByText(/検索条件を解除しました/);
});

it('shows a therapist at each of their shops, and books the one that is chosen', async () => {
  const shops = [
    { shop_id: 43, shop_no: '1303', shop_name: '池袋東口店', url_type: 1 },
    { shop_id: 41, shop_no: '1301', shop_name: '新宿西口店', url_type: 1 },
  ];
  await backend.next('shops/get_shops_by_therapist_id.json', { body: { data: shops } });
  await act(async () => void dispatch(updateParamsLoadHome({ number_of_customers: 2 })));
  await openScreen(
    'WeekCalendarTopScreen',
    therapistCalendar(
      { ...sato, ...shop, record: { ...shop.record, remarks: '新宿の注意事項' } },
      { flagShowListShop: true },
    ),
  );
  await screen.findByText('池袋東口店');
  await idle();
  await press('池袋東口店');
  await waitFor(async () => expect(await backend.requests(CALENDAR)).toHaveLength(2));
  const asked = (await backend.requests(CALENDAR)).map(({ query }) => [
    query.shop_id,
    query.therapist_id,
    query.is_tp_favorite_screen,
    query.number_of_customers,
  ]);
  // On a busy machine they may arrive in the other order.
  expect(asked.sort()).toEqual([
    ['1301', '4401', 'true', '1'],
    ['1303', '4401', 'true', '1'],
  ]);

  await idle();
  await pressOn((await screen.findAllByLabelText(/^1月\d+日 \d/))[0]);
  await pressOn((await screen.findAllByRole('button', { name: /^\d\d:\d\d/ }))[0]);
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  const { dataDetail, dataApiConfirmBooking } = front().params as BookingParams;
  // A list without fees led here.
  expect(dataApiConfirmBooking?.reservations?.[0].nomination_fee).toBe(300);
  expect(dataDetail).toMatchObject({ id: 43, shop_no: '1303', shop_name: '池袋東口店' });
  // The confirmation reads those of the chosen shop.
  expect(dataDetail).not.toHaveProperty('remarks');
});

it('keeps the therapist of a customer who had searched for two', async () => {
  const ishida = {
    therapist_id: 4101,
    therapist_type: 'PERSONAL' as const,
    therapist_name: '石田',
  };
  const params = therapistCalendar({ ...ishida, ...shop });
  await act(async () => void dispatch(updateParamsLoadHome({ number_of_customers: 2 })));
  const asked = async () => (await backend.requests(CALENDAR)).at(-1)?.query;

  // A favourite is booked for one person.
  await open({ ...params, showChoosePerson: '0' });
  await waitFor(async () =>
    expect(await asked()).toMatchObject({ therapist_id: '4101', number_of_customers: '1' }),
  );
  expect(await screen.findByRole('radio', { name: /^石田/ })).toBeChecked();

  // Where a group can be chosen, the therapist comes back with the single customer.
  await open({ ...params, showChoosePerson: '1' });
  expect(await screen.findByRole('radio', { name: /^石田/ })).toBeChecked();
  await searchFor('2');
  await waitFor(() => expect(screen.getByRole('radio', { name: '指名しない' })).toBeChecked());
  await searchFor('1');
  await waitFor(() => expect(screen.getByRole('radio', { name: /^石田/ })).toBeChecked());
});

it('asks after a login about another reservation, on the calendar of the shop being booked', async () => {
  await signIn();
  await openScreen('WeekCalendarTopScreen', {
    showConfirmModify: { message: '2027/01/06 15:00 ~ 16:00', isConfirm: true },
    paramsShop: {
      dataDetail: shop.record,
      dataApiConfirmBooking: { shop_id: shop.shopId, shop_no: shop.shopNo },
    },
    tpDefault: null,
  });
  expect(await screen.findByText(/15:00 ~/)).toBeOnTheScreen();
  expect(screen.getByText('新宿西口店')).toBeOnTheScreen();
  await screen.findAllByLabelText(/^1月7日/);
});

it('can be booked at without anybody to name', async () => {
  await backend.next(CALENDAR, { body: { data: { time_shop_open: ['10:00'] } } });
  await open();
  await screen.findAllByLabelText(/^1月7日/);
});

it('books nothing while it is not known whether the customer is free then', async () => {
  await signIn();
  await open();
  await pressCell('1月7日 13:00');
  await backend.next('reservations/check_duplicate_reservations', { html: '<p>proxy</p>' });
  await screen.findByText('予約時間選択');
  await press('13:00');
  await press('OK');
  expect(front().place).toMatch(/WeekCalendarTopScreen$/);
});

it('tells a failure, and keeps nothing of it for the next press', async () => {
  await open();
  await backend.next(TIMES, { status: 500 });
  await pressCell('1月7日 13:00');
  await press('OK');
  expect(screen.queryByText('予約時間選択')).toBeNull();
  await pressCell('1月7日 13:00');
  await pressOn(await screen.findByLabelText('閉じる'));

  await backend.next(CALENDAR, { html: '<p>proxy</p>' });
  await searchFor('90分');
  await press('もう一度読み込む');
  await screen.findAllByLabelText(/^1月7日/);
});
