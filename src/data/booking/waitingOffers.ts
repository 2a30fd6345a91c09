import { dispatch, getState } from '@/data/access';
import { updateWaitingCancel } from '@/data/api/reservations';
import { updateWaitingCancelModal } from '@/data/store/actions/stack';
import { padded } from '@/data/util/businessTime';
import { sameId } from '@/data/util/compare';
import type { Id } from '@/types/base';
import type { CancelWaitingOffer } from '@/types/booking';

/** A request that stands may be offered one time after another. */
export const offerKey = ({ id, target_date, reservation_start_time }: CancelWaitingOffer) =>
  [id, target_date, reservation_start_time].join(' ');

/** The offers that the customer has seen: settled, or only closed. */
const seen = new Map<string, 'settled' | 'closed'>();

export const isNew = (offer: CancelWaitingOffer) => !seen.has(offerKey(offer));
export const forgetOffers = () => seen.clear();

export function closeOffer(offer: CancelWaitingOffer): void {
  if (isNew(offer)) seen.set(offerKey(offer), 'closed');
}

function reopen(isMeant: (key: string, answer: string) => boolean): void {
  for (const [key, answer] of seen) if (isMeant(key, answer)) seen.delete(key);
}
export const reopenClosed = () => reopen((_, answer) => answer === 'closed');

/** The customer has said yes or no, or has booked the time. Should the server not hear of it, we know. */
export function settleOffer(offer: CancelWaitingOffer): void {
  seen.set(offerKey(offer), 'settled');
  updateWaitingCancel(offer.id).catch(() => undefined);
}

const offers = () => getState().stack.waitingCancel;

/** For a time that was booked, by whichever way. */
export function settleBooked(shopId: Id, date: string, time: string): void {
  offers()
    ?.filter(
      (offer) =>
        sameId(offer.shop_detail?.id ?? offer.shop_id, shopId) &&
        offer.target_date?.startsWith(date) &&
        padded(offer.reservation_start_time) === padded(time),
    )
    .forEach(settleOffer);
}

/**
 * The customer has changed or deleted their request: what it was offered counts no more, and what it is
 * offered from now on is new, be it the same time.
 */
export function dropOffers(request: Id): void {
  dispatch(updateWaitingCancelModal(offers()?.filter(({ id }) => !sameId(id, request))));
  reopen((key) => key.startsWith(`${request} `));
}
