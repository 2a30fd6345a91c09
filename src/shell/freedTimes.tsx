import { Suspense } from 'react';

import { dispatch, getState } from '@/data/access';
import { getDataWaitingCancel } from '@/data/api/reservations';
import {
  closeOffer,
  forgetOffers,
  isNew,
  offerKey,
  reopenClosed,
} from '@/data/booking/waitingOffers';
import { tellFailure } from '@/data/requests/failure';
import { updateWaitingCancelModal } from '@/data/store/actions/stack';
import { twice } from '@/data/util/patience';
import { showFullModal, showNotice } from '@/data/util/popups';
import { listOf } from '@/data/util/response';
import { sleep } from '@/data/util/timing';
import { isOver } from '@/features/waiting/offer/offer.rules';
import { t } from '@/resources/translator';
import type { CancelWaitingOffer } from '@/types/booking';
import { createBoard } from '@/ui/board';
import { lazyPart } from '@/ui/lazyPart';
import { isPopupOpen } from '@/ui/popup/host';
import { inTurn, whenFree } from '@/ui/popup/turns';

import { NEXT_POPUP, type Step, type Visit } from './visit';

declare module '@/ui/lazyPart' {
  interface LazyParts {
    PopupWaitingCancel: typeof import('@/features/waiting/offer/PopupWaitingCancel').PopupWaitingCancel;
  }
}

const PopupWaitingCancel = lazyPart('PopupWaitingCancel');

/** How many messages that tell of free times were tapped, and followed. */
export const callsForOffers = createBoard(0);
let followedCalls = 0;

export function forgetCalls() {
  forgetOffers();
  followedCalls = callsForOffers.read();
}

const showOffer = (offer: CancelWaitingOffer, visit: Visit) =>
  inTurn((goOn) => {
    const leave = () => {
      closeOffer(offer);
      goOn();
    };
    showFullModal(
      <Suspense>
        <PopupWaitingCancel key={offerKey(offer)} itemCancel={offer} callback={leave} />
      </Suspense>,
      () => {
        visit.hasLeftOffers = true;
        leave();
      },
    );
  });

const isOpen = (offer: CancelWaitingOffer) => !isOver(offer) && isNew(offer);

export const timesWaitedFor: Step = async (visit) => {
  const next = () =>
    visit.isOver || visit.hasLeftOffers ? undefined : getState().stack.waitingCancel?.find(isOpen);
  const showNext = async (): Promise<boolean> => {
    const offer = next();
    if (!offer) return true;
    const goesOn = await showOffer(offer, visit);
    // Booked, or called away.
    if (!goesOn && !isPopupOpen()) return false;
    await sleep(NEXT_POPUP);
    return whenFree(showNext);
  };
  return next() && showNext;
};

/** For whoever has tapped a message that tells of free times: all that the server still offers. */
export function offerAgain() {
  reopenClosed();
  callsForOffers.write(callsForOffers.read() + 1);
}

export const timesCalledFor: Step = async (visit) => {
  if (visit.calls === followedCalls) return undefined;
  const question = () => listOf(getDataWaitingCancel(visit.customer));
  const offers = await twice(question).catch((failure) => {
    if (!visit.isOver) tellFailure(failure);
  });
  if (visit.isOver) return undefined;
  followedCalls = visit.calls;
  if (!offers) return undefined;
  dispatch(updateWaitingCancelModal(offers));
  // Somebody else has taken them, or the customer has answered.
  const gone = () => inTurn((goOn) => showNotice(null, t('WaitingCondition.noneLeft'), goOn));
  return (await timesWaitedFor(visit)) ?? gone;
};
