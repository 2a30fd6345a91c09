import { Parser } from 'htmlparser2';
import { processColor, type TextStyle } from 'react-native';

export interface Run {
  text: string;
  style: TextStyle;
  href?: string;
}

export interface Picture {
  uri: string;
  /** What it shows, in words. */
  alt?: string;
  href?: string;
  /** In pixels, where the text gives it one. */
  width?: number;
  isCentred: boolean;
}

export interface Block {
  /** Empty beside a picture. */
  runs: Run[];
  picture?: Picture;
  /** Mark before a list entry. */
  bullet?: string;
  indent: number;
  /** Space below, as after a paragraph. */
  spaced: boolean;
}

interface Options {
  /** The shops' staff choose colours for a white ground. */
  isDark?: boolean;
  fontSize?: number;
}

/** Their content is no text. */
const hidden = new Set(['script', 'style', 'head', 'title', 'iframe', 'object', 'noscript', 'svg']);
const blocks = new Set(
  'p div center section article header footer h1 h2 h3 h4 h5 h6 ul ol li table tr blockquote hr dl dt dd'.split(
    ' ',
  ),
);
const spaced = new Set(['p', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'ul', 'ol', 'table', 'dl']);

const bold: TextStyle = { fontWeight: 'bold' };
const tagStyles: Record<string, TextStyle> = {
  strong: bold,
  b: bold,
  th: bold,
  dt: bold,
  i: { fontStyle: 'italic' },
  em: { fontStyle: 'italic' },
  u: { textDecorationLine: 'underline' },
  center: { textAlign: 'center' },
  s: { textDecorationLine: 'line-through' },
  strike: { textDecorationLine: 'line-through' },
  del: { textDecorationLine: 'line-through' },
};
const headings: Record<string, number> = { h1: 1.5, h2: 1.35, h3: 1.2, h4: 1.1, h5: 1, h6: 1 };

const safeLink = /^(https?:|mailto:|tel:)/i;
const safePicture = /^(https?:|data:image\/)/i;
/** A picture no wider than this stands within a line, which reads as well without it. */
const ICON = 32;

/** Too dark for a text on a dark ground. Red isn't, with which much is stressed. */
function isDeep(color: string): boolean {
  const argb = processColor(color);
  if (typeof argb !== 'number') return false;
  const [red, green, blue] = [16, 8, 0].map((bits) => (((argb >> bits) & 255) / 255) ** 2);
  return 0.3 * red + 0.6 * green + 0.1 * blue < 0.17;
}

function sizeOf(value: string, base: number): number | undefined {
  const amount = parseFloat(value);
  if (!(amount > 0)) return undefined;
  if (/em$/.test(value)) return amount * base;
  if (value.endsWith('%')) return (amount / 100) * base;
  return value.endsWith('pt') ? (amount * 4) / 3 : amount;
}

/** The few inline styles that make sense in a text; fonts and positions are the app's own. */
function inlineStyle(css: string, base: number, isDark: boolean): TextStyle {
  const style: TextStyle = {};
  for (const declaration of css.split(';')) {
    const colon = declaration.indexOf(':');
    const name = declaration.slice(0, colon).trim().toLowerCase();
    const value = declaration
      .slice(colon + 1)
      .replace(/!important/i, '')
      .trim();
    if (!value) continue;
    // Where texts are light, what they stand on has to be dark.
    if (name === 'color') style.color = isDark && isDeep(value) ? undefined : value;
    if (name === 'background' || name === 'background-color') {
      const color = /#[\da-f]+|rgba?\(.*?\)/i.exec(value)?.[0] ?? value;
      if (!isDark || isDeep(color)) style.backgroundColor = color;
    }
    if (name === 'font-size') style.fontSize = sizeOf(value, base);
    if (name === 'font-weight') {
      style.fontWeight = value === 'bold' || Number(value) >= 600 ? 'bold' : 'normal';
    }
    if (name === 'font-style' && value === 'italic') style.fontStyle = 'italic';
    if (name === 'text-decoration' && /underline|line-through/.test(value)) {
      style.textDecorationLine = value.includes('underline') ? 'underline' : 'line-through';
    }
    if (name === 'text-align' && /^(left|center|right)$/.test(value)) {
      style.textAlign = value as TextStyle['textAlign'];
    }
  }
  return style;
}

/** The pixels that a picture's style gives it, or else its attribute. */
function widthOf({ style = '', width = '' }: Record<string, string>): number | undefined {
  const css = `${style};width:${width};`;
  const [, pixels] = /(?:^|;)\s*width:\s*([\d.]+)(?:px)?\s*;/i.exec(css) ?? [];
  return pixels ? Number(pixels) : undefined;
}

interface Level {
  tag: string;
  style: TextStyle;
  href?: string;
  hidden: boolean;
  /** Entries counted so far, of a numbered list. */
  count?: number;
}

/** Reads the server's HTML into paragraphs of plain text pieces; nothing in it can run. */
export function readHtml(html: string, { isDark = false, fontSize = 16 }: Options = {}): Block[] {
  const result: Block[] = [];
  const levels: Level[] = [{ tag: '', style: {}, hidden: false }];
  let block: Block | undefined;
  let bullet: string | undefined;

  const top = () => levels[levels.length - 1];
  const current = () => {
    const lists = levels.filter(({ tag }) => tag === 'ul' || tag === 'ol' || tag === 'blockquote');
    block ??= { runs: [], bullet, indent: lists.length, spaced: false };
    bullet = undefined;
    return block;
  };
  const endBlock = (isSpaced: boolean) => {
    const last = block?.runs.at(-1);
    if (block && last) {
      last.text = last.text.replace(/[ \n]+$/, '');
      result.push(block);
    }
    block = undefined;
    const shown = result.at(-1);
    if (isSpaced && shown) shown.spaced = true;
  };

  const parser = new Parser({
    onopentag(tag, attributes) {
      const parent = top();
      const { color = '', bgcolor = '', style = '' } = attributes;
      const size = headings[tag];
      const level: Level = {
        tag,
        hidden: parent.hidden || hidden.has(tag),
        href: safeLink.test(attributes.href ?? '') ? attributes.href : parent.href,
        style: {
          ...parent.style,
          ...tagStyles[tag],
          ...(size && { ...bold, fontSize: size * fontSize }),
          ...inlineStyle(`color:${color};background:${bgcolor};${style}`, fontSize, isDark),
        },
      };
      if (blocks.has(tag)) endBlock(false);
      if (tag === 'ol') level.count = 0;
      if (tag === 'li') {
        const numbered = parent.count !== undefined;
        if (numbered) parent.count = (parent.count ?? 0) + 1;
        bullet = numbered ? `${parent.count}.` : '・';
      }
      if (tag === 'br' && !level.hidden) current().runs.push({ text: '\n', style: parent.style });
      const { src: uri = '', alt } = attributes;
      const width = widthOf(attributes);
      const isIcon = width !== undefined && width <= ICON;
      if (tag === 'img' && !level.hidden && !isIcon && safePicture.test(uri)) {
        endBlock(false);
        const isCentred = level.style.textAlign === 'center';
        result.push({ ...current(), picture: { uri, alt, href: level.href, width, isCentred } });
        block = undefined;
      }
      levels.push(level);
    },
    ontext(text) {
      const { hidden: isHidden, style, href } = top();
      if (isHidden) return;
      const before = block?.runs.at(-1)?.text;
      const plain = text.replace(/[ \t\r\n\f]+/g, ' ');
      const isStart = before === undefined || /[ \n]$/.test(before);
      const shown = isStart ? plain.replace(/^ /, '') : plain;
      if (shown) current().runs.push({ text: shown, style, href });
    },
    onclosetag(tag) {
      if (levels.length > 1) levels.pop();
      if (blocks.has(tag)) endBlock(spaced.has(tag));
      if ((tag === 'td' || tag === 'th') && block) block.runs.push({ text: '\u3000', style: {} });
    },
  });
  parser.write(html);
  parser.end();
  endBlock(false);
  return result;
}
