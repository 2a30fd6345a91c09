import { Suspense, useEffect, useEffectEvent, useSyncExternalStore } from 'react';

import { getState } from '@/data/store/access';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { getCustomerID } from '@/data/util/customer';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { sleep } from '@/data/util/timing';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { LoadingType } from '@/resources/constants/app';
import { ListScreenPopupMenu } from '@/resources/constants/links';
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

const subscribe = (onChange: () => void) => navigationRef.addListener('state', onChange);
const currentRoute = () => NavigationHelper.getCurrentRouteName() ?? 'ReserveTab';

const places: readonly string[] = ListScreenPopupMenu.map(({ screen_name }) => screen_name);
/** The reduced homes under high load ask for nothing. */
const isQuiet = (level: unknown) => ['2', '3'].includes(String(level));

/**
 * What a signed-in customer is told at the main places once the home has loaded, one thing after the
 * other and never over another popup: for now the free times that they have waited for.
 */
export function SessionPopups() {
  const route = useSyncExternalStore(subscribe, currentRoute);
  const isOpen = shownPopup.useValue() !== null;
  const offers = useAppSelector(({ stack }) => stack.waitingCancel);
  const isReady = useAppSelector(
    (state) =>
      state.stack.statusMaintainHighload === LoadingType.Done &&
      !state.stack.maintaintSys?.maintaint_status &&
      !isQuiet(selectHighload(state).top_flag_high_load),
  );

  const start = useEffectEvent(() => {
    if (!offers?.length || RuntimeFlags.flagHiddenPopupWaitingCancel) return;
    RuntimeFlags.flagHiddenPopupWaitingCancel = true;
    void showOffers(offers, FIRST_AFTER);
  });
  useEffect(() => {
    if (isReady && !isOpen && places.includes(route)) start();
  }, [isReady, isOpen, route, offers]);
  return null;
}
