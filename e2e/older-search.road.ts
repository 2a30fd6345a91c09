import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { press } from './hands';

after(closeBrowser);

test('the older search keeps its filter, its word and its place on the way back from a shop', async () => {
  const { page, errors, close } = await openApp({ customer: 'plain', flags: { status: 0 } });
  const tick = (name: string) => page.getByRole('checkbox', { name }).click();
  await page.getByRole('tab', { name: '検索する' }).click();
  await page.getByText('近所の49店舗のべるもら').waitFor();

  await press(page, '店舗タイプ');
  await tick('24:00台まで営業');
  await tick('駐車場あり');
  await press(page, '指定する (2)');
  await page.getByText('近所の25店舗のべるもら').waitFor();
  await press(page, '都道府県');
  await tick('東京都');
  await tick('神奈川県');
  await press(page, '指定する (2)');
  await press(page, '詳細検索');
  await page.getByRole('radio', { name: '20', exact: true }).click();
  await press(page, '指定する');
  await press(page, 'キーワード検索');
  await page.getByRole('textbox').fill('東京');
  await press(page, '検索する');
  const count = page.getByText(/近所の[1-9]店舗のべるもら/);
  await count.waitFor();
  const found = await count.textContent();

  // After a while the search moves on to now, and the list is read again.
  await page.clock.fastForward('06:00');
  const shop = page.getByRole('button', { name: '吉祥寺店' });
  await shop.scrollIntoViewIfNeeded();
  const place = await shop.boundingBox();
  await shop.click();
  await page.getByRole('tab', { name: '基本情報' }).waitFor();
  await press(page, '戻る');
  await page
    .getByText(/10:(0[89]|1\d) 今日/)
    .last()
    .waitFor();
  assert.equal(await count.textContent(), found);
  assert.deepEqual(await shop.boundingBox(), place);

  await press(page, '地図');
  await page
    .getByRole('button', { name: /吉祥寺店/ })
    .first()
    .waitFor();
  await press(page, '戻る');
  await press(page, '店舗タイプ');
  await press(page, '指定する (2)');
  await press(page, 'キーワード検索 東京');
  assert.equal(await page.getByRole('textbox').inputValue(), '東京');
  assert.deepEqual(errors, []);
  await close();
});
