import { dispatch } from '@/data/access';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { sameId } from '@/data/util/compare';
import { showAlert, showNotifyMessage } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

import { showPopupCouponInvalid } from './bookingPopups';
import { sendUpdate, type Updated, type UpdateBody } from './reservationUpdate';

/**
 * Back to the page of a reservation, which reads it again. The page keeps the way on which it was
 * opened, but is no longer that of a booking just made.
 */
export const openReservation = (id: Id | undefined) =>
  NavigationHelper.navigate(
    'CompleteBooking',
    { reservationsID: { id }, from: undefined },
    { pop: true, merge: true },
  );

function isOpen(id: Id | undefined): boolean {
  const { name, params } = navigationRef.getCurrentRoute() ?? {};
  const shown = (params as { reservationsID?: { id?: Id } } | undefined)?.reservationsID;
  return name === 'CompleteBooking' && sameId(shown?.id, id);
}

/** For those who have gone on while it was sent. */
export const tellChanged = () => showNotifyMessage(t('completeBooking.changed'));

/**
 * For after a change: the way back to its reservation, taken only by those who have waited for it; the
 * others are told, and don't come back to the form. The reservation's page reads itself again also when
 * it has come to the front meanwhile.
 */
export function wayBackTo(id: Id | undefined): () => void {
  const isHere = NavigationHelper.stay();
  const closeForm = NavigationHelper.closing('CompleteBooking');
  return () => {
    const hasWaited = isHere();
    // Below the reservation, too, may lie a booking in whose place it was changed.
    closeForm();
    if (hasWaited || isOpen(id)) openReservation(id);
    else tellChanged();
  };
}

/** Sends a change of the treatment itself. The home shows when the next reservation is. */
export const sendTreatment = (body: UpdateBody): Promise<Updated | undefined> =>
  sendUpdate(body).finally(() => dispatch(getReservationIncomingAction()));

/**
 * Sends a change of the treatment itself, tells what it has cost, and goes back to the reservation.
 * Nothing comes of it while nothing can be sent, as during maintenance; fails with the server's refusal.
 * `goBack` is the way from where the customer has pressed, if something was asked before this.
 */
export async function saveTreatment(
  { isModifyTreatment, ...body }: UpdateBody,
  goBack = wayBackTo(body.reservations[0]?.reservation_id),
): Promise<void> {
  const updated = await sendTreatment(body);
  if (!updated) return;
  const goOn = isModifyTreatment ? () => tellMenuReset(goBack) : goBack;
  // What goes on may have a popup of its own, for which this one has to be gone.
  const goOnLater = () => void setTimeout(goOn);
  const { droppedCoupons: reward_items } = updated;
  if (reward_items) showPopupCouponInvalid([{ reward_items }], goOnLater);
  else goOn();
}

/** After a change of the length, with which the menu may have changed as well. */
function tellMenuReset(goOn: () => void) {
  const text = t('DayCalendar.menuReset');
  const title = t('DayCalendar.notice');
  showAlert({
    title,
    message: text,
    callback: goOn,
    dismissFromBackground: false,
    showErrorIcon: true,
    onClose: goOn,
  });
}
