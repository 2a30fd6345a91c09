import type { Menu } from '@/types/booking';

import {
  choiceToBegin,
  chosenProducts,
  hasAddOn,
  menuText,
  toggled,
  withSplit,
} from './detail.rules';

const line = (product_id: string, more: object = {}) => ({ product_id, ...more });
const mattress: Menu = {
  id: 95,
  name: 'マットレス',
  total_price: 330,
  menu_items: [line('29900001', { if_use_premium_mattress: '1' })],
};
const mask: Menu = { id: 96, name: 'アイマスク', menu_items: [line('29900002')] };
const options = [mattress, mask];
const set: Menu = {
  id: 1,
  name: 'もみほぐし60分＋マットレス',
  total_price: '4310',
  menu_items: [line('23101060'), ...mattress.menu_items!],
};

it('shows an option that a menu brings along among the options', () => {
  const choice = choiceToBegin(set, options);
  expect(choice).toMatchObject({ products: ['23101060'], options: [mattress], price: 3980 });
  expect(menuText(set, options, choice)).toBe('もみほぐし60分\nマットレス');
  expect(hasAddOn('if_use_premium_mattress', set, options, choice)).toBe(1);

  const without = { ...choice, options: toggled(choice.options, { ...mattress, id: '95' }) };
  expect(chosenProducts(set, without)).toEqual(['23101060']);
  expect(hasAddOn('if_use_premium_mattress', set, options, without)).toBe(0);
});

it('leaves out an option of distributed minutes when it is switched off', () => {
  const own: Menu = { ...set, total_price: 3980, is_custom_menu: true };
  const choice = choiceToBegin(own, options);
  expect(choice).toMatchObject({ options: [mattress], price: 3980 });
  expect(chosenProducts(own, { ...choice, options: [] })).toEqual(['23101060']);
});

it('begins with what is reserved, and names a previous order by its products', () => {
  const previous: Menu = { ...set, name: 'もみほぐし ＋ 特別価格', is_order_menu: true };
  const choice = choiceToBegin(previous, options, [{ product_id: 29900002 }]);
  expect(choice.options).toEqual([mask, mattress]);
  expect(menuText(previous, options, choice)).toBe('もみほぐし\nアイマスク\nマットレス');
});

it('takes over minutes that were distributed anew', () => {
  const rows = [
    { name: 'もみほぐし', value: 45, max: 60 },
    { name: '足つぼ', value: 15, max: 45 },
    { name: 'ヘッド', value: 0, max: 30 },
  ];
  const split = { products: ['23101045', '23102015'], price: 4050, rows, minutes: {}, addOns: [] };
  const choice = withSplit(choiceToBegin(set, options), options, split);
  expect(chosenProducts(set, choice)).toEqual(['23101045', '23102015', '29900001']);
  expect(menuText(set, options, choice)).toBe('もみほぐし45分 + 足つぼ15分\nマットレス');
});
