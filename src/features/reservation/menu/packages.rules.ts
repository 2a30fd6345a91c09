import type { BodyPartKey } from '@/data/booking/courses';
import { productsByCategory } from '@/data/booking/reservationUpdate';
import { isTrue } from '@/data/util/compare';
import { PACKAGE_SERVICE_TYPE } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { Flag, Id } from '@/types/base';
import type { CustomiseCategory, MenuHistoryEntry } from '@/types/booking';
import type { ReservationEntry, ReservationProduct } from '@/types/reservation';

/** A menu that a person of a reservation can have: a course for some of six parts of the body. */
export interface MenuPackage extends MenuHistoryEntry {
  setting_price_display?: Flag;
  /** The one that the reservation holds. */
  selected?: boolean;
}

/** In the order in which a menu names them. */
export const parts = [
  { part: 'body', key: PACKAGE_SERVICE_TYPE.BODY_ID, label: t('MenuParts.body') },
  { part: 'foot', key: PACKAGE_SERVICE_TYPE.FOOT_ID, label: t('MenuParts.foot') },
  { part: 'hand', key: PACKAGE_SERVICE_TYPE.HAND_ID, label: t('MenuParts.hand') },
  { part: 'head', key: PACKAGE_SERVICE_TYPE.HEAD_ID, label: t('MenuParts.head') },
  { part: 'neck', key: PACKAGE_SERVICE_TYPE.NECK_ID, label: t('MenuParts.neck') },
  { part: 'calf', key: PACKAGE_SERVICE_TYPE.CALF_ID, label: t('MenuParts.calf') },
] as const;

export type Part = (typeof parts)[number]['part'];

export type PartByCategory = Readonly<Record<string, BodyPartKey>>;

const idOf = (menu: MenuPackage, part: Part) => {
  const id = menu[`product_id_${part}`];
  return isTrue(id) ? String(id) : '';
};

export const minutesOf = (menu: MenuPackage, part: Part): number =>
  Number(menu[`treatment_time_${part}`]) || 0;

export const isSamePackage = (one: MenuPackage, other: MenuPackage): boolean =>
  parts.every(({ part }) => idOf(one, part) === idOf(other, part));

export const packageOfCourses = (courses: Partial<Record<Part, ReservationProduct>>): MenuPackage =>
  Object.fromEntries(
    parts.flatMap(({ part }) => [
      [`product_id_${part}`, courses[part]?.product_id ?? null],
      [`treatment_time_${part}`, Number(courses[part]?.treatment_minutes) || 0],
      [`category_id_${part}`, courses[part]?.category_id ?? null],
    ]),
  );

/** What is booked, as a menu; the later of two courses for one part counts. */
export const packageOf = (
  products: readonly ReservationProduct[] = [],
  partByCategory: PartByCategory,
): MenuPackage =>
  packageOfCourses(
    Object.fromEntries(
      parts.map(({ part, key }) => [
        part,
        products.findLast(({ category_id }) => partByCategory[String(category_id)] === key),
      ]),
    ),
  );

/** Options take no time of their own. */
export const isOption = ({ treatment_minutes: minutes }: ReservationProduct) => !Number(minutes);

/** A person's part of an update with other courses; the options that are booked stay. */
export function withPackage({ reservation_products = [] }: ReservationEntry, menu: MenuPackage) {
  const courses = parts.flatMap(({ part }): ReservationProduct[] => {
    const id = idOf(menu, part);
    // A course's id begins with that of its category and ends with three digits of minutes.
    return id
      ? [{ product_id: id, category_id: id.slice(0, -3), treatment_minutes: minutesOf(menu, part) }]
      : [];
  });
  const products = [...courses, ...reservation_products.filter(isOption)];
  return { reservation_products: products, product_ids: productsByCategory(products) };
}

/**
 * The menus that a person can choose from: what the reservation has had beside the shop's menus comes
 * first. `own` is one that the customer has put together since.
 */
export function packagesFor(
  { reservation_products, menu_common }: ReservationEntry,
  offered: readonly MenuPackage[],
  partByCategory: PartByCategory,
  own?: MenuPackage,
): MenuPackage[] {
  const isIn = (menus: readonly MenuPackage[], menu: MenuPackage) =>
    menus.some((other) => isSamePackage(other, menu));
  const before = menu_common ?? [];
  const menus = [...(own && !isIn(before, own) ? [own] : []), ...before].filter(
    (menu) => !isIn(offered, menu),
  );
  menus.push(...offered);
  const booked = packageOf(reservation_products, partByCategory);
  const selected = menus.findIndex((menu) => isSamePackage(menu, booked));
  return menus.map((menu, index) => ({ ...menu, selected: index === selected }));
}

export interface Chip {
  part: Part;
  character: string;
  /** Without one the category is grey. */
  color: string | undefined;
  minutes: number;
}

export const hexColor = (color: string | null | undefined) => (color ? `#${color}` : undefined);

export const chipsOf = (
  menu: MenuPackage,
  categories: Readonly<Record<string, CustomiseCategory>>,
): Chip[] =>
  parts.flatMap(({ part }) => {
    const minutes = minutesOf(menu, part);
    if (!menu[`product_id_${part}`] || minutes <= 0) return [];
    const category = categories[String(menu[`category_id_${part}`] as Id)];
    return [
      {
        part,
        minutes,
        character: menu[`category_character_${part}`] || category?.character || '',
        color: hexColor(menu[`category_color_${part}`] || category?.color),
      },
    ];
  });

/** A line for each part. */
export const packageText = (menu: MenuPackage, isPartnerShop: boolean): string =>
  parts
    .filter(({ part }) => minutesOf(menu, part))
    .map(({ part, label }) => {
      const name = part === 'body' && isPartnerShop ? t('MenuParts.aftercare') : label;
      return `${name}${minutesOf(menu, part)}分`;
    })
    .join('\n');

/** Who is trying something out keeps to it. */
export const isTrial = ({ reservation_products = [] }: ReservationEntry): boolean =>
  reservation_products.some(({ trial_type }) => ['1', '2'].includes(String(trial_type)));
