import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import {
  clearAllDataStack,
  getDataSearchDetail,
  updateFeatureFlags,
  updateParamSeachShopDetail,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { selectFilterSearch } from '@/data/store/selectors';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { getPosition } from '@/platform/location';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { camera } from '@/testing/map';
import { shinjuku } from '@/testing/phoneAt';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';

import { countFilters, filterConditions, pointOf, restoredSearch } from './map.rules';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    MapScreen: jest.requireActual('./MapScreen').MapScreen,
  }),
);
jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));
jest.mock('@/platform/location', () => ({
  isLocationAllowed: async () => false,
  getPosition: jest.fn(async () => {
    throw new Error('No position');
  }),
}));

const markers = () => screen.queryAllByLabelText(/^\d+ .+店$/);
const searches = async () =>
  (await backend.requests('reservations/search_shop')).map(({ query }) => query);

async function openMap(params: object) {
  await render(<App />);
  await act(async () => NavigationHelper.navigate('SearchMapScreen', params));
}

beforeEach(async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  dispatch(clearAllDataStack());
  dispatch(updateFeatureFlags({ status: 1 }));
  await signIn();
  camera.showPoints.mockClear();
  camera.centre.mockClear();
});

test('a filter without shops can be taken back once; the next press leaves the map', async () => {
  dispatch(updateParamSeachShopDetail({ pref_ids: '40', offset: 0, limit: 10 }));
  dispatch(getDataSearchDetail());
  await openMap({ showFilter: true });
  await waitFor(() => expect(markers()).toHaveLength(4));
  await waitFor(() => expect(camera.showPoints.mock.lastCall?.[0]).toHaveLength(4));

  // Nothing is open so early in a place without a shop.
  await backend.next('reservations/search_shop', {
    status: 200,
    body: { shops: [], total_number_shops: 0 },
  });
  await press(' 条件変更して再検索');
  await pressOn(await screen.findByLabelText('5'));
  await press('指定する  (1)');
  await screen.findByText('エラーが発生しました');

  await backend.next('reservations/search_shop', { status: 500, body: {} });
  await backend.next('reservations/search_shop', {
    status: 200,
    body: { shops: [], total_number_shops: 0 },
  });
  await act(async () => void dispatch(getDataSearchDetail()));
  await press('もう一度読み込む');
  await screen.findByText('エラーが発生しました');
  expect((await searches()).at(-1)).toMatchObject({ distance: '5', pref_ids: '40' });
  // Also who has never seen a shop here can choose anew.
  await press(' 条件変更して再検索(1)');
  await press('キャンセル');

  await pressOn(await screen.findByLabelText('戻る'));
  await waitFor(() => expect(markers()).toHaveLength(4));
  expect((await searches()).at(-1)).toMatchObject({ distance: '0', pref_ids: '40' });
  expect(selectFilterSearch(getState()).selectedDistanceReduce).toBe(0);

  await pressOn(await screen.findByLabelText('戻る'), { nativeEvent: { timestamp: 9000 } });
  await waitFor(() => expect(front().place).not.toContain('SearchMapScreen'));
});

test('a choice that was left with cancel is gone at the next opening', async () => {
  dispatch(updateParamSeachShopDetail({ distance: 1 }));
  dispatch(getDataSearchDetail());
  await openMap({ showFilter: true });
  await screen.findByText(' 条件変更して再検索(1)');
  await press(' 条件変更して再検索(1)');
  await press('全てクリア');
  await screen.findByText('指定する ');
  await press('キャンセル');
  await waitFor(() => expect(screen.queryByText('キャンセル')).toBeNull());
  await press(' 条件変更して再検索(1)');
  await screen.findByText('指定する  (1)');
});

test('a list of shops: those without a position keep their card and number', async () => {
  const dataShop = [
    { id: 1, shop_id: '1', shop_name: '一番店', latitude: '', longitude: '' },
    { id: 2, shop_id: '2', shop_name: '二番店', latitude: '34.7', longitude: '135.5' },
  ];
  await openMap({ dataShop });
  await screen.findByText('一番店');
  expect(markers()).toHaveLength(1);
  await pressOn(await screen.findByLabelText('2 二番店'));
  expect(camera.centre).toHaveBeenCalledWith({ latitude: 34.7, longitude: 135.5 });
  expect(screen.queryByText(/条件変更/)).toBeNull();

  await pressOn((await screen.findAllByLabelText(/^お気に入り/))[1]);
  await waitFor(async () =>
    expect((await backend.requests('shops/add_favorite_shop'))[0].body).toEqual({
      is_like: 1,
      shop_id: '2',
    }),
  );
});

test('the shops around the phone come as soon as it has found itself', async () => {
  dispatch(updateParamsLoadHome({ latitude: 0, longitude: 0 }));
  await openMap({ showFilter: true });
  await act(async () => void dispatch(updateParamsLoadHome(shinjuku)));
  await waitFor(async () => expect(await searches()).toHaveLength(1));
});

test('the own position is where the phone is taken up again', async () => {
  const there = { latitude: 34.7, longitude: 135.5 };
  jest.mocked(getPosition).mockResolvedValueOnce(shinjuku).mockResolvedValueOnce(there);
  await openMap({ dataShop: [] });
  const button = await screen.findByLabelText('現在地を表示');
  await returnToApp();
  await pressOn(button);
  expect(camera.showPoints.mock.lastCall?.[0]).toEqual([there]);
});

test.each([
  [
    { latitude: '34.7', longitude: 135.5 },
    { latitude: 34.7, longitude: 135.5 },
  ],
  [{ latitude: 'x', longitude: 135.5 }, undefined],
  [{ latitude: 0, longitude: 135.5 }, undefined],
  [{}, undefined],
])('the position of %j', (shop, point) => expect(pointOf(shop)).toEqual(point));

test('what the filter counts and sends', () => {
  const choices = {
    dataAreaReduce: [
      { id: 1, title: '北区', isSelected: true },
      { id: 2, title: '難波', isSelected: true },
      { id: 3, title: '堺', isSelected: false },
    ],
    dataNarrowingReduce: [{ id: 9, type: 9, title: '', isSelected: true }],
    dataProvinceJp: [],
    selectedDistanceReduce: 2,
  };
  expect(countFilters(choices)).toBe(4);
  expect(filterConditions(choices)).toEqual({
    area_name: '北区,難波',
    shop_type: '9',
    distance: 5,
  });
  expect(restoredSearch({ freeword: '駅' })).toMatchObject({ freeword: '駅', distance: 0 });
});
