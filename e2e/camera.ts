import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import * as reader from 'zxing-wasm/reader';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';

const binary = (name: string) => {
  const file = createRequire(import.meta.url).resolve(`zxing-wasm/${name}`);
  return { wasmBinary: new Uint8Array(readFileSync(file)).buffer };
};

/** What a shop's scanner reads from the phone that is held before it. */
export async function codesOn(page: Page): Promise<string[]> {
  reader.prepareZXingModule({ overrides: binary('reader/zxing_reader.wasm') });
  const codes = await reader.readBarcodes(new Uint8Array(await page.screenshot()));
  return codes.map(({ format, text }) => `${format} ${text}`);
}

/** What Chromium takes for its camera: a film in which nothing but the code is to be seen. */
async function filmOf(text: string, folder: string): Promise<string> {
  prepareZXingModule({ overrides: binary('writer/zxing_writer.wasm') });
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

/** Options for `openApp`: a phone that is held before a code. */
export async function cameraSeeing(text: string) {
  const folder = mkdtempSync(path.join(tmpdir(), 'camera-'));
  process.once('exit', () => rmSync(folder, { recursive: true }));
  return {
    args: [
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-video-capture=${await filmOf(text, folder)}`,
    ],
    onPage: (opened: Page) => opened.context().grantPermissions(['camera', 'geolocation']),
  };
}
