// Makes the app's pictures from the drawings: art/<area>/<name>.svg gives
// src/assets/images/<area>/<name>.png in one, two and three densities. The drawings of art/app are
// the app's own icons; they lie in src/assets, each in one size.
//
//   node scripts/art.mjs [PART OF A PATH ...]              draw all, or those named
//   node scripts/art.mjs --sheet OUT.png [PART OF A PATH ...]   all on one sheet, on light and dark ground
//
// A drawing may use the shapes of art/shapes.svg. `data-themes` draws it once for each theme, with
// the colours of art/themes.json; `data-values` once for each value, which stands where $value is.
// Texts are set in Noto Sans CJK JP, which has to be installed.
import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

const root = path.dirname(path.dirname(fileURLToPath(import.meta.url)));
const drawings = path.join(root, 'art');
const assets = path.join(root, 'src/assets');

const shapes = (await readFile(path.join(drawings, 'shapes.svg'), 'utf8')).replace(
  /<\/?svg[^>]*>/g,
  '',
);
const themes = JSON.parse(await readFile(path.join(drawings, 'themes.json'), 'utf8'));

const attribute = (svg, name) => new RegExp(`^<svg[^>]* ${name}="([^"]*)"`).exec(svg)?.[1];

/** Every picture of one drawing: its name and the SVG as it is drawn. */
function variants(file, source) {
  const svg = source
    .replace(/href="[./]*shapes\.svg#/g, 'href="#')
    .replace(/^<svg[^>]*>/, (start) => `${start}<defs>${shapes}</defs>`)
    .replace('<svg', '<svg stroke-width="1.75" font-family="Noto Sans CJK JP"');
  const name = file.replace(/\.svg$/, '');
  return (attribute(source, 'data-values')?.split(' ') ?? ['']).flatMap((value) =>
    (attribute(source, 'data-themes')?.split(' ') ?? ['']).map((theme) => ({
      name: [name, value, theme].filter(Boolean).join('-'),
      svg: svg.replace(/\$(\w+)/g, (_whole, word) => {
        if (word === 'value') return Number(value) ? Number(value).toLocaleString('en') : value;
        const color = themes[theme]?.[word];
        if (!color) throw new Error(`${file}: no colour ${word}`);
        return color;
      }),
      type: attribute(source, 'data-type') ?? 'png',
      frames: Number(attribute(source, 'data-frames') ?? 1),
      width: Number(attribute(source, 'width')),
      height: Number(attribute(source, 'height')),
    })),
  );
}

/** A moving picture: swing(low,high,phase) goes from one number to the other and back. */
async function animation({ svg, frames }, density) {
  const still = (frame) =>
    svg.replace(/swing\(([\d.]+),([\d.]+),([\d.]+)\)/g, (_whole, ...numbers) => {
      const [low, high, phase] = numbers.slice(0, 3).map(Number);
      return low + ((high - low) * (1 - Math.cos(2 * Math.PI * (frame / frames - phase)))) / 2;
    });
  const stills = Array.from({ length: frames }, (_, frame) =>
    sharp(Buffer.from(still(frame)), { density: 72 * density })
      .png()
      .toBuffer(),
  );
  return sharp(await Promise.all(stills), { join: { animated: true } }).webp({
    delay: 40,
    loop: 0,
    lossless: true,
    effort: 6,
  });
}

async function draw(picture, density) {
  if (picture.frames > 1) return animation(picture, density);
  const image = sharp(Buffer.from(picture.svg), { density: 72 * density });
  if (picture.type === 'jpg')
    return image.flatten({ background: '#fff' }).jpeg({ quality: 82, mozjpeg: true });
  return image.png({ palette: true, quality: 90, effort: 10 });
}

/** All pictures beside each other at the size they are used, on the light and the dark page. */
async function sheet(target, all) {
  const width = 1500;
  const placed = [];
  let [x, y, row] = [10, 10, 0];
  for (const picture of all.toSorted((one, other) => one.height - other.height)) {
    const scale = Math.min(1, 200 / Math.max(picture.width, picture.height));
    const size = [Math.ceil(picture.width * scale), Math.ceil(picture.height * scale)];
    const cell = Math.max(size[0], 64);
    if (x + cell * 2 + 10 > width) [x, y, row] = [10, y + row + 26, 0];
    placed.push({ picture, size, x, y, cell });
    x += cell * 2 + 14;
    row = Math.max(row, size[1]);
  }
  const height = y + row + 30;
  const grounds = placed
    .map(
      ({ picture, size, x: left, y: top, cell }) => `
        <rect x="${left}" y="${top}" width="${cell}" height="${size[1] + 4}" fill="#fff"/>
        <rect x="${left + cell}" y="${top}" width="${cell}" height="${size[1] + 4}" fill="#141A25"/>
        <text x="${left}" y="${top + size[1] + 15}" font-size="9" fill="#444">${path.basename(picture.name).slice(0, Math.floor(cell / 2.4))}</text>`,
    )
    .join('');
  const layers = await Promise.all(
    placed.map(async ({ picture, size, x: left, y: top, cell }) => {
      const drawn = await (await draw(picture, 2)).toBuffer();
      const input = await sharp(drawn)
        .resize(size[0] * 2, size[1] * 2)
        .png()
        .toBuffer();
      return [0, cell].map((shift) => ({
        input,
        left: Math.round((left + shift + (cell - size[0]) / 2) * 2),
        top: (top + 2) * 2,
      }));
    }),
  );
  await sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="Noto Sans CJK JP"><rect width="100%" height="100%" fill="#ddd"/>${grounds}</svg>`,
    ),
    { density: 144 },
  )
    .composite(layers.flat())
    .png({ palette: true })
    .toFile(target);
}

const words = process.argv.slice(2);
const target = words[0] === '--sheet' ? words.splice(0, 2)[1] : undefined;
const files = (await readdir(drawings, { recursive: true }))
  .filter((file) => file.endsWith('.svg') && file.includes(path.sep))
  .filter((file) => !words.length || words.some((word) => file.includes(word)))
  .sort();
const all = (
  await Promise.all(
    files.map(async (file) => variants(file, await readFile(path.join(drawings, file), 'utf8'))),
  )
).flat();

if (target) {
  await sheet(target, all);
} else {
  for (const picture of all) {
    const own = picture.name.startsWith(`app${path.sep}`);
    const base = own
      ? path.join(assets, path.basename(picture.name))
      : path.join(assets, 'images', picture.name);
    await mkdir(path.dirname(base), { recursive: true });
    await Promise.all(
      (own ? [1] : [1, 2, 3]).map(async (density) => {
        const file = `${base}${density > 1 ? `@${density}x` : ''}.${picture.type}`;
        await writeFile(file, await (await draw(picture, density)).toBuffer());
      }),
    );
  }
}
console.log(`${all.length} pictures`);
