import type { Numeric, Payload, ShopId } from '@/types/base';
import type {
  BookingOptions,
  CourseMinutes,
  CustomiseCategory,
  MenuHistory,
  MenuSummary,
  ShopMenu,
  TrialOption,
} from '@/types/booking';

import { query, shopAndDate } from './query';
import { get, post } from './request';

export const getMenuOfShop = (conditions: string) =>
  get<Payload<ShopMenu>>(`api/v2/treatment_menu/get_menu_of_shop.json?${conditions}`);

export interface MenuNameParams {
  shop_id: ShopId;
  reserved_from: 'APP';
  target_date: string;
  /** With commas between them. */
  selected_product_ids: string;
  member_type: 'APP';
  treatment_minutes: Numeric;
}

export const getMenuNameById = (params: MenuNameParams) =>
  get<Payload<MenuSummary>>('/api/v2/treatment_menu/get_product_name_of_shop_by_ids', { params });

/** Takes the query from "?" on. */
export const getTrialOptions = (conditions: string) =>
  get<Payload<TrialOption[]>>(`api/v2/treatment_menu/get_trial_option_of_shop.json${conditions}`);

/** Takes the query from "?" on; fails when the menus can't be had at that time. */
export const verifyMenuShop = (conditions: string) =>
  get(`api/v2/reservations/verify_menu_select_when_reservation${conditions}`, { mayBeEmpty: true });

/** The menus of past visits, for a customer or a guest. */
export const getHistoryMenu = (person: object) =>
  post<MenuHistory>('/api/v2/treatment_menu/tm_get_history_menu', person);

/** The kinds of treatment that a shop gives on a day, by category. */
export const getAvailableCoursesMinutes = (shopId: ShopId, date: string) =>
  get<Record<string, CustomiseCategory>>(
    query('/api/v2/treatment_menu/tm_available_courses_minutes', shopAndDate(shopId, date)),
  );

export const getTimeBody = (shopId: ShopId, date: string) =>
  get<Payload<CourseMinutes[]>>(
    query('/api/v2/treatment_menu/tm_available_body_courses_minutes', shopAndDate(shopId, date)),
  );

export const getPremimumMatressAndMgsFootV2 = (conditions: string) =>
  get<BookingOptions>(`/api/v2/reservations/get_premium_mattress_and_msg_foot?${conditions}`);

export const getPremiumMattress = (conditions: string) =>
  get<Pick<BookingOptions, 'premium_mattress'>>(
    `/api/v2/reservations/get_premium_mattress?${conditions}`,
  );
