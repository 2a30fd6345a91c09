import { dispatch } from '@/data/access';
import { register } from '@/data/ports';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { updateFeatureFlags } from '@/data/store/actions/stack';
import '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Environment } from '@/resources/environment';
import { backend } from '@/testing/backend';

import type { NextAnswer } from '../../../backend/switches';
import {
  checkShopZELVIK,
  checkShowShopType,
  createShopCustomers,
  getUpdatedShopFavoriteLists,
  onPressShopDetail,
} from './shops';

const showText = jest.fn();
const overlay = { show: jest.fn(), hide: jest.fn() };
const navigate = jest.spyOn(NavigationHelper, 'navigate').mockReturnValue();
const ONLINE = 'shops/get_shop_online';

beforeEach(() => {
  jest.clearAllMocks();
  register({ popup: { showText } as never, overlay });
  dispatch(updateIndexBottom('TopScreen'));
  dispatch(updateFeatureFlags({ status: 1 }));
});

const popupsSettled = () => new Promise((resolve) => setTimeout(resolve, 250));

const shopPage = (params: object, page = 'ShopDetailV2TopScreen') => [
  page,
  expect.objectContaining(params),
  {},
];

describe('opening a shop', () => {
  it('that is booked on its own page asks nobody', async () => {
    await onPressShopDetail({
      shop_no: '41',
      url_type: '2',
      url_for_booking_online_sp: 'https://shop.example',
    });
    expect(navigate).toHaveBeenCalledWith('WebViewScreen', { uri: 'https://shop.example' });
    expect(await backend.requests(ONLINE)).toEqual([]);
    expect(overlay.show).not.toHaveBeenCalled();
  });

  it('asks about 27113 in spite of its own page', async () => {
    await backend.next(ONLINE, { body: { is_available_to_book_online: 1, is_online: true } });
    await onPressShopDetail({ shop_no: 27113, url_type: 2 });
    expect(navigate).toHaveBeenCalledWith(...shopPage({ shop_no_detail: 27113 }));
  });

  it('that is shown on the web only', async () => {
    await backend.next(ONLINE, { body: { is_available_to_book_online: 2, is_web_view: true } });
    await onPressShopDetail({ shop_no: '41' });
    expect(navigate.mock.calls).toEqual([
      ['WebViewScreen', { uri: `${Environment.WEB_HOST}/usr/shop/detail/41` }],
    ]);
  });

  it('that takes no bookings online stays closed', async () => {
    await backend.next(ONLINE, { body: { is_available_to_book_online: '2', is_web_view: false } });
    await onPressShopDetail({ shop_no: '41' });
    expect(navigate).not.toHaveBeenCalled();
    expect(showText.mock.calls[0][0]).toMatchObject({ title: 'べるもら', showNoticeIcon: true });
  });

  it('that is not online now shows its page, then says so', async () => {
    await backend.next(ONLINE, {
      body: { is_available_to_book_online: 1, is_online: false, is_web_view: true },
    });
    const opening = onPressShopDetail({ shop_no: '41', params: { dataShopSuggest: {} } });
    // The customer changes the tab while the server thinks.
    dispatch(updateIndexBottom('ChatListScreen'));
    dispatch(updateFeatureFlags({ status: 0 }));
    await opening;
    expect(navigate).toHaveBeenCalledWith(
      ...shopPage({ dataShopSuggest: undefined }, 'ShopDetailChatListScreen'),
    );
    expect(showText).not.toHaveBeenCalled();
    await popupsSettled();
    expect(showText.mock.calls[0][0]).toMatchObject({ title: '受付不可', showErrorIcon: true });
  });

  it('whose longest treatment is shorter than the search takes over that length', async () => {
    await backend.next(ONLINE, { body: { is_available_to_book_online: 1, is_online: 1 } });
    await onPressShopDetail({ shop_no: '41', showTreatmentMinutes: '90' });
    expect(navigate).toHaveBeenCalledWith(...shopPage({ longestMinutes: '90' }));
    await popupsSettled();
    expect(showText.mock.calls[0][0].message).toBe('この店舗は最大90分の施術となります。');
  });

  it.each<[NextAnswer, string]>([
    [{ status: 500 }, 'エラーが発生しました。'],
    [{ html: '<h1>Bad gateway</h1>' }, 'エラーが発生しました。'],
    [{ body: {} }, 'エラーが発生しました。'],
    [{ fail: 'cut' }, 'インターネット接続がありません。'],
  ])('says so and frees the screen after %j', async (answer, text) => {
    await backend.next(ONLINE, answer);
    await onPressShopDetail({ shop_no: '41' });
    expect(navigate).not.toHaveBeenCalled();
    expect(showText.mock.calls[0][0].message).toMatch(text);
    expect(overlay.hide).toHaveBeenCalledTimes(1);
  });
});

it.each([
  [200, { data: { message: '会員登録が完了しました。' } }, '登録完了', '会員登録が完了しました。'],
  [400, { ErrorDetail: { phone_no: ['電話番号が必要です。'] } }, 'エラー', '電話番号が必要です。'],
])('tells how a membership request ended: %s', async (status, body, title, message) => {
  await backend.next('shops/add_shop_customer', { status, body });
  await createShopCustomers({ customer_id: 1, shop_no: '41' });
  expect(showText.mock.calls[0][0]).toMatchObject({ title, message });
});

it.each([
  [
    {
      business_start_time: '08:30',
      business_end_time: '23:30:00',
      park_num: 3,
      time_to_station: 7,
    },
    ['09:00から営業', '23:00台まで営業', '駐車場あり'],
  ],
  [
    { business_start_time: '10:00', business_end_time: '25:00', time_to_station: '5' },
    ['24:00台まで営業', '駅から徒歩5分圏'],
  ],
  [{ time_to_station: undefined, bicycle_park_num: '2' }, ['駐輪場あり']],
])('the labels of a shop card: %j', (shop, labels) => {
  expect(checkShowShopType(shop)).toEqual(labels);
});

it('a like changes both lists, by whichever id each has', () => {
  const lists = {
    shopFavorites: [{ shop_id: 41 }, { shop_id: 42 }],
    nearbyShops: [{ id: '41', shop_favorite: 1 }, { id: 43 }],
    shopId: '41',
  };
  expect(getUpdatedShopFavoriteLists({ ...lists, isFavorite: true })).toEqual({
    updatedShopFavorites: [{ shop_id: 42 }],
    updatedNearbyShops: [{ id: '41', shop_favorite: 0 }, { id: 43 }],
  });
  const liked = getUpdatedShopFavoriteLists({ ...lists, isFavorite: false });
  expect(liked.updatedShopFavorites).toEqual(lists.shopFavorites);
  expect(liked.updatedNearbyShops[0].shop_favorite).toBe(1);
});

it('knows the shops in a partner house by number or text', () => {
  expect([2786, '2787', 27113, undefined].map((no) => checkShopZELVIK(no))).toEqual([
    true,
    true,
    false,
    false,
  ]);
});
