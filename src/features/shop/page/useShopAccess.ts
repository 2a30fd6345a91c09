import { useEffect, useEffectEvent, useRef } from 'react';

import { getShopCustomerByShopId, getShopCustomerId } from '@/data/api/shops';
import { ports } from '@/data/ports';
import { getState } from '@/data/store/access';
import { getCustomerID } from '@/data/util/customer';
import { failureOf, tellFailure } from '@/data/util/failure';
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

/** Turns away customers whom the shop doesn't serve. The page is still there, but books nothing. */
export function useShopAccess(shopNo: ShopNo, isFromHistory: boolean) {
  const begin = useNewest();
  const isRefused = useRef(false);
  /** Number of the popup that tells so. */
  const told = useRef<number>(undefined);

  const tell = () => {
    showAlert(
      t('ShopDetail.thisStoreIsCurrentlyUnavailable'),
      '',
      () => leave(isFromHistory),
      false,
      t('MyPage.back'),
      undefined,
      false,
      false,
      undefined,
      false,
      undefined,
      false,
    );
    told.current = ports.popup?.shown();
  };

  const ask = async () => {
    const isNewest = begin();
    let isRestricted: boolean;
    try {
      const answer = await getShopCustomerByShopId(shopNo);
      isRestricted = responseSuccess(answer) && answer.data.data?.type === OWN_CUSTOMERS;
    } catch (failure) {
      if (isNewest()) tellFailure(failure);
      return;
    }
    if (!isNewest()) return;
    try {
      if (isRestricted) await getShopCustomerId(shopNo, getCustomerID(getState().auth));
      if (isNewest()) isRefused.current = false;
    } catch (failure) {
      if (!isNewest()) return;
      isRefused.current = failureOf(failure).kind === 'refused';
      if (isRefused.current) tell();
      else tellFailure(failure);
    }
  };

  // The phone's back key can leave the page while the popup stands over it.
  const close = useEffectEvent(() => {
    if (told.current !== undefined && told.current === ports.popup?.shown()) dismissPopup();
  });
  useEffect(() => () => close(), []);

  return {
    check: () => {
      isRefused.current = false;
      return ask();
    },
    /** The customer may be another one by now; until that is known the refusal holds. */
    checkAgain: () => {
      if (isRefused.current) void ask();
    },
    /** Tells a refused customer again. */
    remind: () => {
      if (isRefused.current) tell();
      return isRefused.current;
    },
  };
}
