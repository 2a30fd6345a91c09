import { typedWord, wordConditions } from './word.rules';

test.each([
  ['新宿 駅', true, '新宿 駅', '新宿 駅'],
  ['新宿 駅', false, '新宿駅', '新宿駅'],
  [' 新宿　　駅 ', true, ' 新宿 駅 ', '新宿 駅'],
  ['新宿　駅', false, '新宿 駅', '新宿 駅'],
  ['  ', true, ' ', ''],
])('"%s" typed, spaces allowed: %s', (text, allowSpace, shown, asked) => {
  expect(typedWord(text, allowSpace)).toEqual({ shown, asked, isEmpty: false });
});

test('spaces alone are nothing where they cannot be typed', () => {
  expect(typedWord('  ', false)).toMatchObject({ shown: '', isEmpty: true });
});

test.each([
  ['', '', ''],
  [' 大阪 ', '大阪', ''],
  ['すべての店舗', '', ''],
  ['お気に入り店舗', '', '1'],
])('the word "%s" searches for "%s"', (word, freeword, favorite_shop) => {
  expect(wordConditions(word)).toEqual({ freeword, favorite_shop });
});
