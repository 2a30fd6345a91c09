// Makes the app's pictures from the drawings: art/<area>/<name>.svg gives
// src/assets/images/<area>/<name>.png in one, two and three densities.
//
//   node scripts/art.mjs [PART OF A PATH ...]
import { mkdir, readdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

const root = path.dirname(path.dirname(fileURLToPath(import.meta.url)));
const drawings = path.join(root, 'art');
const pictures = path.join(root, 'src/assets/images');

const wanted = process.argv.slice(2);
const files = (await readdir(drawings, { recursive: true }))
  .filter((file) => file.endsWith('.svg') && file.includes(path.sep))
  .filter((file) => !wanted.length || wanted.some((part) => file.includes(part)));

for (const file of files) {
  const svg = await readFile(path.join(drawings, file));
  const [, name, type = 'png'] = /^(.*?)(?:\.(jpg|gif))?\.svg$/.exec(file);
  await mkdir(path.join(pictures, path.dirname(file)), { recursive: true });
  for (const density of [1, 2, 3]) {
    const target = `${name}${density > 1 ? `@${density}x` : ''}.${type}`;
    await sharp(svg, { density: 72 * density }).toFile(path.join(pictures, target));
  }
}
console.log(`${files.length} drawings`);
