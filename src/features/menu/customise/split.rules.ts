import { isTrue, sameId } from '@/data/util/compare';
import { sortedCategories } from '@/data/util/courses';
import type { Id, Numeric } from '@/types/base';
import type { CustomiseCategory, Menu, MenuProduct } from '@/types/booking';

/*
 * The minutes of a course, distributed over parts of the body. What the other parts don't take
 * belongs to the body, so that the sum stays.
 */

const parts = ['body', 'foot', 'head', 'hand', 'neck', 'calf'] as const;
export type Part = (typeof parts)[number];
export type PartMinutes = Partial<Record<Part, number>>;

export interface SplitRow extends CustomiseCategory {
  /** The longest course of this kind. */
  max: number;
  /** Minutes that are chosen now. */
  value: number;
}

/** Less than this is no treatment of the body. */
const LEAST_BODY = 15;
/** Without the body another part has to take at least this. */
const LEAST_ALONE = 30;

const has = (category: CustomiseCategory, part: Part) => isTrue(category[`is_${part}`]);
const partOf = (category: CustomiseCategory) => parts.find((part) => has(category, part));

const lengths = ({ products = [] }: CustomiseCategory): number[] =>
  products
    .flatMap(({ treatment_minutes: minutes }) => (minutes == null ? [] : Number(minutes)))
    .sort((one, other) => one - other);

const isAddOn = (item: MenuProduct) => Number(item.treatment_minutes) === 0;

/** A previous order doesn't know the minutes of parts that no menu contains; the courses do. */
export function withMinutes<M extends Menu>(menu: M, categories: readonly CustomiseCategory[]): M {
  const products = categories.filter(partOf).flatMap((category) => category.products ?? []);
  const minutesOf = ({ product_id }: MenuProduct) =>
    products.find(({ id }) => sameId(id, product_id))?.treatment_minutes;
  return {
    ...menu,
    menu_items: menu.menu_items?.map((item) =>
      isAddOn(item) ? { ...item, treatment_minutes: minutesOf(item) || 0 } : item,
    ),
  };
}

/** The minutes that a menu gives to each part; its options belong to none. */
function minutesOfMenu(categories: readonly CustomiseCategory[], menu: Menu | undefined) {
  const minutes: PartMinutes = {};
  for (const item of menu?.menu_items ?? []) {
    const category = categories.find(({ products }) =>
      products?.some(({ id }) => Number(id) === Number(item.product_id)),
    );
    const part = category && partOf(category);
    if (part) minutes[part] = Number(item.treatment_minutes) || 0;
  }
  return minutes;
}

/** Without minutes from before or from the menu, the body has all of them. */
export function rowsToBegin(
  answer: Readonly<Record<string, CustomiseCategory>>,
  menu: Menu | undefined,
  before: PartMinutes,
  total: number,
): SplitRow[] {
  const categories = sortedCategories(answer);
  const isKnown = (minutes: PartMinutes) => Object.keys(minutes).length > 0;
  const start: PartMinutes = [before, minutesOfMenu(categories, menu)].find(isKnown) ?? {
    body: total,
  };
  return categories.map((category) => {
    const part = partOf(category);
    return {
      ...category,
      max: Math.max(0, ...lengths(category)),
      value: (part && start[part]) || 0,
    };
  });
}

/** The last row of a part stands for it. */
const rowOf = (rows: readonly SplitRow[], part: Part) =>
  rows.findLast((row) => partOf(row) === part);

export const partMinutes = (rows: readonly SplitRow[]): PartMinutes =>
  Object.fromEntries(parts.map((part) => [part, rowOf(rows, part)?.value ?? 0]));

const bodyOf = (rows: readonly SplitRow[]) => rows.find((row) => has(row, 'body'));

export const canTakeLess = (row: SplitRow) => !has(row, 'body') && row.value > 0;
export const canTakeMore = (rows: readonly SplitRow[], row: SplitRow) =>
  !has(row, 'body') && row.value < row.max && (bodyOf(rows)?.value ?? 0) > 0;

/** One course length up or down; the body gives or takes the difference. */
export function stepped(
  rows: readonly SplitRow[],
  row: SplitRow,
  direction: 1 | -1,
): readonly SplitRow[] {
  const body = bodyOf(rows);
  const steps = lengths(row);
  const place = steps.indexOf(row.value);
  const next = direction > 0 ? steps[place + 1] : (steps[place - 1] ?? 0);
  if (!body || next === undefined) return rows;
  const left = body.value + row.value - next;
  if (direction > 0 && (next > row.max || left < 0)) return rows;
  return rows.map((other) => {
    if (has(other, 'body')) return { ...other, value: left };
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
  parts.every((part) => {
    const row = rowOf(rows, part);
    return !row?.value || !!productOf(row);
  });

const withoutExcluded = (ids: readonly (Id | undefined)[], excluded: readonly string[]) =>
  ids.flatMap((id) => (isTrue(id) && !excluded.includes(String(id)) ? String(id) : []));

/** The products of a split, with the options that its menu brings along. */
export const splitProducts = (
  rows: readonly SplitRow[],
  menu: Menu | undefined,
  excluded: readonly string[],
): string[] =>
  withoutExcluded(
    [
      ...parts.map((part) => productOf(rowOf(rows, part))?.id),
      ...(menu?.menu_items ?? []).filter(isAddOn).map(({ product_id }) => product_id),
    ],
    excluded,
  );

export const addOnNames = (menu: Menu | undefined, excluded: readonly string[]): string[] =>
  (menu?.menu_items ?? [])
    .filter((item) => isAddOn(item) && !excluded.includes(String(item.product_id)))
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
      const product = partOf(row) && row.value > 0 ? productOf(row) : undefined;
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
    ...(menu.menu_items ?? []).filter(isAddOn),
  ],
});
