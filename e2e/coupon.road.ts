import assert from 'node:assert/strict';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { after, test } from 'node:test';
import sharp from 'sharp';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';

import { closeBrowser, openApp } from './browser';
import { chooseMenu } from './hands';

const folder = mkdtempSync(path.join(tmpdir(), 'camera-'));
after(async () => {
  rmSync(folder, { recursive: true });
  await closeBrowser();
});

/** What Chromium takes for its camera: a film in which nothing but the code is to be seen. */
async function filmOf(text: string): Promise<string> {
  const writer = createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm');
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(readFileSync(writer)).buffer } });
  const { svg } = await writeBarcode(text, { format: 'QRCode', scale: 8 });
  const code = await sharp(Buffer.from(svg)).resize(300, 300).flatten().toBuffer();
  const picture = await sharp({
    create: { width: 640, height: 480, channels: 3, background: 'white' },
  })
    .composite([{ input: code }])
    .jpeg()
    .toBuffer();
  const film = path.join(folder, 'code.mjpeg');
  writeFileSync(film, Buffer.concat(Array(10).fill(picture)));
  return film;
}

test("a shop's coupon is added by its code, taken off the price, and booked", async () => {
  const film = await filmOf('https://shop.example/coupon/5000201');
  const { page, errors, close } = await openApp({
    customer: 'plain',
    args: [
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-video-capture=${film}`,
    ],
    onPage: (opened) => opened.context().grantPermissions(['camera', 'geolocation']),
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
