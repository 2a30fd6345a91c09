import { dispatch } from '@/data/store/access';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

import { showPopupCouponInvalid } from './bookingPopups';
import { showAlert } from './popups';
import { sendUpdate, type UpdateBody } from './reservationUpdate';

/** Back to the page from which a change began; it reads the reservation again. */
export const openReservation = (id: Id | undefined) =>
  NavigationHelper.navigate('CompleteBooking', { reservationsID: { id } }, { pop: true });

/**
 * Sends a change of the treatment itself, tells which coupons it has cost, and goes on. Nothing comes
 * of it while nothing can be sent, as during maintenance; fails with the server's refusal.
 */
export async function saveTreatment(body: UpdateBody, goOn: () => void): Promise<void> {
  // The home shows when the next reservation is.
  const updated = await sendUpdate(body).finally(() => dispatch(getReservationIncomingAction()));
  if (!updated) return;
  // What goes on may have a popup of its own, for which this one has to be gone.
  const goOnLater = () => void setTimeout(goOn);
  if (updated.hasDroppedCoupons) showPopupCouponInvalid(body.reservations, goOnLater);
  else goOn();
}

/** After a change of the length, with which the menu may have changed as well. */
export function tellMenuReset(goOn: () => void) {
  const text = t('DayCalendar.menuReset');
  const title = t('DayCalendar.notice');
  showAlert(title, text, goOn, false, 'OK', true, false, false, undefined, false, goOn);
}
