import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { field, press } from './hands';

after(closeBrowser);

const open = async () => {
  const app = await openApp({ customer: 'treated' });
  await press(app.page, 'スマート チェックアウト');
  await app.page.getByText('5,000 pt').waitFor();
  return app;
};

test('a treatment is paid with points, a coupon and a card that the bank asks about', async () => {
  const { page, errors, close } = await open();
  await field(page, '利用ボーナス 期間限定ポイント').fill('300');
  // The press leaves the field, and the amount that this makes is seen before it is paid.
  await press(page, '決済');
  await page.getByText('3,680 円').waitFor();
  await press(page, 'クーポンを利用する');
  await page.getByRole('checkbox', { name: '60分以上で500円引き' }).click();
  await press(page, '選択したクーポンを適用する');
  await page.getByText('3,180 円').waitFor();
  await page.getByRole('radio', { name: /^登録済みのクレジットカード/ }).click();
  await press(page, '決済');
  // Who leaves before it is asked nothing.
  const question = page.waitForResponse(/get_setting_data/);
  await page.frameLocator('iframe').getByText('認証する').click();
  await question;
  await page.getByText(/^スマートチェックアウトでのお支払いが完了/).waitFor();
  await press(page, 'OK');
  await page.getByText('3,180 円').last().waitFor();

  await press(page, '予約履歴を確認する');
  await press(page, '閉じる');
  await page.getByText('過去の施術(1)').waitFor();
  await page.getByRole('button', { name: /詳細$/ }).click();
  await page.getByText('3,480円').waitFor();
  assert.deepEqual(errors, []);
  await close();
});

test('who cancels on the page of PayPay has not paid, and can try again', async () => {
  const { page, close } = await open();
  const payPay = page.frameLocator('iframe');
  await press(page, '決済');
  await payPay.getByText('キャンセル').click();
  await page.getByText('決済がキャンセルされました。').waitFor();
  await press(page, 'OK');

  await press(page, '決済');
  await press(page, 'もう一度支払う');
  await payPay.getByText('支払う').click();
  await page.clock.runFor(4000);
  await page.getByText(/^スマートチェックアウトでのお支払いが完了/).waitFor();
  await press(page, 'OK');
  await press(page, 'TOPに戻る');
  await press(page, '閉じる');
  assert.equal(await page.getByRole('button', { name: 'スマート チェックアウト' }).count(), 0);
  await close();
});
