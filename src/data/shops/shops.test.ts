import { register } from '@/data/ports';
import '@/data/store/store';
import { backend } from '@/testing/backend';

import {
  checkShopZELVIK,
  checkShowShopType,
  createShopCustomers,
  getUpdatedShopFavoriteLists,
} from './shops';

it.each([
  [200, { data: { message: '会員登録が完了しました。' } }, '登録完了', '会員登録が完了しました。'],
  [400, { ErrorDetail: { phone_no: ['電話番号が必要です。'] } }, 'エラー', '電話番号が必要です。'],
])('tells how a membership request ended: %s', async (status, body, title, message) => {
  const showText = jest.fn();
  register({ popup: { showText } as never });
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
