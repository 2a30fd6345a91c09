import { sortedCategories } from '@/data/booking/courses';
import { isTrue, sameId } from '@/data/util/compare';
import type { Numeric } from '@/types/base';
import type { CustomiseCategory, Menu, MenuProduct } from '@/types/booking';

/*
 * The minutes of a course, distributed over parts of the body. What the other parts don't take
 * belongs to the body, so that the sum stays.
 */

const parts = ['body', 'foot', 'head', 'hand', 'neck', 'calf'] as const;
export type Part = (typeof parts)[number];
export type PartMinutes = Partial<Record<Part, number>>;

export interface SplitRow extends CustomiseCategory {
  /** What its minutes are booked for; a category without it is not offered. */
  part?: Part;
  /** The longest course of this kind. */
  max: number;
  /** Minutes that are chosen now. */
  value: number;
}

/** Less than this is no treatment of the body. */
const LEAST_BODY = 15;
/** Without the body another part has to take at least this. */
const LEAST_ALONE = 30;

const partOf = (category: CustomiseCategory) =>
  parts.find((part) => isTrue(category[`is_${part}`]));

const lengths = ({ products = [] }: CustomiseCategory): number[] =>
  products
    .flatMap(({ treatment_minutes: minutes }) => (minutes == null ? [] : Number(minutes)))
    .sort((one, other) => one - other);

const isBody = ({ part }: SplitRow) => part === 'body';
const rowOf = (rows: readonly SplitRow[], of: Part) => rows.find(({ part }) => part === of);
const sum = (minutes: readonly number[]) => minutes.reduce((total, one) => total + one, 0);

/**
 * The minutes that a menu's product gives to a row. A previous order doesn't know them, but the courses
 * do; on a day without that course its id still begins with the category's.
 */
function minutesIn(row: SplitRow, { product_id: id, treatment_minutes }: MenuProduct): number {
  const course = row.products?.find((product) => sameId(product.id, id));
  const isOfRow = String(id).slice(0, -3) === String(row.category_id);
  return (row.part && Number(course?.treatment_minutes ?? (isOfRow && treatment_minutes))) || 0;
}

/** What a menu has beside the distributed minutes: options, and treatments that no row offers. */
const fixedItems = (rows: readonly SplitRow[], menu: Menu | undefined): MenuProduct[] =>
  (menu?.menu_items ?? []).filter((item) => !rows.some((row) => minutesIn(row, item)));

function minutesOfMenu(rows: readonly SplitRow[], menu: Menu | undefined): PartMinutes {
  const minutes: PartMinutes = {};
  for (const row of rows) {
    const own = sum((menu?.menu_items ?? []).map((item) => minutesIn(row, item)));
    if (row.part && own) minutes[row.part] = own;
  }
  return minutes;
}

/** Without minutes from before or from the menu, the body has all that are left. */
export function rowsToBegin(
  answer: Readonly<Record<string, CustomiseCategory>>,
  menu: Menu | undefined,
  before: PartMinutes,
  total: number,
): SplitRow[] {
  const categories = sortedCategories(answer);
  const isOfMenu = ({ products }: CustomiseCategory) =>
    products?.some(({ id }) => menu?.menu_items?.some((item) => sameId(item.product_id, id)));
  const rows = categories.map((category): SplitRow => {
    const part = partOf(category);
    // Of several categories the menu's own stands for the part, else the last one.
    const same = categories.filter((one) => partOf(one) === part);
    const isOffered = (same.find(isOfMenu) ?? same.at(-1)) === category;
    const max = Math.max(0, ...lengths(category));
    return { ...category, part: isOffered ? part : undefined, max, value: 0 };
  });
  const isKnown = (minutes: PartMinutes) => Object.keys(minutes).length > 0;
  const taken = sum(fixedItems(rows, menu).map((item) => Number(item.treatment_minutes) || 0));
  const start: PartMinutes = [before, minutesOfMenu(rows, menu)].find(isKnown) ?? {
    body: total - taken,
  };
  return rows.map((row) => ({ ...row, value: (row.part && start[row.part]) || 0 }));
}

export const partMinutes = (rows: readonly SplitRow[]): PartMinutes =>
  Object.fromEntries(parts.map((part) => [part, rowOf(rows, part)?.value ?? 0]));

export const canTakeLess = (row: SplitRow) => !isBody(row) && row.value > 0;
export const canTakeMore = (rows: readonly SplitRow[], row: SplitRow) =>
  !isBody(row) && row.value < row.max && (rowOf(rows, 'body')?.value ?? 0) > 0;

/** One course length up or down; the body gives or takes the difference. */
export function stepped(
  rows: readonly SplitRow[],
  row: SplitRow,
  direction: 1 | -1,
): readonly SplitRow[] {
  const body = rowOf(rows, 'body');
  const steps = lengths(row);
  const place = steps.indexOf(row.value);
  const next = direction > 0 ? steps[place + 1] : (steps[place - 1] ?? 0);
  if (!body || next === undefined) return rows;
  const left = body.value + row.value - next;
  if (direction > 0 && (next > row.max || left < 0)) return rows;
  return rows.map((other) => {
    if (isBody(other)) return { ...other, value: left };
    return other === row ? { ...other, value: next } : other;
  });
}

export function isTreatment(rows: readonly SplitRow[]): boolean {
  const { body = 0, ...others } = partMinutes(rows);
  if (body > 0) return body >= LEAST_BODY;
  return Object.values(others).some((minutes) => minutes >= LEAST_ALONE);
}

const productOf = (row: SplitRow | undefined) =>
  row?.products?.find(
    ({ treatment_minutes: minutes }) => minutes != null && Number(minutes) === row.value,
  );

/** Whether the shop has courses for these minutes: some days lack a length. */
export const hasCourses = (rows: readonly SplitRow[]): boolean =>
  rows.every((row) => !row.value || !!productOf(row));

/** The products of a split, with what its menu brings along. */
export const splitProducts = (
  rows: readonly SplitRow[],
  menu: Menu | undefined,
  excluded: readonly string[],
): string[] =>
  [
    ...parts.map((part) => productOf(rowOf(rows, part))?.id),
    ...fixedItems(rows, menu).map(({ product_id }) => product_id),
  ].flatMap((id) => (isTrue(id) && !excluded.includes(String(id)) ? String(id) : []));

export const fixedNames = (
  rows: readonly SplitRow[],
  menu: Menu | undefined,
  excluded: readonly string[],
): string[] =>
  fixedItems(rows, menu)
    .filter(({ product_id }) => !excluded.includes(String(product_id)))
    .flatMap(({ name }) => name || []);

/** The menu with its minutes as they were distributed. */
export const splitMenu = <M extends Menu>(
  menu: M,
  rows: readonly SplitRow[],
  price: Numeric | undefined,
): M => ({
  ...menu,
  ...(price !== undefined && { total_price: price }),
  menu_items: [
    ...rows.flatMap((row): MenuProduct[] => {
      const product = row.value > 0 ? productOf(row) : undefined;
      if (!product) return [];
      return [
        {
          product_id: String(product.id),
          treatment_minutes: String(row.value),
          price: product.price ?? '0',
          name: row.name,
        },
      ];
    }),
    ...fixedItems(rows, menu),
  ],
});
