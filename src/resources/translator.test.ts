import { t, tf } from './translator';

test.each<[string, Parameters<typeof t>[1], string]>([
  // an empty text is a text, not a missing one
  ['Intro.textIntro_two_three', undefined, ''],
  // units keep their blank when they are asked for without an amount
  ['ReservationsPayment.currencyUnit', undefined, ' 円'],
  ['completeBooking.title_member_card_no', { value: 2 }, '同行者様2メンバーズカードNo. (半角数字)'],
  ['BuyGiftCardChargePoint.inforCard', { nameUserCard: 'A', exp: '12/27' }, '有効期限は12/27です'],
  ['TopScreen.notify_shop_pack', { time: null }, 'この店舗は最大分の施術となります。'],
  // templates that are no keys
  ['menu_selected_{{id}}', { id: 0 }, 'menu_selected_0'],
  ['menu_selected_{{id}}', { id: '' }, 'menu_selected_'],
  ['r_recommend_{{menuNumber}}_{{index}}', { menuNumber: 1, index: 2 }, 'r_recommend_1_2'],
  // anything else passes through, also what only looks like a key or sits on every object
  ['ホーム', undefined, 'ホーム'],
  ['09012345678', undefined, '09012345678'],
  ['10', undefined, '10'],
  ['AppName.length', undefined, 'AppName.length'],
  ['TabBottom.home.more', undefined, 'TabBottom.home.more'],
  ['constructor', undefined, 'constructor'],
  ['TabBottom.toString', undefined, 'TabBottom.toString'],
])('%s with %j', (key, vars, text) => {
  expect(t(key, vars)).toBe(text);
});

test('inserts a value as it is', () => {
  const value = "A&B <$&> {{x}} $'";
  expect(t('ShopDetail.tell_me_your_favorites', { value })).toBe(
    `あなたの好みを教えてください ${value} に行ってみませんか？`,
  );
});

test('a misspelt key is a type error and shows itself', () => {
  // @ts-expect-error no such text
  expect(t('TabBottom.hoem')).toBe('TabBottom.hoem');
});

test('tf takes the first text that exists', () => {
  expect(tf('TabBottom.chat', 'AppName')).toBe('店舗連絡');
  expect(tf('Intro.textIntro_two_three', 'AppName')).toBe('');
  expect(tf('TabBottom.unknown', 'AppName')).toBe('べるもら');
});
