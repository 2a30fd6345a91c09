import { dispatch, getState } from '@/data/access';
import { updateDataHomeScreen } from '@/data/store/actions/stack';
import { selectIncoming } from '@/data/store/selectors';
import { now } from '@/platform/clock';
import { TIME_RESERVATION_CHECK_IN } from '@/resources/constants/booking';
import type { IncomingReservation } from '@/types/reservation';

/** Reads "YYYY-MM-DD HH:mm:ss" by its parts, since engines differ on the blank. */
export function readDateTime(text = ''): number {
  const [year, month, ...rest] = (text.match(/\d+/g) ?? []).map(Number);
  return new Date(year, month - 1, ...rest).getTime();
}

/**
 * The live reservations around now: those that can check in, or without `isWindowed` all that have
 * not begun long ago.
 */
export function getListInComing(
  reservations: IncomingReservation[] | null = [],
  isWindowed = true,
  isAll = false,
): IncomingReservation[] {
  const all = Array.isArray(reservations) ? reservations : [];
  if (isAll) return all;
  const { DEFAULT_BEFORE_MINUTES, DEFAULT_AFTER_MINUTES } = TIME_RESERVATION_CHECK_IN;
  const earliest = isWindowed ? -DEFAULT_BEFORE_MINUTES : -Infinity;
  const time = now().getTime();
  return all.filter((reservation) => {
    if (reservation?.reservation_status !== 'RESERVED') return false;
    const minutes = Math.trunc((time - readDateTime(reservation.start_datetime)) / 60000);
    return minutes >= earliest && minutes <= DEFAULT_AFTER_MINUTES;
  });
}

/** The home shows them no longer, however long the reservations take to be read again. */
export function forgetIncoming(isOver: (reservation: IncomingReservation) => boolean): void {
  const { dataHome } = getState().stack;
  if (!dataHome.reservations) return;
  const reservation_data = selectIncoming(getState()).filter((one) => !isOver(one));
  const reservations = { ...dataHome.reservations, reservation_data };
  dispatch(updateDataHomeScreen({ ...dataHome, reservations }));
}
