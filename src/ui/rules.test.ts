import { code128 } from './barCode.rules';
import { findPieces } from './highlight';
import { readHtml } from './html.rules';

const textOf = (html: string) =>
  readHtml(html).map(({ runs, bullet = '' }) => bullet + runs.map(({ text }) => text).join(''));

test.each([
  ['plain &amp; simple', ['plain & simple']],
  ['<p>一</p>\n<p>二<br>三</p>', ['一', '二\n三']],
  ['前<strong> 太 </strong> 字', ['前 太 字']],
  [
    '<ul><li>あ</li><li>い</li></ul><ol><li>う</li><li>え</li></ol>',
    ['・あ', '・い', '1.う', '2.え'],
  ],
  ['<script>alert(1)</script><style>p{}</style>本文<iframe>x</iframe>', ['本文']],
  ['<div><p>閉じない', ['閉じない']],
  ['', []],
])('%s reads as %j', (html, texts) => expect(textOf(html)).toEqual(texts));

test('HTML keeps the styles that matter and links that lead to pages', () => {
  const [{ runs }] = readHtml(
    '<p style="font-family:x;color:#333;background:#ff0 none">' +
      '<font color="red"><b style="color:#333">太</b></font><a href="javascript:run()">悪</a>' +
      '<a href="https://a.example/" onclick="run()">良</a><span style="font-size:150%">大</span></p>',
    { isDark: true, fontSize: 10 },
  );
  expect(runs).toEqual([
    { text: '太', style: { fontWeight: 'bold' } },
    { text: '悪', style: {} },
    { text: '良', style: {}, href: 'https://a.example/' },
    { text: '大', style: { fontSize: 15 } },
  ]);
});

test('white words in HTML keep the ground they stand on', () => {
  const white = { color: '#fff', backgroundColor: '#f60' };
  for (const ground of ['bgcolor="#f60"', 'style="background:url(a.png) #f60"']) {
    const [{ runs }] = readHtml(`<div ${ground}><font color="#fff">白</font></div>`);
    expect(runs).toEqual([{ text: '白', style: white }]);
  }
});

test('HTML keeps its pictures, but no icons within a line', () => {
  const picture = '<img src="https://a.example/1.png" width="600" style="width: 150px">';
  const icon = '<img src="https://a.example/new.png" width="24">';
  const html = `<p>上<a href="https://a.example/">${picture}</a>下${icon}です</p>`;
  expect(readHtml(`${html}<img src="javascript:run()">`)).toMatchObject([
    { runs: [{ text: '上' }] },
    { picture: { uri: 'https://a.example/1.png', href: 'https://a.example/', width: 150 } },
    { runs: [{ text: '下' }, { text: 'です' }] },
  ]);
});

test.each(['', null, undefined, '発行準備中'])('%s has no bars', (value) =>
  expect(code128(value)).toBeUndefined(),
);

test('a number and its text have the same bars, with room at their sides', () => {
  const code = code128(12);
  expect(code).toEqual(code128('12'));
  // Start C, one pair, check sign, stop: three signs of 11 and one of 13, and twice 10.
  expect(code?.width).toBe(66);
  expect(code?.path.startsWith('M10 0h2')).toBe(true);
});

test.each([
  ['a+b ab', ['+'], 'a[+]b ab'],
  ['3月31日まで', ['3月', '月31日'], '[3月31日]まで'],
  ['text', [''], 'text'],
])('in %s the words %j are set apart', (text, words, marked) => {
  const shown = findPieces(text, words).map((piece) =>
    piece.marked ? `[${piece.text}]` : piece.text,
  );
  expect(shown.join('')).toBe(marked);
});
