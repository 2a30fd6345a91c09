import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, openApp } from './browser';

after(closeBrowser);

/** Runs in the page: what a screen reader says of the element with the focus. */
function describeFocus() {
  const element = document.activeElement as HTMLElement;
  const picture = element.querySelector('[aria-label], img[alt]');
  const name =
    element.ariaLabel ||
    element.textContent?.trim() ||
    picture?.ariaLabel ||
    picture?.getAttribute('alt') ||
    '';
  // The window itself, and what only turns the Tab key back into a dialog, say nothing.
  const isStop = element !== document.body && element.getAttribute('role') !== 'none';
  return { name, isStop, html: element.outerHTML.slice(0, 200) };
}

const STOPS = 150;

/** Goes on with the Tab key to what is called so, and presses it. */
async function press(page: Page, wanted: RegExp) {
  for (let stop = 0; stop < STOPS; stop++) {
    await page.keyboard.press('Tab');
    const { name, isStop, html } = await page.evaluate(describeFocus);
    assert.ok(name || !isStop, `Without a name: ${html}`);
    if (wanted.test(name)) return page.keyboard.press('Enter');
  }
  throw new Error(`The Tab key doesn't come to ${wanted}`);
}

test('a member books by keyboard alone, and everything on the way has a name', async () => {
  const { page, hold, errors, close } = await openApp({ customer: 'plain' });
  await page
    .getByRole('button', { name: /^予約 10:15/ })
    .first()
    .waitFor();
  // The home has no name to begin at: its first heading comes after its first buttons.
  await page.keyboard.press('Tab');
  assert.equal((await page.evaluate(describeFocus)).name, 'ビンゴ');
  await press(page, /^予約 \d+:\d+/);
  await page
    .getByText(/^もみほぐし\d+分$/)
    .first()
    .waitFor();
  await press(page, /もみほぐし\d+分 ?[\d,]+ 円$/);
  await press(page, /^進む$/);
  await page.getByText('ご予約内容の確認').last().waitFor();
  const release = await hold('reservations/confirm_booking.json');
  await press(page, /^注意事項に同意して予約する$/);
  // Nothing is pressed while it books.
  await page.getByLabel('読み込み中').last().waitFor();
  await press(page, /^キャンセル$/);
  assert.ok(await page.getByText('ご予約内容の確認').last().isVisible());
  await release();
  await page.getByText('ご予約が確定しました').waitFor();
  assert.deepEqual(errors, []);
  await close();
});
