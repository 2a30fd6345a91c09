import {
  changedContact,
  checkContact,
  type ContactForm,
  firstForm,
  isFilled,
} from './contact.rules';
import { refusedFields } from './refusal';

const form = (more: Partial<ContactForm> = {}): ContactForm => ({
  phone: '09012345678',
  year: 1985,
  month: 3,
  ...more,
});

test('placeholders of an account count as missing', () => {
  expect(firstForm({ phone_no: '00000000000', birth_date: '1920-01-01' })).toEqual({
    phone: '',
    year: '----',
    month: '--',
  });
  expect(firstForm({ phone_no: '0312345678', birth_date: '1985-03-15' })).toEqual({
    phone: '0312345678',
    year: '1985',
    month: '03',
  });
});

const format = '電話番号はハイフン無しの半角数字11桁で入力してください。';
test.each([
  [{}, undefined],
  [{ phone: ' 0312345678 ' }, undefined],
  [{ year: '----', phone: '1' }, { birth_date: '※上記項目の入力は必須です。' }],
  [{ month: '--' }, { birth_date: '※上記項目の入力は必須です。' }],
  [{ phone: ' ' }, { phone_no: '※上記項目の入力は必須です。' }],
  [{ phone: '00000000000' }, { phone_no: '※この番号は登録できません。' }],
  [{ phone: '090-1234-567' }, { phone_no: format }],
  [{ phone: '０９０１２３４５６７８' }, { phone_no: format }],
  [{ phone: '090123456789' }, { phone_no: format }],
])('check of %j', (part, errors) => {
  expect(checkContact(form(part))).toEqual(errors);
});

test('the button waits for all three', () => {
  expect(
    [{}, { phone: ' ' }, { year: '----' }, { month: '--' }].map((part) => isFilled(form(part))),
  ).toEqual([true, false, false, false]);
});

test.each([
  [
    'the same month',
    form({ month: '03' }),
    { phone_no: '09012345678', birth_date: '1985-03-15' },
    {},
  ],
  [
    'another month',
    form({ month: 12 }),
    { phone_no: '09012345678', birth_date: '1985-03-15' },
    { birth_date: '1985-12-01' },
  ],
  ['nothing stored', form(), null, { phone_no: '09012345678', birth_date: '1985-03-01' }],
])('what is saved: %s', (_, values, stored, changes) => {
  expect(changedContact(values, stored)).toEqual(changes);
});

test.each([
  [{ phone_no: ['使われています。'] }, { phone_no: '使われています。' }],
  ['混み合っています。', { error: '混み合っています。' }],
  [{ zip_code: '郵便番号が違います。', city: '市' }, { error: '郵便番号が違います。' }],
  [undefined, {}],
])('a refusal with %j', (ErrorDetail, errors) => {
  const failure = { status: 400, data: { ErrorDetail } };
  expect(refusedFields(failure, ['birth_date', 'phone_no'])).toEqual(errors);
});
