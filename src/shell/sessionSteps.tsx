import { Suspense } from 'react';

import { getDataWaitingCancel } from '@/data/api/reservations';
import { dispatch, getState } from '@/data/store/access';
import { updateWaitingCancelModal } from '@/data/store/actions/stack';
import { selectHighload } from '@/data/store/selectors';
import { twice } from '@/data/store/tasks/read';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { openChats } from '@/data/util/destinations';
import { tellFailure } from '@/data/util/failure';
import { showConfirm, showFullModal, showNotice } from '@/data/util/popups';
import {
  checkShowPopupReview,
  getAllPopupFromCsm,
  getDetailMarathon,
  getOrderReview,
  marathonPicture,
} from '@/data/util/popupSequence';
import { listOf } from '@/data/util/response';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { serviceAt } from '@/data/util/serviceLevel';
import { sleep } from '@/data/util/timing';
import { popupsOf } from '@/features/campaign/popups/cmsPopup.rules';
import { showPopupAllCms } from '@/features/campaign/popups/showPopupAllCms';
import { askAboutVisit, wasAskedAbout } from '@/features/history/reviews/askAboutVisit';
import { hasOpenPayments } from '@/features/payment/ending/memory';
import { isOver } from '@/features/waiting/offer/offer.rules';
import { unlessLeft } from '@/navigation/unlessLeft';
import { keyboardGone } from '@/platform/keyboard';
import { isPicture } from '@/platform/pictures';
import { LoadingType } from '@/resources/constants/app';
import { ListScreenPopupMenu } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { CancelWaitingOffer } from '@/types/booking';
import type { ChatChannel, RootState } from '@/types/state';
import { createBoard } from '@/ui/board';
import { lazyPart } from '@/ui/lazyPart';
import { isPopupOpen } from '@/ui/popup/host';
import { endTurns, inTurn, whenFree } from '@/ui/popup/turns';

declare module '@/ui/lazyPart' {
  interface LazyParts {
    PopupMarathonComponent: typeof import('@/features/campaign/popups/PopupMarathonComponent').PopupMarathonComponent;
    PopupWaitingCancel: typeof import('@/features/waiting/offer/PopupWaitingCancel').PopupWaitingCancel;
  }
}

const PopupMarathonComponent = lazyPart('PopupMarathonComponent');
const PopupWaitingCancel = lazyPart('PopupWaitingCancel');

export const startVisit = (place: string, customer: Id, calls: number) => ({
  place,
  customer,
  /** How often they have tapped a message that tells of free times. */
  calls,
  isOver: false,
  /** They have tapped beside an offer: the others wait for the next visit. */
  hasLeftOffers: false,
  /** The end of what is being told. */
  last: Promise.resolve(),
});

/** The customer's stay at one place. */
type Visit = ReturnType<typeof startVisit>;

export function endVisit(visit: Visit) {
  visit.isOver = true;
  endTurns();
}

/**
 * Gives the way to show what it has to tell, if anything. That gives whether the customer goes on from
 * it to the next step at once.
 */
type Step = (visit: Visit) => Promise<(() => Promise<boolean>) | undefined>;

/** The screen has to stand there first. */
const FIRST_AFTER = 100;
/** The second tap of a double tap is meant for the popup before. */
const NEXT_POPUP = 300;
/** By then whoever has followed a popup is elsewhere; who has only closed it hears the rest. */
const ON_THE_WAY = 1500;

/** What the signed-in customer was told in this run of the app, and need not be told again. */
const told = new Set<string>();
/** Offers to which they have said yes or no, and those that they have only closed. */
const answered = new Set<string>();
const closed = new Set<string>();

/** Counts the tapped messages that tell of free times, and those after which the customer was told. */
export const callsForOffers = createBoard(0);
let answeredCalls = 0;

export function forgetWhatWasTold() {
  [told, answered, closed].forEach((known) => known.clear());
  answeredCalls = callsForOffers.read();
}

/** A payment that was made while nobody waited for it. Until that is known its order looks unpaid. */
const latePayment: Step = async () => {
  if (!(await hasOpenPayments())) return undefined;
  const { findLatePayment } = await import('./screens');
  return findLatePayment();
};

const visitToReview: Step = async ({ place }) => {
  if (place !== 'ReserveTab') return undefined;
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
const newMessages = (channels: readonly ChatChannel[]): string[] =>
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

/** A request that stands may be offered one time after another. */
const offerKey = ({ id, target_date, reservation_start_time }: CancelWaitingOffer) =>
  [id, target_date, reservation_start_time].join(' ');

const showOffer = (offer: CancelWaitingOffer, visit: Visit) =>
  inTurn((goOn) => {
    const key = offerKey(offer);
    const leave = () => {
      closed.add(key);
      goOn();
    };
    showFullModal(
      <Suspense>
        <PopupWaitingCancel
          key={key}
          itemCancel={offer}
          onAnswer={() => answered.add(key)}
          callback={leave}
        />
      </Suspense>,
      () => {
        visit.hasLeftOffers = true;
        leave();
      },
    );
  });

const isOpen = (offer: CancelWaitingOffer) =>
  !isOver(offer) && !answered.has(offerKey(offer)) && !closed.has(offerKey(offer));

const timesWaitedFor: Step = async (visit) => {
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
  closed.clear();
  callsForOffers.write(callsForOffers.read() + 1);
}

const timesCalledFor: Step = async (visit) => {
  const question = () => listOf(getDataWaitingCancel(visit.customer));
  const offers = await unlessLeft(twice(question)).catch(tellFailure);
  if (visit.isOver) return undefined;
  answeredCalls = visit.calls;
  if (!offers) return undefined;
  dispatch(updateWaitingCancelModal(offers));
  const gone = () =>
    inTurn((goOn) => showNotice(null, t('SpecialWarning.msg_error_reservable_time'), goOn));
  return (await timesWaitedFor(visit)) ?? gone;
};

const places: readonly string[] = ListScreenPopupMenu.map(({ screen_name }) => screen_name);

/** Nobody is disturbed on the way to a booking or payment, or in a chat, nor called where nothing works. */
const mayTell = (place: string) =>
  places.includes(place) &&
  !RuntimeFlags.isOnPaymentPage &&
  !getState().stack.maintaintSys?.maintaint_status;

const isBusy = () => serviceAt(selectHighload(getState()).top_flag_high_load).isBusy;

/** What the server is asked for, once in each visit and with each load of the home. */
export function questionsAt({ place, calls }: Visit): readonly Step[] {
  if (!mayTell(place)) return [];
  const first = calls > answeredCalls ? [timesCalledFor] : [];
  if (RuntimeFlags.flagHiddenPopupCms) return [...first, latePayment];
  if (isBusy()) return first;
  if (RuntimeFlags.breakControlPopup) {
    RuntimeFlags.breakControlPopup = false;
    return first;
  }
  return [...first, latePayment, visitToReview, campaigns];
}

/** Changes with each message and each offer; nothing before both are known. */
export const newsOf = ({ chat, stack }: RootState): string | undefined =>
  chat.completeCallApiChat === LoadingType.Done && stack.waitingCancel
    ? [...newMessages(chat.chatList), ...stack.waitingCancel.map(offerKey)].join()
    : undefined;

export const newsAt = ({ place }: Visit): readonly Step[] =>
  mayTell(place) && (RuntimeFlags.flagHiddenPopupCms || !isBusy())
    ? [unreadMessages, timesWaitedFor]
    : [];

/** Tells one thing after the other, as long as the customer stays. */
export function tellAll(visit: Visit, stepsAt: (visit: Visit) => readonly Step[]) {
  const tell = async () => {
    await sleep(FIRST_AFTER);
    if (visit.isOver) return;
    for (const step of stepsAt(visit)) {
      const show = await step(visit);
      if (visit.isOver) return;
      if (!show) continue;
      await keyboardGone();
      const goesOn = await whenFree(() => visit.isOver || show());
      await sleep(goesOn ? NEXT_POPUP : ON_THE_WAY);
      if (visit.isOver) return;
    }
  };
  // What can't be told now is told another time.
  visit.last = visit.last.then(tell).catch(() => undefined);
}
