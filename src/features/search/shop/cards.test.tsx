import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import {
  clearAllDataStack,
  updateDataHomeScreen,
  updateParamsLoadHome,
  updateShopFavoritesAction,
} from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';
import type { ShopListItem } from '@/types/shop';

import { ShopCardComponent, type ShopCardData } from './ShopCardComponent';
import { ShopInfoComponent } from './ShopInfoComponent';
import { toggleShopFavorite } from './toggleShopFavorite';

const navigate = jest.spyOn(NavigationHelper, 'navigate').mockImplementation();

const shop: ShopCardData = {
  id: 501,
  shop_no: '1301',
  shop_name: '新宿西口店',
  address: '東京都新宿区西新宿1-12-5',
  url_type: 1,
  shop_favorite: '1',
  shop_business_start_time: '09:00',
  shop_business_end_time: '24:00',
};

const show = (element: React.ReactElement) => render(<Provider store={store}>{element}</Provider>);
const card = (fields: Partial<ShopCardData> = {}, index?: number) =>
  show(<ShopCardComponent data={{ ...shop, ...fields }} index={index} reserveFrom="close" />);

beforeEach(() => {
  navigate.mockClear();
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
});

test('both ways to book take the shop along with its hours', async () => {
  const dataShop = expect.objectContaining({
    id: 501,
    shop_no: '1301',
    business_start_time: '09:00',
    business_end_time: '24:00',
  });
  await card();
  await press('今すぐ予約');
  expect(navigate).toHaveBeenLastCalledWith('BookingToday', {
    dataShop,
    eventTrackingType: 'reserve_today_complete',
    eventTrackingParam: { shop_id: 501, reserve_from: 'close' },
  });
  await press('カレンダー予約');
  expect(navigate).toHaveBeenLastCalledWith('CalendarScreenV2', {
    dataShop,
    eventTrackingType: 'reserve_specified_complete',
    eventTrackingParam: { shop_id: 501, reserve_from: 'close' },
  });
});

test('a shop that is booked on its own page opens it with both buttons', async () => {
  const uri = 'https://shop.example/2';
  await card({ url_type: '2', url_for_booking_online_sp: uri });
  await press('今すぐ予約');
  await press('カレンダー予約');
  expect(navigate.mock.calls).toEqual([
    ['WebViewScreen', { uri }],
    ['WebViewScreen', { uri }],
  ]);
});

test('rank, distance and heart show only where they mean something', async () => {
  await card({ distance: 1.26 }, 0);
  screen.getByText('1');
  expect(screen.queryByLabelText(/^お気に入り/)).toBeNull();
  await signIn();
  screen.getByLabelText(/^お気に入り/);
});

test('a row shows three places for times, and says so when there are none', async () => {
  const item: ShopListItem = { shop_id: '1301', shop_name: 'べるもら', time: ['10:30'] };
  const { rerender } = await show(<ShopInfoComponent item={item} />);
  screen.getByText('10:30');
  // Without a position there is no distance.
  expect(screen.queryByText('0.0km')).toBeNull();
  await act(async () => {
    dispatch(updateParamsLoadHome({ latitude: 35.69, longitude: 139.7 }));
  });
  screen.getByText('0.0km');
  const closed = { ...item, time: [], distance: 1.26, business_end_time: '24:30:00' };
  await rerender(
    <Provider store={store}>
      <ShopInfoComponent item={closed} />
    </Provider>,
  );
  screen.getByText('予約可能時間の確認はこちら');
  screen.getByText('1.3km');
  screen.getByText('24:00台まで営業');
});

test('a removed favourite leaves all lists as they are by then, without another load', async () => {
  await signIn();
  dispatch(updateDataHomeScreen({ loading: 1 }));
  dispatch(updateShopFavoritesAction([{ shop_id: 501 }, { shop_id: '502' }]));
  const toggling = toggleShopFavorite(shop);
  // A home load ends during the request.
  const home = { loading: 0 as const, available_shops: { shops: [{ id: 501, shop_favorite: 1 }] } };
  dispatch(updateDataHomeScreen(home));
  await toggling;

  const { dataHome, shopFavorites } = getState().stack;
  expect(dataHome).toEqual({
    loading: 0,
    available_shops: { shops: [{ id: 501, shop_favorite: 0 }] },
  });
  expect(shopFavorites).toEqual([{ shop_id: '502' }]);
  expect(await backend.requests('shops/get_favorite_shop')).toHaveLength(0);
  expect((await backend.requests('shops/add_favorite_shop'))[0].body).toEqual({
    is_like: 0,
    shop_id: '1301',
  });
});

test('a change whose customer has signed out is not stored', async () => {
  await signIn();
  dispatch(updateShopFavoritesAction([{ shop_id: 501 }]));
  const toggling = toggleShopFavorite(shop);
  dispatch(clearAllDataAuth());
  await toggling;
  expect(getState().stack.shopFavorites).toHaveLength(1);
});
