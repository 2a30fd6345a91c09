import Code128 from 'jsbarcode/bin/barcodes/CODE128/CODE128_AUTO';

/** White on both sides that a scanner needs, in widths of a thin bar. */
const QUIET = 10;

/**
 * The bars of a text as one path, one unit to a thin bar, and how wide it is. Nothing for texts
 * that the code has no signs for, such as "発行準備中".
 */
export function code128(value: unknown): { path: string; width: number } | undefined {
  const text = String(value ?? '');
  if (!/^[\x20-\x7e]+$/.test(text)) return undefined;
  const { data } = new Code128(text, {}).encode();
  const bars = [...data.matchAll(/1+/g)].map(
    (bar) => `M${bar.index + QUIET} 0h${bar[0].length}v1h-${bar[0].length}z`,
  );
  return { path: bars.join(''), width: data.length + 2 * QUIET };
}
