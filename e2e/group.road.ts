import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { signIns } from '../backend/customers';
import { closeBrowser, openApp } from './browser';
import { chooseMenu, field, press } from './hands';

after(closeBrowser);

type Booking = { reservations: { nomination_name: string }[] };

test('two persons with a therapist each and a coupon are booked, with a login on the way', async () => {
  const { page, control, errors, close } = await openApp();
  const { email, password } = signIns.plain;
  await page.getByText('新宿西口店').click();
  await press(page, 'カレンダー予約');
  await page.getByRole('radio', { name: '2名' }).click();
  await press(page, '指名しない');
  await press(page, '女性');
  await press(page, '指名しない');
  await press(page, '石田');
  await page.getByRole('button', { name: '10:05 予約できます' }).click();
  await press(page, 'メニュー選択画面へ進む');
  await chooseMenu(page);

  const persons = page.getByText('1人目 石田\n2人目 女性');
  await persons.waitFor();
  await page.getByText('ログインして予約する').click();
  await field(page, 'メールアドレス').fill(email);
  await field(page, 'パスワード').fill(password);
  await press(page, 'ログインする');

  await persons.waitFor();
  await press(page, 'ご利用可能なクーポン');
  await page.getByRole('checkbox', { name: '60分以上で500円引き' }).click();
  await press(page, '選択したクーポンを適用する');
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await page.getByText('1人目   石田\n2人目  女性').waitFor();
  await page.getByText('60分以上で500円引き').last().waitFor();

  const requests = (await control('requests')) as { path: string; body: Booking }[];
  const { body } = requests.find(({ path }) => path.endsWith('/confirm_booking.json'))!;
  assert.deepEqual(
    body.reservations.map(({ nomination_name }) => nomination_name),
    ['石田 (300円)', '女性 (100円)'],
  );
  assert.deepEqual(errors, []);
  await close();
});
