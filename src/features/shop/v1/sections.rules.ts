export type Tab = 0 | 1 | 2;

/** Where the sections of the page begin, and how high the parts are that stay over it. */
export interface Layout {
  section_1?: number;
  section_2?: number;
  section_3?: number;
  bar?: number;
  strip?: number;
}

/** So that a section that was scrolled to counts as reached. */
const INSIDE = [0, 5, 10];

/** Nothing for a section that the page doesn't have, or not yet. */
export function scrollTarget(tab: Tab, layout: Layout, scale: (size: number) => number) {
  if (tab === 0) return layout.section_1;
  const { bar, strip } = layout;
  const start = tab === 1 ? layout.section_2 : layout.section_3;
  if (start === undefined || bar === undefined || strip === undefined) return undefined;
  return start - bar - strip + scale(INSIDE[tab]);
}

/** The section in view. What isn't laid out yet is never reached. */
export function tabAt(y: number, layout: Layout, hasRanking: boolean): Tab {
  const { section_2 = NaN, section_3 = NaN, bar = 0, strip = NaN } = layout;
  const covered = bar + strip;
  if (hasRanking && y >= section_3 - covered) return 2;
  return y >= section_2 - covered ? 1 : 0;
}
