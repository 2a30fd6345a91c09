import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

import { closeBrowser, openApp } from './browser';
import { press } from './hands';

after(closeBrowser);

/** What a scanner at the counter makes of the screen. */
async function scan(page: Page) {
  const reader = createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm');
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(readFileSync(reader)).buffer } });
  const [code] = await readBarcodes(new Uint8Array(await page.screenshot()));
  return { format: code?.format, text: code?.text };
}

/** Runs in the page: a share sheet that is closed the first time. */
function offerShareSheet() {
  const shared: (string | undefined)[] = [];
  Object.assign(globalThis, { shared });
  Object.defineProperty(navigator, 'share', {
    async value({ text }: ShareData) {
      if (shared.push(text) === 1) throw new DOMException('closed', 'AbortError');
    },
  });
}

const lastShared = (page: Page) =>
  page.evaluate(() => (globalThis as unknown as { shared: string[] }).shared.at(-1));

test('a gift card is scanned at the counter, and goes to one person only', async () => {
  const { page, errors, close } = await openApp({
    customer: 'plain',
    onPage: (opened) => opened.addInitScript(offerShareSheet),
  });
  await page.getByRole('tab', { name: '回数券/ギフト購入' }).click();
  await press(page, '購入一覧を見る');
  // All of them can be reached.
  const last = page.getByText('有効期限切れ');
  await last.waitFor();
  await page.mouse.move(150, 500);
  await page.mouse.wheel(0, 2000);
  await page.waitForFunction(
    (text) => text!.getBoundingClientRect().bottom < innerHeight,
    await last.elementHandle(),
  );

  const numbers = page.getByRole('button', { name: /^98\d{11}$/ });
  const number = await numbers.first().innerText();
  await numbers.first().click();
  await page.getByRole('img', { name: number }).waitFor();
  assert.deepEqual(await scan(page), { format: 'Code128', text: number });
  await press(page, '閉じる');

  await page.getByRole('tab', { name: '未送付' }).click();
  await press(page, '送付');
  // No double tap.
  await page.clock.runFor(1000);
  await press(page, '送付');
  await page.getByRole('button', { name: number }).waitFor({ state: 'detached' });
  assert.match((await lastShared(page)) ?? '', new RegExp(`/usr/barcode/show/${number}$`));

  await page.getByRole('tab', { name: '購入済' }).click();
  assert.equal(await page.getByRole('button', { name: '再送付' }).count(), 2);
  await page.getByRole('button', { name: '再送付' }).first().click();
  await press(page, 'OK');
  await page.getByRole('button', { name: number }).waitFor({ state: 'detached' });
  const fresh = await numbers.first().innerText();
  assert.match((await lastShared(page)) ?? '', new RegExp(`/usr/barcode/show/${fresh}$`));
  assert.deepEqual(errors, []);
  await close();
});
