import { act, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import {
  clearAllDataStack,
  setDataFloagHighLoad,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';

import { Ranking } from './Ranking';
import { reserveEvent, sortTPRanking } from './ranking.rules';

const mockGoToWeekCalendar = jest.fn();

const MockShopPage = () => (
  <Ranking
    shop_no="1301"
    shop_id={41}
    goToWeekCalendar={mockGoToWeekCalendar}
    onPressToRankingAll={() => undefined}
  />
);

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    TherapistRanking: jest.requireActual('./TherapistRanking').TherapistRanking,
    ChoosePerson: () => <MockShopPage />,
  }),
);

const ALL = 'therapist_rank_all_shops.json';
const OF_SHOP = 'therapist_rank_shop_detail.json';
const openRanking = (params: object) => openScreen('TherapistRankingTopScreen', params);

const row = (therapist_id: number, therapist_name: string, more: object = {}) => ({
  therapist_id,
  therapist_name,
  card_public_info_flag: 1,
  index: 1,
  ...more,
});

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(setDataFloagHighLoad({ flag_display_therapist_ranking: true }));
  dispatch(updateParamsLoadHome({ target_date: '2027-01-06', reservation_start_time: '10:37' }));
});

it('gives equal counts one rank, whether they come as numbers or as texts', () => {
  const rows = [30, '30', 25, 25, '25', 10].map((appoint_sum, therapist_id) => ({
    therapist_id,
    appoint_sum,
  }));
  expect(sortTPRanking(rows).map(({ index }) => index)).toEqual([1, 1, 3, 3, 3, 6]);
  expect(reserveEvent(3, 2, 1)).toBe('all_shop_fav_2');
  expect(reserveEvent(4, 1, 0)).toBe('all_ja_nomi_1');
});

test('a booking begins at the shop of the row, from the time of the search', async () => {
  const second = { shop_id: 43, shop_no: '1303', shop_name: '池袋東口店', is_duplicate: 1 };
  await backend.next(ALL, {
    body: { data: [row(4401, '柴田', { shop_id: 44 }), row(4401, '柴田', second)] },
  });
  await openRanking({ tabIndex: 0 });
  // The name stands once for both shops.
  expect(await screen.findAllByText('柴田')).toHaveLength(1);
  expect(screen.queryByLabelText('お気に入り 柴田')).toBeNull();
  await pressOn(screen.getAllByText('予約')[1]);
  await waitFor(() => expect(front().place).toBe('TopScreen › WeekCalendarTopScreen'));
  expect(front().params).toMatchObject({
    shop_no: '1303',
    dataDetail: { mst_shop_id: 43, therapist_id: 4401 },
    paramReservation: { shop_id: 43, reservation_start_time: '10:35' },
    flagShowListShop: true,
    showChoosePerson: '0',
  });
});

test('a late answer for another type is not shown, and a new area begins with nominations', async () => {
  await openRanking({ tabIndex: 1 });
  const before = (await backend.requests(ALL)).length;
  const release = await backend.hold(ALL, { body: { data: [row(1, '遅い人')] } });
  await backend.next(ALL, { body: { data: [row(2, '早い人')] } });
  await press(/^お気に入り数/);
  await waitFor(async () => expect(await backend.requests(ALL)).toHaveLength(before + 1));
  await press(/^施術数/);
  await screen.findByText('早い人');
  await act(release);
  expect(screen.queryByText('遅い人')).toBeNull();

  await press('近隣店舗');
  expect(screen.getByLabelText('指名ランキング')).toBeChecked();
  await waitFor(async () =>
    expect((await backend.requests('therapist_rank_for_near_shops.json'))[0].query).toMatchObject({
      type: '1',
    }),
  );
});

test('a failed read is no empty ranking', async () => {
  await backend.next(ALL, { status: 500 });
  await openRanking({ tabIndex: 1 });
  expect(screen.queryByText('準備中')).toBeNull();
  await press('もう一度読み込む');
  expect((await screen.findAllByText('予約'))[0]).toBeOnTheScreen();
});

test('from a shop the screen ranks that shop, and its hearts are those of the shop', async () => {
  await signIn();
  await backend.next(OF_SHOP, { body: { data: [row(4101, '石田'), row(4102, '上野')] } });
  const dataShop = { shop_no: '1301', shop_id: 41, shop_name: '新宿西口店', pref_name: '東京都' };
  await openRanking({ tabIndex: 4, fromShopDetail: true, dataShop });
  expect(await screen.findAllByText('新宿西口店')).toHaveLength(2);
  const heart = screen.getByLabelText('お気に入り 上野');
  await pressOn(heart);
  expect(heart).toBeSelected();
  expect(screen.getByLabelText('お気に入り 石田')).not.toBeSelected();
  await waitFor(async () =>
    expect(await backend.requests('therapists/add_therapist_favorite')).toMatchObject([
      { body: [{ status: 1, therapist_id: 4102, mst_shop_id: 41 }] },
    ]),
  );
});

test('the shop’s page books in its own way, and shows nothing that isn’t published', async () => {
  await openScreen('ChoosePerson');
  await pressOn((await screen.findAllByText('予約'))[0]);
  expect(mockGoToWeekCalendar).toHaveBeenCalledWith(
    expect.objectContaining({ therapist_type: 'PERSONAL', from: 'ranking' }),
  );
  const asked = (await backend.requests(OF_SHOP)).length;
  await act(async () => void dispatch(setDataFloagHighLoad({})));
  await screen.findByText('準備中');
  await press(/^施術数/);
  expect(await backend.requests(OF_SHOP)).toHaveLength(asked);
});
