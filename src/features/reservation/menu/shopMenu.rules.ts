import { getTotalArray } from '@/data/booking/coupons';
import { COUPON } from '@/resources/constants/payments';
import type { ReservationEntry } from '@/types/reservation';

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
export const menuNames = ({ reservation_products = [] }: ReservationEntry): string => {
  const names = reservation_products.map((product) => product.menu_name || product.product_name);
  return [...new Set(names)].filter(Boolean).join('\n');
};
