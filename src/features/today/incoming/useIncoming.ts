import { getListInComing } from '@/data/booking/incoming';
import { useAppSelector } from '@/data/store/hooks';
import { selectIncoming } from '@/data/store/selectors';
import { useClock } from '@/data/util/useClock';
import type { IncomingReservation } from '@/types/reservation';

/** The next reservation that can still be attended, and where the visit stands. */
export function useIncoming() {
  const list = useAppSelector(selectIncoming);
  useClock();
  const first = list[0];
  const isCheckedIn = first?.reservation_status !== 'RESERVED';
  return {
    list,
    reservation: getListInComing(list, false, isCheckedIn)[0] as IncomingReservation | undefined,
    isCheckedIn,
    /** Some shops have no check-out of their own. */
    canCheckOut: isCheckedIn && Number(first?.is_sco ?? 1) !== 0,
  };
}
