import { getState } from '@/data/access';
import { therapistCalendar } from '@/data/booking/weekCalendar';
import { openWeekCalendarOfTab } from '@/data/destinations';
import { bookedShop } from '@/data/shops/bookedShop';
import { openedOnWeb } from '@/data/shops/openShop';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { formatNumberToMoney } from '@/data/util/format';
import { showConfirm } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { SearchTime } from '@/types/state';
import type { FavoriteTherapistSlot } from '@/types/therapist';

/*
 * The ways from a favourite to a booking with them. The lists of favourites and the home share them.
 */

const { Favorite, ReservationAction } = AnalyticsName;

export const feeText = ({ fee }: FavoriteTherapistSlot) => formatNumberToMoney(fee, ',', '0');

/** A nomination costs a fee, so the customer is asked first. */
export function askForNomination(therapist: FavoriteTherapistSlot, onYes: () => void): void {
  if (openedOnWeb(therapist)) return;
  const cancel = t('TopScreen.cancel');
  const log = (name: string) => logEvent(name, { customer_id: getCustomerID(getState().auth) });
  showConfirm({
    title: t('FavouriteTherapists.nominate'),
    message: t('FavouriteTherapists.nominateWhom', {
      name: therapist.therapist_name,
      fee: feeText(therapist),
    }),
    buttons: [cancel, 'OK'],
    callback: (button) => {
      log(button === cancel ? Favorite.top_n_cancel : Favorite.top_n_ok);
      if (button !== cancel) onYes();
    },
    showNoticeIcon: true,
    subTitle: t('FavouriteTherapists.nominateNote'),
    messageInBox: true,
  });
}

export interface CalendarChoice {
  /** Shows the times at the favourite's shop only, not at all shops where they work. */
  ofShop?: boolean;
  /** Lets the customer choose for how many to book. */
  forGroups?: boolean;
  /** Reported when the booking succeeds. */
  eventTrackingType?: string;
  /** Else the home's. */
  search?: SearchTime;
}

export function openCalendarWith(
  therapist: FavoriteTherapistSlot,
  { ofShop = false, forGroups = false, eventTrackingType, search }: CalendarChoice = {},
): void {
  openWeekCalendarOfTab(
    therapistCalendar(
      {
        therapist_id: therapist.therapist_id,
        therapist_name: therapist.therapist_name,
        nomination_fee: therapist.fee ?? 0,
        shopId: therapist.mst_shop_id,
        shopNo: therapist.shop_no ?? 0,
        businessStartTime: therapist.shop_business_start_time,
        record: therapist,
      },
      {
        onGrid: true,
        search,
        topAction: KEY_LOGIN_ACTION.TOP_CALENDAR,
        ...(!ofShop && { flagShowListShop: true }),
        ...(!forGroups && { showChoosePerson: '0' }),
        ...(eventTrackingType && { eventTrackingType }),
      },
    ),
  );
}

/** Today, as soon as the therapist is free. */
export function bookToday(therapist: FavoriteTherapistSlot, reserveFrom: string): void {
  if (openedOnWeb(therapist)) return;
  const { therapist_id, mst_shop_id: id, shop_no: no, gender } = therapist;
  NavigationHelper.navigate('BookingToday', {
    dataShop: bookedShop({
      id,
      no,
      record: {
        shop_name: therapist.shop_name,
        business_start_time: therapist.shop_business_start_time,
        remarks: therapist.remarks,
        twilio_number: therapist.twilio_number,
      },
    }),
    tpDefault: {
      therapist_id,
      therapist_type: 'PERSONAL',
      therapist_name: therapist.therapist_name,
      nomination_fee: therapist.fee ?? 0,
      therapist_image: therapist.therapist_image,
      therapist_gender: gender,
      card_public_info_flag: therapist.card_public_info_flag,
    },
    eventTrackingType: ReservationAction.reserve_today_complete,
    eventTrackingParam: { shop_id: id, therapist_id, reserve_from: reserveFrom },
  });
}
