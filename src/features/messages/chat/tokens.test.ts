import { previewOf, runsOf } from './bot/tokens.rules';

const shop = { shop_name: '銀座店', shop_adress: '東京都中央区1-2' };

test.each<[string, string[]]>([
  // [message, its links as "kind: text", "< written" where that differs]
  ['べるもらshop_nameへようこそ。', []],
  ['shop_adress です。地図はgoogle_map_shop_adress', ['word: こちら < google_map_shop_adress']],
  ['calendarV2', ['word: >>ご予約はこちら < calendarV2']],
  ['shop_phone と phone_shop', []],
  ['0312345678 か 03-1234-5678 まで', ['phone: 0312345678', 'phone: 03-1234-5678']],
  ['予約番号 202701061234 です', []],
  ['ご不明点はinfo@example.jpまで、shop_nameへ', ['mail: info@example.jp']],
  ['詳しくは https://example.jp/a/0312345678.', ['web: https://example.jp/a/0312345678']],
  ['www.example.jp、へ', ['web: www.example.jp']],
])('what can be pressed in "%s"', (message, links) => {
  const runs = runsOf(message, shop);
  expect(runs.map(({ source }) => source).join('')).toBe(message);
  const found = runs.filter(({ kind }) => kind !== 'text');
  expect(
    found.map(({ kind, text, source }) =>
      text === source ? `${kind}: ${text}` : `${kind}: ${text} < ${source}`,
    ),
  ).toEqual(links);
});

test('shop and address are read in their places, in the list only the shop', () => {
  const text = 'べるもらshop_nameへ。shop_adress、link_empty_time';
  const read = (of?: typeof shop) => runsOf(text, of).map((run) => run.text);
  expect(read(shop).join('')).toBe('べるもら銀座店へ。東京都中央区1-2、こちら');
  expect(read().join('')).toBe('べるもらへ。、こちら');
  expect(previewOf(text, '銀座店')).toBe('べるもら銀座店へ。、こちら');
  expect(previewOf(undefined, undefined)).toBe('');
});
