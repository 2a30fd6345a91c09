import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import {
  clearAllDataStack,
  updateDataHomeScreen,
  updateFeatureFlags,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { PlaceIn } from '@/navigation/routeNames';
import { setNow } from '@/platform/clock';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';

// No way leads to the types and the favourites, so they borrow the place of another screen.
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ShopAllScreen: jest.requireActual('./ShopAllScreen').ShopAllScreen,
    CoachScreen: jest.requireActual('./SearchByConditionAllScreen').SearchByConditionAllScreen,
    LawScreen: jest.requireActual('./FavoriteScreen').FavoriteScreen,
  }),
);

const AVAILABLE = 'reservations/get_available_shops';
const available = async () => (await backend.requests(AVAILABLE)).map(({ query }) => query);
const names = () => screen.queryAllByText(/店$/).map((text) => text.props.children);

async function openList(name: PlaceIn<'TopScreen'>, params?: object) {
  await render(<App />);
  await act(async () => NavigationHelper.open(['BottomTabs', 'TopScreen', name], params));
}

beforeEach(async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  setNow('2027-01-06T10:26');
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateFeatureFlags({ status: 0 }));
  dispatch(updateParamsLoadHome({ target_date: '2027-01-06', reservation_start_time: '10:26' }));
});

test('a type of shop leads to its shops, and those to the map', async () => {
  await openList('CoachScreen');
  await press('駐車場あり');
  await waitFor(() => expect(names()).toContain('新宿西口店'));
  expect(await available()).toEqual([expect.objectContaining({ shop_type: '4' })]);

  await press('地図');
  await waitFor(() => expect(front().place).toContain('MapScreen'));
  expect(front().params).toMatchObject({ eventShopMap: 'g3_click_reserve_t_c4_map' });
  expect(front().params.dataShop).toContainEqual(
    expect.objectContaining({ shop_name: '新宿西口店' }),
  );
});

test('a time that has passed becomes now, once; five minutes later the list is read again', async () => {
  dispatch(updateParamsLoadHome({ target_date: '2027-01-05', reservation_start_time: '23:00' }));
  await openList('ShopAllScreen', { listType: 1 });
  await waitFor(() => expect(names()).toContain('新宿西口店'));
  expect(await available()).toEqual([
    expect.objectContaining({ target_date: '2027-01-06', reservation_start_time: '10:26' }),
  ]);

  setNow('2027-01-06T10:29');
  await returnToApp();
  await backend.next(AVAILABLE, { status: 500, body: {} });
  setNow('2027-01-06T10:32');
  await returnToApp();
  // The shops stay, and an alert tells.
  await press('OK');
  expect(names()).toContain('新宿西口店');
  expect(await available()).toHaveLength(2);
  expect(getState().stack.paramsLoadHome.reservation_start_time).toBe('10:32');
});

test('a list that fails can be read again; one without shops says so', async () => {
  await backend.next(AVAILABLE, { status: 500, body: {} });
  await openList('ShopAllScreen', { listType: 1 });
  await backend.next(AVAILABLE, { status: 200, body: { number_shops: 0 } });
  await press('もう一度読み込む');
  await screen.findByText('近くのべるもら周辺にべるもら店舗が見当たりません');
  await press('設定');
  await waitFor(() => expect(names()).toContain('新宿西口店'));

  // What one customer sees is not for the next.
  const release = await backend.hold(AVAILABLE);
  await signIn();
  expect(names()).toEqual([]);
  await act(release);
  await waitFor(() => expect(names()).toContain('新宿西口店'));
});

test('the suggested shops are those of the home', async () => {
  const shops = [{ id: 1, shop_id: '1', shop_name: 'おすすめ店' }];
  dispatch(updateDataHomeScreen({ loading: 0, suggest_shops: { shops } }));
  await openList('ShopAllScreen', { listType: 7 });
  await screen.findByText('おすすめ店');
});

test('a guest signs in before there are favourites', async () => {
  await openList('LawScreen');
  await screen.findAllByText('ログイン');
  expect(await backend.requests('shops/get_shop_favorite_by_user')).toEqual([]);
});

test('a favourite goes only when the server has taken it out', async () => {
  await signIn();
  await openList('LawScreen');
  await waitFor(() => expect(names().length).toBeGreaterThan(1));
  const all = names();
  const remove = async () => pressOn((await screen.findAllByLabelText(/をお気に入りから外す$/))[0]);

  await backend.next('customers/update_shop_favorite.json', { status: 500, body: {} });
  await remove();
  await press('OK');
  expect(names()).toEqual(all);

  for (let left = all.length - 1; left >= 0; left--) {
    await remove();
    await waitFor(() => expect(names()).toHaveLength(left));
  }
  await press('お店を探す');
  await waitFor(() => expect(front().place).toContain('SearchScreen'));
});
