import type { ShopListItem } from '@/types/shop';

import { distanceText, longestTreatment, priceLine } from './shop.rules';

const shop: ShopListItem = { shop_id: '1301', sales_price: 2980, treatment_default: 60 };

test.each<[Partial<ShopListItem>, string | undefined]>([
  [{}, 'もみほぐし60分 2,980円～'],
  [{ sales_price: '12800', treatment_default: '120' }, 'もみほぐし120分 12,800円～'],
  [{ setting_price_display: '1' }, 'もみほぐし60分 ****円～'],
  [{ setting_price_display: '0' }, 'もみほぐし60分 2,980円～'],
  [{ shop_id: 2786 }, 'アフターケア60分 2,980円～'],
  [{ treatment_default: undefined }, 'もみほぐし0分 2,980円～'],
  [{ sales_price: '0' }, undefined],
  [{ sales_price: undefined }, undefined],
])('the price of %j', (fields, line) => {
  expect(priceLine({ ...shop, ...fields })).toBe(line);
});

test.each([
  [1.26, '1.3km'],
  ['0.94', '0.9km'],
  [undefined, '0.0km'],
])('a distance of %s', (distance, text) => expect(distanceText(distance)).toBe(text));

test.each([
  ['出張施術', '90', 60, '90'],
  ['出張施術', '60', 60, undefined],
  ['べるもら', 90, 60, undefined],
])('a shop of %s for %s minutes when %i are asked for', (brand, longest, asked, shown) => {
  expect(longestTreatment({ brand, current_treatment_minutes: longest }, asked)).toBe(shown);
});
