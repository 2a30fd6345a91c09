import { fieldErrors } from '../shared/serverErrors';
import { loginRefusal } from './login.rules';

const cardNo = '2780012345678';
const pending = { Customer: { id: 70001 }, PosCustomer: { members_card_no: cardNo } };
const detail = { err: ['違います。', 'もう一度。'] };

test.each([
  [
    'an account to activate comes before a new address',
    { ErrorDetail: detail, Error: { members_card_no: '1', activation_detail: pending } },
    { kind: 'not activated', customerId: 70001, cardNo },
  ],
  [
    'an account without a card',
    { Error: { activation_detail: { Customer: { id: '7' } } } },
    { kind: 'not activated', customerId: '7', cardNo: '' },
  ],
  [
    'a new address',
    { ErrorDetail: detail, Error: { members_card_no: cardNo, isBlacklisted: true } },
    { kind: 'new address', cardNo },
  ],
  ['a ban', { ErrorDetail: detail, Error: { isBlacklisted: true } }, { kind: 'blacklisted' }],
  [
    'a general message, under the password',
    { ErrorDetail: detail, Error: { isBlacklisted: '0' } },
    { kind: 'wrong', errors: { password: '違います。' } },
  ],
  [
    'a message for each field',
    { ErrorDetail: { ...detail, email: 'メール', password: ['短い', '弱い'] } },
    { kind: 'wrong', errors: { email: 'メール', password: '短い' } },
  ],
  ['an answer that says nothing', { message: 'Bad Gateway' }, undefined],
  ['a web page', '<html></html>', undefined],
])('%s', (_, data, refusal) => {
  expect(loginRefusal({ status: 401, data })).toEqual(refusal);
});

test('a lost connection has no messages, a record of texts has all of them', () => {
  const places = { code: 'Customer.activation_key' };
  expect(loginRefusal(new Error('Network Error'))).toBeUndefined();
  expect(fieldErrors(new Error('Network Error'), places)).toEqual({});
  const data = { ErrorDetail: { Customer: { activation_key: ['古い', '短い'] } } };
  expect(fieldErrors({ data }, places, 'whole')).toEqual({ code: '古い\n短い' });
  expect(fieldErrors({ data: { ErrorDetail: 'エラー' } }, places)).toEqual({});
});
