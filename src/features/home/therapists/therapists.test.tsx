import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { openHome } from '@/data/destinations';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import {
  clearAllDataStack,
  reloadTPFavorite,
  setDataFloagHighLoad,
  updateFeatureFlags,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { setNow } from '@/platform/clock';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    TopScreen: jest.requireActual('./TherapistSections').TherapistSections,
  }),
);

const FAVOURITES = 'therapists/get_therapist_favorites.json';
const VERIFY = 'reservations/verify_reservation_time';
const DUPLICATE = 'reservations/check_duplicate_reservations';

const open = async () => {
  await render(<App />);
  await act(async () => void dispatch(reloadTPFavorite()));
  await screen.findByText('施術履歴のあるセラピスト');
};
const isAt = (place: string) => waitFor(() => expect(front().place).toBe(place));

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateFeatureFlags({ status: 0 }));
  dispatch(setDataFloagHighLoad({ flag_display_all_therapist_favorite: true }));
  dispatch(
    updateParamsLoadHome({
      target_date: '2027-01-06',
      reservation_start_time: '10:02',
      treatment_minutes: 60,
      number_of_customers: 1,
    }),
  );
  await signIn();
});

test('a free time leads to a booking with that therapist, also beside another reservation', async () => {
  dispatch(updateParamsLoadHome({ number_of_customers: 2 }));
  await open();
  await pressOn(await screen.findByLabelText('10:15から予約 石田'));
  await screen.findByText('担当: 石田\n指名料: 300円');
  const message = '2027/01/06(水) 10:30 ～11:30';
  await backend.next(DUPLICATE, { body: { data: { isMessage: true, message } } });
  await press('OK');
  await press('そのまま予約する');
  await waitFor(() => expect(front().place).toMatch(/Menu|Confirm/));
  expect(front().params).toMatchObject({
    dataApiConfirmBooking: {
      shop_id: 41,
      shop_no: '1301',
      reservation_start_time: '10:15',
      max_pax: 1,
      reservations: [{ nomination_type: 'PERSONAL', therapist_id: 4101, gender: 2 }],
    },
    eventTrackingType: 'top_nomination_time_complete',
  });
  const [{ query }] = await backend.requests(VERIFY);
  expect(query).toMatchObject({ shop_id: '41', shop_no: '1301', number_of_customers: '1' });
});

test('times stay with the search that they were asked for', async () => {
  await open();
  await screen.findByLabelText('10:15から予約 石田');
  await act(async () => void dispatch(updateParamsLoadHome({ treatment_minutes: 90 })));
  expect(screen.queryByLabelText('10:15から予約 石田')).toBeNull();
});

test('a home visit is booked with the length that the shop gives', async () => {
  dispatch(updateParamsLoadHome({ treatment_minutes: 90 }));
  const visit = {
    therapist_id: 8801,
    therapist_name: '出張の人',
    mst_shop_id: 88,
    shop_no: '1390',
    time: ['12:00'],
    brand: '出張施術',
    current_treatment_minutes: 60,
    product_ids: '23101060',
  };
  await backend.next(FAVOURITES, { body: { data: [visit] } });
  await backend.next(VERIFY, { body: { data: { remarks: 'お車でうかがいます' } } });
  await open();
  await pressOn(await screen.findByLabelText('12:00から予約 出張の人'));
  await press('OK');
  await screen.findByText('この店舗は最大60分の施術となります。');
  await press('OK');
  await waitFor(() => expect(front().place).toMatch(/Menu|Confirm/));
  expect(front().params.dataApiConfirmBooking).toMatchObject({
    treatment_minutes: 60,
    reservations: [{ product_ids: { 23101: '23101060' } }],
  });
  const [{ query }] = await backend.requests(VERIFY);
  expect(query).toMatchObject({ treatment_minutes: '60', product_ids: '23101060' });
});

test('the card leads to the calendar of the shop, the search to all shops of the therapist', async () => {
  await open();
  await pressOn(await screen.findByLabelText('石田 新宿西口店'));
  await press('OK');
  await isAt('TopScreen › WeekCalendarTopScreen');
  expect(front().params).toMatchObject({ dataDetail: { therapist_id: 4101, mst_shop_id: 41 } });
  expect(front().params.flagShowListShop).toBeUndefined();

  await act(async () => void openHome());
  await pressOn(screen.getAllByText('カレンダー検索')[0]);
  await isAt('TopScreen › WeekCalendarTopScreen');
  expect(front().params).toMatchObject({
    flagShowListShop: true,
    eventTrackingType: 'top_nomination_calendar_complete',
  });
});

test('a group for which nobody is free then goes on as a group', async () => {
  dispatch(
    setDataFloagHighLoad({
      flag_display_all_therapist_favorite: true,
      type_customer_content_variations: 1,
    }),
  );
  await open();
  await pressOn(await screen.findByLabelText('10:15から予約 石田'));
  await pressOn(await screen.findByLabelText('人数 1名'));
  await press('2名');
  await backend.next('reservations/get_reservable_therapists', { body: { nomination_list: [] } });
  await press('11:05');
  await press('カレンダーから検索する');
  await isAt('TopScreen › WeekCalendarTopScreen');
  expect(front().params).toMatchObject({
    paramReservation: { number_of_customers: 2 },
    forceShowTpNotAvailable: true,
  });
  expect(front().params).not.toHaveProperty('flagShowListShop');
  expect(front().params).not.toHaveProperty('showChoosePerson');
});

test('whoever loses the heart leaves the favourites at once, and comes back when it is refused', async () => {
  await open();
  await screen.findByLabelText('石田 新宿西口店');
  const release = await backend.hold('therapists/add_therapist_favorite', {
    status: 400,
    body: { ErrorDetail: '変更できません' },
  });
  await pressOn(screen.getByLabelText('お気に入り 石田'));
  expect(screen.queryByLabelText('石田 新宿西口店')).toBeNull();
  await act(release);
  await screen.findByText('変更できません');
  expect(screen.getByLabelText('石田 新宿西口店')).toBeOnTheScreen();
  await press('OK');

  await pressOn(screen.getByLabelText('お気に入り 内田'));
  expect(await screen.findByLabelText('内田 池袋東口店')).toBeOnTheScreen();
});

test('nobody is told that they have no favourites before these are read', async () => {
  const release = await backend.hold(FAVOURITES, { body: { data: [] } });
  await open();
  expect(screen.queryByText(/登録がありません/)).toBeNull();
  await act(release);
  await screen.findByText(/登録がありません/);
});

test('a failed read keeps what was there and can be tried again', async () => {
  await open();
  await screen.findByLabelText('石田 新宿西口店');
  await backend.next(FAVOURITES, { status: 500 });
  await act(async () => void dispatch(reloadTPFavorite()));
  await screen.findByText('読み込めませんでした');
  expect(screen.getByLabelText('石田 新宿西口店')).toBeOnTheScreen();
  await press('もう一度読み込む');
  await waitFor(() => expect(screen.queryByText('読み込めませんでした')).toBeNull());
});

test('the favourites are there also when past visits can’t be read, which is told', async () => {
  await backend.next('therapists/get_therapist_history', { status: 500 });
  await render(<App />);
  await act(async () => void dispatch(reloadTPFavorite()));
  expect(await screen.findByLabelText('石田 新宿西口店')).toBeOnTheScreen();
  expect(screen.getByText('読み込めませんでした')).toBeOnTheScreen();
});

test('times that have passed are gone, and the night belongs to the day before', async () => {
  await open();
  expect(await screen.findByLabelText('10:15から予約 石田')).toBeOnTheScreen();
  await act(async () => setNow('2027-01-06T10:15'));
  await waitFor(() => expect(screen.queryByLabelText('10:15から予約 石田')).toBeNull());
  expect(screen.getByText('予約可能時間の確認はこちら')).toBeOnTheScreen();

  await act(async () => setNow('2027-01-07T01:30'));
  await act(async () => void dispatch(reloadTPFavorite()));
  await waitFor(async () => expect(await backend.requests(FAVOURITES)).toHaveLength(2));
  expect((await backend.requests(FAVOURITES))[1].query).toMatchObject({
    target_date: '2027-01-06',
    reservation_start_time: '25:30',
  });
});

test('nobody else sees the favourites of a customer who has signed out', async () => {
  await open();
  const release = await backend.hold(FAVOURITES, { body: { data: [{ therapist_id: 1 }] } });
  await act(async () => void dispatch(reloadTPFavorite()));
  await waitFor(async () => expect(await backend.requests(FAVOURITES)).toHaveLength(2));
  await act(async () => {
    dispatch(clearAllDataAuth());
    dispatch(clearAllDataStack());
  });
  await act(release);
  expect(getState().stack.dataTPFavorite).toEqual([]);
});
