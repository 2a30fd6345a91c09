import { isTrue } from '@/data/util/compare';
import { getTotalArray } from '@/data/util/coupons';
import { COUPON } from '@/resources/constants/payments';
import type { ReservationEntry, ReservationProduct } from '@/types/reservation';

/** What everybody pays together, less their coupons in yen. */
export function totalAmount(reservations: readonly ReservationEntry[]): number {
  const price = reservations.reduce(
    (sum, one) => sum + (Number(one.total_amount_of_price) || 0),
    0,
  );
  const discount = getTotalArray(
    reservations.flatMap(({ reward_items = [] }) => reward_items),
    COUPON.money,
  );
  return Math.max(0, price - discount);
}

/** A line for each thing that is booked. The courses of one menu all bear its name. */
export function menuNames({ reservation_products = [] }: ReservationEntry): string {
  const isCourse = ({ is_course_menu }: ReservationProduct) => isTrue(is_course_menu);
  const named = reservation_products.filter((one) => one.menu_name || one.product_name);
  const course = named.find(isCourse);
  return named
    .filter((product) => product === course || !isCourse(product))
    .map(({ menu_name, product_name }) => menu_name || product_name)
    .join('\n');
}
