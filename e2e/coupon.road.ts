import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { cameraSeeing } from './camera';
import { chooseMenu } from './hands';

after(closeBrowser);

test("a shop's coupon is added by its code, taken off the price, and booked", async () => {
  const { page, errors, close } = await openApp({
    customer: 'plain',
    ...(await cameraSeeing('https://shop.example/coupon/5000201')),
  });
  await page
    .getByRole('button', { name: /^予約 / })
    .first()
    .click();
  await chooseMenu(page);
  await page.getByText('3,980 円').last().waitFor();

  await page.getByRole('button', { name: 'ご利用可能なクーポン' }).click();
  await page.getByText('60分以上で500円引き').waitFor();
  assert.equal(await page.getByText('お友だち紹介 700円引き').count(), 0);
  await page.getByText('QRでクーポンを読み込む').click();
  await page.getByRole('checkbox', { name: 'お友だち紹介 700円引き', checked: true }).waitFor();
  await page.getByRole('button', { name: '閉じる' }).click();

  await page.getByText('3,280 円').waitFor();
  await page.getByRole('button', { name: '注意事項に同意して予約する' }).click();
  await page.getByText('ご予約が確定しました').waitFor();
  await page.getByText('お友だち紹介 700円引き').waitFor();
  assert.deepEqual(errors, []);
  await close();
});
