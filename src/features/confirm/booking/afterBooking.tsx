import { dispatch, getState } from '@/data/access';
import { deleteReservationWaitingByShop } from '@/data/api/reservations';
import { trackingGoogleActions } from '@/data/api/statistics';
import { settleBooked } from '@/data/booking/waitingOffers';
import { openReserveTab } from '@/data/destinations';
import { addRwgToken, getReservationIncomingAction } from '@/data/store/actions/stack';
import { selectRwgToken } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { toInstant } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { showFullModal } from '@/data/util/popups';
import { webCheckInReservation } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { now } from '@/platform/clock';
import { AnalyticsName } from '@/resources/analyticsName';
import { Environment } from '@/resources/environment';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { ModalCheckBooking } from '@/ui/UiKit';

import type { BookingEntry } from './entry';

const SOON = 15;

/** Whether the treatment begins within a quarter of an hour, or has begun. */
const isSoon = ({ date, time }: Pick<BookingEntry, 'date' | 'time'>): boolean =>
  Math.trunc((toInstant(date, time).getTime() - now().getTime()) / 60000) < SOON;

const withTherapist: string[] = [
  AnalyticsName.ModalInfoTherapist.complete_res_from_tp_card_calendar,
  AnalyticsName.ShopDetailAction.TherapistsSuggest.tpMatchNominationComplete,
];

function track({ params, request }: BookingEntry): void {
  const { eventTrackingType: event, eventTrackingParam: param } = params;
  if (!event) return;
  logEvent(event, {
    ...param,
    shop_no: request.shop_no,
    customer_id: getCustomerID(getState().auth),
    reserve_from: param?.reserve_from,
    ...(withTherapist.includes(event) && { therapist_id: request.reservations[0]?.therapist_id }),
  });
}

/** Tells the map service of a booking that came from there. */
function reportConversion(): void {
  const rwg_token = selectRwgToken(getState());
  if (!rwg_token) return;
  const conversion_partner_id = Environment.CONVERSION_PARTNER_ID;
  trackingGoogleActions({ conversion_partner_id, rwg_token, merchant_changed: '2' })
    .catch(() => undefined)
    .finally(() => dispatch(addRwgToken('')));
}

function openCheckIn(shopId: Id): void {
  NavigationHelper.navigate('WebViewScreen', {
    uri: webCheckInReservation(shopId),
    checkGoBack: ({ url }: { url: string }) => {
      if (!url.includes('/disconnect')) return true;
      openReserveTab();
      dispatch(getReservationIncomingAction());
      return false;
    },
  });
}

function offerCheckIn(shopId: Id): void {
  const checkIn = t('ConfirmBooking.txtBtnToSci');
  showFullModal(
    <ModalCheckBooking
      title={t('ConfirmBooking.titlePopupToSci')}
      message={t('ConfirmBooking.messagePopupToSci')}
      buttons={[checkIn, t('ConfirmBooking.txtBtnClosePopupToSci')]}
      isGrayBtn2
      widthModal={widthPercentageToDP(86)}
      callback={(button) => button === checkIn && openCheckIn(shopId)}
    />,
    () => undefined,
  );
}

/** The booking has been made: from here on nothing may look like a failed one. */
export function finishBooking(
  entry: BookingEntry,
  reservation: { id: Id },
  end: ReturnType<typeof NavigationHelper.ending>,
): void {
  const { params, request, shopId, date, time } = entry;
  const waiting = params.modifyAlert && params.oldReservation?.id;
  if (waiting) void deleteReservationWaitingByShop({ id: waiting }).catch(() => undefined);
  settleBooked(shopId, date, time);
  track(entry);
  reportConversion();

  end('CompleteBooking', {
    reservationsID: reservation,
    shopNo: request.shop_no,
    from: 'create_booking',
    flagShowListShop: params.flagShowListShop,
    fromScreen: params.fromScreen,
    showExtendPremium: params.showExtendPremium,
  });
  if (params.applyToSCIin15minutes && isSoon(entry)) offerCheckIn(shopId);
}
