import { Suspense, useEffect, useSyncExternalStore } from 'react';

import { getState } from '@/data/store/access';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { checkShowPopupReview, getOrderReview } from '@/data/util/popupSequence';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { sleep } from '@/data/util/timing';
import { askAboutVisit, wasAskedAbout } from '@/features/history/reviews/askAboutVisit';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { LoadingType } from '@/resources/constants/app';
import { ListScreenPopupMenu } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { CancelWaitingOffer } from '@/types/booking';
import { lazyPart } from '@/ui/lazyPart';
import { isPopupOpen, shownPopup } from '@/ui/popup/host';

declare module '@/ui/lazyPart' {
  interface LazyParts {
    PopupWaitingCancel: typeof import('@/features/waiting/offer/PopupWaitingCancel').PopupWaitingCancel;
  }
}

const PopupWaitingCancel = lazyPart('PopupWaitingCancel');

/** A closed popup has to be gone before the next one comes. */
const FIRST_AFTER = 100;
const NEXT_AFTER = 300;

async function showOffers([offer, ...others]: readonly CancelWaitingOffer[], after: number) {
  await sleep(after);
  // Somebody who has gone on meanwhile is not called back.
  if (!offer || isPopupOpen() || !getCustomerID(getState().auth)) return;
  showFullModal(
    <Suspense>
      <PopupWaitingCancel
        key={offer.id}
        itemCancel={offer}
        callback={() => void showOffers(others, NEXT_AFTER)}
      />
    </Suspense>,
    dismissPopup,
  );
}

/** Gives the way to show what it has to tell at this place, if anything. */
type Step = (place: string) => Promise<(() => void) | undefined>;

const visitToReview: Step = async (place) => {
  if (place !== 'ReserveTab') return undefined;
  const visit = await getOrderReview();
  if (!visit || wasAskedAbout(visit) || !isTrue(await checkShowPopupReview(visit.id))) {
    return undefined;
  }
  return () => askAboutVisit(visit, t('HistoryBooking.postAreView'));
};

const timesWaitedFor: Step = async () => {
  const { waitingCancel: offers } = getState().stack;
  if (!offers?.length || RuntimeFlags.flagHiddenPopupWaitingCancel) return undefined;
  return () => {
    RuntimeFlags.flagHiddenPopupWaitingCancel = true;
    void showOffers(offers, 0);
  };
};

/**
 * In this order. The first that has something to tell does so; when its popup is closed they are gone
 * through again, so each remembers what it has shown. The campaigns of the place and the unread chats
 * belong between these two.
 */
const steps: readonly Step[] = [visitToReview, timesWaitedFor];

async function showNext(place: string, isCurrent: () => boolean) {
  await sleep(FIRST_AFTER);
  for (const step of steps) {
    const show = isCurrent() ? await step(place) : undefined;
    if (!isCurrent()) return;
    if (show) return show();
  }
}

const subscribe = (onChange: () => void) => navigationRef.addListener('state', onChange);
const currentRoute = () => NavigationHelper.getCurrentRouteName() ?? 'ReserveTab';

const places: readonly string[] = ListScreenPopupMenu.map(({ screen_name }) => screen_name);
/** The reduced homes under high load ask for nothing. */
const isQuiet = (level: unknown) => ['2', '3'].includes(String(level));

/**
 * What a signed-in customer is told at the main places once the home has loaded, one thing after the
 * other and never over another popup.
 */
export function SessionPopups() {
  const place = useSyncExternalStore(subscribe, currentRoute);
  const isOpen = shownPopup.useValue() !== null;
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  // They are there once the home has read all that is the customer's own.
  const offers = useAppSelector(({ stack }) => stack.waitingCancel);
  const isReady = useAppSelector(
    (state) =>
      state.stack.statusMaintainHighload === LoadingType.Done &&
      !state.stack.maintaintSys?.maintaint_status &&
      !isQuiet(selectHighload(state).top_flag_high_load),
  );

  useEffect(() => {
    if (!isReady || isOpen || !customer || !offers || !places.includes(place)) return;
    if (RuntimeFlags.breakControlPopup) {
      RuntimeFlags.breakControlPopup = false;
      return;
    }
    let isCurrent = true;
    void showNext(place, () => isCurrent && !isPopupOpen());
    return () => {
      isCurrent = false;
    };
  }, [isReady, isOpen, customer, offers, place]);
  return null;
}
