/*
 * Plays two arrivals at a shop with a camera that is given the shop's code: one with a
 * reservation, where only the time decides whether check-in opens, and one without, where the code
 * leads to the earliest place today. Both run on the page's movable clock and end by checking that
 * the page reported no errors.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { cameraSeeing } from './camera';
import { bookElsewhere, chooseMenu, press } from './hands';

after(closeBrowser);

const CODE = 'https://shop.example/?shop=1301';

test("a customer checks in with the shop's code, ten minutes before but not twenty", async () => {
  const app = await openApp({
    customer: 'plain',
    at: '2027-01-07T14:40:00+09:00',
    ...(await cameraSeeing(CODE)),
  });
  const { page, errors, close } = app;
  // The page was opened before this booking existed; the reload lets it fetch the booking.
  await bookElsewhere(app, 1);
  await page.reload();

  await press(page, 'スマート チェックイン');
  await page.getByText('ご予約15分前からチェックインができます。').waitFor();
  await press(page, 'OK');

  // From 14:40 to 14:50: twenty minutes before the booking was outside the 15 minutes allowed, ten
  // are inside.
  await page.clock.fastForward('10:00');
  await press(page, 'スマート チェックイン');
  const checkIn = page.frameLocator('iframe');
  await checkIn.getByText('新宿西口店の受付にチェックインします。').waitFor();
  await checkIn.getByText('完了する').click();
  await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
  assert.equal(await page.locator('iframe').count(), 0);
  assert.deepEqual(errors, []);
  await close();
});

test('somebody without a reservation scans the code and gets a place today', async () => {
  const { page, errors, close } = await openApp({
    customer: 'plain',
    ...(await cameraSeeing(CODE)),
  });
  await page.getByRole('tab', { name: 'ご予約なしのお客様' }).click();
  await page.getByText('お近くの 店舗').waitFor();
  await page.getByRole('button', { expanded: false }).last().click();
  await press(page, '店舗のQRを読み込む');
  await page.getByText('新宿西口店', { exact: true }).last().waitFor();
  await page.getByText('10:05', { exact: true }).last().waitFor();

  await page.getByRole('radio', { name: '30分後' }).click();
  // Another choice empties the time until it is asked for again; then 10:05 becomes 10:35.
  await page.getByText('--:--').waitFor();
  await press(page, '最短予約可能時間を更新する');
  await page.getByText('10:35', { exact: true }).last().waitFor();
  await press(page, '予約確認画面へ進む');
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  assert.deepEqual(errors, []);
  await close();
});
