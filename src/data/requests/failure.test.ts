import { CanceledError } from 'axios';

import { BrokenAnswer } from '@/data/util/response';

import { failureOf } from './failure';

const refusal = (data: unknown) => ({ status: 400, data });

const NO_CONNECTION = 'インターネット接続がありません。接続設定を確認してください。';
const UNKNOWN = 'エラーが発生しました。';
test.each([
  [new Error('Network Error'), 'noConnection', NO_CONNECTION],
  [new Error('timeout of 30000ms exceeded'), 'noConnection', NO_CONNECTION],
  [new BrokenAnswer(), 'broken', UNKNOWN],
  [{ ...refusal(''), status: 500 }, 'broken', UNKNOWN],
  [{ ...refusal(''), status: 429 }, 'broken', UNKNOWN],
  [{ ...refusal({ message: 'Internal Server Error' }), status: 500 }, 'broken', UNKNOWN],
  [refusal({ ErrorDetail: '満席です' }), 'refused', '満席です'],
  [refusal({ Error: { message: '精算済みです' } }), 'refused', '精算済みです'],
  [refusal({ message: '受付時間外です' }), 'refused', '受付時間外です'],
  [new CanceledError('Cancel request'), 'cancelled', ''],
])('%s is told as %s', (failure, kind, text) => {
  expect(failureOf(failure)).toMatchObject({ kind, text });
});
