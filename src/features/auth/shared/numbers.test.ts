import { plainDigits } from './numbers';

test.each([
  ['090-1234-5678', '09012345678'],
  ['０９０ー１２３４ー５６７８', '09012345678'],
  [' 2780\u30000555−00001 ', '2780055500001'],
  ['〒160–0023', '〒1600023'],
  ['+81 90(1234)', '+8190(1234)'],
])('%s is sent as %s', (typed, sent) => expect(plainDigits(typed)).toBe(sent));
