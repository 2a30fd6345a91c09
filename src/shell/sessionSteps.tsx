import { Suspense } from 'react';

import { getState } from '@/data/access';
import { offerKey } from '@/data/booking/waitingOffers';
import { openChats } from '@/data/destinations';
import {
  checkShowPopupReview,
  getAllPopupFromCsm,
  getDetailMarathon,
  getOrderReview,
  marathonPicture,
} from '@/data/session/popupContent';
import { selectHighload } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { showConfirm, showFullModal } from '@/data/util/popups';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { serviceAt } from '@/data/util/serviceLevel';
import { popupsOf } from '@/features/campaign/popups/cmsPopup.rules';
import { showPopupAllCms } from '@/features/campaign/popups/showPopupAllCms';
import { askAboutVisit, wasAskedAbout } from '@/features/history/reviews/askAboutVisit';
import { hasOpenPayments } from '@/features/payment/ending/memory';
import { isPicture } from '@/platform/pictures';
import { LoadingType } from '@/resources/constants/app';
import { ListScreenPopupMenu } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { ChatChannel, RootState } from '@/types/state';
import { lazyPart } from '@/ui/lazyPart';
import { inTurn } from '@/ui/popup/turns';

import { forgetCalls, timesCalledFor, timesWaitedFor } from './freedTimes';
import type { Step, Visit } from './visit';

declare module '@/ui/lazyPart' {
  interface LazyParts {
    PopupMarathonComponent: typeof import('@/features/campaign/popups/PopupMarathonComponent').PopupMarathonComponent;
  }
}

const PopupMarathonComponent = lazyPart('PopupMarathonComponent');

/** What the signed-in customer was told in this run of the app, and need not be told again. */
const told = new Set<string>();
export function forgetWhatWasTold() {
  told.clear();
  forgetCalls();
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

const places: readonly string[] = ListScreenPopupMenu.map(({ screen_name }) => screen_name);

/** Nobody is disturbed on the way to a booking or payment, or in a chat, nor called where nothing works. */
const mayTell = (place: string) =>
  places.includes(place) &&
  !RuntimeFlags.isOnPaymentPage &&
  !getState().stack.maintaintSys?.maintaint_status;

const isBusy = () => serviceAt(selectHighload(getState()).top_flag_high_load).isBusy;

/** What the server is asked for, once in each visit and with each load of the home. */
export function questionsAt({ place }: Visit): readonly Step[] {
  if (!mayTell(place)) return [];
  if (RuntimeFlags.flagHiddenPopupCms) return [timesCalledFor, latePayment];
  if (isBusy()) return [timesCalledFor];
  if (RuntimeFlags.breakControlPopup) {
    RuntimeFlags.breakControlPopup = false;
    return [timesCalledFor];
  }
  return [timesCalledFor, latePayment, visitToReview, campaigns];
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
