import { openCompletedBooking } from '@/data/destinations';
import type { FutureReservation } from '@/types/reservation';

/** Its page leads back to the history. */
export function openReservation({ reservation_id: id, image }: FutureReservation): void {
  if (!id) return;
  openCompletedBooking(id, { goBackHistoryBooking: true, shopNo: image?.shop_no });
}
