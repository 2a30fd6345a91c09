import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import {
  clearAllDataStack,
  updateDataHomeScreen,
  updateFeatureFlags,
  updateParamSeachShopDetail,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { sameId } from '@/data/util/compare';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { getPosition, isLocationAllowed } from '@/platform/location';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { inOwnTime } from '@/testing/ownTime';
import { phoneAt, shinjuku } from '@/testing/phoneAt';
import { front } from '@/testing/screens';
import type { ShopNo } from '@/types/base';

import { toggleShopFavorite } from './shop/toggleShopFavorite';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    SearchShopsTabScreen: jest.requireActual('./tab/SearchShopsTabScreen').SearchShopsTabScreen,
    ProvincesScreen: jest.requireActual('./results/ProvincesScreen').ProvincesScreen,
    SearchShopsScreen: jest.requireActual('./results/SearchShopsScreen').SearchShopsScreen,
  }),
);
jest.mock('@/platform/location', () => ({
  isLocationAllowed: jest.fn(),
  getPosition: jest.fn(),
}));

const SEARCH = 'reservations/search_shop';

const searches = async () => (await backend.requests(SEARCH)).map(({ query }) => query);
const names = () => screen.queryAllByText(/[^お]店$/).map((text) => text.props.children);
const countIs = (count: number) => screen.findByText(`検索結果　${count}件`);

async function openTab() {
  await render(<App />);
  await act(async () => {
    NavigationHelper.navigate('SearchShopsTabScreen');
    dispatch(updateIndexBottom('SearchShopsTabScreen'));
  });
  await screen.findByText('場所から検索');
}

async function searchWord(word: string) {
  await fireEvent.changeText(await screen.findByLabelText('例 : 大阪'), word);
  await press('検索する');
}

async function openPrefecture(name: string) {
  await press('都道府県');
  await press(name);
}

beforeEach(async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  jest.mocked(isLocationAllowed).mockResolvedValue(true);
  jest.mocked(getPosition).mockImplementation(phoneAt().getPosition);
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateFeatureFlags({ status: 1 }));
  dispatch(updateDataHomeScreen({ loading: 0 }));
  dispatch(updateParamsLoadHome({ currentLatitude: 0, currentLongitude: 0 }));
  await signIn();
});

test('a word finds shops, whatever prefecture was searched before', async () => {
  dispatch(updateParamSeachShopDetail({ pref_ids: '13', offset: 5, limit: 5 }));
  await openTab();
  await press('店舗名、住所');
  await searchWord('大阪');
  await countIs(8);
  expect(names()).toContain('難波店');
  expect(await searches()).toEqual([
    expect.objectContaining({ freeword: '大阪', pref_ids: '', limit: '10', offset: '0' }),
  ]);

  // Another tab has searched meanwhile.
  await press('ホーム');
  await act(async () => void dispatch(updateParamSeachShopDetail({ freeword: '' })));
  await pressOn(await screen.findByRole('tab', { name: '店舗検索' }));
  await pressOn(await screen.findByLabelText('キーワード検索 大阪'));
  expect(screen.getByLabelText('例 : 大阪').props.value).toBe('大阪');
  await searchWord('ありません');
  await countIs(0);
  await screen.findByText('該当する店舗が見当たりません。');
  expect(names()).toEqual([]);
});

test('suggestions belong to the word in the box; a tapped one is remembered', async () => {
  await openTab();
  await press('店舗名、住所');
  const box = screen.getByLabelText('例 : 大阪');
  await fireEvent.changeText(box, '難波');
  await screen.findByText('難波店');
  await inOwnTime(async (pass) => {
    await fireEvent.changeText(box, '新宿');
    await pass(100);
    await fireEvent.changeText(box, '');
    await pass(1000);
  });
  await waitFor(() => expect(names()).toEqual([]));
  expect(await backend.requests('reservations/get_suggested_search')).toHaveLength(1);

  await fireEvent.changeText(box, '難波');
  await pressOn(await screen.findByText('難波店'));
  await waitFor(() => expect(front().place).toContain('ShopDetailV2SearchShopsTabScreen'));
  expect(front().params).toMatchObject({ shop_no_detail: '2702' });
  expect(getState().search.historySearchStore[0].Shop.shop_id).toBe('2702');
});

test('a prefecture comes page by page with the conditions of its first page', async () => {
  await openTab();
  await openPrefecture('東京都');
  await countIs(16);
  const list = () => screen.getByTestId('results');
  const scrollOn = () => act(async () => list().props.onEndReached());

  // The phone has moved meanwhile.
  dispatch(updateParamsLoadHome({ latitude: 34.7, longitude: 135.5 }));
  await scrollOn();
  await waitFor(() => expect(names().length).toBeGreaterThan(5));
  // A page that is asked for while another comes is left out.
  await waitFor(async () => {
    await scrollOn();
    expect(await searches()).toHaveLength(4);
  });
  await scrollOn();
  const all = await searches();
  expect(all.map(({ offset }) => offset)).toEqual(['0', '5', '10', '15']);
  expect(new Set(all.map(({ latitude }) => latitude)).size).toBe(1);
});

test('a page that fails is told below the shops, and comes with the next try', async () => {
  const shops = [1, 2, 3, 4, 5].map((id) => ({ id, shop_id: `${id}`, shop_name: `${id}番店` }));
  await backend.next(SEARCH, { body: { shops, total_number_shops: 16 } });
  await backend.next(SEARCH, { status: 500, body: {} });
  await openTab();
  await openPrefecture('東京都');
  await press('もう一度読み込む');
  await waitFor(() => expect(names().length).toBeGreaterThan(5));
  expect((await searches()).slice(0, 3).map(({ offset }) => offset)).toEqual(['0', '5', '5']);
});

test('the answer to an earlier word comes too late', async () => {
  await openTab();
  await press('店舗名、住所');
  const release = await backend.hold(SEARCH, {
    body: { shops: [{ shop_id: '9', shop_name: '古い店' }], total_number_shops: 1 },
  });
  await searchWord('大阪');
  await waitFor(async () => expect(await searches()).toHaveLength(1));
  await pressOn(await screen.findByLabelText('キーワード検索 大阪'));
  await searchWord('札幌');
  await screen.findByText('札幌駅前店');
  await act(release);
  expect(names()).toContain('札幌駅前店');
  expect(names()).not.toContain('古い店');
});

test('a failed search can be tried again and shows nothing of an earlier one', async () => {
  await openTab();
  await press('店舗名、住所');
  await searchWord('大阪');
  await countIs(8);
  await backend.next(SEARCH, { status: 500, body: {} });
  await pressOn(await screen.findByLabelText('キーワード検索 大阪'));
  await searchWord('札幌');
  await screen.findByText('読み込めませんでした');
  await waitFor(() => expect(names()).toEqual([]));
  await press('もう一度読み込む');
  await screen.findByText('札幌駅前店');
});

test('results in a hidden tab keep their own search', async () => {
  await openTab();
  await openPrefecture('福岡県');
  await countIs(4);
  await press('ホーム');
  await act(async () => void dispatch(updateParamSeachShopDetail({ pref_ids: '13' })));
  // Another customer has other hearts, which nobody waits for yet.
  await signIn('royal');
  expect(await searches()).toHaveLength(1);
  await pressOn(await screen.findByRole('tab', { name: '店舗検索' }));
  await waitFor(async () => expect(await searches()).toHaveLength(2));
  expect((await searches()).at(-1)).toMatchObject({ pref_ids: '40' });
  await countIs(4);
  await act(async () => void dispatch(updateParamSeachShopDetail({ pref_ids: '1' })));
  await countIs(3);
});

test('a new favourite shows at once and is loaded; a refused one changes nothing', async () => {
  await openTab();
  await openPrefecture('福岡県');
  await countIs(4);
  const heart = () => screen.getAllByLabelText(/^お気に入り/)[0];
  const tap = (timestamp: number) => pressOn(heart(), { nativeEvent: { timestamp } });
  const release = await backend.hold('shops/add_favorite_shop', { status: 500, body: {} });
  await tap(1000);
  await act(release);
  expect(heart().props.accessibilityState.selected).toBe(false);

  await tap(2000);
  await waitFor(() => expect(heart().props.accessibilityState.selected).toBe(true));
  await waitFor(() => expect(getState().stack.shopFavorites).toHaveLength(3));

  // A heart that was taken back on the shop's own page.
  const { shop_id: shop_no } = (await backend.requests('shops/add_favorite_shop')).at(-1)!.body as {
    shop_id: ShopNo;
  };
  const { id } = getState().stack.shopFavorites.find((shop) => sameId(shop.shop_no, shop_no))!;
  await act(() => toggleShopFavorite({ id, shop_no, shop_favorite: 1 }));
  expect(heart().props.accessibilityState.selected).toBe(false);
});

test('without a position there is a notice, until location is switched on', async () => {
  jest.mocked(isLocationAllowed).mockResolvedValue(false);
  await openTab();
  await screen.findByText('位置情報を有効にすると、お近くの店舗が表示されます。');
  await press('地図');
  expect(front().place).toContain('LocationOffMapScreen');

  jest.mocked(isLocationAllowed).mockResolvedValue(true);
  await act(async () => NavigationHelper.goBack());
  await waitFor(() => expect(screen.queryByText('設定')).toBeNull());
  expect(getState().stack.paramsLoadHome).toMatchObject({
    currentLatitude: expect.closeTo(shinjuku.latitude, 3),
  });
});

test('nobody waits for a phone that still looks for itself, nor is asked to switch location on', async () => {
  jest.mocked(getPosition).mockReturnValue(new Promise(() => undefined));
  await openTab();
  expect(screen.queryByText('設定')).toBeNull();
  await press('地図');
  await waitFor(() => expect(front().place).toContain('SearchMapScreen'));
});
