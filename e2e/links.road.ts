import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, openApp, openPage } from './browser';
import { press } from './hands';

after(closeBrowser);

const webPage = (path: string) => `/launch_app?state=webview&url=${path}`;
const frame = (page: Page) => page.frameLocator('iframe');
const title = (page: Page, name: string) => frame(page).getByRole('heading', { name, level: 1 });

/** The back key leads out of the page, and nothing opens it again. */
async function leave(page: Page) {
  await page.keyboard.press('Escape');
  await page.locator('iframe').waitFor({ state: 'detached' });
  await page.clock.runFor(5000);
  assert.equal(await page.locator('iframe').count(), 0);
  await page.getByRole('tab', { name: 'ホーム' }).waitFor();
}

test('a link opens its place at launch and while the app runs, each once', async () => {
  const { page, control, errors, close } = await openApp({
    customer: 'plain',
    query: `?link=${encodeURIComponent(webPage('/usr/qa'))}`,
  });
  await title(page, 'よくあるご質問').waitFor();
  assert.equal(new URL(page.url()).search, '');
  await leave(page);

  await control('switch', { link: webPage('/usr/about_point') });
  await title(page, 'ポイントのご案内').waitFor();
  await leave(page);
  assert.deepEqual(errors, []);
  await close();
});

test('a push message is shown, tapped, and leads to its page and back', async () => {
  const { page, address, close } = await openApp({ customer: 'plain' });
  // The app listens to messages from the moment on in which it has its push token.
  await page.waitForFunction(() => localStorage.getItem('root.search')?.includes('"browser"'));
  const switches = await openPage(`${address}/__`);
  const data = { url: `${address}/usr/customers/confirm_change_point` };
  await switches.page.locator('#data').fill(JSON.stringify(data));
  await press(switches.page, 'Send');
  await page.getByRole('button', { name: 'べるもらからのお知らせ' }).click();
  await title(page, 'ポイント変更のご確認').waitFor();
  await frame(page).getByText('アプリに戻る').click();
  await page.locator('iframe').waitFor({ state: 'detached' });
  await switches.close();
  await close();
});

test('a push message that has started the app leads to its page once', async () => {
  const message = { messageId: 'm-2', data: { deep_link: webPage('/usr/qa') } };
  const { page, close } = await openApp({
    customer: 'plain',
    query: `?push=${encodeURIComponent(JSON.stringify(message))}`,
  });
  await title(page, 'よくあるご質問').waitFor();
  await leave(page);
  await close();
});

test('a guest is checked on the web site and then sees the booking', async () => {
  const { page, close } = await openApp({
    query: `?link=${encodeURIComponent('/launch_app?state=complete&app_member=0&reservation_id=12')}`,
  });
  await title(page, 'ご予約の確認').waitFor();
  await frame(page).getByText('確認する').click();
  await page.locator('iframe').waitFor({ state: 'detached' });
  await leave(page);
  await close();
});
