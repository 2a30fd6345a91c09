import { createCipheriv, createHash } from 'node:crypto';

import { convertParamHtmlIntoJson, decryptRJ256, objectToParamsRequest, stripTags } from './codecs';

describe('reservation ids in links', () => {
  const phrases = { KEY: '0123456789abcdef0123456789abcdef01234567', IV: 'ReservationIds' };

  beforeEach(() => {
    process.env.EXPO_PUBLIC_RESERVATION_ID_KEY_PHRASE = phrases.KEY;
    process.env.EXPO_PUBLIC_RESERVATION_ID_IV_PHRASE = phrases.IV;
  });

  /** As the web site does it. */
  function encrypt(id: string | Buffer) {
    const hash = (text: string) => createHash('sha256').update(text).digest('hex');
    const cipher = createCipheriv(
      'aes-256-cbc',
      hash(phrases.KEY).slice(0, 32),
      hash(phrases.IV).slice(0, 16),
    );
    const data = Buffer.concat([cipher.update(id), cipher.final()]).toString('base64');
    return Buffer.from(data).toString('base64');
  }

  test('are decrypted', async () => {
    expect(await decryptRJ256(encrypt('123456'))).toBe('123456');
    expect(await decryptRJ256(encrypt('予約-00000000000000001'))).toBe('予約-00000000000000001');
  });

  test.each([
    ['no Base64', 'reservation 5!'],
    ['Base64 once only', Buffer.from('123456 ?').toString('base64')],
    ['cut off', encrypt('123456').slice(0, 16)],
    ['bytes that are no text', encrypt(Buffer.from([0xff, 0xfe, 0x80]))],
  ])('fail when they are %s', async (_fault, text) => {
    await expect(decryptRJ256(text)).rejects.toThrow();
  });
});

test.each([
  ['', {}],
  ['?state=home&shop_id=123', { state: 'home', shop_id: '123' }],
  ['a=1&flag&b=2&a=3', { a: '3', b: '2' }],
  ['url=https://x', { url: 'https' }],
  ['word=%E5%A4%A7%E9%98%AA%20A%26B&id=x=', { word: '大阪 A%26B', id: 'x=' }],
  ['name="x"', { name: '\\"x\\"' }],
])('the query %s is read', (query, params) => {
  expect(convertParamHtmlIntoJson(query)).toEqual(params);
});

test('a broken escape fails', () => {
  expect(() => convertParamHtmlIntoJson('a=100%')).toThrow(URIError);
});

test('a query is written in order, with empty values kept', () => {
  expect(objectToParamsRequest({ a: 1, b: null, c: 'x y' })).toBe('?a=1&b=&c=x y');
  expect(objectToParamsRequest({})).toBe('');
  expect(objectToParamsRequest(undefined)).toBe('');
});

test('markup is stripped but for the allowed tags', () => {
  const text = '<B class="x">10%</B> off<!-- <i> --><br/>until <?php echo 1 ?>3 < 5<br>';
  expect(stripTags(text)).toBe('10% offuntil 3 < 5');
  expect(stripTags(text, '<br>')).toBe('10% off<br/>until 3 < 5<br>');
  expect(stripTags(null)).toBe('');
});
