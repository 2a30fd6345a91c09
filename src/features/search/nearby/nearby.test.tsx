import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { clearAllDataStack, updateDataHomeScreen } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';

import { NearbyAndFavoriteShopScreen } from './NearbyAndFavoriteShopScreen';

const Stack = createNativeStackNavigator();

const hearts = () => screen.queryAllByLabelText(/^お気に入り/);
const isFilled = () => hearts().map((heart) => heart.props.accessibilityState.selected);

const open = () =>
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Nearby" component={NearbyAndFavoriteShopScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  const near = { id: 1301, shop_no: '1301', shop_name: '新宿西口店', shop_favorite: 1 };
  dispatch(updateDataHomeScreen({ loading: 0, available_shops: { shops: [near] } }));
});

test('a visitor sees the shops nearby, without favourites or hearts', async () => {
  await open();
  await screen.findByText('お気に入り店舗が設定されていません。');
  screen.getByText('新宿西口店');
  expect(hearts()).toEqual([]);
  expect(screen.queryByRole('progressbar')).toBeNull();
  expect(await backend.requests('shops/get_favorite_shop')).toEqual([]);
  await act(async () => void dispatch(updateDataHomeScreen({ loading: 1 })));
  screen.getByRole('progressbar');

  await press('お気に入り店舗登録方法');
  await screen.findByText('お気に入り店舗の登録方法');
  await pressOn(await screen.findByLabelText('閉じる'));
  await waitFor(() => expect(screen.queryByText('お気に入り店舗の登録方法')).toBeNull());

  // The way to a booking leads over a login and back.
  await act(signIn);
  await waitFor(() => expect(screen.queryByText(/^お気に入り店舗が設定/)).toBeNull());
});

test('a favourite that is taken out goes at once, and its heart nearby too', async () => {
  await signIn();
  await backend.next('shops/get_favorite_shop', {
    status: 200,
    body: { status: 200, data: [{ shop_id: 1301, shop_no: '1301', shop_favorite: 1 }] },
  });
  await open();
  await waitFor(() => expect(isFilled()).toEqual([true, true]));
  await pressOn(hearts()[0]);
  await waitFor(() => expect(isFilled()).toEqual([false]));
  expect(await backend.requests('shops/get_favorite_shop')).toHaveLength(1);
});
