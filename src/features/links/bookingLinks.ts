import { getState } from '@/data/access';
import * as places from '@/data/destinations';
import { tellFailure } from '@/data/requests/failure';
import { Fcm } from '@/data/session/fcm';
import { wholeShop } from '@/data/shops/bookedShop';
import { checkTargetDate, formatTime } from '@/data/util/businessTime';
import { decryptRJ256 } from '@/data/util/codecs';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import type { WebRequest } from '@/platform/webView';
import { AnalyticsName } from '@/resources/analyticsName';
import { BODY_60_MINUTES } from '@/resources/constants/booking';
import { KEY_LOGIN_ACTION, UNIVERSAL_LINKS } from '@/resources/constants/links';
import { Environment } from '@/resources/environment';

import { decoded, type LinkContext } from './linkContext';

async function reservationIdOf({ reservation_id }: LinkContext, encrypted: boolean) {
  const id = decoded(reservation_id);
  return id && encrypted ? decryptRJ256(id).catch(() => undefined) : id;
}

/** Leaves the page that has checked a guest as soon as it moves on to the completed booking. */
export function checkGoBackToComplete({ url, mainDocumentURL }: WebRequest): boolean {
  const [, query] = (mainDocumentURL ?? url).split(UNIVERSAL_LINKS.COMPLETE_BOOKING);
  if (query === undefined) return true;
  NavigationHelper.replace('CompleteBooking', { reservationsID: { id: query.split('&')[0] } });
  return false;
}

export async function bookingCompleteAction(context: LinkContext, encrypted = false) {
  const reservationId = await reservationIdOf(context, encrypted);
  if (!reservationId) return;
  Fcm.logEvent(AnalyticsName.DeepLink.CompleteBooking, { reservationId });

  const isMember = Number(context.app_member || 1) !== 0;
  if (context.customer_id || Number(context.authenticated) === 1) {
    places.openCompletedBooking(reservationId);
  } else if (isMember) {
    places.openLogin(KEY_LOGIN_ACTION.COMPLETE_BOOKING, { reservationId });
  } else {
    const id = encodeURIComponent(reservationId);
    NavigationHelper.open(['WebViewScreen'], {
      uri: `${Environment.WEB_HOST}/usr/reservations/authenticate?reserve_id=${id}&request_from=APP`,
      checkGoBack: checkGoBackToComplete,
    });
  }
}

export async function openCalendar({ shop_id }: LinkContext): Promise<void> {
  if (!shop_id) {
    places.openHome();
    return;
  }
  try {
    const shop = await unlessLeft(wholeShop({ shop_no: shop_id }, []));
    if (!shop) return;
    const search = getState().stack.paramsLoadHome;
    const { targetDate, avaiableTime } = checkTargetDate(
      search.target_date,
      formatTime(search.reservation_start_time),
    );
    NavigationHelper.navigate('WeekCalendarTopScreen', {
      dataDetail: shop,
      shop_no: shop.shop_no,
      paramReservation: {
        shop_id: shop.id,
        target_date: targetDate,
        minutes_interval: 5,
        treatment_minutes: search.treatment_minutes,
        product_ids: BODY_60_MINUTES,
        nomination_type: 'PERSONAL',
        therapist_id: '',
        number_of_customers: 1,
        reservation_start_time: avaiableTime,
        business_start_time: shop.business_start_time,
        listTherapist: [],
      },
    });
  } catch (failure) {
    tellFailure(failure);
  }
}
