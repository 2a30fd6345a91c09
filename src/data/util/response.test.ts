import { failureOf } from '@/data/requests/failure';

import {
  BrokenAnswer,
  certainListOf,
  errorText,
  fieldsOf,
  listOf,
  payloadOf,
  recordOf,
  responseSuccess,
} from './response';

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

const answered = async (data: unknown, status = 200) => ({ data, status, headers: {}, config: {} });

const nothing = [null, {}, { data: null }, { data: {} }, { status_code: 200, data: [] }];
const broken = [{ data: 'x' }, { data: 1 }];

test.each([
  ['a list', listOf, [[], [1], { data: [1] }, ...nothing], [...broken, { data: { id: 1 } }]],
  ['a certain list', certainListOf, [[], [1], { data: [1] }], [...nothing.slice(0, 4), ...broken]],
  ['a record', recordOf, [{ id: 1 }], [null, {}, [], [1]]],
  ['a payload', payloadOf, [{ data: { id: 1 } }], nothing],
  ['a record that may be empty', fieldsOf, [{ id: 1 }, null, {}, []], [[1], 'x']],
  [
    'a payload that may be empty',
    (request: Promise<never>) => fieldsOf<{ data: object }, 'data'>(request, 'data'),
    [{ data: { id: 1 } }, ...nothing],
    [...broken, { data: [1] }],
  ],
])('%s is given as asked for, all else is a failure', async (_, reader, right, wrong) => {
  const read = reader as (request: Promise<unknown>) => Promise<unknown>;
  const ask = (body: unknown) => read(answered(body)).catch((failure: unknown) => failure);
  for (const body of right) expect(await ask(body)).toEqual(expect.any(Object));
  for (const body of right) expect(await ask(body)).not.toBeInstanceOf(Error);
  for (const body of wrong) expect(await ask(body)).toBeInstanceOf(BrokenAnswer);
  expect(await read(Promise.resolve(undefined))).toBeUndefined();
  await expect(read(answered([], 204))).rejects.toMatchObject({ status: 204 });
});

test.each([listOf, certainListOf, fieldsOf])(
  'a refusal that only the body tells of is no empty list or record',
  async (reader) => {
    const data = { status_code: '400', ErrorDetail: '受付時間外です' };
    const read = reader as (request: Promise<unknown>) => Promise<unknown>;
    const failure = await read(answered(data)).catch(failureOf);
    expect(failure).toMatchObject({ kind: 'refused', text: '受付時間外です' });
  },
);
