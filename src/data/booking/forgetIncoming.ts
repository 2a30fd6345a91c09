import { dispatch, getState } from '@/data/access';
import { updateDataHomeScreen } from '@/data/store/actions/stack';
import { selectIncoming } from '@/data/store/selectors';
import type { IncomingReservation } from '@/types/reservation';

/** The home shows them no longer, however long the reservations take to be read again. */
export function forgetIncoming(isOver: (reservation: IncomingReservation) => boolean): void {
  const { dataHome } = getState().stack;
  if (!dataHome.reservations) return;
  const reservation_data = selectIncoming(getState()).filter((one) => !isOver(one));
  const reservations = { ...dataHome.reservations, reservation_data };
  dispatch(updateDataHomeScreen({ ...dataHome, reservations }));
}
