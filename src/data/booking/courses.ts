import { getTimeBody } from '@/data/api/menus';
import { isTrue } from '@/data/util/compare';
import { responseSuccess } from '@/data/util/response';
import { BODY_COURSE, PACKAGE_SERVICE_TYPE } from '@/resources/constants/booking';
import type { Id, Numeric, ShopId } from '@/types/base';
import type { CourseMinutes, CustomiseCategory, MenuHistoryEntry } from '@/types/booking';

const { BODY_ID, FOOT_ID, HEAD_ID, HAND_ID, NECK_ID, CALF_ID } = PACKAGE_SERVICE_TYPE;

export type BodyPartKey = keyof typeof PACKAGE_SERVICE_TYPE;

const PARTS = [
  { part: BODY_ID, flag: 'is_body' },
  { part: FOOT_ID, flag: 'is_foot' },
  { part: HEAD_ID, flag: 'is_head' },
  { part: HAND_ID, flag: 'is_hand' },
  { part: NECK_ID, flag: 'is_neck' },
  { part: CALF_ID, flag: 'is_calf' },
] as const;

const MENU_PARTS = ['body', 'foot', 'hand', 'head', 'neck', 'calf'] as const;

/** Lengths that are offered where a shop doesn't say. */
export const getDataCoursesMinutes = (): number[] => [
  15, 30, 45, 60, 75, 90, 105, 120, 135, 150, 165, 180,
];

/** The same to choose from, each with an id of its own. */
export const courseLengths: readonly CourseMinutes[] = getDataCoursesMinutes().map(
  (minutes, index) => ({ id: String(index + 1), treatment_minutes: String(minutes) }),
);

/** The plain body course of a length, also where the shop has not told its courses. */
export const bodyProductId = (minutes: Numeric | undefined): string =>
  BODY_COURSE + String(Number(minutes) || 60).padStart(3, '0');

/** The shop's courses of a day; false when there are none or they can't be read. */
export async function getTimeForShopInfoObj(
  shopId: ShopId,
  date: string,
): Promise<CourseMinutes[] | false> {
  try {
    const answer = await getTimeBody(shopId, date);
    const courses = responseSuccess(answer) ? answer.data?.data : undefined;
    return Array.isArray(courses) && courses.length > 0 ? courses : false;
  } catch {
    return false;
  }
}

export async function getTimeForShopInfo(shopId: ShopId, date: string): Promise<number[]> {
  const courses = await getTimeForShopInfoObj(shopId, date);
  return courses
    ? courses.map((course) => Number(course.treatment_minutes))
    : getDataCoursesMinutes();
}

/** Category ids by the part of the body; a category may stand under several. */
export const getCoursesMinutesId = (categories: readonly CustomiseCategory[] = []) =>
  Object.fromEntries(
    PARTS.map(({ part, flag }) => [
      part,
      categories.filter((category) => isTrue(category[flag])).map(({ category_id }) => category_id),
    ]),
  ) as Record<BodyPartKey, Id[]>;

/** The key of a category by the first part of the body that it treats. */
export function getTypesCoursesMinutes(
  categories: Readonly<Record<string, CustomiseCategory>> | readonly CustomiseCategory[],
): Partial<Record<BodyPartKey, string>> {
  const keys: Partial<Record<BodyPartKey, string>> = {};
  for (const [key, category] of Object.entries(categories ?? {})) {
    const first = PARTS.find(({ flag }) => isTrue(category[flag]));
    if (first) keys[first.part] = key;
  }
  return keys;
}

/** The part of the body by category id. */
export function mappingTypeIdService(
  idsByPart: Partial<Record<BodyPartKey, readonly Id[]>>,
): Record<string, BodyPartKey> {
  return Object.fromEntries(
    Object.entries(idsByPart).flatMap(([part, ids]) =>
      (ids ?? []).map((id) => [String(id), part as BodyPartKey]),
    ),
  );
}

/** In the order in which menus name the parts. */
export const mappingTypeService = <T>(byPart: Partial<Record<BodyPartKey, T>>) =>
  [BODY_ID, FOOT_ID, HAND_ID, HEAD_ID, NECK_ID].map((part) => byPart[part]);

/** In the order in which the shop shows them. */
export const sortedCategories = (categories: Readonly<Record<string, CustomiseCategory>>) =>
  Object.values(categories).sort(
    (one, other) => Number(one.display_order_1) - Number(other.display_order_1),
  );

export const firstCategory = (
  categories: Readonly<Record<string, CustomiseCategory>>,
  flag: 'is_body' | 'is_foot',
) => sortedCategories(categories).find((category) => isTrue(category[flag]));

/** Product id by category id. */
export const convertDataProductID = (
  products: readonly { category_id: Id; product_id: Id }[],
): Record<string, string> =>
  Object.fromEntries(
    products.map(({ category_id, product_id }) => [String(category_id), String(product_id)]),
  );

/** Product id by category id, out of a previous menu. */
export function getTmMenuHistoryId(menus: readonly MenuHistoryEntry[] = []): Record<string, Id> {
  const products: Record<string, Id> = {};
  for (const menu of menus) {
    for (const part of MENU_PARTS) {
      const product = menu[`product_id_${part}`];
      const category = menu[`category_id_${part}`];
      if (product && category) products[category] = product;
    }
  }
  return products;
}

export const getTotalTreatmentMinute = (
  products: readonly { treatment_minutes?: Numeric | null }[] | null | undefined,
): number =>
  (products ?? []).reduce((sum, product) => sum + Number(product.treatment_minutes ?? 0), 0);
