import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { setDataFloagHighLoad, updateParamsLoadHome } from '@/data/store/actions/stack';
import type { WeekCalendarParams } from '@/features/calendar/week/params';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';
import type { SearchCondition } from '@/types/booking';

import { hoursOf } from '../page/shopPage.rules';
import type { ShopPageParams } from '../page/useShopPage';
import { budget, factsOf, likeButtons } from './information.rules';
import { scrollTarget, tabAt } from './sections.rules';

jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ShopDetail: jest.requireActual('./ShopContent').ShopContent,
  }),
);

const TIMES = 'treatment_menu/get_all_times_of_shop';
const DUPLICATE = 'reservations/check_duplicate_reservations';
const free = { color: 'red', treatment_minutes: 60, product_ids: '23101060' };

const search = (persons: number, haveTherapist = 'なし'): SearchCondition => ({
  targetDate: { targetDateEN: '2027-01-07' },
  coursesMinutes: { treatment_minutes: 60 },
  listTherapist: [],
  numberOfCustomers: persons,
  availableTime: '14:00',
  haveTherapist,
});

const open = async (params: Partial<ShopPageParams> = {}, ...groups: object[]) => {
  const data = groups.length > 0 ? groups : [{ ...free, time: ['14:00'] }];
  await backend.next(TIMES, { body: { data } });
  await render(<App />);
  await act(async () =>
    NavigationHelper.open(['BottomTabs', 'TopScreen', 'ShopDetailTopScreen'], {
      shop_no_detail: '1301',
      ...params,
    }),
  );
  await screen.findByText('現在の検索条件');
  await idle();
};
const isAt = (place: string) => waitFor(() => expect(front().place).toBe(place));

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(updateIndexBottom('TopScreen'));
  dispatch(updateParamsLoadHome({ target_date: '2027-01-07', reservation_start_time: '14:00' }));
});

test('a group that nominates chooses one by one, also beside another reservation', async () => {
  await signIn();
  await open({ paramsCallBack: search(2, 'あり') });
  // The calendar asks no group whom it wants.
  await press('カレンダーで検索する');
  const { callBackUpdateParam } = front().params as never as WeekCalendarParams;
  await act(async () => callBackUpdateParam(search(2)));
  await act(async () => NavigationHelper.goBack());
  await idle();
  const message = '2027/01/07(木) 14:00 ～15:00';
  await backend.next(DUPLICATE, { body: { data: { isMessage: true, message } } });
  await press('14:00');
  await press('そのまま予約する');
  await isAt('MultipleTherapistScreen');
  expect(front().params.data).toMatchObject({
    query: expect.stringContaining('number_of_customers=2'),
    dataApiConfirmBooking: { shop_id: 41, shop_no: '1301', max_pax: 2 },
  });
});

test('all calendars begin with what the page searches for', async () => {
  dispatch(setDataFloagHighLoad({ flag_display_therapist_ranking: true }));
  await open({
    params: { treatment_minutes: 90, number_of_customers: 2, targetDate: '2027-01-09' },
  });
  await press('カレンダーで検索する');
  await isAt('TopScreen › WeekCalendarTopScreen');
  const search = { treatment_minutes: 90, target_date: '2027-01-09' };
  expect(front().params.paramReservation).toMatchObject({ ...search, number_of_customers: 2 });

  await act(async () => NavigationHelper.goBack());
  await press('石田');
  await idle();
  await press('カレンダー予約');
  await isAt('TopScreen › WeekCalendarTopScreen');
  expect(front().params.paramReservation).toMatchObject({ ...search, therapist_id: 4101 });
});

test('after a booking that came to nothing the page goes on for whoever was wished for', async () => {
  const paramsCallBack = (...names: string[]) => ({
    ...search(1, 'あり'),
    listTherapist: names.map((therapist_name) => ({
      therapist_type: 'PERSONAL' as const,
      therapist_id: therapist_name,
      therapist_name,
    })),
  });
  await open({ paramsCallBack: paramsCallBack('石田', '佐藤') });
  const comeToNothing = async (name: string) => {
    const params = { shop_no_detail: '1301', paramsCallBack: paramsCallBack(name) };
    await act(async () => NavigationHelper.navigate('ShopDetailTopScreen', params, { pop: true }));
  };
  await comeToNothing('佐藤');
  expect(screen.getByText('指名 石田、佐藤')).toBeOnTheScreen();
  await comeToNothing('中村');
  expect(screen.getByText('指名 中村')).toBeOnTheScreen();
});

test('a failed check books nothing, and says so', async () => {
  await open();
  await backend.next(DUPLICATE, { status: 500 });
  await press('14:00');
  await press('OK');
  expect(front().place).toBe('TopScreen › ShopDetailTopScreen');
});

test('whoever leaves during the check is not led into a booking', async () => {
  await open();
  const release = await backend.hold(DUPLICATE, { body: { data: { isMessage: false } } });
  await press('14:00');
  await act(async () => NavigationHelper.goBack());
  const left = front().place;
  await act(release);
  expect(front().place).toBe(left);
});

test('a full time changes the request that stands, and can be hidden', async () => {
  await signIn();
  const body = { data: { id: 5, target_date: '2027-01-09' } };
  await backend.next('reservations/get_reservation_waiting_by_shop', { body, times: 2 });
  const full = { ...free, color: 'gray', time: ['18:00'], treatment_minutes: 45 };
  await open({}, full, { ...free, time: ['14:00'] });
  await pressOn(screen.getByLabelText('18:00 キャンセル待ち'));
  await press('設定する');
  await screen.findByText('通知内容変更');
  await press('OK');
  await isAt('NotificationConfirmationScreen');
  expect(front().params).toMatchObject({
    modify: true,
    oldReservation: { id: 5 },
    searchConditonObj: {
      selectedDate: '18:00',
      selectedTime: '18:00',
      // As long as the shop gives it.
      coursesMinutes: { treatment_minutes: 45 },
    },
  });
  await act(async () => NavigationHelper.goBack());
  await press('キャンセル待ちを非表示にする');
  expect(screen.queryByLabelText('18:00 キャンセル待ち')).toBeNull();
});

test('times that can’t be read are not a full day', async () => {
  await backend.next(TIMES, { status: 500 });
  await render(<App />);
  await act(async () =>
    NavigationHelper.open(['BottomTabs', 'TopScreen', 'ShopDetailTopScreen'], {
      shop_no_detail: '1301',
    }),
  );
  await screen.findByText('現在の検索条件');
  await press('もう一度読み込む');
  await screen.findByText('14:00');
  expect(screen.queryByText('もう一度読み込む')).toBeNull();

  await backend.next(TIMES, { status: 500 });
  await returnToApp();
  await screen.findByText('もう一度読み込む');
  expect(screen.getByText('14:00')).toBeOnTheScreen();
});

it('marks the section in view and scrolls into it', () => {
  const layout = { section_1: 0, section_2: 900, section_3: 1500, bar: 44, strip: 110 };
  expect([0, 745, 746, 1345, 1346].map((y) => tabAt(y, layout, true))).toEqual([0, 0, 1, 1, 2]);
  expect(tabAt(1346, layout, false)).toBe(1);
  expect(tabAt(9999, { ...layout, strip: undefined }, true)).toBe(0);
  const same = (size: number) => size;
  expect([0, 1, 2].map((tab) => scrollTarget(tab as 0, layout, same))).toEqual([0, 751, 1356]);
  expect(scrollTarget(1, { section_1: 0 }, same)).toBeUndefined();
});

it('tells of prices and facts as the shop allows', () => {
  const price = { sales_price: 3980, current_member_price: 3980, current_treatment_minutes: 60 };
  expect(budget(price, '1301')).toBe('3,980円（もみほぐし60分)');
  expect(budget({ ...price, setting_price_display: 1 }, '27111')).toBe('****円（アフターケア60分)');
  expect(budget({ ...price, current_member_price: 0 }, '1301')).toBeUndefined();
  const values = factsOf({ park_num: 0, premium_mattress: 0 }, '1301').map(({ value }) => value);
  expect(values).toContain('駐車場なし');
  expect(values).toHaveLength(3);
  const hours = { business_start_time: '10:00', business_end_time: '22:00:00' };
  expect(hoursOf(hours)).toBe('10:00~22:00');
  expect(likeButtons('1')).toEqual({ isAsked: false, yes: '3' });
  expect(likeButtons(0)).toEqual({ isAsked: true, yes: '1', no: '2' });
  expect(likeButtons(undefined)).toEqual({ isAsked: false });
});
