import { Constant } from '@/resources/constants';

import { choose, nameForCard, withCard } from './methods.rules';
import { isWayBack, signOf } from './page.rules';

const finish = 'https://api.example/payments/finish';
const bank = { finish, statuses: ['success', 'fail'] } as const;

test.each([
  ['the finish address', finish, bank, 'finished'],
  ['the same with a query', `${finish}?id=1`, bank, undefined],
  ['success in the query', `${finish}?status=success&p=7`, bank, 'succeeded'],
  ['a failure', 'https://bank.example/3ds?status=fail', bank, 'failed'],
  ['the word of other pages', 'https://bank.example/3ds?status=error', bank, undefined],
  ['a page that tells nothing', `${finish}?status=success`, { finish }, undefined],
  ['a broken escape', 'https://bank.example/?a=100%&status=success', bank, undefined],
])('a page with %s', (_, url, signs, kind) => {
  expect(signOf(url, signs)?.kind).toBe(kind);
});

test('a success brings what its page tells', () => {
  expect(signOf(`${finish}?status=success&p=7`, bank)?.query).toMatchObject({ p: '7' });
});

test.each([
  ['tovaku://', 'tovaku://', true],
  ['tovaku://?result=ok', 'tovaku://', true],
  ['tovaku://reservation?result=ok', 'tovaku://reservation', true],
  ['tovaku://reservation', 'tovaku://', false],
  ['tovaku://reservationError', 'tovaku://reservation', false],
  ['https://web.example/?next=tovaku://', 'tovaku://', false],
  ['https://web.example/launch_app?state=home', 'tovaku://', false],
])('%s on the way back to %s: %s', (link, given, isBack) => {
  expect(isWayBack(link, given)).toBe(isBack);
});

test('a stored card is one more method, and one method is chosen', () => {
  const { listMethodPayment } = Constant;
  expect(withCard(listMethodPayment, 7, undefined)).toBe(listMethodPayment);
  const both = withCard(listMethodPayment, 7, { cardNo: '************1111', expire: '12/27' });
  expect(both[1]).toMatchObject({
    numberCard: '************1111',
    textInfor: '有効期限は12/27です',
  });
  expect(choose(both, 7).map((one) => one.selected)).toEqual([false, true]);
});

test.each([
  [{ last_name_kanji: '山田', first_name_kanji: '花子', name: 'ヤマダ' }, '山田 花子'],
  [{ last_name_kanji: '山田', name: 'ヤマダ' }, '山田 '],
  [{ first_name_kanji: '', name: 'ヤマダ' }, 'ヤマダ'],
  [null, ''],
])('a card of %j is registered for "%s"', (customer, name) => {
  expect(nameForCard(customer)).toBe(name);
});
