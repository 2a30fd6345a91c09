/*
 * Builds SVG pictures as plain strings. Small helpers return fragments of markup, the scenes join
 * them into views of 960 by 720, and the exported functions add words and close the result with
 * svg. What varies is chosen by the functions of ./random from labels and seeds passed in, so no
 * state is kept between calls. There is no z-index in SVG: what is joined later lies on top, so
 * the order of the pieces matters throughout.
 */
import type { GuideSlide } from './data/pictureTexts';
import { between, chance, pick } from './random';

/**
 * The server's photos and banners, drawn from a few shapes. The same address always gives the same
 * picture.
 */

type Palette = {
  wall: string;
  light: string;
  floor: string;
  wood: string;
  /**
   * Stands for more than fabric: it also fills plant pots, the sun in a frame and the ground of a
   * coupon.
   */
  cloth: string;
  leaf: string;
};

/**
 * One whole entry is picked per picture, so colours of different entries do not mix.
 */
const palettes: Palette[] = [
  {
    wall: '#EFE3D3',
    light: '#FBF4E9',
    floor: '#C9A27B',
    wood: '#9C6B43',
    cloth: '#E08A5B',
    leaf: '#6E8F63',
  },
  {
    wall: '#DDE5DC',
    light: '#F4F8F1',
    floor: '#BFA07D',
    wood: '#8A6446',
    cloth: '#6F9A8D',
    leaf: '#4F7B5C',
  },
  {
    wall: '#E9DDD8',
    light: '#FAF2EE',
    floor: '#B98F74',
    wood: '#7F5640',
    cloth: '#C9705C',
    leaf: '#7B9468',
  },
  {
    wall: '#DCE2E8',
    light: '#F3F6F9',
    floor: '#BDA58A',
    wood: '#7D6450',
    cloth: '#7590AE',
    leaf: '#5F8A75',
  },
  {
    wall: '#F0E6C9',
    light: '#FCF7E6',
    floor: '#C79F68',
    wood: '#96703F',
    cloth: '#D9A441',
    leaf: '#7C9150',
  },
];

/**
 * Kept out of the palettes, so signs, stamps and coupon words have the same colour whatever
 * palette is picked.
 */
const ACCENT = '#ED4901';
const FONT = `font-family="'Noto Sans CJK JP','Noto Sans JP','Hiragino Sans',sans-serif"`;

/**
 * sized() looks for width and height side by side in this order and takes the first pair, so they
 * must stay together on the root tag. The viewBox keeps the drawing's own units when those two
 * change, and "slice" fills a size of another ratio by cropping evenly around the middle.
 */
const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid slice">${body}</svg>`;

/**
 * Further attributes go in through "more" as ready markup, such as an opacity.
 */
const box = (x: number, y: number, w: number, h: number, fill: string, rx = 0, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${rx}" fill="${fill}" ${more}/>`;

/**
 * The cord ends at "drop". The shade is a half circle of radius 46 standing on drop + 44, so its
 * top at drop - 2 just covers the end of the cord.
 */
const lamp = (x: number, drop: number, { light, wood }: Palette) =>
  `<circle cx="${x}" cy="${drop + 30}" r="150" fill="${light}" opacity=".55"/>` +
  `<path d="M${x} 0V${drop}" stroke="${wood}" stroke-width="5"/>` +
  `<path d="M${x - 46} ${drop + 44}a46 46 0 0 1 92 0z" fill="${wood}"/>` +
  `<ellipse cx="${x}" cy="${drop + 46}" rx="30" ry="9" fill="#FFF3C9"/>`;

/**
 * The point (x, y) is where the leaves spring from, not the foot of the pot. The pot reaches 84
 * units further down, times the size: at y 530 and size 1.1 it ends near 622.
 */
const plant = (x: number, y: number, size: number, { leaf, cloth }: Palette) => {
  // Angles in degrees. By index the lengths alternate between 165 and 195 and the opacity runs
  // through 0.75, 0.87 and 0.99, which keeps overlapping leaves apart.
  const leaves = [-58, -32, -8, 16, 40, 62]
    .map(
      (turn, index) =>
        `<path d="M0 0C-34 -60 -24 -130 0 -${165 + (index % 2) * 30}C24 -130 34 -60 0 0z" fill="${leaf}" opacity="${0.75 + (index % 3) * 0.12}" transform="rotate(${turn})"/>`,
    )
    .join('');
  // The pot follows the leaves so that it hides the point where they meet.
  return `<g transform="translate(${x} ${y}) scale(${size})">${leaves}<path d="M-44 -8H44L34 84H-34z" fill="${cloth}"/><path d="M-44 -8H44L42 12H-42z" fill="#000" opacity=".12"/></g>`;
};

/**
 * The blanket grows with the width while the pillow stays 118 wide. On a bed of 240 the blanket
 * starts at 100.8 and the pillow ends at 132, so the pillow must come last to lie on top.
 */
const bed = (x: number, y: number, width: number, p: Palette) =>
  `<ellipse cx="${x + width / 2}" cy="${y + 152}" rx="${width / 2 + 20}" ry="18" fill="#000" opacity=".12"/>` +
  box(x + 26, y + 62, 22, 88, p.wood, 6) +
  box(x + width - 48, y + 62, 22, 88, p.wood, 6) +
  box(x, y + 26, width, 52, p.light, 22) +
  box(x + width * 0.42, y + 18, width * 0.52, 66, p.cloth, 16) +
  box(x + width * 0.42, y + 18, width * 0.1, 66, '#fff', 12, 'opacity=".35"') +
  box(x + 14, y, 118, 40, '#fff', 20);

/**
 * The y is the top of the lowest towel; the pile grows upwards in steps of 26, which leaves 3
 * units between towels 23 high.
 */
const towels = (x: number, y: number, p: Palette) =>
  [p.cloth, '#fff', p.leaf, p.light]
    .map((fill, index) => box(x, y - index * 26, 116, 23, fill, 11))
    .join('');

/**
 * Only the circle depends on the seed. With radius 26 the bounds 54 and 96 keep it between 28 and
 * 122, inside the inner pane that runs from 12 to 138.
 */
const frame = (x: number, y: number, p: Palette, seed: string) =>
  box(x, y, 150, 188, p.wood, 6) +
  box(x + 12, y + 12, 126, 164, p.light) +
  `<circle cx="${x + between(54, 96, seed, 'sun')}" cy="${y + 72}" r="26" fill="${p.cloth}"/>` +
  `<path d="M${x + 12} ${y + 140}q36 -56 66 -14q28 -34 60 4v46h-126z" fill="${p.leaf}"/>`;

/**
 * The hill must end on the lower edge of the pane: 190 - 18 + 6 + 72 = 250, so a change to one
 * offset needs another to balance it. The seven slats come after it and cover only the upper part,
 * down to y + 137.
 */
const window_ = (x: number, y: number, width: number, p: Palette) =>
  box(x, y, width, 250, '#CFE3EA', 6) +
  `<path d="M${x} ${y + 190}q${width / 4} -60 ${width / 2} -18q${width / 4} -46 ${width / 2} 6v72h-${width}z" fill="${p.leaf}" opacity=".7"/>` +
  Array.from({ length: 7 }, (_, i) =>
    box(x - 6, y - 4 + i * 22, width + 12, 9, p.light, 4, 'opacity=".92"'),
  ).join('') +
  box(x - 10, y + 246, width + 20, 16, p.wood, 4);

/**
 * Folds are 42 wide, so the width should be a multiple of 42 to match the rail: 252 gives exactly
 * six. They end at 526, just above the skirting board of ground().
 */
const curtain = (x: number, width: number, p: Palette) =>
  box(x - 12, 96, width + 24, 12, p.wood, 6) +
  Array.from({ length: Math.round(width / 42) }, (_, i) =>
    box(x + i * 42, 106, 42, 420, p.cloth, 0, `opacity="${i % 2 ? 0.78 : 0.9}"`),
  ).join('');

/**
 * Paints the full area, so a scene has to call it before anything else. The board at 528 comes
 * last because it hides the seam between wall and floor and the upper ends of the floor lines.
 */
const ground = (p: Palette) =>
  box(0, 0, 960, 720, p.wall) +
  box(0, 540, 960, 180, p.floor) +
  Array.from(
    { length: 6 },
    (_, i) =>
      `<path d="M${i * 192 - 40} 720L${i * 172 + 40} 540" stroke="#000" opacity=".06" stroke-width="4"/>`,
  ).join('') +
  box(0, 528, 960, 14, p.light);

/**
 * "satisfies" checks each scene yet keeps its own parameter list and the exact keys. That is why
 * banner and poster may call their scenes without a title, and why SceneName can be derived from
 * the keys.
 */
const scenes = {
  // The one scene that uses the title, which it writes on the sign at a fixed size without fitting
  // it to the width.
  front: (p, seed, title) =>
    box(0, 0, 960, 720, '#CBD6DA') +
    box(70, 0, 820, 640, p.wood) +
    box(0, 620, 960, 100, '#A9A59F') +
    box(120, 60, 720, 118, ACCENT, 14) +
    `<text x="480" y="139" ${FONT} font-size="58" font-weight="700" letter-spacing="6" fill="#fff" text-anchor="middle">${title}</text>` +
    box(120, 210, 300, 410, p.light) +
    box(140, 230, 260, 330, '#FFF1D0') +
    plant(210, 540, 0.8, p) +
    towels(270, 540, p) +
    box(460, 210, 380, 410, '#3B3029') +
    box(480, 230, 340, 390, '#FFEBC0', 0, 'opacity=".9"') +
    Array.from({ length: 4 }, (_, i) =>
      box(470 + i * 91, 214, 86, 150, i % 2 ? p.cloth : p.light, 4),
    ).join('') +
    bed(560, 480, 240, p) +
    plant(870, 600, 0.75, p) +
    plant(92, 600, chance(seed, 'plant') < 0.5 ? 0.75 : 0.6, p),
  room: (p, seed) => {
    // Window and frame swap sides, and the plant goes to the outer edge beside the frame, where it
    // does not stand before the window.
    const left = chance(seed, 'side') < 0.5;
    return (
      ground(p) +
      (left
        ? window_(110, 120, 260, p) + frame(640, 150, p, seed)
        : frame(150, 150, p, seed) + window_(560, 120, 260, p)) +
      lamp(480, between(40, 110, seed, 'lamp'), p) +
      plant(left ? 860 : 100, 530, 1.1, p) +
      bed(250, 450, 460, p)
    );
  },
  // The small plant has to follow the counter's top: its pot ends near 406, within the slab from
  // 380 to 414, so it seems to stand there.
  reception: (p, seed) =>
    ground(p) +
    lamp(300, 30, p) +
    lamp(560, between(30, 60, seed, 'lamp'), p) +
    box(120, 130, 320, 16, p.wood, 4) +
    box(120, 250, 320, 16, p.wood, 4) +
    towels(140, 222, p) +
    towels(300, 222, p) +
    plant(200, 250, 0.32, p) +
    `<circle cx="700" cy="220" r="74" fill="${ACCENT}"/><path d="M660 226q20 -44 40 0t40 0" stroke="#fff" stroke-width="14" fill="none" stroke-linecap="round"/>` +
    box(190, 400, 600, 230, p.wood, 12) +
    box(170, 380, 640, 34, p.light, 8) +
    Array.from({ length: 11 }, (_, i) =>
      box(214 + i * 52, 430, 10, 184, '#000', 5, 'opacity=".1"'),
    ).join('') +
    plant(250, 372, 0.4, p) +
    plant(880, 560, 1.15, p),
  // Seats are 250 apart and 202 wide at the arms, which leaves gaps of 48. Back, arms and cushion
  // are layered in that order.
  foot: (p, seed) =>
    ground(p) +
    window_(300, 90, 360, p) +
    [150, 400, 650]
      .map(
        (x) =>
          box(x, 330, 170, 190, p.cloth, 34) +
          box(x - 16, 440, 202, 96, p.cloth, 30) +
          box(x + 14, 424, 142, 42, p.light, 20) +
          `<ellipse cx="${x + 85}" cy="612" rx="66" ry="24" fill="${p.wood}"/><ellipse cx="${x + 85}" cy="604" rx="54" ry="16" fill="#BFE0E6"/>`,
      )
      .join('') +
    plant(chance(seed, 'side') < 0.5 ? 70 : 900, 530, 1, p),
  // Does without ground() and paints its own wall and table. The lowest towel ends at 486, right
  // above the table's edge at 488.
  detail: (p, seed) =>
    box(0, 0, 960, 720, p.light) +
    `<circle cx="${between(240, 700, seed, 'sun')}" cy="240" r="300" fill="${p.wall}"/>` +
    box(0, 500, 960, 220, p.wood) +
    box(0, 488, 960, 20, p.floor) +
    [p.cloth, '#fff', p.leaf, p.wall]
      .map((fill, i) => box(120, 430 - i * 62, 330, 56, fill, 28))
      .join('') +
    `<ellipse cx="640" cy="464" rx="92" ry="32" fill="#5E5B58"/><ellipse cx="636" cy="420" rx="70" ry="25" fill="#77736F"/><ellipse cx="642" cy="384" rx="48" ry="18" fill="#8E8984"/>` +
    `<path d="M800 488c-40 -70 -36 -150 0 -190c36 40 40 120 0 190z" fill="${p.leaf}"/><path d="M830 488c10 -66 46 -104 90 -116c4 50 -30 100 -90 116z" fill="${p.leaf}" opacity=".8"/>`,
  // Curtains of 252 start 294 apart, and the lamps hang in the gaps of 42 between them. The middle
  // one gets a copy of the palette with another cloth, because the palettes are shared by all
  // pictures.
  corridor: (p, seed) =>
    ground(p) +
    curtain(60, 252, p) +
    curtain(354, 252, { ...p, cloth: p.leaf }) +
    curtain(648, 252, p) +
    lamp(334, 24, p) +
    lamp(628, 24, p) +
    plant(between(320, 640, seed, 'plant'), 560, 0.9, p),
} satisfies Record<string, (p: Palette, seed: string, title: string) => string>;

export type SceneName = keyof typeof scenes;

/**
 * Neighbours here are neighbours in a shop's series of photos, so moving a name changes which
 * picture a file shows.
 */
const order = ['front', 'room', 'reception', 'foot', 'corridor', 'detail'] as const;

/** A photo of a shop; the first letter of the file's name chooses what is on it. */
export const shopPhoto = (shopNo: string, file: string, title: string): string => {
  // "a" gives 0 and "b" gives 1; characters that sort before "a", such as digits and capitals,
  // also count as 0.
  const index = Math.max(0, file.charCodeAt(0) - 97);
  // A list of shops would look dull if each showed its sign first.
  const start = between(0, 3, 'start', shopNo);
  // With start 2 a file beginning with "c" has index 2 and shows order[4], the corridor. The
  // remainder wraps the series, so six letters in a row show all six scenes, whatever the start.
  const scene = order[(start + index) % order.length];
  // The palette depends on the shop alone, so its photos share their colours, while the file's
  // name joins the seed and varies the details.
  return svg(960, 720, scenes[scene](pick(palettes, shopNo), `${shopNo}${file}`, title));
};

const HAIR = ['#2E2623', '#3D2D25', '#5A4033', '#1F1E22', '#6B4A35'];
const SKIN = ['#F6D3B8', '#F1C7A6', '#EDC09C'];
const GROUND = ['#F9E0CF', '#DDE9E1', '#E4E1F0', '#F6E7BE', '#D9E7EF'];

/**
 * The second index is the cut and must match the same entry of hairFront. The shapes have no fill
 * of their own and take the hair colour from the group around them.
 */
const hairBack: Record<1 | 2, string[]> = {
  1: ['', '', ''],
  2: [
    '<path d="M112 176c-8 -110 184 -110 176 0v100c-30 30 -146 30 -176 0z"/>',
    '<path d="M118 176c-8 -106 172 -106 164 0v48c-30 18 -134 18 -164 0z"/>',
    '<circle cx="200" cy="74" r="34"/><path d="M122 176c-4 -100 160 -100 156 0v20h-156z"/>',
  ],
};
const hairFront: Record<1 | 2, string[]> = {
  1: [
    '<path d="M128 172c-12 -96 60 -108 92 -92c40 -4 62 36 52 92c-6 -20 -12 -34 -24 -44c-36 10 -74 6 -96 -6c-12 12 -20 28 -24 50z"/>',
    '<path d="M126 168c-6 -92 46 -110 80 -100c44 -8 78 34 68 100c-4 -16 -8 -26 -14 -36c-40 2 -70 -10 -84 -24c-8 24 -38 32 -50 60z"/>',
    '<path d="M128 160c0 -76 36 -92 72 -92s72 16 72 92c-6 -14 -10 -22 -18 -30h-108c-8 8 -12 16 -18 30z"/>',
  ],
  2: [
    '<path d="M126 184c-10 -88 34 -116 74 -116s84 28 74 116c-8 -40 -28 -62 -62 -76c-18 30 -62 36 -86 76z"/>',
    '<path d="M126 178c-4 -80 32 -110 74 -110s78 30 74 110c-4 -18 -10 -30 -16 -40h-116c-6 10 -12 22 -16 40z"/>',
    '<path d="M126 180c-6 -84 36 -112 74 -112s80 28 74 112c-10 -36 -36 -60 -74 -66c-38 6 -64 30 -74 66z"/>',
  ],
};

/** A drawn portrait of a therapist in the shops' uniform. */
export const portrait = (id: number, sex: 1 | 2): string => {
  // Each feature has its own label beside the id, so that hair, skin and the rest are chosen
  // separately.
  const hair = pick(HAIR, 'hair', id);
  const skin = pick(SKIN, 'skin', id);
  // Indexes both hair tables, so the upper bound has to follow when a cut is added to them.
  const cut = between(0, 2, 'cut', id);
  // The rings are centred on the eyes drawn below at 174 and 226; move both together.
  const glasses =
    chance('glasses', id) < 0.18
      ? '<g fill="none" stroke="#5B4A42" stroke-width="5"><circle cx="174" cy="184" r="19"/><circle cx="226" cy="184" r="19"/><path d="M193 182h14"/></g>'
      : '';
  // Layers run from back to front: hair behind the head, shoulders, neck, collar, ears, face,
  // front hair, features, glasses. Back hair placed any later would cover the shoulders or the
  // face.
  return svg(
    400,
    400,
    box(0, 0, 400, 400, pick(GROUND, 'ground', id)) +
      `<g fill="${hair}">${hairBack[sex][cut]}</g>` +
      `<path d="M56 400c4 -82 62 -108 110 -116h68c48 8 106 34 110 116z" fill="${sex === 1 ? '#5F7F78' : '#D9734B'}"/>` +
      `<path d="M170 236h60v46c0 20 -60 20 -60 0z" fill="${skin}"/><path d="M170 250c18 18 42 18 60 0v12c-18 16 -42 16 -60 0z" fill="#000" opacity=".1"/>` +
      `<path d="M160 284l40 58l40 -58l16 6l-56 94l-56 -94z" fill="#fff" opacity=".9"/>` +
      `<ellipse cx="130" cy="188" rx="12" ry="18" fill="${skin}"/><ellipse cx="270" cy="188" rx="12" ry="18" fill="${skin}"/>` +
      `<path d="M130 166c0 -60 140 -60 140 0c0 62 -30 96 -70 96s-70 -34 -70 -96z" fill="${skin}"/>` +
      `<g fill="${hair}">${hairFront[sex][cut]}</g>` +
      '<circle cx="174" cy="186" r="6.5" fill="#3A2E2A"/><circle cx="226" cy="186" r="6.5" fill="#3A2E2A"/>' +
      '<g fill="#E9876B" opacity=".35"><circle cx="156" cy="208" r="12"/><circle cx="244" cy="208" r="12"/></g>' +
      `<path d="M180 ${between(220, 224, 'smile', id)}q20 18 40 0" stroke="#A5533F" stroke-width="5" fill="none" stroke-linecap="round"/>` +
      glasses,
  );
};

/**
 * The y is the baseline of the first line, and further lines follow below at 1.4 times the size.
 * What x means depends on the anchor: the left edge for "start", the centre for "middle".
 */
const lines = (text: string, x: number, y: number, size: number, fill: string, anchor = 'start') =>
  text
    .split('\n')
    .map(
      (line, index) =>
        `<text x="${x}" y="${y + index * size * 1.4}" ${FONT} font-size="${size}" font-weight="700" fill="${fill}" text-anchor="${anchor}">${line}</text>`,
    )
    .join('');

/** A treatment, with its name below. */
export const menuPicture = (scene: SceneName, text = ''): string => {
  // The text is part of the choice, so two treatments with the same scene can differ in colour.
  const p = pick(palettes, 'menu', scene, text);
  // Without a text neither the curved panel nor the words are added. Sizes count each character as
  // one full square: ten characters give 880 / 10 = 88, eight would give 110 and are held at 104.
  return svg(
    960,
    720,
    scenes[scene](p, text, '') +
      (text &&
        `<path d="M0 570Q480 480 960 570V720H0z" fill="${p.light}"/>` +
          lines(text, 480, 665, Math.min(104, 880 / text.length), '#4A3A30', 'middle')),
  );
};

/** A wide picture with a scene at the right and words at the left. */
export const banner = (seed: string, title: string, width = 1280, height = 512): string => {
  const p = pick(palettes, 'banner', seed);
  // Fits the scene to the full height. At 1280 by 512 the scale is about 0.711, the scene about
  // 683 wide, and it starts near 597 to end at the right edge.
  const scale = height / 720;
  const scene = pick(['room', 'foot', 'detail', 'reception'] as const, 'scene', seed);
  const rows = title.split('\n');
  // The longest row may take 46% of the width. Starting at 9% it ends at 55%, just short of the
  // panel's curved edge, which comes in to about 55.5%. Ten characters in one row at the default
  // size give 588.8 / 10, about 59.
  const size = Math.min(
    height * (rows.length > 1 ? 0.12 : 0.2),
    (width * 0.46) / Math.max(...rows.map((row) => row.length)),
  );
  // Clear of the arrow that turns the banners.
  const left = width * 0.09;
  // The light panel comes after the scene to hide its left edge, and before the words that stand
  // on it.
  return svg(
    width,
    height,
    box(0, 0, width, height, p.light) +
      `<g transform="translate(${width - 960 * scale} 0) scale(${scale})">${scenes[scene](p, seed)}</g>` +
      `<path d="M0 0H${width * 0.62}Q${width * 0.5} ${height / 2} ${width * 0.6} ${height}H0z" fill="${p.light}"/>` +
      box(left, height * 0.2, width * 0.05, height * 0.02, ACCENT, 4) +
      lines(title, left, height * (rows.length > 1 ? 0.42 : 0.5), size, '#4A3A30'),
  );
};

/**
 * The words are centred at 215, left of the dashed line at 390, and shrink with the longest row:
 * six characters give 300 / 6 = 50, while five would give 60 and stay at 52.
 */
export const coupon = (seed: string, title: string): string => {
  const p = pick(palettes, 'coupon', seed);
  return svg(
    600,
    400,
    box(0, 0, 600, 400, p.cloth) +
      `<circle cx="500" cy="70" r="150" fill="#fff" opacity=".14"/><circle cx="70" cy="360" r="120" fill="#fff" opacity=".14"/>` +
      box(40, 50, 520, 300, '#fff', 24) +
      `<path d="M390 70V330" stroke="${p.wall}" stroke-width="6" stroke-dasharray="14 12"/>` +
      `<g transform="translate(475 235) scale(.62)">${plant(0, 30, 1, p)}</g>` +
      lines(
        title,
        215,
        190,
        Math.min(52, 300 / Math.max(...title.split('\n').map((l) => l.length))),
        ACCENT,
        'middle',
      ),
  );
};

/** Tall pictures of popups and guides: a scene in a frame with words below. */
export const poster = (seed: string, title: string, width = 750, height = 1000): string => {
  const p = pick(palettes, 'poster', seed);
  const scene = pick(['room', 'foot', 'detail', 'reception'] as const, 'scene', seed);
  const scale = (width - 80) / 960;
  // Shares out the height left over after the scene and 320 units for margins and words: at 750 by
  // 1000 the scene is 502.5 high, which leaves 88.75 above. It never goes below zero, so a low
  // poster loses its lower end and not its top.
  const space = Math.max(0, (height - 720 * scale - 320) / 2);
  // Scenes may draw past their own area, as the large circle in "detail" does, so the clip keeps
  // them out of the margin. It is applied inside the scaled group and is therefore measured in
  // scene units.
  return svg(
    width,
    height,
    box(0, 0, width, height, p.light) +
      `<g transform="translate(0 ${space})">` +
      `<clipPath id="c"><rect x="0" y="0" width="960" height="720" rx="40"/></clipPath>` +
      `<g transform="translate(40 40) scale(${scale})"><g clip-path="url(#c)">${scenes[scene](p, seed)}</g></g>` +
      box(width / 2 - 32, 720 * scale + 90, 64, 8, ACCENT, 4) +
      lines(title, width / 2, 720 * scale + 170, width * 0.058, '#4A3A30', 'middle') +
      '</g>',
  );
};

/** Lies over the dimmed app: a ring around the place it means, and beside it what is said of it. */
export const guide = ({ text, x, y, width, height }: GuideSlide): string => {
  const rows = text.split('\n');
  // Reckons 17 units, the font size, for each character of the longest row, plus 40 for padding.
  const wide = Math.max(...rows.map((row) => row.length)) * 17 + 40;
  const high = rows.length * 26 + 28;
  // Keeps 16 units free at both sides of the 375 wide screen. With x 340 and a width of 210 the
  // centred place would be 235, and the limit moves it to 149. For a bubble wider than 343 the
  // right margin wins.
  const left = Math.min(Math.max(x - wide / 2, 16), 359 - wide);
  // The bubble goes towards the larger half of the screen, whose middle is at 406.
  const isBelow = y < 406;
  // The side of the bubble that faces the ring, 26 away from it; the arrow's tip takes 14 of that.
  // For y 100 and height 40 the ring ends at 120, the tip is at 132 and the bubble starts at 146.
  const edge = isBelow ? y + height / 2 + 26 : y - height / 2 - 26;
  const top = isBelow ? edge : edge - high;
  const tip = isBelow ? edge - 14 : edge + 14;
  // The arrow stays at x even when the bubble has been moved sideways, so it still points at the
  // ring.
  return svg(
    375,
    812,
    `<rect x="${x - width / 2}" y="${y - height / 2}" width="${width}" height="${height}" rx="${Math.min(width, height) / 2.6}" fill="#fff" fill-opacity="0.16" stroke="#fff" stroke-width="3"/>` +
      `<path d="M${x - 11} ${edge}L${x} ${tip}L${x + 11} ${edge}z" fill="#fff"/>` +
      box(left, top, wide, high, '#FFFFFF', 14) +
      lines(text, left + wide / 2, top + 34, 17, '#242424', 'middle'),
  );
};

/** The card of a marathon of visits: as many stamps as visits. */
export const stampCard = (goal: number, done: number): string =>
  svg(
    750,
    900,
    box(0, 0, 750, 900, '#FFF6EC') +
      lines('ご来店スタンプ', 375, 130, 52, '#4A3A30', 'middle') +
      Array.from({ length: goal }, (_, i) => {
        // Three columns, filled row by row: index 4 lands at x 375 and y 440. The card's height
        // holds four rows, so twelve visits.
        const x = 135 + (i % 3) * 240;
        const y = 270 + Math.floor(i / 3) * 170;
        // The index starts at 0, so three visits done stamp 0 to 2 and the next place shows the
        // number 4.
        const mark =
          i < done
            ? `<circle cx="${x}" cy="${y}" r="66" fill="${ACCENT}"/><path d="M${x - 34} ${y + 4}q17 -36 34 0t34 0" stroke="#fff" stroke-width="12" fill="none" stroke-linecap="round"/>`
            : lines(String(i + 1), x, y + 17, 46, '#D9BFA8', 'middle');
        return `<circle cx="${x}" cy="${y}" r="70" fill="#fff" stroke="#E9CDB4" stroke-width="5"/>${mark}`;
      }).join(''),
  );

/** A narrow strip that names a prize. */
export const ribbon = (title: string): string =>
  svg(
    1035,
    172,
    box(0, 0, 1035, 172, '#FFF6EC') +
      `<path d="M0 0H170L120 172H0z" fill="${ACCENT}"/>` +
      lines('特典', 68, 103, 46, '#fff', 'middle') +
      lines(title, 590, 105, 52, '#4A3A30', 'middle'),
  );

/** Lies over what has been achieved. */
export const clearStamp = (): string =>
  svg(
    200,
    200,
    `<g transform="rotate(-14 100 100)"><circle cx="100" cy="100" r="70" fill="none" stroke="#fff" stroke-width="8"/>` +
      lines('達成', 100, 116, 46, '#fff', 'middle') +
      '</g>',
  );

/**
 * The ribbons come first so that the medal covers their upper ends. The rank has a fixed size, and
 * two full-width characters already take 104 of the inner circle's 112.
 */
export const badge = (rank: string): string =>
  svg(
    200,
    200,
    `<path d="M64 120L44 192l32 -12l20 20l18 -70z" fill="#D37A3E"/><path d="M136 120l20 72l-32 -12l-20 20l-18 -70z" fill="#E08A5B"/>` +
      `<circle cx="100" cy="84" r="74" fill="#E9B721"/><circle cx="100" cy="84" r="56" fill="#FBE7A8"/>` +
      lines(rank, 100, 102, 52, '#8A5A12', 'middle'),
  );

/** The same picture at an asked size. */
export const sized = (picture: string, width?: number, height?: number): string => {
  // Zero counts as not asked for, just like a missing value. Past this line at least one of the
  // two is set, which the assertions below rely on.
  if (!width && !height) return picture;
  // Expects a picture made by svg(); other text has no such pair, and the match would be null.
  const [, w, h] = /width="([\d.]+)" height="([\d.]+)"/.exec(picture)!.map(Number);
  // A missing side follows from the picture's ratio: 1280 by 512 at height 256 becomes 640 wide.
  const newWidth = width || Math.round((height! * w) / h);
  const newHeight = height || Math.round((width! * h) / w);
  // Without the global flag only the first pair changes, which is the root's. The boxes inside
  // carry the same attributes and must keep their values.
  return picture.replace(
    /width="[\d.]+" height="[\d.]+"/,
    `width="${newWidth}" height="${newHeight}"`,
  );
};
