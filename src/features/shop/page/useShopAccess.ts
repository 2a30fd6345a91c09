import { useEffect, useEffectEvent, useRef } from 'react';

import { getState } from '@/data/access';
import { getShopCustomerByShopId, getShopCustomerId } from '@/data/api/shops';
import { ports } from '@/data/ports';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showAlert } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { ShopNo } from '@/types/base';

/** Serves only customers who are registered there. */
const OWN_CUSTOMERS = 2;

/** Back to the home's reservations, past the history if the page was opened from there. */
function leave(isFromHistory: boolean) {
  NavigationHelper.goBack();
  if (isFromHistory) NavigationHelper.open(['BottomTabs', 'HistoryBookingScreen']);
  NavigationHelper.open(['BottomTabs', 'TopScreen', 'ReserveTab'], { completeBooking: true });
}

/**
 * - unknown: whom the shop serves could not be read, or not yet
 * - unsure: only its own customers, and whether this is one of them could not be read
 */
type Verdict = 'unknown' | 'unsure' | 'served' | 'refused';

/** Turns away customers whom the shop doesn't serve. The page is still there, but books nothing. */
export function useShopAccess(shopNo: ShopNo, isFromHistory: boolean) {
  const begin = useNewest();
  const verdict = useRef<Verdict>('unknown');
  /** Number of the popup that tells so. */
  const told = useRef<number>(undefined);

  const tell = () => {
    showAlert({
      title: t('ShopDetail.thisStoreIsCurrentlyUnavailable'),
      message: '',
      callback: () => leave(isFromHistory),
      dismissFromBackground: false,
      buttons: [t('MyPage.back')],
      showClose: false,
    });
    told.current = ports.popup?.shown();
  };

  const read = async (onFailure: (failure: unknown) => void): Promise<Verdict> => {
    const answer = await getShopCustomerByShopId(shopNo);
    if (!responseSuccess(answer)) return 'unknown';
    if (answer.data.data?.type !== OWN_CUSTOMERS) return 'served';
    try {
      const own = await getShopCustomerId(shopNo, getCustomerID(getState().auth));
      return own ? 'served' : 'unsure';
    } catch (failure) {
      if (failureOf(failure).kind === 'refused') return 'refused';
      onFailure(failure);
      return 'unsure';
    }
  };

  const ask = async (isBooking = false): Promise<Verdict> => {
    const isNewest = begin();
    // Only a booking waits for it, and goes on without the first answer: the server checks it, too.
    const report = (failure: unknown) => void (isBooking && isNewest() && tellFailure(failure));
    const found = await read(report).catch((): Verdict => 'unknown');
    if (!isNewest()) return verdict.current;
    if (found === 'refused') tell();
    // What is known stays until something else is.
    const isKnown = found === 'served' || found === 'refused';
    if (isKnown || verdict.current !== 'refused') verdict.current = found;
    return verdict.current;
  };

  // The phone's back key can leave the page while the popup stands over it.
  const close = useEffectEvent(() => {
    if (told.current !== undefined && told.current === ports.popup?.shown()) dismissPopup();
  });
  useEffect(() => () => close(), []);

  return {
    check: () => {
      verdict.current = 'unknown';
      void ask();
    },
    /** The customer may be another one by now; until that is known the refusal holds. */
    checkAgain: () => {
      if (verdict.current === 'refused') void ask();
    },
    /** Whether a booking may go on: asked once more where the page could not find out. */
    mayBook: async (): Promise<boolean> => {
      const known = verdict.current;
      if (known === 'refused') tell();
      const isOpen = known === 'unknown' || known === 'unsure';
      const found = isOpen ? await withOverlay(() => ask(true)) : known;
      return found === 'served' || found === 'unknown';
    },
  };
}
