import { getAvailableCoursesMinutes, getMenuOfShop } from '@/data/api/menus';
import { queryText } from '@/data/api/query';
import { firstCategory } from '@/data/booking/courses';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { BrokenAnswer, fieldsOf, recordOf, responseSuccess } from '@/data/util/response';
import type { Id } from '@/types/base';
import type { ShopMenu } from '@/types/booking';

import { leavesMinutes } from './choose/menus.rules';
import { orderOf, personOf, type MenuOrder, type MenuScreenParams } from './order';

/** The answer's own status counts, whatever that of the request says; it may come as a text. */
export async function readMenu(query: string): Promise<ShopMenu | undefined> {
  const body = await recordOf(getMenuOfShop(query));
  const status = Number(body?.status_code);
  if (body && !(responseSuccess({ status }) && body.data)) throw new BrokenAnswer(body);
  // The previous order can have lines that are no products, such as a discount of that day.
  return body && { ...body.data, order: body.data.order?.filter((line) => line.mst_product_id) };
}

/** The shop's courses for the body that day. Not every shop has a list of them, or menus that need one. */
export async function readBodyCourses({ shop_id, target_date }: MenuOrder, catalogue: ShopMenu) {
  const read = leavesMinutes(catalogue) ? recordOf : fieldsOf;
  const courses = await read(getAvailableCoursesMinutes(shop_id!, target_date!));
  return courses && (firstCategory(courses, 'is_body')?.products ?? []);
}

/** Nothing while the booking lacks what the menus depend on. */
function questionOf(params: Partial<MenuScreenParams>, customerId: Id, cardNo: string) {
  const order = orderOf(params);
  const { shop_id, treatment_minutes, target_date, reservation_start_time } = order;
  if (!shop_id || !treatment_minutes || !target_date || !reservation_start_time) return undefined;
  const person = personOf(params);
  return queryText([
    ['shop_id', shop_id],
    ['treatment_minutes', treatment_minutes],
    ['target_date', target_date],
    // The others of a group are known by their cards only.
    ['customer_id', person > 0 ? '' : customerId],
    [
      'member_card_no',
      params.dataModify ? (order.reservations?.[person]?.members_card_no ?? '') : cardNo,
    ],
    ['reservation_start_time', reservation_start_time],
  ]);
}

/** The shop's menus for the time that was chosen, with the customer's previous order. */
export function useShopMenu(params: Partial<MenuScreenParams>, read = readMenu) {
  const customerId = useAppSelector(({ auth }) => getCustomerID(auth));
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth));
  const question = questionOf(params, customerId, cardNo);
  const menu = useRead(question, () => read(question ?? ''));
  return question === undefined ? { ...menu, status: 'empty' as const } : menu;
}
