import { getState } from '@/data/access';
import { getTherapistTop } from '@/data/api/therapists';
import { bookingParams, continueBooking } from '@/data/booking/bookingParams';
import { askAboutDuplicate } from '@/data/booking/bookingPopups';
import { validateReservation } from '@/data/booking/validateReservation';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { isTrue, sameId } from '@/data/util/compare';
import { withOverlay } from '@/data/util/overlay';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Constant } from '@/resources/constants';

import { duplicateOf } from '../booking/duplicate';
import {
  getTimeStart,
  minutesOf,
  proposedTime,
  type Proposal,
  type Search,
} from './recommend.rules';

const { suggest_reserve_complete, suggest_reserve_cart_complete } = AnalyticsName.ShopByLocation;

/** The reservation that the customer already has at that time, in words. */
async function overlapping(shop: Proposal, search: Search): Promise<string | undefined> {
  try {
    await getTherapistTop(
      minutesOf(shop),
      shop.id ?? '',
      getTimeStart(shop),
      search.target_date,
      shop.product_ids ?? '',
    );
  } catch (failure) {
    // Without a connection the check of the time itself will tell.
    return duplicateOf(failure).data_duplicate;
  }
}

async function confirm(shop: Proposal, search: Search, eventTrackingType: string) {
  const chosen = proposedTime(shop, search);
  const verified = await withOverlay(() => validateReservation(chosen));
  if (!verified) return;
  const loginAction = Constant.KEY_LOGIN_ACTION.SHOP_DETAIL_CONFIRM;
  continueBooking(bookingParams({ ...chosen, verified }, { loginAction, eventTrackingType }));
}

/** Books a proposal: is there another reservation, is the time still free, then on. */
export function useProposalBooking(shop: Proposal, search: Search, index: number) {
  const { send } = useSendingLock();
  return () => {
    if (sameId(shop.url_type, Constant.UrlType.OFFLINE)) {
      NavigationHelper.navigate('WebViewScreen', { uri: shop.url_for_booking_online_sp });
      return;
    }
    const withChips = isTrue(getState().stack.flagHighLoad?.type_customer_content_variations);
    const event = (withChips ? suggest_reserve_cart_complete : suggest_reserve_complete)(index);
    void send(async () => {
      const isHere = NavigationHelper.stay();
      const other = await withOverlay(() => overlapping(shop, search));
      if (!isHere()) return;
      if (other)
        askAboutDuplicate(other, { create: () => void send(() => confirm(shop, search, event)) });
      else await confirm(shop, search, event);
    });
  };
}
