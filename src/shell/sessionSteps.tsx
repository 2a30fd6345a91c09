import { Suspense } from 'react';

import { getState } from '@/data/store/access';
import { selectHighload } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { openChats } from '@/data/util/destinations';
import { showConfirm, showFullModal } from '@/data/util/popups';
import {
  checkShowPopupReview,
  getAllPopupFromCsm,
  getDetailMarathon,
  getOrderReview,
  marathonPicture,
} from '@/data/util/popupSequence';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { serviceAt } from '@/data/util/serviceLevel';
import { sleep } from '@/data/util/timing';
import { popupsOf } from '@/features/campaign/popups/cmsPopup.rules';
import { showPopupAllCms } from '@/features/campaign/popups/showPopupAllCms';
import { askAboutVisit, wasAskedAbout } from '@/features/history/reviews/askAboutVisit';
import { hasOpenPayments } from '@/features/payment/ending/memory';
import { isOver } from '@/features/waiting/offer/offer.rules';
import { keyboardGone } from '@/platform/keyboard';
import { isPicture } from '@/platform/pictures';
import { ListScreenPopupMenu } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { CancelWaitingOffer } from '@/types/booking';
import type { ChatChannel } from '@/types/state';
import { lazyPart } from '@/ui/lazyPart';
import { isPopupOpen } from '@/ui/popup/host';
import { inTurn, whenFree } from '@/ui/popup/turns';

declare module '@/ui/lazyPart' {
  interface LazyParts {
    PopupMarathonComponent: typeof import('@/features/campaign/popups/PopupMarathonComponent').PopupMarathonComponent;
    PopupWaitingCancel: typeof import('@/features/waiting/offer/PopupWaitingCancel').PopupWaitingCancel;
  }
}

const PopupMarathonComponent = lazyPart('PopupMarathonComponent');
const PopupWaitingCancel = lazyPart('PopupWaitingCancel');

/** One walk through what there is to tell at a place. */
export interface Pass {
  place: string;
  isCurrent: () => boolean;
}

/**
 * Gives the way to show what it has to tell, if anything. That gives whether the customer goes on from
 * it to the next step at once.
 */
type Step = (pass: Pass) => Promise<(() => Promise<boolean>) | undefined>;

/** The second tap of a double tap is meant for the popup before. */
const NEXT_POPUP = 300;
/** By then whoever has followed a popup is elsewhere; who has only closed it hears the rest. */
const ON_THE_WAY = 1500;

/** What the signed-in customer was told in this run of the app, and need not be told again. */
const told = new Set<string>();
/** Offers that they have answered or closed. What only covered them, or called away, doesn't count. */
const answered = new Set<Id>();
/** They have tapped a message that tells of free times. */
let comesForOffers = false;

export function forgetWhatWasTold() {
  told.clear();
  answered.clear();
  comesForOffers = false;
}

/** A payment that was made while nobody waited for it. Until that is known its order looks unpaid. */
const latePayment: Step = async () => {
  if (!(await hasOpenPayments())) return undefined;
  const { findLatePayment } = await import('./screens');
  return findLatePayment();
};

const visitToReview: Step = async (pass) => {
  if (pass.place !== 'ReserveTab') return undefined;
  const visit = await getOrderReview();
  if (!visit || wasAskedAbout(visit) || !isTrue(await checkShowPopupReview(visit.id))) {
    return undefined;
  }
  return () =>
    inTurn((goOn) =>
      askAboutVisit(visit, {
        titleRedirect: t('HistoryBooking.postAreView'),
        closePopupReview: goOn,
        onPressBackdrop: goOn,
      }),
    );
};

const showMarathon = (uriImage: string) =>
  inTurn((goOn) => {
    told.add(uriImage);
    const leave = () => {
      RuntimeFlags.isBackFromCheckInToTop = false;
      goOn();
    };
    showFullModal(
      <Suspense>
        <PopupMarathonComponent uriImage={uriImage} openPopupAll={leave} />
      </Suspense>,
      leave,
    );
  });

/** The popups that the chain has put up for the place; on the home the marathon leads them. */
const campaigns: Step = async ({ place }) => {
  const [entries, marathon] = await Promise.all([getAllPopupFromCsm(), getDetailMarathon(place)]);
  const popups = popupsOf(entries, place);
  const picture = marathon && marathonPicture(marathon);
  const hasMarathon = !!picture && !told.has(picture) && (await isPicture(picture));
  if (!hasMarathon && popups.length === 0) return undefined;
  return async () => {
    if (hasMarathon && !(await showMarathon(picture))) return false;
    return popups.length === 0 || showPopupAllCms(popups);
  };
};

const unreadKey = ({ id, last_message_create }: ChatChannel) => `${id} ${last_message_create}`;

/** What shops have written and the customer has neither read nor been told of. */
export const newMessages = (channels: readonly ChatChannel[]): string[] =>
  channels.filter(({ is_new_message }) => isTrue(is_new_message)).map(unreadKey);

/** For whoever has the list of chats before them, or reads of its news. */
export const countMessagesAsTold = () =>
  newMessages(getState().chat.chatList).forEach((one) => told.add(one));

const unreadMessages: Step = async () => {
  const messages = newMessages(getState().chat.chatList);
  if (messages.every((one) => told.has(one))) return undefined;
  return () =>
    inTurn((goOn) => {
      countMessagesAsTold();
      showConfirm({
        title: t('UnreadChats.title'),
        message: t('UnreadChats.message'),
        buttons: [t('UnreadChats.later'), t('UnreadChats.look')],
        callback: (button) => {
          if (button === t('UnreadChats.later')) {
            logEvent('chat_later');
            goOn();
          } else {
            logEvent('chat_check');
            openChats();
          }
        },
        dismissFromBackground: false,
        showNoticeIcon: true,
      });
    });
};

/** The same offers read again are no news. */
export const newOffers = (offers: readonly CancelWaitingOffer[]): string =>
  offers.map(({ id }) => id).join();

/** For whoever taps the message: all that the server still offers, before anything else. */
export function offerAgain() {
  answered.clear();
  comesForOffers = true;
}

const showOffer = (offer: CancelWaitingOffer) =>
  inTurn((goOn) => {
    const leave = () => {
      answered.add(offer.id);
      goOn();
    };
    showFullModal(
      <Suspense>
        <PopupWaitingCancel
          key={offer.id}
          itemCancel={offer}
          onBook={() => answered.add(offer.id)}
          callback={leave}
        />
      </Suspense>,
      leave,
    );
  });

const nextOffer = () =>
  getState().stack.waitingCancel?.find((offer) => !isOver(offer) && !answered.has(offer.id));

const timesWaitedFor: Step = async ({ isCurrent }) => {
  const showNext = async (): Promise<boolean> => {
    const offer = nextOffer();
    if (!offer || !isCurrent()) return true;
    const goesOn = await showOffer(offer);
    // Booked, or called away.
    if (!goesOn && !isPopupOpen()) return false;
    await sleep(NEXT_POPUP);
    return whenFree(showNext);
  };
  return nextOffer() && showNext;
};

const places: readonly string[] = ListScreenPopupMenu.map(({ screen_name }) => screen_name);

/** Nobody is disturbed on the way to a booking or payment, or in a chat. */
function stepsAt(place: string): readonly Step[] {
  if (RuntimeFlags.isOnPaymentPage || !places.includes(place)) return [];
  const first = comesForOffers ? [timesWaitedFor] : [];
  comesForOffers = false;
  const others = [unreadMessages, timesWaitedFor];
  if (RuntimeFlags.flagHiddenPopupCms) return [...first, latePayment, ...others];
  const state = getState();
  const isBusy =
    !!state.stack.maintaintSys?.maintaint_status ||
    serviceAt(selectHighload(state).top_flag_high_load).isBusy;
  if (isBusy) return first;
  if (RuntimeFlags.breakControlPopup) {
    RuntimeFlags.breakControlPopup = false;
    return [...first, ...others];
  }
  return [...first, latePayment, visitToReview, campaigns, ...others];
}

/** Tells one thing after the other, as long as the customer stays. */
export async function tellAll(pass: Pass): Promise<void> {
  for (const step of stepsAt(pass.place)) {
    if (!pass.isCurrent()) return;
    const show = await step(pass);
    if (!show) continue;
    await keyboardGone();
    const goesOn = await whenFree(() => !pass.isCurrent() || show());
    await sleep(goesOn ? NEXT_POPUP : ON_THE_WAY);
  }
}
