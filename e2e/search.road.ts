import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, openApp } from './browser';
import { press } from './hands';

after(closeBrowser);

const openTab = async (page: Page) => {
  await page.addLocatorHandler(page.getByText('SKIP', { exact: true }), (skip) => skip.click());
  await page.getByRole('tab', { name: '店舗検索' }).click();
  await page.getByText('場所から検索').waitFor();
};
const shopPage = (page: Page, name: string) =>
  page
    .getByRole('heading', { name: `${name}店` })
    .first()
    .waitFor();

test('a member finds a shop by word, among the results and the suggestions', async () => {
  const { page, errors, close } = await openApp({ customer: 'plain' });
  await openTab(page);
  await page.getByText('店舗名、住所').click();
  await page.getByRole('textbox').fill('大阪');
  await page.getByText('検索する').click();
  await page.getByText('検索結果　8件').waitFor();
  await page.getByRole('button', { name: '難波店' }).first().scrollIntoViewIfNeeded();

  await page.getByRole('button', { name: 'キーワード検索 大阪' }).click();
  await page.getByRole('textbox').fill('銀座');
  await page.getByRole('button', { name: '銀座店' }).last().click();
  await shopPage(page, '銀座');
  assert.deepEqual(errors, []);
  await close();
});

for (const customer of ['plain', undefined] as const)
  test(`the way back from a search by word leads to an app that goes on, for ${customer ?? 'a guest'}`, async () => {
    const { page, errors, close } = await openApp({ customer });
    const entry = page.getByRole('button', { name: /^店舗 ?から選ぶ/ });
    const searchAndReturn = async () => {
      await page.getByRole('button', { name: '店舗名、住所' }).last().click();
      await page.getByRole('textbox').fill('大阪');
      await press(page, '検索する');
      await page.getByText('検索結果　8件').waitFor();
      await press(page, '戻る');
      await page.getByRole('textbox').waitFor({ state: 'detached' });
    };
    await entry.click();
    await searchAndReturn();
    await openTab(page);
    await searchAndReturn();
    await page.getByText('都道府県', { exact: true }).click();
    await page.getByRole('button', { name: '東京都' }).waitFor();
    await page.getByRole('tab', { name: 'ホーム' }).click();
    await press(page, '戻る');
    await entry.waitFor();
    assert.deepEqual(errors, []);
    await close();
  });

test('the browser’s back button closes a popup, leads from screen to screen, and out at last', async () => {
  const { page, errors, close } = await openApp({ customer: 'plain' });
  const entry = page.getByRole('button', { name: /^店舗 ?から選ぶ/ });
  await entry.waitFor();
  await openTab(page);
  await page.getByRole('button', { name: '渋谷道玄坂店' }).first().click();
  await press(page, 'カレンダー予約');
  const time = page.getByRole('button', { name: /^15:15/ });
  await time.click();
  await page.getByRole('dialog').waitFor();
  for (const isBack of [
    () => page.getByRole('dialog').waitFor({ state: 'detached' }),
    () => page.getByRole('button', { name: 'カレンダー予約' }).first().waitFor(),
    () => page.getByText('場所から検索').waitFor(),
    () => entry.waitFor(),
  ]) {
    await page.goBack();
    await isBack();
  }
  assert.deepEqual(errors, []);
  await page.goBack();
  assert.equal(page.url(), 'about:blank');
  await close();
});

test('a prefecture shows all its shops while scrolling', async () => {
  const { page, close } = await openApp({ customer: 'plain' });
  await openTab(page);
  await page.getByText('都道府県', { exact: true }).click();
  await page.getByRole('button', { name: '東京都' }).click();
  await page.getByText('検索結果　16件').waitFor();
  await page.mouse.move(180, 500);
  // From the fourth page.
  const farthest = page.getByText('八王子店');
  for (let turn = 0; turn < 200 && (await farthest.count()) === 0; turn++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(50);
  }
  await farthest.waitFor();
  await close();
});

test('a marker on the map brings its card, which leads to the shop', async () => {
  const { page, close } = await openApp({ customer: 'plain' });
  await openTab(page);
  await page.getByText('地図', { exact: true }).click();
  await page.getByRole('button', { name: '9 五反田店' }).click();
  const card = page.getByRole('button', { name: /9 ?五反田店/ }).last();
  await card.waitFor();
  await card.getByText('五反田店').click();
  await shopPage(page, '五反田');
  await close();
});

test('without a position the map explains itself, and the list names the settings', async () => {
  const { page, close } = await openApp({ customer: 'plain', position: null });
  await openTab(page);
  await page.getByText('位置情報を有効にすると、お近くの店舗が表示されます。').waitFor();
  await page.getByText('地図', { exact: true }).click();
  await page.getByText('位置情報がOFFに なっています').waitFor();
  await close();
});
