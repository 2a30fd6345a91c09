import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { chooseMenu, press } from './hands';

after(closeBrowser);

test('the earliest time today is found and booked', async () => {
  const { page, errors, close } = await openApp({ customer: 'plain' });
  await page.getByRole('tab', { name: '店舗検索' }).click();
  await page
    .getByRole('button', { name: /^今すぐ予約/ })
    .first()
    .click();
  await page.getByText('10:05', { exact: true }).waitFor();

  await page.getByRole('radio', { name: '90分' }).click();
  await page.getByRole('radio', { name: '2名' }).click();
  await page.getByText('--:--').waitFor();
  assert.ok(await page.getByRole('button', { name: 'メニュー選択画面へ進む' }).isDisabled());
  await press(page, '指名しない');
  await press(page, '女性');
  await press(page, '条件を更新する');
  await page.getByText(/^1\d:\d\d$/).waitFor();

  await press(page, 'メニュー選択画面へ進む');
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await page.getByText('90 分').last().waitFor();
  await page
    .getByText(/2人目\s+女性/)
    .last()
    .waitFor();
  assert.deepEqual(errors, []);
  await close();
});

test('whoever stands at a shop sees the new time also on a small phone', async () => {
  const size = { width: 320, height: 568 };
  const { page, errors, close } = await openApp({ customer: 'plain', size, realTimers: true });
  await page.getByRole('tab', { name: 'ご予約なしのお客様' }).click();
  await page.getByRole('radio', { name: '2名' }).click();
  await press(page, '最短予約可能時間を更新する');
  const shop = await page.getByText(/^お近くの/).elementHandle();
  // Below the header again.
  await page.waitForFunction((label) => label!.getBoundingClientRect().top > 100, shop);
  await page.getByText('10:05', { exact: true }).waitFor();
  assert.deepEqual(errors, []);
  await close();
});
