import '@/data/store/store';
import { backend } from '@/testing/backend';

import { bookedShop, wholeShop } from './bookedShop';

const asked = async () =>
  (await backend.requests()).map(({ path }) => path).filter((path) => path.includes('/shops/'));

it('reads what is missing of a shop, its id as well, and keeps what is known', async () => {
  const known = { shop_no: '2706', shop_name: 'いつもの店', remarks: '' };
  expect(await wholeShop(known, ['remarks', 'setting_price_display'])).toMatchObject({
    id: expect.any(Number),
    shop_no: '2706',
    shop_name: 'いつもの店',
    remarks: '',
    setting_price_display: 1,
  });
});

it('fails for a shop that can not be booked, instead of reading for ever', async () => {
  await backend.next('shops/get_pos_shop.json', { body: { PosMstShop: null } });
  await expect(wholeShop({ shop_no: '2706' }, [])).rejects.toThrow();
});

it('asks for nothing when all is there, also if it is empty', async () => {
  const shop = bookedShop({ id: 41, no: '1301', record: { remarks: '' } });
  expect(await wholeShop(shop, ['remarks'])).toEqual(shop);
  expect(await asked()).toEqual([]);
});
