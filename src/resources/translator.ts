import { texts } from './texts';

type Texts = typeof texts;

/** `Group.key` of a grouped text, the bare key of a top-level one. */
export type TextKey = {
  [G in keyof Texts]: Texts[G] extends string ? G : `${G}.${keyof Texts[G] & string}`;
}[keyof Texts];

export type TextVars = Readonly<Record<string, string | number | null | undefined>>;

type Template = `${string}{{${string}}}${string}`;

const table: Readonly<Record<string, string | Readonly<Record<string, string>>>> = texts;

const find = (key: string): string | undefined => {
  const dot = key.indexOf('.');
  const group = dot < 0 ? key : key.slice(0, dot);
  if (!Object.hasOwn(table, group)) return undefined;
  const entry = table[group];
  if (typeof entry === 'string') return dot < 0 ? entry : undefined;
  const name = key.slice(dot + 1);
  return dot >= 0 && Object.hasOwn(entry, name) ? entry[name] : undefined;
};

const fill = (text: string, vars: TextVars = {}) =>
  text.replace(/\{\{(\w+)\}\}/g, (_, name: string) =>
    Object.hasOwn(vars, name) ? String(vars[name] ?? '') : '',
  );

/**
 * The text of a key, its placeholders filled. What is no key comes back as it is, so a variable may
 * also hold a title that is already translated, and templates such as `menu_open_{{id}}` are filled
 * too. A literal has to be a key or a template: a misspelt key is a type error.
 */
export const t = <K extends string>(
  key: TextKey | Template | (string extends K ? K : never),
  vars?: TextVars,
): string => fill(find(key) ?? key, vars);

/** The text of the first of the two keys that exists, else the empty text. */
export const tf = (key: string, fallbackKey: TextKey, vars?: TextVars): string =>
  fill(find(key) ?? find(fallbackKey) ?? '', vars);
