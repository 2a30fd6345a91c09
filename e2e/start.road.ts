import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';

after(closeBrowser);

test('the first start shows the slides, the next ones go straight to the tabs', async () => {
  const { page, close } = await openApp({ firstOpen: true });
  // The slides are pictures, words and all.
  await page.getByRole('img', { name: /^近くのお店が、すぐ見つかる/ }).waitFor();
  await page.getByText('次へ').first().click();
  await page.getByText('次へ').nth(1).click();
  await page.getByText('はじめる').click();
  await page.getByRole('tab', { name: 'ホーム' }).waitFor();
  assert.equal(await page.getByRole('tablist').last().getByRole('tab').count(), 5);

  await page.reload();
  await page.getByRole('tab', { name: 'ホーム' }).waitFor();
  assert.equal(await page.getByText('はじめる').count(), 0);
  await close();
});

test('in maintenance a notice covers the app until it is over', async () => {
  const { page, control, close } = await openApp();
  await page.getByRole('tab', { name: 'ホーム' }).waitFor();
  await control('switch', { level: 1 });
  await page.clock.fastForward('05:01');
  await page.getByText('システムメンテナンスのお知らせ').waitFor();

  await control('switch', { level: 0 });
  await page.clock.fastForward('05:01');
  await page.getByText('システムメンテナンスのお知らせ').waitFor({ state: 'detached' });
  await close();
});

test('an ended session tells the customer once and leaves a clean signed-out home', async () => {
  const { page, control, close } = await openApp({ customer: 'plain' });
  await page.getByRole('tab', { name: 'ホーム' }).waitFor();
  await control('switch', { endSession: true });
  await page.reload();
  await page.getByText('セッション切れ').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByText('セッション切れ').waitFor({ state: 'detached' });
  await page.waitForFunction(() => !localStorage.getItem('root.auth')?.includes('customer_id'));
  await page.clock.runFor(3000);
  assert.equal(await page.getByText('セッション切れ').count(), 0);
  await close();
});

test('without a connection a screen says so, and comes when it is back', async () => {
  const screens = '**/screens-*.js';
  const { page, close } = await openApp({
    customer: 'plain',
    onPage: (opened) => opened.route(screens, (file) => file.abort()),
  });
  await page.getByText('予約する', { exact: true }).waitFor();
  await page.getByRole('tab', { name: '店舗検索' }).click();
  await page.getByText('読み込めませんでした').waitFor();

  await page.unroute(screens);
  await page.getByRole('button', { name: 'もう一度読み込む' }).click();
  await page.getByText('キーワード検索').waitFor();
  await page.getByRole('tab', { name: 'ホーム' }).click();
  await page.getByText('あなたへのおすすめ').waitFor();
  await close();
});

test('a page that was left open is loaded anew for a newer version', async () => {
  const { page, control, close } = await openApp({ customer: 'plain' });
  await page.getByText('あなたへのおすすめ').waitFor();
  await control('next', { path: 'app_updates/check.json', body: { version: '99.0.0' } });
  // The question is asked again after a logout.
  await control('switch', { endSession: true });
  await page.clock.fastForward('05:01');
  const loaded = page.waitForEvent('load');
  await page.getByRole('button', { name: 'OK' }).click();
  await loaded;
  await page.getByText('あなたへのおすすめ').waitFor();
  await close();
});

test('whoever tries the app abroad sees the free times of the shops in Japan', async () => {
  const { page, close } = await openApp({ timezone: 'America/New_York' });
  await page.getByText('10:15～').first().waitFor();
  await close();
});
