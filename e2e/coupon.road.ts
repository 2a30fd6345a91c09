import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { cameraSeeing, codesOn } from './camera';
import { chooseMenu, field, press } from './hands';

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

test('coupons come by link and by camera, are shown to the shop, and taken for a booking', async () => {
  const { page, errors, close } = await openApp({
    customer: 'plain',
    query: `?link=${encodeURIComponent('/launch_app?state=coupon_add&qr_code=5000202')}`,
    ...(await cameraSeeing('https://shop.example/coupon/5000201')),
  });
  await field(page, 'パスワード\u200B').fill('1234');
  await press(page, 'OK');
  await page.getByText('イベント会場限定 1,000円引き').waitFor();
  await press(page, 'OK');

  await press(page, 'QRでクーポンを読み込む');
  await page.getByText('クーポンが追加されました。').waitFor();
  await page.getByRole('button', { name: '閉じる' }).last().click();
  await page.getByRole('button', { name: /イベント会場限定/ }).waitFor();
  await page.getByRole('button', { name: /お友だち紹介/ }).click();
  await page.getByText('対象店舗はこちら').waitFor();
  assert.deepEqual(await codesOn(page), ['Code128 5000201']);
  await press(page, '戻る');

  await page.getByRole('tab', { name: '予約', exact: true }).click();
  await page
    .getByRole('button', { name: /^予約 / })
    .first()
    .click();
  await chooseMenu(page);
  await press(page, 'ご利用可能なクーポン');
  await page.getByRole('checkbox', { name: 'お友だち紹介 700円引き' }).click();
  await press(page, '選択したクーポンを適用する');
  await page.getByText('3,280 円').waitFor();
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await page.getByText('お友だち紹介 700円引き').last().waitFor();
  assert.deepEqual(errors, []);
  await close();
});
