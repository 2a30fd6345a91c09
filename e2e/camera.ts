import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';

/** What Chromium takes for its camera: a film in which nothing but the code is to be seen. */
async function filmOf(text: string, folder: string): Promise<string> {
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
