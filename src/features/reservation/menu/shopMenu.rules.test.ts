import { menuNames, totalAmount } from './shopMenu.rules';

const coupon = (unit: number | string, value: number | string) => ({
  reward_item_id: 1,
  unit,
  value,
});

test('coupons in yen of everybody lower what all pay together', () => {
  const persons = [
    { total_amount_of_price: '3980', reward_items: [coupon('2', '500'), coupon(1, 900)] },
    { total_amount_of_price: 4080, reward_items: [coupon(2, 300)] },
    {},
  ];
  expect(totalAmount(persons)).toBe(7260);
  expect(totalAmount([{ total_amount_of_price: 500, reward_items: [coupon(2, 800)] }])).toBe(0);
});

test('a menu is named once, and each product without one by itself', () => {
  const reservation_products = [
    { menu_name: 'セットA', is_course_menu: 1 },
    { menu_name: 'セットA', is_course_menu: '1' },
    { is_course_menu: 0 },
    { product_name: 'マットレス', is_course_menu: '0' },
    { menu_name: '', product_name: 'もみほぐし45分', is_course_menu: 1 },
    { menu_name: '', product_name: '足つぼ15分', is_course_menu: 1 },
  ];
  const names = ['セットA', 'マットレス', 'もみほぐし45分', '足つぼ15分'];
  expect(menuNames({ reservation_products })).toBe(names.join('\n'));
});
