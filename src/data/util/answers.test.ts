import { isTrue, sameId } from './compare';
import { errorText, responseSuccess } from './response';

test.each([
  [{ status: 200 }, true],
  [{ status: 201 }, true],
  [{ status: 204 }, false],
  [{ status_code: 201 }, true],
  [{ status: 500, status_code: 200 }, false],
  [undefined, false],
])('%j is a success: %s', (answer, isSuccess) => {
  expect(responseSuccess(answer)).toBe(isSuccess);
});

const refusal = (data: unknown) => ({
  status: 400,
  data,
  headers: { token: 'secret' },
  config: {},
});

test.each([
  ['a text', refusal({ ErrorDetail: '満席です' }), '満席です'],
  [
    'texts by field',
    refusal({ ErrorDetail: { phone_no: ['電話番号が違います', '必須'], name: '必須' } }),
    '電話番号が違います\n必須\n必須',
  ],
  ['the detail alone', { email: ['必須'] }, '必須'],
  ['a page of a proxy', refusal('<html>Bad gateway</html>'), ''],
  ['a body without a detail', refusal({ message: 'x' }), ''],
  ['no answer', new Error('Cancel request: /api/v2/shops'), ''],
  ['nothing', undefined, ''],
])('a refusal with %s can be shown', (_kind, failure, text) => {
  expect(errorText(failure)).toBe(text);
});

test('ids and flags compare by value', () => {
  expect(sameId(12, '12')).toBe(true);
  expect(sameId(0, '')).toBe(false);
  expect(sameId(undefined, null)).toBe(true);
  expect([1, '1', 'yes', true].every(isTrue)).toBe(true);
  expect([0, '0', 'false', '', null, undefined, false].some(isTrue)).toBe(false);
});
